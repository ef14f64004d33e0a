/*
 * Shows short-lived numbers made from a template and reuses them. Spawn takes a resting one or
 * clones the template below an inactive home object; the caller sets its texts and calls Place,
 * which puts it under a parent and hands it to Motion. Each Move advances its time and Show
 * derives scale, position and alpha from that. When its time is up or it is switched off, GoHome
 * puts it back on its template's stack.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// "top / left number right / bottom" in the first text of its object, rising and fading by itself. What code does not
/// set keeps the template's value.
/// </summary>
public sealed class FloatingNumber : Component, IMoving
{
    /// <summary>
    /// Keyed by template, so that a number is only reused for the template it was cloned from.
    /// </summary>
    static readonly Dictionary<GameObject, Stack<FloatingNumber>> resting = [];
    static GameObject? home;

    GameObject? template;
    TextGraphic? output;
    CanvasGroup? group;
    Vector2 start;
    Vector3 size;
    float time;
    /// <summary>
    /// True while in flight. It keeps GoHome from pushing the same number twice.
    /// </summary>
    bool placed;

    /// <summary>How players read a number.</summary>
    public static Func<double, string> Written { get; set; } = x => x.ToString("0.##", CultureInfo.InvariantCulture);

    public double Number { get; set => Set(ref field, value); }
    public bool ShowsNumber { get; set => Set(ref field, value); } = true;
    public string Left { get; set => Set(ref field, value); } = "";
    public string Right { get; set => Set(ref field, value); } = "";
    public string Top { get; set => Set(ref field, value); } = "";
    public string Bottom { get; set => Set(ref field, value); } = "";
    /// <summary>Null: that of the text.</summary>
    public Font? Font { get; set => Set(ref field, value); }
    public TextLook? Look { get; set => Set(ref field, value); }

    public float Seconds { get; set; } = 0.9f;
    public float Rise { get; set; } = 60;
    /// <summary>Linear for numbers that follow on each other: they keep their distance.</summary>
    public Ease Way { get; set; } = Ease.OutQuad;
    /// <summary>It comes this much larger and is soon at its size.</summary>
    public float PopSize { get; set; } = 1.3f;
    public float PopSeconds { get; set; } = 0.12f;
    /// <summary>At the end.</summary>
    public float FadeSeconds { get; set; } = 0.25f;

    bool IMoving.Moves { get; set; }

    /// <summary>Null when the template shows no number. Begins with <see cref="Place"/> and goes home by itself.</summary>
    public static FloatingNumber? Spawn(GameObject template)
    {
        if (!template.IsAlive() || template.Get<FloatingNumber>() is not { } stored) return null;
        if (!resting.TryGetValue(template, out var free)) resting[template] = free = [];
        while (free.TryPop(out var known))
        {
            if (!known.IsAlive()) continue;
            // Puts the template's values back over what the last user had set.
            known.Take(stored);
            return known;
        }
        if (!home.IsAlive())
        {
            home = new GameObject("floating numbers") { Active = false };
            home.KeepForever();
        }
        var fresh = template.Clone(home.Transform).Get<FloatingNumber>()!;
        // Only its own flag; below the inactive home it stays off until Place gives it another
        // parent.
        fresh.GameObject.Active = true;
        fresh.template = template;
        fresh.output = fresh.GameObject.GetBelow<TextGraphic>(inactive: true);
        fresh.group = fresh.GameObject.GetOrAdd<CanvasGroup>();
        // Show overwrites the scale, so the template's own is kept here as the base.
        fresh.size = fresh.Transform.LocalScale;
        // While cloning, the setters found no output yet, so the text is written now.
        fresh.ShowText();
        return fresh;
    }

    internal static void Reset()
    {
        resting.Clear();
        home = null;
    }

    /// <summary>Placed again, it goes on from there.</summary>
    public void Place(Transform parent, Vector2 anchored)
    {
        if (Gone) return;
        // Only a number coming from rest starts anew; one still in flight keeps its age and gets
        // another starting point.
        if (!placed) time = 0;
        start = anchored;
        // Changing the parent can switch the component off, and Switched would then send it home
        // in the middle of being placed.
        placed = false;
        Transform.SetParent(parent);
        placed = true;
        Show();
        // Under an inactive parent it would not be seen, so it goes straight back.
        if (IsOn) Motion.Add(this);
        else GoHome();
    }

    bool IMoving.Move()
    {
        if (!placed) return false;
        time += Clock.Delta;
        if (time >= Seconds) GoHome();
        else Show();
        return placed;
    }

    /// <summary>Old numbers do not show again with their page.</summary>
    internal override void Switched(bool on)
    {
        if (!on) GoHome();
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        Take((FloatingNumber)source);
    }

    void Take(FloatingNumber stored)
    {
        (Number, ShowsNumber, Left, Right, Top, Bottom) = (stored.Number, stored.ShowsNumber, stored.Left, stored.Right, stored.Top, stored.Bottom);
        (Font, Look) = (stored.Font, stored.Look);
        (Seconds, Rise, Way, PopSize, PopSeconds, FadeSeconds) = (stored.Seconds, stored.Rise, stored.Way, stored.PopSize, stored.PopSeconds, stored.FadeSeconds);
    }

    void GoHome()
    {
        if (!placed) return;
        // Cleared before the parent changes, because moving below the inactive home switches it
        // off and leads here again.
        placed = false;
        // One that Spawn did not make has no template and so no stack to return to.
        if (!home.IsAlive() || template is null || Gone) return;
        Transform.SetParent(home.Transform);
        resting[template].Push(this);
    }

    void Show()
    {
        // Shrinks evenly to normal size: with 1.3 and 0.12 seconds the factor is 1.3 at 0, 1.15 at
        // 0.06 and 1 from 0.12 on.
        var pop = PopSeconds > 0 && time < PopSeconds ? 1 + (PopSize - 1) * (1 - time / PopSeconds) : 1;
        Transform.LocalScale = size * pop;
        var rise = Rise * Easing.Apply(Way, Math.Min(time / Seconds, 1));
        if (Transform is RectTransform rect) rect.AnchoredPosition = start + new Vector2(0, rise);
        else Transform.LocalPosition = new Vector3(start.X, start.Y + rise, 0);
        // Full until the last FadeSeconds: with 0.9 and 0.25 it begins to fade at 0.65 and is at
        // half at 0.775.
        group!.Alpha = FadeSeconds > 0 ? Math.Clamp((Seconds - time) / FadeSeconds, 0, 1) : 1;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        ShowText();
    }

    void ShowText()
    {
        // Null on the template itself and during copying, where setting a value only stores it.
        if (output is null) return;
        var middle = Left + (ShowsNumber ? Written(Number) : "") + Right;
        // Empty lines are left out: Top "Crit", Left "-" and 12.5 give "Crit\n-12.5" by the
        // default Written.
        output.Text = (Top == "" ? "" : Top + "\n") + middle + (Bottom == "" ? "" : "\n" + Bottom);
        if (Font is not null) output.Font = Font;
        if (Look is not null) output.Look = Look;
    }
}
