using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Something visible in the world, or between the images of a canvas. 100 design pixels are one unit.</summary>
public abstract class WorldRenderer : Drawable
{
    public int Order { get; set; }
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }
    /// <summary>Any sprite to show on an effect, such as an item's picture.</summary>
    public Sprite? Icon { get; set; }
}

public sealed class SpriteRenderer : WorldRenderer
{
    public Sprite? Sprite { get; set; }

    internal override void Draw(MeshBuilder mesh) { }
}

/// <summary>Draws all skins below it as one picture, sorted by their own order.</summary>
public sealed class Figure : Component;

/// <summary>Flat pictures, each tied to a bone.</summary>
public sealed class FigureSkin : WorldRenderer
{
    public IReadOnlyList<string> BoneNames => throw new NotImplementedException();
    public Transform?[] Bones { get; set; } = [];

    /// <summary>Ties each picture to the node of its bone's name; gives their number.</summary>
    public int Bind(Transform body) => throw new NotImplementedException();

    internal override void Draw(MeshBuilder mesh) { }
}
