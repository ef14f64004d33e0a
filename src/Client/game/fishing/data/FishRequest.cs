using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

/// <summary>How fishing asks the server: the caller hears of a failure, and the player too, be it a refusal or a lost connection.</summary>
public static class FishRequest
{
    public static void Post<T>(string path, Dictionary<string, object?>? form, Action<T> apply, Action? fail) =>
        GameService.ServerPost(path, form, apply, Loudly(_ => fail?.Invoke()));

    /// <summary>Dropped, without any callback, while the same path is under way.</summary>
    public static void Once<T>(string path, Dictionary<string, object?>? form, Action<T> apply, Action? fail) =>
        GameService.PostOnce(path, form, apply, Loudly(_ => fail?.Invoke()));

    public static GameService.LocalFailCallBack Loudly(Action<ResultCode>? fail) => (code, message) =>
    {
        fail?.Invoke(code);
        if (code is ResultCode.NetError or ResultCode.ClientError) GameService.Toast(code, message);
        return false;
    };

    public static GameService.LocalFailCallBack Silently(Action? fail) => (_, _) =>
    {
        fail?.Invoke();
        return true;
    };

    /// <summary>Whether a cast has begun; if not, the player is told why.</summary>
    public static bool HasStarted(FishStartState state)
    {
        if (state == FishStartState.POWER_HOOK_STATE_ERROR) Prompt.AutoAlert(Lang.Get("FISH_STATE_ERROR"));
        if (state == FishStartState.POWER_NOT_ENOUGH) Prompt.AutoAlert(Lang.Get("FISH_POWER_NOT_ENOUGH"));
        if (state == FishStartState.POOL_NOT_UNLOCK) Prompt.AutoAlert(Lang.Get("FISH_POOL_NOT_UNLOCK"));
        return state == FishStartState.SUCC;
    }
}
