using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;

namespace Packer.Art;

/// <summary>Makes the backgrounds of fights from the three layers of a landscape, as art/fight-scenes.txt says.</summary>
sealed class FightScenes(Sources sources)
{
    public const string List = Folders.Art + "fight-scenes.txt";

    /// <summary>What the field's camera sees.</summary>
    public const string Layer = "Fight";

    /// <summary>A picture at 36 pixels a unit. It is drawn a little larger than that, so that no gap shows between two.</summary>
    const float Width = 30, Scale = 2.79f;

    /// <summary>The near layer is lowered until the fighters stand on its path.</summary>
    static readonly (string Picture, int Speed, float Y, int Order)[] Layers = [("1-far", 2, 2, -30), ("2-middle", 5, -0.5f, -20), ("3-near", 15, -2.1f, -10)];

    /// <summary>Templates by their asset paths.</summary>
    public IEnumerable<(string Path, string Json)> Assets()
    {
        foreach (var (line, written) in (sources.Text(List) ?? "").Split('\n').Index())
        {
            if (written.Trim() == "" || written[0] == '#') continue;
            if (written.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, var landscape, ("scrolls" or "stands") and var way, var sky, var ground, .. { Length: < 2 } light])
                throw new FaultException(sources.Shown(List), line + 1, "a scene has a name, a landscape, 'scrolls' or 'stands', the colours of sky and ground, and perhaps that of its light");
            yield return ($"{Folders.AssetOf("prefabs/")}Fight/Scene/{name}.tree.json", Scene(name, landscape, way == "scrolls", sky, ground, light is [var color] ? color : "#FFFFFF").ToJsonString());
        }
    }

    /// <summary>Sky and ground go on in plain colour where a screen is taller than the pictures.</summary>
    static JsonObject Scene(string name, string landscape, bool scrolls, string sky, string ground, string light)
    {
        float[] places = scrolls ? [-Width / 2, Width / 2] : [0];
        var layers = Layers.Select(layer => new JsonObject
        {
            ["name"] = layer.Picture[2..],
            ["components"] = scrolls ? new JsonObject { ["ParallelSceneLayer"] = new JsonObject { ["Speed"] = layer.Speed } } : [],
            ["children"] = new JsonArray([.. places.Select(x => Picture($"landscape/{landscape}-{layer.Picture}", x, layer.Y, Scale, Scale, layer.Order))]),
        });
        return new()
        {
            ["name"] = name,
            ["components"] = new JsonObject { ["FightScenery"] = new JsonObject { ["Light"] = light } },
            ["children"] = new JsonArray([Picture("effect/plain", 0, 20, 160, 40, -40, sky), .. layers, Picture("effect/plain", 0, -24, 160, 16, -15, ground)]),
        };
    }

    static JsonObject Picture(string picture, float x, float y, float width, float height, int order, string color = "#FFFFFF") => new()
    {
        ["name"] = picture[(picture.IndexOf('/') + 1)..],
        ["layer"] = Layer,
        ["place"] = new JsonObject { ["position"] = new JsonArray(x, y, 0), ["scale"] = new JsonArray(width, height, 1) },
        ["components"] = new JsonObject { ["SpriteRenderer"] = new JsonObject { ["Sprite"] = $"picture:{picture}", ["Order"] = order, ["Color"] = color } },
    };
}
