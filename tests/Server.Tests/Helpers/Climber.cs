using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Tests;

/// <summary>What an ordinary player does in the sky tower and the star rift on one day.</summary>
static class Climber
{
    const int LOSSES_A_DAY = 4;

    /// <summary>Claims, jumps, takes the highest rune of each offer and climbs until he has had enough. Answers the floor that he has passed.</summary>
    public static async Task<int> Climb(this Guest me)
    {
        await me.Do(ServerApi.SERVER_API_SKY_TOWER_PICK_WEEK_REWARD);
        var state = (await me.Ask<MsgSkyTowerJumpLevel>(ServerApi.SERVER_API_SKY_TOWER_JUMP_LEVEL, ("jump", true))).user_info!;
        for (var lost = 0; lost < LOSSES_A_DAY;)
        {
            while (state.candidate_runes != "")
            {
                var best = state.candidate_runes.Split('|').Index().MaxBy(x => x.Item[^1]).Index;
                state = await me.Ask<MsgSkyTowerUser>(ServerApi.SERVER_API_SKY_TOWER_PICK_RUNE, ("index", best));
            }
            var fight = await me.Ask<MsgSkyTowerFightResult>(ServerApi.SERVER_API_SKY_TOWER_FIGHT);
            state = fight.user_info!;
            if (fight.msg_fight_report?.result != FightResult.WIN) lost++;
        }
        return state.passed_level_id;
    }

    /// <summary>Claims and uses all three tries. Answers the last fight.</summary>
    public static async Task<MsgSpaceRiftChallenge> FaceTock(this Guest me)
    {
        await me.Do(ServerApi.SERVER_API_SPACE_RIFT_GET_REWARD);
        for (var i = 0; i < 2; i++) await me.Do(ServerApi.SERVER_API_SPACE_RIFT_CHALLENGE, ("is_ad", 0));
        return await me.Ask<MsgSpaceRiftChallenge>(ServerApi.SERVER_API_SPACE_RIFT_CHALLENGE, ("is_ad", 1));
    }
}
