using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text.Json;

namespace Engine.Tests.World;

/// <summary>
/// Makes small figures from a drawing's joints, as the packer does for the game: one bone for each part, named like it and standing
/// at its joint, and skins that show the parts. At rest the picture is the one that was drawn. The figure stands on the middle of
/// its ground line.
/// </summary>
sealed class RigBuilder
{
    /// <summary>Comes after all bones, so that a skin named like a bone is never taken for it.</summary>
    const string Skins = "skins";

    record Part(string Name, string? Parent, Vector2 Joint, int Order, bool Shown);

    readonly List<Part> parts = [];
    readonly Vector2 ground;

    internal RigBuilder(string json)
    {
        using var file = JsonDocument.Parse(json);
        var root = file.RootElement;
        ground = new Vector2(root.GetProperty("origin")[0].GetSingle() + root.GetProperty("canvas")[0].GetSingle() / 2, root.GetProperty("ground").GetSingle());
        var order = 0;
        foreach (var part in root.GetProperty("drawOrder").EnumerateArray())
        {
            var joint = part.GetProperty("pivot");
            var parent = part.TryGetProperty("parent", out var above) ? above.GetString() : null;
            parts.Add(new Part(part.GetProperty("part").GetString()!, parent, new Vector2(joint[0].GetSingle(), joint[1].GetSingle()), order++ * 10, true));
        }
        if (root.TryGetProperty("poses", out var poses)) AddSwaps(poses);
    }

    /// <summary>Pictures that a pose shows instead of a part: bones beside that part's, switched off at rest.</summary>
    void AddSwaps(JsonElement poses)
    {
        foreach (var pose in poses.EnumerateObject())
        {
            if (!pose.Value.TryGetProperty("swap", out var swaps)) continue;
            foreach (var swap in swaps.EnumerateObject())
            {
                var name = swap.Value.GetString()!;
                if (parts.Exists(x => x.Name == name) || parts.Find(x => x.Name == swap.Name) is not { } part) continue;
                parts.Add(part with { Name = name, Order = part.Order + 1, Shown = false });
            }
        }
    }

    internal GameObject Build(string name, Func<string, Sprite?> find, Transform? parent = null)
    {
        var figure = new GameObject(name, parent);
        figure.Add<Figure>();
        foreach (var part in parts) Bone(figure.Transform, part);
        _ = new GameObject(Skins, figure.Transform);
        AddSkin(figure, "skin", find);
        return figure;
    }

    internal FigureSkin AddSkin(GameObject figure, string name, Func<string, Sprite?> find)
    {
        var skin = new GameObject(name, figure.Transform.Find(Skins) ?? figure.Transform).Add<FigureSkin>();
        var pictures = new List<SkinPart>();
        foreach (var part in parts)
            if (find(part.Name) is { } sprite) pictures.Add(new SkinPart { Sprite = sprite, Bone = part.Name, Order = part.Order });
        skin.Parts = pictures;
        skin.Bind(figure.Transform);
        return skin;
    }

    /// <summary>Parents may be listed after their children: they are made when first needed.</summary>
    Transform Bone(Transform figure, Part part)
    {
        if (figure.FindDeep(part.Name) is { } made) return made;
        var above = part.Parent is null ? null : parts.Find(x => x.Name == part.Parent);
        var parent = above is null ? figure : Bone(figure, above);
        var way = (part.Joint - (above?.Joint ?? ground)) / WorldRenderer.PixelsPerUnit;
        var bone = new GameObject(part.Name, parent) { Active = part.Shown };
        bone.Transform.LocalPosition = new Vector3(way.X, -way.Y, 0);
        return bone.Transform;
    }
}
