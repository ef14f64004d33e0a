using System;
using Corvel;

/// <summary>Attributes as texts.</summary>
public static class PropertyUtil
{
    public static string FormatBaseProperty(int value, bool show_symbol) => SignOf(value, show_symbol) + NumberText.Of(show_symbol ? Math.Abs((long)value) : value);

    /// <param name="value">With <paramref name="is_percent"/> a fraction: 0.05 is "5%".</param>
    /// <param name="decimal_num">Decimals, at most.</param>
    /// <param name="is_percent"></param>
    /// <param name="show_symbol">A plus or minus stands before all but 0.</param>
    public static string FormatSpecialProperty(float value, int decimal_num, bool is_percent, bool show_symbol)
    {
        var rounded = MathF.Round(is_percent ? value * 100 : value, decimal_num);
        return SignOf(value, show_symbol) + NumberText.Of(show_symbol ? MathF.Abs(rounded) : rounded) + (is_percent ? "%" : "");
    }

    static string SignOf(float value, bool shown) => !shown || value == 0 ? "" : value > 0 ? "+" : "-";
}
