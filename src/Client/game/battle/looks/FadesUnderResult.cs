using Corvel;
using Engine;

/// <summary>Only the field stays below a fight's result: ribbon, bars and buttons would say things that no longer hold.</summary>
public sealed class FadesUnderResult : Component
{
    const float SECONDS = 0.15f;

    CanvasGroup _group = null!;

    protected override void WhenWoken() => _group = GameObject.GetOrAdd<CanvasGroup>();

    protected override void WhenEnabled() => _group.Alpha = 1;

    protected override void LateFrame()
    {
        if (UITemplate.Standing<FightResultUIDialog>()?.IsShow() == true || UITemplate.Standing<BountyFightResultUIDialog>()?.IsShow() == true)
            _group.Alpha = float.Max(0, _group.Alpha - Clock.Delta / SECONDS);
    }
}
