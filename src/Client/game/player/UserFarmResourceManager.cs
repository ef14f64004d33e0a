/*
 * Keeps the farm's resource totals as the server reports them, and sees purchases of more through
 * from start to end. Initialize fills the table silently; later pushes come through
 * UpdateResources, which sends a single event for the whole batch. OnBuyStart asks the guard
 * whether a purchase may begin, and OnBuySucc and OnBuyFail both end it.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>What the farm is built and fed with, and the purchases of more.</summary>
[Buys(PayType.PAY_TYPE_FARM_SHOP)]
public sealed class UserFarmResourceManager : GameSingleton<UserFarmResourceManager>, IGameSingleton, IBuyManager
{
    readonly Dictionary<FarmResourceType, long> _res_dic = [];
    readonly PurchaseGuard _guard = new();

    public void Initialize(List<MsgUserFarmResource> records)
    {
        Clear();
        records.ForEach(x => UpdateResource(x, false));
    }

    public void UpdateResources(List<MsgUserFarmResource>? records)
    {
        if (records is null) return;
        records.ForEach(x => UpdateResource(x, false));
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_FARM_RESOURCE);
    }

    /// <summary>The record holds the new total.</summary>
    public void UpdateResource(MsgUserFarmResource record, bool need_event)
    {
        _res_dic[record.type] = record.count;
        if (need_event) ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_FARM_RESOURCE);
    }

    /// <summary>
    /// A type the server has not reported reads as 0.
    /// </summary>
    public long GetFarmResource(FarmResourceType type) => _res_dic.GetValueOrDefault(type);

    public bool IsEnough(FarmResourceType type, long cost) => GetFarmResource(type) >= cost;

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuySucc(MsgBuyResult result)
    {
        // A result that is no number marks no supply as bought, yet the event still goes out and
        // the guard still ends.
        if (int.TryParse(result.param, out var id)) FarmManager.Instance.Bought_Supplies.Add(id);
        ClientEventManager.Instance.Update(ClientEventDef.FARM_BUY_RESOURCE_SUCCESS, result.param);
        _guard.End();
    }

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void Clear()
    {
        _res_dic.Clear();
        _guard.Clear();
    }
}
