/*
 * Holds the daily errands of a Regular: gifts, outings, farm and fishing, and task rewards.
 * CollectGifts, GoOut, LookAtHome and ClaimTasks each run their errands by name through On, behind
 * Has or IsDue. Errands that take time report it with Pass, mostly after the requests are done.
 * WalkTrail also leaves its findings in TrailLeft and HasTrailPrize, and the latter stops further
 * walks.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static ServerCommon.FunctionType;

namespace Server.Tests;

// All that has its place in a day.
sealed partial class Regular
{
    /// <summary>
    /// Costs handed to Pass: 7 casts come to 56. ERRAND is also the step in which Hunt waits.
    /// </summary>
    const int CAST = 8, ROLL = 60, ERRAND = 30;

    async Task CollectGifts()
    {
        await On("letters", () => me.Do(ServerApi.SERVER_API_MAIL_BATCH_OPERATE, ("operate", MailOperate.ReceiveReward)));
        await On("opening gifts", () => me.Do(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD));
        await On("parcels", () => me.Do(ServerApi.SERVER_API_GIFT_ONLINE_REWARD));
        if (Has(BATTLE_PASS)) await On("pass and funds", () => me.Do(ServerApi.SERVER_API_BATTLE_PASS_PICK_AWARD));
        // Both funds hang on the one function, ROLE_LEVEL_FUND.
        foreach (var fund in new[] { LevelFundType.Role_Level, LevelFundType.Box_Level })
            if (Has(ROLE_LEVEL_FUND)) await On("pass and funds", () => me.Do(ServerApi.SERVER_API_LEVEL_FUND_GET_AWARD, ("type", fund)));
        if (IsDue(HERO, "gifts") || IsDue(SPECIAL_GIFT))
        {
            await On("codes", EnterCodes);
            await On("free packs", TakeFreePacks);
        }
        // The day stops at the last row: with 7 rows, day 9 asks for 7.
        if (IsDue(SEVEN_DAYS_GIFT)) await On("seven-day gift", () => me.Do(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD, ("day_id", int.Min(Day, DayGiftRow.All.Count))));
        // Comes last, so that boxes from the errands above are opened too.
        await On("boxes", OpenBoxes);
    }

    async Task EnterCodes()
    {
        foreach (var code in GiftCodeRow.All) await me.Do(ServerApi.SERVER_API_GIFT_CODE_EXCHANGE, ("code", code.code));
        foreach (var gift in new[] { ServerApi.SERVER_API_SOCIAL_GET_BIND_REWARD, ServerApi.SERVER_API_SOCIAL_GET_PRAISE_REWARD }) await me.Do(gift);
    }

    async Task TakeFreePacks()
    {
        await me.Do(ServerApi.SERVER_API_SOCIAL_GET_DAILY_SHARE_REWARD);
        await me.Do(ServerApi.SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD);
        // Each pack without a purchase is asked for in all three cycles and the answers are
        // ignored, so he need not know to which cycle it belongs.
        foreach (var pack in SpecialGiftRow.All.Where(x => x.iap_id == 0))
            foreach (var cycle in new[] { ServerApi.SERVER_API_BUY_DAILY_SPECIAL_GIFT, ServerApi.SERVER_API_BUY_WEEKLY_SPECIAL_GIFT, ServerApi.SERVER_API_BUY_MONTHLY_SPECIAL_GIFT })
                await me.Do(cycle, ("gift_id", pack.id));
    }

    /// <summary>Where he may choose, he takes the last of the choice.</summary>
    async Task OpenBoxes()
    {
        // A null answer counts as an empty bag. For a stack of 4 whose box ends with entry 13,
        // datas is "13#4": the whole stack goes on the last choice.
        foreach (var stack in (await me.Ask<System.Collections.Generic.List<MsgBagItem>>(ServerApi.SERVER_API_BAG_PULL_DATA) ?? []).Where(x => x.count > 0))
            await me.Do(ServerApi.SERVER_API_BAG_USE_ITEM, ("sign", stack.sign), ("count", stack.count), ("datas", $"{BoxRow.Get(stack.item_id).Entries[^1].id}#{stack.count}"));
    }

    async Task GoOut()
    {
        if (IsDue(SKY_TOWER)) await On("tower", ClimbTower);
        if (IsDue(SPACE_RIFT)) await On("rift", async () =>
        {
            await me.FaceTock();
            Pass(3 * FIGHT);
        });
        if (IsDue(WORLD_ADVENTURE)) await On("world trip", async () =>
        {
            await me.March();
            Pass(4 * FIGHT);
        });
        if (IsDue(DAY_ADVENTURE)) await On("day adventures", async () =>
        {
            // Videos are watched on even days only.
            await me.DigAll(with_video: Day % 2 == 0);
            Pass(4 * FIGHT);
        });
        if (Has(TREASURE_EXPLORATION)) await On("treasure", async () =>
        {
            // The advertisement waits until it is due, but he rolls at each outing.
            if (IsDue(TREASURE_EXPLORATION)) await me.Do(ServerApi.SERVER_API_TREASURE_EXPLORATION_WATCH_ADVERTISEMENT);
            await me.Roll();
            Pass(ROLL);
        });
        if (Has(ARENA)) await On("arena", FightInArena);
        if (IsDue(HEROBOARD)) await On("hero board", FightOnBoard);
        if (Has(BOUNTY)) await On("bounty", Hunt);
    }

    async Task ClimbTower()
    {
        if (!Has(SKY_TOWER)) return;
        // Asked for before the climb, so that what it gives can be used there. A refusal does not
        // stop him.
        await me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", 5001), ("amount", 1));
        await me.Climb();
        Pass(8 * FIGHT);
    }

    async Task FightInArena()
    {
        if (!Has(ARENA)) return;
        await me.Do(ServerApi.SERVER_API_ARENA_GET_RANK_REWARD);
        // Time follows the fights really fought; with none, nothing passes.
        Pass(FIGHT * (await me.UseTickets()).Fights);
    }

    async Task FightOnBoard()
    {
        await me.Do(ServerApi.SERVER_API_HEROBOARD_GET_RANK_REWARD);
        // When the board is refused he leaves before any try, and no time passes.
        if (!await Try(ServerApi.SERVER_API_HEROBOARD_GET_INFO)) return;
        await me.UseTries();
        await me.Do(ServerApi.SERVER_API_HEROBOARD_GET_ALL_SECTION_REWARD);
        // A fixed cost for the free tries, whatever UseTries did.
        Pass(FIGHT * GameConst.HEROBOARD_DAY_FREE_CHANCE);
    }

    /// <summary>One hunt of the best boss who is awake; a lost one costs only time.</summary>
    async Task Hunt()
    {
        var board = await me.Board();
        // The best boss below is picked from the answer that came before these unlocks, so one
        // unlocked now waits for a later hunt.
        foreach (var boss in board.bounty_boss_info_list.Where(x => x.unlock_state == (int)BountyUnlockType.BOUNTY_CAN_UNLOCK)) await me.Do(ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS, ("boss_id", boss.boss_id));
        // DefaultIfEmpty makes the maximum 0 when no boss is awake.
        var best = board.bounty_boss_info_list.Where(x => x.unlock_state == (int)BountyUnlockType.BOUNTY_UNLOCK).Select(x => x.boss_id).DefaultIfEmpty().Max();
        // And binds before or: he leaves if there is no boss, or if both tries are refused. With
        // best 5 he tries 5, then 4. Afterwards he looks at the board every ERRAND until it shows
        // a result.
        if (best == 0 || !await Try(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, ("boss_id", best)) && !await Try(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, ("boss_id", --best))) return;
        while ((await me.Board()).finish_data is null) Pass(ERRAND);
    }

    /// <summary>His chest gets most speed-ups, for as long as it can grow.</summary>
    async Task LookAtHome()
    {
        const int A_FEW = 5, ALL = 999;
        // While the chest is below its last level, farm and lore get 5 speed-ups each and the rest
        // stay for it; after that up to 999 are offered.
        var speed_ups = await me.Act(player => player.Deeds.Total(Deed.ChestLevel) < ChestRow.All.Count) ? A_FEW : ALL;
        if (Has(FARM)) await On("farm", async () =>
        {
            await me.Tend();
            if (Day > 1) await me.Do(ServerApi.SERVER_API_FARM_UPGRADE_ACCELERATE, ("accelerate_count", speed_ups));
            if (IsDue(FARM)) await Sow();
            Pass(ERRAND);
        });
        if (!Has(FISH)) return;
        // Fish answers the number of casts, so a day without one costs nothing.
        await On("fishing", async () => Pass(CAST * await me.Fish()));
        if (IsDue(FISH)) await On("fishing", async () =>
        {
            await me.Compete();
            Pass(CAST * MatchSeason.CASTS);
        });
        await On("fishing", () => me.Improve(speed_ups));
    }

    Task Sow() => me.Do(ServerApi.SERVER_API_REFRESH_CROP, ("is_custom", 1), ("is_ignore_ad", 0));

    async Task ClaimTasks()
    {
        if (Has(DAILY_TASK)) await On("daily tasks", async () =>
        {
            // Tasks go before the activation prizes, so that activation they bring is there when
            // those are asked for.
            await me.Do(ServerApi.SERVER_API_GET_DAILY_TASK_REWARD);
            await me.Do(ServerApi.SERVER_API_GET_DAILY_TASK_ACTIVATION_REWARD);
        });
        if (Has(WEEKLY_TASK_FISHING)) await On("weekly tasks", async () =>
        {
            var week = await me.Ask<MsgUserWeeklyTask>(ServerApi.SERVER_API_WEEKLY_TASK_PULL_INFO);
            foreach (var task in week.task_info.Where(x => x.state == WeeklyTaskState.COMPLETE)) await me.Do(ServerApi.SERVER_API_WEEKLY_TASK_GET_COMPLETE_ACTIVATION, ("task_id", task.id));
            // In these entries the first cell is the milestone's id and the second is 0 while the
            // prize has not been taken.
            foreach (var milestone in Cells.Entries(week.reward_info).Where(x => x[1] == 0))
                await me.Do(ServerApi.SERVER_API_WEEKLY_TASK_GET_ACTIVATION_REWARD, ("id", milestone[0]), ("is_upgrade", false));
        });
        if (Has(SEVEN_DAY_TASK) && !HasTrailPrize) await On("trail", WalkTrail);
    }

    /// <summary>Tasks of the trail that are open to him and not done.</summary>
    public int[] TrailLeft { get; private set; } = [];

    /// <summary>
    /// Set anew by each WalkTrail. Once it is true ClaimTasks walks no more, and TrailLeft keeps
    /// its last value.
    /// </summary>
    public bool HasTrailPrize { get; private set; }

    async Task WalkTrail()
    {
        var trail = await me.Ask<MsgSevenDayTask>(ServerApi.SERVER_API_SEVEN_DAY_TASK_BASE_INFO);
        foreach (var task in trail.task_info.Where(x => x.state == SevenDayTaskState.COMPLETE)) await me.Do(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_REWARD, ("task_id", task.id));
        // Leaves out tasks of days to come: on day 3 a task of day 4 is not yet his to do.
        // Finished ones were claimed above and are not in it.
        TrailLeft = [.. trail.task_info.Where(x => x.state == SevenDayTaskState.UNCOMPLETE && TrailTaskRow.Get(x.id).day <= trail.now_day).Select(x => x.id)];
        HasTrailPrize = await Try(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD);
    }
}
