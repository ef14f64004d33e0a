using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A new name or emblem, for diamonds.</summary>
public sealed partial class GuildRenameUIDialog : GuildRenameUIDialogGen
{
    EmblemPicker _emblem = null!;
    Price _price = null!;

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
        (_price = Price.On(c_button_rename, c_text_diamond_amount)).Show(MoneyType.Diamond, GuildConst.GUILD_RENAME_CONSUME);
        _emblem = new(c_ige_icon, c_button_left, c_button_right);
    }

    protected override void _OnClickButton_Rename()
    {
        PlayClick();
        if (GuildForms.IsFilled(c_input_name)) _price.Pay(Rename, shows_way: true);
    }

    void Rename()
    {
        var name = ForeignText.Clean(c_input_name.Text); // as the server will keep it
        if (GuildManager.Instance.User_Guild is not { } guild || (name, _emblem.Index) == (guild.Name, guild.Icon)) CloseDialog();
        else GuildManager.Instance.GuildRename(_emblem.Index, name);
    }
}
