using Corvel;
using UIBinderGenerator;

/// <summary>Something that chests may hold from a level on.</summary>
public sealed class ChestUnlockItemUITpl : ChestUnlockItemUITplGen
{
    CommonItemUITpl? _item;

    public void UpdateView(ChestRandomConfig row)
    {
        _item ??= c_common_item.GameObject.AddComponentIfNeeded<CommonItemUITpl>();
        if (row.Reward is { } reward) _item.UpdateView(reward);
        // the cell is shrunk, and its own count with it
        c_text_count.Text = _item.c_text_desc.Text;
        _item.c_text_desc.Text = "";
        var open = UserChestManager.Instance.GetChestLevel() >= row.level;
        c_text_unlock.GameObject.SetActiveIfNeeded(open);
        c_text_lock.GameObject.SetActiveIfNeeded(!open);
        c_text_lock.Text = Lang.Get("CHEST_RANDOM_UNLOCK", "{level}", row.level);
        _item.SetLockState(!open);
        _item.SetGray(!open);
    }
}

public sealed class ChestUnlockItemUITplPool : CellPool<ChestUnlockItemUITpl, ChestUnlockItemUITplPool>;
