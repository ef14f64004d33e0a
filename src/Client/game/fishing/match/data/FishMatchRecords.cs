/*
 * Keeps the client's copy of what the server says about a match: its season, the player's
 * standing, his cast and a waiting prize. Each class is filled by its Unpack, and a null message
 * leaves the old values alone. FishMatchModel reads the project from the season held by
 * FishMatchManager, so the season has to be unpacked before the player's standing.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>One match and its times, by the server's clock.</summary>
public sealed class FishMatchSeason
{
    public int Season_Id { get; private set; }
    public int Project_ID { get; private set; }
    /// <summary>The type of fish, where the project names one.</summary>
    public string Project_Param { get; private set; } = "";
    public int Start_Time { get; private set; }
    /// <summary>Fishing ends.</summary>
    public int End_Time { get; private set; }
    /// <summary>The places are final.</summary>
    public int Calc_Time { get; private set; }

    /// <summary>
    /// Worked out from the clock on each read, so it changes with time and without any message.
    /// </summary>
    public FishMatchStateType Season_State => _GetSeasonState(TimeUtil.Now);
    public bool Is_Sesason_Open => Season_State == FishMatchStateType.OPEN;

    /// <summary>
    /// The id check keeps out a season never unpacked, whose Calc_Time of 0 would otherwise count
    /// as past.
    /// </summary>
    public bool IsLastSeason() => Season_Id >= 1 && Calc_Time < TimeUtil.Now;

    public void Unpack(MsgUserFishMatchSeason? msg)
    {
        if (msg is null) return;
        (Season_Id, Project_ID, Project_Param) = (msg.season_id, msg.project_id, msg.project_param);
        (Start_Time, End_Time, Calc_Time) = (msg.start_time, msg.end_time, msg.calc_time);
    }

    /// <summary>
    /// With start 100, end 200 and calc 250: 99 is CLOSE, 100 to 199 OPEN, 200 to 250 CALC_RANK,
    /// and 251 CLOSE again.
    /// </summary>
    FishMatchStateType _GetSeasonState(int now) =>
        now < Start_Time || now > Calc_Time ? FishMatchStateType.CLOSE : now < End_Time ? FishMatchStateType.OPEN : FishMatchStateType.CALC_RANK;
}

/// <summary>How the player stands in a match.</summary>
public sealed class FishMatchModel
{
    public long Score { get; private set; }
    /// <summary>0 until his first cast.</summary>
    public int Last_Fish_Time { get; private set; }
    public int Power { get; private set; }
    public int Power_Recover_Time { get; private set; }
    public int Power_Refresh_Day { get; private set; }
    /// <summary>
    /// Null before the first Unpack with a known season, after Reset, and for a project that the
    /// factory can't build.
    /// </summary>
    public FishMatchProject? Match_Project { get; private set; }

    public int Project_ID => FishMatchManager.Instance.Match_Season.Project_ID;
    public string Project_Param => FishMatchManager.Instance.Match_Season.Project_Param;

    public bool CheckPower() => Power > 0;

    public bool HadJoinMatch() => Last_Fish_Time > 0;

    public void Unpack(MsgUserFishMatch? msg)
    {
        if (msg is null) return;
        (Score, Last_Fish_Time) = (msg.score, msg.last_fish_time);
        (Power, Power_Recover_Time, Power_Refresh_Day) = (msg.power, msg.power_recover_time, msg.power_refresh_day);
        // Score is set above because the record copies it and can't change later; each message
        // therefore builds a new one. With no season yet, the earlier value stays.
        if (Project_ID >= 1) Match_Project = FishMatchProjectFactory.Create(Project_ID, Score, Project_Param);
        // Raised last, so that listeners read the new values.
        ClientEventManager.Instance.Update(ClientEventDef.FISH_MATCH_UPDATE_POWER);
    }

    /// <summary>
    /// Raises no event, so a screen that is open has to be redrawn by other means.
    /// </summary>
    public void Reset() => (Score, Last_Fish_Time, Power, Power_Recover_Time, Power_Refresh_Day, Match_Project) = (0, 0, 0, 0, 0, null);
}

/// <summary>The present cast in the match, and the fish on its hook.</summary>
public sealed class FishMatchHook
{
    public int Pool_ID { get; private set; }
    public int Bait_ID { get; private set; }
    public int Fish_Time { get; private set; }
    public int Fish_ID { get; private set; }
    public float Weight { get; private set; }
    public float Percent { get; private set; }
    public FishHookState State { get; private set; }
    /// <summary>Only the answer to a stop tells it.</summary>
    public FishResultState Fish_Result_State { get; private set; }
    public int Price { get; private set; }

    public bool CanStartFish() => State == FishHookState.NONE;

    public bool IsFishingOver() => State == FishHookState.FISH_FINISH;

    public bool IsNotHook() => Fish_Result_State == FishResultState.NOT_HOOK;

    public bool IsShakeOff() => Fish_Result_State == FishResultState.SHAKE_OFF;

    public bool IsGain() => Fish_Result_State == FishResultState.SUCC;

    public void Unpack(MsgUserFishMatchHook? msg)
    {
        if (msg is null) return;
        (Pool_ID, Bait_ID, Fish_Time, State) = (msg.pool_id, msg.bait_id, msg.fish_time, msg.state);
        (Fish_ID, Weight, Percent, Price) = (msg.fish_id, msg.weight, msg.percent, msg.price);
    }

    /// <summary>
    /// The result is stored even when the message is null. Unpack never touches it, so it stays as
    /// it is until the next stop is answered.
    /// </summary>
    public void UnpackFishOverResult(FishResultState result, MsgUserFishMatchHook? msg)
    {
        Fish_Result_State = result;
        Unpack(msg);
    }
}

/// <summary>A place in a past match whose prize waits.</summary>
public sealed class FishMatchReward
{
    public int Season_ID { get; private set; }
    public int Rank { get; private set; }
    public string RankDesc => RankRow.GetRankText(Rank);

    /// <summary>
    /// Both numbers are 0 until a message arrives, which reads as no prize.
    /// </summary>
    public bool HaveReward() => Season_ID >= 1 && Rank > 0;

    public void Unpack(MsgFishMatchReward? msg)
    {
        if (msg is not null) (Season_ID, Rank) = (msg.season_id, msg.rank);
    }
}
