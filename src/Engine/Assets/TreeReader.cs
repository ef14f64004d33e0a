using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Reads a .tree.json into a template. An object with a "rect" belongs to the interface; others may have a "position",
/// "angles" and a "scale".
/// </summary>
sealed class TreeReader
{
    static readonly Dictionary<string, Type?> Classes = [];
    static System.Reflection.Assembly[] classesOf = [];

    readonly string place;
    readonly List<(Component Component, JsonElement Values)> parts = [];
    /// <summary>Whose values are being read: paths count from there.</summary>
    GameObject current = null!;

    TreeReader(string place) => this.place = place;

    internal static GameObject Read(string json, string place)
    {
        using var document = JsonDocument.Parse(json, new JsonDocumentOptions { MaxDepth = 200 });
        var reader = new TreeReader(place);
        var root = reader.Build(document.RootElement, null);
        // values may refer to any component of the tree
        var values = new ValueReader(reader.Find);
        foreach (var (component, given) in reader.parts)
        {
            reader.current = component.GameObject;
            values.Fill(component, given, place);
        }
        return root;
    }

    GameObject Build(JsonElement json, Transform? parent)
    {
        var ui = json.TryGetProperty("rect", out var rect);
        var made = new GameObject(json.GetProperty("name").GetString()!, parent, ui) { IsTemplate = true };
        if (json.TryGetProperty("hidden", out var hidden) && hidden.GetBoolean()) made.Active = false;
        if (json.TryGetProperty("layer", out var layer)) made.Layer = layer.ValueKind == JsonValueKind.Number ? layer.GetInt32() : Math.Max(0, Layers.Number(layer.GetString()!));
        if (json.TryGetProperty("tag", out var tag)) made.Tag = tag.GetString()!;
        if (ui) Place((RectTransform)made.Transform, rect);
        else Place(made.Transform, json);
        if (json.TryGetProperty("components", out var components))
            foreach (var component in components.EnumerateObject())
            {
                if (ClassOf(component.Name) is { } type) parts.Add((made.Add(type), component.Value));
                else Log.Once(LogKind.Warning, $"{place}: there is no component {component.Name}");
            }
        if (json.TryGetProperty("children", out var children))
            foreach (var child in children.EnumerateArray()) Build(child, made.Transform);
        return made;
    }

    static void Place(Transform transform, JsonElement json)
    {
        transform.LocalPosition = Vector("position", default);
        transform.LocalAngles = Vector("angles", default);
        transform.LocalScale = Vector("scale", Vector3.One);

        Vector3 Vector(string name, Vector3 otherwise) =>
            json.TryGetProperty(name, out var given) ? (Vector3)new ValueReader(null).Read(given, typeof(Vector3))! : otherwise;
    }

    /// <summary>"fill" are margins: left, top, right, bottom. Else the point "at" lies on the same one of the parent, moved inwards.</summary>
    static void Place(RectTransform rect, JsonElement json)
    {
        if (Numbers(json, "pivot") is { } pivot) rect.Pivot = new Vector2(pivot[0], pivot[1]);
        if (Numbers(json, "fill") is { } fill)
        {
            (rect.AnchorLow, rect.AnchorHigh) = (Vector2.Zero, Vector2.One);
            rect.CornerLow = new Vector2(fill[0], fill[3]);
            rect.CornerHigh = new Vector2(-fill[2], -fill[1]);
        }
        else
        {
            var point = PointOf(json.TryGetProperty("at", out var at) ? at.GetString()! : "center");
            var move = Numbers(json, "move") is { } by ? new Vector2(by[0], by[1]) : default;
            Vector2 size = new(100), low = point, high = point;
            if (json.TryGetProperty("size", out var given))
            {
                if (given[0].ValueKind == JsonValueKind.String) (size.X, low.X, high.X) = (0, 0, 1);
                else size.X = given[0].GetSingle();
                if (given[1].ValueKind == JsonValueKind.String) (size.Y, low.Y, high.Y) = (0, 0, 1);
                else size.Y = given[1].GetSingle();
            }
            (rect.AnchorLow, rect.AnchorHigh, rect.ExtraSize) = (low, high, size);
            rect.AnchoredPosition = size * (rect.Pivot - point) + move * new Vector2(point.X == 1 ? -1 : 1, point.Y == 1 ? -1 : 1);
        }
        if (Numbers(json, "scale") is { } scale) rect.LocalScale = new Vector3(scale[0], scale[^1], 1);
        if (json.TryGetProperty("turn", out var turn)) rect.LocalAngles = new Vector3(0, 0, turn.GetSingle());
    }

    static Vector2 PointOf(string name) => new(
        name.EndsWith("left", StringComparison.Ordinal) ? 0 : name.EndsWith("right", StringComparison.Ordinal) ? 1 : 0.5f,
        name.StartsWith("bottom", StringComparison.Ordinal) ? 0 : name.StartsWith("top", StringComparison.Ordinal) ? 1 : 0.5f);

    static float[]? Numbers(JsonElement json, string name) =>
        json.TryGetProperty(name, out var values) ? [.. values.EnumerateArray().Select(x => x.GetSingle())] : null;

    /// <summary>"panel/Button_ok:Button", "../Text_tip:Label", ":Image".</summary>
    object? Find(string path, Type type)
    {
        var colon = path.LastIndexOf(':');
        var at = current.Transform;
        foreach (var step in (colon < 0 ? path : path[..colon]).Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = step == ".." ? at.Parent : at.Find(step);
            if (at is null) throw new FormatException();
        }
        if (type == typeof(GameObject)) return at.GameObject;
        var wanted = colon < 0 ? type : ClassOf(path[(colon + 1)..]) ?? throw new FormatException();
        return at.GameObject.Get(wanted) ?? throw new FormatException();
    }

    /// <summary>By its name without namespace, from the game's own assemblies before the layer.</summary>
    static Type? ClassOf(string name)
    {
        if (!ReferenceEquals(classesOf, App.Game))
        {
            classesOf = App.Game;
            Classes.Clear();
            foreach (var assembly in App.Game.Append(typeof(Component).Assembly))
                foreach (var type in assembly.GetTypes())
                    if (typeof(Component).IsAssignableFrom(type)) Classes.TryAdd(type.Name, type);
        }
        return Classes.GetValueOrDefault(name);
    }
}
