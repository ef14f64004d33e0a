using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>Answers a mouse that only points: a hand over what can be tapped, and its pictures a little brighter.</summary>
static class Hover
{
    /// <summary>Seconds after which it looks again, for things come and go under a pointer that rests.</summary>
    const double Again = 0.1;

    static readonly List<Image> lit = [];
    static GameObject? target;
    static Vector2 at;
    static double looked;

    internal static void Reset()
    {
        lit.Clear();
        (target, at, looked) = (null, default, 0);
    }

    internal static void Step()
    {
        if (!Input.Hovers) Point(null);
        else if (Input.PointerPosition != at || Clock.Real - looked >= Again)
        {
            (at, looked) = (Input.PointerPosition, Clock.Real);
            // the dark around a dialog is no button
            Point(UiTouch.ClickTarget(at) is { } found && found.Get<Control>()?.Usable != false && !UiTouch.FillsScreen(found) ? found : null);
        }
    }

    static void Point(GameObject? now)
    {
        if (ReferenceEquals(now, target)) return;
        target = now;
        foreach (var image in lit) image.Lit = false;
        lit.Clear();
        var shape = now is null ? PointerShape.Arrow : now.Get<TextInput>() is null ? PointerShape.Hand : PointerShape.Text;
        App.Platform.Window.ShowPointer(shape);
        if (shape == PointerShape.Hand) now!.GetAllBelow(lit);
        foreach (var image in lit) image.Lit = true;
    }
}
