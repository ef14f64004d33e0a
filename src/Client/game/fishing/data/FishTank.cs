/*
 * Keeps the numbers of the aquarium as the server last told them and works out from the clock what
 * has changed since. Growth is a finish time: once it has passed, AutoRefreshLevel raises the
 * level without waiting for a message. Earnings are the carried amounts of Hangup_Reward_Map plus
 * the whole minutes since they were counted; the badge and the claim text both get them from
 * Earned, so they agree.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Earnings that were counted, with their fractions, and are not claimed yet.</summary>
public sealed record FishTankHangupReward(ThingType Thing_Type, int Id, float Count)
{
    public string Key => $"{Thing_Type}_{Id}";

    /// <summary>
    /// The cast cuts the fraction off: 2.9 is written as 2.
    /// </summary>
    public string ToIntCountString() => $"{(int)Thing_Type}#{Id}#{(int)Count}";
}

/// <summary>The aquarium without its fish: its size, its growth and what it earns.</summary>
public sealed class FishTank : IFishModel
{
    const int MINUTE = 60, MOST_SECONDS = FishConst.FISH_TANK_HANGUP_MAX_MINUTES * MINUTE;

    /// <summary>
    /// _Hangup_Reward_Time is the moment up to which the carried earnings are already counted;
    /// Earned adds only the minutes after it.
    /// </summary>
    int _level = 1, _Hangup_Reward_Time, _Add_Capacity;
    /// <summary>In thousandths.</summary>
    float _Hangup_Reward_Rate;

    public int Upgrade_Finish_Time { get; private set; }
    public int Upgrade_AD_Time { get; private set; }
    /// <summary>Of the last claim.</summary>
    public int Hangup_Give_Time { get; private set; }
    public int Feed_Num { get; private set; }
    public int Feed_Time { get; private set; }
    public Dictionary<string, FishTankHangupReward> Hangup_Reward_Map { get; } = [];

    public int Level => _level;
    public int Capacity => (Row?.feed_num ?? 0) + _Add_Capacity;
    public bool Need_Fix_Level => _level > 1;
    /// <summary>For some minutes after a claim there is no other.</summary>
    public bool Is_Resting => GetHangupTime() < FishConst.FISH_TANK_HANGUP_REST;
    public bool IsMaxLevel => _level >= FishTankLevelConfigManager.Instance.Max_Tank_Level;

    /// <summary>For a level above the table's last, that one.</summary>
    FishTankLevelConfig? Row => FishTankLevelConfig.Get(int.Min(_level, FishTankLevelConfigManager.Instance.Max_Tank_Level));

    public int GetLevel() => _level;

    public bool IsFull() => FishManager.Instance.Fish_Map.Count >= Capacity;

    /// <summary>
    /// A finish time of 0 means that nothing grows, and then both this and IsUpgradingOver are
    /// false. With a time set, exactly one of them is true.
    /// </summary>
    public bool IsUpgrading() => Upgrade_Finish_Time >= 1 && TimeUtil.Now < Upgrade_Finish_Time;

    public bool IsUpgradingOver() => Upgrade_Finish_Time >= 1 && TimeUtil.Now >= Upgrade_Finish_Time;

    public int UpgradeLeftTime() => Upgrade_Finish_Time - TimeUtil.Now;

    public int GetAdvertisementCooldown() => Upgrade_AD_Time + FishTankConst.ADVERTISE_ACCELERATE_COOL_DOWN - TimeUtil.Now;

    /// <summary>
    /// At exactly 0 the advert is still refused; it is open one second later.
    /// </summary>
    public bool CanAdvertisementAccelerate() => GetAdvertisementCooldown() < 0;

    public bool CanUpgrade() => !IsMaxLevel && !IsUpgrading()
        && FishTankLevelConfig.Get(_level + 1)?.Upgrade_Cost_Thing is { Is_Affordable: true };

    /// <summary>
    /// Capped above, so a claim long ago counts as the longest span that can earn.
    /// </summary>
    public int GetHangupTime() => int.Min(TimeUtil.Now - Hangup_Give_Time, MOST_SECONDS);

    /// <summary>A badge asks this often, so it makes nothing.</summary>
    public bool CanGetHangupReward()
    {
        if (Row is not { } row || Is_Resting) return false;
        foreach (var thing in row.Hangup_Things)
            if (Earned(thing) >= 1) return true;
        return false;
    }

    /// <summary>What a claim would bring now, as the server will count it.</summary>
    public string GetHangUpRewards() =>
        string.Join('|', Row?.Hangup_Things.Select(x => new FishTankHangupReward(x.Type, x.Id, Earned(x))).Where(x => x.Count >= 1).Select(x => x.ToIntCountString()) ?? []);

    public void AutoRefreshLevel()
    {
        // The finish time is set to 0 along with the level, so a second call does not raise it
        // again.
        if (IsUpgradingOver()) (_level, Upgrade_Finish_Time) = (_level + 1, 0);
    }

    public void Unpack(IMessage? msg)
    {
        // Null or a message of another type leaves the state as it was.
        if (msg is not MsgUserFishTank tank) return;
        TakeNumbers(tank);
        Hangup_Reward_Map.Clear();
        foreach (var item in tank.hangup_reward_list.Split('|'))
            if (item.Split('#') is [var type, var id, var count, ..])
            {
                var reward = new FishTankHangupReward((ThingType)Number<int>(type), Number<int>(id), Number<float>(count));
                // If two entries share type and id, the later one replaces the earlier.
                Hangup_Reward_Map[reward.Key] = reward;
            }
    }

    public void Reset() => TakeNumbers(new() { level = 1 });

    /// <summary>
    /// Text that cannot be read counts as 0. The invariant culture reads "1.5" alike on devices
    /// whose language writes a decimal comma.
    /// </summary>
    static T Number<T>(string text) where T : struct, IParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : default;

    void TakeNumbers(MsgUserFishTank tank)
    {
        (_level, _Add_Capacity, Upgrade_Finish_Time, Upgrade_AD_Time) = (tank.level, tank.add_capacity, tank.upgrade_finish_time, tank.upgrade_ad_time);
        (_Hangup_Reward_Time, Hangup_Give_Time, _Hangup_Reward_Rate) = (tank.hangup_reward_time, tank.hangup_give_time, tank.hangup_reward_rate);
        (Feed_Num, Feed_Time) = (tank.feed_num, tank.feed_time);
    }

    float Earned(ThingBase a_minute)
    {
        // Time stops counting at the cap after the last claim, and the clamp gives 0 if the
        // earnings were counted beyond now or that cap. Integer division drops a begun minute: 150
        // seconds are 2 minutes. With 3 a minute, a rate of 1500 and a scale of 1000, that is 1500
        // * (3 * 2) / 1000 = 9.
        var minutes = int.Clamp(int.Min(TimeUtil.Now, Hangup_Give_Time + MOST_SECONDS) - _Hangup_Reward_Time, 0, MOST_SECONDS) / MINUTE;
        var count = _Hangup_Reward_Rate * (a_minute.Count * minutes) / FishConst.FISH_TANK_HANGUP_REWARD_SCALE;
        // Carried fractions join before anything is cut off, so 0.6 carried and 0.4 new make a
        // whole one.
        foreach (var carried in Hangup_Reward_Map.Values)
            if (carried.Thing_Type == a_minute.Type && carried.Id == a_minute.Id) count += carried.Count;
        return count;
    }
}
