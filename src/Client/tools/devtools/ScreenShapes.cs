using Engine;

/// <summary>F2 tries the next shape of phone: usual, pad, short, tall.</summary>
public sealed class ScreenShapes : Component
{
    static readonly (int Width, int Height)[] shapes = [(720, 1440), (960, 1280), (720, 1280), (720, 1800)];

    int shape;

    protected override void EachFrame()
    {
        if (!Input.KeyPressed(Key.F2)) return;
        shape = (shape + 1) % shapes.Length;
        Device.SetScreen(shapes[shape].Width, shapes[shape].Height);
    }
}
