/*
 * Finds the farms a player can visit and gives the townsfolk something to do on them. List and
 * Refresh show a stored list of neighbours, which Held draws when it is empty, and Visit opens one
 * of those farms or another on the same game server. Townsfolk act only when needed: SetToWork
 * starts picks on a townsperson's farm as a visitor comes in, and PlanRaid sets a wake-up after
 * which Raid may send one of them to the player's beds.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The farms around a player's own, and what the townsfolk do on theirs and on his.</summary>
static class Neighbourhood
{
    const string RAID = "farm raid";
    /// <summary>
    /// UNWATCHED is the time without a look before a raid may come, and also sets the delay of the
    /// wake-up, which is 600 to 1800.
    /// </summary>
    const int NEIGHBOURS = 6, LEVELS_NEAR = 3, RAIDS_A_DAY = 2, RAIDED_FROM_LEVEL = 3, UNWATCHED = 600;

    sealed class NeighbourState
    {
        public List<long> Neighbours { get; set; } = [];

        /// <summary>0 for the first list, which may be changed at once.</summary>
        public int Refreshed { get; set; }

        /// <summary>
        /// Keeps to one pending wake-up, however often PlanRaid is called.
        /// </summary>
        public bool Is_Raid_Planned { get; set; }
    }

    sealed class RaidDay : PeriodState
    {
        public int Raids { get; set; }
    }

    /// <summary>Somebody with a farm on the asker's game server, or himself.</summary>
    public static Player Farmer(Player asker, string uid) =>
        long.TryParse(uid, out var id) && Running.Now.Find(id) is { } owner && owner.Entry_Id == asker.Entry_Id && owner.Has(Farm.FARM)
            ? owner : throw new ResultCodeException(ResultCode.UserNotExist);

    public static void PlanRaid(Player player)
    {
        var state = player.State<NeighbourState>();
        if (!state.Is_Raid_Planned) player.WakeAt(RAID, Clock.Now + Dice.Roll(UNWATCHED, 3 * UNWATCHED));
        state.Is_Raid_Planned = true;
    }

    [Answers(ServerApi.SERVER_API_FARM_GET_NEIGHBOR_LIST, Needs = Farm.FARM)]
    static MsgFarmCenterNeighborResult List(Player player)
    {
        // Settled first, so a pick that has just ended is in the diary before the enemies are read
        // from it.
        Contests.Settle(player);
        return new()
        {
            neighbor_list = Held(player).ConvertAll(Brief),
            evil_enemy_list = FarmDiary.Enemies(player).ConvertAll(Brief),
            refresh_neighbor_time = player.State<NeighbourState>().Refreshed,
        };
    }

    [Answers(ServerApi.SERVER_API_FARM_REFRESH_NEIGHBOR_LIST, Needs = Farm.FARM)]
    static MsgFarmCenterNeighborList Refresh(Player player)
    {
        const int EARLY = 2;
        var state = player.State<NeighbourState>();
        // Forgives a client clock that runs up to 2 ahead. With a list from 1000 and a stay of
        // 300, a change is allowed from 1298. A first list has Refreshed at 0 and so passes.
        if (Clock.Now + EARLY < state.Refreshed + Picking.NEIGHBOURS_STAY) throw new ResultCodeException(ResultCode.FarmNeighborRefreshTimeError);
        (state.Neighbours, state.Refreshed) = (Draw(player), Clock.Now);
        player.Did(Deed.RefreshNeighbours);
        return new() { neighbor_list = state.Neighbours.ConvertAll(Brief), refresh_neighbor_time = state.Refreshed };
    }

    [Answers(ServerApi.SERVER_API_VISIT_OTHER_FARM, Needs = Farm.FARM)]
    static MsgUserFarmAllInfo Visit(Player player, Form form)
    {
        var owner = Farmer(player, form.Text("target_uid"));
        // Farmer also accepts the asker himself, but his own farm is not a visit.
        if (owner == player) throw new ResultCodeException(ResultCode.UserNotExist);
        if (owner.IsTownsfolk) SetToWork(owner);
        return Farm.Describe(owner);
    }

    [Answers(ServerApi.SERVER_API_MAIN_TASK_VISIT_NEIGHBOR, Needs = Farm.FARM)]
    static void CountVisit(Player player) => player.Did(Deed.VisitNeighbour);

    /// <summary>Only while he plays and has not looked at his farm for a while.</summary>
    [Wakes(RAID)]
    static void Raid(Player player)
    {
        // Cleared before the checks below, so a wake-up that leads to no raid does not stop the
        // next from being planned.
        player.State<NeighbourState>().Is_Raid_Planned = false;
        var (farm, today) = (Farm.Present(player), player.State<RaidDay>(Period.Today));
        if (!player.IsOnline || farm.Level < RAIDED_FROM_LEVEL || farm.Last_Look + UNWATCHED > Clock.Now || today.Raids >= RAIDS_A_DAY) return;
        var here = Contest.On(player).ConvertAll(x => x.Visitor_Id);
        // Only townsfolk among his neighbours who are not already picking here.
        var raiders = Held(player).Except(here).Select(People.Known).Where(x => x.IsTownsfolk).ToList();
        // Settled before they are counted, so sprites that are done elsewhere are idle again.
        raiders.ForEach(Contests.Settle);
        raiders.RemoveAll(x => Contests.Idle(x) < 1);
        // The raid goes for the highest common crop on a free bed. Without a raider or such a bed
        // it ends here and does not count towards the day's two.
        if (raiders.Count == 0 || Bed.Free(player).Where(x => x.Crop.IsCommon()).MaxBy(x => x.Crop.Level) is not { } bed) return;
        var raid = Contests.Begin(player, bed);
        raid.Send(Dice.OneOf(raiders), 1);
        Contests.Tell(raid);
        today.Raids++;
    }

    /// <summary>A visitor finds one or two beds being picked.</summary>
    static void SetToWork(Player owner)
    {
        Contests.Settle(owner);
        // Sprites of his own already at work here are enough, so repeated visits do not fill up
        // the beds.
        if (Contest.On(owner).Exists(x => x.Own.Sprites > 0)) return;
        var beds = Bed.Free(owner).OrderBy(_ => Dice.Between(0, 1)).ToList();
        // At least one free bed is left to the visitor: of 2 free beds 1 is taken, of 1 none, and
        // with no beds Take gets -1 and yields nothing. A bed gets no more sprites than its crop
        // has levels.
        foreach (var bed in beds.Take(int.Min(Dice.Roll(1, 2), beds.Count - 1)))
            Contests.Begin(owner, bed).Send(owner, int.Min(Dice.Roll(1, 2), int.Min(bed.Crop.Level, Contests.Idle(owner))));
    }

    static List<long> Held(Player player)
    {
        var state = player.State<NeighbourState>();
        // Saves the drawn list but leaves Refreshed alone, so it can be changed at once. If nobody
        // was found, the next call draws again.
        return state.Neighbours.Count > 0 ? state.Neighbours : state.Neighbours = Draw(player);
    }

    /// <summary>Real players first, then townsfolk near his farm's level.</summary>
    static List<long> Draw(Player player)
    {
        var level = player.State<FarmState>().Level;
        // False sorts before true, which puts real players first. The random part blurs the
        // distance in levels: a farm 2 levels off scores 2 to 5 and can come before one of the
        // same level, which scores 0 to 3.
        return [.. People.Around(player).Where(x => x != player && x.Has(Farm.FARM)).OrderBy(x => x.IsTownsfolk)
            .ThenBy(x => int.Abs(x.State<FarmState>().Level - level) + Dice.Between(0, LEVELS_NEAR)).Take(NEIGHBOURS).Select(x => x.Id)];
    }

    static MsgFarmCenterNeighborBrief Brief(long uid)
    {
        var owner = People.Known(uid);
        // The neighbour's own finished picks are settled too, so that his beds are shown as they
        // are now.
        Contests.Settle(owner);
        var beds = Bed.Present(owner).Where(x => x.Crop.Stands());
        return new()
        {
            uid = owner.Uid,
            name = owner.Name,
            land_list = [.. beds.Select(x => new MsgFarmCenterNeighborLandBrief { land_index = x.Index, crop_level = x.Crop.Level, crop_type = x.Crop.Type, is_other_sync = true })],
        };
    }
}
