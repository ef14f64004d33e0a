/*
 * Copies a guild's data into a card when the dialog is shown. The guild comes as the parameter of
 * OnShowDialog, and without one the dialog closes itself before a label is touched.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The card of the guild that it is opened with.</summary>
public sealed partial class CheckGuildDataUIDialog : CheckGuildDataUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not GuildData guild)
        {
            CloseDialog();
            return;
        }
        c_ige_icon.SetImage(IconManager.Instance.GetGuildHead(guild.Icon));
        (c_text_name.Text, c_text_id.Text, c_text_level.Text) = (guild.Name, guild.Number_Text, $"LV.{guild.Level}");
        (c_text_memnum.Text, c_text_announce.Text) = (guild.Members_Text, guild.Announcement);
    }
}
