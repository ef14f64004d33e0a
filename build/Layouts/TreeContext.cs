using System;
using System.Collections.Generic;

namespace Layouts;

/// <summary>Where a packed asset is found; for sprites also its size in design pixels and whether it has a border.</summary>
public sealed class PackedAsset(string path, double width = 0, double height = 0, bool sliced = false)
{
    public string Path { get; } = path;
    public double Width { get; } = width;
    public double Height { get; } = height;
    public bool Sliced { get; } = sliced;
}

/// <summary>What a layout may refer to. Each question is answered with null or false when there is no such thing.</summary>
public sealed class TreeContext(StyleSheet styles)
{
    public StyleSheet Styles { get; } = styles;

    /// <summary>File and contents of another layout, asked for by "Folder/Name".</summary>
    public Func<string, (string File, string Xml)?> ReadLayout { get; set; } = _ => null;

    /// <summary>Type (Sprite, Texture, Font, TextLook, AnimatorController ...) and the short name that layouts use.</summary>
    public Func<string, string, PackedAsset?> FindAsset { get; set; } = (_, _) => null;

    /// <summary>A component class by its name without namespace.</summary>
    public Func<string, Type?> FindComponent { get; set; } = _ => null;

    public Func<string, bool> HasText { get; set; } = _ => true;

    /// <summary>With the sample contents: for contact sheets only.</summary>
    public bool Samples { get; set; }

    readonly Dictionary<string, LayoutFile?> _read = [];

    internal LayoutFile? Layout(string name)
    {
        if (!_read.TryGetValue(name, out var layout))
            _read[name] = layout = ReadLayout(name) is { } source ? LayoutFile.Read(source.File, source.Xml, Styles) : null;
        return layout;
    }
}

/// <summary>A packed layout and what was wrong in it.</summary>
public sealed class Tree(string json, IReadOnlyList<Fault> faults, IReadOnlyCollection<string> layouts)
{
    /// <summary>The contents of its .tree.json.</summary>
    public string Json { get; } = json;
    public IReadOnlyList<Fault> Faults { get; } = faults;
    /// <summary>The other layouts written out in it: when one of them changes, this one is stale.</summary>
    public IReadOnlyCollection<string> Layouts { get; } = layouts;
}
