using System;
using System.Numerics;
using Engine;
using ServerCommon;

/// <summary>The dice of a hunt. They decide what is seen, and nothing else.</summary>
public static class BountyFightUtils
{
    public const int BOUNTY_BOSS_ID = 999;
    const float BOSS_RADIUS = 6.5f;

    /// <summary>Figures are flat, so the hunters are to the boss's left and not before him.</summary>
    public static readonly Vector3 BOSS_FORWARD = new(0, -90, 0);

    public static float CalculateDamage(FightUnit attacker, FightUnit defender, bool is_crit)
    {
        var (attack, defense) = (attacker.GetAttack(), defender.GetDefense());
        var damage = (defense * 1.005f <= attack ? attack - defense : attack * 0.005f) * (1 + Rng.Dice.Next(-5, 5) / 100f);
        return is_crit ? damage * (2 + float.Max(0, attacker.GetDespotic() - defender.GetIgnoreDespotic())) : damage;
    }

    public static bool _IsTrigger(GameProperty property, FightUnit attacker, FightUnit defender)
    {
        var chance = float.Clamp(attacker.GetRate(property) - defender.GetRate(GameConst.GetOppositeProperty(property)), 0, 1);
        return chance * GameConst.PROPERTY_SCALE > Rng.Dice.Next(GameConst.PROPERTY_SCALE + 1);
    }

    /// <summary>From the boss's outline: his own body would fill a range that began at his middle.</summary>
    public static float Gap(FightUnit boss, BountyFightPlayerUnit hunter) => Vector3.Distance(boss.GetPosition(BindPointType.NONE), hunter.Place.Position) - BOSS_RADIUS;

    public static float Between(float least, float most) => float.Lerp(least, most, Rng.Dice.NextSingle());

    /// <summary>Left or right, whichever side the point is on. For a point straight above or below, as it looks now.</summary>
    public static Quaternion Facing(Transform figure, Vector3 point) =>
        point.X - figure.Position.X is var way && float.Abs(way) > 0.01f ? Turn.Between(Vector3.UnitZ, Vector3.UnitX * float.Sign(way)) : figure.Rotation;
}
