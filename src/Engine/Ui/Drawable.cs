using System;

namespace Engine;

/// <summary>What has to be done again before the next picture.</summary>
[Flags]
enum Stale
{
    None = 0,
    /// <summary>Moved, turned or scaled: the same mesh stands elsewhere.</summary>
    Place = 1,
    /// <summary>Its colour, or the alpha of a group above it.</summary>
    Tint = 2,
    /// <summary>Size or contents: the mesh is built anew.</summary>
    Mesh = 4,
}

/// <summary>
/// Anything that gives a mesh: graphics of the interface, renderers of the world. The mesh is kept until something
/// changes, and the drawing keeps last frame's vertices of all that did not.
/// </summary>
public abstract class Drawable : Component
{
    /// <summary>Next one on the same object.</summary>
    internal Drawable? NextHere;

    internal Stale Stale = Stale.Mesh;

    /// <summary>Called by the transform when its place changed, by groups for their alpha, by itself for its contents. Cheap when repeated.</summary>
    internal void MarkStale(Stale what) => Drawing.Changed(this, what);

    /// <summary>Fills the mesh in local units of the transform.</summary>
    internal abstract void Draw(MeshBuilder mesh);
}
