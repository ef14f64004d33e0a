/*
 * Runs a player's own farm: answers the client's requests, keeps the stock of supplies and turns
 * levels into attributes. Requests go through Present, which brings the stored FarmState up to the
 * moment before anything is read, paid or changed. Payments come back here as well, since
 * player.Spend and player.Give reach farm supplies through Use and Stock. Clear and Manure push
 * the new levels with TellLevels, as the client's attributes follow that push. Wake-ups let an
 * upgrade end and new crops show without a request.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The own farm: its level, its beds and its sprites, and the supplies that pay for them.</summary>
static class Farm
{
    public const FunctionType FARM = FunctionType.FARM;
    const string NEXT_CROP = "farm crop", OPENING_GIFT = "5#1#75|5#2#15|5#3#20";

    /// <summary>
    /// Kept per week, so the set of sold offers is empty again when a new week begins.
    /// </summary>
    sealed class FarmShopWeek : PeriodState
    {
        public HashSet<int> Bought { get; set; } = [];
    }

    /// <summary>The farm as it is now: picks and a level-up whose time has come are done.</summary>
    [Helped(GuildAccelerateType.FARM_UPGRADE)]
    public static FarmState Present(Player player)
    {
        // The order matters. Rest moves the farm on to today, and from then on Tire charges
        // nothing for crops of earlier days, so finished picks are settled first. Otherwise power
        // above the full measure would outlive yesterday's picks uncharged.
        var farm = player.State<FarmState>();
        Contests.Settle(player);
        farm.Rest(Clock.Today);
        farm.Settle(player);
        return farm;
    }

    /// <summary>What the shop has sold to him this week.</summary>
    public static HashSet<int> SuppliesOf(Player player) => player.State<FarmShopWeek>(Period.Week).Bought;

    /// <summary>As its owner or a visitor finds it.</summary>
    public static MsgUserFarmAllInfo Describe(Player owner)
    {
        // Present runs before the contests are read, so picks that are already over no longer
        // count their sprites as working.
        var (farm, contests) = (Present(owner), Contest.WithSpritesOf(owner));
        return new()
        {
            farm_get_result = new() { farm_info = farm.Describe(owner), farm_land_list = farm.DescribeBeds(), farm_crop_list = Bed.Present(owner).ConvertAll(x => x.Describe()) },
            farm_collect_list = Contest.On(owner).ConvertAll(x => x.Describe()),
            working_elf_count = contests.Sum(x => x.SpritesOf(owner)),
        };
    }

    /// <summary>The first pick takes a minute, and the second is worth a second sprite.</summary>
    [AtOpening(FARM)]
    static void Open(Player player)
    {
        // Townsfolk get just the level and the beds. Planting, supplies and the push are for real
        // players, whose client has to be told.
        var farm = Present(player);
        (farm.Level, farm.Beds) = (1, new() { [1] = 1, [2] = 1 });
        if (player.IsTownsfolk) return;
        Bed.Plant(player, 1, new(CropType.CROP_TYPE_WOOD, 1));
        Bed.Plant(player, 2, new(CropType.CROP_TYPE_BOX, 2));
        player.GiveSilently(OPENING_GIFT);
        farm.TellLevels(player);
    }

    /// <summary>
    /// Runs for a closed farm too, which is then described with level 0 and no beds.
    /// </summary>
    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply)
    {
        var farm = Present(player);
        reply.farm_base_info = farm.DescribeLevels();
        reply.farm_resource = [.. farm.Supplies.Select(x => new MsgUserFarmResource { type = x.Key, count = x.Value })];
    }

    /// <summary>Power and sowings begin anew.</summary>
    [AtNewDay]
    static void BeginDay(Player player)
    {
        if (player.Has(FARM)) Present(player).TellRecord(player);
    }

    /// <summary>
    /// Present does all the work: its Settle ends an upgrade that is due, and Finish raises the
    /// level and pushes it.
    /// </summary>
    [Wakes(FarmState.WAKE)]
    static void Wake(Player player) => Present(player);

    /// <summary>So that a new crop shows on a farm that is open.</summary>
    public static void AwaitCrops(Player owner)
    {
        if (!owner.IsTownsfolk) owner.WakeAt(NEXT_CROP, Bed.NextCrop(owner));
    }

    /// <summary>
    /// Each wake-up asks for the next one, so the chain goes on by itself. Bed.Present comes first,
    /// so that the crops now due are up before the time of the next is asked for.
    /// </summary>
    [Wakes(NEXT_CROP)]
    static void ShowCrops(Player player)
    {
        Bed.Present(player);
        AwaitCrops(player);
    }

    /// <summary>Answers a closed farm too: the first sum of the attributes waits for it.</summary>
    [Answers(ServerApi.SERVER_API_FARM_GET_LOGIN_INFO)]
    static MsgUserFarmLoginInfo DescribeBadges(Player player)
    {
        var record = Present(player).Describe(player);
        return new()
        {
            red_dot_info = new()
            {
                farm_level = record.farm_level,
                finish_upgrade_time = record.finish_upgrade_time,
                upgrade_state = record.upgrade_state,
                farm_land = player.State<FarmState>().DescribeBeds(),
                sprite_slot = record.elf_vacancy,
                has_collectable_crop = Contests.CanPick(player),
            },
            collect_reward_info = Contests.Nearest(player),
        };
    }

    /// <summary>
    /// Last_Look holds off raids by townsfolk for a while. The basket is paid after Present, so a
    /// pick settled by this very request is paid with it.
    /// </summary>
    [Answers(ServerApi.SERVER_API_GET_FARM_INFO, Needs = FARM)]
    static MsgUserFarmAllInfo Look(Player player)
    {
        Present(player).Last_Look = Clock.Now;
        Contests.PayBasket(player);
        return Describe(player);
    }

    /// <summary>A second request, after a lost answer, gets the record and pays nothing.</summary>
    [Answers(ServerApi.SERVER_API_UPGRADE_FARM, Needs = FARM)]
    static MsgUserFarmInfo Raise(Player player)
    {
        // Read before Present, which may end the upgrade. If a repeated request comes just after
        // the end of 4 to 5, Present makes the level 5 and nothing runs any more; without this
        // flag the repeat would pay for 5 to 6.
        var was_running = player.State<FarmState>().IsRunning;
        var farm = Present(player);
        if (was_running) return farm.Describe(player);
        if (FarmLevelRow.Find(farm.Level + 1) == null) throw new ResultCodeException(ResultCode.InvalidParam);
        // The row of the present level holds the price and the time of leaving it: row 4 pays for
        // 4 to 5. The check above stops at the last level, which has no next row.
        var row = FarmLevelRow.Get(farm.Level);
        player.Spend(row.cost_thing, poor: ResultCode.FarmResourceNotEnough);
        farm.Start(player, row.upgrade_time);
        return farm.Describe(player);
    }

    [Answers(ServerApi.SERVER_API_CHECK_UPGRADE_FARM, Needs = FARM)]
    static MsgUserFarmInfo Check(Player player) => Present(player).Describe(player);

    /// <summary>
    /// Answers through Check, which settles the farm once more after the hurry.
    /// </summary>
    [Answers(ServerApi.SERVER_API_FARM_UPGRADE_ACCELERATE, Needs = FARM)]
    static MsgUserFarmInfo Accelerate(Player player, Form form)
    {
        Present(player).HurryByItems(player, form.Int("accelerate_count", 0));
        return Check(player);
    }

    [Answers(ServerApi.SERVER_API_FARM_UPGRADE_ADVERTISEMENT, Needs = FARM)]
    static MsgUserFarmInfo AccelerateByAdvert(Player player)
    {
        Present(player).HurryByAdvert(player, pays: false);
        return Check(player);
    }

    /// <summary>
    /// Opening a bed costs nothing but needs the farm level that allows its number. TryAdd keeps
    /// the level of a bed that is already open, so a repeated request does not throw a level 5 bed
    /// back to 1.
    /// </summary>
    [Answers(ServerApi.SERVER_API_UNLOCK_FARM_LAND, Needs = FARM)]
    static MsgUserFarmLandWithCrop Clear(Player player, Form form)
    {
        var farm = Present(player);
        var bed = form.Int("farm_land_index", 1, OpenBedsRow.Get(farm.Level).unlock_land_count);
        farm.Beds.TryAdd(bed, 1);
        farm.TellLevels(player);
        return new() { farm_land = farm.DescribeBed(bed), land_crop = Bed.Of(player, bed).Describe() };
    }

    [Answers(ServerApi.SERVER_API_UPGRADE_FARM_LAND, Needs = FARM)]
    static MsgUserFarmLand Manure(Player player, Form form)
    {
        var (farm, bed) = (Present(player), form.Int("farm_land_index"));
        if (!farm.Beds.TryGetValue(bed, out var level)) throw new ResultCodeException(ResultCode.InvalidParam);
        // A bed may reach the farm's level but not pass it: on a level 4 farm a bed goes from 3 to
        // 4 and is then refused. This stands before Spend, so a refusal costs nothing.
        if (level >= farm.Level) throw new ResultCodeException(ResultCode.Reject, "THIS_FARM_LAND_ALREADY_MAX_LEVEL");
        player.Spend(BedLevelRow.Get(level).cost_thing, poor: ResultCode.FarmResourceNotEnough);
        farm.Beds[bed]++;
        farm.TellLevels(player);
        return farm.DescribeBed(bed);
    }

    [Answers(ServerApi.SERVER_API_RECURIT_ELF, Needs = FARM)]
    static MsgUserFarmInfo Hire(Player player)
    {
        var farm = Present(player);
        // Needs both a price row for the next hire and a free hammock. At farm level 1 there are 3
        // hammocks and 2 sprites, so one can be hired; the next has to wait for level 4, where 3 +
        // (4 - 1) / 3 makes 4.
        if (HireRow.Find(farm.Hired + 1) is not { } row || farm.Sprites >= farm.Hammocks) throw new ResultCodeException(ResultCode.Reject, "SPRITE_SLOTS_UNENOUGH");
        player.Spend(new Thing(ThingType.FARM_RESOURCE, (int)FarmResourceType.FARM_RESOURCE_NECTAR, row.consume), ResultCode.FarmResourceNotEnough);
        farm.Hired++;
        player.Did(Deed.Sprites);
        return farm.Describe(player);
    }

    [Sells(PayType.PAY_TYPE_FARM_SHOP)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FARM);
        var row = FarmOfferRow.Find(order.Gift_Id);
        order.MustBe(row?.iap_id);
        // Add gives false if the offer is already in this week's set, so each offer sells once a
        // week.
        if (!SuppliesOf(player).Add(row!.id)) throw new ResultCodeException(ResultCode.Reject, "FARM_SHOP_SOLD_OUT");
        player.Give(row.rewards, ReasonId.SHOP_FARM_RESOURCE);
        return Thing.Text(row.id);
    }

    /// <summary>
    /// The count may be negative, as Use calls it to take supplies away, and nothing here stops at
    /// zero: the caller checks first. The client is sent the new total, not the change.
    /// </summary>
    [Takes(ThingType.FARM_RESOURCE)]
    static void Stock(Player player, int id, long count)
    {
        var (supplies, type) = (player.State<FarmState>().Supplies, (FarmResourceType)id);
        supplies[type] = supplies.GetValueOrDefault(type) + count;
        player.Sync(new MsgUserFarmResource { type = type, count = supplies[type] });
    }

    /// <summary>
    /// False leaves the stock as it was. A supply he never had counts as 0.
    /// </summary>
    [Spends(ThingType.FARM_RESOURCE)]
    static bool Use(Player player, int id, long count)
    {
        if (player.State<FarmState>().Supplies.GetValueOrDefault((FarmResourceType)id) < count) return false;
        Stock(player, id, -count);
        return true;
    }

    /// <summary>A breakfast may take the power beyond the full measure.</summary>
    [Takes(ThingType.FARM_ELF_POWER)]
    static void Feed(Player player, int id, long count)
    {
        // Present fills the power for a new day before the gift is added. With 10 left and 20
        // given, that makes the full measure plus 20; filled afterwards, Rest would keep only the
        // larger of 30 and the full measure.
        var farm = Present(player);
        farm.Power += (int)count;
        farm.TellRecord(player);
    }

    [Measures(Deed.FarmLevel)]
    static long Level(Player player, int of) => player.State<FarmState>().Level;

    /// <summary>
    /// The farm has to be asked for, since Sprites counts the first two even while it is closed.
    /// </summary>
    [Measures(Deed.Sprites)]
    static long Sprites(Player player, int of) => player.Has(FARM) ? player.State<FarmState>().Sprites : 0;

    [Strengthens(PropertyAddSystem.Farm)]
    static void Strengthen(Player player, Share share)
    {
        var farm = player.State<FarmState>();
        if (FarmLevelRow.Find(farm.Level) is not { } row) return;
        share.Add(row.speed, row.hp, row.attack, row.defense);
        // A bed's bonus grows with its level: level 4 with a prop_value of 10 adds 40. A closed
        // bed counts as level 0 and adds nothing.
        foreach (var bonus in BedBonusRow.All) share.Add(bonus.prop_type, farm.Beds.GetValueOrDefault(bonus.farm_land_index) * bonus.prop_value);
    }

    /// <summary>Crops are left alone: a bed bears its first when somebody looks.</summary>
    [Grows(FARM)]
    static void Grow(Player player, Age age)
    {
        var farm = player.State<FarmState>();
        // Levels, hires and beds are only ever raised here, so a farm that is already further on
        // keeps what it has.
        farm.Level = int.Max(farm.Level, (int)age.Along(1, 1, 2, 4, 7, 11, 20, 30));
        farm.Hired = int.Max(farm.Hired, (int)age.Along(0, 0, 1, 1, 3, 4, 6, 10));
        var bed_level = (int)age.Along(1, 1, 1, 2, 5, 8, 17, 29);
        for (var bed = 1; bed <= OpenBedsRow.Get(farm.Level).unlock_land_count; bed++) farm.Beds[bed] = int.Max(farm.Beds.GetValueOrDefault(bed), bed_level);
        if (player.IsTownsfolk) return;
        // The prices of the next farm level, the next bed level and the next sprite, as
        // type#id#count. When no hire is left its price is 0.
        var next_steps = $"{FarmLevelRow.Get(farm.Level).cost_thing}|{BedLevelRow.Get(bed_level).cost_thing}|5#3#{Thing.Text(HireRow.Find(farm.Hired + 1)?.consume ?? 0)}";
        // Tops up to each price in turn, not to their sum. If two steps ask 50 and 30 of the same
        // supply and he has none, the first adds 50 and the second nothing. Only id and count are
        // read, so the prices must be in farm supplies.
        foreach (var price in Thing.ParseList(next_steps))
            Stock(player, price.Id, long.Max(0, price.Count - farm.Supplies.GetValueOrDefault((FarmResourceType)price.Id)));
        var picks = (long)age.Along(0, 0, 3, 12, 60, 140, 600, 1800);
        player.Deeds.Recall(Deed.PickCrop, picks);
        // The neighbours' share is rounded down and his own takes the rest, so both add up to all
        // picks: 140 gives 105 and 35, and 3 gives 3 and 0.
        player.Deeds.Recall(Deed.PickOwnCrop, picks - picks / 4);
        player.Deeds.Recall(Deed.PickNeighboursCrop, picks / 4);
    }
}
