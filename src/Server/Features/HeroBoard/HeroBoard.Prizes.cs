using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

// What leagues, days and seasons pay. A repeated claim succeeds and pays nothing.
static partial class HeroBoard
{
    [Answers(ServerApi.SERVER_API_HEROBOARD_GET_SECTION_REWARD, Needs = BOARD)]
    static MsgUserHeroboardSeason ClaimLeague(Player player, Form form)
    {
        var (state, league) = (player.State<LeagueState>(), LeagueRow.Find(form.Int("section")));
        if (league is null || !Reached(state).Contains(league)) throw new ResultCodeException(ResultCode.HeroboardSectionRewardNotMatch);
        player.Give(Take(state, [league]), ReasonId.HEROBOARD_SECTION_REWARD);
        return Season(player);
    }

    [Answers(ServerApi.SERVER_API_HEROBOARD_GET_ALL_SECTION_REWARD, Needs = BOARD)]
    static MsgUserHeroboardSeason ClaimLeagues(Player player)
    {
        var state = player.State<LeagueState>();
        player.Give(Merge(Take(state, Reached(state))), ReasonId.HEROBOARD_SECTION_ALL_REWARD);
        return Season(player);
    }

    /// <summary>With the league prizes that he has left: a client that has just signed in knows of none.</summary>
    [Answers(ServerApi.SERVER_API_HEROBOARD_GET_RANK_REWARD, Needs = BOARD)]
    static MsgUserHeroboardInfo ClaimSeason(Player player)
    {
        var state = player.State<LeagueState>();
        if (Ranking.Claim(player, LeagueBoard.RANKING) is { } place)
            player.Give(Merge([.. Thing.ParseList(BoardPrizeRow.Of(place.Rank)._reward), .. Take(state, Reached(state))]), ReasonId.HEROBOARD_RANK_REWARD);
        return Greet(player);
    }

    [AtDayEnd(LeagueBoard.RANKING)]
    static void EndDay(Place place, Period day) =>
        Rivalry.PayDay(place, day, Deed.FightHeroBoard, "MAIL_BOARD_TITLE", "MAIL_BOARD_TEXT", BoardPrizeRow.Of(place.Rank).daily_rank_reward);

    [AtSeasonEnd(LeagueBoard.RANKING)]
    static void EndSeason(Place place) => place.Ranking.Hold(place.Player);

    static IEnumerable<LeagueRow> Reached(LeagueState state) => LeagueRow.All.Where(x => state.Best > 0 && x.upgrade_score <= state.Best);

    /// <summary>The prizes of those that are not claimed yet; now they are.</summary>
    static List<Thing> Take(LeagueState state, IEnumerable<LeagueRow> leagues)
    {
        var open = leagues.Where(x => !state.Claimed.Contains(x.id)).ToList();
        state.Claimed.AddRange(open.Select(x => x.id));
        return [.. open.SelectMany(x => Thing.ParseList(x._rise_reward))];
    }

    /// <summary>Pieces of attires and scenes stay one entry each.</summary>
    static List<Thing> Merge(List<Thing> things) =>
        [.. Thing.Merge(things.Where(x => x.Type == ThingType.MONEY)), .. things.Where(x => x.Type != ThingType.MONEY)];
}
