using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

public sealed class LoreState : TimedGrowth
{
    /// <summary>By unit.</summary>
    public Dictionary<int, int> Steps { get; set; } = [];
    /// <summary>By technology: the steps of all its units.</summary>
    public Dictionary<int, int> Levels { get; set; } = [];
    /// <summary>Whose step runs, or ran last.</summary>
    public int Unit { get; set; }

    /// <summary>No push tells of a finished step. So it ends only where the answer does, and both sides sum the same hero.</summary>
    protected override string? Wake => null;

    public bool IsOpen(LoreUnitRow unit) => unit.Needs.TrueForAll(x => Steps.GetValueOrDefault(x[0]) >= x[1]);

    public bool IsFinished(LoreUnitRow unit) => Steps.GetValueOrDefault(unit.id) >= unit.upgrade_count;

    /// <summary>What the unit's next step brings; null while it is closed, and when it is finished.</summary>
    public LoreLevelRow? Next(LoreUnitRow unit) => !IsFinished(unit) && IsOpen(unit) ? LoreLevelRow.Of(unit.tech_id, Levels.GetValueOrDefault(unit.tech_id) + 1) : null;

    public void Learn(LoreUnitRow unit)
    {
        Steps[unit.id] = Steps.GetValueOrDefault(unit.id) + 1;
        Levels[unit.tech_id] = Levels.GetValueOrDefault(unit.tech_id) + 1;
    }

    /// <summary>What has gathered until now has done so at the old rates.</summary>
    protected override void Finish(Player owner)
    {
        AquariumEarnings.Bank(owner);
        FishingPower.Present(owner);
        var cap = FishingPower.Cap(owner);
        Learn(LoreUnitRow.Get(Unit));
        if (FishingPower.Cap(owner) != cap) FishingPower.Tell(owner);
    }

    /// <summary>The tree is fetched whenever it opens.</summary>
    protected override void Tell(Player owner) { }
}

/// <summary>What anglers learn for shells, one step at a time.</summary>
static class Lore
{
    public static int Effect(Player player, FishTechEffectType type) => Effects(player).Where(x => x.Effect.type == type).Sum(x => x.Value);

    /// <summary>An effect in ten-thousandths as a fraction.</summary>
    public static double Rate(Player player, FishTechEffectType type) => Effect(player, type) / (double)GameConst.PROPERTY_SCALE;

    public static bool CanLearn(Player player) =>
        player.State<LoreState>() is { IsRunning: false } lore && LoreUnitRow.All.Min(x => lore.Next(x)?.Shells) <= player.Money(MoneyType.FishShell);

    /// <summary>Ends a step whose time has come.</summary>
    public static List<MsgUserFishTech> DescribeLevels(Player player) => [.. Present(player).Levels.Select(x => new MsgUserFishTech { tech_id = x.Key, level = x.Value })];

    [Answers(ServerApi.SERVER_API_FISH_TECH_FETCH_DATA)]
    static MsgUserFishTechData Fetch(Player player)
    {
        var lore = Present(player);
        return new()
        {
            tech_list = DescribeLevels(player),
            tech_tree = [.. LoreUnitRow.All.Select(x => DescribeUnit(lore, x))],
            upgrade_ad_time = lore.Last_Advert,
            fish_tank = Aquarium.Describe(player),
        };
    }

    [Answers(ServerApi.SERVER_API_FISH_TECH_PACK_SINGLE)]
    static MsgUserFishTechSingle FetchOne(Player player, Form form) => Describe(player, Named(form));

    /// <summary>Asked again for the step that runs, it answers as before: the first answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_FISH_TECH_UPGRADE, Needs = FunctionType.FISH)]
    static MsgUserFishTechSingle Begin(Player player, Form form)
    {
        var (lore, unit) = (Present(player), Named(form));
        if (lore.IsRunning) return lore.Unit == unit.id ? Describe(player, unit) : throw new ResultCodeException(ResultCode.FishTechUnitIsUpgrading);
        if (!lore.IsOpen(unit)) throw new ResultCodeException(ResultCode.FishTechPreUnitNotFinished);
        if (lore.IsFinished(unit)) throw new ResultCodeException(ResultCode.FishTechUnitIsFinished);
        var next = lore.Next(unit) ?? throw new ResultCodeException(ResultCode.FishTechReachMaxLevel);
        player.Spend(next.upgrade_cost);
        lore.Unit = unit.id;
        lore.Start(player, FishConst.LearningTime(next.upgrade_time, Effect(player, FishTechEffectType.ADD_UPGRADE_SPEED)));
        return Describe(player, unit);
    }

    [Answers(ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_ITEM, Needs = FunctionType.FISH)]
    static MsgUserFishTechSingle HurryByItems(Player player, Form form)
    {
        var (lore, unit) = (Present(player), Named(form));
        if (lore.Unit == unit.id) lore.HurryByItems(player, form.Int("count", 0));
        return Describe(player, unit);
    }

    [Answers(ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_AD, Needs = FunctionType.FISH)]
    static MsgUserFishTechSingle HurryByAdvert(Player player, Form form)
    {
        var (lore, unit) = (Present(player), Named(form));
        if (lore.Unit == unit.id) lore.HurryByAdvert(player, pays: form.Bool("is_skip"));
        return Describe(player, unit);
    }

    /// <summary>Not settled: its owner would not hear of it.</summary>
    [Helped(GuildAccelerateType.FISH_TECH_UPGRADE)]
    static LoreState Step(Player player) => player.State<LoreState>();

    [Strengthens(PropertyAddSystem.FishTech)]
    static void Strengthen(Player player, Share share)
    {
        foreach (var (effect, value) in Effects(player))
            if (effect.type == FishTechEffectType.ADD_PROPERTY_PERCENT) share.AddPercent((GameProperty)effect.sub_id, value);
    }

    static LoreState Present(Player player)
    {
        var lore = player.State<LoreState>();
        lore.Settle(player);
        return lore;
    }

    static LoreUnitRow Named(Form form) => LoreUnitRow.Get(form.Int("unit_id"));

    static MsgUserFishTechSingle Describe(Player player, LoreUnitRow unit)
    {
        var lore = Present(player);
        return new()
        {
            tech_data = new() { tech_id = unit.tech_id, level = lore.Levels.GetValueOrDefault(unit.tech_id) },
            tech_unit = DescribeUnit(lore, unit),
            upgrade_ad_time = lore.Last_Advert,
            fish_tank = Aquarium.Describe(player),
        };
    }

    static MsgUserFishTechUnit DescribeUnit(LoreState lore, LoreUnitRow unit) =>
        new() { unit_id = unit.id, progress = lore.Steps.GetValueOrDefault(unit.id), upgrade_finish_time = lore.Unit == unit.id ? lore.Finish_Time : 0 };

    static IEnumerable<(LoreEffectRow Effect, int Value)> Effects(Player player) =>
        player.State<LoreState>().Levels.SelectMany(x => LoreLevelRow.Of(x.Key, x.Value)?.Effects ?? []);
}
