/*
 * Draws one letter in the mailbox and opens it on a click. The scroll view hands over an id, which
 * is looked up in UserMailManager. Letters that are handled turn grey and fade, and since cells
 * are reused, each drawing sets either look in full.
 */
using Corvel;
using Engine;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>One letter in the mailbox.</summary>
public sealed class MailUITpl : MailUITplGen, ICell<string>
{
    const float HANDLED_ALPHA = 0.6f;

    string _mail_id = "";

    public void ScrollCellContent(string mail_id)
    {
        GameObject.Name = "Mail_" + mail_id;
        InitView(mail_id);
    }

    public void InitView(string mail_id)
    {
        // If the id is not held, the cell stays as it was.
        if (UserMailManager.Instance.GetMailDetail(mail_id) is { } mail) InitView(mail);
    }

    public void InitView(MsgUserMail mail)
    {
        _mail_id = mail.mail_id;
        (c_text_title.Text, c_text_date.Text) = (mail.ShownTitle(), TimeUtil.Shown(mail.send_time));
        UpdateState(mail);
    }

    public void SetGray()
    {
        UIGray.SetUIGrayAll(c_contents.Transform);
        // Must follow the greying of the whole, which covers the tick too.
        UIGray.Recovery(c_image_tick); // grey on grey it could not be made out
        c_contents.Alpha = HANDLED_ALPHA;
    }

    /// <summary>
    /// Undoes both the grey and the fading that a handled letter may have left on this cell.
    /// </summary>
    public void SetColor()
    {
        UIGray.RecoveryAll(c_contents.Transform);
        c_contents.Alpha = 1;
    }

    protected override void _OnClickButton_detail()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(MailDetailUIDialog.Instance, _mail_id);
    }

    void UpdateState(MsgUserMail mail)
    {
        c_image_mail_close.GameObject.SetActiveIfNeeded(!mail.readed);
        c_image_red_dot.GameObject.SetActiveIfNeeded(!mail.readed);
        c_image_mail_open.GameObject.SetActiveIfNeeded(mail.readed);
        // The two reward signs exclude each other, and a letter without rewards shows neither.
        c_image_already_get.GameObject.SetActiveIfNeeded(mail.reward_have && mail.reward_received);
        c_image_not_get.GameObject.SetActiveIfNeeded(mail.reward_have && !mail.reward_received);
        // Reading is not enough for a letter with rewards: it stays coloured until they are taken.
        if (mail.IsHandled()) SetGray();
        else SetColor();
    }
}

public sealed class MailUITplPool : CellPool<MailUITpl, MailUITplPool>;

public sealed class MailUITplPrefabSource : CellSource<MailUITpl, MailUITplPool, MailUITplPrefabSource>;
