using ServerCommon;
using UIBinderGenerator;

/// <summary>Writes the line that runs through the hall.</summary>
public sealed partial class GuildAnnounceUIDialog : GuildAnnounceUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        GuildForms.CloseWhenSaved(this);
        if (GuildManager.Instance.User_Guild is not { } guild) return;
        c_input_announce.Text = guild.Announcement;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_input_announce.AddLimitInputLengthCallback(GuildConst.GUILD_ANNOUNCE_LENGTH, true);
    }

    protected override void _OnClickButton_Change()
    {
        PlayClick();
        if (!GuildForms.IsFilled(c_input_announce)) return;
        var text = ForeignText.Clean(c_input_announce.Text); // as the server will keep it
        if (text == GuildManager.Instance.User_Guild?.Announcement) CloseDialog();
        else GuildManager.Instance.ChangeGuildAnnounce(text);
    }
}
