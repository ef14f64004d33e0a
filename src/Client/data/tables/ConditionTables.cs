using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Vantrel;

/// <summary>A condition that the server watches. The client only words it.</summary>
public sealed class ConditionCheckConfig : ConfigRow<int, ConditionCheckConfig, ConditionCheckConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="CheckConditionType"/>.</summary>
    [Col(1)] public int check_type { get; set; }
    /// <summary>Numbers joined by "|".</summary>
    [Col(2)] public string param { get; set; } = "";
    /// <summary>A sentence with places for the numbers; filled in once the table is there.</summary>
    [Col(3)] public string description { get => Localised(ref field, 3); set; } = "";

    public List<int> All_Check_Datas { get; private set; } = [];

    /// <summary>The last number is the goal; 0 when there is none.</summary>
    [Spare] public int GetRequireProgress() => All_Check_Datas.LastOrDefault();

    public void Init()
    {
        All_Check_Datas = description == "" ? [] : Utils.SplitInt(param, '|');
        description = ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, description, All_Check_Datas);
    }
}

public sealed class ConditionCheckConfigManager() : ConfigTable<int, ConditionCheckConfig, ConditionCheckConfigManager>("cfg_condition_check")
{
    /// <summary>For tables that join a condition's numbers by "#". A part that is no number is an error of the table.</summary>
    public static List<int> ReadParams(string param) => [.. param.Split('#').Select(x => int.Parse(x, CultureInfo.InvariantCulture))];

    /// <param name="desc">In the player's language.</param>
    public static string GetConditonDes(CheckConditionType condition_type, string desc, List<int> param_list) => (condition_type, param_list) switch
    {
        (CheckConditionType.Condition_Adventure_Pass, [var stage, ..]) => Fill(desc, AdventureManager.GetAdventureStr(stage)),
        (CheckConditionType.Condition_Equip_Quality_level, [0, var quality, ..]) => Fill(Lang.Get("Condition_Equip_Quality_No_level"), NameOf(quality)),
        (CheckConditionType.Condition_Equip_Quality_level, [var level, var quality, ..]) => Fill(desc, NumberText.Of(level), NameOf(quality)),
        (CheckConditionType.Condition_Get_Title, [var id, ..]) => Fill(desc, TitleConfig.Get(id)?.name),
        (CheckConditionType.Condition_Get_Quality_Partner, [var quality, ..]) => Fill(desc, Lang.Get(((QualityType)quality).ToString())),
        (CheckConditionType.Condition_Have_Fight_Bounty_Boss or CheckConditionType.Condition_Have_Win_Bounty_Boss, [var id, ..]) =>
            Fill(desc, BountyBossConfig.Get(id)?.name),
        (CheckConditionType.Condition_Equip_Quality_level, _) => desc,
        _ => Fill(desc, [.. param_list.Select(x => NumberText.Of(x))]),
    };

    /// <param name="desc">In the player's language.</param>
    public static string GetConditonDes(CheckSingleConditionType condition_type, string desc, List<int> param_list) => (condition_type, param_list) switch
    {
        (CheckSingleConditionType.Hero_Board_Section, [var id, ..]) => Fill(desc, HeroboardSectionConfig.Get(id)?.Des),
        _ => Fill(desc, [.. param_list.Select(x => NumberText.Of(x))]),
    };

    protected override void OnConfigLoaded(int key, ConditionCheckConfig row) => row.Init();

    static string NameOf(int quality) => Lang.Get(Enum.GetName((QualityType)quality));

    /// <summary>What is null keeps its place in the sentence.</summary>
    public static string Fill(string text, params string?[] values)
    {
        for (var i = 0; i < values.Length; i++)
            if (values[i] is { } value) text = text.Replace($"{{param{i + 1}}}", value);
        return Lang.Inflect(text);
    }
}
