/*
 * Shows the result of a summon from the values named summon_result and is_guarantee in its
 * parameter. The cells live in _common_item_list, which is filled on show and cleared on hide.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>The shards that the spring has brought up, one cell each.</summary>
public sealed partial class RelicSummonResultUIDialog : RelicSummonResultUIDialogGen
{
    readonly List<CommonItemUITpl> _common_item_list = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var ids = Utils.GetObjectValue(param, "summon_result") as List<int> ?? [];
        c_panel_bonus_award.GameObject.SetActiveIfNeeded(Utils.GetObjectValue(param, "is_guarantee") is true);
        RelicLook.ShowGift(t_extra_reward);
        // Ids without a config row or fragment are dropped, so there can be fewer cells than ids.
        AwardGrid.Fill(c_panel_award, _common_item_list, [.. ids.Select(x => RelicInfoConfig.Get(x)?.GetFragment()).OfType<ThingBase>()]);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_item_list);
    }
}
