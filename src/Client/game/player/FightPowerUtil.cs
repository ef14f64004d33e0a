using System;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>The one number that says how strong somebody is, and how it is written.</summary>
public static class FightPowerUtil
{
    public static long CalcFightPower(IPropertyProvider provider) => ConvertToLong(FightPower.Of(provider, static (who, x) => who.GetProperty(x)));

    public static long ConvertToLong(float value) => MathUtil.FloorToLong(value);

    /// <summary>What the player would gain by wearing one piece instead of another; below 0 for a loss.</summary>
    public static long CalcReplaceEquipmentAddFightPower(Equipment? wear, Equipment? replace)
    {
        if (User.Instance.Property_Manager is not { } present) return 0;
        var calculator = new FightPowerCalculator(present);
        var before = calculator.CalcFightPower();
        calculator.WearEquipment(wear, false);
        calculator.WearEquipment(replace, true);
        return calculator.CalcFightPower() - before;
    }

    /// <summary>In the player's language: "128.46K".</summary>
    public static string FormatFightPower(long fight_power, int decimal_num, bool show_symbol) => FormatNumber(fight_power, decimal_num, show_symbol, Lang.getLangType());

    /// <param name="fight_power"></param>
    /// <param name="decimal_num">Decimals, at most.</param>
    /// <param name="show_symbol">With a plus before it.</param>
    /// <param name="lang_type">Decides about units and the decimal mark.</param>
    /// <param name="min_format_num">Smaller numbers are written in full; 0: none.</param>
    public static string FormatNumber(long fight_power, int decimal_num, bool show_symbol, LanguageType lang_type, long min_format_num = 0)
    {
        if (min_format_num > 0 && fight_power < min_format_num) return NumberText.Of(fight_power);
        var row = GetFormatConfig(lang_type);
        var (number, steps, step) = ((float)fight_power, -1, row?.GetUnitValue() ?? 0);
        for (; step > 1 && number >= step; steps++) number /= step;
        // What has no unit is whole and keeps every digit.
        var digits = steps < 0 ? NumberText.Of(Math.Abs((decimal)fight_power)) : NumberText.Of(MathF.Round(number, decimal_num)) + row!.GetUnitNameWithIndex(steps);
        var text = (fight_power < 0 ? "-" : show_symbol ? "+" : "") + digits;
        return row?.FixSymbol(text) ?? text;
    }

    /// <summary>English for a language that has none; null when that is missing too.</summary>
    public static FightPowerFormatConfig? GetFormatConfig(LanguageType lang_type) =>
        FightPowerFormatConfig.Get(lang_type.ToString()) ?? FightPowerFormatConfig.Get(nameof(LanguageType.EN));
}
