using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The steps of the wings, numbered without a gap.</summary>
[Table("cfg_wings_advance")]
sealed class WingsStepRow : Row<WingsStepRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int stage { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int health { get; set; }
    [Col(6)] public int overall { get; set; }
    [Col(7)] public int specific { get; set; }
    [Col(8)] public int cost_dust { get; set; }
    [Col(9)] public int cost_feature { get; set; }

    /// <summary>Reaching the top rank ends the track.</summary>
    public WingsStepRow? Next => stage < All[^1].stage ? Find(id + 1) : null;

    public bool EndsRank => Next?.stage > stage;

    /// <summary>Of the next step.</summary>
    public Thing Price => EndsRank ? Thing.Of(MoneyType.Dust, cost_dust) : Thing.Of(MoneyType.Feature, cost_feature);
}

[Table("cfg_wings_type")]
sealed class WingsTypeRow : Row<WingsTypeRow>
{
    [Col(1)] public GameProperty main_ignore_attribute { get; set; }
}

/// <summary>What one more pair costs, by the number owned.</summary>
[Table("cfg_wings_cost")]
sealed class WingsPriceRow : Row<WingsPriceRow>
{
    [Col(0)] public int count { get; set; }
    [Col(1)] public int diamond_cost { get; set; }
}
