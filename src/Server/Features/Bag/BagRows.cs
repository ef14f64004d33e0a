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

    /// <summary>The entries of all its pools. A box holds one of them.</summary>
    public List<BoxEntryRow> Entries => field ??= [.. BoxEntryRow.All.Where(x => reward_pools.Split('|').Contains(Thing.Text(x.pool_id)))];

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
