/*
 * Sells a daily selection of wares and keeps, for each player, what is shown and what he bought.
 * Requests about the stall go through Present, which needs a guild and lays out anew when the
 * asked day is later than the stored one; Describe then turns the state into the reply. LayOut
 * reads the stored day, so that must be set before the call. A paid refresh lays out the same day
 * again and forgets the purchases that were not free.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The guild's stall: eleven wares a day for contribution, each once.</summary>
static class GuildStall
{
    internal enum Offered { Always = 1, Weekly = 2, Drawn = 3 }

    /// <summary>After so many weeks the same attires and scenes come back.</summary>
    const int WEEKS = 4;

    [Table("server/guild_shop")]
    internal sealed class GuildWareRow : Row<GuildWareRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(1)] public string product { get; set; } = "";

        /// <summary>0 for the free one.</summary>
        [Col(2)] public int price { get; set; }
        [Col(3)] public Offered offered { get; set; }
        [Col(4)] public FunctionType function { get; set; }
    }

    sealed class GuildStallState
    {
        /// <summary>
        /// The day the display is for. It can be tomorrow when a client's clock runs ahead; Present
        /// then keeps that display for the last seconds of today instead of laying out again.
        /// </summary>
        public int Day { get; set; }
        public int Laid_Out { get; set; }
        public List<int> Display { get; set; } = [];
        public List<int> Bought { get; set; } = [];
    }

    /// <summary>Today, for a client whose clock may be two seconds ahead.</summary>
    public static int DayByClient => Clock.Now + 2 >= Period.Today.End ? Clock.Today + 1 : Clock.Today;

    [AtGuildPull]
    static void Fill(Player player, MsgUserGuildBaseInfo reply)
    {
        // Present asks for a guild, so a player without one is passed over first.
        if (Guild.Of(player) != null) reply.can_buy_shop_free_product = Describe(Present(player, Clock.Today)).can_buy_shop_free_product;
    }

    [Answers(ServerApi.SERVER_API_GUILD_PULL_SHOP_DATA, Needs = FunctionType.GUILD)]
    static MsgGuildShop Pull(Player player, Form form) => new()
    {
        base_info = Describe(Present(player, Clock.Today)),
        shop_cfgs = form.Int("pack_cfg", 0, 1) == 0 ? [] : [.. GuildWareRow.All.Select((x, place) => new MsgGuildShopCfg
        {
            id = x.id,
            product = x.product,
            cost = x.price == 0 ? "" : Thing.Of(MoneyType.GuildCtr, x.price).ToString(),
            sort_weight = GuildWareRow.All.Count - place,
        })],
    };

    [Answers(ServerApi.SERVER_API_GUILD_CHECK_REFRESH_SHOP, Needs = FunctionType.GUILD)]
    static MsgGuildShopBaseInfo Check(Player player) => Describe(Present(player, DayByClient));

    /// <summary>The free ware does not come back with it.</summary>
    [Answers(ServerApi.SERVER_API_GUILD_BUY_REFRESH_SHOP, Needs = FunctionType.GUILD)]
    static MsgGuildShopBaseInfo BuyDisplay(Player player)
    {
        // Brings the stall up to today before anything is kept, so a free ware taken yesterday
        // does not count as taken today.
        var stall = Present(player, Clock.Today);
        player.Spend(MoneyType.Diamond, GuildConst.GUILD_REFRESH_SHOP_CONSUME);
        LayOut(player, stall, stall.Bought.FindAll(IsFree));
        return Describe(stall);
    }

    [Answers(ServerApi.SERVER_API_GUILD_BUY_SHOP_ITEM, Needs = FunctionType.GUILD)]
    static MsgGuildShopBaseInfo Buy(Player player, Form form)
    {
        var (stall, ware) = (Present(player, Clock.Today), GuildWareRow.Get(form.Int("item_id")));
        if (!stall.Display.Contains(ware.id)) throw Guild.Refusal("GUILD_WARE_GONE");
        // A repeated request gets the state back and neither pays nor receives twice.
        if (stall.Bought.Contains(ware.id)) return Describe(stall);
        stall.Bought.Add(ware.id);
        player.Spend(MoneyType.GuildCtr, ware.price);
        player.Give(ware.product, ReasonId.GUILD_SHOP_BUY);
        return Describe(stall);
    }

    static GuildStallState Present(Player player, int day)
    {
        Guild.Needed(player);
        var stall = player.State<GuildStallState>();
        if (stall.Day >= day) return stall;
        stall.Day = day;
        LayOut(player, stall, []);
        return stall;
    }

    static void LayOut(Player player, GuildStallState stall, List<int> bought)
    {
        var wares = GuildWareRow.All.ToLookup(x => x.offered);
        // Numbers the weeks by whole division, plus one if the display is already for next week.
        // For week 10, 10 % 4 is 2, so the weekly wares at places 2, 6 and so on are shown. Places
        // count from 0 among the weekly rows, so a row inserted there shifts the rotation.
        var weeks = Period.Week.First_Day / Period.Week.Days + (stall.Day >= Period.Week.Next.First_Day ? 1 : 0);
        var drawn = wares[Offered.Drawn].Where(x => player.Has(x.function)).OrderBy(_ => Dice.Roll(0, 999));
        // The order matters because Take cuts off the end: fixed and weekly wares come first, and
        // the shuffled ones, limited to functions the player has, fill what is left.
        var display = wares[Offered.Always].Concat(wares[Offered.Weekly].Where((_, place) => place % WEEKS == weeks % WEEKS)).Concat(drawn);
        (stall.Display, stall.Bought, stall.Laid_Out) = ([.. display.Take(GuildConst.GUILD_SHOP_REFRESH_COUNT).Select(x => x.id)], bought, Clock.Now);
    }

    /// <summary>
    /// An id that is no longer in the table counts as not free.
    /// </summary>
    static bool IsFree(int id) => GuildWareRow.Find(id) is { price: 0 };

    static MsgGuildShopBaseInfo Describe(GuildStallState stall) => new()
    {
        shop_items = string.Join('|', stall.Display),
        bought_items = string.Join('|', stall.Bought),
        last_refresh_time = stall.Laid_Out,
        can_buy_shop_free_product = stall.Display.Except(stall.Bought).Any(IsFree) ? 1 : 0,
    };
}
