/*
 * Maps the level fund tables: steps with a prize for each track, and for each fund its purchase id
 * and the reward given on buying.
 */
using Corvel;
using ServerCommon;

namespace Server;

[Table("cfg_level_fund")]
sealed class FundStepRow : Row<FundStepRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public LevelFundType type { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public string free_reward { get; set; } = "";
    [Col(4)] public string advance_reward { get; set; } = "";
}

[Table("Pay/cfg_level_fund_pay")]
sealed class FundRow : Row<FundRow>
{
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string buy_reward { get; set; } = "";
}
