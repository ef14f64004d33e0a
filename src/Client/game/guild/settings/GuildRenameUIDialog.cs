using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A new name or emblem, for diamonds.</summary>
public sealed partial class GuildRenameUIDialog : GuildRenameUIDialogGen
{
    EmblemPicker _emblem = null!;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        GuildForms.CloseWhenSaved(this);
        if (GuildManager.Instance.User_Guild is not { } guild) return;
        c_input_name.Text = guild.Name;
        _emblem.Show(guild.Icon);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_input_name.AddLimitInputLengthCallback(GuildConst.GUILD_NAME_LENGTH, true);
        c_text_diamond_amount.Text = $"{GuildConst.GUILD_RENAME_CONSUME}";
        _emblem = new(c_ige_icon, c_button_left, c_button_right);
    }

    protected override void _OnClickButton_Rename()
    {
        PlayClick();
        if (GuildForms.IsFilled(c_input_name)) ThingUtils.PayOrShowWay(MoneyType.Diamond, GuildConst.GUILD_RENAME_CONSUME, Rename);
    }

    void Rename()
    {
        var name = ForeignText.Clean(c_input_name.Text); // as the server will keep it
        if (GuildManager.Instance.User_Guild is not { } guild || (name, _emblem.Index) == (guild.Name, guild.Icon)) CloseDialog();
        else GuildManager.Instance.GuildRename(_emblem.Index, name);
    }
}
