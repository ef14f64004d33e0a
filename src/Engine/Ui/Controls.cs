/*
 * Gives touchable elements their state and colour. Pointer events, selection and property changes
 * lead to Recolor, which picks a goal colour and registers the control with Motion; Move then
 * brings shade closer step by step, and Show hands it to the graphic. Button adds a click action
 * that can be vetoed.
 */
using System;

namespace Engine;

/// <summary>Something to touch that shows how it is touched.</summary>
public abstract class Control : Component, IPointerHandler, IMoving
{
    /// <summary>
    /// Whether a press is under way, and whether the pointer is over the control.
    /// </summary>
    bool held, inside;
    /// <summary>
    /// The colour shown now, and the one the fade is heading for.
    /// </summary>
    Color shade = Color.White, goal = Color.White;
    /// <summary>
    /// Change per second of each colour channel.
    /// </summary>
    float speed;

    public bool Interactable { get; set { if (field != value) { field = value; Recolor(); } } } = true;
    /// <summary>The graphic that takes the colours; the one on the same object where none is set.</summary>
    public Graphic? Face { get; set { if (field != value) { field = value; Recolor(); } } }
    public ControlColors Colors { get; set { if (field != value) { field = value; Recolor(); } } } = ControlColors.Calm;
    public virtual PointerKinds Handles => PointerKinds.Press | PointerKinds.Click;

    bool IMoving.Moves { get; set; }

    bool IMoving.Move() => Move();

    /// <summary>Interactable itself, and in no group that forbids it.</summary>
    internal bool Usable
    {
        get
        {
            if (!Interactable) return false;
            for (var at = Transform; at is not null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>
    /// The state is kept up even while the control is unusable, so its colour is right once it can
    /// be used again; only Tapped and Touched are held back.
    /// </summary>
    public virtual void OnPointer(PointerEvent e)
    {
        (held, inside) = e.Step switch
        {
            PointerStep.Down => (true, true),
            PointerStep.Enter or PointerStep.Exit => (held, e.Step == PointerStep.Enter),
            PointerStep.Up or PointerStep.Cancel => (false, false),
            _ => (held, inside),
        };
        Recolor();
        if (!Usable) return;
        if (e.Step == PointerStep.Click) Tapped(e);
        else Touched(e);
    }

    /// <summary>A click while it can be used.</summary>
    private protected virtual void Tapped(PointerEvent e) { }

    /// <summary>Anything but a click while it can be used.</summary>
    private protected virtual void Touched(PointerEvent e) { }

    internal virtual void SelectionChanged(bool selected) => Recolor();

    internal override void Switched(bool on)
    {
        base.Switched(on);
        // A press does not survive switching. The colour then jumps to its goal, so a fade that
        // Recolor has just begun ends at its first Move.
        held = inside = false;
        Recolor();
        (shade, speed) = (goal, 0);
        Show();
    }

    /// <summary>One step of the fade; in real time, since it answers a finger.</summary>
    internal virtual bool Move()
    {
        var step = speed * Clock.RealDelta;
        shade = new Color(Near(shade.R, goal.R, step), Near(shade.G, goal.G, step), Near(shade.B, goal.B, step), Near(shade.A, goal.A, step));
        Show();
        // True while there is still some way to go.
        return shade != goal;
    }

    /// <summary>
    /// Stops exactly at the goal without overshooting, which lets Move compare for equality.
    /// </summary>
    static float Near(float from, float to, float step) => from < to ? Math.Min(to, from + step) : Math.Max(to, from - step);

    void Recolor()
    {
        if (!Awake) return;
        // Unusable wins over held, and held over selected. A press that has slid off the control
        // shows Highlighted.
        var color = !Usable ? Colors.Disabled
            : held ? inside ? Colors.Pressed : Colors.Highlighted
            : UiTouch.Selected == GameObject ? Colors.Selected : Colors.Normal;
        // Strength leaves alpha alone.
        var next = new Color(color.R * Colors.Strength, color.G * Colors.Strength, color.B * Colors.Strength, color.A);
        if (next == goal) return;
        goal = next;
        // The channel with the longest way sets the speed, so it takes FadeSeconds and the others
        // arrive no later. From 1 to 0.94 in 0.1 seconds gives 0.6 per second.
        var way = Math.Max(Math.Max(Math.Abs(goal.R - shade.R), Math.Abs(goal.G - shade.G)), Math.Max(Math.Abs(goal.B - shade.B), Math.Abs(goal.A - shade.A)));
        // The lower bound avoids division by zero when no fade is wanted.
        speed = way / Math.Max(Colors.FadeSeconds, 0.001f);
        Motion.Add(this);
    }

    void Show()
    {
        // Looked up at each call, so a Face that is gone gives way to the graphic on the same
        // object.
        if ((Face.OrNull() ?? Get<Graphic>()) is { } face) face.Shade = shade;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (Control)source;
        (Interactable, Face, Colors) = (other.Interactable, copies.Of(other.Face), other.Colors);
    }
}

public record struct ControlColors(Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled, float Strength, float FadeSeconds)
{
    /// <summary>Changes nothing but the press, which darkens a little.</summary>
    public static readonly ControlColors Calm = new(Color.White, Color.White, new Color(0.94f, 0.94f, 0.94f), Color.White, Color.White, 1, 0.1f);
}

public class Button : Control
{
    public Action? Clicked { get; set; }

    /// <summary>Asked before each tap: false drops it.</summary>
    public Func<PointerEvent, bool>? Counts { get; set; }

    private protected override void Tapped(PointerEvent e)
    {
        // Without Counts the result is null, which is not false, so the tap goes through.
        if (Counts?.Invoke(e) != false) Clicked?.Invoke();
    }
}
