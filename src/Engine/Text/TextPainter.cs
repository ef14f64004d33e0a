/*
 * Draws an arranged TextLayout into a mesh, in up to four passes over the same glyphs: glow,
 * shadow, outline and then the letters. Each pass walks the lines from the top down, takes
 * pictures from GlyphPages for the face, style and size at hand, and adds one box for each visible
 * glyph, followed by the line's underlines and strikes. Layout lengths are multiplied by Fit to
 * get local units, and by the scale to get window pixels, to which positions are rounded. The
 * layout must already be broken for the width of the rect.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>How a text is drawn in its rect.</summary>
struct TextPaint
{
    internal Rect Area;
    internal Align Align;
    /// <summary>Against the size at which the text was measured.</summary>
    internal float Fit;
    /// <summary>Window pixels for one unit.</summary>
    internal float Scale;
    internal Color Color;
    internal TextGradient? Gradient;
    /// <summary>
    /// Glyphs whose Place is below this are drawn; it counts characters without the tags, not
    /// glyphs.
    /// </summary>
    internal int Shown;
    internal TextPass? Glow, Shadow, Outline;
}

/// <summary>Turns glyphs into boxes of a mesh. All outlines lie below all letters, so that neighbours never cut each other.</summary>
static class TextPainter
{
    /// <summary>Larger letters are drawn at this size and stretched.</summary>
    const float Largest = 300;

    /// <summary>
    /// The upper edge of the first line. Y grows upwards: a text 40 high in the middle of a rect
    /// from 0 to 100 starts at 70 and ends at 30.
    /// </summary>
    internal static float Top(TextLayout text, Rect area, Align align, float fit) => align switch
    {
        Align.TopLeft or Align.Top or Align.TopRight => area.Top,
        Align.Left or Align.Middle or Align.Right => area.Y + (area.Height + text.Height * fit) / 2,
        _ => area.Y + text.Height * fit,
    };

    /// <summary>
    /// Asked for each line, since centred and right-aligned lines start at different places. A line
    /// wider than the rect sticks out on both sides when centred, and on the left when aligned
    /// right.
    /// </summary>
    internal static float Left(in TextLine line, Rect area, Align align, float fit) => align switch
    {
        Align.TopLeft or Align.Left or Align.BottomLeft => area.X,
        Align.Top or Align.Middle or Align.Bottom => area.X + (area.Width - line.Width * fit) / 2,
        _ => area.Right - line.Width * fit,
    };

    internal static void Draw(MeshBuilder mesh, TextLayout text, in TextPaint paint)
    {
        if (paint.Glow is { } glow) Draw(mesh, text, paint, glow);
        if (paint.Shadow is { } shadow) Draw(mesh, text, paint, shadow);
        if (paint.Outline is { } outline) Draw(mesh, text, paint, outline);
        Draw(mesh, text, paint, null);
    }

    /// <summary>
    /// One pass; below is null for the letters themselves, which then have no extra width, blur or
    /// offset.
    /// </summary>
    static void Draw(MeshBuilder mesh, TextLayout text, in TextPaint paint, in TextPass? below)
    {
        var pass = below ?? default;
        // Fading the text fades what lies below it as well. For the letters this value is replaced
        // at the first glyph, as style starts at -1.
        var packed = (pass.Color with { A = pass.Color.A * paint.Color.A }).Packed;
        var top = Top(text, paint.Area, paint.Align, paint.Fit);
        FontFace? face = null;
        GlyphSet? set = null;
        int style = -1;
        float size = 0, grid = 1;
        Texture? page = null;
        foreach (ref readonly var line in text.Lines)
        {
            var left = Left(line, paint.Area, paint.Align, paint.Fit);
            // The baseline lies on a whole window pixel, so that letters in a row stay sharp and
            // level: 10.3 at scale 2 becomes 10.5.
            var baseline = MathF.Round((top - line.Ascent * paint.Fit) * paint.Scale) / paint.Scale;
            for (var i = line.First; i < line.End; i++)
            {
                ref readonly var glyph = ref text.Glyphs[i];
                if (glyph.Place >= paint.Shown || (glyph.Kind & (GlyphKind.Space | GlyphKind.NewLine)) != 0) continue;
                ref readonly var look = ref text.StyleOf(glyph);
                // The set of pictures depends on face and style only, so it is looked up when one
                // of them changes and not for each glyph.
                if (glyph.Face != face || glyph.Style != style)
                {
                    (face, style) = (glyph.Face, glyph.Style);
                    size = look.Size * paint.Fit;
                    // Pixels of the picture for one unit. Size 200 at scale 2 would need 400
                    // pixels; grid becomes 1.5, the picture is drawn at 300, and dividing by grid
                    // below stretches it.
                    grid = Math.Min(paint.Scale, Largest / size);
                    var pixels = size * grid;
                    set = GlyphPages.SetOf(new GlyphPen(face, pixels, pass.Width * pixels, pass.Blur * pixels, text.Thickens(look, face), look.Italic));
                    if (below is null) packed = FillColor(look, paint, face).Packed;
                }
                var x = (left + (glyph.X + glyph.MoveX) * paint.Fit + pass.MoveX * size) * grid;
                var y = MathF.Round((baseline + glyph.MoveY * paint.Fit + pass.MoveY * size) * grid);
                var steps = set!.Steps;
                // Splits x into a whole pixel and a part of one, for which the set has its own
                // picture. With 4 steps, 10.3 becomes 41, which is pixel 10 and picture 1. Shift
                // and mask agree for 1 or 4 steps only; another number needs a change here.
                var place = (int)MathF.Floor(x * steps + 0.5f);
                var whole = place >> (steps == 4 ? 2 : 0);
                ref readonly var picture = ref set.Get(glyph.Id, place & (steps - 1));
                if (picture.Page is null) continue;
                mesh.Use(page = picture.Page);
                mesh.Box((whole + picture.Left) / grid, (y + picture.Bottom) / grid, (whole + picture.Right) / grid, (y + picture.Top) / grid,
                    picture.UvTopLeft, picture.UvBottomRight, packed);
                // Has to follow the box at once, because Tint changes the last four vertices.
                // Letters with a colour of their own, from a tag or from the font, keep it.
                if (below is null && paint.Gradient is { } gradient && look.Color is null && !face!.HasColors)
                    Tint(mesh, gradient, paint.Color, new Rect(left, baseline - size * 0.04f, line.Width * paint.Fit, size * 0.78f));
            }
            // Drawn in each pass, so that the lines get an outline and a shadow like the letters.
            if (text.HasRules) Rules(mesh, text, paint, line, left, baseline, pass, below is null, page);
            top -= line.Height * paint.Fit;
        }
    }

    /// <summary>
    /// White leaves the colours of a coloured font as they are. A colour from a tag replaces that
    /// of the text, but its alpha is still multiplied with the text's.
    /// </summary>
    static Color FillColor(in TextStyle look, in TextPaint paint, FontFace face)
    {
        if (face.HasColors) return Color.White with { A = paint.Color.A };
        return look.Color is { } own ? own with { A = own.A * paint.Color.A } : paint.Color;
    }

    /// <summary>Gives the last box the colours of a gradient that spans its line, from the baseline to the height of capitals.</summary>
    static void Tint(MeshBuilder mesh, TextGradient gradient, Color color, Rect line)
    {
        for (var i = mesh.Vertices.Count - 4; i < mesh.Vertices.Count; i++)
        {
            var corner = mesh.Vertices[i];
            // The share of the line's width, not of the letter's, so that the colours run on from
            // letter to letter. The lower limit of 1 keeps the division from zero in an empty
            // line.
            var x = (corner.Position.X - line.X) / Math.Max(line.Width, 1);
            var y = (corner.Position.Y - line.Y) / line.Height;
            var at = gradient.Kind switch
            {
                GradientKind.Single => gradient.TopLeft,
                GradientKind.Horizontal => Mix(gradient.TopLeft, gradient.TopRight, x),
                GradientKind.Vertical => Mix(gradient.BottomLeft, gradient.TopLeft, y),
                _ => Mix(Mix(gradient.BottomLeft, gradient.BottomRight, x), Mix(gradient.TopLeft, gradient.TopRight, x), y),
            };
            mesh.Vertices[i] = corner with { Rgba = new Color(at.R * color.R, at.G * color.G, at.B * color.B, at.A * color.A).Packed };
        }
    }

    static Color Mix(Color from, Color to, float part) => new(from.R + (to.R - from.R) * part, from.G + (to.G - from.G) * part,
        from.B + (to.B - from.B) * part, from.A + (to.A - from.A) * part);

    /// <summary>Lines under and through the text, one for each stretch of a style.</summary>
    static void Rules(MeshBuilder mesh, TextLayout text, in TextPaint paint, in TextLine line, float left, float baseline, in TextPass pass, bool fills, Texture? page)
    {
        for (int i = line.First, next; i < line.End; i = next)
        {
            ref readonly var look = ref text.StyleOf(text.Glyphs[i]);
            float from = float.MaxValue, to = float.MinValue;
            // The smallest and largest X are sought, as glyphs turned from the right do not stand
            // in rising order.
            for (next = i; next < line.End && text.Glyphs[next].Style == text.Glyphs[i].Style; next++)
            {
                ref readonly var glyph = ref text.Glyphs[next];
                if (glyph.Place >= paint.Shown) continue;
                from = Math.Min(from, glyph.X);
                to = Math.Max(to, glyph.X + glyph.Advance);
            }
            // Also true when no glyph of the stretch is shown yet, since from and to then keep
            // their starting values.
            if (from >= to) continue;
            var size = look.Size * paint.Fit;
            if (look.Under) Rule(look.UnderColor, -0.16f, look, paint, pass);
            if (look.Strike) Rule(look.StrikeColor, 0.24f, look, paint, pass);

            void Rule(Color? own, float height, in TextStyle look, in TextPaint paint, in TextPass pass)
            {
                var color = fills ? FillColor(look with { Color = own ?? look.Color }, paint, text.Glyphs[i].Face) : pass.Color with { A = pass.Color.A * paint.Color.A };
                // At least one window pixel, or small text would lose its lines: size 24 at scale
                // 1 gives 1.68, so 2 pixels, while size 5 gives 0.35 and still gets 1.
                var thick = Math.Max(1, MathF.Round(size * 0.07f * paint.Scale)) / paint.Scale;
                var bottom = MathF.Round((baseline + (height + pass.MoveY) * size) * paint.Scale) / paint.Scale;
                // Half of the pass's width on each side, as around the letters; 0 when the letters
                // themselves are drawn.
                var edge = pass.Width * size / 2;
                var x = left + pass.MoveX * size;
                var (texture, white) = GlyphPages.White(page);
                mesh.Use(texture);
                mesh.Box(x + from * paint.Fit - edge, bottom - edge, x + to * paint.Fit + edge, bottom + thick + edge, white, white, color.Packed);
            }
        }
    }
}
