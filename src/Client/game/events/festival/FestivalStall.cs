using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>The manager of one kind of stall.</summary>
public interface IFestivalStall
{
    void PullData(int sub_festivity_id, Action? action);

    bool GetRedDot(int sub_festivity_id);

    void OpenDialog(int sub_festivity_id, FestivityParentType parent_type);
}

/// <summary>What the dialogs of festivals and stalls open with.</summary>
/// <param name="type">The kind of stall that a link leads to.</param>
public sealed record FestivityParam(int id, FestivityType? type = null);

public static class FestivalStall
{
    public static IFestivalStall? Of(int sub_festivity_id) => SubFestivityConfig.Get(sub_festivity_id)?.Kind switch
    {
        FestivityType.ActivityChallenge => ActivityChallengeManager.Instance,
        FestivityType.Hoard => HoardManager.Instance,
        FestivityType.Gift => FestivityGiftManager.Instance,
        FestivityType.SuperWorthShop => FestivitySuperWorthShopManager.Instance,
        FestivityType.NewActivityChallenge => NewActivityChallengeManager.Instance,
        _ => null,
    };

    public static bool HasRedDot(int sub_festivity_id) => Of(sub_festivity_id)?.GetRedDot(sub_festivity_id) == true;

    /// <summary>Shows a stall's time left, and closes its dialog at the end.</summary>
    public static void CloseAtEnd(this Countdown countdown, int sub_festivity_id, UIDialog dialog)
    {
        if (FestivityManager.Instance.GetMsgSubActivity(sub_festivity_id) is { } stall) countdown.Start(stall.finish_time, dialog.CloseDialog);
    }
}

/// <summary>What the server last said about each stall of one kind, with its badge.</summary>
/// <param name="is_lit">Something waits in it.</param>
public sealed class Stalls<TRecord>(string path, string event_key, Func<TRecord, bool> is_lit) where TRecord : class
{
    readonly Dictionary<int, Mirror<TRecord>> _stalls = [];
    readonly HashSet<int> _lit = [];

    public Mirror<TRecord> this[int sub_festivity_id] => _stalls.TryGetValue(sub_festivity_id, out var stall) ? stall
        : _stalls[sub_festivity_id] = new(path, event_key, x => Judge(sub_festivity_id, x), () => new() { ["sub_festivity_id"] = sub_festivity_id });

    public bool IsLit(int sub_festivity_id) => _lit.Contains(sub_festivity_id);

    public void Light(int sub_festivity_id) => _lit.Add(sub_festivity_id);

    /// <summary>Every badge anew.</summary>
    public void Judge()
    {
        foreach (var (id, stall) in _stalls)
            if (stall.Latest is { } record) Judge(id, record);
    }

    public void Clear()
    {
        _stalls.Clear();
        _lit.Clear();
    }

    /// <summary>The festival's cards hear of a badge that is lit.</summary>
    void Judge(int sub_festivity_id, TRecord record)
    {
        _lit.Remove(sub_festivity_id);
        if (!is_lit(record)) return;
        Light(sub_festivity_id);
        ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_MAIN_UPDATE_VIEW);
    }
}
