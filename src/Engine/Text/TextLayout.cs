/*
 * Turns a string into glyphs and then into lines, which TextGraphic measures and TextPainter
 * draws. Set comes first: it splits the text into runs of one style, Add appends the glyphs of
 * each run, with Shape for letters that depend on their neighbours, and a Break without limit
 * gives NaturalWidth. Break can then be called for other widths without shaping again, and End
 * closes each line. Fit tries sizes through Break, so Break has to be called once more for the
 * size it returns. Lengths count at the size given to Set; callers multiply them by their fit.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

[Flags]
enum GlyphKind : byte
{
    None = 0,
    /// <summary>
    /// Takes room but is not drawn, and may hang over the end of a line without starting a new one.
    /// </summary>
    Space = 1,
    NewLine = 2,
    /// <summary>A line may begin here.</summary>
    Breaks = 4,
    /// <summary>
    /// Was shaped from right to left, so TurnWords gives it another X after Break has counted from
    /// the left.
    /// </summary>
    FromRight = 8,
    /// <summary>Part of the letter before it.</summary>
    Joined = 16,
}

/// <summary>
/// One picture of a font in a line. A character can give several glyphs and several characters can
/// give one, so Place, not the index of the glyph, leads back to the text.
/// </summary>
struct Glyph
{
    internal FontFace Face;
    /// <summary>
    /// Already multiplied by the size of the style. X counts from the left end of the line and
    /// holds for the last Break only.
    /// </summary>
    internal float Advance, X, MoveX, MoveY;
    /// <summary>The place of its first character in the text without tags.</summary>
    internal int Place;
    internal ushort Id, Style;
    internal GlyphKind Kind;

    internal readonly bool Has(GlyphKind kind) => (Kind & kind) != 0;
}

/// <summary>
/// Holds the glyphs from First up to, but without, End. Width leaves out the spaces at which a line
/// was wrapped, but keeps those before a line break or at the end of the text.
/// </summary>
record struct TextLine(int First, int End, float Width, float Ascent, float Descent)
{
    internal readonly float Height => Ascent + Descent;
}

/// <summary>A text as glyphs, in lines for one width. Keeps its arrays, so that a changing number allocates nothing.</summary>
sealed class TextLayout
{
    /// <summary>
    /// Shared by all layouts and needed only while Set turns the runs into glyphs.
    /// </summary>
    static readonly List<(int From, TextStyle Style)> Runs = [];

    Font? font;
    Glyph[] glyphs = [];
    TextLine[] lines = new TextLine[1];
    TextStyle[] styles = new TextStyle[1];
    int count, lineCount, styleCount;
    /// <summary>
    /// The width of the last Break is kept in broken; -1 means that the glyphs are new and have no
    /// lines yet.
    /// </summary>
    float gap, broken;
    bool mixed, fromRight;

    /// <summary>
    /// A view of the present array, which Set may replace; take it anew after each Set.
    /// </summary>
    internal ReadOnlySpan<Glyph> Glyphs => glyphs.AsSpan(0, count);
    internal ReadOnlySpan<TextLine> Lines => lines.AsSpan(0, lineCount);
    internal ref readonly TextStyle StyleOf(in Glyph glyph) => ref styles[glyph.Style];
    /// <summary>Characters without the tags.</summary>
    internal int Length { get; private set; }
    /// <summary>Of the widest line when nothing is wrapped.</summary>
    internal float NaturalWidth { get; private set; }
    internal float Height { get; private set; }
    /// <summary>Of the widest line at the present width.</summary>
    internal float Width { get; private set; }
    internal bool CutsWords { get; private set; }
    /// <summary>Some of it is underlined or struck through.</summary>
    internal bool HasRules { get; private set; }

    /// <summary>Strokes get thicker in bold text without a bold font, and where a thin font helps out a sturdy one.</summary>
    internal bool Thickens(in TextStyle look, FontFace face)
    {
        // The bold face has its thick strokes already.
        if (face == font?.Bold) return false;
        return look.Bold || font is not null && face != font.Face && font.Face.IsBold && !face.IsBold;
    }

    /// <summary>Takes a new text; gap is added to each space, in font sizes.</summary>
    internal void Set(string text, bool markup, Font? font, float size, float gap)
    {
        (this.font, this.gap) = (font, gap);
        (count, styleCount, broken) = (0, 0, -1);
        mixed = fromRight = HasRules = false;
        ReadOnlySpan<char> letters = text;
        var plain = new TextStyle(size);
        if (markup && text.Contains('<'))
        {
            letters = Markup.Read(text, plain, Runs);
            for (var i = 0; i < Runs.Count; i++)
                Add(letters, Runs[i].From, i + 1 < Runs.Count ? Runs[i + 1].From : letters.Length, Runs[i].Style);
        }
        else
        {
            Add(letters, 0, letters.Length, plain);
        }
        Length = letters.Length;
        // NaturalWidth has to come from lines without limit, and later calls of Break compare
        // their width with it.
        Break(float.PositiveInfinity);
        NaturalWidth = Width;
    }

    /// <summary>
    /// Appends the glyphs of one run. Kerning starts anew with each run, but the test for a break
    /// looks at the character before the run, so a word can change its style midway and still hold
    /// together.
    /// </summary>
    void Add(ReadOnlySpan<char> text, int from, int to, in TextStyle style)
    {
        if (styleCount == styles.Length) Array.Resize(ref styles, styleCount * 2);
        if (styleCount > 0) mixed |= style.Size != styles[0].Size;
        HasRules |= style.Under || style.Strike;
        styles[styleCount] = style;
        var number = (ushort)Math.Min(styleCount++, ushort.MaxValue);
        // Without shaping, a character gives at most one glyph, so this is room enough; Shape
        // makes more where it needs it.
        if (glyphs.Length < count + to - from) Array.Resize(ref glyphs, count == 0 ? to : (count + to - from) * 5 / 4);

        // A bold style falls back to the normal face when the font has no bold one, and Thickens
        // then asks for thicker strokes.
        var face = (style.Bold ? font?.Bold : null) ?? font?.Face ?? TextEngine.DefaultFont;
        var before = from > 0 ? text[from - 1] : '\0';
        var kerns = false;
        for (var at = from; at < to;)
        {
            var code = Scripts.CodeAt(text, at, out var length);
            // A plain letter goes to Shape too when a joining mark follows it, because the font
            // has to place both together.
            if (code >= 0x300 && Scripts.NeedsShaping(code) || at + length < to && text[at + length] >= 0x300 && Joins(text, at + length))
            {
                at = Shape(text, at, to, face, style.Size, number);
                (before, kerns) = (text[at - 1], false);
                continue;
            }
            var glyph = new Glyph { Face = face, Place = at, Style = number };
            if (code < ' ' || Scripts.IsUnseen(code))
            {
                glyph.Kind = code == '\n' ? GlyphKind.NewLine : GlyphKind.Space;
                // A tab is as wide as four spaces; the other unseen characters keep an advance of
                // 0.
                if (code == '\t' && face.Find(' ', out _, out var blank)) glyph.Advance = blank * 4 * style.Size;
                kerns = false;
            }
            else
            {
                if (!face.Find(code, out glyph.Id, out var advance)) Find(code, false, face, ref glyph, ref advance);
                if (Scripts.BreaksAfter(code) || code == 0xA0)
                {
                    glyph.Kind = GlyphKind.Space;
                    advance += gap;
                }
                glyph.Advance = advance * style.Size;
                var kernsNow = glyph.Face == face && code is < 0x2E80 and not ' ';
                // Kerning changes the advance of the letter before, and only if both come from the
                // run's own face. A kern of -0.05 at size 40 moves this letter 2 units to the
                // left.
                if (kerns && kernsNow) glyphs[count - 1].Advance += face.Kern(before, (char)code) * style.Size;
                kerns = kernsNow;
            }
            if (at > 0 && MayBreak(before, code)) glyph.Kind |= GlyphKind.Breaks;
            before = length == 1 ? text[at] : '\uD840'; // pairs: CJK or pictures
            glyphs[count++] = glyph;
            at += length;
        }
    }

    static bool Joins(ReadOnlySpan<char> text, int at) => Scripts.JoinsPrevious(Scripts.CodeAt(text, at, out _));

    static bool MayBreak(int before, int code)
    {
        // Among several spaces the line may break only before the next word, so that the spaces
        // stay at the end of the line above.
        if (Scripts.BreaksAfter(before)) return !Scripts.BreaksAfter(code);
        if (before < 0x2E80 && code < 0x2E80) return false;
        return !Scripts.BreaksAfter(code) && Scripts.BreaksBetween(before == 0xD840 ? 0x20000 : before, code);
    }

    /// <summary>
    /// Finds who shows a character: the text's font, else the game's other fonts, else the system's. Faces and the like
    /// come first from a font in colour.
    /// </summary>
    static void Find(int code, bool colored, FontFace own, ref Glyph glyph, ref float advance)
    {
        var face = colored || code >= 0x1F000 ? Colored(code) : null;
        if (face is null && own.Find(code, out _, out _)) face = own;
        for (var i = 0; face is null && i < Font.Fallbacks.Count; i++)
            if (Font.Fallbacks[i].Face.Find(code, out _, out _)) face = Font.Fallbacks[i].Face;
        face ??= SystemFonts.Find(code);
        if (face is not null)
        {
            face.Find(code, out glyph.Id, out advance);
            glyph.Face = face;
            return;
        }
        // No font has the character, so its narrow form in the text's own font is tried before the
        // empty box.
        var narrow = Scripts.NarrowForm(code);
        if (own.Find(narrow, out glyph.Id, out advance))
        {
            glyph.Face = own;
            if (narrow == ']') advance += 0.25f; // 】 brings its own space before what follows
            return;
        }
        TextEngine.Missing(code);
        // The box takes the room of what it stands for, so that lines break alike with and without a font for it.
        (glyph.Face, glyph.Id, advance) = (own, 0, Scripts.IsCjk(code) ? 1 : 0.54f);
    }

    static FontFace? Colored(int code)
    {
        foreach (var other in Font.Fallbacks)
            if (other.Face.HasColors && other.Face.Find(code, out _, out _)) return other.Face;
        return SystemFonts.FindColored(code);
    }

    /// <summary>A stretch whose letters change with their neighbours. Gives the place after it.</summary>
    int Shape(ReadOnlySpan<char> text, int from, int to, FontFace face, float size, ushort style)
    {
        var first = Scripts.CodeAt(text, from, out var at);
        at += from;
        // U+FE0F asks for the form as a picture and U+200D joins pictures, so either one makes a
        // font in colour come first.
        var colored = at < to && Scripts.CodeAt(text, at, out _) is 0xFE0F or 0x200D;
        var look = new Glyph { Face = face };
        var advance = 0f;
        Find(first, colored, face, ref look, ref advance);
        // The stretch grows while a character joins the one before, or needs shaping and is in the
        // same face. Joined ones stay even if the face lacks them, as a cluster cannot be split
        // between fonts.
        while (at < to)
        {
            var code = Scripts.CodeAt(text, at, out var length);
            var joins = Scripts.JoinsPrevious(code) || text[at - 1] == '\u200D';
            if (!joins && (!Scripts.NeedsShaping(code) || !look.Face.Find(code, out _, out _))) break;
            at += length;
        }
        var (shaped, places, reversed) = look.Face.Shape(text[from..at]);
        // Shaping can give more glyphs than characters, so the room for the rest of the run is
        // secured again.
        if (glyphs.Length < count + shaped.Length + to - at) Array.Resize(ref glyphs, count + shaped.Length + to - at);
        fromRight |= reversed;
        var cluster = uint.MaxValue;
        for (var i = 0; i < shaped.Length; i++)
        {
            var n = reversed ? shaped.Length - 1 - i : i; // kept in reading order
            // Clusters count from the start of the stretch, hence the added from. Dividing by Unit
            // turns the font's units into font sizes.
            var glyph = new Glyph
            {
                Face = look.Face,
                Id = (ushort)shaped[n].Codepoint,
                Place = from + (int)shaped[n].Cluster,
                Style = style,
                Advance = places[n].XAdvance / look.Face.Unit * size,
                MoveX = places[n].XOffset / look.Face.Unit * size,
                MoveY = places[n].YOffset / look.Face.Unit * size,
                Kind = reversed ? GlyphKind.FromRight : GlyphKind.None,
            };
            // A repeated cluster means a further glyph of the same letter. Break will not begin a
            // line with it.
            if (shaped[n].Cluster == cluster) glyph.Kind |= GlyphKind.Joined;
            else if (i == 0 && from > 0 && Scripts.BreaksAfter(text[from - 1])) glyph.Kind |= GlyphKind.Breaks;
            cluster = shaped[n].Cluster;
            glyphs[count++] = glyph;
        }
        return at;
    }

    /// <summary>Arranges the glyphs in lines of at most this width.</summary>
    internal void Break(float width)
    {
        // Every width that holds the widest line gives the same lines, so all of them count as
        // infinite and the next test can skip the work. Right after Set, NaturalWidth is still
        // that of the old text, so broken must not be -1 here.
        if (broken >= 0 && NaturalWidth <= width + 0.05f) width = float.PositiveInfinity;
        if (width == broken) return;
        broken = width;
        (lineCount, Width, Height, CutsWords) = (0, 0, 0, false);
        // The last place where the line may break is turn, or -1 for none; ink is the right end of
        // the last glyph that is no space, and turnInk is its value at turn.
        int first = 0, turn = -1;
        float x = 0, ink = 0, turnInk = 0;
        for (var i = 0; i < count; i++)
        {
            ref var glyph = ref glyphs[i];
            if (glyph.Has(GlyphKind.NewLine))
            {
                // The line break belongs to the line that it ends. It gets no X and keeps 0, where
                // the caret stands in an empty line.
                End(first, i + 1, x);
                (first, turn, x, ink) = (i + 1, -1, 0, 0);
                continue;
            }
            if (glyph.Has(GlyphKind.Breaks) && i > first) (turn, turnInk) = (i, ink);
            // With a width of 100, letters of 30 and a space of 10, "aa bb" overflows at the last
            // b (100 + 30). The line ends before the first b with a width of 60, and the walk
            // resumes there at 0. Testing i > first leaves each line at least one glyph, else a
            // narrow rect would never end the loop.
            if (!glyph.Has(GlyphKind.Space | GlyphKind.Joined) && x + glyph.Advance > width + 0.05f && i > first)
            {
                // No place to break since the line began, so the word is cut before this glyph;
                // Fit turns such a size down.
                CutsWords |= turn < 0;
                if (turn < 0) (turn, turnInk) = (i, ink);
                End(first, turn, turnInk);
                i = first = turn;
                (turn, x, ink) = (-1, 0, 0);
            }
            // Uses glyphs[i] and not glyph, since i may just have gone back to the start of the
            // new line.
            glyphs[i].X = x;
            x += glyphs[i].Advance;
            if (!glyphs[i].Has(GlyphKind.Space)) ink = x;
        }
        // Runs for an empty text too, so there is at least one line.
        End(first, count, x);
    }

    /// <summary>The part of the measured size at which the text fits; sizes go in halves, so that few letters are drawn.</summary>
    internal float Fit(Vector2 area, bool wrap, float min, float max)
    {
        // Written this way round so that NaN also ends here.
        if (!(max > 0)) return 1;
        // Both ends count half sizes: 10 to 40 becomes 20 to 80. The first try is 50, size 25, a
        // fit of 0.625, and a rect 200 wide then breaks the lines at 320.
        var (low, high) = (Math.Max(1, (int)MathF.Ceiling(Math.Min(min, max) * 2)), (int)MathF.Floor(max * 2));
        while (low < high)
        {
            // Rounded up, else low = middle would make no progress once high is low + 1.
            var middle = (low + high + 1) / 2;
            var fit = middle / 2f / max;
            Break(wrap ? area.X / fit : float.PositiveInfinity);
            // The blank room above and below the letters may leave the box.
            if (Width * fit <= area.X + 0.05f && Height * fit - middle * 0.1f <= area.Y && !CutsWords) low = middle;
            else high = middle - 1;
        }
        // The smallest size is returned without a test of its own, so the text may still be too
        // large for the rect.
        return low / 2f / max;
    }

    void End(int first, int end, float width)
    {
        // Height follows the text's own font even where other fonts helped out, so that a single
        // foreign letter does not move the lines.
        var face = font?.Face ?? TextEngine.DefaultFont;
        var size = styles[0].Size;
        // The largest style sets the height of a line; an empty line takes the size of the first
        // style.
        if (mixed && end > first)
        {
            size = 0;
            for (var i = first; i < end; i++) size = Math.Max(size, styles[glyphs[i].Style].Size);
        }
        if (lineCount == lines.Length) Array.Resize(ref lines, lineCount * 2);
        lines[lineCount++] = new TextLine(first, end, width, face.Ascent * size, face.Descent * size);
        Width = Math.Max(Width, width);
        Height += (face.Ascent + face.Descent) * size;
        // Only now are the X of the whole line known, and TurnWords needs them.
        if (fromRight) TurnWords(first, end);
    }

    /// <summary>Hebrew and Arabic words stand from right to left, numbers between them stay as they are.</summary>
    void TurnWords(int first, int end)
    {
        for (var i = first; i < end; i++)
        {
            if (!glyphs[i].Has(GlyphKind.FromRight)) continue;
            // The stretch goes on over spaces and numbers, but ends with its last glyph that is no
            // space, so that spaces behind it keep their place.
            var last = i;
            for (var n = i; n < end && (glyphs[n].Has(GlyphKind.FromRight | GlyphKind.Space) || IsNumber(n)); n++)
                if (!glyphs[n].Has(GlyphKind.Space)) last = n;
            var right = glyphs[last].X + glyphs[last].Advance;
            // Fills the same room from its right end. Two letters of 10, a space of 5 and the
            // digits 1 and 2 of 8 each end at 41: the letters go to 31 and 21, the space to 16,
            // and the number as one block to 0, with its digits at 0 and 8.
            for (var n = i; n <= last; n++)
            {
                var from = n;
                var wide = glyphs[n].Advance;
                while (IsNumber(n) && n < last && IsNumber(n + 1)) wide += glyphs[++n].Advance;
                right -= wide;
                for (var (at, x) = (from, right); at <= n; x += glyphs[at++].Advance) glyphs[at].X = x;
            }
            i = last;
        }
    }

    bool IsNumber(int at) => !glyphs[at].Has(GlyphKind.FromRight | GlyphKind.Space | GlyphKind.NewLine) && glyphs[at].Face.IsDigit(glyphs[at].Id);
}
