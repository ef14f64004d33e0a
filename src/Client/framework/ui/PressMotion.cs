/*
 * Lowers a button by Depth while it is pressed and brings it back on release, leaving or cancel.
 * The _down flag pairs each press with one release, so Down after Enter, or Exit after Up, changes
 * nothing.
 */
using Engine;

namespace Corvel;

/// <summary>A button gives way under the finger and springs back.</summary>
public sealed class PressMotion : Component, IPointerHandler
{
    const float Depth = 6;

    Tween? _motion;
    float _rest;
    bool _down;

    public PointerKinds Handles => PointerKinds.Press;

    RectTransform Place => (RectTransform)Transform;

    public void OnPointer(PointerEvent e)
    {
        if (e.Step is PointerStep.Down or PointerStep.Enter) Press();
        else if (e.Step is PointerStep.Up or PointerStep.Exit or PointerStep.Cancel) Release(0.12f);
    }

    protected override void WhenDisabled()
    {
        Release(0);
        // Release does nothing if the finger has already left, so a spring back still running is
        // ended here.
        _motion?.Finish();
    }

    void Press()
    {
        if (_down) return;
        _down = true;
        // The old motion must end before the height is read. Caught halfway back from -6 to 0, the
        // button would take -3 as its rest and stay low.
        _motion?.Finish();
        _rest = Place.AnchoredPosition.Y;
        _motion = MoveTo(_rest - Depth, 0.06f);
    }

    void Release(float seconds)
    {
        if (!_down) return;
        _down = false;
        _motion?.Kill();
        _motion = MoveTo(_rest, seconds).With(Ease.OutBack);
        if (seconds == 0) _motion.Finish();
    }

    /// <summary>From its anchor: what it stands on may change its size meanwhile.</summary>
    Tween MoveTo(float height, float seconds) =>
        Tween.Value(Place.AnchoredPosition.Y, height, seconds, y => Place.AnchoredPosition = Place.AnchoredPosition with { Y = y });
}
