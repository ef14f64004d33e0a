/*
 * Describes the letterboxes, the answers they can give and the groups of answers. A letterbox
 * names its groups and costs as text, while an answer carries its group_id and weight. Costs and
 * answers become things only when first asked for, and the row keeps them from then on. The tables
 * add no lookups of their own to ConfigTable.
 */
using Corvel;

/// <summary>A letterbox: what a call costs, and after how many a good answer is sure.</summary>
public sealed class ExtractBaseConfig : ConfigRow<int, ExtractBaseConfig, ExtractBaseConfigManager>
{
    /// <summary>
    /// Parsed costs, filled by the two getters below. Null means not asked for yet, no cost, or a
    /// parse that gave nothing.
    /// </summary>
    ThingBase? _perferred, _alternative;

    [Col(0)] public int extract_id { get; set; }
    [Col(1)] public string title_name { get => Localised(ref field, 1); set; } = "";
    /// <summary>The key of a text that holds "{times}".</summary>
    [Col(2)] public string tips { get; set; } = "";
    [Col(3)] public string bg_image { get; set; } = "";
    [Col(4)] public int extract_type { get; set; }
    [Col(5)] public int extract_times { get; set; }
    [Col(6)] public string contain_group { get; set; } = "";
    [Col(7)] public string guarantee_group { get; set; } = "";
    [Col(8)] public string fixed_reward { get; set; } = "";
    [Col(9)] public string perferred_cost { get; set; } = "";
    /// <summary>Paid when the other does not cover the call.</summary>
    [Col(10)] public string alternative_cost { get; set; } = "";
    [Col(11)] public int guarantee_need_count { get; set; }

    /// <summary>
    /// An empty column means there is no such cost and never reaches the parser. A null from the
    /// parser is not kept, so the next call parses again.
    /// </summary>
    public ThingBase? GetPerferredCostParam() => perferred_cost == "" ? null : _perferred ??= ThingFactory.Parse(perferred_cost);

    /// <summary>
    /// Tests its own column, so a letterbox may have either cost, both or none, and callers must be
    /// ready for null from each getter.
    /// </summary>
    public ThingBase? GetAlternativeCostParam() => alternative_cost == "" ? null : _alternative ??= ThingFactory.Parse(alternative_cost);
}

public sealed class ExtractBaseConfigManager() : ConfigTable<int, ExtractBaseConfig, ExtractBaseConfigManager>("cfg_extract_base");

/// <summary>One answer to a letter.</summary>
public sealed class ExtractThingsLibConfig : ConfigRow<int, ExtractThingsLibConfig, ExtractThingsLibConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int group_id { get; set; }
    [Col(2)] public string extract_thing { get; set; } = "";
    [Col(3)] public int weight { get; set; }

    /// <summary>
    /// Parsed on the first read, and later reads get that same result.
    /// </summary>
    public ThingBase? Thing => field ??= ThingFactory.Parse(extract_thing);
}

public sealed class ExtractThingsLibConfigManager() : ConfigTable<int, ExtractThingsLibConfig, ExtractThingsLibConfigManager>("cfg_extract_things_lib");

[Spare]
public sealed class ExtractGroupsLibConfig : ConfigRow<int, ExtractGroupsLibConfig, ExtractGroupsLibConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int activity_score { get; set; }
}

[Spare]
public sealed class ExtractGroupsLibConfigManager() : ConfigTable<int, ExtractGroupsLibConfig, ExtractGroupsLibConfigManager>("cfg_extract_groups_lib");
