/*
 * Sends the match's casts, commits and weather requests, and stores the answers. A cast by hand
 * takes FishingStart and then FishingOver with the cursor; AutoFishing does both at once, and
 * FishMatchCommit hands in the catch. Each reply is unpacked into the shared hook, standing or
 * weather before events are raised and succ is called, so that listeners read the new state.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// Casts in the match, and its weather.
public sealed partial class FishMatchManager
{
    public void FishingStart(Action<bool>? succ, Action? fail) =>
        GameService.ServerPost<MsgUserFishMatchStartResult>(ServerApi.SERVER_API_FISH_MATCH_FISH_START, null, reply =>
        {
            // With a locked pool nothing of the reply is unpacked. succ is still called, with
            // false: the request went through, but no cast began.
            var has_started = reply.state != FishStartState.POOL_NOT_UNLOCK && _OnFishStartSucc(reply.state, reply.match_hook, reply.fish_match, reply.bait_info);
            succ?.Invoke(has_started);
        }, OnFailure.Tell(fail));

    public void FishingOver(int cursor_id, Action<FishOverState>? succ, Action? fail) =>
        GameService.ServerPost<MsgUserFishMatchOverResult>(ServerApi.SERVER_API_FISH_MATCH_FISH_OVER, new() { ["cursor_id"] = cursor_id }, reply =>
        {
            _OnFishOverSucc(reply);
            succ?.Invoke(reply.state);
        }, OnFailure.Tell(fail));

    /// <summary>Cast and stop in one request.</summary>
    public void AutoFishing(Action<bool>? succ, Action<ResultCode>? fail) =>
        GameService.ServerPost<MsgUserMatchAutoFishResult>(ServerApi.SERVER_API_MATCH_FISH_AUTO_FISH, null, reply =>
        {
            var has_started = _OnFishStartSucc(reply.state, reply.match_hook, reply.fish_match, reply.bait_info);
            // The start has already unpacked the same hook; the result of the stop goes on top of
            // it, and only if the cast began.
            if (has_started) Match_Hook.UnpackFishOverResult(reply.result_state, reply.match_hook);
            FishManager.Instance.UnapckFishOpr(reply.fish_opr);
            succ?.Invoke(has_started);
        }, OnFailure.Tell(fail));

    public void FishMatchCommit(Action? succ, Action<ResultCode>? fail)
    {
        // Kept before the request, because the reply overwrites the hook and the tracking below
        // needs the fish that was handed in.
        var fish_id = Match_Hook.Fish_ID;
        GameService.PostOnce<MsgUserMatchCommit>(ServerApi.SERVER_API_MATCH_FISH_COMMIT, null, reply =>
        {
            Match_Hook.Unpack(reply.match_hook);
            Match_Model.Unpack(reply.fish_match);
            // Must be set before the event, on which the main dialog compares it with the rank
            // shown last.
            My_Rank = reply.rank;
            TADataSubmitUtils.SendFishMatchCommit(fish_id);
            ClientEventManager.Instance.Update(ClientEventDef.FISH_MATCH_COMMIT_FISH);
            succ?.Invoke();
        }, OnFailure.Tell(fail));
    }

    public void FetchFishchWeather(Action? succ, Action? fail) => AskWeather(ServerApi.SERVER_API_FISH_MATCH_FETCH_WEATHER, succ, OnFailure.Tell(fail));

    /// <summary>Nothing is sent, and nobody called, unless the match is running.</summary>
    public void RefreshFishchWeather(Action? succ, Action? fail)
    {
        var old_id = Match_Weather.Id;
        // The old id is read above because the new weather is unpacked before the callbacks run.
        // These are joined with +, so tracking comes first and then succ, which may be null.
        if (!Match_Season.Is_Sesason_Open) Prompt.AutoAlert(Lang.Get("FISH_MATCH_OVER"));
        else AskWeather(ServerApi.SERVER_API_FISH_MATCH_REFRESH_WEATHER, (() => TADataSubmitUtils.SendFishMatchRefreshWeather(old_id, Match_Weather.Id)) + succ,
            OnFailure.CatchUp(() => FetchFishchWeather(null, null), fail));
    }

    bool _OnFishStartSucc(FishStartState state, MsgUserFishMatchHook? hook, MsgUserFishMatch? standing, MsgUserFishBait? bait)
    {
        // On a hook state error the server's hook is taken as well, so that the client goes on
        // from the state that the server has.
        if (state is FishStartState.SUCC or FishStartState.POWER_HOOK_STATE_ERROR) Match_Hook.Unpack(hook);
        Match_Model.Unpack(standing); // also when a fish waits: the power that it has cost may have got lost with an answer
        if (state == FishStartState.SUCC) FishManager.Instance.UnpackFishBait(bait);
        return FishManager.HasStarted(state);
    }

    void _OnFishOverSucc(MsgUserFishMatchOverResult reply)
    {
        FishManager.Instance.UnapckFishOpr(reply.fish_opr);
        Match_Hook.UnpackFishOverResult(reply.result_state, reply.match_hook);
        if (reply.state == FishOverState.POWER_HOOK_STATE_ERROR) Prompt.AutoAlert(Lang.Get("FISH_STATE_ERROR"));
        // Read after unpacking: the fish's id for a catch, 0 if nothing was hooked, -1 for other
        // results. Without a result nothing is sent.
        if (reply.result_state != FishResultState.NONE) TADataSubmitUtils.SendFishMatchFinish(Match_Hook.IsGain() ? Match_Hook.Fish_ID : Match_Hook.IsNotHook() ? 0 : -1);
    }

    void AskWeather(string path, Action? succ, GameService.LocalFailCallBack fail) => GameService.PostOnce<MsgUserFishWeather>(path, null, reply =>
    {
        _UnpackMatchWeather(reply);
        succ?.Invoke();
    }, fail);

    void _UnpackMatchWeather(MsgUserFishWeather? msg)
    {
        // A missing message keeps the old weather and raises no event.
        if (msg is null) return;
        Match_Weather.Unpack(msg);
        ClientEventManager.Instance.Update(ClientEventDef.FISH_MATCH_UPDATE_FISH_WEATHER);
    }
}
