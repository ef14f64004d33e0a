using System.Linq;
using Engine;

/// <summary>Makes a victory louder when one of the beaten was a boss.</summary>
public sealed class BossCheer : Component
{
    [Stored] public Transform? Cheer;

    protected override void WhenEnabled() => Cheer?.GameObject.Active = FightManager.Instance.FightField?.GetAllUnits().Values.Any(x => x is { Is_Attacker: false, Is_Boss: true }) == true;
}
