/// <summary>
/// Lights the mail badge for a letter announced but not fetched, or else for an unread one held.
/// </summary>
public sealed class RedDotMail : RedDotAuto
{
    public override RedDotType Type => RedDotType.MAIL;
    public override bool IsLogicActive() => UserMailManager.Instance.Has_New_Mail || UserMailManager.Instance.CheckMailUnread();
}
