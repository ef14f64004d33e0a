using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Takes the guild over from the absent leader that it is opened with.</summary>
public sealed partial class GuildImpeachUIDialog : GuildImpeachUIDialogGen
{
    GuildMember? _chairman;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _chairman = param as GuildMember;
        c_txt_old_name.Text = _chairman?.Info?.Name ?? "";
        t_cost_tpl.InitView(MoneyType.Diamond, GameConst.GUILD_IMPEACH_CONSUME, false, false);
    }

    protected override void _OnClickbtn_Impeach()
    {
        if (_chairman is null) return;
        PlayClick();
        ThingUtils.PayOrShowWay(MoneyType.Diamond, GameConst.GUILD_IMPEACH_CONSUME, () =>
        {
            GuildManager.Instance.ImpeachGuildChairman(_chairman.Uid);
            CloseDialog();
        });
    }
}
