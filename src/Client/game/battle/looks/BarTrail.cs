using Engine;

/// <summary>The pale rest behind a bar's fill: it shows what was just lost, and follows a moment later.</summary>
public sealed class BarTrail : Component
{
    const float WAIT = 0.25f, FOLLOW = 0.35f;

    [Stored] public Image? Bar;

    Image _trail = null!;
    float _from, _to;
    double _since;

    protected override void WhenWoken() => _trail = Get<Image>()!;

    /// <summary>A pooled bar must not show what its last owner lost.</summary>
    protected override void WhenEnabled() => _from = _to = _trail.FillAmount = 0;

    protected override void LateFrame()
    {
        if (Bar is null) return;
        _trail.Enabled = Bar.Enabled;
        if (Bar.FillAmount != _to) (_from, _to, _since) = (float.Max(_trail.FillAmount, Bar.FillAmount), Bar.FillAmount, Clock.Time);
        var left = 1 - float.Clamp(((float)(Clock.Time - _since) - WAIT) / FOLLOW, 0, 1);
        _trail.FillAmount = _to + (_from - _to) * left * left;
    }
}
