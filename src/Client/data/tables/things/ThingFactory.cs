/*
 * Turns the text form of items into ThingBase objects. ParseList cuts a text at "|" and gives each
 * part to Parse, which cuts it at "#" into type, id and count and lets Create pick the class. Next
 * does both kinds of cutting by moving a span along the text, so the order of its calls is the
 * order of the parts. What yields null is skipped in a list, but a malformed number throws and
 * ends the whole list.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using Vantrel;

/// <summary>Makes items out of what tables and messages write: "1#2#100", joined by "|" in lists.</summary>
public static class ThingFactory
{
    /// <summary>Null for kinds that are no items.</summary>
    public static ThingBase? Create(ThingType type, int param1, long param2, string extend = "") => type switch
    {
        ThingType.MONEY => new ThingMoney((MoneyType)param1, param2),
        ThingType.EXP => new ThingExp(param2),
        ThingType.FARM_RESOURCE => new ThingFarmResource((FarmResourceType)param1, param2),
        ThingType.GEM => new ThingGem(param1, param2),
        ThingType.PARTNER_FRAGMENT => new ThingPartnerFragment(param1, param2),
        ThingType.PARTNER => new ThingPartner(param1, param2),
        ThingType.GEM_STONE => new ThingGemStone(param1, param2),
        ThingType.MOUNT => new ThingMount(param1, param2),
        ThingType.FARM_ELF_POWER => new ThingFarmElfPower(param1, param2),
        ThingType.SPECIAL_EQUIPMENT => new ThingSpecialEquipment(param1),
        ThingType.CARD_PRIVILEGE => new ThingCardPrivilege(param1, param2),
        ThingType.BATTLE_PASS => new ThingBattlePass(param1),
        ThingType.GEM_PACKET => new ThingGemPacket(param1, param2),
        ThingType.FISH_BAIT => new ThingFishBait(param1, param2),
        ThingType.TREASURE_EXPLORATION_STAMINA => new ThingTreasureExplorationStamina(param2),
        ThingType.RELIC_FRAGMENT => new ThingRelicFragment(param1, param2),
        ThingType.FISH_POWER => new ThingFishPower(param2),
        ThingType.FASHION_ATTIRE => new ThingFashionAttire(param1),
        ThingType.FASHION_SCENE => new ThingFashionScene(param1),
        ThingType.HOARD_PASS => new ThingHoardPass(param1),
        ThingType.FESTIVITY_COIN => new ThingFestivityCoin(param1, param2),
        ThingType.DAILY_TASK_ACTIVIATION => new ThingDailyTaskActivation(param2),
        ThingType.WEEKLY_TASK_ACTIVATION => new ThingWeeklyTaskActivation(param1, param2),
        ThingType.STAGE_PROPERTY => new ThingStageProperty(param1, param2),
        ThingType.IRON_SMITH_WEEKLY_CAR => new ThingIronSmith(param2),
        ThingType.LEVEL_FUND => new ThingLevelFund(param1, param2),
        ThingType.CARD_COMMON => new ThingCardCommon(param1, param2),
        _ => null,
    };

    /// <summary>Null for what is no item. A part that should be a number and is none is an error. Without a count it is 0.</summary>
    public static ThingBase? Parse(ReadOnlySpan<char> data_str)
    {
        // Without a "#" there is no item: "" and "7" both give null before any number is read.
        var type = Next(ref data_str, '#', out var has_id);
        if (!has_id) return null;
        var id = Next(ref data_str, '#', out var has_count);
        // The numbers are read before the kind is looked at, so a bad one throws even for an
        // unknown type. "1#2" has the count 0, a fourth part is ignored, and kinds made without a
        // count, such as SPECIAL_EQUIPMENT, stay at 1 whatever is written.
        return Create((ThingType)Number(type), Number(id), has_count ? LongNumber(Next(ref data_str, '#', out _)) : 0);
    }

    /// <summary>What is no item is left out.</summary>
    public static List<ThingBase> ParseList(string? data_str)
    {
        var rest = data_str.AsSpan();
        var things = new List<ThingBase>(rest.IsEmpty ? 0 : rest.Count('|') + 1);
        // The flag is tested after a part has been handled, so the last part, which clears it,
        // still counts. Null or "" makes one round and adds nothing.
        for (var goes_on = true; goes_on;)
            if (Parse(Next(ref rest, '|', out goes_on)) is { } thing) things.Add(thing);
        return things;
    }

    /// <summary>
    /// One item an entry: a "|" inside an entry does not split it. A null entry is read as an empty
    /// text and skipped.
    /// </summary>
    public static List<ThingBase> ParseList(List<string> data_list)
    {
        var things = new List<ThingBase>();
        foreach (var data in data_list)
            if (Parse(data) is { } thing) things.Add(thing);
        return things;
    }

    /// <summary>Takes the next part off a text. Tables hold thousands of items, so nothing is copied.</summary>
    static ReadOnlySpan<char> Next(ref ReadOnlySpan<char> text, char separator, out bool goes_on)
    {
        var end = 0;
        while (end < text.Length && text[end] != separator) end++; // parts are too short for anything cleverer
        goes_on = end < text.Length;
        var part = goes_on ? text[..end] : text;
        // Steps over the separator: "1#2#100" gives "1" and leaves "2#100". A separator at the
        // very end leaves an empty rest with goes_on still true, so one more, empty part follows.
        text = goes_on ? text[(end + 1)..] : default;
        return part;
    }

    /// <summary>
    /// A result below 0 hands the text to int.Parse, which accepts a sign and throws on what is no
    /// number or does not fit an int.
    /// </summary>
    static int Number(ReadOnlySpan<char> text) => DataRow.PlainNumber(text) is var number and >= 0 ? number : int.Parse(text, CultureInfo.InvariantCulture);

    static long LongNumber(ReadOnlySpan<char> text) => DataRow.PlainNumber(text) is var number and >= 0 ? number : long.Parse(text, CultureInfo.InvariantCulture);
}
