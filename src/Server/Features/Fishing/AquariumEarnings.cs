/*
 * Counts what the aquarium earns for each whole minute and pays it out on request. Bank moves the
 * minutes since Counted_To into Carried at the current rate and level; Claim banks, gives the
 * whole units and keeps the fractions. Claimed_At starts both the rest between claims and the span
 * after which nothing more is earned.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

sealed class AquariumEarningsState
{
    public int Claimed_At { get; set; }
    /// <summary>What was earned until then is carried.</summary>
    public int Counted_To { get; set; }
    /// <summary>With fractions, by "type#id".</summary>
    public Dictionary<string, float> Carried { get; set; } = [];
}

/// <summary>What the aquarium earns by the minute. The client foretells it, so both count in the same floats.</summary>
static class AquariumEarnings
{
    const int SCALE = FishConst.FISH_TANK_HANGUP_REWARD_SCALE, MOST_MINUTES = FishConst.FISH_TANK_HANGUP_MAX_MINUTES, MINUTE = 60;

    /// <summary>In thousandths.</summary>
    public static float Rate(Player player) => SCALE + Lore.Effect(player, FishTechEffectType.ADD_FISH_HANGUP_REWARD) * SCALE / (float)GameConst.PROPERTY_SCALE;

    /// <summary>
    /// Invariant formatting keeps the decimal mark a point on every server culture.
    /// </summary>
    public static string Listed(AquariumEarningsState earnings) => string.Join('|', earnings.Carried.Select(x => FormattableString.Invariant($"{x.Key}#{x.Value}")));

    /// <summary>Counts the whole minutes until now. Comes before every change of the rate or the level.</summary>
    public static void Bank(Player player)
    {
        var (earnings, rate) = (player.State<AquariumEarningsState>(), Rate(player));
        // Time stops counting at MOST_MINUTES after the last claim. Division drops the started
        // minute: 150 seconds give 2 minutes.
        var minutes = int.Clamp((int.Min(Clock.Now, earnings.Claimed_At + MOST_MINUTES * MINUTE) - earnings.Counted_To) / MINUTE, 0, MOST_MINUTES);
        if (minutes == 0) return;
        // Moves by whole minutes, not to the present, so the 30 seconds left over from 150 count
        // next time.
        earnings.Counted_To += minutes * MINUTE;
        foreach (var thing in Thing.ParseList(AquariumRow.At(player.State<AquariumState>().Level).hangup_reward))
        {
            var key = $"{(int)thing.Type}#{thing.Id}";
            // At a rate equal to SCALE, 3 a minute for 10 minutes adds 30. Reordering the
            // arithmetic could change the float's rounding.
            earnings.Carried[key] = rate * (thing.Count * minutes) / SCALE + earnings.Carried.GetValueOrDefault(key);
        }
    }

    public static void CountFrom(Player player, int time)
    {
        var earnings = player.State<AquariumEarningsState>();
        earnings.Claimed_At = earnings.Counted_To = time;
    }

    [AtOpening(FunctionType.FISH)]
    static void Begin(Player player) => CountFrom(player, Clock.Now);

    [Answers(ServerApi.SERVER_API_FISH_GET_TANK_HANGUP_REWARD, Needs = FunctionType.FISH)]
    static MsgUserFishTank Claim(Player player)
    {
        var earnings = player.State<AquariumEarningsState>();
        if (Clock.Now < earnings.Claimed_At + FishConst.FISH_TANK_HANGUP_REST) throw new ResultCodeException(ResultCode.FishTankHangupTimeNotEnough);
        Bank(player);
        var whole = earnings.Carried.Where(x => x.Value >= 1).Select(x => Thing.Parse($"{x.Key}#{(int)x.Value}")).ToList();
        if (whole.Count == 0) throw new ResultCodeException(ResultCode.FishTankHangupRewardNotEnough);
        // Of 12.75 the player gets 12 and 0.75 stays; an amount below 1 stays untouched.
        earnings.Carried = earnings.Carried.Where(x => x.Value % 1 > 0).ToDictionary(x => x.Key, x => x.Value % 1);
        // Restarts the rest and the earning span, and drops the seconds of the unfinished minute.
        CountFrom(player, Clock.Now);
        player.Give(whole, ReasonId.FISH_HANGUP_REWARD);
        return Aquarium.Describe(player);
    }
}
