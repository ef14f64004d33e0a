/*
 * Turns the touches, keys and wheel of a frame into events for objects of the interface. Step runs
 * once the frame's input has been read: it follows each touch, feeds the selected text field or
 * Escape, turns the wheel and lets Hover look last. A touch that lands on something gets a Press,
 * which remembers who is to hear of the press, click and drag until the finger lifts or is
 * cancelled. Events go out through Tell and Send, which reach the enabled handlers of one object.
 * Presses and events are pooled, so neither may be kept by a listener.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Brings touches to the interface: who is hit, who hears what.</summary>
public static class UiTouch
{
    /// <summary>Screen pixels from the press at which a drag begins.</summary>
    const float DragStart = 10;
    /// <summary>A finger that taps on and on moves less than this share of the screen's height.</summary>
    const float Spot = 0.05f;
    /// <summary>
    /// Seconds. It is both the age at which a touch is dropped from the list and the rest reported
    /// when no earlier one is near.
    /// </summary>
    const double Forgotten = 5;

    static readonly List<Press> presses = [];
    static readonly Stack<Press> spare = [];
    /// <summary>
    /// A stack rather than a single event, because a handler may cause another event, for instance
    /// by calling Click, while its own is still in use.
    /// </summary>
    static readonly Stack<PointerEvent> events = [];
    static readonly List<Graphic> hits = [];
    /// <summary>Whatever they hit, or nothing.</summary>
    static readonly List<(Vector2 At, double Time)> lately = [];
    static GameObject? selected;

    /// <summary>The control touched last; text fields take what is typed while they are it.</summary>
    public static GameObject? Selected
    {
        get => selected.OrNull();
        set
        {
            if (ReferenceEquals(selected, value)) return;
            var old = selected;
            // The new value is stored before anyone is told, so a control that loses the selection
            // already sees the new one. If it selects something else in answer, the check below
            // fails and the value that was overtaken is not told that it was chosen.
            selected = value;
            Tell(old, false);
            if (ReferenceEquals(selected, value)) Tell(value, true);
        }
    }

    /// <summary>What runs now follows from a touch or a key.</summary>
    public static bool IsActing { get; private set; }

    /// <summary>Escape was pressed, and no text field took it.</summary>
    public static Action? Escaped { get; set; }

    /// <summary>Who would hear of a tap at this place.</summary>
    public static GameObject? ClickTarget(Vector2 screen) => HitAt(screen) is { } hit ? Nearest(hit.GameObject, PointerKinds.Click) : null;

    /// <summary>A tap on its middle would reach it: nothing lies in between.</summary>
    public static bool Reaches(GameObject target) => target.ActiveInTree && ClickTarget(MiddleOf(target, out _)) == target;

    /// <summary>All of the screen, or nearly: a backdrop.</summary>
    public static bool FillsScreen(GameObject target)
    {
        if (target.Transform is not RectTransform rect) return false;
        // Only the size counts, not the place: on a screen of 720 by 1440 it takes at least 648 by
        // 1152 pixels.
        var size = new Vector2(rect.Rect.Width, rect.Rect.Height) * Canvas.ScaleAt(rect);
        return size.X >= Device.ScreenWidth * 0.9f && size.Y >= Device.ScreenHeight * 0.8f;
    }

    public static bool IsOverUi(Vector2 screen) => HitAt(screen) is not null;

    /// <summary>Topmost first.</summary>
    public static void Hits(Vector2 screen, List<Graphic> into) => Drawing.Hits(screen, into);

    /// <summary>Hands an event to all enabled handlers of its kind on one object; false when there are none.</summary>
    public static bool Send(GameObject target, PointerEvent e)
    {
        // A handler that throws is logged and still counts as having heard, and the ones after it
        // get their turn.
        var any = false;
        foreach (var part in target.Parts)
        {
            if (!Hears(part, e.Kind, null)) continue;
            any = true;
            try
            {
                ((IPointerHandler)part).OnPointer(e);
            }
            catch (Exception error)
            {
                Log.Write(error, part);
            }
        }
        return any;
    }

    /// <summary>A whole tap for the first click handler at or below an object.</summary>
    public static bool Click(GameObject target)
    {
        if (FirstBelow(target.Transform) is not { } clicked) return false;
        var at = MiddleOf(clicked, out var camera);
        // No hit test is made, so this also works on something covered. Begin sends Down and Enter
        // and moves the selection as a finger would; Up and Click follow here. The press never
        // joins the list of presses, so no real touch can find it under the id -1.
        var press = Begin(-1, at, clicked, camera, RestAt(at));
        Tell(press, press.Pressed, PointerStep.Up, at, default);
        Tell(press, press.Clicked, PointerStep.Click, at, default);
        spare.Push(press);
        return true;
    }

    internal static void Reset()
    {
        presses.Clear();
        lately.Clear();
        // Sets the field and not the property, so the old control is not told that it lost the
        // selection.
        selected = null;
        Escaped = null;
        Hover.Reset();
        DropDown.Reset();
    }

    internal static void Step()
    {
        IsActing = true;
        var touches = Input.Touches;
        // Touches come before typing, so a text field tapped in this frame already gets the text
        // of this frame.
        for (var i = 0; i < touches.Count; i++) Follow(touches[i]);
        if (Selected?.Get<TextInput>() is { } field) Type(field);
        else if (Input.KeyPressed(Key.Escape)) Listeners.Call(Escaped);
        if (Input.Wheel != 0) TurnWheel();
        IsActing = false;
        Hover.Step();
    }

    static void Type(TextInput field)
    {
        try
        {
            field.Type();
        }
        catch (Exception error)
        {
            Log.Write(error, field);
        }
    }

    static void Follow(in Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            // The hit is looked up before anyone hears of the touch, for closing a drop-down or
            // changing the selection may alter what lies there. The rest is noted even when
            // nothing is hit.
            var (hit, rest) = (HitAt(touch.Position), RestAt(touch.Position));
            DropDown.TouchBegan(hit?.GameObject);
            if (hit is null) Selected = null;
            else presses.Add(Begin(touch.Id, touch.Position, hit.GameObject, Canvas.Of(hit.Transform)?.Root.Camera, rest));
            return;
        }
        // A touch that began beside the interface has no press and is ignored until it ends, even
        // if it slides onto a button.
        if (PressOf(touch.Id) is not { } press) return;
        if (touch.Phase == TouchPhase.Cancelled) Cancel(press);
        else
        {
            // A finger can move and lift in the same frame. The move comes first, so that Release
            // judges the place where it lifted.
            if (touch.Position != press.Position) Move(press, touch.Position);
            if (touch.Phase != TouchPhase.Ended) return;
            Release(press);
        }
        presses.Remove(press);
        press.Forget();
        spare.Push(press);
    }

    /// <summary>Seconds since the last touch at this place, before the one that begins. It remembers five.</summary>
    static double RestAt(Vector2 place)
    {
        lately.RemoveAll(x => x.Time < Clock.Real - Forgotten);
        // On a screen 1440 high, touches less than 72 pixels apart count as one place. With the
        // last one there at 10.0 and now 10.3, the rest is 0.3. The new touch is added only
        // afterwards, or it would find itself and give 0.
        var last = lately.FindLastIndex(x => Vector2.Distance(x.At, place) < Device.ScreenHeight * Spot);
        var rest = last < 0 ? Forgotten : Clock.Real - lately[last].Time;
        lately.Add((place, Clock.Real));
        return rest;
    }

    static Press Begin(int id, Vector2 at, GameObject hit, Camera? camera, double rest)
    {
        // A used press still carries old values, so all its fields are set again here. Who hears
        // the press and the click is settled now and does not follow the finger; the drag's
        // listener is found only when a drag begins.
        var press = spare.TryPop(out var used) ? used : new Press();
        (press.Id, press.Start, press.Position, press.Camera, press.Hit, press.Rest) = (id, at, at, camera, hit, rest);
        (press.Inside, press.Dragged) = (true, null);
        press.Pressed = Nearest(hit, PointerKinds.Press);
        press.Clicked = Nearest(hit, PointerKinds.Click);
        // Comes before Down, so handlers of Down already find the selection changed. Without an
        // enabled control at or above the hit, it becomes null.
        Selected = ControlAt(hit);
        for (var at2 = hit.Transform; at2 is not null; at2 = at2.Parent) at2.Get<ScrollView>()?.Hold();
        Tell(press, press.Pressed, PointerStep.Down, at, default);
        Tell(press, press.Pressed, PointerStep.Enter, at, default);
        return press;
    }

    static void Move(Press press, Vector2 to)
    {
        var delta = to - press.Position;
        press.Position = to;
        if (press.Pressed.IsAlive())
        {
            // Something lying on top counts as outside unless it belongs to the pressed object, so
            // a finger can exit without leaving the object's box.
            var inside = HitAt(to) is { } hit && IsAtOrBelow(hit.Transform, press.Pressed.Transform);
            if (inside != press.Inside) Tell(press, press.Pressed, inside ? PointerStep.Enter : PointerStep.Exit, to, delta);
            press.Inside = inside;
        }
        // The move that starts a drag sends DragBegin and then Drag. That first Drag carries the
        // way of this move only, not the whole way since the press.
        if (press.Dragged is null && !BeginDrag(press)) return;
        Tell(press, press.Dragged, PointerStep.Drag, to, delta);
    }

    static bool BeginDrag(Press press)
    {
        var way = press.Position - press.Start;
        // Measured from the press, so small moves add up: at 6 right and 8 up the squared length
        // is 100 and the drag may begin.
        if (way.LengthSquared() < DragStart * DragStart || !press.Hit.IsAlive()) return false;
        press.Dragged = Nearest(press.Hit, PointerKinds.Drag, way);
        if (press.Dragged is null) return false;
        // When a list takes over from a button inside it, the button hears Up and is let go, so it
        // neither stays pressed nor hears Up again at release. If one object handles both, it
        // keeps the press and hears Up at the end.
        if (press.Pressed != press.Dragged)
        {
            Tell(press, press.Pressed, PointerStep.Up, press.Position, default);
            press.Pressed = null;
        }
        Tell(press, press.Dragged, PointerStep.DragBegin, press.Position, default);
        return true;
    }

    static void Release(Press press)
    {
        // Decided before Up is sent, since a handler of Up may change what lies under the finger.
        // A click needs that no drag began and that the finger lifts over the same click handler
        // it pressed, though perhaps over another part of it.
        var clicks = press.Dragged is null && press.Clicked is not null
            && HitAt(press.Position) is { } hit && Nearest(hit.GameObject, PointerKinds.Click) == press.Clicked;
        Tell(press, press.Pressed, PointerStep.Up, press.Position, default);
        if (clicks) Tell(press, press.Clicked, PointerStep.Click, press.Position, default);
        Tell(press, press.Dragged, PointerStep.DragEnd, press.Position, default);
    }

    /// <summary>
    /// Ends the press and any drag without Up or Click, so nothing is triggered by a touch that was
    /// taken away.
    /// </summary>
    static void Cancel(Press press)
    {
        Tell(press, press.Pressed, PointerStep.Cancel, press.Position, default);
        Tell(press, press.Dragged, PointerStep.DragEnd, press.Position, default);
    }

    /// <summary>A list that goes sideways leaves the wheel to one around it that goes up and down.</summary>
    static void TurnWheel()
    {
        var at = Input.PointerPosition;
        if (HitAt(at) is not { } hit) return;
        // The whole way up is searched for a vertical taker before a sideways one gets a chance,
        // so an outer vertical list wins over an inner sideways one.
        var target = Nearest(hit.GameObject, PointerKinds.Wheel, Vector2.UnitY) ?? Nearest(hit.GameObject, PointerKinds.Wheel, Vector2.UnitX);
        // Borrowed only to carry the values that Tell needs; it is not listed among the presses.
        var press = spare.TryPop(out var used) ? used : new Press();
        (press.Id, press.Start, press.Camera, press.Hit) = (0, at, Canvas.Of(hit.Transform)?.Root.Camera, hit.GameObject);
        Tell(press, target, PointerStep.Wheel, at, new Vector2(0, Input.Wheel));
        press.Forget();
        spare.Push(press);
    }

    static void Tell(GameObject? target, bool chosen)
    {
        if (target.OrNull()?.Get<Control>() is not { } control) return;
        try
        {
            control.SelectionChanged(chosen);
        }
        catch (Exception error)
        {
            Log.Write(error, control);
        }
    }

    static void Tell(Press press, GameObject? target, PointerStep step, Vector2 at, Vector2 delta)
    {
        if (!target.IsAlive()) return;
        // The event is off the stack while handlers run, so a nested Tell takes another one. Send
        // catches what handlers throw, so the event gets back to the pool.
        var e = events.TryPop(out var used) ? used : new PointerEvent();
        (e.Step, e.TouchId, e.Position, e.PressPosition, e.Rest, e.Delta, e.Camera, e.Hit) = (step, press.Id, at, press.Start, press.Rest, delta, press.Camera, press.Hit!);
        Send(target, e);
        events.Push(e);
    }

    static Press? PressOf(int id)
    {
        foreach (var press in presses)
            if (press.Id == id) return press;
        return null;
    }

    static Graphic? HitAt(Vector2 screen)
    {
        hits.Clear();
        Drawing.Hits(screen, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    static bool IsAtOrBelow(Transform place, Transform top) => place == top || place.IsBelow(top);

    static GameObject? ControlAt(GameObject from)
    {
        for (var at = from.Transform; at is not null; at = at.Parent)
            if (at.Get<Control>() is { Enabled: true }) return at.GameObject;
        return null;
    }

    /// <summary>The nearest object upwards with an enabled handler for a kind; for drags and the wheel one that goes this way.</summary>
    static GameObject? Nearest(GameObject from, PointerKinds kind, Vector2? way = null)
    {
        for (var at = from.Transform; at is not null; at = at.Parent)
            if (AnyOn(at.GameObject, kind, way)) return at.GameObject;
        return null;
    }

    static GameObject? FirstBelow(Transform place)
    {
        // An inactive object hides its whole branch. Otherwise the object itself comes first, then
        // its children in order, each with all below it before the next.
        if (!place.GameObject.ActiveInTree) return null;
        if (AnyOn(place.GameObject, PointerKinds.Click, null)) return place.GameObject;
        for (int i = 0, count = place.ChildCount; i < count; i++)
            if (FirstBelow(place.Child(i)) is { } below) return below;
        return null;
    }

    static bool AnyOn(GameObject target, PointerKinds kind, Vector2? way)
    {
        foreach (var part in target.Parts)
            if (Hears(part, kind, way)) return true;
        return false;
    }

    /// <summary>
    /// Only a ScrollView is asked about the direction; other handlers of the kind take a drag or
    /// wheel either way.
    /// </summary>
    static bool Hears(Component part, PointerKinds kind, Vector2? way) =>
        part is IPointerHandler handler && part.IsOn && (handler.Handles & kind) != 0
        && (way is null || part is not ScrollView view || view.Claims(way.Value));

    static Vector2 MiddleOf(GameObject target, out Camera? camera)
    {
        camera = Canvas.Of(target.Transform)?.Root.Camera;
        // An object without a rectangle is aimed at by its own origin.
        var local = target.Transform is RectTransform rect ? rect.Rect.Center : default;
        var middle = target.Transform.ToWorld(new Vector3(local, 0));
        return camera?.WorldToScreen(middle) ?? new Vector2(middle.X, middle.Y);
    }

    /// <summary>One finger on the interface, from its press to its release.</summary>
    sealed class Press
    {
        internal int Id;
        internal Vector2 Start, Position;
        internal Camera? Camera;
        /// <summary>
        /// Hit stays the topmost object at the press. Pressed becomes null when another object
        /// takes over by dragging, and Dragged is null until a drag begins.
        /// </summary>
        internal GameObject? Hit, Pressed, Clicked, Dragged;
        internal double Rest;
        internal bool Inside;

        /// <summary>
        /// Lets go of the objects, so that a press waiting in the pool does not keep them in
        /// memory.
        /// </summary>
        internal void Forget() => (Camera, Hit, Pressed, Clicked, Dragged) = (null, null, null, null, null);
    }
}
