using Engine;

namespace Vantrel;

/// <summary>Shakes a camera whenever its object is switched on: at once, or some steps later.</summary>
public sealed class ImpulseTrigger : Component
{
    public enum TriggerType { Enable, DelayFrame }

    /// <summary>The delay counts steps of this length, whatever the frame rate.</summary>
    const double STEP_SECONDS = 0.02;

    [Stored] public CameraShake? _source;
    [Stored] public TriggerType _type;
    [Stored] public int _frame;
    [Stored] public float _force = 1;

    int _frame_count;
    double _uncounted;

    protected override void WhenEnabled()
    {
        (_frame_count, _uncounted) = (_frame, 0);
        if (_type == TriggerType.Enable) Shake();
    }

    protected override void EachFrame()
    {
        if (_type != TriggerType.DelayFrame || _frame_count <= 0) return;
        for (_uncounted += Clock.Delta; _uncounted >= STEP_SECONDS; _uncounted -= STEP_SECONDS)
            if (--_frame_count == 0) Shake();
    }

    void Shake() => _source.OrNull()?.Kick(_source!.Velocity * _force);
}
