/*
 * Hands out three gifts and remembers the time at which each was taken. Bind, Share and Praise
 * work alike: refuse if the stored time says that the gift is taken, stamp the time, then let Pay
 * give the reward text from the one settings row and answer with Describe. The same description
 * goes into the sign-in reply, so the client sees the three times from the start.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Thank-you gifts for linking, sharing and praising. They rest on the client's word: nothing outside this machine is asked.</summary>
static class Social
{
    [Table("Social/cfg_social")]
    sealed class SocialRow : Row<SocialRow>
    {
        [Col(1)] public string bind_rewards { get; set; } = "";
        [Col(2)] public string daily_share_rewards { get; set; } = "";
        [Col(3)] public string praise_rewards { get; set; } = "";
    }

    /// <summary>When each gift was taken.</summary>
    sealed class SocialState
    {
        /// <summary>
        /// A time from Clock.Now; 0 means not taken yet.
        /// </summary>
        public int Bound { get; set; }
        public int Shared { get; set; }
        public int Praised { get; set; }
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.msg_social = Describe(player);

    [Answers(ServerApi.SERVER_API_SOCIAL_FETCH_DATA)]
    static MsgUserSocial Describe(Player player)
    {
        var (state, settings) = (player.State<SocialState>(), Running.Now.Server.Settings.Now);
        return new() { bind_time = state.Bound, fb_daily_share_time = state.Shared, fb_praise_time = state.Praised, share_res_url = settings.share_url, praise_url = settings.praise_url };
    }

    [Answers(ServerApi.SERVER_API_SOCIAL_GET_BIND_REWARD)]
    static MsgUserSocial Bind(Player player)
    {
        // Any time but 0 refuses, so this gift comes once for good, however long ago it was.
        if (player.State<SocialState>().Bound != 0) throw new ResultCodeException(ResultCode.SocialBindRewarded);
        // Stamped before Pay, whose answer reads the state back and must already show the new
        // time.
        player.State<SocialState>().Bound = Clock.Now;
        return Pay(player, SocialRow.Only.bind_rewards, ReasonId.SOCIAL_BIND_REWARD);
    }

    [Answers(ServerApi.SERVER_API_SOCIAL_GET_DAILY_SHARE_REWARD)]
    static MsgUserSocial Share(Player player)
    {
        // Compared with the start of today, not with 0: a share from late yesterday lies before it
        // and passes, one from this morning does not. A first share passes too, since 0 lies
        // before any day's start.
        if (player.State<SocialState>().Shared >= Period.Today.Start) throw new ResultCodeException(ResultCode.SocialDailyShareRewarded);
        player.State<SocialState>().Shared = Clock.Now;
        player.Did(Deed.Share);
        return Pay(player, SocialRow.Only.daily_share_rewards, ReasonId.FB_DAILY_SHARE_REWARD);
    }

    [Answers(ServerApi.SERVER_API_SOCIAL_GET_PRAISE_REWARD)]
    static MsgUserSocial Praise(Player player)
    {
        if (player.State<SocialState>().Praised != 0) throw new ResultCodeException(ResultCode.SocialPraiseRewarded);
        player.State<SocialState>().Praised = Clock.Now;
        return Pay(player, SocialRow.Only.praise_rewards, ReasonId.FB_PRAISE_REWARD);
    }

    /// <summary>
    /// Gives the reward and describes the player afresh. It checks nothing itself, so a caller must
    /// have refused a repeat and stamped the time before.
    /// </summary>
    static MsgUserSocial Pay(Player player, string gift, ReasonId reason)
    {
        player.Give(gift, reason);
        return Describe(player);
    }
}
