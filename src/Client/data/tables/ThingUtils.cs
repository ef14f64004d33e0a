using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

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
