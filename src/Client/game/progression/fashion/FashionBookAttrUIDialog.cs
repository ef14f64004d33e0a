/*
 * Lists the summed attributes of the whole wardrobe. On show, Totals adds up both halves and the
 * pool fills one row for each property; on hide the rows go back. The sums are taken once per
 * showing and don't follow later changes.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What all unlocked attires and scenes give to the hero together.</summary>
public sealed partial class FashionBookAttrUIDialog : FashionBookAttrUIDialogGen
{
    readonly List<FashionBookAttrUITpl> _attr_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        FashionBookAttrUITplPool.Instance.Fill(_attr_ui_tpls, c_content_property.Transform, Totals(), (row, total) => row.UpdateView(total));
        c_text_empty.GameObject.SetActiveIfNeeded(_attr_ui_tpls.Count == 0);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        FashionBookAttrUITplPool.Instance.Despawn(_attr_ui_tpls);
    }

    static OrderedDictionary<GameProperty, int> Totals()
    {
        // Ordered, so that rows stand in the order in which their properties are first met.
        var totals = new OrderedDictionary<GameProperty, int>();
        // An id without a level row adds nothing. HP of 100 from an attire and 50 from a scene
        // become one total of 150.
        foreach (var half in new IFashionManager[] { FashionAttireManager.Instance, FashionSceneManager.Instance })
            foreach (var (id, level) in half.GetUnlockedDic())
                foreach (var (property, value) in half.GetLevelRow(id, level)?.GetPropertyDictionary() ?? [])
                    totals[property] = totals.GetValueOrDefault(property) + value;
        return totals;
    }
}
