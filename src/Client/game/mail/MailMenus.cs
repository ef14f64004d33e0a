/*
 * Opens the mailbox from the main menu's mail button, whatever the parameter.
 */
using Corvel;

public sealed class MailMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_mail;

    public override void Open(object? param) => PopUpManager.Instance.AddPopUp(MailUIDialog.Instance);
}
