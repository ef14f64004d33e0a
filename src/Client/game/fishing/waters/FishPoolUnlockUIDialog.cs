/*
 * Shows the conditions of a locked water and unlocks it once they are met. Opening stores the
 * pool's id and whether its condition holds, the list draws a FishPoolConditionUITpl for each
 * condition, and the button relies on the stored answer.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>What a locked water asks for. It opens with the pool's id.</summary>
public sealed partial class FishPoolUnlockUIDialog : FishPoolUnlockUIDialogGen
{
    int _pool_id = 1;
    /// <summary>
    /// Read once on opening: a condition met while the dialog is open counts from the next opening.
    /// </summary>
    bool _is_unlock_finished;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (FishPoolConfig.Get(_pool_id = param as int? ?? _pool_id) is not { } pool) return;
        _is_unlock_finished = pool.CheckUnlockCondition();
        FishWaters.ShowCard(pool, c_text_title, c_image_bg);
        c_loop_scroll_rect.Show(pool.Pool_Unlock_List);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loop_scroll_rect.Clear();
    }

    protected override void _OnClickBtn_Unlock()
    {
        PlayClick();
        // Closing is the callback, so the dialog stays until the unlock is done.
        if (_is_unlock_finished) FishWaters.Unlock(_pool_id, CloseDialog);
        else Prompt.AutoAlert(Lang.Get("FISH_UNLOCK_POOL_CONDITION_NOT_REACH"));
    }
}

/// <summary>
/// A condition shows either its progress or the mark that it is met, never both.
/// </summary>
public sealed class FishPoolConditionUITpl : FishPoolConditionUITplGen, ICell<FishPoolUnlock>
{
    public void ScrollCellContent(FishPoolUnlock condition)
    {
        var is_met = condition.CheckUnlockCondition();
        (c_text_desc.Text, c_text_progress.Text) = (condition.GetConditionDesc(), condition.GetConditionProgress());
        (c_text_progress.GameObject.Active, c_image_finish.GameObject.Active) = (!is_met, is_met);
    }
}
