/*
 * Lists the waters and lets the player enter one or see what it asks for. The dialog fills the
 * list when shown and again after a switch or an unlock, as FishWaters announces both by event.
 * Each cell keeps the state it was drawn with, and a tap acts on that state.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>All waters as a list.</summary>
public sealed partial class FishPoolUIDialog : FishPoolUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_SWITCH_POOL, Fill);
        ListenWhileShown(ClientEventDef.FISH_UNLOCK_POOL, Fill);
        Fill(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loop_scroll_rect.Clear();
    }

    void Fill(object? _) => c_loop_scroll_rect.Show(FishPoolConfigManager.Instance.Fish_Pool_List);
}

public sealed class FishPoolUITpl : FishPoolUITplGen, ICell<FishPoolConfig>
{
    /// <summary>
    /// Set anew whenever the cell is given a pool; a tap relies on them, so the list must be filled
    /// again when the current pool or a lock changes.
    /// </summary>
    int _pool_id;
    bool _is_unlock, _is_current_pool;

    public void ScrollCellContent(FishPoolConfig pool)
    {
        var info = FishManager.Instance.Fish_Info;
        (_pool_id, _is_unlock, _is_current_pool) = (pool.id, info.IsPoolUnlocked(pool.id), info.Pool_Id == pool.id);
        GameObject.Name = $"FishPoolUITpl-{pool.id}";
        FishWaters.ShowCard(pool, c_text_pool_name, c_image_bg);
        c_panel_current.GameObject.Active = _is_current_pool;
        // The current pool comes first, so just one of the three panels shows.
        c_panel_locked.GameObject.Active = !_is_current_pool && !_is_unlock;
        c_panel_unlock.GameObject.Active = !_is_current_pool && _is_unlock;
        c_ui_reddot.GameObject.Active = pool.CheckUnlockCondition();
    }

    protected override void _OnClickButton_fishground()
    {
        PlayClick();
        // The current water only gives a notice, an unlocked one is entered at once, and a locked
        // one opens its conditions.
        if (_is_current_pool) Prompt.AutoAlert(Lang.Get("FISH_POOL_IS_CURRENT"));
        else if (_is_unlock) FishWaters.Switch(_pool_id);
        else PopUpManager.Instance.AddPopUp(FishPoolUnlockUIDialog.Instance, _pool_id);
    }
}
