using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.Json;

namespace Packer.Art;

/// <summary>Where the parts of a cut-out figure turn, in pixels of its canvas from the upper left.</summary>
public sealed class Rig
{
    readonly Dictionary<string, Vector2> _pivots = [];

    public Rig(string name, byte[] file)
    {
        try
        {
            var root = JsonDocument.Parse(file).RootElement;
            if (!root.TryGetProperty("drawOrder", out var parts)) return;
            var origin = Point(root.GetProperty("origin"));
            foreach (var part in parts.EnumerateArray()) _pivots[part.GetProperty("part").GetString()!] = Point(part.GetProperty("pivot")) - origin;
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

    /// <summary>A second picture of a part ("arm-near-reach") turns where the part does.</summary>
    public Vector2? Pivot(string part)
    {
        string? known = _pivots.Keys.Where(x => part == x || part.StartsWith(x + "-", StringComparison.Ordinal)).MaxBy(x => x.Length);
        return known is null ? null : _pivots[known];
    }

    static Vector2 Point(JsonElement pair) => new(pair[0].GetSingle(), pair[1].GetSingle());
}
