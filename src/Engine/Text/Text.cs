using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;

namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Middle, Right, BottomLeft, Bottom, BottomRight }

public enum GradientKind { Single, Horizontal, Vertical, Corners }

/// <summary>Colours over a text, multiplied with its own one. Only corners reads all four; the others the first that they need.</summary>
public record TextGradient(GradientKind Kind, Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight);

/// <summary>Text in a rect. Sizes are valid right after the text was set.</summary>
public abstract class TextGraphic : Graphic
{
    /// <summary>Spaces of outlined words are wider by this, else the words melt together.</summary>
    const float OutlinedGap = 0.12f;

    readonly TextLayout layout = new();
    bool markup, shaped, asked;
    float fit = 1;
    Vector2 fitted;

    private protected TextGraphic(bool markup) => this.markup = markup;

    public string Text { get; set => Shape(ref field, value ?? ""); } = "";

    public bool Markup { get => markup; set => Shape(ref markup, value); }

    public bool Wrap { get; set => Shape(ref field, value); } = true;

    public Font? Font { get; set => Shape(ref field, value); }

    public TextLook? Look { get; set => Shape(ref field, value); }

    public float FontSize { get; set => Shape(ref field, value); } = 24;

    /// <summary>The text takes the largest of these sizes at which it fits its rect, whatever <see cref="FontSize"/> says.</summary>
    public (float Min, float Max)? AutoSize { get; set => Shape(ref field, value); }

    /// <summary>Around the letters, in place of the look's one. Half of the width, which counts at <see cref="FontSize"/>, lies outside them.</summary>
    public (Color Color, float Width)? Outline { get; set => Shape(ref field, value); }

    public bool UseGradient { get; set => Change(ref field, value); }

    public TextGradient? Gradient
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (UseGradient) MarkStale(Stale.Mesh);
        }
    }

    public Align Align { get; set => Change(ref field, value); }

    /// <summary>Visible characters; -1 is all.</summary>
    public int Shown { get; set => Change(ref field, value); } = -1;

    /// <summary>Characters without the tags.</summary>
    public int Length => Shaped().Length;

    public int LineCount => Arranged().Lines.Length;

    /// <summary>Without wrapping.</summary>
    public float PreferredWidth
    {
        get
        {
            asked = true;
            return Shaped().NaturalWidth;
        }
    }

    /// <summary>At the present width.</summary>
    public float PreferredHeight
    {
        get
        {
            asked = true;
            return HeightNow();
        }
    }

    /// <summary>How it stands in its rect: the size that it has taken there, its extent, and whether words had to be cut.</summary>
    internal (float Size, Vector2 Extent, bool CutsWords) Fitted
    {
        get
        {
            var text = Arranged();
            return ((AutoSize?.Max ?? FontSize) * fit, new Vector2(text.Width, text.Height) * fit, text.CutsWords);
        }
    }

    internal override Snap Snap => Snap.Place;

    Rect Area => GameObject.Transform is RectTransform rect ? rect.Rect : default;

    /// <summary>The size that the text would take in a rect of this width.</summary>
    public Vector2 Measure(float width)
    {
        asked = true;
        var text = Shaped();
        text.Break(Wrap ? width : float.PositiveInfinity);
        return new Vector2(text.Width, text.Height);
    }

    /// <summary>One local rect for each line that these characters occupy.</summary>
    public void Boxes(int first, int count, List<Rect> into)
    {
        var text = Arranged();
        var area = Area;
        var top = TextPainter.Top(text, area, Align, fit);
        foreach (var line in text.Lines)
        {
            float left = float.MaxValue, right = float.MinValue;
            for (var i = line.First; i < line.End; i++)
            {
                ref readonly var glyph = ref text.Glyphs[i];
                // A line break has a place only where the line is empty: the caret of a text field may stand there.
                if (glyph.Place < first || glyph.Place >= first + count || glyph.Has(GlyphKind.NewLine) && i > line.First) continue;
                left = Math.Min(left, glyph.X);
                right = Math.Max(right, glyph.X + glyph.Advance);
            }
            top -= line.Height * fit;
            if (left > right) continue;
            into.Add(new Rect(TextPainter.Left(line, area, Align, fit) + left * fit, top, (right - left) * fit, line.Height * fit));
        }
    }

    /// <summary>What stands there for a text, before its tags are followed.</summary>
    protected virtual string Written(string text) => text;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Text.Length == 0 || Shown == 0) return;
        TextEngine.Keep(this);
        var look = Look ?? Font?.Look;
        TextPainter.Draw(mesh, Arranged(), new TextPaint
        {
            Area = Area,
            Align = Align,
            Fit = fit,
            Scale = TextEngine.ScaleOf(this),
            Color = Color,
            Gradient = UseGradient ? Gradient : null,
            Shown = Shown < 0 ? int.MaxValue : Shown,
            Glow = look?.Glow,
            Shadow = look?.Shadow,
            Outline = Outline is { } plain ? new TextPass(plain.Color, plain.Width / FontSize) : look?.Outline,
        });
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (TextGraphic)source;
        Markup = other.Markup;
        Wrap = other.Wrap;
        Font = other.Font;
        Look = other.Look;
        FontSize = other.FontSize;
        AutoSize = other.AutoSize;
        Outline = other.Outline;
        UseGradient = other.UseGradient;
        Gradient = other.Gradient;
        Align = other.Align;
        Shown = other.Shown;
        Text = other.Text;
    }

    TextLayout Shaped()
    {
        if (shaped) return layout;
        shaped = true;
        fitted = new Vector2(-1);
        var outlined = Outline is { Width: > 0 } || (Look ?? Font?.Look)?.Outline is not null;
        layout.Set(Written(Text), markup, Font, AutoSize?.Max ?? FontSize, outlined ? OutlinedGap : 0);
        return layout;
    }

    /// <summary>In lines for the present rect.</summary>
    TextLayout Arranged()
    {
        var text = Shaped();
        var area = Area;
        var size = new Vector2(area.Width, area.Height);
        if (AutoSize is not { } sizes)
        {
            fit = 1;
        }
        else if (fitted != size)
        {
            fitted = size;
            fit = text.Fit(size, Wrap, sizes.Min, sizes.Max);
        }
        text.Break(Wrap ? area.Width / fit : float.PositiveInfinity);
        return text;
    }

    float HeightNow()
    {
        var text = Shaped();
        text.Break(Wrap ? Area.Width : float.PositiveInfinity);
        return text.Height;
    }

    /// <summary>What a layout was told and may rely on; nothing when none has asked.</summary>
    Vector2? Sizes() => asked ? new Vector2(Shaped().NaturalWidth, HeightNow()) : null;

    /// <summary>Changes what the lines follow from.</summary>
    void Shape<T>(ref T held, T value)
    {
        if (EqualityComparer<T>.Default.Equals(held, value)) return;
        var before = Sizes();
        held = value;
        shaped = false;
        MarkStale(Stale.Mesh);
        if (before is null || Sizes() == before) return;
        asked = false;
        if (GameObject.Transform is RectTransform rect) LayoutQueue.PreferredChanged(rect);
    }

    /// <summary>For the list of texts to draw anew when the window's scale changes.</summary>
    internal bool Kept;
}

/// <summary>Shows its text as typed.</summary>
public class Label : TextGraphic
{
    public Label() : base(markup: false) { }
}

/// <summary>Follows the tags in its text.</summary>
public class RichLabel : TextGraphic
{
    public RichLabel() : base(markup: true) { }
}
