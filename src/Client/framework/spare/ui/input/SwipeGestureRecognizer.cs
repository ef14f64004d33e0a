/*
 * Reports the sideways part of each drag step through onSwipe and repeats the last step, ever
 * smaller, after the finger lifts. OnPointer tracks the finger and stores deltaX; EachFrame uses
 * it up once touching is false. PassOn sends drags on to the graphic beneath.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

public interface ISwipeGestureListener
{
    void OnGestureSwipe(float x);
}

/// <summary>Turns sideways drags into swipes that coast after the release; drags up and down go on to what lies beneath.</summary>
public sealed class SwipeGestureRecognizer : Component, IPointerHandler
{
    const float LEAST = 0.001f;

    [Stored] public bool inertia = true;
    /// <summary>What is left of a coasting swipe after each frame.</summary>
    [Stored] public float attenFactor = 0.9f;

    readonly List<Graphic> _hits = [];
    bool touching;
    float prevX, prevY, deltaX;

    /// <summary>Screen pixels.</summary>
    public Action<float>? onSwipe { get; set; }

    public PointerKinds Handles => PointerKinds.Drag;

    public void AddListener(ISwipeGestureListener? listener)
    {
        // A listener added twice is called twice, and each removal takes away one entry.
        if (listener is not null) onSwipe += listener.OnGestureSwipe;
    }

    public void RemoveListener(ISwipeGestureListener? listener)
    {
        if (listener is not null) onSwipe -= listener.OnGestureSwipe;
    }

    public void OnPointer(PointerEvent e)
    {
        switch (e.Step)
        {
            case PointerStep.DragBegin:
                touching = true;
                (prevX, prevY) = (e.Position.X, e.Position.Y);
                // Begin and end are passed on whatever the direction, so the object beneath sees a
                // whole drag even if only some steps reach it.
                PassOn(e);
                break;
            case PointerStep.Drag:
                var way = e.Position - new Vector2(prevX, prevY);
                (prevX, prevY, deltaX) = (e.Position.X, e.Position.Y, way.X);
                onSwipe?.Invoke(deltaX);
                if (Math.Abs(way.X) < Math.Abs(way.Y)) PassOn(e);
                break;
            case PointerStep.DragEnd:
                touching = false;
                if (!inertia) deltaX = 0;
                PassOn(e);
                break;
        }
    }

    protected override void EachFrame()
    {
        // A last step of 10 pixels coasts as 10, 9, 8.1 and so on at a factor of 0.9, until it is
        // down to LEAST. The factor must stay below 1 for this to end.
        if (!inertia || touching || Math.Abs(deltaX) <= LEAST) return;
        onSwipe?.Invoke(deltaX);
        deltaX *= attenFactor;
    }

    void PassOn(PointerEvent e)
    {
        _hits.Clear();
        UiTouch.Hits(e.Position, _hits);
        // Leaves out the object that was hit and this one, so the event does not come straight
        // back here.
        var beneath = _hits.Find(x => x.GameObject != e.Hit && x.GameObject != GameObject);
        if (beneath is not null) UiTouch.Send(beneath.GameObject, e);
    }
}
