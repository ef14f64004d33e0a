using System;
using System.Numerics;

namespace Engine;

/// <summary>Places its children when it is dirty.</summary>
public abstract class LayoutGroup : Component
{
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }
    public Align Align { get; set; }

    /// <summary>Places the children again by the last measure and marks nothing dirty.</summary>
    public void Arrange() => throw new NotImplementedException();
}

public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set; }
    /// <summary>Children get their preferred width.</summary>
    public bool SetsWidth { get; set; }
    public bool SetsHeight { get; set; }
    /// <summary>Children share what is left over.</summary>
    public bool SharesWidth { get; set; }
    public bool SharesHeight { get; set; }
}

public sealed class HorizontalLayout : LineLayout;

public sealed class VerticalLayout : LineLayout;

public sealed class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set; } = new(100);
    public Vector2 Spacing { get; set; }
    public int Columns { get; set; }
}

/// <summary>Sizes its object to the content.</summary>
public sealed class SizeFitter : Component
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }
}

/// <summary>Overrides what a child tells its group; -1 where nothing is set.</summary>
public sealed class LayoutItem : Component
{
    public float MinWidth { get; set; } = -1;
    public float MinHeight { get; set; } = -1;
    public float PreferredWidth { get; set; } = -1;
    public float PreferredHeight { get; set; } = -1;
    public float ShareWidth { get; set; } = -1;
    public float ShareHeight { get; set; } = -1;
    public bool Ignored { get; set; }
}
