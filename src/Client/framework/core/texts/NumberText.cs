using System;
using System.Globalization;
using ServerCommon;

namespace Corvel;

/// <summary>
/// Numbers as players read them, with the marks of their language: "12,000", "0,5%". Seven significant digits, fifteen for doubles,
/// no exponent and no zeros at the end. What is stored or sent, ids and the numbers of stages do not come here.
/// </summary>
public sealed class NumberText : IFormatProvider, ICustomFormatter
{
    const string ALL_DIGITS = "0.##################################################";

    /// <summary>For composite texts: "{0}" obeys, "{0:F1}" does what it says.</summary>
    public static readonly NumberText Provider = new();

    NumberText() { }

    /// <summary>Whole numbers keep every digit. Without this form they would be taken for floats.</summary>
    public static string Of(long value) => Mark(value.ToString(CultureInfo.InvariantCulture));

    public static string Of(float value) => Mark(Plain(value.ToString("G7", CultureInfo.InvariantCulture)));

    public static string Of(double value) => Mark(Plain(value.ToString("G15", CultureInfo.InvariantCulture)));

    /// <summary>With so many decimals as the format says: "0.##", "F1".</summary>
    public static string Of(double value, string format) => Mark(value.ToString(format, CultureInfo.InvariantCulture));

    /// <summary>The text form of anything; nothing for null.</summary>
    public static string Of(object? value) => value switch
    {
        float number => Of(number),
        double number => Of(number),
        int or long or decimal => Mark(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture)),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value?.ToString() ?? "",
    };

    public object? GetFormat(Type? formatType) =>
        formatType == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
        !string.IsNullOrEmpty(format) && arg is IFormattable number ? Mark(number.ToString(format, CultureInfo.InvariantCulture)) : Of(arg);

    static string Mark(string number)
    {
        if (number.Contains('.')) number = FightPowerFormatConfig.Get(Lang.getLangType().ToString())?.FixSymbol(number) ?? number;
        var (start, end) = (number.StartsWith('-') ? 1 : 0, number.AsSpan().IndexOfAny('.', ','));
        for (var i = (end < 0 ? number.Length : end) - 3; i > start; i -= 3) number = number.Insert(i, Lang.getLangType() == LanguageType.DE ? "." : ",");
        return number;
    }

    static string Plain(string text) => text switch
    {
        "-0" => "0",
        _ when text.Contains('E') => double.Parse(text, CultureInfo.InvariantCulture).ToString(ALL_DIGITS, CultureInfo.InvariantCulture),
        _ => text,
    };
}
