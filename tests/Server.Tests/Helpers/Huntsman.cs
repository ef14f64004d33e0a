using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Tests;

/// <summary>What a guest does at the wanted board.</summary>
static class Huntsman
{
    extension(Guest me)
    {
        public Task<MsgUserBounty> Board() => me.Ask<MsgUserBounty>(ServerApi.SERVER_API_BOUNTY_DATA);

        public Task<MsgBountyBossFightData> Hunt(int boss) => me.Ask<MsgBountyBossFightData>(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, ("boss_id", boss));

        public Task<MsgBountyBossFightData> Poll() => me.Ask<MsgBountyBossFightData>(ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA);

        /// <summary>As if he had beaten the one before.</summary>
        public async Task Unlock(int boss)
        {
            if (boss > 1) await me.Act(x => x.Did(Deed.BeatBoss, of: boss - 1));
            await me.Ask<MsgBountyBossInfo>(ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS, ("boss_id", boss));
        }
    }

    /// <summary>Heroes who have just reached a boss's level hunt him once each, alone among townsfolk.</summary>
    /// <returns>Rate: his own, in ordinary rates.</returns>
    public static async Task<List<(double Rate, bool Won, int Rank, int Seconds)>> FirstHunts(BountyBossRow boss, int heroes)
    {
        await using var town = await Town.Open(Age.Of(boss.level).Days + 0.001);
        var (hunts, attributes) = (new List<(double, bool, int, int)>(), BountyBossAttrRow.Get(boss.id));
        foreach (var i in Enumerable.Range(0, heroes))
        {
            var me = await town.Enter($"hunter {i}");
            await me.Unlock(boss.id);
            var start = (await me.Hunt(boss.id)).fight_end_time - BountyRules.HUNT_SECONDS;
            town.Clock.Advance(661);
            var result = (await me.Board()).finish_data!;
            var rate = await me.Act(x => attributes.MeanTurnOf(Fighting.SideOf(x).Fighters.First(hero => hero.Kind == FightUnitType.HERO)));
            hunts.Add((rate * 360 / attributes.Health, result.can_get_reward == 1, result.rank, result.finish_time - start));
            await me.Do(ServerApi.SERVER_API_GUILD_EXIT_GUILD); // room for the next
        }
        return hunts;
    }
}
