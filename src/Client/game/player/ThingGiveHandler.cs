/*
 * Takes the server's message about given things and shows them in the way that Presentations holds
 * for its reason. Reasons without a presentation are kept in _unseen until the feature that asked
 * calls ShowUnseen; if it calls before the message comes, _awaited remembers that and Handle shows
 * the things on arrival. A feature calls Forget before a new claim, so that nothing from the last
 * one is mixed in. A reason may stand in Presentations only once: ToDictionary throws on a second
 * entry, and then the class can't be used at all.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Vantrel;

/// <summary>Shows what the server has given, as the reason wants it. What the player holds comes on its own way.</summary>
[ProcHandler(ProcDefination.ThingGive)]
public sealed class ThingGiveHandler : IProcHandler
{
    /// <summary>Every reason for which the server gives something, so that each award shows once.</summary>
    internal static readonly IReadOnlyDictionary<ReasonId, Action<List<ThingBase>>?> Presentations = new (Action<List<ThingBase>>? Show, ReasonId[] Reasons)[]
    {
        (null, // the feature that asked for it shows it
        [
            ReasonId.CHEST_STAR_UP, ReasonId.SELL_EQUIPMENT, ReasonId.MAIN_TASK, ReasonId.TITLE_UPGRADE_CONDITION_REWARD, ReasonId.GIFT_ONLINE,
            ReasonId.DAILY_TASK_REWARD, ReasonId.SEVEN_DAYS_GIFT, ReasonId.EXTRACT, ReasonId.RELIC_SUMMON, ReasonId.GODDESS_AWAKING_GOODHOOD_REWARD,

            ReasonId.AFK_REWARD, ReasonId.ADVENTURE_REWARD, ReasonId.WORLD_ADVENTURE_FIGHT, ReasonId.WORLD_ADVENTURE_SWEEP, ReasonId.DAY_ADVENTURE_FIGHT,
            ReasonId.SKY_TOWER_REWARD, ReasonId.SPACE_RIFT_DROP_REWARD, ReasonId.TREASURE_EXPLORATION, ReasonId.GODDESS_CHAPTER_FIGHT_REWARD,
            ReasonId.ARENA_FIGHT_REWARD, ReasonId.HEROBOARD_FIGHT_REWARD, ReasonId.BOUNTY_RETURN_EXTRA_DAMAGE_DIAMOND,

            ReasonId.BATTLE_PASS_BUY_SILVER, ReasonId.BATTLE_PASS_BUY_GOLD, ReasonId.GET_BATTLE_PASS_AWARD, ReasonId.GET_ROLE_LEVEL_FUND_AWARD,
            ReasonId.GET_BOX_LEVEL_FUND_AWARD, ReasonId.CARD_PRIVILEGE_PURCHARSE, ReasonId.CARD_PRIVILEGE_MONTH_EVERYDAY_REWARD,
            ReasonId.CARD_PRIVILEGE_YEAR_EVERYDAY_REWARD, ReasonId.GUILD_SHOP_BUY, ReasonId.GUILD_TASK_REWARD, ReasonId.GUILD_WELFARE,
            ReasonId.PARTNER_ADVENTURE_GET_TOKEN, ReasonId.COMMON_SUMMON_ACTIVITY_SUMMON_REWARDS_RELIC, ReasonId.TEST,
        ]),
        (ShowAward,
        [
            ReasonId.GIFT_CODE, ReasonId.CARD_IRONSMITH_EVERYDAY_REWARD,
            ReasonId.BUY_DAILY_SPECIAL_GIFT, ReasonId.BUY_WEEKLY_SPECIAL_GIFT, ReasonId.BUY_MONTHLY_SPECIAL_GIFT, // the free ones

            ReasonId.ADVENTURE_CHAPTER_REWARD, ReasonId.ARENA_RANK_REWARD, ReasonId.SPACE_RIFT_RANK_REWARD, ReasonId.SKY_TOWER_WEEK_REWARD,
            ReasonId.HEROBOARD_SECTION_REWARD, ReasonId.HEROBOARD_SECTION_ALL_REWARD, ReasonId.HEROBOARD_DAY_REWARD, ReasonId.HEROBOARD_RANK_REWARD,
            ReasonId.DAY_ADVENTURE_SWEEP,

            ReasonId.GET_SEVEN_DAY_FINAL_REWARD, ReasonId.GET_SEVEN_DAY_REWARD, ReasonId.GET_DAILY_TASK_ACTIVATION_REWARD, ReasonId.WEEKLY_TASK_REWARD,
            ReasonId.GODDESS_TASK_REWARD, ReasonId.GET_HOARD_REWARD, ReasonId.GET_ACTIVITY_CHALLENGE_TASK_REWARD, ReasonId.FUNC_OPEN_REWARD,
            ReasonId.GET_NEW_ACTIVITY_CHALLENGE_TASK_REWARD, ReasonId.CHARGE_ADDTION_DAY_REWARD, ReasonId.CHARGE_ADDTION_ITEM_REWARD, ReasonId.CHARGE_NUM_REWARD,
            ReasonId.TITLE_CONDITION_REWARD, ReasonId.NEW_SERVER_ACT_TASK_REWARD_1, ReasonId.NEW_SERVER_ACT_TASK_MAIL_REWARD_1,
            ReasonId.GET_SUMMON_ACTIVITY_PROGRESS_REWARDS_RELIC, ReasonId.COMMON_SUMMON_ACTIVITY_SUMMON_TASK_GET_REWARD,
            ReasonId.COMMON_SUMMON_ACTIVITY_RELIC_BUY_FREE_GIFT,

            ReasonId.FISH_HANGUP_REWARD, ReasonId.FISH_TASK_REWARD, ReasonId.FISH_UNLOCK_REWARD, ReasonId.FISH_MATCH_RANK_REWARD,
            ReasonId.FISH_OPR_UPGRADE_REWARD, ReasonId.FISH_TANK_FIX_LEVEL,

            ReasonId.ONE_KEY_GET_GUILD_WELFARE, ReasonId.LEVEL_FUND_BUY_FAIL, ReasonId.PARTNER_RECYCLE,
            ReasonId.PARTNER_ADVENTURE_TASK_REWARD, ReasonId.PARTNER_ADVENTURE_DISPEL_MONSTER,
            ReasonId.GUILD_HANDLE_ACCELERATE, ReasonId.PARTNER_ADVENTURE_BUY_FREE_GIFT, ReasonId.STAGE_PROPERTY_USE,

            ReasonId.SOCIAL_BIND_REWARD, ReasonId.FB_DAILY_SHARE_REWARD, ReasonId.FB_PRAISE_REWARD,
        ]),
        (x => PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, new Bought(x)),
        [
            ReasonId.SHOP, ReasonId.SHOP_DIAMOND, ReasonId.SHOP_FARM_RESOURCE, ReasonId.BUY_CUSTOM_GIFT, ReasonId.BUY_FESTIVITY_GIFT, ReasonId.CARD_IRONSMITH_BUY,
            ReasonId.BUY_ONCE_SPECIAL_WINGS_GIFT, ReasonId.LEVEL_FUND_UNLOCK_ADVANCE, ReasonId.PARTNER_ADVENTURE_BUY_GIFT,
            ReasonId.COMMON_SUMMON_ACTIVITY_RELIC_BUY_GIFT, ReasonId.Purchase,
        ]),
        (x => ShowAward(ThingUtils.Merge(x)), [ReasonId.MAIL]),
        (x => PopUpManager.Instance.AddPopUp(CommonAwardItemAutoUIDialog.Instance, new Bought(x)), [ReasonId.USER_CARD_COMMON_START, ReasonId.USER_CARD_PURCHASE_REAWRD_10001]),
        (x => PopUpManager.Instance.AddPopUp(CommonAwardItemAutoUIDialog.Instance, x), [ReasonId.USER_CARD_DAILY_REAWRD_10001]),
        (x => UserChestManager.Instance.ShowFinds(x), [ReasonId.CHEST_RANDOM_ITEM]),
        (x => FarmManager.Instance.AddRipeRewards(x), [ReasonId.FARM_CROP_COLLECT]),
        (x => BountyManager.Instance.ShowPaidAtEntry(x), [ReasonId.Bounty]),
        (x => Raise(ClientEventDef.FISH_COMMIT_HOOK_FISH_REWARD, x), [ReasonId.FISH_COMMIT_HOOK_FISH]),
        (x => Raise(ClientEventDef.FISH_SELL_HOOK_FISH_REWARD, x), [ReasonId.FISH_SELL_HOOK_FISH]),
        (x => Raise(ClientEventDef.FISH_MATCH_SELL_HOOK_FISH_REWARD, x), [ReasonId.FISH_MATCH_SELL_HOOK_FISH]),
        (x =>
        {
            // The award is queued before the event is raised. The event carries no things, so its
            // listeners learn only that the reward has come.
            ShowAward(x);
            Raise(ClientEventDef.GODDESS_CHAPTER_GET_ALL_REWARD_SYNC, null);
        }, [ReasonId.GODDESS_CHAPTER_REWARD]),
    }.SelectMany(x => x.Reasons, (x, reason) => (x.Show, reason)).ToDictionary(x => x.reason, x => x.Show);

    /// <summary>What came for reasons that show nothing here, and the reasons whose answer was lost before that.</summary>
    static readonly Dictionary<ReasonId, List<string>> _unseen = [];
    /// <summary>
    /// Filled by ShowUnseen when nothing is stored yet and emptied by Forget. As a set it holds a
    /// reason once, however often it was asked for.
    /// </summary>
    static readonly HashSet<ReasonId> _awaited = [];

    /// <summary>
    /// Field initialisers run before this body, so both collections exist when their Clear methods
    /// are handed over. Those stay bound to these very objects, so the fields must not be given new
    /// ones.
    /// </summary>
    static ThingGiveHandler()
    {
        FreshStart.Join(_unseen.Clear);
        FreshStart.Join(_awaited.Clear);
    }

    public void Handle(NetData data)
    {
        // A message that can't be read ends here, before anything is shown, stored or passed to
        // ThingUtils.Give.
        if (NetUtils.ReadMessage<MsgThingArrayResult>(data) is not { } message) return;
        // A reason listed with null and a reason not listed at all both give null here, so both
        // are stored. The raw list is kept and parsed only when it is shown. A later message for
        // the same reason replaces the earlier one.
        if (Presentations.GetValueOrDefault(message.reason_id) is { } show) show(ThingFactory.ParseList(message.thing_param_list));
        else _unseen[message.reason_id] = message.thing_param_list;
        // Has to come after the storing above: ShowUnseen looks in _unseen, and without the list
        // there it would only put the reason on the waiting list again.
        if (_awaited.Contains(message.reason_id)) ShowUnseen(message.reason_id);
        ThingUtils.Give(message, true);
    }

    /// <summary>A new claim begins.</summary>
    public static void Forget(ReasonId reason)
    {
        // Both traces must go. A list left over would be shown as the result of the new claim, and
        // a reason still awaited would make the new things pop up before the feature asks for
        // them.
        _unseen.Remove(reason);
        _awaited.Remove(reason);
    }

    /// <summary>Now, or as soon as it comes.</summary>
    public static void ShowUnseen(ReasonId reason)
    {
        // Either order ends in one display. If the message came first, the list is here and is
        // shown now. If the call came first, the reason waits, and Handle calls this method again
        // once the list is stored.
        if (!_unseen.TryGetValue(reason, out var things)) _awaited.Add(reason);
        else
        {
            // Forgetting first makes sure that a second call doesn't show the same things again.
            // The list itself stays reachable through the local variable.
            Forget(reason);
            ShowAward(ThingFactory.ParseList(things));
        }
    }

    /// <summary>
    /// Queues the bare list. Purchases go to the same dialog wrapped in Bought, so the dialog is
    /// given two kinds of argument.
    /// </summary>
    static void ShowAward(List<ThingBase> things) => PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, things);

    /// <summary>
    /// Null is allowed for events that are mere signals; the fish events pass the parsed things on
    /// and open no dialog here.
    /// </summary>
    static void Raise(string event_key, List<ThingBase>? things) => ClientEventManager.Instance.Update(event_key, things);
}
