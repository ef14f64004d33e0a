using System;
using Engine;

namespace Corvel;

/// <summary>Tells when a finger stays on the element, and when it goes.</summary>
public sealed class LongPressControll : Component, IPointerHandler
{
    /// <summary>Else the long press is told in every frame from then on.</summary>
    [Stored] public bool invokeOnce = true;
    /// <summary>Seconds of game time.</summary>
    [Stored] public float interval = 0.5f;

    bool pressHadInvoke, releaseHadInvoke, isPointDown;
    double recordTime;

    public Action? onDown { get; set; }
    public Action? onLongPress { get; set; }
    /// <summary>Once a press: when the finger leaves the element or is lifted.</summary>
    public Action? onRelease { get; set; }

    public PointerKinds Handles => PointerKinds.Press;

    public void SetLongEventTime(float seconds)
    {
        if (seconds > 0) interval = seconds;
    }

    public void OnPointer(PointerEvent e)
    {
        if (e.Step == PointerStep.Down) Press();
        else if (e.Step is PointerStep.Up or PointerStep.Exit or PointerStep.Cancel) Release();
    }

    protected override void WhenWoken()
    {
        if (Get<CanvasGroup>() is { } group) group.BlocksTouches = group.Interactable = true;
        if (Get<Graphic>() is { } graphic) graphic.TakesTouches = true;
    }

    protected override void EachFrame()
    {
        if (!isPointDown || (invokeOnce && pressHadInvoke) || Clock.Time - recordTime <= interval) return;
        pressHadInvoke = true;
        releaseHadInvoke = false;
        onLongPress?.Invoke();
    }

    /// <summary>A hidden element hears no finger go.</summary>
    protected override void WhenDisabled()
    {
        if (isPointDown) Release();
    }

    void Press()
    {
        releaseHadInvoke = false;
        isPointDown = true;
        recordTime = Clock.Time;
        onDown?.Invoke();
    }

    void Release()
    {
        isPointDown = pressHadInvoke = false;
        if (releaseHadInvoke) return;
        releaseHadInvoke = true;
        onRelease?.Invoke();
    }
}
