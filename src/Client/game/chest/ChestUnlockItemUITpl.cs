using Corvel;
using UIBinderGenerator;

/// <summary>Something that chests may hold from a level on.</summary>
public sealed class ChestUnlockItemUITpl : ChestUnlockItemUITplGen
{
    public bool Is_Ahead { get; private set; }

    public void UpdateView(ChestRandomConfig row)
    {
        if (row.Reward is { } reward) t_common_item.UpdateView(reward);
        // the cell is shrunk, and its own count with it
        c_text_count.Text = t_common_item.c_text_desc.Text;
        t_common_item.c_text_desc.Text = "";
        Is_Ahead = UserChestManager.Instance.GetChestLevel() < row.level;
        c_text_unlock.GameObject.SetActiveIfNeeded(!Is_Ahead);
        c_text_lock.GameObject.SetActiveIfNeeded(Is_Ahead);
        c_text_lock.Text = Lang.Get("CHEST_RANDOM_UNLOCK", "{level}", row.level);
        t_common_item.SetLockState(Is_Ahead);
        t_common_item.SetGray(Is_Ahead);
    }
}

public sealed class ChestUnlockItemUITplPool : CellPool<ChestUnlockItemUITpl, ChestUnlockItemUITplPool>;
