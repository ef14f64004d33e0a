/*
 * Shows one hero attribute as a row with its present and next value, drawn from a MountAttrData
 * and spawned through MountAttributeUITplPool.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute now and after the next step.</summary>
public sealed record MountAttrData(GameProperty Property, int Now_Val, int Next_Val)
{
    /// <summary>
    /// Marks an attribute without a next step; UpdateView compares with it to choose between
    /// c_panel_max and c_panel_notmax.
    /// </summary>
    public const int NO_NEXT = -1;
}

/// <summary>A row of the training page.</summary>
public sealed class MountAttributeUITpl : MountAttributeUITplGen
{
    public void UpdateView(MountAttrData attr_data)
    {
        var (property, now, next) = attr_data;
        UpdateView(Lang.Get(property.ToString()), NumberText.Of(now), NumberText.Of(next));
        c_text_max.Text = c_text_current.Text;
        c_panel_max.GameObject.Active = next == MountAttrData.NO_NEXT;
        c_panel_notmax.GameObject.Active = next != MountAttrData.NO_NEXT;
        // Equal values hide the arrow and the next number: 120 to 120 shows neither, 120 to 135
        // shows both.
        c_image_up.GameObject.Active = c_image_change.GameObject.Active = c_text_next.GameObject.Active = now != next;
    }

    public void UpdateView(string name, string current, string next) => (c_text_name.Text, c_text_current.Text, c_text_next.Text) = (name, current, next);
}

public sealed class MountAttributeUITplPool : CellPool<MountAttributeUITpl, MountAttributeUITplPool>;
