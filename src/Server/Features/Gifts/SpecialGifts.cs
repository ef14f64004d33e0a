/*
 * Hands out daily, weekly and monthly packs and refuses a pack already taken in the running cycle.
 * Free packs come through the three claim requests and priced ones through Sell; both end in
 * HandOver, which records the pack ids and gives the rewards. The ids live in one state for each
 * cycle, which Taken picks together with its period, and Describe reads the same states for the
 * client's lists.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using static ServerCommon.SpecialGiftType;

namespace Server;

/// <summary>Packs that can be had once a day, a week or a month. One of each cycle is free.</summary>
static class SpecialGifts
{
    const int MONTH_DAYS = 28;

    /// <summary>
    /// Each cycle has its own subclass, so Taken can ask for the three states by type.
    /// </summary>
    abstract class TakenPacks : PeriodState
    {
        public HashSet<int> Ids { get; set; } = [];
    }

    sealed class SpecialGiftDay : TakenPacks;

    sealed class SpecialGiftWeek : TakenPacks;

    sealed class SpecialGiftMonth : TakenPacks;

    /// <summary>
    /// Leaves out the free daily pack, so having claimed that one does not block the bundle.
    /// </summary>
    static IEnumerable<SpecialGiftRow> Bundled => Packs(Daily).Where(x => x.iap_id != 0);

    [Answers(ServerApi.SERVER_API_SPECIAL_GIFT)]
    static MsgUserSpecialGift Describe(Player player)
    {
        var (day, week, month) = (Taken(player, Daily), Taken(player, Weekly), Taken(player, Monthly));
        return new()
        {
            daily_refresh_time = day.Period.End,
            weekly_refresh_time = week.Period.End,
            monthly_refresh_time = month.Period.End,
            daily_special_gift_list =
                [.. Packs(Daily).Select(x => new MsgUserSpecialDailyGift { Id = x.id, Is_Buy = day.Ids.Contains(x.id), Award_Thing = x.rewards, Iap_Id = x.iap_id })],
            weekly_special_gift_list = [.. Packs(Weekly).Select(x =>
                new MsgUserSpecialWeeklyGift { Id = x.id, Is_Buy = week.Ids.Contains(x.id), Award_Thing = x.rewards, Iap_Id = x.iap_id, Limit_Buy_Num = 1 })],
            monthly_special_gift_list = [.. Packs(Monthly).Select(x =>
                new MsgUserSpecialMonthlyGift { Id = x.id, Is_Buy = month.Ids.Contains(x.id), Award_Thing = x.rewards, Iap_Id = x.iap_id, Limit_Buy_Num = 1 })],
            buy_all_daily_special_gift_list =
                [.. Packs(All_Daily).Select(x => new MsgUserBuyAllSpecialDailyGift { Id = x.id, Iap_Id = x.iap_id, Daily_Gift_Id_List = [.. Bundled.Select(y => y.id)] })],
        };
    }

    [Answers(ServerApi.SERVER_API_BUY_DAILY_SPECIAL_GIFT, Needs = FunctionType.SPECIAL_GIFT)]
    static MsgUserSpecialGift ClaimDaily(Player player, Form form) => Claim(player, form, Daily);

    [Answers(ServerApi.SERVER_API_BUY_WEEKLY_SPECIAL_GIFT, Needs = FunctionType.SPECIAL_GIFT)]
    static MsgUserSpecialGift ClaimWeekly(Player player, Form form) => Claim(player, form, Weekly);

    [Answers(ServerApi.SERVER_API_BUY_MONTHLY_SPECIAL_GIFT, Needs = FunctionType.SPECIAL_GIFT)]
    static MsgUserSpecialGift ClaimMonthly(Player player, Form form) => Claim(player, form, Monthly);

    /// <summary>The confirmation names the cycle, not the pack: the client draws that tab anew.</summary>
    [Sells(PayType.PAY_TYPE_SPECIAL_DAILY_GIFT, PayType.PAY_TYPE_SPECIAL_ALL_DAILY_GIFT, PayType.PAY_TYPE_SPECIAL_WEEKLY_GIFT, PayType.PAY_TYPE_SPECIAL_MONTHLY_GIFT)]
    static string Sell(Player player, Order order)
    {
        player.Needs(FunctionType.SPECIAL_GIFT);
        var pack = SpecialGiftRow.Find(order.Gift_Id);
        // The next line uses the pack without a null check, so it relies on this call to refuse an
        // unknown gift id.
        order.MustBe(pack?.iap_id);
        // The bundle is recorded as its single daily packs, not under its own id: one priced pack
        // bought today blocks it, and after it none of them can be bought singly.
        if (pack!.type == All_Daily) HandOver(player, Daily, Bundled, ReasonId.Purchase, ResultCode.SpecialGiftBuyAllNumNotEnough);
        else HandOver(player, pack.type, [pack], ReasonId.Purchase);
        return Thing.Text((int)pack.type);
    }

    static MsgUserSpecialGift Claim(Player player, Form form, SpecialGiftType cycle)
    {
        // Only a row with iap_id 0 passes, so a priced pack can't be claimed here; the type must
        // also match the request's cycle.
        if (SpecialGiftRow.Find(form.Int("gift_id")) is not { iap_id: 0 } pack || pack.type != cycle) throw new ResultCodeException(ResultCode.SpecialGiftNotExist);
        HandOver(player, cycle, [pack], cycle switch
        {
            Daily => ReasonId.BUY_DAILY_SPECIAL_GIFT,
            Weekly => ReasonId.BUY_WEEKLY_SPECIAL_GIFT,
            _ => ReasonId.BUY_MONTHLY_SPECIAL_GIFT,
        });
        return Describe(player);
    }

    static void HandOver(Player player, SpecialGiftType cycle, IEnumerable<SpecialGiftRow> packs, ReasonId reason, ResultCode taken = ResultCode.SpecialGiftBuyMax)
    {
        // The ids are recorded before anything is given, so a pack already taken throws before the
        // rewards.
        foreach (var pack in packs)
            if (!Taken(player, cycle).Ids.Add(pack.id)) throw new ResultCodeException(taken);
        player.Give(Thing.Merge(packs.SelectMany(x => Thing.ParseList(x.rewards))), reason);
    }

    static IEnumerable<SpecialGiftRow> Packs(SpecialGiftType type) => SpecialGiftRow.All.Where(x => x.type == type);

    /// <summary>
    /// The month is a turn of 28 days, not a calendar month. The last arm catches every other type
    /// too, so the bundle must come in as Daily.
    /// </summary>
    static TakenPacks Taken(Player player, SpecialGiftType cycle) => cycle switch
    {
        Daily => player.State<SpecialGiftDay>(Period.Today),
        Weekly => player.State<SpecialGiftWeek>(Period.Week),
        _ => player.State<SpecialGiftMonth>(Period.Turn(player, MONTH_DAYS)),
    };
}
