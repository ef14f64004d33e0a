using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Buys a day at the head of the lists.</summary>
public sealed partial class GuildInviteUIDialog : GuildInviteUIDialogGen
{
    Price Price => field ??= Price.On(c_button_invite, c_text_diamond_amount);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        GuildForms.CloseWhenSaved(this);
        ListenWhileShown(ClientEventDef.USER_GUILD_INFO_CHANGE, _ => Draw()); // it may be paid for although the answer was lost
        Draw();
    }

    void Draw()
    {
        if (GuildManager.Instance.User_Guild is not { } guild) return;
        var left = guild.Recommend_Bread_Overdate - TimeUtil.Now;
        c_obj_invite.GameObject.SetActiveIfNeeded(left <= 0);
        c_text_inviting.GameObject.SetActiveIfNeeded(left > 0);
        c_text_inviting.Text = Lang.Get("GUILD_INVITING", "{Remain}", TimeUtil.GetTimeStrHHMMSS(left));
        Price.Show(MoneyType.Diamond, GuildConst.GUILD_RECOMMEND_SPREAD_CONSUME);
    }

    protected override void _OnClickButton_invite()
    {
        PlayClick();
        Price.Pay(GuildManager.Instance.BuyGuildRecommendSpread);
    }
}
