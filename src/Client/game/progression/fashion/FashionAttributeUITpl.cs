/*
 * Writes one attribute line for FashionAttributeList, with a translated name and a value in a
 * single text. InitView takes whole numbers and InitView_2 fractions, while InitExtra and
 * InitIgnore set a group's name before a percentage.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>An attribute and its value in one line. Rates come in percent.</summary>
public sealed class FashionAttributeUITpl : FashionAttributeUITplGen
{
    /// <summary>
    /// 0.004 gets no sign, 0.01 a plus, and a value below 0 a minus.
    /// </summary>
    public static string GetSign(float value) => value > 0.005f ? "+" : value < 0 ? "-" : "";

    /// <summary>
    /// The sign is put before the absolute value, so a minus isn't written twice. The cast to long
    /// keeps Math.Abs from overflowing on the lowest int.
    /// </summary>
    public void InitView(GameProperty attribute, int value, bool show_sign) =>
        c_text_name.Text = $"{Lang.Get(attribute.ToString())}   {(show_sign ? GetSign(value) + NumberText.Of(Math.Abs((long)value)) : NumberText.Of(value))}";

    public void InitView_2(GameProperty attribute, float value, bool show_sign) =>
        c_text_name.Text = $"{Lang.Get(attribute.ToString())}    {(show_sign ? GetSign(value) + NumberText.Of(Math.Abs(value)) : NumberText.Of(value))}";

    /// <summary>What all six chances gain.</summary>
    public void InitExtra(float value, bool show_sign) => ShowGroup("ALL_EXTRA_ATTACK_PROPERTY", value, show_sign);

    /// <summary>What all six resistances gain.</summary>
    public void InitIgnore(float value, bool show_sign) => ShowGroup("ALL_EXTRA_DEFENSE_PROPERTY", value, show_sign);

    void ShowGroup([TextKey] string name, float value, bool show_sign) =>
        c_text_name.Text = $"{Lang.Get(name)}   {(show_sign && value >= 0 ? "+" : "")}{NumberText.Of(value)}%";
}

public sealed class FashionAttributeUITplPool : CellPool<FashionAttributeUITpl, FashionAttributeUITplPool>;
