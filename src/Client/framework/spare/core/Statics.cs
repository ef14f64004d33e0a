using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Counts frames and shows them at the foot of the screen, for scenes that hold it.</summary>
public sealed class Statics : Component
{
    Label? _label;
    int _fps, _fpsTick;
    double _fpsTime; // sixty times a sixtieth must be a whole second

    protected override void WhenStarted()
    {
        (_fps, _fpsTime, _fpsTick) = (0, 0, 0);
        var canvas = new GameObject("Statics", Transform, ui: true).Add<Canvas>(); // without a camera: above everything
        _label = new GameObject("Label_fps", canvas.Transform, ui: true).Add<Label>();
        _label.FontSize = 40;
        _label.Color = Color.White;
        var place = _label.RectTransform;
        (place.AnchorLow, place.AnchorHigh, place.Pivot) = (Vector2.Zero, Vector2.UnitX, Vector2.Zero);
        (place.ExtraSize, place.AnchoredPosition) = (new Vector2(0, 60), new Vector2(0, 60));
        Show();
    }

    protected override void EachFrame()
    {
        _fpsTime += Clock.Delta;
        _fpsTick++;
        if (_fpsTime < 1) return;
        (_fps, _fpsTime, _fpsTick) = (_fpsTick, 0, 0);
        Show();
    }

    void Show()
    {
        if (_label is not null) _label.Text = $"FPS:{_fps}";
    }
}
