/*
 * Fills one row with an attribute's name and its value, as a plain number or as a percentage.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute that a book gives, the partners' or the mounts'.</summary>
public sealed class MountBookAttrUITpl : MountBookAttrUITplGen
{
    public void UpdateView(KeyValuePair<GameProperty, int> attr_data) => UpdateView(KeyValuePair.Create(attr_data.Key, (float)attr_data.Value));

    public void UpdateView(KeyValuePair<GameProperty, float> attr_data)
    {
        var (property, value) = attr_data;
        c_text_attr_name.Text = Lang.Get(property.ToString());
        // Properties of scale 1 are shown as they are; the others are divided by PROPERTY_SCALE
        // first, because Percent is given the fraction.
        c_text_attr_number.Text = GameConst.GetScale(property) == 1 ? NumberText.Of(value) : MainPropertyUITpl.Percent(value / GameConst.PROPERTY_SCALE);
    }

    /// <summary>
    /// The value comes already formatted; only the name is looked up, for ATTACK under
    /// "ATTACK_PERCENT".
    /// </summary>
    public void UpdatePercentView(KeyValuePair<GameProperty, string> attr_data) =>
        (c_text_attr_name.Text, c_text_attr_number.Text) = (Lang.Get(attr_data.Key + "_PERCENT"), attr_data.Value);
}

public sealed class MountBookAttrUITplPool : CellPool<MountBookAttrUITpl, MountBookAttrUITplPool>;
