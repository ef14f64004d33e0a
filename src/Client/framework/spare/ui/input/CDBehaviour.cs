/*
 * Blocks touches on the graphic after a click and lets them in again from EachFrame. The wait runs
 * in real time, so slowing the game does not lengthen it.
 */
using Engine;

/// <summary>A button that answers once in half a second.</summary>
public sealed class CDBehaviour : Component
{
    const float CD_TIME = 0.5f;

    Graphic? _graphic;
    Button? _button;
    double _resume_time;

    protected override void WhenWoken()
    {
        _graphic = Get<Graphic>();
        _button = Get<Button>();
        if (_button is not null) _button.Clicked += OnClick;
    }

    protected override void WhenEnabled()
    {
        // An element hidden during the wait comes back ready for touches.
        if (_graphic is not null) _graphic.TakesTouches = true;
        _resume_time = 0;
    }

    protected override void EachFrame()
    {
        if (_graphic is { TakesTouches: false } && Clock.Real >= _resume_time) _graphic.TakesTouches = true;
    }

    void OnClick()
    {
        if (_graphic is null) return;
        _graphic.TakesTouches = false;
        _resume_time = Clock.Real + CD_TIME;
    }
}
