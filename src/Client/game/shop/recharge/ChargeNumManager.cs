/*
 * Keeps the period, score and claimed prizes of the points. Unpack replaces them all at once, from
 * the bonus's pull or from a claim's reply. The cells and red dots compare this state with the
 * rows of ChargeNumRewardConfig.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The points that purchases have earned in this turn, and their prizes. Its record comes with the bonus's pull.</summary>
public sealed class ChargeNumManager : GameSingleton<ChargeNumManager>, IGameSingleton
{
    readonly HashSet<int> _rewarded_set = [];

    public int Start_Time { get; private set; }
    /// <summary>The last second.</summary>
    public int End_Time { get; private set; }
    public int Vip_Score { get; private set; }

    public void Unpack(MsgUserChargeNum? msg)
    {
        // A reply without points leaves the record as it was.
        if (msg is null) return;
        (Start_Time, End_Time, Vip_Score) = (msg.start_time, msg.end_time, msg.vip_score);
        _rewarded_set.Clear();
        // The ids come joined by bars: "3|7|" gives 3 and 7, and the empty last part fails to
        // parse and is skipped.
        foreach (var part in msg.rewarded_str.Split('|'))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out var id)) _rewarded_set.Add(id);
    }

    public void Clear() => Unpack(new());

    /// <summary>
    /// Both ends count: with start 100 and end 200 it is open at 200 and closed at 201.
    /// </summary>
    public bool IsOpen() => Start_Time <= TimeUtil.Now && GetLeftTime() >= 0;

    public int GetLeftTime() => End_Time - TimeUtil.Now;

    public bool IsRewarded(int reward_id) => _rewarded_set.Contains(reward_id);

    /// <summary>
    /// Without a row the comparison with null is false, so the prize isn't reached.
    /// </summary>
    public bool IsFinish(int reward_id) => Vip_Score >= ChargeNumRewardConfig.Get(reward_id)?.vip_score;

    /// <summary>
    /// Division binds before ??, so a missing row gives 0. The result isn't capped: 50 of 200 is
    /// 0.25, 300 of 200 is 1.5.
    /// </summary>
    public float GetPercent(int reward_id) => (float)Vip_Score / ChargeNumRewardConfig.Get(reward_id)?.vip_score ?? 0;

    public bool ShowRedDot()
    {
        foreach (var (id, _) in ChargeNumRewardConfig.ConfigMap)
            if (IsFinish(id) && !IsRewarded(id)) return true;
        return false;
    }

    public void GetReward(int reward_id, Action? callback) =>
        GameService.PostOnce<MsgUserChargeNum>(ServerApi.SERVER_API_CHARGE_NUM_GET_REWARD, new() { ["reward_id"] = reward_id }, reply =>
        {
            Unpack(reply);
            callback?.Invoke();
            ClientEventManager.Instance.Update(ClientEventDef.CHARGE_NUM_GET_REWARD, null);
        }, ChargeAdditionManager.Renew);
}
