using System;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The idle rewards: chests and coins that pile up by the clock, from the first won stage on.</summary>
static class Basket
{
    const int HOUR = 3600, STAGES_A_QUALITY = 5;

    /// <summary>The client's clock may run ahead by so many seconds.</summary>
    const int CLOCK_DIFFERENCE = 2;

    /// <summary>Sums of many short times fall short of a whole amount by less than this.</summary>
    const double ROUNDING = 1e-6;

    /// <summary>What a month or year card adds, in place of boosters.</summary>
    const double CARD_BONUS = 0.25;

    sealed class BasketState
    {
        /// <summary>When it was last emptied; 0 until it has begun to fill.</summary>
        public int Picked { get; set; }

        /// <summary>The amounts are counted up to this time. It never goes back.</summary>
        public int Banked { get; set; }
        public double Coins { get; set; }
        public double Chests { get; set; }

        /// <summary>The whole amounts that the dialog has been told, and that its button promises.</summary>
        public string Shown { get; set; } = "";
        public int Boosted { get; set; }
    }

    sealed class BoosterState : PeriodState
    {
        public int Used { get; set; }
    }

    /// <summary>Lets it fill from now on, unless it does already.</summary>
    public static void Begin(Player player)
    {
        var basket = player.State<BasketState>();
        if (basket.Picked == 0) basket.Picked = basket.Banked = Clock.Now;
    }

    /// <summary>Counts in the time that has passed. Whoever changes the rate or the cap calls this first.</summary>
    public static void Bank(Player player)
    {
        var basket = player.State<BasketState>();
        if (basket.Picked == 0 || Clock.Now <= basket.Banked) return;
        var year_end = Cards.Of(player, Card.Year).End;
        var full = int.Clamp(year_end, basket.Picked + IdleRow.Only.most_hours * HOUR, basket.Picked + IdleRow.Only.most_hours_with_year_card * HOUR);
        var boost_end = int.Min(full, BoostEnd(basket));
        var card_end = int.Min(full, int.Max(year_end, Cards.Of(player, Card.Month).End));
        // a booster from before the card runs out first
        var hours = (Seconds(0, full) + Seconds(basket.Boosted, boost_end) + CARD_BONUS * Seconds(boost_end, card_end)) / HOUR;
        var price = (SaleRow.Find(1 + Stages.Passed(player) / STAGES_A_QUALITY) ?? SaleRow.All[^1]).money;
        basket.Chests += hours * IdleRow.Only.chests_per_hour;
        basket.Coins += hours * IdleRow.Only.sale_prices_per_hour * price;
        basket.Banked = Clock.Now;

        int Seconds(int from, int to) => int.Max(0, int.Min(to, Clock.Now) - int.Max(from, basket.Banked));
    }

    public static MsgAfkReward Describe(Player player)
    {
        Bank(player);
        var basket = player.State<BasketState>();
        return new()
        {
            last_pick_reward_time = basket.Picked,
            last_check_reward_time = basket.Banked,
            // all three, always: the client keeps the old amount of what is left out
            reward_already_get = FormattableString.Invariant(
                $"{(int)MoneyType.Coin}#{Cut(basket.Coins)}|{(int)MoneyType.Diamond}#0|{(int)MoneyType.Box}#{Cut(basket.Chests)}"),
            double_time_start = basket.Boosted,
            double_time_end = BoostEnd(basket),
            last_advertisement_time = basket.Boosted,
            today_advertisement_count = player.State<BoosterState>(Period.Today).Used,
        };

        // the client reads single precision: a finer fraction could round up to the next whole
        static double Cut(double amount) => Math.Floor((amount + ROUNDING) * 2) / 2;
    }

    /// <summary>Some hours wait in it.</summary>
    public static void Grow(Player player, Age age)
    {
        var basket = player.State<BasketState>();
        (basket.Coins, basket.Chests) = (0, 0);
        basket.Picked = basket.Banked = Clock.Now - (int)double.Min(3 * HOUR, age.Days * Clock.DAY / 2);
    }

    [Answers(ServerApi.SERVER_API_AFK_REWARD_REFRESH)]
    static MsgAfkReward Look(Player player)
    {
        Bank(player);
        player.State<BasketState>().Shown = Whole(player.State<BasketState>());
        return Describe(player);
    }

    /// <summary>Pays what the dialog shows, however long it has stood open. What came after that stays in the basket.</summary>
    [Answers(ServerApi.SERVER_API_AFK_REWARD_GET)]
    static MsgAfkReward Take(Player player)
    {
        Bank(player);
        var basket = player.State<BasketState>();
        var things = Thing.ParseList(basket.Shown != "" ? basket.Shown : Whole(basket));
        if (things.Count == 0) return Describe(player);
        basket.Coins = double.Max(0, basket.Coins - things.Find(x => x.Id == (int)MoneyType.Coin).Count);
        basket.Chests = double.Max(0, basket.Chests - things.Find(x => x.Id == (int)MoneyType.Box).Count);
        (basket.Picked, basket.Shown) = (basket.Banked, "");
        player.Give(things, ReasonId.AFK_REWARD);
        return Describe(player);
    }

    /// <summary>That a video was watched rests on the client's word, so the limits are kept here.</summary>
    [Answers(ServerApi.SERVER_API_AFK_REWARD_ADVERTISEMENT)]
    static MsgAfkReward Boost(Player player, Form form)
    {
        var type = form.Int("accelerate_type", GameConst.ADVERTISE_WATCH_AD, GameConst.ADVERTISE_USE_DIAMOND);
        var (basket, today) = (player.State<BasketState>(), player.State<BoosterState>(Period.Today));
        if (player.Holds(Card.Month) || player.Holds(Card.Year)) throw new ResultCodeException(ResultCode.Reject, "UI_CARD_BOOSTS");
        if (BoostEnd(basket) > Clock.Now + CLOCK_DIFFERENCE) throw new ResultCodeException(ResultCode.AdvertisementInCooldown);
        if (basket.Picked == 0 || today.Used >= IdleRules.BOOSTERS_A_DAY) throw new ResultCodeException(ResultCode.InvalidParam);
        if (type == GameConst.ADVERTISE_USE_DIAMOND) player.Spend(MoneyType.Diamond, IdleRules.BOOSTER_DIAMONDS);
        Bank(player);
        basket.Boosted = Clock.Now;
        today.Used++;
        return Describe(player);
    }

    static int BoostEnd(BasketState basket) => basket.Boosted == 0 ? 0 : basket.Boosted + IdleRules.BOOSTER_SECONDS;

    static string Whole(BasketState basket)
    {
        Thing[] things = [Thing.Of(MoneyType.Coin, (long)(basket.Coins + ROUNDING)), Thing.Of(MoneyType.Box, (long)(basket.Chests + ROUNDING))];
        return string.Join('|', things.Where(x => x.Count > 0));
    }
}
