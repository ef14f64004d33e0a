using System;

namespace Engine;

public enum ImageMode { Simple, Sliced, Filled }

public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>A sprite in a rect; without one a plain box.</summary>
public class Image : Graphic
{
    public Image() => TakesTouches = true;

    public Sprite? Sprite { get; set; }
    /// <summary>Shown instead of <see cref="Sprite"/> while set.</summary>
    public Sprite? OverrideSprite { get; set; }
    public ImageMode Mode { get; set; }
    public bool FillCenter { get; set; } = true;
    public bool KeepAspect { get; set; }
    public FillKind Fill { get; set; }
    public bool FillReversed { get; set; }
    public float FillAmount { get; set; } = 1;

    public void ToNativeSize() => throw new NotImplementedException();
}

/// <summary>A whole texture in a rect.</summary>
public class RawImage : Graphic
{
    public RawImage() => TakesTouches = true;

    public Texture? Texture { get; set; }
}
