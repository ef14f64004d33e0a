/*
 * Reads the gems, the bonus for wearing enough of them, the price of combining them, and the
 * stones and bags of gems. GemConfigManager finishes its rows only when the table is complete: it
 * turns the property name into a GameProperty and finds the highest level. The stone table instead
 * keeps the highest polish count of a stone type up to date as its rows arrive. Rows that
 * implement IThingRow answer it from their own columns or with a fixed text.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

public sealed class GemConfig : ConfigRow<int, GemConfig, GemConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int level { get; set; }
    /// <summary>Name of a <see cref="GameProperty"/>.</summary>
    [Col(2)] public string addition_property_type { get; set; } = "";
    [Col(3)] public int addition_num { get; set; }
    /// <summary>What three of them become; 0 for the highest level.</summary>
    [Col(4)] public int next_level_id { get; set; }
    [Col(5)] public string name { get => Localised(ref field, 5); set; } = "";
    [Col(6)] public string icon { get; set; } = "";
    [Col(7)] public int quality { get; set; }

    /// <summary>
    /// Holds the enum's default until Init has run, so do not read it from code that runs while
    /// rows are still loading.
    /// </summary>
    public GameProperty Addition_Property { get; private set; }

    /// <summary>With its level in it.</summary>
    public string Name => field ??= name.Replace("{level}", NumberText.Of(level));

    /// <summary>
    /// Gives the text with the level filled in, since name still holds the place "{level}".
    /// </summary>
    string IThingRow.name => Name;
    string IThingRow.intro => "";

    public void Init() => Addition_Property = EnumUtils.Parse<GameProperty>(addition_property_type);
}

public sealed class GemConfigManager() : ConfigTable<int, GemConfig, GemConfigManager>("cfg_gem")
{
    /// <summary>
    /// Set after loading; 0 until then and for an empty table.
    /// </summary>
    public int MaxGemLevel { get; private set; }

    protected override void OnConfigAllLoaded()
    {
        foreach (var row in ConfigMap.Values)
        {
            row.Init();
            MaxGemLevel = Math.Max(MaxGemLevel, row.level);
        }
    }
}

/// <summary>What worn gems give on top when enough of them stand together.</summary>
public sealed class GemInteractConfig : ConfigRow<int, GemInteractConfig, GemInteractConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int attack { get; set; }
    [Col(2)] public int defense { get; set; }
    [Col(3)] public int hp { get; set; }
    /// <summary>For each of the six resistances, in ten-thousandths.</summary>
    [Col(4)] public int all_ignore { get; set; }
    [Col(5)] public int unlock_slot_num { get; set; }
}

public sealed class GemInteractConfigManager() : ConfigTable<int, GemInteractConfig, GemInteractConfigManager>("cfg_gem_interact")
{
    public int Max_Slot_Num { get; private set; }

    /// <summary>
    /// Append(0) keeps Max from throwing on a table without rows; the result is then 0.
    /// </summary>
    protected override void OnConfigAllLoaded() => Max_Slot_Num = ConfigMap.Values.Select(x => x.unlock_slot_num).Append(0).Max();
}

/// <summary>Coins for making one gem of a level out of three of the level below.</summary>
public sealed class GemCompoundConfig : ConfigRow<int, GemCompoundConfig, GemCompoundConfigManager>
{
    /// <summary>
    /// The level of the gem made: the row for level 4 prices the step from three gems of level 3.
    /// </summary>
    [Col(0)] public int level { get; set; }
    [Col(1)] public int consume { get; set; }
}

public sealed class GemCompoundConfigManager() : ConfigTable<int, GemCompoundConfig, GemCompoundConfigManager>("cfg_gem_compound");

public sealed class GemStoneConfig : ConfigRow<int, GemStoneConfig, GemStoneConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int stone_type { get; set; }
    /// <summary>Polished so often, the stone is finished.</summary>
    [Col(2)] public int polish_times { get; set; }

    public GemStoneType Stone_Type => (GemStoneType)stone_type;
}

public sealed class GemStoneConfigManager() : ConfigTable<int, GemStoneConfig, GemStoneConfigManager>("cfg_gem_stone")
{
    /// <summary>
    /// Holds the largest polish_times of a type among the rows read so far, so it is complete only
    /// after the last row.
    /// </summary>
    readonly Dictionary<GemStoneType, int> stone_type_2_max_progress_dic = [];

    /// <summary>0 for a type without rows.</summary>
    public int GetMaxProgressByStoneType(GemStoneType stone_type) => stone_type_2_max_progress_dic.GetValueOrDefault(stone_type);

    /// <summary>
    /// The lookup gives 0 for a type not seen before, so its first row needs no special case. For
    /// one type, polish_times of 3, 5 and 4 leave the entry at 3, 5 and 5.
    /// </summary>
    protected override void OnConfigLoaded(int key, GemStoneConfig row) =>
        stone_type_2_max_progress_dic[row.Stone_Type] = Math.Max(row.polish_times, GetMaxProgressByStoneType(row.Stone_Type));
}

public sealed class GemStoneInfoConfig : ConfigRow<int, GemStoneInfoConfig, GemStoneInfoConfigManager>, IThingRow
{
    /// <summary>A <see cref="GemStoneType"/>.</summary>
    [Col(0)] public int gem_stone_type { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string intro { get => Localised(ref field, 3); set; } = "";

    /// <summary>
    /// The table has no icon column, so the interface is answered with an empty text.
    /// </summary>
    string IThingRow.icon => "";
}

public sealed class GemStoneInfoConfigManager() : ConfigTable<int, GemStoneInfoConfig, GemStoneInfoConfigManager>("cfg_gem_stone_info");

/// <summary>A bag of gems. Name and description hold the place "{param}" for its level.</summary>
public sealed class GemPacketConfig : ConfigRow<int, GemPacketConfig, GemPacketConfigManager>, IThingRow
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int quality { get; set; }
    /// <summary>
    /// Handed out as written, "{param}" included, also through IThingRow; whoever shows it must put
    /// in the level.
    /// </summary>
    [Col(2)] public string name { get; set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string desc { get; set; } = "";

    string IThingRow.intro => desc;
}

public sealed class GemPacketConfigManager() : ConfigTable<int, GemPacketConfig, GemPacketConfigManager>("cfg_gem_packet");
