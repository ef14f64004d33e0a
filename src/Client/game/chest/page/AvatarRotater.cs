using Corvel;
using Engine;

/// <summary>Turns a dialog's own figure with the finger.</summary>
public sealed class AvatarRotater : Component
{
    const float ROLE_SCALE = 0.75f;

    readonly FigureDrag _drag = new(only_free: false);
    Camera? _camera;
    RoleBase? _role_base;

    /// <param name="role_base">The figure to turn.</param>
    /// <param name="camera">The one that shows this place.</param>
    public void Init(RoleBase role_base, Camera camera) => (_role_base, _camera) = (role_base, camera);

    /// <summary>Stands the hero on a node of an open dialog, facing the player. His figure is made once.</summary>
    public RoleBase? Show(Transform node, UIDialog dialog, AvatarResManager look)
    {
        if (!_role_base.IsAlive())
        {
            if (PrefabLoadManager.Instance.LoadSync(AvatarFieldManager.ROLE_PATH, node) is not { } role) return null;
            role.Transform.ResetLocal();
            role.Transform.LocalScale = new(ROLE_SCALE);
            node.LocalAngles = new(0, 180, 0);
            _role_base = role.GetOrAdd<RoleBase>();
        }
        _role_base.RotateToForward();
        if (PopUpManager.Instance.GetCamera(dialog) is { } camera) Init(_role_base, camera);
        _role_base.Initialize(look);
        return _role_base;
    }

    protected override void EachFrame()
    {
        if (_camera is null) return;
        var way = _drag.Follow(RectTransform, _camera);
        if (way != 0) _role_base.OrNull()?.RotateAvatar(way);
    }
}
