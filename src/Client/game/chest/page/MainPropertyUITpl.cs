using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute in a list: its name, its value, and an arrow when it changes.</summary>
public sealed class MainPropertyUITpl : MainPropertyUITplGen, IPropertyUITpl
{
    public void UpdateView(GameProperty attribute_type, int value, int show_up)
    {
        c_text_name.Text = Lang.Get(attribute_type.ToString());
        c_text_value.Text = NumberText.Of(value);
        ShowArrows(show_up);
    }

    /// <param name="property"></param>
    /// <param name="value">As a fraction.</param>
    /// <param name="is_percent">Adds to another attribute by so much of it.</param>
    /// <param name="show_up"></param>
    public void UpdateView(GameProperty property, float value, bool is_percent, int show_up)
    {
        UpdateView(Lang.Get(property + (is_percent ? "_PERCENT" : "")), value);
        ShowArrows(show_up);
    }

    /// <param name="name">As it is shown.</param>
    /// <param name="value">As a fraction.</param>
    public void UpdateView(string name, float value)
    {
        c_text_name.Text = name;
        c_text_value.Text = Percent(value);
    }

    protected override void WhenEnabled() => ShowArrows(0);

    /// <summary>0.125 is "12.5%". Halves go to the even neighbour, as on the server.</summary>
    internal static string Percent(float value) => NumberText.Of((float)Math.Round((double)(value * 100), 2)) + "%";

    void ShowArrows(int show_up)
    {
        c_image_up.GameObject.SetActiveIfNeeded(show_up == 1);
        c_image_down.GameObject.SetActiveIfNeeded(show_up == -1);
    }
}
