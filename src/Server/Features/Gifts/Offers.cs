using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Packs that are offered to one player for two days, when something has happened to him. One a day at most: other occasions pass.</summary>
static class Offers
{
    const int FROM_LEVEL = 17, EVERY_LEVELS = 20, EVERY_CHEST_LEVELS = 5;
    const int LASTS = 2 * Clock.DAY;
    /// <summary>Who was told that he can buy has this long at the till, even past the end.</summary>
    const int TILL_SECONDS = 600;

    sealed class Offer
    {
        public int Id { get; set; }
        public int Row { get; set; }
        public int End { get; set; }
        public int Held_Until { get; set; }
        public bool Announced { get; set; }
    }

    sealed class OfferState
    {
        /// <summary>By rising end.</summary>
        public List<Offer> Offers { get; set; } = [];
        public int Last_Id { get; set; }
        public int Last_Day { get; set; }

        /// <summary>For each <see cref="Occasion"/>, the highest of its marks that he has passed.</summary>
        public Dictionary<int, long> Marks { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_CUSTOM_GIFT_LOGIN_CHECK)]
    static MsgCustomGiftTrigger Greet(Player player)
    {
        var news = Live(player).Where(x => !x.Announced).ToList();
        foreach (var offer in news) offer.Announced = true;
        return new() { trigger_id = news.LastOrDefault()?.Id ?? 0, config = Describe(player) };
    }

    [Answers(ServerApi.SERVER_API_CUSTOM_GIFT_BUY_CHECK)]
    static MsgCustomGiftBuyCheck Check(Player player, Form form)
    {
        var id = form.Long("gift_id");
        var offer = Live(player).FirstOrDefault(x => x.Id == id);
        offer?.Held_Until = Clock.Now + TILL_SECONDS;
        return new() { can_buy = offer != null, config = Describe(player) };
    }

    [Sells(PayType.PAY_TYPE_CUSTOM_GIFT)]
    static string Sell(Player player, Order order)
    {
        var offers = player.State<OfferState>().Offers;
        var offer = offers.Find(x => x.Id == order.Gift_Id && IsOnSale(x)) ?? throw new ResultCodeException(ResultCode.SpecialGiftNotExist);
        var row = OfferRow.Get(offer.Row);
        order.MustBe(row.iap_id);
        offers.Remove(offer);
        player.Give(row.rewards, ReasonId.BUY_CUSTOM_GIFT);
        return Thing.Text(offer.Id);
    }

    [AtDeed(Deed.HeroLevel, Deed.ChestLevel)]
    static void Rise(Player player)
    {
        foreach (var (occasion, mark) in Levels(player))
            if (Passes(player, occasion, mark)) Make(player, occasion);
    }

    [AtDeed(Deed.FightStage)]
    static void Fight(Player player)
    {
        if (player.Level < FROM_LEVEL || player.Deeds.News.Contains(Deed.PassStage)) return;
        if (Stages.BossAhead(player) is { } chapter && Passes(player, Occasion.BossDefeat, chapter)) Make(player, Occasion.BossDefeat);
    }

    /// <summary>Last of all, when the levels stand: their occasions were long ago.</summary>
    [Grows(Order = int.MaxValue)]
    static void Grow(Player player, Age age)
    {
        foreach (var (occasion, mark) in Levels(player)) Passes(player, occasion, mark);
    }

    /// <summary>Levels 21, 41 and so on: the round ones open something that can be played, and no offer comes behind that.</summary>
    static (Occasion, long)[] Levels(Player player) =>
        [(Occasion.HeroLevel, (player.Level - 1) / EVERY_LEVELS), (Occasion.ChestLevel, player.Deeds.Total(Deed.ChestLevel) / EVERY_CHEST_LEVELS)];

    /// <summary>True once for each mark.</summary>
    static bool Passes(Player player, Occasion occasion, long mark)
    {
        var marks = player.State<OfferState>().Marks;
        if (mark <= marks.GetValueOrDefault((int)occasion)) return false;
        marks[(int)occasion] = mark;
        return true;
    }

    static void Make(Player player, Occasion occasion)
    {
        var state = player.State<OfferState>();
        if (player.IsTownsfolk || player.Level < FROM_LEVEL || state.Last_Day >= Clock.Today) return;
        state.Last_Day = Clock.Today;
        state.Offers.RemoveAll(x => !IsOnSale(x));
        // a chest also grows while he is away: then the next sign-in announces it
        state.Offers.Add(new() { Id = ++state.Last_Id, Row = (int)occasion, End = Clock.Now + LASTS, Announced = player.IsOnline });
        player.Push(ProcDefination.CustomGiftTrigger, new MsgCustomGiftTrigger { trigger_id = state.Last_Id, config = Describe(player) });
    }

    static bool IsOnSale(Offer offer) => Clock.Now < int.Max(offer.End, offer.Held_Until);

    static IEnumerable<Offer> Live(Player player) => player.State<OfferState>().Offers.Where(x => Clock.Now < x.End);

    static MsgCustomGifts Describe(Player player) => new() { custom_gifts = [.. Live(player).Select(x => Describe(x, OfferRow.Get(x.Row)))] };

    static MsgCustomGift Describe(Offer offer, OfferRow row) => new()
    {
        gift_id = offer.Id,
        gift_content = row.rewards,
        iap_id = row.iap_id,
        end_time = offer.End,
        gift_value = row.value,
        discount = Thing.Text(row.percent) + "%",
        bg_id = row.id,
        gift_name = row.name,
    };
}
