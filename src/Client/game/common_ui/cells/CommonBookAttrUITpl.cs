/*
 * Shows an attribute in one of two panels, white or blue. The WithColor methods store the colour
 * first and then call the virtual UpdateView, which formats the value and draws through Show.
 * Calling UpdateView directly draws in the colour stored last.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute in a collection: white, or blue for what stands out.</summary>
public class CommonBookAttrUITpl : CommonBookAttrUITplGen, IPropertyUITpl
{
    bool _show_blue;

    public void UpdateViewWithColor(GameProperty attribute_type, int value, int show_up, bool show_blue)
    {
        _show_blue = show_blue;
        UpdateView(attribute_type, value, show_up);
    }

    public virtual void UpdateView(GameProperty attribute_type, int value, int show_up) => Show(attribute_type, NumberText.Of(value));

    /// <summary>
    /// The value is a fraction: 0.0567 is multiplied by 100 and rounded to two places, 5.67, before
    /// the percent sign is added.
    /// </summary>
    public void UpdateViewWithColor(GameProperty property, float value, bool is_percent, int show_up, bool show_blue)
    {
        _show_blue = show_blue;
        UpdateView(property, value, is_percent, show_up);
    }

    /// <param name="value">A rate, whatever is said beside it.</param>
    public virtual void UpdateView(GameProperty property, float value, bool is_percent, int show_up) =>
        Show(property, CommonAttributeUITpl.Percent(MathF.Round(value * 100, 2)));

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // White is the state to start from, so a reused cell does not inherit blue. A colour must
        // therefore be given after the cell is enabled.
        _show_blue = false;
    }

    void Show(GameProperty property, string value)
    {
        // One panel is shown at a time, and only its texts are written; the hidden one keeps its
        // old ones.
        c_panel_blue.GameObject.SetActiveIfNeeded(_show_blue);
        c_panel_white.GameObject.SetActiveIfNeeded(!_show_blue);
        (_show_blue ? c_text_attr_name_blue : c_text_attr_name).Text = Lang.Get(property.ToString());
        (_show_blue ? c_text_attr_number_blue : c_text_attr_number).Text = value;
    }
}

public sealed class CommonBookAttrUITplPool : CellPool<CommonBookAttrUITpl, CommonBookAttrUITplPool>;
