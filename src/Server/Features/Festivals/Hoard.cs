/*
 * Gives a prize for each festival day in a free, a silver and a gold column; the last two need a
 * pass. HoardColumns holds the three tracks of one round and claims from them together. Sell gives
 * the pass as a thing, which brings Take to mark its column as held. Prizes are fetched through
 * Claim, and Owed gathers the rest when Festival.Settle closes the round. A StallBook keeps the
 * columns after that, so a late pass can still find them.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("Festivity/Hoard/cfg_hoard")]
sealed class HoardDayRow : Row<HoardDayRow>
{
    [Col(1)] public int sub_festivity_id { get; set; }
    [Col(2)] public int day { get; set; }
    [Col(3)] public string free_award { get; set; } = "";
    [Col(4)] public string silver_award { get; set; } = "";
    [Col(5)] public string gold_award { get; set; } = "";
}

[Table("Festivity/Hoard/cfg_hoard_pass_thing_detail")]
sealed class HoardPassRow : Row<HoardPassRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
    [Col(2)] public HoardPassType type { get; set; }
}

/// <summary>It sells the pass of the same id.</summary>
[Table("Pay/cfg_iap_hoard")]
sealed class HoardOfferRow : Row<HoardOfferRow>
{
    [Col(0)] public int id { get; set; }
    [Col(3)] public int iap_id { get; set; }
}

/// <summary>A prize for each day of a festival, in three columns. Missed days are paid too.</summary>
static class Hoard
{
    sealed class HoardColumns : PeriodState
    {
        /// <summary>
        /// The free column is held from the start, while the other two wait for Take.
        /// </summary>
        public PrizeTrack Free { get; init; } = new() { Held = true };
        public PrizeTrack Silver { get; init; } = new();
        public PrizeTrack Gold { get; init; } = new();

        /// <summary>
        /// Any type other than GOLD leads to the silver column.
        /// </summary>
        public PrizeTrack Of(HoardPassRow pass) => pass.type == HoardPassType.GOLD ? Gold : Silver;

        /// <summary>Once the round is over, all its days are due.</summary>
        public List<Thing> Claim(int stall)
        {
            // On day 3 this takes the rows of days 1 to 3. All three tracks are offered the same
            // days; Held and Picked are not looked at here.
            var days = HoardDayRow.All.Where(x => x.sub_festivity_id == stall && x.day <= Period.Day).ToList();
            return Thing.Merge([
                .. Free.Claim(days.Select(x => (x.day, x.free_award))),
                .. Silver.Claim(days.Select(x => (x.day, x.silver_award))),
                .. Gold.Claim(days.Select(x => (x.day, x.gold_award)))]);
        }
    }

    sealed class HoardBook : StallBook<HoardColumns>;

    [Answers(ServerApi.SERVER_API_GET_HOARD_DATA)]
    static MsgHoard Pull(Player player, Form form) => Describe(player, Festival.Asked(form, FestivityType.Hoard));

    [Answers(ServerApi.SERVER_API_GET_HOARD_REWARD)]
    static MsgHoard Claim(Player player, Form form)
    {
        var stall = form.Int("sub_festivity_id");
        // The stall is looked up here rather than through Festival.Asked, so a wrong one is
        // answered with the hoard's own result code.
        if (StallRow.Find(stall)?.type != FestivityType.Hoard) throw new ResultCodeException(ResultCode.HoardModelNotExist);
        Festival.MustBeOpenTo(player, stall);
        // With nothing due, nothing is given and the player just gets the present state back.
        if (Columns(player, stall).Claim(stall) is { Count: > 0 } due) player.Give(due, ReasonId.GET_HOARD_REWARD);
        return Describe(player, stall);
    }

    [Sells(PayType.PAY_TYPE_HOARD_PASS)]
    static string Sell(Player player, Order order)
    {
        order.MustBe(HoardOfferRow.Find(order.Gift_Id)?.iap_id);
        var pass = HoardPassRow.Get(order.Gift_Id);
        // A column can be held only once in a round, so a second order for it is refused before
        // the pass is given. ForOrder has by then refused a festival that is still to come.
        if (player.State<HoardBook>().ForOrder(player, pass.sub_festivity_id).Of(pass).Held) throw new ResultCodeException(ResultCode.PayFail);
        // The column is not marked here. Take does that, so a pass given in some other way works
        // the same.
        player.Give([new Thing(ThingType.HOARD_PASS, pass.id, 1)], ReasonId.GET_HOARD_REWARD);
        return Thing.Text(pass.id);
    }

    /// <summary>A pass that comes after its festival brings its whole column by letter.</summary>
    [Takes(ThingType.HOARD_PASS)]
    static void Take(Player player, int id, long count)
    {
        var pass = HoardPassRow.Get(id);
        var columns = Columns(player, pass.sub_festivity_id);
        // Must come before the claim below, which is there to pay this column. The count plays no
        // part, as a column is either held or not.
        columns.Of(pass).Held = true;
        // While the round runs, the prizes wait for the player to fetch them through Claim.
        if (!columns.Period.IsOver) return;
        columns.Free.Picked = Festival.DAYS; // what he was owed of it came with the festival's own letter
        // The round is over, so the claim covers all its days, and coins among the prizes go out
        // as chests.
        if (columns.Claim(pass.sub_festivity_id) is { Count: > 0 } column) Mail.Send(player, "MAIL_LATE_PACK_TITLE", "MAIL_LATE_PACK_TEXT", [], FestivalCoins.CashIn(column));
    }

    [AtFestivalEnd]
    static IEnumerable<string> Owed(Player player, Period round)
    {
        var stall = Festival.Stall(player, round, FestivityType.Hoard);
        // Uses In with the ended round, because Present would call Settle again from within it. In
        // makes new columns for a player who never looked at the stall, so his free prizes are
        // still paid.
        return Festival.Admits(player) ? player.State<HoardBook>().In(round, stall).Claim(stall).ConvertAll(x => x.ToString()) : [];
    }

    [Grows(Festival.FUNCTION, Order = 300)]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk || age.DaysSince(Festival.LEVEL) < 1) return;
        var round = Festival.Round(player);
        var free = player.State<HoardBook>().In(round, Festival.Stall(player, round, FestivityType.Hoard)).Free;
        // Counts the free prizes up to yesterday as fetched: on day 5 Picked becomes 4 and today's
        // is left. The larger value stays, so days already fetched do not come back.
        free.Picked = int.Max(free.Picked, round.Day - 1);
    }

    static HoardColumns Columns(Player player, int stall) => player.State<HoardBook>().Present(player, stall);

    /// <summary>Nothing is due to somebody who is not let in yet, so no badge calls him.</summary>
    static MsgHoard Describe(Player player, int stall)
    {
        if (!Festival.Admits(player)) return new() { sub_festivity_id = stall, free_picked = Festival.DAYS };
        var columns = Columns(player, stall);
        return new()
        {
            sub_festivity_id = stall,
            silver_unlock = columns.Silver.Held ? 1 : 0,
            gold_unlock = columns.Gold.Held ? 1 : 0,
            free_picked = columns.Free.Picked,
            silver_picked = columns.Silver.Picked,
            gold_picked = columns.Gold.Picked,
        };
    }
}
