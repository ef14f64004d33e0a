using System.Collections.Generic;
using System.Linq;
using Engine;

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

    static Transform? Above(Transform? at, string name)
    {
        while (at is not null && at.GameObject.Name != name) at = at.Parent;
        return at;
    }
}
