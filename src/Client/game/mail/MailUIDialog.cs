/*
 * Shows the mailbox as a scrolling list of letter ids, from which each cell looks up its own
 * letter. Opening it asks UserMailManager for the letters, and the events that follow bring the
 * list in. A batch of new letters refills the view, while a change to one letter only refreshes
 * it.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The mailbox. It asks for the letters each time it opens.</summary>
public sealed partial class MailUIDialog : MailUIDialogGen
{
    static UserMailManager Mails => UserMailManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.MAIL_BATCH_OPERATE, OnNewList);
        ListenWhileShown(ClientEventDef.MAIL_READ, OnMailChanged);
        ListenWhileShown(ClientEventDef.MAIL_REWARD_RECEIVE, OnMailChanged);
        // Hidden until a list is there, so the mailbox does not claim to be empty while the
        // letters are on their way.
        c_panel_empty.GameObject.SetActiveIfNeeded(false);
        Mails.Load();
        // The letters have just been asked for, so the announcement is done with.
        Mails.Has_New_Mail = false;
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_mail.Clear();
    }

    protected override void _OnClickButton_delete() => Operate(MailOperate.Delete);

    protected override void _OnClickButton_get_all_reward() => Operate(MailOperate.ReceiveReward);

    static void Operate(MailOperate operate)
    {
        PlayClick();
        Mails.BatchOperate(operate);
    }

    void OnNewList(object? data)
    {
        TakeMails();
        c_scrollview_mail.Refill();
    }

    void OnMailChanged(object? data)
    {
        TakeMails();
        c_scrollview_mail.Refresh();
    }

    void TakeMails()
    {
        // Sorted anew each time, so a letter just handled moves behind those still open.
        var ids = Mails.GetMailIdList();
        c_scrollview_mail.Source = MailUITplPrefabSource.Instance;
        (c_scrollview_mail.Count, c_scrollview_mail.Records) = (ids.Count, ids);
        c_panel_empty.GameObject.SetActiveIfNeeded(ids.Count == 0);
    }
}
