/*
 * Holds what a Regular does with his guild, the events and the festivals. MeetOthers runs the
 * visits whose functions he has, each through On. They share a pattern: ask for the data, claim
 * finished tasks, take what is free, then spend what he has. Answers to claims and purchases are
 * mostly ignored, while Try is used where a refusal must end the visit.
 */
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static ServerCommon.FunctionType;

namespace Server.Tests;

// His guild, the events and the festivals.
sealed partial class Regular
{
    async Task MeetOthers()
    {
        if (Has(GUILD)) await On("guild", VisitGuild);
        if (Has(NEW_SERVER_ADVENTURE)) await On("events", async () =>
        {
            await FlyBalloon();
            await Patrol();
        });
        // Booked under the same name as the balloon and the patrol, though it hangs on another
        // function.
        if (Has(RELICS)) await On("events", Wish);
        if (Has(Festivity_Open)) await On("festivals", VisitFestival);
    }

    async Task VisitGuild()
    {
        // All the rest of the visit depends on this answer.
        if (!await Try(ServerApi.SERVER_API_GUILD_RANDOM_JOIN)) return;
        foreach (var task in (await me.Ask<MsgGuildTaskInfo>(ServerApi.SERVER_API_GUILD_PULL_TASK_DATA)).tasks.Where(x => x.is_rewarded == 0))
            await me.Do(ServerApi.SERVER_API_GUILD_GET_TASK_REWARD, ("task_id", task.guild_task_id));
        await me.Do(ServerApi.SERVER_API_GUILD_ONE_KEY_GET_WELFARE_REWARD);
        // One call for help for each kind of growth, 1 to 4.
        for (var growth = 1; growth <= 4; growth++) await me.Do(ServerApi.SERVER_API_GUILD_REQUEST_ACCELERATE_EACHOTHER, ("accelerate_type", growth));
        // A null answer means that nobody has asked for help.
        foreach (var request in await me.Ask<System.Collections.Generic.List<MsgGuildAccelerateEachother>>(ServerApi.SERVER_API_GUILD_GET_ACCELERATE_EACHOTHER_INFOS) ?? [])
            await me.Do(ServerApi.SERVER_API_GUILD_HANDLE_ACCELERATE_EACHOTHER, ("request_uid", request.uid), ("accelerate_type", (int)request.accelerate_type));
        // the free ware, feed and horns every day; a piece of an attire or a scene when he has saved enough
        var stall = await me.Ask<MsgGuildShop>(ServerApi.SERVER_API_GUILD_PULL_SHOP_DATA, ("pack_cfg", 0));
        // Wares with ids up to 7 are tried at every visit; the answers are not read, so one that
        // he cannot buy does not stop the others.
        const int LAST_PIECE = 7;
        foreach (var ware in Cells.Entries(stall.base_info!.shop_items).Select(x => x[0]).Where(x => x <= LAST_PIECE)) await me.Do(ServerApi.SERVER_API_GUILD_BUY_SHOP_ITEM, ("item_id", ware));
    }

    async Task FlyBalloon()
    {
        const int BALLOONS = (int)NewServerActId.ADVENTURE;
        foreach (var task in Cells.Entries((await me.Ask<MsgNewServerActUserTask>(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_DATA, ("act_id", BALLOONS))).task_info).Where(IsFinished))
            await me.Do(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_REWARD, ("act_id", BALLOONS), ("task_id", task[0]));
    }

    /// <summary>
    /// In a task entry the first cell is the id and the second the state. The balloon, the patrol
    /// and the well all use this layout.
    /// </summary>
    static bool IsFinished(int[] task) => task[1] == (int)TaskState.Finished;

    /// <summary>The best partners whom he has not sent today, after the best troublemaker.</summary>
    async Task Patrol()
    {
        foreach (var task in Cells.Entries((await me.Ask<MsgPartnerAdventureTask>(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_PULL_DATA)).task_info).Where(IsFinished))
            await me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_TASK_GET_REWARD, ("task_id", task[0]));
        await me.Do(ServerApi.SERVER_API_PARTNER_ADVENTURE_GIFT_BUY_FREE, ("gift_id", PatrolPackRow.All[0].id));
        // Ends when the tokens are gone, when no partner or troublemaker is left, or when a party
        // is refused.
        while (await me.Act(x => x.Money(MoneyType.PartnerAdventureToken)) > 0)
        {
            // Asked anew each round, because the last party has changed who is used and which
            // troublemakers are left.
            var board = await me.Ask<MsgPartnerAdventure>(ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA);
            // Split into whole ids, so that partner 1 is not taken for used because 12 is.
            var used = board.used_partners.Split('|');
            // Ranked by the partner's highest score plus a fixed amount for each star.
            var team = board.possess_partner_list.Where(x => !used.Contains($"{x.partner_id}"))
                .OrderByDescending(x => PartnerRow.Get(x.partner_id).adventure_score_max + PartnerAdventureConst.PARTNER_STAR_SCORE * x.star_level).Select(x => x.partner_id).ToList();
            // Only entries with 0 in the third cell are hunted. MaxBy gives null when there are
            // none, and the patrol ends.
            if (team.Count == 0 || Cells.Entries(board.monsters).Where(x => x[2] == 0).MaxBy(x => TroublemakerRow.Get(x[1]).max_base_score) is not { } quarry) return;
            // With 3 places and 5 partners the best three go, as "a|b|c"; with fewer partners than
            // places all go.
            var party = string.Join('|', team.Take(TroublemakerRow.Get(quarry[1]).pos_count));
            if (!await Try(ServerApi.SERVER_API_PARTNER_ADVENTURE_DISPEL, ("pos", quarry[0]), ("monster_id", quarry[1]), ("use_partner_ids", party))) return;
        }
    }

    async Task Wish()
    {
        var well = ("act_id", (object)(int)NewServerActId.RELIC_WISH);
        foreach (var task in Cells.Entries((await me.Ask<MsgCommonSummonActivityTask>(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_PULL_TASK_DATA, well)).task_info).Where(IsFinished))
            await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_TASK_REWARD, well, ("task_id", task[0]));
        // The free gift and the task rewards come before the wishes, so that what they bring can
        // be spent on them.
        await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_BUY_FREE_GIFT, well, ("gift_id", WishPackRow.All[0].id));
        await Repeat(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON, well, ("count", 1));
        // Asked for after the wishes, so that their progress counts. Each milestone is tried,
        // whether reached or not.
        foreach (var milestone in WishMilestoneRow.All) await me.Do(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_GET_PROGRESS_REWARD, well, ("progress_id", milestone.id));
    }

    /// <summary>He saves his coins for the first ware, the piece of an attire or a scene, and spends the others in the last days.</summary>
    async Task VisitFestival()
    {
        const int LAST_DAYS = 12, EXCHANGE = 8;
        // Goes by the stalls that the server lists for him, and the row of each stall decides how
        // it is handled.
        foreach (var stall in (await me.Ask<MsgFestivityData>(ServerApi.SERVER_API_GET_FESTIVITY)).festivity_list.SelectMany(x => x.sub_activity_list).Select(x => x.id))
        {
            var here = ("sub_festivity_id", (object)stall);
            switch (StallRow.Get(stall).type)
            {
                case FestivityType.ActivityChallenge:
                    // The states are compared by number, as the message has its own type for them.
                    // The next case takes the same steps with other messages.
                    foreach (var task in (await me.Ask<MsgActivityChallenge>(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_DATA, here)).task_info.Where(x => (int)x.state == (int)TaskState.Finished))
                        await me.Do(ServerApi.SERVER_API_GET_ACTIVITY_CHALLENGE_REWARD, here, ("task_id", task.id));
                    break;
                case FestivityType.NewActivityChallenge:
                    foreach (var task in (await me.Ask<NewMsgActivityChallenge>(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_DATA, here)).task_info.Where(x => (int)x.state == (int)TaskState.Finished))
                        await me.Do(ServerApi.SERVER_API_GET_NEW_ACTIVITY_CHALLENGE_REWARD, here, ("task_id", task.id));
                    break;
                case FestivityType.Hoard:
                    // One request for the whole hoard, without naming a step.
                    await me.Do(ServerApi.SERVER_API_GET_HOARD_REWARD, here);
                    break;
                default:
                    // Any other kind of stall is visited only for its packs without a purchase; if
                    // it has none, nothing is sent.
                    foreach (var pack in FestivalPackRow.All.Where(x => x.sub_festivity_id == stall && x.iap_id == 0)) await me.Do(ServerApi.SERVER_API_BUY_FESTIVITY_FREE_GIFT, here, ("gift_id", pack.id));
                    break;
            }
        }
        // Spending comes after all stalls, so that coins claimed today are there. Day 12 already
        // counts as ending.
        var is_ending = await me.Act(player => Festival.Round(player).Day) >= LAST_DAYS;
        // Before the last days only ids whose last two digits are 00 to 02 are bought: 1302 would
        // be, 1303 would wait.
        foreach (var ware in ShopRow.All.Where(x => (int)x.type == EXCHANGE && (is_ending || x.id % 100 <= 2))) await Repeat(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", ware.id), ("amount", 1));
    }
}
