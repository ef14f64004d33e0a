using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Headless;

namespace Testing;

/// <summary>What the last picture showed.</summary>
static class Sight
{
    /// <summary>The last drawn element of a name. In "A/B" it stands somewhere below A.</summary>
    internal static Transform? Find(string path) => All(path).LastOrDefault();

    /// <summary>Every drawn element of a name, in the order of drawing.</summary>
    internal static IEnumerable<Transform> All(string path)
    {
        var names = path.Split('/');
        return Drawn().Select(x => Above(x.Transform, names[^1])).OfType<Transform>().Distinct().Where(x => names.Reverse().Aggregate((Transform?)x, Above) is not null);
    }

    internal static IEnumerable<TextGraphic> Texts() => Drawn().Select(x => x.Get<TextGraphic>()).OfType<TextGraphic>().Where(x => x.Text.Length > 0);

    internal static List<GameObject> Drawn()
    {
        var drawn = new List<GameObject>();
        Drawing.ListDrawn(drawn);
        return drawn;
    }

    /// <summary>What a touch on its middle would go to instead; null when nothing lies on it.</summary>
    internal static string? Cover(Transform target)
    {
        var hits = new List<Graphic>();
        UiTouch.Hits(HeadlessApp.MiddleOf(target.GameObject), hits);
        return hits.Count == 0 ? "nothing" : hits[0].Transform == target || hits[0].Transform.IsBelow(target) ? null : hits[0].GameObject.Path;
    }

    /// <summary>Where a place in an element stands, in the units of touches.</summary>
    internal static Vector2 OnScreen(Transform target, Vector2 place)
    {
        var at = target.ToWorld(new Vector3(place, 0));
        return Canvas.Of(target)?.Root.Camera is { } camera ? camera.WorldToScreen(at) : new Vector2(at.X, at.Y) * Canvas.ScaleAt(target);
    }

    static Transform? Above(Transform? at, string name)
    {
        while (at is not null && at.GameObject.Name != name) at = at.Parent;
        return at;
    }
}
