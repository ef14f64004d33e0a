/*
 * Compares a request for ten draws with a request for one, sent by the same hero and waited for
 * before the action returns.
 */
using System;
using Server;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>The letterboxes.</summary>
static class Summons
{
    [Measured("server: ten draws at a letterbox, against one", Ratio = 1.5)]
    static (Action, Action) Draws()
    {
        var me = Town.Open(grown: 14).Result.Enter().Result;
        // Given before the actions are returned, so it is not timed.
        me.Act(x => x.GiveSilently("1#8#100000000")).Wait();
        return (() => Call(10), () => Call(1));

        void Call(int count) => me.Ask<ProtobufLibrary.MsgUserExtractResult>(ServerApi.SERVER_API_EXTRACT, ("extract_id", 1), ("count", count)).Wait();
    }
}
