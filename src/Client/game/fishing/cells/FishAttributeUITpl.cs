/*
 * Fills one row with a name, a value and an arrow. The overloads for a GameProperty turn the
 * number into text and go through Show, which also sets the arrow; the plain ones leave the arrow
 * as it is.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A name and a value: an attribute of a fish, or what a bait does for a type.</summary>
public sealed class FishAttributeUITpl : FishAttributeUITplGen, IPropertyUITpl
{
    public void UpdateView(int fish_type_id, string value) => UpdateView(FishTypeConfig.Get(fish_type_id)?.name ?? "", value);

    public void UpdateView(string name, string value) => (c_text_name.Text, c_text_value.Text) = (name, value);

    public void UpdateView(GameProperty attribute_type, int value, int show_up) => Show(attribute_type, NumberText.Of(value), show_up);

    public void UpdateView(GameProperty property, float value, bool is_percent, int show_up) => Show(property, MainPropertyUITpl.Percent(value), show_up);

    /// <summary>
    /// 1 shows the up arrow and -1 the down arrow; any other number hides both.
    /// </summary>
    public void UpdateArrow(int show_up) => (c_image_up.GameObject.Active, c_image_down.GameObject.Active) = (show_up == 1, show_up == -1);

    /// <summary>
    /// Clears the arrow of an earlier use, as the plain overloads would not.
    /// </summary>
    protected override void WhenEnabled() => UpdateArrow(0);

    void Show(GameProperty property, string value, int show_up)
    {
        UpdateView(Lang.Get(property.ToString()), value);
        UpdateArrow(show_up);
    }
}

public sealed class FishAttributeUITplPool : CellPool<FishAttributeUITpl, FishAttributeUITplPool>;
