/*
 * Plays a hero through 84 days on a test server and prints how he does in the arena and on the
 * hero board; two measurements cover the same features. Each day in Play grows him, gives tickets,
 * looks for finished rankings, fights, and moves the town's clock to the next morning. Badges
 * times the client's side, Fight the server's.
 */
using System;
using System.Threading.Tasks;
using Corvel;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>"Bench ladders": twelve weeks in the arena and on the hero board, with a hero who is as strong each day as an ordinary player's.</summary>
static class Ladders
{
    const int DAYS = 84, TICKETS_A_DAY = 5, MORNING = 9 * GameConst.HOUR_SECONDS;

    internal static async Task Play()
    {
        await using var town = await Town.Open(grown: 2);
        var me = await town.Enter();
        int fights = 0, wins = 0, tries = 0, board_wins = 0;
        // Days 2 to 85. The tallies live outside the loop, as a ranking spans several days.
        for (var day = 2; day < 2 + DAYS; day++)
        {
            await me.Act(x => Growing.To(x, new(day)));
            await me.Act(x => x.TopUp(MoneyType.ArenaTicket, TICKETS_A_DAY));
            // Asked before today's fights, so the printed tally holds only those of earlier days;
            // then it starts again from zero.
            if (await me.Ask<int>(ServerApi.SERVER_API_ARENA_GET_RANK_REWARD) is > 0 and var place)
            {
                Console.WriteLine($"day {day,3}  arena: place {place,3}, won {wins} of {fights}");
                fights = wins = 0;
            }
            var today = await me.UseTickets();
            (fights, wins) = (fights + today.Fights, wins + today.Wins);
            if (await me.Act(x => Ranking.Held(x, LeagueBoard.RANKING)) is { } end)
            {
                Console.WriteLine($"day {day,3}  board: place {end.Rank,3}, won {board_wins} of {tries}, {end.Score} points, row {LeagueRow.Of(end.Score).id}");
                await me.Do(ServerApi.SERVER_API_HEROBOARD_GET_RANK_REWARD);
                tries = board_wins = 0;
            }
            // Only the wins come from UseTries; the tries are counted as the full free number of a
            // day.
            if (await me.Do(ServerApi.SERVER_API_HEROBOARD_GET_INFO) == ResultCode.Success)
                (tries, board_wins) = (tries + GameConst.HEROBOARD_DAY_FREE_CHANCE, board_wins + (await me.UseTries()).Wins);
            await me.AwaitRevenge(town);
            // The rest of today plus nine hours: from nine in the morning that is 15 + 9 = 24
            // hours.
            town.Clock.Advance(await me.Act(_ => Period.Today.End - Clock.Now) + MORNING);
        }
    }

    [Measured("arena and hero board: the five badges, and a frame of the open board", Bytes = 0)]
    static Action Badges()
    {
        HeroPage.Frame();
        foreach (var function in new[] { FunctionType.PK, FunctionType.ARENA, FunctionType.HEROBOARD })
            FuncUnlockManager.Instance.Unpack(new() { open_funcs = $"{(int)function}#{(int)FuncOpenState.UnlockAndShow}" }, false);
        var season = new HeroboardSeason();
        PopUpManager.Instance.AddPopUp(HeroBoardUIDialog.Instance);
        for (var i = 0; i < 120; i++) Engine.App.Step(1 / 60f);
        // The badges sit on an inactive object, and the timed action asks each of them directly,
        // once a run.
        var place = new Engine.GameObject("badges") { Active = false };
        RedDotAuto[] badges =
        [
            place.Add<RedDotPk>(), place.Add<RedDotArena>(), place.Add<RedDotHeroboard>(),
            place.Add<RedDotHeroboardSectionReward>(), place.Add<RedDotHeroboardDayReward>(),
        ];
        return () =>
        {
            foreach (var badge in badges) badge.IsLogicActive();
            season.HasSectionPrize(1500);
            Engine.App.Step(1 / 60f);
        };
    }

    [Measured("server: a hero board fight with its list and new rivals, against a stage fight", Ratio = 3)]
    static (Action, Action) Fight()
    {
        var me = Town.Open(grown: 7).Result.Enter().Result;
        var rivals = me.OpenBoard().Result.user_rivals;
        // A large stock of chances, so that many timed runs in a row do not use them up.
        me.Act(x => x.State<LeagueState>().Chances.Bought = 1_000_000).Wait();
        // Every fight brings a new list of rivals, and the next run attacks the first of it, so
        // the list has to be carried from run to run.
        return (() => rivals = me.Attack(rivals[0].uid).Result.user_rivals, () => me.Do(ServerApi.SERVER_API_ADVENTURE_FIGHT).Wait());
    }
}
