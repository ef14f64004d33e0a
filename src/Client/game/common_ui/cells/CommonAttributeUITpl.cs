/*
 * Writes an attribute's name and value into a cell, and shows an arrow up or down after a
 * comparison. The Init methods differ in how they read the value: as a plain number, as a
 * percentage or as a scaled rate. The pool hides a cell when it is given back, and the cell shows
 * itself again when it is enabled.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute and its value, with an arrow when it is compared.</summary>
public class CommonAttributeUITpl : CommonAttributeUITplGen
{
    public void InitView(int value) => c_text_value.Text = NumberText.Of(value);

    /// <summary>
    /// The type of the argument chooses the form: an int lands here and stays a plain number, a
    /// float takes the overload below and gets a percent sign.
    /// </summary>
    public void InitView(GameProperty attribute_type, int value)
    {
        c_text_name.Text = Lang.Get(attribute_type.ToString());
        InitView(value);
    }

    /// <param name="value">In hundredths.</param>
    public void InitView(GameProperty attribute_type, float value)
    {
        c_text_name.Text = Lang.Get(attribute_type.ToString());
        c_text_value.Text = Percent(value);
    }

    /// <summary>The value as the server sends it: rates become percentages.</summary>
    public void InitViewUnscale(GameProperty attribute_type, int value) => InitViewUnscale(attribute_type, value, Lang.Get(attribute_type.ToString()));

    public void InitViewUnscale(GameProperty attribute_type, int value, string attribute_name)
    {
        c_text_name.Text = attribute_name;
        // The scale only chooses the form; the rate itself is in ten-thousandths, so 1250 becomes
        // 12.5 and a percent sign. Without the cast the integer division would give 0.
        if (GameConst.GetScale(attribute_type) != 1) c_text_value.Text = Percent((float)value / 10000 * 100);
        else InitView(value);
    }

    public void InitExtraView(int value, string attribute_name, int scale)
    {
        c_text_name.Text = attribute_name;
        c_text_value.Text = Percent((float)value / scale);
    }

    /// <summary>
    /// Equal values show no arrow.
    /// </summary>
    public void UpdateCompare(int equip_value, int candidate_value) => ShowArrows(equip_value < candidate_value, candidate_value < equip_value);

    /// <summary>Nothing to compare with: any value is better.</summary>
    public void UpdateCompare() => ShowArrows(true, false);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (!IsShow()) SetVisible(true);
    }

    /// <summary>
    /// The Init methods leave the arrows alone, so a reused cell would otherwise keep those of its
    /// last comparison.
    /// </summary>
    protected override void OnHide() => ShowArrows(false, false);

    internal static string Percent(float value) => NumberText.Of(value) + "%";

    void ShowArrows(bool up, bool down)
    {
        c_image_up.GameObject.SetActiveIfNeeded(up);
        c_image_down.GameObject.SetActiveIfNeeded(down);
    }
}

public sealed class CommonAttributeUITplPool : CellPool<CommonAttributeUITpl, CommonAttributeUITplPool>
{
    public override void Despawn(CommonAttributeUITpl? component, Transform? pool_parent = null)
    {
        base.Despawn(component, pool_parent);
        if (component.IsAlive()) component.SetVisible(false);
    }
}
