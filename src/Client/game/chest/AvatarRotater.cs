using Engine;

/// <summary>Turns a dialog's own figure with the finger.</summary>
public sealed class AvatarRotater : Component
{
    readonly FigureDrag _drag = new(only_free: false);
    Camera? _camera;
    RoleBase? _role_base;

    /// <param name="role_base">The figure to turn.</param>
    /// <param name="camera">The one that shows this place.</param>
    public void Init(RoleBase role_base, Camera camera) => (_role_base, _camera) = (role_base, camera);

    protected override void EachFrame()
    {
        if (_camera is null) return;
        var way = _drag.Follow(RectTransform, _camera);
        if (way != 0) _role_base.OrNull()?.RotateAvatar(way);
    }
}
