using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server;

[Table("StageProperty/cfg_stage_property")]
sealed class BoxRow : Row<BoxRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public StagePropertyType type { get; set; }
    [Col(2)] public string reward_pools { get; set; } = "";
    [Col(4)] public StagePropertyDeadlineType deadline_type { get; set; }
    [Col(5)] public int deadline { get; set; }
    [Col(6)] public string name { get; set; } = "";
    /// <summary>Of the heroes for whom its pieces are made; 0: for all.</summary>
    [Col(10)] public int level { get; set; }

    /// <summary>The entries of all its pools. A box holds one of them.</summary>
    public List<BoxEntryRow> Entries => field ??= [.. BoxEntryRow.All.Where(x => reward_pools.Split('|').Contains(Thing.Text(x.pool_id)))];

    /// <summary>Some boxes hold pieces, and stand in the table once for each span of levels. Whichever is given, the finder gets his own.</summary>
    public BoxRow For(int finder) => level == 0 ? this : All.LastOrDefault(x => x.name == name && x.level > 0 && x.level <= finder) ?? this;

    /// <summary>Of a box that is given now; 0: never.</summary>
    public int Ends => deadline_type switch
    {
        StagePropertyDeadlineType.AFTER_TIME => Clock.Now + deadline,
        StagePropertyDeadlineType.SPECIFIC_TIME => deadline,
        _ => 0,
    };
}

[Table("StageProperty/cfg_stage_property_reward_pool_item")]
sealed class BoxEntryRow : Row<BoxEntryRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int pool_id { get; set; }
    [Col(2)] public string things { get; set; } = "";
}
