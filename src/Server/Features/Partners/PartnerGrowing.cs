using System.Linq;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The partners of an ordinary player at his age. Luck decides whom he has drawn, and who of the best leads.</summary>
public static class PartnerGrowing
{
    [Grows(FunctionType.PARTNER)]
    public static void Grow(Player player, Age age)
    {
        var state = player.State<PartnerState>();
        state.Level = (int)age.Along(1, 1, 4, 8, 15, 24, 53, 100);
        state.Known.Clear();
        var arrivals = PartnerRow.All.OrderBy(x => x.part_id == Partners.SKYLARK ? 0 : x.quality + Dice.Between(0, 2.5)).ToList();
        foreach (var row in arrivals.Take((int)age.Along(1, 1, 3, 5, 10, 13, 16, 16)))
            state.Meet(row.part_id).Stars = int.Min((int)StarsAt(age, row.quality), PartnerStarRow.TopOf(row.quality));
        Place(player, state);
        if (!player.IsTownsfolk) Provide(player, age, state);
    }

    static double StarsAt(Age age, int quality) => quality switch
    {
        <= 3 => age.Along(0, 0, 0, 0, 1, 3, 9, 10),
        4 => age.Along(0, 0, 0, 0, 0, 1, 6, 10),
        5 => age.Along(0, 0, 0, 0, 0, 0, 4, 9),
        _ => age.Along(0, 0, 0, 0, 0, 0, 3, 8),
    };

    static void Place(Player player, PartnerState state)
    {
        var team = state.Joined().OrderByDescending(x => x.Row.quality).ThenByDescending(x => x.Stars).Select(x => x.Row.part_id)
            .Take(1 + PartnerPlaces.OpenPlaces(player)).ToList();
        state.Leader = player.IsTownsfolk ? Dice.OneOf(team) : team[0];
        team.Remove(state.Leader);
        state.Helpers = [.. Enumerable.Range(0, PartnerState.PLACES).Select(x => team.ElementAtOrDefault(x))];
    }

    /// <summary>Something to spend, and the deeds that have led here.</summary>
    static void Provide(Player player, Age age, PartnerState state)
    {
        // who can rise no further has left more of them within a month than he will ever need
        foreach (var row in PartnerRow.All)
            if (state.Meet(row.part_id) is var partner) partner.Footprints = 5 * (partner.Stars >= PartnerStarRow.TopOf(row.quality) ? (int)age.Along(0, 0, 0, 0, 1, 3, 18, 60) : Dice.Roll(0, 5));
        player.TopUp(MoneyType.PartnerExp, 3 * Thing.Parse(PartnerLevelRow.Get(state.Level).cost_thing).Count);
        player.TopUp(MoneyType.AdvancePartnerContract, age.Along(0, 0, 0, 0, 1, 3, 10, 10));
        player.TopUp(MoneyType.PartnerSummonDust, age.Along(0, 0, 100, 100, 200, 300, 600, 600));
        player.Deeds.Recall(Deed.SummonPartner, (long)age.Along(0, 0, 10, 15, 40, 80, 350, 1100));
        player.Deeds.Recall(Deed.RaisePartnerStar, state.Joined().Sum(x => x.Stars));
    }
}
