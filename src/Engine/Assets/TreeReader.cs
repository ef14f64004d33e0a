/*
 * Turns the JSON of one object tree into a template. Read goes over the tree twice: Build makes
 * the objects from the root down and puts each component, with its JSON, into open; SetValues then
 * hands those to ValueReader. By then the whole tree stands, so a value may name an object that
 * comes later in the JSON. The lookup from short name to class is shared by all readers and is
 * filled from App.Game at the first question after Reset.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>Builds a template from a .tree.json: first all objects with their components, then the values, which may refer to any of them.</summary>
sealed class TreeReader
{
    static readonly Dictionary<string, Type> Types = [];

    /// <summary>The components of each assembly. Going through all its classes takes long, so it happens once, and may happen early.</summary>
    static readonly ConcurrentDictionary<Assembly, Lazy<Type[]>> Components = [];

    /// <summary>
    /// Filled by Build, parents before their children, and emptied into the components by
    /// SetValues. The elements point into the JSON document, so they are of use only until Read
    /// disposes it.
    /// </summary>
    readonly List<(Component Component, JsonElement Values)> open = [];

    /// <summary>
    /// Components stays, as the classes of a loaded assembly do not change; only the choice of
    /// assemblies in App.Game may.
    /// </summary>
    internal static void Reset() => Types.Clear();

    internal static GameObject Read(byte[] json)
    {
        using var file = JsonDocument.Parse(json);
        var reader = new TreeReader();
        var root = reader.Build(file.RootElement, null);
        reader.SetValues();
        return root;
    }

    /// <summary>A class of the engine or of the game, by its short name.</summary>
    internal static Type? ComponentType(string name)
    {
        // The engine's assembly comes first and TryAdd keeps the first entry, so an engine class
        // wins over a game class of the same short name.
        if (Types.Count == 0)
            foreach (var assembly in App.Game.Prepend(typeof(Component).Assembly))
                foreach (var type in ComponentsOf(assembly)) Types.TryAdd(type.Name, type);
        return Types.GetValueOrDefault(name);
    }

    /// <summary>From any thread.</summary>
    internal static Type[] ComponentsOf(Assembly assembly) =>
        Components.GetOrAdd(assembly, x => new(() => Array.FindAll(x.GetTypes(), type => type.IsSubclassOf(typeof(Component))))).Value;

    /// <summary>
    /// "name" is the one required property: without it GetProperty throws and the whole Read ends.
    /// </summary>
    GameObject Build(JsonElement json, Transform? parent)
    {
        // Passed to the constructor, so that the object has the RectTransform to which it is cast
        // below.
        var rect = json.TryGetProperty("rect", out var placed);
        var made = new GameObject(json.GetProperty("name").GetString()!, parent, rect);
        if (parent is null) made.IsTemplate = true;
        if (json.TryGetProperty("layer", out var layer)) made.Layer = Layers.Number(layer.GetString()!);
        if (json.TryGetProperty("tag", out var tag)) made.Tag = tag.GetString()!;
        if (json.TryGetProperty("components", out var components))
            foreach (var component in components.EnumerateObject())
            {
                // Asking Get first means that a component which is already there is filled, not
                // doubled.
                if (ComponentType(component.Name) is { } type) open.Add((made.Get(type) ?? made.Add(type), component.Value));
                else Log.Once(LogKind.Warning, $"{made.Path}: there is no component {component.Name}");
            }
        // Comes after the components, because Place looks for a SizeFitter to choose the pivot.
        // With "rect" present, "place" is not read.
        if (rect) Place((RectTransform)made.Transform, placed);
        else if (json.TryGetProperty("place", out var place)) PlaceInWorld(made.Transform, place);
        if (json.TryGetProperty("children", out var children))
            foreach (var child in children.EnumerateArray()) Build(child, made.Transform);
        if (json.TryGetProperty("hidden", out var hidden) && hidden.GetBoolean()) made.Active = false;
        return made;
    }

    void SetValues()
    {
        foreach (var (component, values) in open)
            foreach (var value in values.EnumerateObject())
            {
                // The kinds of exception in the filter cost one value and a warning, and the next
                // value goes on. Others leave Read.
                try
                {
                    if (!ValueReader.Set(component, value.Name, value.Value, component.GameObject))
                        Log.Once(LogKind.Warning, $"{component.GetType().Name} has no value {value.Name}");
                }
                catch (Exception e) when (e is FormatException or ArgumentException or InvalidOperationException or InvalidCastException or TargetInvocationException)
                {
                    // Reflection wraps what a setter throws in a TargetInvocationException; the
                    // inner one has the useful message.
                    Log.Write(LogKind.Warning, $"{component.GameObject.Path}: {component.GetType().Name}.{value.Name} cannot be set: {(e.InnerException ?? e).Message}");
                }
            }
    }

    /// <summary>
    /// "fill": margins left, top, right, bottom. Or "at": a point of the parent on which the element's own point of that
    /// name lies, with "move" inwards from there and "size", where "*" is the parent's.
    /// </summary>
    static void Place(RectTransform rect, JsonElement json)
    {
        // What is scaled or sizes itself to its content grows away from the edge that it hangs on.
        var point = json.TryGetProperty("at", out var at) ? PointOf(at.GetString()!) : new Vector2(0.5f);
        // A given "pivot" wins. Otherwise it is the centre, or the "at" point if there is a
        // SizeFitter or a "scale".
        rect.Pivot = json.TryGetProperty("pivot", out var pivot) ? Two(pivot) : rect.GameObject.Get<SizeFitter>() is null && !json.TryGetProperty("scale", out _) ? new Vector2(0.5f) : point;
        if (json.TryGetProperty("fill", out var fill))
        {
            (rect.AnchorLow, rect.AnchorHigh) = (Vector2.Zero, Vector2.One);
            // Y grows upwards, so the low corner takes left and bottom, and the high corner takes
            // right and top negated: [10, 20, 30, 40] gives (10, 40) and (-30, -20).
            rect.CornerLow = new Vector2(fill[0].GetSingle(), fill[3].GetSingle());
            rect.CornerHigh = new Vector2(-fill[2].GetSingle(), -fill[1].GetSingle());
        }
        else
        {
            // Without "size" this is an undefined element: no axis is a star and the extra size is
            // zero.
            var size = json.TryGetProperty("size", out var given) ? given : default;
            bool wide = IsStar(size, 0), high = IsStar(size, 1);
            // A star axis spreads its anchors from 0 to 1 and adds no size; on another axis both
            // anchors lie on the point.
            rect.AnchorLow = new Vector2(wide ? 0 : point.X, high ? 0 : point.Y);
            rect.AnchorHigh = new Vector2(wide ? 1 : point.X, high ? 1 : point.Y);
            var extra = new Vector2(wide || size.ValueKind != JsonValueKind.Array ? 0 : size[0].GetSingle(), high || size.ValueKind != JsonValueKind.Array ? 0 : size[1].GetSingle());
            rect.ExtraSize = extra;
            var move = json.TryGetProperty("move", out var by) ? Two(by) : Vector2.Zero;
            // At "top right" a move of [10, 20] becomes (-10, -20). A centred axis keeps its sign.
            var inwards = new Vector2(point.X > 0.5f ? -move.X : move.X, point.Y > 0.5f ? -move.Y : move.Y);
            // The position is that of the pivot, so the way from point to pivot is added. At
            // "left" with size [100, 40], move [10, 0] and a centred pivot: 10 + (0.5 - 0) * 100 =
            // 60, which leaves the left edge 10 from the parent's.
            rect.AnchoredPosition = inwards + (rect.Pivot - point) * extra;
        }
        if (json.TryGetProperty("scale", out var scale)) rect.LocalScale = new Vector3(Two(scale), 1);
        if (json.TryGetProperty("turn", out var turn)) rect.LocalAngles = new Vector3(0, 0, turn.GetSingle());
    }

    static void PlaceInWorld(Transform transform, JsonElement json)
    {
        if (json.TryGetProperty("position", out var position)) transform.LocalPosition = (Vector3)ValueReader.Read(position, typeof(Vector3), null)!;
        if (json.TryGetProperty("angles", out var angles)) transform.LocalAngles = (Vector3)ValueReader.Read(angles, typeof(Vector3), null)!;
        if (json.TryGetProperty("scale", out var scale)) transform.LocalScale = (Vector3)ValueReader.Read(scale, typeof(Vector3), null)!;
    }

    /// <summary>
    /// Any text counts as the star; its content is not compared.
    /// </summary>
    static bool IsStar(JsonElement size, int axis) => size.ValueKind == JsonValueKind.Array && size[axis].ValueKind == JsonValueKind.String;

    static Vector2 Two(JsonElement json) => new(json[0].GetSingle(), json[1].GetSingle());

    /// <summary>
    /// The words may stand in any order, and an axis that is not named is centred: "top left" gives
    /// (0, 1), "top" gives (0.5, 1).
    /// </summary>
    static Vector2 PointOf(string name) => new(
        name.Contains("left", StringComparison.Ordinal) ? 0 : name.Contains("right", StringComparison.Ordinal) ? 1 : 0.5f,
        name.Contains("bottom", StringComparison.Ordinal) ? 0 : name.Contains("top", StringComparison.Ordinal) ? 1 : 0.5f);
}
