using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vantrel;

namespace Server;

/// <summary>One item of a price or a reward. Its text is "type#id#count"; a list joins them with "|".</summary>
public readonly record struct Thing(ThingType Type, int Id, long Count)
{
    public static Thing Of(MoneyType type, long count) => new(ThingType.MONEY, (int)type, count);

    public static List<Thing> ParseList(string text) => [.. text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    public static Thing Parse(string text)
    {
        var parts = text.Split('#');
        var type = (ThingType)int.Parse(parts[0], CultureInfo.InvariantCulture);
        var count = IsOne(type) ? 1 : long.Parse(parts[2], CultureInfo.InvariantCulture);
        if (count < 0) throw new FormatException($"\"{text}\" has a negative count.");
        return new(type, int.Parse(parts[1], CultureInfo.InvariantCulture), count);
    }

    /// <summary>A number as every text on the wire writes it.</summary>
    public static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>One entry for each item, as one award shows them. Kinds that have no count stay apart.</summary>
    public static List<Thing> Merge(IEnumerable<Thing> things) =>
        [.. things.GroupBy(x => (x.Type, x.Id)).SelectMany(x => IsOne(x.Key.Type) ? x.ToList() : [x.First() with { Count = x.Sum(y => y.Count) }])];

    public Thing Times(long times) => this with { Count = checked(Count * times) };

    public override string ToString() => $"{Text((int)Type)}#{Text(Id)}#{Text(Count)}";

    static bool IsOne(ThingType type) =>
        type is ThingType.SPECIAL_EQUIPMENT or ThingType.BATTLE_PASS or ThingType.FASHION_ATTIRE or ThingType.FASHION_SCENE or ThingType.HOARD_PASS;
}
