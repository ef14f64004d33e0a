namespace Engine;

/// <summary>Makes the animator beside it one clip that is started and stopped: its default state, held at the beginning until played.</summary>
public sealed class Animation : Component
{
    Animator? animator;

    public bool PlaysOnEnable { get; set; }

    public bool IsPlaying => animator is { IsOn: true, HasEnded: false };

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        if (animator is null) return;
        animator.Enabled = true;
        animator.Restart();
    }

    /// <summary>Everything stays as it stands.</summary>
    public void Stop() => animator?.Enabled = false;

    protected override void WhenWoken()
    {
        animator = Get<Animator>();
        Stop();
    }

    protected override void WhenEnabled()
    {
        if (PlaysOnEnable) Play();
    }

    protected override void WhenDisabled() => Stop();

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        PlaysOnEnable = ((Animation)source).PlaysOnEnable;
    }
}
