using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The gift that flies in while one plays: a few a day, each a while after the one before was taken.</summary>
static class Parcels
{
    const string WAKE = "parcel";
    const int FROM_LEVEL = 5, FIRST_SECONDS = 180, BETWEEN_SECONDS = 900;

    sealed class ParcelState
    {
        public bool Begun { get; set; }

        /// <summary>Stored, for the client shows this row's items whenever he takes it, also past midnight.</summary>
        public int Waiting { get; set; }
    }

    sealed class ParcelDay : PeriodState
    {
        public int Taken { get; set; }
    }

    [AtLevel]
    static void Begin(Player player)
    {
        if (player.IsTownsfolk || player.Level < FROM_LEVEL || player.State<ParcelState>().Begun) return;
        player.State<ParcelState>().Begun = true;
        player.WakeAt(WAKE, Clock.Now + FIRST_SECONDS);
    }

    [AtSignIn]
    static void Remind(Player player, MsgUserGetResult reply)
    {
        Begin(player);
        if (player.State<ParcelState>().Waiting != 0) Tell(player);
    }

    [Wakes(WAKE)]
    static void FlyIn(Player player)
    {
        var day = player.State<ParcelDay>(Period.Today);
        if (day.Taken >= ParcelRow.All.Count)
        {
            player.WakeAt(WAKE, day.Period.End);
            return;
        }
        player.State<ParcelState>().Waiting = ParcelRow.All[day.Taken].id;
        Tell(player);
    }

    /// <summary>The refusal stands in the body, and the push says that none waits: else the client would keep its button.</summary>
    [Answers(ServerApi.SERVER_API_GIFT_ONLINE_REWARD)]
    static MsgUserRewardGiftOnline Take(Player player)
    {
        var state = player.State<ParcelState>();
        var parcel = ParcelRow.Find(state.Waiting);
        state.Waiting = 0;
        if (parcel is null)
        {
            Tell(player);
            return new() { ResultCode = (int)ResultCode.RewardOnlineGiftIllegal };
        }
        player.State<ParcelDay>(Period.Today).Taken++;
        player.Give(parcel.reward, ReasonId.GIFT_ONLINE);
        player.WakeAt(WAKE, Clock.Now + BETWEEN_SECONDS);
        return new();
    }

    static void Tell(Player player) => player.Push(ProcDefination.GiftOnline, new MsgUserGiftOnline { Current_Gift = player.State<ParcelState>().Waiting });
}
