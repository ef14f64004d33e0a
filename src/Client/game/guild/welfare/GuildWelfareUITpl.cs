/*
 * Shows one welfare gift and counts its time down. ScrollCellContent binds the cell to a gift, and
 * EachFrame redraws the time until the gift runs out, then raises an event that makes the window
 * refill. Only a gift that can still be taken is kept for this.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One gift. Its button takes all that wait.</summary>
public sealed class GuildWelfareUITpl : GuildWelfareUITplGen, ICell<GuildWelfareData>
{
    /// <summary>The gift, while its time runs.</summary>
    GuildWelfareData? _waiting;
    /// <summary>
    /// The seconds last written to the label. Each new gift resets it to -1, so its first time is
    /// drawn.
    /// </summary>
    int _shown_seconds;

    public void ScrollCellContent(GuildWelfareData gift)
    {
        (_waiting, _shown_seconds, GameObject.Name) = (gift.CanGetReward() ? gift : null, -1, $"Gift_{gift.Index}");
        if (GuildWelfareConfig.Get(gift.Welfare_Cfg_Id)?.Rewards is [var first, ..]) t_commonitemuitpl.UpdateView(first);
        (c_txt_player.Text, c_txt_desc.Text) = (gift.Create_User_Name, gift.Desc);
        c_txt_time.GameObject.SetActiveIfNeeded(_waiting is not null);
        c_button_getreward.GameObject.SetActiveIfNeeded(_waiting is not null);
        // A gift that was taken shows as rewarded, never as expired, however old it is.
        c_txt_expiredsign.GameObject.SetActiveIfNeeded(!gift.Is_Rewarded && gift.IsOverdate());
        c_txt_rewardedsign.GameObject.SetActiveIfNeeded(gift.Is_Rewarded);
        if (_waiting is not null) DrawTime(gift);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // A cell out of use lets go of its gift, so no countdown carries over.
        _waiting = null;
    }

    protected override void EachFrame()
    {
        if (_waiting is null) return;
        if (!_waiting.IsOverdate())
        {
            DrawTime(_waiting);
            return;
        }
        // Let go before the event: the refill it causes may bind this very cell to another gift,
        // which clearing afterwards would wipe out. It also keeps the event from being raised
        // again next frame.
        _waiting = null;
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_WELFARE_OVERDATE);
    }

    protected override void _OnClickButton_GetReward()
    {
        PlayClick();
        GuildManager.Instance.OneKeyGetWelfareReward();
    }

    void DrawTime(GuildWelfareData gift)
    {
        // A gift lasts one day: 100 seconds after its creation, DAY_SECOND - 100 are left.
        var left = gift.Create_Time + TimeUtil.DAY_SECOND - TimeUtil.Now;
        // Called each frame, but the text is made only when the second changes.
        if (left != _shown_seconds) c_txt_time.Text = TimeUtil.GetTimeStrHHMMSS(_shown_seconds = left);
    }
}
