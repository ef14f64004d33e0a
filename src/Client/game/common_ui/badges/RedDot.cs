using System.Collections.Generic;
using Engine;

/// <summary>
/// A badge on an image: lit when its own condition holds, or a badge of a type that it observes is lit. The lists of observed
/// types, set in the layouts, are all that ties badges together. It counts only while it is on the screen.
/// </summary>
public abstract class RedDot : Component
{
    [Stored] public List<RedDotType> observe_types = [];

    Image? _image;

    public abstract RedDotType Type { get; }

    internal bool Is_Lit => _image is { Enabled: true };

    public virtual bool IsLogicActive() => false;

    public void CheckActive()
    {
        var lit = IsLogicActive();
        for (var i = 0; !lit && i < observe_types.Count; i++) lit = RedDotManager.Instance?.GetActiveCount(observe_types[i]) > 0;
        SetActive(lit, true);
    }

    public void SetActive(bool is_active, bool need_publish)
    {
        if (_image is null || _image.Enabled == is_active) return;
        _image.Enabled = is_active;
        if (need_publish) RedDotManager.Instance?.Publish(this);
    }

    protected override void WhenWoken() => _image = Get<Image>();

    protected override void WhenEnabled() => RedDotManager.Instance?.Register(this);

    protected override void WhenDisabled() => RedDotManager.Instance?.UnRegister(this);
}

/// <summary>A badge that looks at its condition twice a second.</summary>
public abstract class RedDotAuto : RedDot
{
    /// <summary>Seconds.</summary>
    [Stored] public float check_delay = 0.5f;

    float _check_timer;

    internal void Advance(float seconds)
    {
        _check_timer += seconds;
        if (_check_timer < check_delay) return;
        _check_timer = 0;
        CheckActive();
    }
}
