using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One attribute of the relics' book.</summary>
public sealed class RelicBookAttrUITpl : RelicBookAttrUITplGen
{
    public void UpdateView(KeyValuePair<GameProperty, int> attr_data)
    {
        var (property, value) = attr_data;
        c_text_attr_name.Text = Lang.Get(property.ToString());
        c_text_attr_number.Text = GameConst.GetScale(property) == 1 ? NumberText.Of(value) : MainPropertyUITpl.Percent(value / (float)GameConst.PROPERTY_SCALE);
    }
}

public sealed class RelicBookAttrUITplPool : CellPool<RelicBookAttrUITpl, RelicBookAttrUITplPool>;

/// <summary>The same in the view of another player, where a picture names the attribute.</summary>
public sealed class RelicBasicAttributeUITpl : RelicBasicAttributeUITplGen
{
    public void UpdateView(int value) => c_text_value.Text = NumberText.Of(value);
}
