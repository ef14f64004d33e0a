using Engine.Platform;

namespace Engine;

/// <summary>Shows what stood on the screen when it was made, so that a new view below can be uncovered gently. The picture goes with it.</summary>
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
        if (App.Platform.Renderer.Keep() is > 0 and var kept) picture = new Texture(Device.ScreenWidth, Device.ScreenHeight, kept);
    }

    protected override void WhenDestroyed() => picture?.Unload();
}
