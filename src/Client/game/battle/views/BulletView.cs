/*
 * Moves one projectile from attacker to defender. Init fixes origin, velocity and distance once,
 * so a defender who moves later is not followed. The action calls UpdateView until the distance is
 * flown; then OnHitTarget returns the bullet to BulletManager and reports the hit. Bullets are
 * reused, so Init must set every field anew.
 */
using System.Numerics;
using Engine;

/// <summary>Flies straight from an attacker to the edge of the defender's body, stepped by its action.</summary>
public sealed class BulletView : Component
{
    IAttackAction _action = null!;
    BulletConfig _config = null!;
    Vector3 _velocity, _origin;
    float _distance_sqr;
    bool _hit_target;

    public int Bullet_Id => _config.id;

    public void Init(IAttackAction action, BulletConfig config)
    {
        (_action, _config, _hit_target) = (action, config, false);
        Transform.Position = action.Attacker.GetPosition(config.Bind_Point);
        // Added in the parent's space, so the parent must be set before Init, as Launch does.
        Transform.LocalPosition += config.GetOffset();
        _origin = Transform.Position;
        var way = action.Defender.GetPosition(BindPointType.CENTER) - _origin;
        // Flattened before it is measured, as in UpdateView, so that both lengths count the same
        // axes.
        DealWithDir(ref way);
        var radius = action.Defender.Fight_View?.Radius ?? 0;
        _distance_sqr = way.LengthSquared() - radius * radius;
        _velocity = Walk.Direction(way) * config.move_speed;
        Transform.Rotation = Turn.Between(Vector3.UnitZ, way);
    }

    public void UpdateView(float dt)
    {
        if (_hit_target) return;
        var next = Transform.Position + _velocity * dt;
        var flown = next - _origin;
        DealWithDir(ref flown);
        if (flown.LengthSquared() >= _distance_sqr) OnHitTarget();
        else Transform.Position = next;
    }

    /// <summary>Takes out the axes along which this kind does not fly.</summary>
    public void DealWithDir(ref Vector3 direction) => direction = _config.Move_Type switch
    {
        BulletMoveType.UNIFORM_LINEAR_IGNORE_Z => direction with { Z = 0 },
        BulletMoveType.UNIFORM_LINEAR_IGNORE_YZ => direction with { Y = 0, Z = 0 },
        _ => direction,
    };

    public void OnHitTarget()
    {
        // Stops further steps until the next Init. The bullet is parked before the action hears of
        // the hit, so the action may already launch it again and must not go on using it as its
        // own.
        _hit_target = true;
        BulletManager.Instance.Push(this);
        _action.OnBulletHurt();
    }
}
