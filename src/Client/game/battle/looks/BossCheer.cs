using System;
using System.Linq;
using Engine;

/// <summary>Makes a victory louder when one of the beaten was a boss.</summary>
public sealed class BossCheer : Component
{
    /// <summary>To a fight the bosses of main stages are monsters like all others: only their figures tell.</summary>
    const string BOSS_FIGURES = "Boss/";

    [Stored] public Transform? Cheer;

    protected override void WhenEnabled() => Cheer?.GameObject.Active = FightManager.Instance.FightField?.GetAllUnits().Values.Any(IsBoss) == true;

    static bool IsBoss(FightUnit unit) => !unit.Is_Attacker && unit.Config?.prefab.StartsWith(BOSS_FIGURES, StringComparison.Ordinal) == true;
}
