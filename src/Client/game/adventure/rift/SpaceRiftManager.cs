using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The week's fight against the boss who cannot be felled: today's tries, the place among the others, and last week's prize.</summary>
public sealed class SpaceRiftManager : GameSingleton<SpaceRiftManager>, IGameSingleton, IEnterSceneAction
{
    SpaceRiftRank _week_rank = new();
    bool _initialized;

    /// <summary>Free ones and those by video, on the day of the last fight.</summary>
    int _challenge_time;

    /// <summary>Of this week, as last pulled.</summary>
    public long Highest_Damage { get; private set; }

    /// <summary>Of the last challenge.</summary>
    public long This_Time_Damage { get; set; }

    /// <summary>Where the last replay ends.</summary>
    public int Final_Boss_Level { get; private set; }

    public int Max_Free_Challenge_Count { get; private set; }
    public int Max_Ad_Challenge_Count { get; private set; }
    public int Last_Ad_Time { get; private set; }
    public SpaceRiftReward? Week_Reward { get; private set; }

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.SPACE_RIFT, 3, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_SPACE_RIFT_BOSS_LEVEL, _OnUpdateBossLevel);
    }

    public void SceneAction() => PullData(null);

    public bool IsReady() => _initialized;

    public void Clear()
    {
        (_week_rank, Week_Reward, _initialized, Highest_Damage) = (new(), null, false, 0);
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_SPACE_RIFT_BOSS_LEVEL, _OnUpdateBossLevel);
    }

    public bool HasReward() => Week_Reward is not null;

    public string GetWeekRank() => RankRow.GetRankText(_week_rank.My_Rank);

    public int GetEndTime() => _week_rank.End_Time;

    public int GetDailyRankLeftTime() => _week_rank.GetDailyRankLeftTime();

    public bool CanNotFreeChallenge() => _week_rank.Last_Fight_Time >= TimeUtil.GetTimeOfToday() && _challenge_time >= Max_Free_Challenge_Count;

    public bool CanAdChallenge() => CanNotFreeChallenge() && (Last_Ad_Time < TimeUtil.GetTimeOfToday() || GetLeftChallengeTime() > 0);

    public bool CanChallenge() => !CanNotFreeChallenge() || CanAdChallenge();

    /// <summary>Those of yesterday don't count.</summary>
    public int GetLeftChallengeTime() =>
        Math.Max(0, Max_Free_Challenge_Count + Max_Ad_Challenge_Count - (_week_rank.Last_Fight_Time < TimeUtil.GetTimeOfToday() ? 0 : _challenge_time));

    public bool HasRedDot() => FuncUnlockManager.Instance.IsOpen(FunctionType.SPACE_RIFT) && (CanChallenge() || HasReward());

    public void PullData(Action? on_complete) => GameService.ServerPost<MsgUserSpaceRift>(ServerApi.SERVER_API_SPACE_RIFT_PULL_DATA, null, msg =>
    {
        _initialized = true;
        Unpack(msg);
        on_complete?.Invoke();
    });

    /// <summary>A prize that waits is shown at once; else the tries may be those of yesterday.</summary>
    public void ShowMain()
    {
        if (HasReward()) ShowDialog();
        else PullData(ShowDialog);
    }

    public void ShowDialog() => PopUpManager.Instance.LeadTo(HasReward() ? SpaceRiftRewardUIDialog.Instance : SpaceRiftUIDialog.Instance);

    public void ShowRank()
    {
        if (Week_Reward is { } last_week) last_week.ShowRank();
        else _week_rank.ShowRank();
    }

    /// <summary>Last week's prize bars the new one: a dialog that was open over the turn of the week leads to it.</summary>
    public void FreeChallenge()
    {
        if (HasReward()) ShowDialog();
        else if (!CanNotFreeChallenge()) _DoChallenge(is_ad: 0);
    }

    public void AdChallenge()
    {
        if (HasReward()) ShowDialog();
        else if (CanAdChallenge()) GameAdManager.Instance.ShowAd(GameConst.AD_SPACE_RIFT_CHALLENGE, () => _DoChallenge(is_ad: 1), null);
    }

    /// <summary>The prize itself comes by push, and opens its dialog.</summary>
    public void GetRankReward()
    {
        if (!HasReward()) return;
        GameService.PostOnce<int>(ServerApi.SERVER_API_SPACE_RIFT_GET_REWARD, null, _ =>
        {
            Week_Reward = null;
            PopUpManager.Instance.RemovePopUp(typeof(SpaceRiftRewardUIDialog));
        });
    }

    void _OnUpdateBossLevel(object? level) => Final_Boss_Level = (int)level!;

    /// <summary>A fight whose answer was lost has used its try.</summary>
    void _DoChallenge(int is_ad) => GameService.PostOnce<MsgSpaceRiftChallenge>(ServerApi.SERVER_API_SPACE_RIFT_CHALLENGE, new() { ["is_ad"] = is_ad }, OnChallenge,
        OnFailure.CatchUp(() => PullData(() => ClientEventManager.Instance.Update(ClientEventDef.SPACE_RIFT_CHALLENGE))));

    void OnChallenge(MsgSpaceRiftChallenge msg)
    {
        This_Time_Damage = msg.this_time_damage;
        if (msg.fight_report is { } report) Replay(report, msg.thing_list);
        _week_rank.UpdateRank(msg.rank);
        _challenge_time = msg.challenge_time;
        Unpack(msg.ad_info);
        ClientEventManager.Instance.Update(ClientEventDef.SPACE_RIFT_CHALLENGE);
    }

    /// <summary>The hero always falls or runs out of rounds, and it is a victory all the same.</summary>
    void Replay(MsgFightReport report, string drops)
    {
        report.result = FightResult.WIN;
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = "SpaceRift", Report = report, Reward = ThingFactory.ParseList(drops) });
        TADataSubmitUtils.SendSpaceRiftFinish(Final_Boss_Level, report.result, report.GetRoundCount(0));
    }

    void Unpack(MsgUserSpaceRift msg)
    {
        if (msg.week_reward is { } reward) Week_Reward = new(reward);
        _week_rank.Unpack(msg.week_season);
        var has_changed = _challenge_time != msg.challenge_count || Max_Free_Challenge_Count != msg.max_free_challenge_count;
        (Highest_Damage, _challenge_time, Max_Free_Challenge_Count) = (msg.highest_damage, msg.challenge_count, msg.max_free_challenge_count);
        Unpack(msg.ad_info);
        if (has_changed) ClientEventManager.Instance.Update(ClientEventDef.SPACE_RIFT_UPDATE_INFO);
    }

    void Unpack(MsgUserSpaceRiftAdInfo? msg)
    {
        if (msg is not null) (Max_Ad_Challenge_Count, Last_Ad_Time) = (msg.max_ad_challenge_count, msg.last_ad_time);
    }
}
