/*
 * Shows the leader's name and the price in diamonds, and sends the impeachment from the callback
 * of the payment. Without a member the name is blank and the button does nothing.
 */
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Takes the guild over from the absent leader that it is opened with.</summary>
public sealed partial class GuildImpeachUIDialog : GuildImpeachUIDialogGen
{
    GuildMember? _chairman;

    /// <summary>
    /// Built on first use and then kept, as it needs the bound button and template.
    /// </summary>
    Price Price => field ??= Price.On(c_btn_impeach, t_cost_tpl);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _chairman = param as GuildMember;
        c_txt_old_name.Text = _chairman?.Info?.Name ?? "";
        Price.Show(MoneyType.Diamond, GameConst.GUILD_IMPEACH_CONSUME);
    }

    protected override void _OnClickbtn_Impeach()
    {
        if (_chairman is null) return;
        PlayClick();
        Price.Pay(() =>
        {
            GuildManager.Instance.ImpeachGuildChairman(_chairman.Uid);
            CloseDialog();
        }, shows_way: true);
    }
}
