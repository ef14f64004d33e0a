/*
 * Shows one property of the wardrobe's totals as a translated name and a number.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One total of the wardrobe.</summary>
public sealed class FashionBookAttrUITpl : FashionBookAttrUITplGen
{
    public void UpdateView(KeyValuePair<GameProperty, int> total)
    {
        c_text_attr_name.Text = Lang.Get(total.Key.ToString());
        // A scale of 1 prints the number itself; with another scale 1250 becomes 12.5 and gets a
        // percent sign.
        c_text_attr_number.Text = GameConst.GetScale(total.Key) == 1 ? NumberText.Of(total.Value) : NumberText.Of(total.Value / 100.0) + "%";
    }
}

public sealed class FashionBookAttrUITplPool : CellPool<FashionBookAttrUITpl, FashionBookAttrUITplPool>;
