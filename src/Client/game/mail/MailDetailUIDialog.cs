/*
 * Shows one letter with its rewards, and marks it as read on the server. The window keeps only the
 * letter's id and looks the letter up in UserMailManager whenever it draws. It draws once on
 * opening and again on MAIL_READ, so InitView must be able to run repeatedly.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>One letter, with what is enclosed. Its parameter is the letter's id.</summary>
public sealed partial class MailDetailUIDialog : MailDetailUIDialogGen
{
    readonly List<CommonItemUITpl> _reward_cells = [];
    string _mail_id = "";
    /// <summary>Nothing is left to take: the button only closes.</summary>
    bool _is_confirm;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _mail_id = param as string ?? "";
        ListenWhileShown(ClientEventDef.MAIL_READ, _ => InitView());
        InitView(); // at once, or the letter before would stand here until the server has answered
        c_scrollview_text.Position = Vector2.UnitY;
        // The reply replaces the stored letter and raises MAIL_READ, which the listener above
        // turns into a second drawing.
        UserMailManager.Instance.Read(_mail_id);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        CommonItemUITplPool.Instance.Despawn(_reward_cells);
    }

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        // The window closes without waiting for the reply.
        if (!_is_confirm) UserMailManager.Instance.ReceiveReward(_mail_id);
        CloseDialog();
    }

    void InitView()
    {
        // Cells of the former drawing go back first, or the rewards would stand there twice after
        // the second one.
        CommonItemUITplPool.Instance.Despawn(_reward_cells);
        if (UserMailManager.Instance.GetMailDetail(_mail_id) is not { } mail) return;
        // A letter without rewards, or with rewards already taken, only needs confirming; one with
        // rewards still to take turns the button into "receive".
        _is_confirm = !mail.reward_have || mail.reward_received;
        c_panel_enclosed.GameObject.SetActiveIfNeeded(mail.reward_have);
        if (mail.reward_have) ShowRewards(mail);
        c_text_button.Text = Lang.Get(_is_confirm ? "MAIL_CONFIRM" : "MAIL_RECEIVE");
        (c_text_mail_name.Text, c_text_content.Text) = (mail.ShownTitle(), mail.ShownContent());
        c_text_date.Text = TimeUtil.Shown(mail.send_time);
    }

    void ShowRewards(MsgUserMail mail)
    {
        foreach (var thing in ThingFactory.ParseList(mail.reward))
        {
            // If the pool gives no cell, this reward is left out and the others still show.
            if (CommonItemUITplPool.Instance.Spawn(c_panel_reward.Transform) is not { } cell) continue;
            // A pooled cell may already stand anywhere under the panel; moving each to the end
            // keeps the order of the list.
            cell.Transform.ToLast();
            cell.GameObject.Name = $"Reward{_reward_cells.Count}";
            cell.UpdateView(thing);
            cell.SetRewardedState(mail.reward_received, true);
            _reward_cells.Add(cell);
        }
        c_scrollview_reward.Position = Vector2.UnitY;
    }
}
