/*
 * Describes an item and lists the possible contents from its reward pools. A parameter that is not
 * a ThingBase closes the dialog again at once.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>A box, and everything that may be in it. Opened with the item.</summary>
public sealed partial class CommonItemInfoUIDialog : CommonItemInfoUIDialogGen
{
    ThingBase? _thing;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not ThingBase thing)
        {
            CloseDialog();
            return;
        }
        _thing = thing;
        c_text_name.Text = thing.GetName();
        c_item_quality.SetImage(thing.GetQualityBg());
        c_image_icon.SetImage(thing.GetIcon());
        c_text_description.Text = thing.GetDesc();
        // An item without a property row has no pools, so only its description is shown.
        if (StagePropertyConfig.Get(thing.Id) is not { } row) return;
        // The pools are flattened into one list: two pools with two and three single rewards give
        // five cells. A reward found in both appears twice, and an unknown pool adds nothing.
        var contents = new List<ThingBase>();
        foreach (var pool in row.Reward_Pools)
            foreach (var reward in StagePropertyRewardPoolItemConfig.Manager.GetPoolRewardsCofigs(pool) ?? []) contents.AddRange(reward.Rewards);
        c_scroll_things.Source = CommonItemUITplPrefabSource.Instance;
        (c_scroll_things.Count, c_scroll_things.Records) = (contents.Count, contents);
        c_scroll_things.Refill();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scroll_things.Clear();
    }
}
