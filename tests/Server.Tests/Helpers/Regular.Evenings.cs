/*
 * Takes stock of a Regular at the end of a day and packs it into an Evening. LookBack first asks
 * the server for his places, then reads level, strength, purse, deeds and books in a single Act on
 * the player. AttackOf and PowerWithout split his strength by source, StepsOf measures the
 * ladders, and SumUp draws gains from the books. PrizeLadder reads Stage, Level, Chest and Steps
 * from the result.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>How a <see cref="Regular"/> stands at the end of a day.</summary>
/// <param name="Played">Seconds of play.</param>
/// <param name="Attack">What each source adds to his attack, with its percentages.</param>
/// <param name="Power">How much of his fight power would be gone without each source.</param>
/// <param name="Gained">Without what he has bought, and without <paramref name="Gifts"/>.</param>
/// <param name="Steps">How far he is on each ladder, and the supplies of his farm.</param>
/// <param name="Places">In each ranking on which he stands.</param>
sealed record Evening(
    int Day, int Played, int Level, int Stage, int Chest, int Title, long Fight_Power, Dictionary<PropertyAddSystem, int> Attack, Dictionary<PropertyAddSystem, long> Power,
    Dictionary<MoneyType, long> Purse, Dictionary<MoneyType, long> Gained, Dictionary<MoneyType, long> Gifts, Dictionary<(string Errand, MoneyType Money), (long Gained, long Spent)> Books,
    Dictionary<string, long> Steps, Dictionary<string, int> Places, int Opened, int Idle, List<string> Never);

sealed partial class Regular
{
    /// <summary>
    /// Sets the keys of Purse, Gained and Gifts: a currency that he never had is there with 0.
    /// </summary>
    public static readonly MoneyType[] Moneys = [.. Enum.GetValues<MoneyType>().Where(x => x != MoneyType.None)];

    public async Task<Evening> LookBack()
    {
        // The errand does nothing itself; whatever On does around an errand is then done before
        // the books are read.
        await On("evening", () => Task.CompletedTask);
        // Asked before the Act below, whose function is synchronous and cannot await a request.
        var places = await ListPlaces();
        return await me.Act(player =>
        {
            // One Strength serves all the figures, so attack, power and what he never had belong
            // to the same moment.
            var strength = Strength.Of(player);
            var systems = Enum.GetValues<PropertyAddSystem>();
            return new Evening(Day, _played, player.Level, Won.Count, (int)player.Deeds.Total(Deed.ChestLevel), Titles.Of(player).id, strength.Fight_Power,
                systems.ToDictionary(x => x, x => AttackOf(strength, x)), systems.ToDictionary(x => x, x => strength.Fight_Power - PowerWithout(strength, x)),
                Moneys.ToDictionary(x => x, player.Money), SumUp(x => x != BOUGHT && !_gifts.Contains(x)), SumUp(_gifts.Contains), new(_books), StepsOf(player), places, Opened, Idle, [.. NeverHad(strength)]);
        });

        // Adds up the gains of one currency over the errands that counts lets through; spending is
        // left out, and no entry gives 0.
        Dictionary<MoneyType, long> SumUp(Func<string, bool> counts) => Moneys.ToDictionary(x => x, x => _books.Where(y => y.Key.Money == x && counts(y.Key.Errand)).Sum(y => y.Value.Gained));
    }

    static Dictionary<string, long> StepsOf(Player player)
    {
        Deed[] ladders =
            [Deed.PartnerLevel, Deed.WingsRank, Deed.MountLevel, Deed.GemHarmony, Deed.Relics, Deed.FarmLevel, Deed.AquariumLevel, Deed.WorldStage, Deed.TowerFloor,
            Deed.SummonPartner, Deed.MergeGem, Deed.PolishStone, Deed.RaiseWings, Deed.TrainMount, Deed.PickOwnCrop, Deed.VisitNeighbour, Deed.FightArena];
        // The deed's name becomes the key, and PrizeLadder looks up "WorldStage" and "TowerFloor"
        // by it.
        var steps = ladders.ToDictionary(x => $"{x}", x => player.Deeds.Total(x));
        steps["lore"] = player.State<LoreState>().Levels.Values.Sum();
        // One godhood is worth ten stars: godhood 2 with 3 stars is step 23.
        steps["goddess"] = GoddessState.Present(player) is var goddess ? 10 * goddess.Godhood + goddess.Stars : 0;
        foreach (var (supply, count) in player.State<FarmState>().Supplies) steps[$"{supply}"] = count;
        return steps;
    }

    /// <summary>Attributes that are still 0, and kinds of items that he was never given.</summary>
    IEnumerable<string> NeverHad(Strength strength) =>
    [
        .. Enum.GetValues<GameProperty>().Where(x => strength.Whole(x) == 0 && x is > GameProperty.NONE and < GameProperty.GAME_PROPERTY_MAX and not (GameProperty.DESPOTIC or GameProperty.IGNORE_DESPOTIC))
            .Distinct().Select(x => $"{x}"),
        .. Enum.GetValues<ThingType>().Where(x => Hooks.Find<TakesAttribute>(x) != null && !Given.ContainsKey(x)).Select(x => $"{x}"),
    ];

    /// <summary>
    /// A source's own attack, plus its percentage of the attack of all sources together. With 100
    /// of its own, a percentage of a tenth of the scale and a sum of 900, it is 100 + 90 = 190. The
    /// cast drops the fraction of the second part.
    /// </summary>
    public static int AttackOf(Strength strength, PropertyAddSystem system)
    {
        var (own, sum) = (strength.ShareOf(system), Enum.GetValues<PropertyAddSystem>().Sum(x => strength.ShareOf(x)[GameProperty.ATTACK]));
        return own[GameProperty.ATTACK] + (int)(own.Percent(GameProperty.ATTACK) / (double)GameConst.PROPERTY_SCALE * sum);
    }

    /// <summary>
    /// Reckons the fight power anew from all other sources. Flat values and percentages multiply,
    /// so the losses of the single sources need not add up to the whole power.
    /// </summary>
    static long PowerWithout(Strength strength, PropertyAddSystem left_out)
    {
        var others = Enum.GetValues<PropertyAddSystem>().Where(x => x != left_out).Select(strength.ShareOf).ToList();
        return (long)FightPower.Of(others, static (shares, property) =>
        {
            var sum = (float)shares.Sum(x => x[property]);
            // Depends on the order of the enum: properties up to DEFENSE are flat values raised by
            // their percentages, so 500 with a fifth of the scale is 600. Those after it are
            // ratios themselves and are only divided by the scale.
            return property <= GameProperty.DEFENSE ? sum * (1 + shares.Sum(x => x.Percent(property)) / (float)GameConst.PROPERTY_SCALE) : sum / GameConst.PROPERTY_SCALE;
        });
    }

    async Task<Dictionary<string, int>> ListPlaces()
    {
        // The keys are the rank types in lower case; the places added below have names of their
        // own.
        var places = (await me.Ask<MsgRankEntryAllList>(ServerApi.SERVER_API_RANK_ENTRY_PULL_ALL)).rank_list.ToDictionary(x => x.rank_type.ToString().ToLowerInvariant(), x => x.my_rank);
        if (Has(FunctionType.SKY_TOWER)) places["tower"] = (await me.Ask<MsgSkyTowerInfo>(ServerApi.SERVER_API_SKY_TOWER_INFO_GET)).season!.week_rank;
        if (Has(FunctionType.SPACE_RIFT)) places["rift"] = (await me.Ask<MsgUserSpaceRift>(ServerApi.SERVER_API_SPACE_RIFT_PULL_DATA)).week_season!.week_rank;
        // He may be missing from the group, and then his place is 0.
        if (Has(FunctionType.ARENA)) places["arena"] = (await me.OpenArena()).arena_group.Find(x => x.uid == me.Uid)?.rank ?? 0;
        if (Has(FunctionType.HEROBOARD)) places["hero board"] = (await me.Ask<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_LOGIN_INFO)).user_rank;
        if (Has(FunctionType.FISH)) places["match"] = (await me.Ask<MsgFishMatchMain>(ServerApi.SERVER_API_FISH_MATCH_FETCH_DATA)).rank;
        // An event that is not open to him gets no entry. One row of the list is enough, since
        // only his own rank is read.
        foreach (var act in new[] { NewServerActId.ADVENTURE, NewServerActId.PARTNER_ADVENTURE_RANK })
            if (await me.Act(player => ActRow.Of(act).IsOpenTo(player)))
                places[act == NewServerActId.ADVENTURE ? "balloons" : "patrol"] =
                    (await me.Ask<MsgNewServerActRankData>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_RANK_LIST, ("act_id", (int)act), ("rank_num", 1))).rank_list!.my_rank;
        return places;
    }
}
