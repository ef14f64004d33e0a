/*
 * Measures the request for the tower's rank list against a tower fight, both sent by one guest.
 * The floor is set only once, because a lost fight does not raise it.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

static class Climbs
{
    [Measured("server: the tower's list with the own place, against a fight there", Ratio = 2)]
    static (Action, Action) List()
    {
        var me = Town.Open(grown: 7).Result.Enter().Result;
        // he loses the last floor, so each request is a whole fight
        me.Act(x => x.State<TowerState>().Floor = GameConst.SKY_TOWER_MAX_LEVEL - 1).Wait();
        return (() => me.Do(ServerApi.SERVER_API_SKY_TOWER_PULL_RANK_LIST).Wait(), () => me.Do(ServerApi.SERVER_API_SKY_TOWER_FIGHT).Wait());
    }
}
