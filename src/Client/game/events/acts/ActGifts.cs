using System;
using System.Collections.Generic;
using Corvel;

/// <summary>Which packs of an event are taken, and whether one is being bought.</summary>
/// <param name="event_key">Says that a pack is taken.</param>
public sealed class ActGifts(string event_key)
{
    readonly PurchaseGuard _guard = new();
    HashSet<int> _buy_record = [];
    bool _need_pull_cfgs = true;

    /// <summary>What the packs hold is asked for once a run.</summary>
    public int Pull_Cfg => _need_pull_cfgs ? 1 : 0;

    public bool CanBuy(int gift_id) => !_buy_record.Contains(gift_id);

    public void Unpack(string buy_record_infos, bool has_cfgs) => (_buy_record, _need_pull_cfgs) = ([.. Utils.SplitInt(buy_record_infos, '|')], _need_pull_cfgs && !has_cfgs);

    public void Tell(object gift_id) => ClientEventManager.Instance.Update(event_key, gift_id);

    public bool StartPurchase() => _guard.TryStart();

    public void EndPurchase() => _guard.End();

    /// <summary>The next purchase can begin when the pull has ended, well or not.</summary>
    public void Delivered(string gift_id, Action<Action, GameService.LocalFailCallBack> pull) => pull(() =>
    {
        EndPurchase();
        Tell(gift_id);
    }, OnFailure.Tell(EndPurchase));

    public void Clear()
    {
        _buy_record.Clear();
        _guard.Clear();
    }
}
