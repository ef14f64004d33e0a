/*
 * Lists the properties that the kept fish add, one pooled row each. IsGiven picks the properties
 * with a sum above zero and Draw fills their rows. Both split at DEFENSE: up to it the base sums
 * are read, beyond it the extra ones.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What all kept fish give to the hero together.</summary>
public sealed partial class FishBookAttrUIDialog : FishBookAttrUIDialogGen
{
    readonly List<CommonBookAttrUITpl> _attr_item_list = [];

    static FishManager Fishing => FishManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_unlock_num.Text = Lang.Get("RELIC_BOOK_UNLOCK_NUM", "{0}", FishBookUIDialog.Found);
        CommonBookAttrUITplPool.Instance.Fill(_attr_item_list, c_content_property.Transform, Enum.GetValues<GameProperty>().Where(IsGiven), Draw);
        // The list holds the rows just filled, so an empty one means that nothing is given.
        c_text_none.GameObject.Active = _attr_item_list.Count == 0;
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The rows belong to a shared pool and go back when the dialog hides.
        CommonBookAttrUITplPool.Instance.Despawn(_attr_item_list);
    }

    static bool IsGiven(GameProperty property) => property switch
    {
        GameProperty.NONE or GameProperty.DESPOTIC or GameProperty.IGNORE_DESPOTIC or GameProperty.GAME_PROPERTY_MAX => false,
        <= GameProperty.DEFENSE => Fishing.GetFishBaseProperty(property) > 0,
        _ => MathUtil.CompareTo(Fishing.GetFishExtraProperty(property), 0) > 0,
    };

    static void Draw(CommonBookAttrUITpl row, GameProperty property)
    {
        row.GameObject.Name = $"FishAddItem-{property}";
        // This split has to match the one in IsGiven, or a row would show a sum that was not the
        // one tested.
        if (property <= GameProperty.DEFENSE) row.UpdateViewWithColor(property, Fishing.GetFishBaseProperty(property), 0, true);
        else row.UpdateViewWithColor(property, Fishing.GetFishExtraProperty(property), false, 0, true);
    }
}
