/*
 * Puts together the client's picture of fishing and holds the rules that belong to no single part
 * of it: the opening gift, the kept settings, the sales total and the badges. Fetch and
 * FetchAtLogin ask the other fishing classes for their messages and add Describe and Badges on
 * top. Aquarium.Sell and Casts.Sell both pay through PaySale, so one counter in AnglerState sees
 * the sales of kept and of freshly caught fish.
 */
using System.Linq;
using System.Text.RegularExpressions;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Fishing as a whole. Fetches are answered while it is closed, too: a first pearl asks for the gear.</summary>
static partial class Angler
{
    /// <summary>
    /// Things written as type#id#count and parted by bars: the first entry is 1400 of id 14 of type
    /// 1.
    /// </summary>
    const string OPENING_GIFT = "1#14#1400|1#15#60|16#1#10|1#18#1";

    /// <summary>The pools name that of the match too, or the client would offer to open it for ever.</summary>
    public static MsgUserFishInfo Describe(Player player)
    {
        // Power is taken once, so the amount left and the time of the next point come from the
        // same moment.
        var (angler, power) = (player.State<AnglerState>(), FishingPower.Present(player));
        return new()
        {
            bait_id = angler.Bait,
            power = power.Left,
            power_recover_time = power.Next_At,
            power_refresh_day = Period.Today.Start,
            max_power_limit = FishingPower.Cap(player),
            pool_id = angler.Pool,
            pool_list = Pools.Listed(angler),
            setting_record = angler.Settings,
        };
    }

    public static MsgUserFishRecord DescribeSales(Player player) => new() { sell_fish_gain_shell = player.State<AnglerState>().Shells_From_Sales };

    /// <summary>Sales open pools.</summary>
    public static void PaySale(Player player, int shells, ReasonId reason)
    {
        // The total only grows here, whatever the player spends later. Shells for a fish handed in
        // to a task are given directly by Casts.HandIn and do not count.
        player.State<AnglerState>().Shells_From_Sales += shells;
        player.Give([Thing.Of(MoneyType.FishShell, shells)], reason);
    }

    [AtOpening(FunctionType.FISH)]
    static void Welcome(Player player) => player.GiveSilently(OPENING_GIFT);

    [Answers(ServerApi.SERVER_API_FISH_FETCH_DATA)]
    static MsgUserFishMain Fetch(Player player) => new()
    {
        fish_info = Describe(player),
        hook_info = Casts.Describe(player),
        fish_tank = new() { fish_tank = Aquarium.Describe(player), fish_list = Aquarium.DescribeFish(player) },
        fish_task = FishingTasks.Describe(player),
        fish_weather = Weather.Today(player).Describe(),
        fish_record = DescribeSales(player),
        fish_reddot = (int)Badges(player),
        msg_match = FishingMatch.Describe(player),
        fish_card = FishingCard.Describe(player),
        fish_opr_list = Pools.DescribeSpots(player),
    };

    /// <summary>
    /// An initializer runs in written order, so moving tech_list down would let the badges and the
    /// fish be described from the lore before its step ended.
    /// </summary>
    [Answers(ServerApi.SERVER_API_FISH_FETCH_FISH_BOOK_LIST_LOGIN)]
    static MsgUserFishBookLogin FetchAtLogin(Player player) => new()
    {
        tech_list = Lore.DescribeLevels(player), // first: a step that ends here counts for all below
        fish_list = Aquarium.DescribeFish(player),
        fish_reddot = (int)Badges(player),
        fish_book_list = FishBook.Describe(player),
        fish_info = Describe(player),
    };

    [Answers(ServerApi.SERVER_API_FISH_REFRESH_SETTING, Needs = FunctionType.FISH)]
    static void KeepSettings(Player player, Form form)
    {
        var record = form.Text("record");
        // "2#5" passes; "4#0", an empty text or a trailing line break does not. The throw comes
        // before the assignment, so a refused record leaves the old one in place.
        player.State<AnglerState>().Settings = Settings().IsMatch(record) ? record : throw new ResultCodeException(ResultCode.InvalidParam);
    }

    [RulesShop(ShopProductType.FISH)]
    static ShopRule Stall(Player player) => new() { Not_On_Sale = ResultCode.FishShopProductNotSale, Over_Limit = ResultCode.FishShopProductLimitNumNotEnough };

    /// <summary>
    /// All the checks run on each call, and asking can change state: Aquarium.CanGrow settles a
    /// level whose time has come.
    /// </summary>
    static FishReddotType Badges(Player player)
    {
        (FishReddotType Badge, bool Lit)[] badges =
        [
            (FishReddotType.EQUIP, Gear.CanRise(player)),
            (FishReddotType.TANK, Aquarium.CanGrow(player)),
            (FishReddotType.TASK, FishingTasks.PrizeWaits(player)),
            (FishReddotType.POOL, Pools.OneCanOpen(player)),
            (FishReddotType.BOOK, FishBook.PrizeWaits(player)),
            (FishReddotType.FISH_CARD, Cards.Of(player, Card.Fishing).Gift_Waits),
            (FishReddotType.TECH, Lore.CanLearn(player)),
        ];
        // Badges are bits joined by "or"; starting from 0 gives an answer when none is lit, where
        // an unseeded Aggregate would throw.
        return badges.Where(x => x.Lit).Aggregate((FishReddotType)0, (all, x) => all | x.Badge);
    }

    /// <summary>Two bits for what becomes of a fish, three for when the rod waits.</summary>
    [GeneratedRegex(@"\A[0-3]#[0-7]\z")]
    private static partial Regex Settings();
}
