using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using Corvel;
using Engine;
using Engine.Headless;
using ServerCommon;

namespace Testing;

/// <summary>Looks at the last picture for what a player would take for broken: texts and buttons that don't fit their place.</summary>
static partial class Inspection
{
    /// <summary>In design pixels, for all texts.</summary>
    const float SMALLEST_TEXT = 18.9f;
    /// <summary>Letters are lower than their lines, and a hair's breadth is seen by nobody.</summary>
    const float LINE_AIR = 0.25f, SLACK = 2;

    /// <summary>One line for each fault on the top dialog, or on the page.</summary>
    public static List<string> Faults()
    {
        var faults = new List<string>();
        foreach (var text in Texts()) faults.AddRange(FaultsOf(text).Select(x => Tell(text, x)));
        var controls = new List<Control>();
        (Top ?? MainUIScene.Instance!.Transform).GameObject.GetAllBelow(controls);
        faults.AddRange(controls.Where(x => x.Usable && Stands(x) && !IsReached(x) && !LiesBelowOnPurpose(x)).Select(x => $"{PathOf(x.GameObject)} is out of reach: {Sight.Cover(x.Transform)}"));
        return faults;
    }

    /// <summary>Those on the top dialog, or on the page.</summary>
    internal static List<TextGraphic> Texts() => [.. Sight.Texts().Distinct().Where(x => x.Color.A > 0 && (Top is not { } top || x.Transform.IsBelow(top)))];

    internal static string Tell(TextGraphic text, string fault) => $"{PathOf(text.GameObject)} “{text.Text}” {fault}";

    static Transform? Top => Till.Instance.Sheet?.Transform ?? Lesson?.Transform ?? PopUpManager.Instance.TopDialog?.Transform;

    /// <summary>It shades all but one place.</summary>
    internal static GuideHighlightUIDialog? Lesson => UITemplate.Standing<GuideHighlightUIDialog>() is { } lesson && lesson.IsShow() ? lesson : null;

    static IEnumerable<string> FaultsOf(TextGraphic text)
    {
        if (Key().IsMatch(text.Text)) yield return "is a key";
        if (Placeholder().IsMatch(text.Text)) yield return "has a placeholder that nobody filled";
        if ((Lang.getLangType() == LanguageType.DE ? PointNumber() : CommaNumber()).IsMatch(text.Text)) yield return "has the decimals of another language";
        var ((size, extent, cuts_words), box) = (text.Fitted, text.RectTransform.Rect);
        var seen = size * ScaleOf(text);
        if (seen is > 0 and < SMALLEST_TEXT) yield return $"is too small: {seen:0.#}";
        if (cuts_words) yield return $"is cut inside a word in its box of {box.Width:0}";
        if (extent.X > box.Width + SLACK) yield return $"is {extent.X - box.Width:0} wider than its box of {box.Width:0}";
        if (extent.Y > box.Height + SLACK + LINE_AIR * size) yield return $"is {extent.Y - box.Height:0} higher than its box of {box.Height:0}";
    }

    /// <summary>It can be seen, is meant to be touched, and is not just being scrolled out of sight.</summary>
    static bool Stands(Control control)
    {
        if (!control.GameObject.ActiveInTree || control is ScrollBar || control.RectTransform.Rect is { Width: < 1 } or { Height: < 1 }) return false;
        if (!TakesTouches(control.GameObject)) return false;
        var at = HeadlessApp.MiddleOf(control.GameObject);
        for (var above = control.Transform; above is not null; above = above.Parent)
        {
            if (above.Get<CanvasGroup>() is { Enabled: true, Alpha: < 0.01f }) return false;
            if (above.LocalScale.X == 0 || above.LocalScale.Y == 0) return false;
            if (above.Get<ScrollView>() is { } view && !((RectTransform)(view.Viewport ?? view.Transform)).Contains(at, Canvas.Of(above)?.Root.Camera)) return false;
        }
        return true;
    }

    static bool TakesTouches(GameObject place)
    {
        var faces = new List<Graphic>();
        place.GetAllBelow(faces);
        return faces.Exists(x => x.TakesTouches);
    }

    /// <summary>A finger finds it at one place in four or more: smaller buttons may stand on a large one.</summary>
    static bool IsReached(Control control)
    {
        const int STEPS = 5;
        var rect = control.RectTransform;
        var found = 0;
        for (var i = 0; i < STEPS * STEPS; i++)
        {
            var part = new Vector2(i % STEPS + 0.5f, i / STEPS + 0.5f) / STEPS;
            var at = Sight.OnScreen(rect, new Vector2(rect.Rect.X + part.X * rect.Rect.Width, rect.Rect.Y + part.Y * rect.Rect.Height));
            if (at.X < 0 || at.Y < 0 || at.X > Device.ScreenWidth || at.Y > Device.ScreenHeight) continue;
            if (UiTouch.ClickTarget(at) is { } hit && (hit == control.GameObject || hit.Transform.IsBelow(control.Transform))) found++;
        }
        return found * 4 >= STEPS * STEPS;
    }

    /// <summary>
    /// A backdrop. Or under a menu or sheet with a canvas of its own, under another button of the same cell, such as "Claim" on an item, or under
    /// something that its list scrolls past.
    /// </summary>
    static bool LiesBelowOnPurpose(Control control)
    {
        var hits = new List<Graphic>();
        UiTouch.Hits(HeadlessApp.MiddleOf(control.GameObject), hits);
        if (hits.FirstOrDefault()?.Transform is not { } cover) return false;
        if (UiTouch.FillsScreen(control.GameObject)) return true;
        if (Canvas.Of(cover) != Canvas.Of(control.Transform)) return true;
        for (var above = control.Transform; above is not null; above = above.Parent)
            if (above.Get<ScrollView>() is not null && !cover.IsBelow(above)) return true;
        return UiTouch.ClickTarget(HeadlessApp.MiddleOf(control.GameObject)) is not null && control.Transform.Parent != cover.Parent && (control.Transform.IsBelow(cover.Parent!) || cover.IsBelow(control.Transform.Parent!));
    }

    static float ScaleOf(Component part)
    {
        var scale = 1f;
        for (var at = part.Transform; at is not null && Canvas.On(at.GameObject) is not { HasSheet: true, OwnOrder: false }; at = at.Parent) scale *= Math.Abs(at.LocalScale.Y);
        return scale;
    }

    static string PathOf(GameObject part) => Top is not { } top ? part.Path : $"{top.GameObject.Name}{part.Path[top.GameObject.Path.Length..]}";

    [GeneratedRegex("^#?[A-Z][A-Z0-9]*(_[A-Za-z0-9]+)+$")]
    private static partial Regex Key();

    [GeneratedRegex(@"(?<![\d.])\d+\.\d{1,2}(?![\d.])")]
    private static partial Regex PointNumber();

    [GeneratedRegex(@"(?<![\d,])\d+,\d{1,2}(?![\d,])")]
    private static partial Regex CommaNumber();

    [GeneratedRegex(@"\{[a-z_]*[0-9]*\}|%[sd]|NaN")]
    private static partial Regex Placeholder();
}
