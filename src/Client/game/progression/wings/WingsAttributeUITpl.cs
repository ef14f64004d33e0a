/*
 * Draws one attribute row as a plain number or a percentage. The three Init methods differ only in
 * format and name; Show writes both values and hides the next one when it is missing or unchanged.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute of the wings, and what the next step makes of it.</summary>
public sealed class WingsAttributeUITpl : WingsAttributeUITplGen
{
    /// <summary>
    /// Not 0, because 0 can be a real next value.
    /// </summary>
    public const int NO_NEXT = -1;

    /// <summary>Cut, not rounded.</summary>
    public static string Percent(int value) => $"{value / GameConst.WING_IGNORE_ATTRIBUTE_MULTI}%";

    public void InitView(int current, int next) => Show(current, next, x => NumberText.Of(x));

    public void InitAllExtraView(int current, int next) => Show(current, next, Percent);

    public void InitExtraView(GameProperty type, int current, int next)
    {
        // A type without a config row leaves the row as it was.
        if (WingsTypeConfigManager.Instance.GetWingsTypeConfig(type) is null) return;
        c_text_name.Text = Lang.Get(type.ToString());
        InitAllExtraView(current, next);
    }

    void Show(int current, int next, Func<int, string> text)
    {
        (c_text_current.Text, c_text_next.Text) = (text(current), text(next));
        c_image_change.GameObject.Active = c_image_up.GameObject.Active = c_text_next.GameObject.Active = next != NO_NEXT && next != current;
    }
}
