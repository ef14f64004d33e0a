/*
 * Times one request for all leaderboards in a town that 4,880 more players have entered, against a
 * town without them; the player who asks enters last.
 */
using System;
using ProtobufLibrary;
using Server.Tests;

namespace Bench;

static class Leaderboards
{
    [Measured("server: all four leaderboards with 5,000 characters, against 120", Ratio = 2)]
    static (Action, Action) Crowded() => (Pull(4880), Pull(0));

    static Action Pull(int players)
    {
        var town = Town.Open().Result;
        for (var i = 0; i < players; i++) town.Enter($"player {i}").Wait();
        town.Clock.Advance(60);
        var me = town.Enter().Result;
        return () => me.Ask<MsgRankEntryAllList>(ServerApi.SERVER_API_RANK_ENTRY_PULL_ALL).Wait();
    }
}
