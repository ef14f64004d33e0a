using System;
using System.Numerics;

namespace Engine;

/// <summary>One of the built-in ways to draw: "plain", "add", "grey", "hole-circle", "hole-rect".</summary>
public sealed class Shader : Asset
{
    internal Shader(string kind) => Name = kind;
}

/// <summary>A shader with named values.</summary>
public sealed class Material : Asset
{
    public Material(Shader shader) => Shader = shader;

    public static Material Grey { get; } = new(new Shader("grey")) { Name = "grey" };

    internal Shader Shader { get; }

    public void Set(string name, float value) => throw new NotImplementedException();
    public void Set(string name, Vector4 value) => throw new NotImplementedException();
    public Vector4 Get(string name) => throw new NotImplementedException();
}
