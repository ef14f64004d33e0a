/*
 * Keeps the client's copy of the idle rewards and the booster times, and asks the server to change
 * them. The refresh, the pick-up and the booster all answer with a MsgAfkReward, which Unpack
 * copies into the properties before an event or callback goes out, so whoever reacts reads the new
 * values. AFKRewardNode uses the same state to offer the reward dialog by itself, and
 * Is_Auto_Showed holds it back after the first time until the flag is reset.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// The basket: what piles up while nobody plays, and the booster that doubles it.
public sealed partial class AdventureManager
{
    public const int ADVERTISE_COOLDOWN = IdleRules.BOOSTER_SECONDS;

    /// <summary>With fractions, in the order in which the server first named them.</summary>
    public OrderedDictionary<MoneyType, float> Afk_Reward_List { get; } = [];

    /// <summary>0 until the first stage is won.</summary>
    public int Last_Pick_Afk_Reward_Time { get; private set; }

    public int Last_Advertisement_Time { get; private set; }
    public int Double_Time_End { get; private set; }
    public int Today_Advertisement_Count { get; private set; }

    /// <summary>The gathered rewards have greeted the player already.</summary>
    public bool Is_Auto_Showed { get; set; }

    /// <summary>An hour or more has gone into the basket.</summary>
    public bool Is_Afk_Reward_Ripe => !Is_At_First_Stage && Last_Pick_Afk_Reward_Time != 0 && TimeUtil.Now - Last_Pick_Afk_Reward_Time >= TimeUtil.HOUR_SECOND;

    public bool AutoShowAfkUIDialog() => !Is_Auto_Showed && Is_Afk_Reward_Ripe;

    /// <summary>
    /// The wait has to be below zero, not just at it: exactly ADVERTISE_COOLDOWN seconds after the
    /// last booster the cooldown is 0 and this is false, and one second later it is -1 and this is
    /// true.
    /// </summary>
    public bool CanAdvertisement() => GetAdvertisementCooldown() < 0;

    public int GetAdvertisementCooldown() => Last_Advertisement_Time + ADVERTISE_COOLDOWN - TimeUtil.Now;

    public void RefreshAfkReward() => GameService.ServerPost<MsgAfkReward>(ServerApi.SERVER_API_AFK_REWARD_REFRESH, null, msg =>
    {
        Unpack(msg);
        // AdventureChallengeUIDialog answers this event by adding the reward dialog, so without
        // the check a mere refresh would open it.
        if (PopUpManager.Instance.IsShow(typeof(AdventureAFKRewardUIDialog))) ClientEventManager.Instance.Update(ClientEventDef.ADVENTURE_AFK_REWARD_CHECK);
        ClientEventManager.Instance.Update(ClientEventDef.ADVENTURE_AFK_BUTTON_REFRESH);
    });

    public void GetAfkReward(Action success_callback) => GameService.PostOnce<MsgAfkReward>(ServerApi.SERVER_API_AFK_REWARD_GET, null, msg =>
    {
        // Must come before the callback, which may read the amounts and times.
        Unpack(msg);
        success_callback();
    }, OnFailure.CatchUp(RefreshAfkReward, ReasonId.AFK_REWARD));

    public void AdvertisementUpdate(int accelerate_type = GameConst.ADVERTISE_WATCH_AD) =>
        GameService.PostOnce<MsgAfkReward>(ServerApi.SERVER_API_AFK_REWARD_ADVERTISEMENT, new() { ["accelerate_type"] = accelerate_type }, msg =>
        {
            Unpack(msg);
            ClientEventManager.Instance.Update(ClientEventDef.ADVENTURE_ADVERTISEMENT_REFRESH);
        }, OnFailure.CatchUp(RefreshAfkReward));

    /// <summary>Currencies that the message leaves out keep their amounts. An entry that cannot be read drops all that follows.</summary>
    internal void Unpack(MsgAfkReward? msg)
    {
        if (msg is null) return;
        // The right-hand assignment runs first, so in an empty list Coin takes its place before
        // Box. Keys that are there already keep their position.
        if (msg.reward_already_get == "") Afk_Reward_List[MoneyType.Box] = Afk_Reward_List[MoneyType.Coin] = 0;
        else if (!Array.TrueForAll(msg.reward_already_get.Split('|'), TakeAmount)) return;
        Last_Pick_Afk_Reward_Time = msg.last_pick_reward_time;
        Last_Advertisement_Time = msg.last_advertisement_time;
        Double_Time_End = msg.double_time_end;
        Today_Advertisement_Count = msg.today_advertisement_count;
    }

    /// <summary>
    /// Reads one entry of the form type#amount: "3#12.5" stores 12.5 under the currency numbered 3.
    /// False stops TrueForAll, and Unpack then returns before it touches the times, though amounts
    /// read earlier in the message stay stored.
    /// </summary>
    bool TakeAmount(string entry)
    {
        if (entry.Split('#') is not [var first, var second]) return false;
        if (!int.TryParse(first, CultureInfo.InvariantCulture, out var type) || !float.TryParse(second, CultureInfo.InvariantCulture, out var amount)) return false;
        Afk_Reward_List[(MoneyType)type] = amount;
        return true;
    }

    /// <summary>
    /// With the pick time at 0 the basket is not ripe until the next Unpack, and with the flag down
    /// the dialog may greet the player again.
    /// </summary>
    void ClearAfkReward()
    {
        Afk_Reward_List.Clear();
        Last_Pick_Afk_Reward_Time = 0;
        Is_Auto_Showed = false;
    }
}

namespace Corvel
{
    public sealed class AFKRewardNode : PopupBase
    {
        public override void Check() => Check(AdventureManager.Instance.AutoShowAfkUIDialog());

        public override void OnPop()
        {
            PopUpManager.Instance.AddPopUp(AdventureAFKRewardUIDialog.Instance);
            // From here on AutoShowAfkUIDialog is false, so the next Check does not bring the
            // dialog up again.
            AdventureManager.Instance.Is_Auto_Showed = true;
        }
    }
}
