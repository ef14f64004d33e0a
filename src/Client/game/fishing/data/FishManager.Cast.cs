/*
 * Carries a cast through the single Hook_Info: FishingStart or AutoFishing fills it, FishingOver
 * adds the result, and the fish is then handed in for a task, sold, bred or swapped for a kept
 * one. Handing in and selling take over the hook from the answer, while breeding and swapping
 * empty it in Keep. If one of these four fails, ThenLook fetches the state again, since the server
 * may have acted although its answer got lost. The checks for automatic fishing combine the
 * player's settings with the hook and the tank.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// A cast, what becomes of its fish, and the rules of automatic fishing.
public sealed partial class FishManager
{
    public FishInfo Fish_Info { get; } = new();
    /// <summary>
    /// One object for the whole session, refilled by each answer, so what is needed of the old fish
    /// has to be read before the next Unpack or Reset.
    /// </summary>
    public FishHook Hook_Info { get; } = new();
    public FishRecord Fish_Record { get; } = new();

    /// <summary>A fish waits for the player. One that the rod has caught by itself does not.</summary>
    public bool Has_Catch => Hook_Info.IsFishingOver() && FishOprManager.Instance.GetOprController(FishSceneType.FishMain)?.Is_Auto != true;

    /// <summary>
    /// Refills the fishing state in one go, but not the book, which FetchFishBookListLogin brings.
    /// It also serves as the catch-up after a failed spot upgrade or a failed deal with the hooked
    /// fish.
    /// </summary>
    public void FetchFishData(Action? succ, Action? fail) => GameService.ServerPost<MsgUserFishMain>(ServerApi.SERVER_API_FISH_FETCH_DATA, null, reply =>
    {
        Fish_Info.Unpack(reply.fish_info);
        Hook_Info.Unpack(reply.hook_info);
        Fish_Record.Unpack(reply.fish_record);
        _UnpackFishTank(reply.fish_tank);
        Fish_Task.Unpack(reply.fish_task);
        _UnpackFishWeather(reply.fish_weather);
        _show_reddot_flag = reply.fish_reddot;
        FishMatchManager.Instance.UnpackMatchData(reply.msg_match);
        CardCommonManager.Instance.Unpack(reply.fish_card);
        UnpackFishOprList(reply.fish_opr_list);
        // Comes after the tank, whose kept fish decide the bonus.
        _CheckBookDirtyNotify(false);
        succ?.Invoke();
    }, OnFailure.Quietly(fail));

    public void FishingStart(int pool_id, Action<bool>? succ, Action? fail) =>
        GameService.ServerPost<MsgUserFishStartResult>(ServerApi.SERVER_API_FISH_START, new() { ["pool_id"] = pool_id }, reply =>
        {
            // An answer that refuses the cast still reaches succ, with false; fail is for a
            // request that went wrong.
            var has_started = _OnFishStartSucc(reply.state, reply.fish_hook, reply.fish_info, reply.bait_info);
            succ?.Invoke(has_started);
        }, OnFailure.Tell(fail));

    public void FishingOver(int cursor_id, Action<FishOverState>? succ, Action? fail) =>
        GameService.ServerPost<MsgUserFishOverResult>(ServerApi.SERVER_API_FISH_OVER, new() { ["cursor_id"] = cursor_id }, reply =>
        {
            // Has to come first: the report below asks the hook how the cast ended.
            Hook_Info.UnpackFishOverResult(reply);
            _UnpackFishBook(reply.fish_book);
            UnapckFishOpr(reply.fish_opr);
            _CheckBookReddot();
            // Reports the fish id for a gain, -1 for a fish that shook itself off and 0 for any
            // other end. With the result NONE nothing is reported.
            if (reply.result_state != FishResultState.NONE) TADataSubmitUtils.SendFishFinish(Hook_Info.IsGain() ? Hook_Info.Fish_ID : Hook_Info.IsShakeOff() ? -1 : 0);
            succ?.Invoke(reply.state);
        }, ThenAnew(fail));

    /// <summary>Cast and stop in one request.</summary>
    public void AutoFishing(int pool_id, Action<bool>? succ, Action<ResultCode>? fail) =>
        GameService.ServerPost<MsgUserAutoFishResult>(ServerApi.SERVER_API_AUTO_FISH, new() { ["pool_id"] = pool_id }, reply =>
        {
            var has_started = _OnFishStartSucc(reply.state, reply.fish_hook, reply.fish_info, reply.bait_info);
            // A refused cast has no end to unpack, so the hook stays as _OnFishStartSucc left it.
            if (has_started)
            {
                Hook_Info.UnpackFishOverResult(reply);
                _UnpackFishBook(reply.fish_book);
                _CheckBookReddot();
            }
            // Done for a refused cast too; a null spot is ignored.
            UnapckFishOpr(reply.fish_opr);
            succ?.Invoke(has_started);
        }, OnFailure.Tell(fail + (_ => GameService.Insist(() => FetchFishBookListLogin(null, null)))));

    public void CommitHookFish(Action? succ, Action? fail) => GameService.PostOnce<MsgUserFishCommit>(ServerApi.SERVER_API_FISH_COMMIT_HOOK_FISH, null, reply =>
    {
        // Reported before the unpack, which overwrites Fish_ID.
        TADataSubmitUtils.SendFishDealCommit(Hook_Info.Fish_ID);
        Hook_Info.Unpack(reply.hook_info);
        UnpackTask(reply.fish_task);
        Raise(ClientEventDef.FISH_COMMIT_HOOK_FISH);
        succ?.Invoke();
    }, ThenLook(fail, ClientEventDef.FISH_COMMIT_HOOK_FISH));

    public void SellHookFish(Action? succ, Action? fail) => GameService.PostOnce<MsgUserFishSellHook>(ServerApi.SERVER_API_FISH_SELL_HOOK_FISH, null, reply =>
    {
        // Here too the id has to be read before the hook is overwritten.
        TADataSubmitUtils.SendFishDealSell(Hook_Info.Fish_ID);
        Hook_Info.Unpack(reply.fish_hook);
        Fish_Record.Unpack(reply.fish_record);
        Raise(ClientEventDef.FISH_SELL_HOOK_FISH);
        succ?.Invoke();
    }, ThenLook(fail, ClientEventDef.FISH_SELL_HOOK_FISH));

    public void BreedHookFish(Action? succ, Action? fail) => GameService.PostOnce<MsgUserFish>(ServerApi.SERVER_API_FISH_BREED_HOOK_FISH, null, reply =>
    {
        Tell(Lang.Get("BREED_FISH_SUCC"));
        Keep(reply);
        // Keep has run, so the new fish is already counted: with room for 10 and 4 kept before,
        // the free places reported are 5. The id comes from the answer because the hook is empty
        // by now.
        TADataSubmitUtils.SendFishDrop(reply.id, Fish_Tank.Capacity - Fish_Map.Count, reply.weight);
        succ?.Invoke();
    }, ThenLook(fail, ClientEventDef.FISH_BREED_HOOK_FISH));

    /// <summary>The fish on the hook takes the place of the kept one of its kind, which is sold.</summary>
    public void ReplaceFish(Action? succ, Action? fail) => GameService.PostOnce<MsgUserFish>(ServerApi.SERVER_API_FISH_REPLACE_FISH, null, reply =>
    {
        Tell(Lang.Get("REPLACE_FISH_SUCC"));
        // The answer has the id of the kept fish, so Keep refills that one and the number of fish
        // stays the same.
        Keep(reply);
        succ?.Invoke();
    }, ThenLook(fail, ClientEventDef.FISH_BREED_HOOK_FISH));

    /// <summary>Nothing is sent, and nobody called, when the settings are those of the server.</summary>
    public void RefreshFishSetting(Action? succ, Action? fail)
    {
        if (!Fish_Info.Has_New_Settings) return;
        // Joined once, then both sent and parsed. What counts as saved is thus what the server
        // received, even if the player changes a setting in the meantime.
        var record = Fish_Info.JoinSettingRecord();
        GameService.ServerPost(ServerApi.SERVER_API_FISH_REFRESH_SETTING, new() { ["record"] = record }, () =>
        {
            Fish_Info.ParseSettingRecord(record);
            succ?.Invoke();
        }, OnFailure.Quietly(fail));
    }

    /// <summary>Not when a rod that fishes by itself has kept the fish behind other screens.</summary>
    void Tell(string text)
    {
        if (Show_Fishing_Tips) Prompt.AutoAlert(text);
    }

    public bool IsFishCardValid() => CardCommonManager.Instance.GetOrCreateCard(UserCardType.FISH_MONTHLY).IsValid();

    /// <summary>
    /// One valid card of the three is enough.
    /// </summary>
    public bool IsAutoFishOpen() => CardPrivilegeManager.Instance.IsMonthCard() || CardPrivilegeManager.Instance.IsYearCard() || IsFishCardValid();

    /// <summary>
    /// True when a fish with this id is kept and the hooked one is heavier: 3 against a kept 2
    /// replaces, equal weights do not, and with none kept there is nothing to replace.
    /// </summary>
    public bool NeedAutoReplace() => Fish_Info.Is_Auto_Replace && GetValidFish(Hook_Info.Fish_ID) is { } kept && MathUtil.CompareTo(Hook_Info.Weight, kept.Weight) > 0;

    /// <summary>
    /// The counterpart of NeedAutoReplace: it asks for no kept fish of this id and for a free
    /// place, so the two are never true together.
    /// </summary>
    public bool CanBreekInAutoReplace() => Fish_Info.Is_Auto_Replace && GetValidFish(Hook_Info.Fish_ID) is null && !Fish_Tank.IsFull();

    /// <summary>
    /// Rests on the same Task_Commit as NeedTaskStop under another setting, so both can be true at
    /// once and the caller's order decides.
    /// </summary>
    public bool NeedAutoCommitTask() => Fish_Info.Is_Auto_Commit && Hook_Info.Task_Commit;

    public bool NeedNewBookStop() => Fish_Info.Is_Newbook_Stop && Hook_Info.Is_New;

    public bool NeedNewRecordStop() => Fish_Info.Is_Newrecord_Stop && Hook_Info.Is_New_Weight_Record;

    public bool NeedTaskStop() => Fish_Info.Is_Task_Stop && Hook_Info.Task_Commit;

    /// <summary>A catch whose answer was lost counts all the same, and makes the hero stronger.</summary>
    /// <param name="then">When the truth is known.</param>
    GameService.LocalFailCallBack ThenAnew(Action? fail, Action? then = null) => OnFailure.CatchUp(() => FetchFishBookListLogin(then, null), fail);

    /// <param name="gone">Is raised if the fish is off the hook all the same.</param>
    GameService.LocalFailCallBack ThenLook(Action? fail, string gone) => OnFailure.CatchUp(() => FetchFishData(() =>
    {
        // The fetch has refilled the hook. If it is free for a new cast, the lost request did its
        // work, and listeners get the event that the answer would have raised; a fish still
        // hanging there raises nothing.
        if (Hook_Info.CanStartFish()) Raise(gone);
    }, null), fail);

    /// <summary>If not, the player is told why.</summary>
    internal static bool HasStarted(FishStartState state)
    {
        if (state == FishStartState.POWER_HOOK_STATE_ERROR) Prompt.AutoAlert(Lang.Get("FISH_STATE_ERROR"));
        if (state == FishStartState.POWER_NOT_ENOUGH) Prompt.AutoAlert(Lang.Get("FISH_POWER_NOT_ENOUGH"));
        if (state == FishStartState.POOL_NOT_UNLOCK) Prompt.AutoAlert(Lang.Get("FISH_POOL_NOT_UNLOCK"));
        // A state without a message above also gives false, but without a prompt.
        return state == FishStartState.SUCC;
    }

    bool _OnFishStartSucc(FishStartState state, MsgUserFishHook? hook, MsgUserFishInfo? info, MsgUserFishBait? bait)
    {
        // The hook is taken over as well when the server finds it in the wrong state, so that the
        // client shows what really hangs there. Bait changes with a successful cast alone. With
        // POWER_NOT_ENOUGH, for example, hook and bait stay, Fish_Info is refreshed and the player
        // gets the prompt.
        if (state is FishStartState.SUCC or FishStartState.POWER_HOOK_STATE_ERROR) Hook_Info.Unpack(hook);
        if (state == FishStartState.SUCC) UnpackFishBait(bait);
        Fish_Info.Unpack(info); // also when a fish waits: the power that it has cost may have got lost with an answer
        return HasStarted(state);
    }

    /// <summary>
    /// The fish is stored and the hook emptied before the events go out, so listeners find it among
    /// the kept ones and the hook free. The answer is a fish without a hook, hence the local reset.
    /// </summary>
    void Keep(MsgUserFish fish)
    {
        _UnpackValidFish(fish);
        Hook_Info.Reset();
        _CheckBookDirtyNotify(true);
        Raise(ClientEventDef.FISH_BREED_HOOK_FISH);
        Raise(ClientEventDef.FISH_UPDATE_FISH_LIST);
    }
}
