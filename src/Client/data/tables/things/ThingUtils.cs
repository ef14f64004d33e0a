using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Lists of items.</summary>
public static class ThingUtils
{
    /// <summary>Lets every item of a grant do what its kind does when it arrives.</summary>
    public static void Give(MsgThingArrayResult? msg, bool showHint)
    {
        foreach (var text in msg?.thing_param_list ?? [])
        {
            if (ThingFactory.Parse(text) is not { } thing) continue;
            thing.Give(showHint);
            if (msg!.reason_id == ReasonId.FARM_CROP_COLLECT) TADataSubmitUtils.SendCollectFarmCrop((int)thing.Type, thing.Id, thing.Count);
        }
    }

    /// <summary>Tells where to get more of a currency.</summary>
    public static void ShowGetWay(MoneyType type)
    {
        if (MoneyConfig.Get((int)type) is not null) ShowGetWay(ThingType.MONEY, (int)type);
    }

    /// <summary>Too little of the currency sends nothing, and tells where to get more.</summary>
    public static void PayOrShowWay(MoneyType type, int price, Action request)
    {
        if (UserMoneyManager.Instance.IsEnough(type, price)) request();
        else ShowGetWay(type);
    }

    public static void ShowGetWay(ThingBase price)
    {
        if (price.Type == ThingType.FARM_RESOURCE) ShowGetWay((FarmResourceType)price.Id);
        else ShowGetWay((MoneyType)price.Id);
    }

    public static void ShowGetWay(FarmResourceType type)
    {
        if (FarmResourceConfig.Get((int)type) is not null) ShowGetWay(ThingType.FARM_RESOURCE, (int)type);
    }

    /// <summary>For kinds of items as a whole.</summary>
    public static void ShowGetWay(ThingType type, int id, int count)
    {
        if (ThingGetwayConfig.Get((int)type) is not null) CommonItemGetWayUIDialog.Instance?.ShowThingGetway(type, id, count);
    }

    static void ShowGetWay(ThingType type, int subkind) =>
        PopUpManager.Instance.AddPopUp(CommonItemGetWayUIDialog.Instance, new { thing_type = type, subkind_type = subkind });

    /// <summary>Each item once, in the order of their first places. The counts grow in the items that were handed over.</summary>
    public static List<ThingBase> Merge(List<ThingBase> thing_param_list)
    {
        var merged = new List<ThingBase>();
        Merge(merged, thing_param_list);
        return merged;
    }

    public static void Merge(List<ThingBase> thing_list, ThingBase thing)
    {
        if (!thing_list.Exists(x => x.Merge(thing))) thing_list.Add(thing);
    }

    public static void Merge(List<ThingBase> thing_list, List<ThingBase> things)
    {
        foreach (var thing in things) Merge(thing_list, thing);
    }
}
