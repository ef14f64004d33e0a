using System.Collections.Generic;
using System.Linq;
using Corvel;

namespace Server;

/// <summary>What one turn offers. Neighbours have different item ids, so that a late claim is told from a new one.</summary>
[Table("ChargeAddition/cfg_charge_addition_group")]
sealed class BonusGroupRow : Row<BonusGroupRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int next { get; set; }
    /// <summary>The same for all groups.</summary>
    [Col(2)] public int days { get; set; }
    [Col(3)] public int[] items { get; set; } = [];
    [Col(4)] public string reward { get; set; } = "";

    public IEnumerable<BonusItemRow> Items => items.Select(BonusItemRow.Get);

    public static BonusGroupRow OfTurn(int number) => Enumerable.Range(0, number).Aggregate(All[0], (group, _) => Get(group.next));
}

[Table("ChargeAddition/cfg_charge_addition_item")]
sealed class BonusItemRow : Row<BonusItemRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int unlock_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";

    /// <summary>Days with a purchase.</summary>
    public int Target => BonusConditionRow.Get(unlock_id).param;
}

[Table("ChargeAddition/cfg_charge_addition_unlock")]
sealed class BonusConditionRow : Row<BonusConditionRow>
{
    [Col(2)] public int param { get; set; }
}

[Table("ChargeNum/cfg_charge_num_reward")]
sealed class PointsPrizeRow : Row<PointsPrizeRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int vip_score { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
}
