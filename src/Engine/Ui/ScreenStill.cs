using Engine.Platform;

namespace Engine;

/// <summary>
/// Shows what stood on the screen when it was made, so that a new view below can be uncovered gently. The picture goes with it.
/// As long as it stands no touch gets through: it would hit what is hardly to be seen yet.
/// </summary>
public sealed class ScreenStill : Graphic
{
    Texture? picture;

    internal override bool TintsMesh => true;

    internal override bool Shows => base.Shows && picture is not null;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var box = RectTransform.Rect;
        mesh.Use(picture);
        mesh.Box(box.X, box.Y, box.Right, box.Top, default, new(1, 1), uint.MaxValue);
    }

    protected override void WhenWoken()
    {
        if (App.Platform.Renderer.Keep() is not (> 0 and var kept)) return;
        picture = new Texture(Device.ScreenWidth, Device.ScreenHeight, kept);
        TakesTouches = true;
    }

    protected override void WhenDestroyed() => picture?.Unload();
}
