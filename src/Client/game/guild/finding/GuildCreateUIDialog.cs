/*
 * Takes a name and an emblem for a new guild and asks the manager to create it for a price in
 * diamonds. A click checks the name, then hands the request to Price.Pay as a callback. The dialog
 * stays open until USER_GUILD_CREATE tells of the guild.
 */
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

public sealed partial class GuildCreateUIDialog : GuildCreateUIDialogGen
{
    EmblemPicker _emblem = null!;
    Price _price = null!;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_CREATE, _ => CloseDialog());
        c_input_name.Text = "";
        _emblem.Show(0);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_input_name.AddLimitInputLengthCallback(GuildConst.GUILD_NAME_LENGTH, true);
        (_price = Price.On(c_btn_create, c_text_diamond_amount)).Show(MoneyType.Diamond, GuildConst.CREATE_GUILDE_CONSUME);
        _emblem = new(c_ige_icon, c_btn_left, c_btn_right);
    }

    protected override void _OnClickBtn_Create()
    {
        PlayClick();
        // Name and emblem are read when the callback runs, not at the click.
        if (GuildForms.IsFilled(c_input_name)) _price.Pay(() => GuildManager.Instance.CreateGuild(c_input_name.Text, _emblem.Index), shows_way: true);
    }
}
