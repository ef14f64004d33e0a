using System;
using System.Globalization;
using System.Linq;
using Vantrel;
using static Vantrel.CheckConditionType;

namespace Server;

/// <summary>Which deed a table means by the type of a condition.</summary>
public static class Conditions
{
    /// <param name="id">Of the row.</param>
    /// <param name="type">What is asked for, in a lifetime.</param>
    /// <param name="param">The last number is the target. One before it is the kind, such as a gem's level.</param>
    public static Goal GoalOf(int id, CheckConditionType type, string param)
    {
        var numbers = param.Split('|', '#').Select(x => long.Parse(x, CultureInfo.InvariantCulture)).ToList();
        return new(id, DeedOf(type), numbers[^1], numbers.Count > 1 ? (int)numbers[0] : 0) { In_Total = true };
    }

    /// <summary>A count runs in the period of its book.</summary>
    public static Goal GoalOf(int id, CheckSingleConditionType type, long target) => new(id, DeedOf(type), target);

    static Deed DeedOf(CheckConditionType type) => type switch
    {
        Condition_Title_Open_Chest_Time => Deed.OpenChest,
        Condition_Sell_Equipment => Deed.SellPiece,
        Condition_Adventure_Pass => Deed.Stage,
        Condition_Upgrade_Box => Deed.ChestLevel,
        Condition_Compose_Gem_Level => Deed.MergeGem,
        Condition_Gem_Level_Num => Deed.Gems,
        Condition_Gem_Interact_Level => Deed.GemHarmony,
        _ => throw new InvalidOperationException($"No deed belongs to conditions of the type {type}."),
    };

    static Deed DeedOf(CheckSingleConditionType type) => type switch
    {
        CheckSingleConditionType.Polish_Gem_Time => Deed.PolishStone,
        _ => throw new InvalidOperationException($"No deed belongs to counts of the type {type}."),
    };
}
