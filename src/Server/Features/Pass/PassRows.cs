/*
 * Rows for the pass: the stage that unlocks each step and its prize on each track, what buying a
 * track gives at once, and which shop product belongs to it.
 */
using Corvel;

namespace Server;

[Table("cfg_battle_pass")]
sealed class PassStepRow : Row<PassStepRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int unlock_adventure_id { get; set; }
    [Col(2)] public string free_award { get; set; } = "";
    [Col(3)] public string silver_award { get; set; } = "";
    [Col(4)] public string gold_award { get; set; } = "";
}

[Table("cfg_battle_pass_thing_detail")]
sealed class PassRow : Row<PassRow>
{
    [Col(1)] public string buy_rewards { get; set; } = "";
}

[Table("Pay/cfg_iap_battle_pass")]
sealed class PassProductRow : Row<PassProductRow>
{
    [Col(1)] public int iap_id { get; set; }
}
