using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Somebody who has been seen in the running hunt.</summary>
public sealed record FightPlayerData(string Uid, string Guild_Id, string Name);

/// <summary>The bounty hunt as the server last told it. Nothing is counted down here.</summary>
public sealed partial class BountyManager : GameSingleton<BountyManager>, IGameSingleton
{
    /// <summary>Seconds of the field between two polls.</summary>
    public const float FIGHT_DISTANCE = 3.1f;
    const int NO_BOSS = -1;

    readonly Dictionary<string, FightPlayerData> _player_data_dictionary = [];
    /// <summary>When <see cref="Extra_Damage"/> was last true on the server. It holds for no hunt that began later.</summary>
    int _extra_damage_time;
    bool _is_entering;

    /// <summary>In the order of the board.</summary>
    public OrderedDictionary<int, MsgBountyBossInfo> Bounty_Boss_Info_Dic { get; } = [];
    public Dictionary<int, MsgBountyBossData> Bounty_Boss_Dic { get; } = [];
    /// <summary>The fight screen takes them out.</summary>
    public Queue<MsgBountyBossFightData> Fight_Data_Queue { get; } = [];

    public int Challenge_Num { get; private set; }
    public int Buy_Challenge_Num { get; private set; }
    /// <summary>The boss whose hunt the player has entered and not left; -1 for none.</summary>
    public int Battle_Boss_Id { get; private set; } = NO_BOSS;
    public int Start_Time { get; private set; }
    public int Finish_Time { get; private set; }
    /// <summary>When the challenges are renewed.</summary>
    public int Refresh_Time { get; private set; }
    public bool Extra_Damage { get; private set; }
    /// <summary>A prize waits for the next full pull, and will cost one of today's challenges.</summary>
    public (bool Waits, bool Costs_Challenge) Can_Get_Reward { get; private set; }
    public bool Have_Unlock_Boss { get; set; }

    public bool Is_Hunting_Time => Start_Time < TimeUtil.Now && TimeUtil.Now < Finish_Time;

    /// <summary>Challenges that can still be bought today.</summary>
    public int Left_To_Buy => BountyChallengeCostConfigManager.Instance.Max_Buy_Num - Buy_Challenge_Num;

    public MsgBountyBossData? GetMsgBountyBoss(int boss_id) => Bounty_Boss_Dic.GetValueOrDefault(boss_id);

    public MsgBountyBossInfo? GetMsgBountyBossInfo(int boss_id) => Bounty_Boss_Info_Dic.TryGetValue(boss_id, out var info) ? info : null;

    public FightPlayerData? GetFightPlayer(string uid) => _player_data_dictionary.GetValueOrDefault(uid);

    public List<string> GetNameKeyList() => [.. _player_data_dictionary.Keys];

    public void ShowDialog()
    {
        if (!FuncUnlockManager.Instance.IsOpen(FunctionType.BOUNTY)) return;
        PullData(() =>
        {
            if (CheckCanFight()) PopUpManager.Instance.LeadTo(BountyMainUIDialog.Instance);
        });
    }

    /// <summary>Outside the hours it also tells when they begin.</summary>
    public bool CheckCanFight()
    {
        if (Is_Hunting_Time) return true;
        // hours that have passed since the last pull begin again a day later
        var wait = Start_Time - TimeUtil.Now + (Finish_Time > 0 && TimeUtil.Now >= Finish_Time ? GameConst.DAY_SECONDS : 0);
        Prompt.AutoAlert(Lang.Format("BOUNTY_FIGHT_CLOSE", TimeUtil.FormatTimeToLocalHHMMSS(int.Max(0, wait))));
        return false;
    }

    public bool ShowRedDot() => GuildManager.Instance.IfUserHasGuild() && FuncUnlockManager.Instance.IsOpen(FunctionType.BOUNTY) && Is_Hunting_Time
        && (Have_Unlock_Boss || Can_Get_Reward.Waits || Challenge_Num > 0);

    /// <summary>A hunt of the player's has been won. Who watches it gets his prize with the result.</summary>
    public void ShowReward()
    {
        if (FightManager.Instance.FightField is not null) return;
        if (PopUpManager.Instance.IsShow(typeof(BountyMainUIDialog))) PullBoard();
        else Can_Get_Reward = (true, true);
    }

    /// <summary>Whoever enters a hunt is paid first for the one before. The answer does not say so, as that of a pull does.</summary>
    public void ShowPaidAtEntry(List<ThingBase> things)
    {
        if (_is_entering) CoroutineRunner.Instance?.StartRoutine(ShowOverHunt());

        IEnumerator ShowOverHunt()
        {
            yield return Wait.Until(() => !_is_entering || PopUpManager.Instance.IsShow(typeof(BountyFightUIDialog)));
            PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, things);
        }
    }

    /// <summary>The player has lost his guild, and with it his place in the hunt.</summary>
    public void QuitFight()
    {
        if (FightManager.Instance.FightField is BountyFightFieldManger) PullData(Leave, Leave);

        static void Leave()
        {
            BountyFightUIDialog.Leave();
            PopUpManager.Instance.RemovePopUp(typeof(BountyMainUIDialog));
            Prompt.AutoAlert(Lang.Get("BOUNTY_EXIT_FIGHT_NOTICE"));
        }
    }

    /// <summary>Comes with every answer about the player's guild.</summary>
    public void GuildUnpackBaseData(MsgBountyBaseInfo? message)
    {
        if (message is null) return;
        _UnpackBountyUserInfo(message.user_bounty_info);
        Can_Get_Reward = (message.can_get_reward, message.reduce_challenge_time);
        (Start_Time, Finish_Time, Have_Unlock_Boss) = (message.start_time, message.finish_time, message.have_unlock);
    }

    public void Clear()
    {
        _player_data_dictionary.Clear();
        Bounty_Boss_Info_Dic.Clear();
        Bounty_Boss_Dic.Clear();
        (Start_Time, Finish_Time, Refresh_Time, Challenge_Num, Buy_Challenge_Num) = (0, 0, 0, 0, 0);
        (Extra_Damage, Have_Unlock_Boss, Battle_Boss_Id, Can_Get_Reward) = (false, false, NO_BOSS, default);
    }

    void _UnpackData(MsgUserBounty message)
    {
        (Start_Time, Finish_Time, Can_Get_Reward) = (message.start_time, message.finish_time, default);
        (Extra_Damage, _extra_damage_time) = (message.extar_damage, TimeUtil.Now);
        Bounty_Boss_Info_Dic.Clear();
        foreach (var info in message.bounty_boss_info_list) Bounty_Boss_Info_Dic[info.boss_id] = info;
        LookForUnlockable();
        Bounty_Boss_Dic.Clear();
        foreach (var data in message.bounty_boss_list)
            if (data.msg_bounty_boss is { } boss) Bounty_Boss_Dic[boss.boss_id] = data;
        _UnpackBountyUserInfo(message.user_info);
    }

    void _UnpackBountyUserInfo(MsgUserBountyInfo? info)
    {
        if (info is null) return;
        (Buy_Challenge_Num, Challenge_Num, Battle_Boss_Id, Refresh_Time) = (info.buy_challenge_num, info.challenge_num, info.boss_id, info.refresh_time);
    }

    void _UnpackFinishFightData(MsgBountyFightFinishData? result)
    {
        if (result is not { finish: true, have_record: true }) return;
        if (result.can_get_reward == 1 && BountyBossRewardConfigManager.Instance.GetBountyBossRewardConfig(result.boss_id, result.rank) is { } prize)
            PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, prize.Reward_List);
        ReportFinish(result);
    }

    void _UpdateBountyBossInfo(MsgBountyBossInfo info)
    {
        if (Bounty_Boss_Info_Dic.ContainsKey(info.boss_id)) Bounty_Boss_Info_Dic[info.boss_id] = info;
        LookForUnlockable();
    }

    void ReplaceBoss(MsgBountyBossData data)
    {
        if (data.msg_bounty_boss is { } boss && Bounty_Boss_Dic.ContainsKey(boss.boss_id)) Bounty_Boss_Dic[boss.boss_id] = data;
    }

    void _AddPlayerName(MsgBountyBossFightData snapshot)
    {
        foreach (var player in snapshot.fight_player_list) _player_data_dictionary.TryAdd(player.uid, new(player.uid, player.guild_id, player.name));
    }

    void LookForUnlockable() => Have_Unlock_Boss = Bounty_Boss_Info_Dic.Values.Any(x => x.unlock_state == (int)BountyUnlockType.BOUNTY_CAN_UNLOCK);

    void ReportFinish(MsgBountyFightFinishData result) => TADataSubmitUtils.SendBountyBattleFinish(result.boss_id, result.finish_state, result.rank, Challenge_Num);
}
