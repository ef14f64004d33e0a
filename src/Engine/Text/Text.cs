using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Middle, Right, BottomLeft, Bottom, BottomRight }

public enum GradientKind { Single, Horizontal, Vertical, Corners }

public record TextGradient(GradientKind Kind, Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight);

/// <summary>Text in a rect. Sizes are valid right after the text was set.</summary>
public abstract class TextGraphic : Graphic
{
    public string Text { get; set; } = "";
    public bool Markup { get; set; }
    public bool Wrap { get; set; } = true;
    public bool UseGradient { get; set; }
    public Font? Font { get; set; }
    public TextLook? Look { get; set; }
    public TextGradient? Gradient { get; set; }
    public float FontSize { get; set; } = 24;
    public (float Min, float Max)? AutoSize { get; set; }
    public Align Align { get; set; }
    public (Color Color, float Width)? Outline { get; set; }
    /// <summary>Visible characters; -1 is all.</summary>
    public int Shown { get; set; } = -1;
    /// <summary>Characters without the tags.</summary>
    public int Length => throw new NotImplementedException();
    public int LineCount => throw new NotImplementedException();
    public float PreferredWidth => throw new NotImplementedException();
    public float PreferredHeight => throw new NotImplementedException();

    public Vector2 Measure(float width) => throw new NotImplementedException();

    /// <summary>One local rect for each line that these characters occupy.</summary>
    public void Boxes(int first, int count, List<Rect> into) => throw new NotImplementedException();
}

/// <summary>Shows its text as typed.</summary>
public class Label : TextGraphic;

/// <summary>Follows the tags in its text.</summary>
public class RichLabel : TextGraphic
{
    public RichLabel() => Markup = true;
}

public static class Markup
{
    /// <summary>Foreign text that shall stand inside markup as typed.</summary>
    public static string Escape(string text) => throw new NotImplementedException();
}

static class TextEngine
{
    internal static void Reset() { }
}
