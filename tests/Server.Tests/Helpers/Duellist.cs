using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>How a sensible player fights in the arena and on the hero board.</summary>
static class Duellist
{
    const double DARING = 0.98;

    public static Task<MsgUserArenaInfo> OpenArena(this Guest me) => me.Ask<MsgUserArenaInfo>(ServerApi.SERVER_API_ARENA_GET_INFO);

    public static Task<MsgArenaFight> Challenge(this Guest me, string uid) => me.Ask<MsgArenaFight>(ServerApi.SERVER_API_ARENA_FIGHT_USER, ("defender_uid", uid));

    public static Task<MsgUserHeroboardInfo> OpenBoard(this Guest me) => me.Ask<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_INFO);

    public static Task<MsgHeroboardFight> Attack(this Guest me, string uid) =>
        me.Ask<MsgHeroboardFight>(ServerApi.SERVER_API_HEROBOARD_FIGHT_USER, ("defender_uid", uid));

    /// <summary>Lets the clock run until the townsfolk have struck back as often as they owe him.</summary>
    public static async Task AwaitRevenge(this Guest me, Town town)
    {
        while (await me.Act(x => x.State<ArenaStanding>().Grudge.Owed + x.State<LeagueState>().Grudge.Owed > 0)) town.Clock.Advance(60);
    }

    /// <summary>All his tickets, each on the highest in reach who is a little weaker, else on the weakest.</summary>
    public static async Task<(int Fights, int Wins)> UseTickets(this Guest me)
    {
        var (group, fights, wins) = ((await me.OpenArena()).arena_group, 0, 0);
        for (; await me.Money(MoneyType.ArenaTicket) > 0; fights++)
        {
            var own = group.Single(x => x.uid == me.Uid);
            var reach = group.FindAll(x => x != own && int.Abs(x.rank - own.rank) <= GameConst.ARENA_FIGHT_RANK_LIMIT);
            var fight = await me.Challenge((reach.Find(x => x.fight_power < own.fight_power * DARING) ?? reach.MinBy(x => x.fight_power)!).uid);
            group = fight.arena_group;
            if (fight.fight_report!.result == FightResult.WIN) wins++;
        }
        return (fights, wins);
    }

    /// <summary>The day's ten, each on the weakest rival.</summary>
    public static async Task<(int Wins, MsgHeroboardFight Last)> UseTries(this Guest me)
    {
        var (rivals, wins, fight) = ((await me.OpenBoard()).user_rivals, 0, new MsgHeroboardFight());
        for (var i = 0; i < GameConst.HEROBOARD_DAY_FREE_CHANCE; i++)
        {
            fight = await me.Attack(rivals.MinBy(x => x.fight_power)!.uid);
            rivals = fight.user_rivals;
            if (fight.fight_report!.result == FightResult.WIN) wins++;
        }
        return (wins, fight);
    }
}
