/*
 * Stores the longer of the two stays that the client has reported, and returns it at sign-in and
 * after each report.
 */
using ProtobufLibrary;

namespace Server;

/// <summary>Keeps whether a player has stayed for ten minutes, or for sixty.</summary>
static class OnlineTime
{
    sealed class OnlineTimeState
    {
        public int Minutes { get; set; }
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.statistic_online_time = player.State<OnlineTimeState>().Minutes;

    [Answers(ServerApi.SERVER_API_ONLINE_TIME_STATISTIC)]
    static int Mark(Player player, Form form)
    {
        var state = player.State<OnlineTimeState>();
        // Other values change nothing, and a 10 that comes after a 60 does not lower it.
        if (form.Int("time") is (10 or 60) and var mark) state.Minutes = int.Max(state.Minutes, mark);
        return state.Minutes;
    }
}
