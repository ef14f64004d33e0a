using System;
using Engine;

namespace Corvel;

public enum EventPointerType { Click = 0, Press = 1, DubleClick = 2, PointUp = 3 }

/// <summary>A button that tells a click, a double click and a long press apart.</summary>
public sealed class UIButtonEvent : Button
{
    /// <summary>Seconds until a press counts as long.</summary>
    [Stored] public float pressDurationTime = 1;
    /// <summary>Else the press is told in every frame from then on.</summary>
    [Stored] public bool responseOnceByPress;
    /// <summary>Seconds in which a second click makes a double one. A single click is told only after them.</summary>
    [Stored] public float doubleClickIntervalTime = 0.5f;

    bool isDown, isPress;
    float downTime, clickIntervalTime;
    int clickTimes;
    Action? onPressEvent, onClickEvent, onDoubleClickEvent, onPointUpEvent;

    public bool canClick => onClickEvent is not null;
    public bool canPress => onPressEvent is not null;
    public bool canDouble => onDoubleClickEvent is not null;

    /// <summary>In place of what was there for that type.</summary>
    public void Addlisener(Action action, EventPointerType type)
    {
        switch (type)
        {
            case EventPointerType.Click: onClickEvent = action; break;
            case EventPointerType.Press: onPressEvent = action; break;
            case EventPointerType.DubleClick: onDoubleClickEvent = action; break;
            case EventPointerType.PointUp: onPointUpEvent = action; break;
        }
    }

    public override void OnPointer(PointerEvent e)
    {
        switch (e.Step)
        {
            case PointerStep.Down:
                (isDown, isPress, downTime) = (true, false, 0);
                break;
            case PointerStep.Up:
                isDown = false;
                onPointUpEvent?.Invoke();
                break;
            case PointerStep.Exit or PointerStep.Cancel:
                isDown = isPress = false;
                break;
        }
        base.OnPointer(e);
    }

    protected override void WhenWoken() => Clicked += CountClick;

    protected override void WhenDisabled()
    {
        isDown = isPress = false;
        clickTimes = 0;
        clickIntervalTime = 0;
    }

    protected override void EachFrame()
    {
        if (!canClick && !canPress && !canDouble) return;
        if (isDown && canPress)
        {
            if (responseOnceByPress && isPress) return;
            downTime += Clock.Delta;
            if (downTime > pressDurationTime)
            {
                isPress = true;
                onPressEvent?.Invoke();
            }
        }
        if (clickTimes > 0) TellClicks();
    }

    /// <summary>The click that ends a long press is none.</summary>
    void CountClick()
    {
        if (isPress) isPress = false;
        else clickTimes++;
    }

    void TellClicks()
    {
        if (canDouble)
        {
            clickIntervalTime += Clock.Delta;
            if (clickIntervalTime < doubleClickIntervalTime) return;
        }
        var tell = canDouble && clickTimes > 1 ? onDoubleClickEvent : onClickEvent;
        (clickIntervalTime, clickTimes) = (0, 0);
        tell?.Invoke();
    }
}
