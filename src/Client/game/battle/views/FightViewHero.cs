using Engine;

/// <summary>A hero's figure, put together from what he wears.</summary>
public sealed class FightViewHero : FightViewBase
{
    static readonly (BindPointType Type, string Name)[] _bind_point_names = [(BindPointType.WEAPON, "R Hand"), (BindPointType.FEET, "Footsteps")];

    RoleBase _role_base = null!;
    bool _is_points_bind;

    protected override void OnAwake() => _role_base = GameObject.GetOrAdd<RoleBase>();

    public override void Init(FightUnit unit)
    {
        _role_base.Initialize(unit.Res_Manager!);
        // the same body is turned by a finger on the hero page; here it only looks left or right
        Transform.Find(RoleBase.BODY)?.SideOn = true;
        Get<Figure>()?.Narrowest = 0;
        TakeOver(_role_base.Animator);
        base.Init(unit);
    }

    public override bool TryGetBindPoint(BindPointType type, out Transform? point)
    {
        if (!_is_points_bind) BindPoints(Transform);
        _is_points_bind = true;
        return base.TryGetBindPoint(type, out point);
    }

    /// <summary>True when there are as many points as names.</summary>
    bool BindPoints(Transform node)
    {
        foreach (var (type, name) in _bind_point_names)
        {
            if (!node.GameObject.Name.Contains(name)) continue;
            _bind_points.TryAdd(type, node);
            break;
        }
        if (_bind_points.Count == _bind_point_names.Length) return true;
        foreach (var child in node.Children)
            if (BindPoints(child)) return true;
        return false;
    }
}
