/*
 * Sends the hunt's requests and puts the answers into the manager's state. Where an answer changes
 * that state, it is stored before the caller's action runs, so a screen can draw from the manager
 * at once; GetFightData turns this round. Several requests hand OnFailure.CatchUp a pull, which
 * brings the state back in line with the server. The flag _is_entering is set by EnterFight and
 * holds until the next ExitFight or PullData; ShowPaidAtEntry depends on it.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public sealed partial class BountyManager
{
    /// <summary>Also collects the prize of a hunt that is over.</summary>
    public void PullData(Action? success_action = null, Action? fail_action = null)
    {
        // Releases a routine of ShowPaidAtEntry that still waits for the fight screen.
        _is_entering = false;
        GameService.ServerPost<MsgUserBounty>(ServerApi.SERVER_API_BOUNTY_DATA, null, reply =>
        {
            _UnpackData(reply);
            success_action?.Invoke();
            // Comes after the action, so that a dialog the action opens is added before the prize.
            _UnpackFinishFightData(reply.finish_data);
        }, OnFailure.Tell(fail_action));
    }

    /// <summary>For the open board: it is drawn anew.</summary>
    public void PullBoard() => PullData(() => ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_MAIN_VIEW));

    public void PullBaseData(Action? success_action = null) =>
        GameService.ServerPost(ServerApi.SERVER_API_BOUNTY_BASE_DATA, null, Then<MsgBountyBaseInfo>(GuildUnpackBaseData, success_action));

    /// <summary>
    /// ReplaceBoss drops the answer if the boss is no longer on the board, but the action runs all
    /// the same.
    /// </summary>
    public void PullBossData(int boss_id, Action? action) =>
        GameService.ServerPost(ServerApi.SERVER_API_BOUNTY_GET_BOSS_DATA, About(boss_id), Then<MsgBountyBossData>(ReplaceBoss, action));

    public void EnterFight(int boss_id, Action? action)
    {
        // Set before the request goes out, because ShowPaidAtEntry shows the payment only while it
        // is set.
        _is_entering = true;
        GameService.PostOnce<MsgBountyBossFightData>(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, About(boss_id), reply =>
        {
            // The end less the length gives the start of the hunt. With a length of 300 and an end
            // at 1000 it began at 700: a bonus last confirmed at 650 is dropped, one confirmed at
            // 700 stays.
            Extra_Damage &= reply.fight_end_time - BountyRules.HUNT_SECONDS <= _extra_damage_time;
            // Snapshots and names of an earlier hunt must not mix with this one, so the queue
            // holds just the entry snapshot when the action runs.
            Fight_Data_Queue.Clear();
            Fight_Data_Queue.Enqueue(reply);
            _player_data_dictionary.Clear();
            _AddPlayerName(reply);
            action?.Invoke();
            TADataSubmitUtils.SendBountyBattleStart(boss_id);
        }, OnFailure.CatchUp(PullBoard));
    }

    /// <summary>The action comes before the answer is queued: each poll shows the one before. It blocks nothing, so Back always works.</summary>
    public void GetFightData(int boss_id, Action? action) =>
        GameService.PostOnce<MsgBountyBossFightData>(ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA, About(boss_id), reply =>
        {
            action?.Invoke();
            _AddPlayerName(reply);
            Fight_Data_Queue.Enqueue(reply);
        }, blockUI: false);

    /// <summary>The action also runs when the request fails.</summary>
    public void ExitFight(int boss_id, Action? action)
    {
        _is_entering = false;
        GameService.PostOnce<MsgUserBounty>(ServerApi.SERVER_API_BOUNTY_EXIT_FIGHT, About(boss_id), reply =>
        {
            _UnpackData(reply);
            _UnpackFinishFightData(reply.finish_data);
            action?.Invoke();
        }, OnFailure.CatchUp(PullBoard, action));
    }

    public void GetFinishFightData(Action<MsgBountyFightFinishData>? action) =>
        GameService.PostOnce<MsgBountyFightFinishData>(ServerApi.SERVER_API_BOUNTY_FINISH_FIGHT, null, reply =>
        {
            action?.Invoke(reply);
            ReportFinish(reply);
        });

    /// <summary>
    /// The answer carries no data, so the flag and its time are set here; EnterFight later compares
    /// that time with the start of the hunt.
    /// </summary>
    public void ExtraDamage(int boss_id, Action? action) => GameService.PostOnce(ServerApi.SERVER_API_BOUNTY_EXTRA_DAMAGE, About(boss_id), () =>
    {
        (Extra_Damage, _extra_damage_time) = (true, TimeUtil.Now);
        action?.Invoke();
    }, OnFailure.CatchUp(() => PullData(() =>
    {
        // After a failure the pulled state decides: the action runs only if the server already
        // holds the bonus.
        if (Extra_Damage) action?.Invoke();
    })));

    public void UnlockBoss(int boss_id, Action? action) =>
        GameService.PostOnce<MsgBountyBossInfo>(ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS, About(boss_id), reply =>
        {
            // Also works out Have_Unlock_Boss again, so it has to come before the action.
            _UpdateBountyBossInfo(reply);
            action?.Invoke();
            TADataSubmitUtils.SendBountyBossUnlock(boss_id);
        }, OnFailure.CatchUp(() => PullData(() =>
        {
            // A boss that is missing from the new board gives null here, which counts as not
            // unlocked.
            if (GetMsgBountyBossInfo(boss_id)?.unlock_state == (int)BountyUnlockType.BOUNTY_UNLOCK) action?.Invoke();
        })));

    public void BuyChallengeNum(int buy_num, Action? action) =>
        GameService.PostOnce(ServerApi.SERVER_API_BOUNTY_BUY_CHALLENGE_NUM, new() { ["buy_num"] = buy_num }, Then<MsgUserBountyInfo>(_UnpackBountyUserInfo, action),
            OnFailure.CatchUp(() => PullBaseData(() => ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOUNTY_INFO_VIEW))));

    /// <summary>
    /// After a failure the action waits for the pull of this boss and then runs whatever state the
    /// boss is in.
    /// </summary>
    public void RefreshBoss(int boss_id, BountyBossRefreshType refresh_type, Action? action) =>
        GameService.PostOnce(ServerApi.SERVER_API_BOUNTY_REFRESH_BOSS, new() { ["boss_id"] = boss_id, ["refresh_type"] = (int)refresh_type },
            Then<MsgBountyBossData>(ReplaceBoss, action), OnFailure.CatchUp(() => PullBossData(boss_id, action)));

    static Dictionary<string, object?> About(int boss_id) => new() { ["boss_id"] = boss_id };

    /// <summary>
    /// Joins storing and telling in this fixed order, so the action reads the new state.
    /// </summary>
    static Action<T> Then<T>(Action<T> store, Action? action) => reply =>
    {
        store(reply);
        action?.Invoke();
    };
}
