using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>One of the built-in ways to draw: "plain", "add", "bright", "grey", "hole-circle", "hole-rect".</summary>
public sealed class Shader : Asset
{
    internal Shader(string kind)
    {
        Name = kind;
        Grey = kind == "grey";
        Effect = kind switch
        {
            "add" => DrawEffect.Add,
            "bright" => DrawEffect.Bright,
            "hole-circle" => DrawEffect.HoleCircle,
            "hole-rect" => DrawEffect.HoleRect,
            _ => DrawEffect.Plain,
        };
    }

    internal DrawEffect Effect { get; }
    internal bool Grey { get; }
}

/// <summary>A shader with named values.</summary>
public sealed class Material : Asset
{
    readonly Dictionary<string, Vector4> values = [];

    public Material(Shader shader) => Shader = shader;

    public static Material Grey { get; } = new(new Shader("grey")) { Name = "grey" };

    internal static Material Bright { get; } = new(new Shader("bright")) { Name = "bright" };

    internal Shader Shader { get; }

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(string name, Vector4 value)
    {
        if (values.TryGetValue(name, out var old) && old == value) return;
        values[name] = value;
        Drawing.MaterialChanged();
    }

    /// <summary>Zero when nothing was set.</summary>
    public Vector4 Get(string name) => values.GetValueOrDefault(name);

    /// <summary>The hole in canvas units, from the canvas's middle: centre, half width and height or the radius.</summary>
    internal (Vector2 Center, Vector2 Half) Hole()
    {
        var center = Get("_Center");
        var size = Get("_Slider").X;
        var half = Shader.Effect == DrawEffect.HoleRect && size == 0 ? new Vector2(Get("_SliderX").X, Get("_SliderY").X) : new Vector2(size);
        return (new Vector2(center.X, center.Y), half);
    }
}
