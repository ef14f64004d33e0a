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

/// <summary>The latest record of each stall of one kind, with its badge.</summary>
public sealed class StallRecords<TRecord> where TRecord : class
{
    readonly Dictionary<int, TRecord> _records = [];
    readonly HashSet<int> _lit = [];

    public TRecord? Get(int sub_festivity_id) => _records.GetValueOrDefault(sub_festivity_id);

    public bool IsLit(int sub_festivity_id) => _lit.Contains(sub_festivity_id);

    public void Light(int sub_festivity_id) => _lit.Add(sub_festivity_id);

    /// <summary>Judges every badge anew.</summary>
    public void Light(Func<TRecord, bool> is_lit)
    {
        foreach (var (id, record) in _records.ToList()) Store(id, record, is_lit(record));
    }

    /// <summary>The festival's cards hear of a badge that is lit.</summary>
    public void Store(int sub_festivity_id, TRecord record, bool lit)
    {
        _records[sub_festivity_id] = record;
        _lit.Remove(sub_festivity_id);
        if (!lit) return;
        Light(sub_festivity_id);
        ClientEventManager.Instance.Update(ClientEventDef.FESTIVITY_MAIN_UPDATE_VIEW);
    }

    public void Clear()
    {
        _records.Clear();
        _lit.Clear();
    }
}
