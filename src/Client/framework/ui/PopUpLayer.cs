using Engine;

namespace Corvel;

/// <summary>The place of one open dialog: a canvas with a camera of its own.</summary>
public sealed class PopUpLayer : Component
{
    [Stored] public Camera layer_camera = null!;
    [Stored] public Canvas layer_canvas = null!;

    protected override void WhenWoken() => layer_canvas.GameObject.GetOrAdd<PadCanvas>();
}
