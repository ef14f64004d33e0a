/*
 * Shows the conditions for unlocking one boss and sends the unlock request. The boss's id comes in
 * as the dialog's parameter and is kept for the button. The server's unlock_condition string is
 * cut at '|' into one cell for each condition, and each cell cuts its own piece at '#'. The cells
 * are borrowed from a pool when the dialog is shown and handed back when it hides.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>What a boss asks before he can be hunted.</summary>
public sealed partial class BountyBossUnlockUIDialog : BountyBossUnlockUIDialogGen
{
    const string UNLOCKED = "boss_enter.opus";

    readonly List<BountyConditionUITpl> _bounty_condition_ui_tpls = [];
    int _boss_id;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_condition.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A parameter that is missing or not an int becomes id 0, which is then looked up like any
        // other.
        _boss_id = param as int? ?? 0;
        if (BountyBossConfig.Get(_boss_id) is not { } row || BountyManager.Instance.GetMsgBountyBossInfo(_boss_id) is not { } info) return;
        c_text_name.Text = row.name;
        BossWindow.Show(c_boss_window.Transform, row);
        BountyConditionUITplPool.Instance.Fill(_bounty_condition_ui_tpls, c_content_condition.Transform, info.unlock_condition.Split('|'), (cell, x) => cell.UpdateView(x));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        BountyConditionUITplPool.Instance.Despawn(_bounty_condition_ui_tpls);
    }

    protected override void _OnClickButton_unlock()
    {
        PlayClick();
        // Read again at the click, so a state that changed while the dialog was open counts.
        // Without a record the state is null and neither branch runs.
        var state = (BountyUnlockType?)BountyManager.Instance.GetMsgBountyBossInfo(_boss_id)?.unlock_state;
        if (state == BountyUnlockType.BOUNTY_LOCK) Prompt.AutoAlert(Lang.Get("BountyBossInfoLock"));
        else if (state == BountyUnlockType.BOUNTY_CAN_UNLOCK) BountyManager.Instance.UnlockBoss(_boss_id, OnUnlocked);
    }

    void OnUnlocked()
    {
        SoundManager.Instance.PlaySound(UNLOCKED, false, 1, 0);
        // The board listens for this and redraws its posters, so the boss loses his unlock button
        // there.
        ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_VIEW);
        CloseDialog();
    }
}

public sealed class BountyConditionUITpl : BountyConditionUITplGen
{
    /// <param name="condition">"id#done#now#target".</param>
    public void UpdateView(string condition)
    {
        // Nothing on the cell is changed unless there are at least four pieces, a numeric id and a
        // config row for it. Further pieces are ignored.
        if (condition.Split('#') is not [var id, var done, var now, var target, ..] || !int.TryParse(id, out var key) || BountyUnlockConfig.Get(key) is not { } row) return;
        var is_done = done == "1";
        (c_text_complete.GameObject.Active, c_text_value.GameObject.Active) = (is_done, !is_done);
        (c_text_condition.Text, c_text_value.Text) = (row.desc, $"{NumberText.Of(now)}/{NumberText.Of(target)}");
        // "7#0#3#5" gives is_done false and a red 3/5; with "7#1#5#5" the value is hidden and the
        // complete mark is shown in green.
        c_text_condition.Color = c_text_value.Color = is_done ? CommonColor.Common_Green : Price.Red;
    }
}

public sealed class BountyConditionUITplPool : CellPool<BountyConditionUITpl, BountyConditionUITplPool>;
