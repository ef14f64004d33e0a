using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Screens;

/// <summary>What the last picture showed.</summary>
static class Sight
{
    /// <summary>The last drawn element of a name. In "A/B" it stands somewhere below A.</summary>
    internal static Transform? Find(string path)
    {
        var names = path.Split('/');
        return Drawn().Select(x => Above(x.Transform, names[^1])).LastOrDefault(x => names.Reverse().Aggregate(x, Above) is not null);
    }

    internal static IEnumerable<TextGraphic> Texts() => Drawn().Select(x => x.Get<TextGraphic>()).OfType<TextGraphic>().Where(x => x.Text.Length > 0);

    static Transform? Above(Transform? at, string name)
    {
        while (at is not null && at.GameObject.Name != name) at = at.Parent;
        return at;
    }

    static List<GameObject> Drawn()
    {
        var drawn = new List<GameObject>();
        Drawing.ListDrawn(drawn);
        return drawn;
    }
}
