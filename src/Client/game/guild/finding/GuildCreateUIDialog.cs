using ServerCommon;
using UIBinderGenerator;
using Vantrel;

public sealed partial class GuildCreateUIDialog : GuildCreateUIDialogGen
{
    EmblemPicker _emblem = null!;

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
        _emblem = new(c_ige_icon, c_btn_left, c_btn_right);
    }

    protected override void _OnClickBtn_Create()
    {
        PlayClick();
        if (!GuildForms.IsFilled(c_input_name)) return;
        ThingUtils.PayOrShowWay(MoneyType.Diamond, GuildConst.CREATE_GUILDE_CONSUME, () => GuildManager.Instance.CreateGuild(c_input_name.Text, _emblem.Index));
    }
}
