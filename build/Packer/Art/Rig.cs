using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.Json;

namespace Packer.Art;

/// <summary>One part of a cut-out figure: what it turns about, in pixels of the canvas from the upper left, and what carries it.</summary>
public sealed record RigPart(string Name, string? Parent, Vector2 Pivot)
{
    /// <summary>The node of its first picture, where it has several.</summary>
    public string Rest => Name + "-rest";
}

/// <summary>The parts of a cut-out figure, from back to front.</summary>
public sealed class Rig
{
    readonly List<RigPart> _parts = [];

    public Rig(string name, byte[] file)
    {
        try
        {
            var root = JsonDocument.Parse(file).RootElement;
            if (!root.TryGetProperty("drawOrder", out var parts)) return;
            FacesLeft = root.TryGetProperty("faces", out var faces) && faces.GetString() == "left";
            var origin = Point(root.GetProperty("origin"));
            foreach (var part in parts.EnumerateArray())
            {
                var parent = part.TryGetProperty("parent", out var above) ? above.GetString() : null;
                _parts.Add(new(part.GetProperty("part").GetString()!, parent, Point(part.GetProperty("pivot")) - origin));
            }
            if (root.TryGetProperty("ground", out var ground)) Ground = new(root.GetProperty("canvas")[0].GetSingle() / 2, ground.GetSingle() - origin.Y);
        }
        catch (JsonException fault)
        {
            throw new FaultException(name, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
        catch (Exception fault) when (fault is KeyNotFoundException or InvalidOperationException or IndexOutOfRangeException)
        {
            throw new FaultException(name, 1, "a rig has origin and drawOrder, its parts have part and pivot");
        }
    }

    public IReadOnlyList<RigPart> Parts => _parts;

    /// <summary>The middle of the ground line.</summary>
    public Vector2 Ground { get; }

    public bool FacesLeft { get; }

    /// <summary>The way to a part's node: "body/head".</summary>
    public string PathOf(RigPart part) => _parts.Find(x => x.Name == part.Parent) is { } parent ? $"{PathOf(parent)}/{part.Name}" : part.Name;

    /// <summary>The part that a picture shows. A second picture ("arm-near-reach") belongs to the part that it begins with.</summary>
    public RigPart? PartOf(string picture) =>
        _parts.Where(x => picture == x.Name || picture.StartsWith(x.Name + "-", StringComparison.Ordinal)).MaxBy(x => x.Name.Length);

    public Vector2? Pivot(string picture) => PartOf(picture)?.Pivot;

    static Vector2 Point(JsonElement pair) => new(pair[0].GetSingle(), pair[1].GetSingle());
}
