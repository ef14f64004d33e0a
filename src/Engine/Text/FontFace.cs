using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;
using Shaper = HarfBuzzSharp.Font;

namespace Engine;

/// <summary>One font file: glyph numbers, widths, kerning and outlines. All lengths count in font sizes.</summary>
sealed class FontFace
{
    /// <summary>Latin, Greek and Cyrillic are looked up without a dictionary.</summary>
    const int Direct = 0x530;

    static readonly Feature[] KerningOnly = [new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0), new(Tag.Parse("calt"), 0)];
    static readonly HarfBuzzSharp.Buffer Shaping = new();

    readonly Entry[] direct = new Entry[Direct];
    readonly Dictionary<int, Entry> others = [];
    readonly Dictionary<int, float> kerning = [];
    readonly SKFont font;
    Shaper? shaper;

    FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        font = new SKFont(typeface, Math.Max(1, typeface.UnitsPerEm)) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        var metrics = font.Metrics;
        (Ascent, Descent) = (-metrics.Ascent / font.Size, metrics.Descent / font.Size);
        if (!(Ascent + Descent > 0)) (Ascent, Descent) = (0.95f, 0.25f);
        if (!typeface.TryGetTableTags(out var tags)) return; // the empty typeface
        foreach (var tag in tags)
            HasColors |= tag is 0x43424454 or 0x73626978 or 0x434F4C52 or 0x53564720; // CBDT, sbix, COLR, SVG
    }

    internal SKTypeface Typeface { get; }
    internal float Ascent { get; }
    internal float Descent { get; }
    internal bool HasColors { get; }
    internal bool IsBold => Typeface.FontWeight >= (int)SKFontStyleWeight.SemiBold;

    internal static FontFace? FromFile(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        return SKTypeface.FromData(data) is { } typeface ? new FontFace(typeface) : null;
    }

    internal static FontFace? From(SKTypeface? typeface) => typeface is null ? null : new FontFace(typeface);

    /// <summary>Glyph and width of a character; false when the font does not show it.</summary>
    internal bool Find(int code, out ushort glyph, out float advance)
    {
        Entry entry;
        if (code < Direct)
        {
            entry = direct[code];
            if (!entry.Known) direct[code] = entry = Look(code);
        }
        else if (!others.TryGetValue(code, out entry))
        {
            others[code] = entry = Look(code);
        }
        (glyph, advance) = (entry.Glyph, entry.Advance);
        return entry.Glyph != 0;
    }

    Entry Look(int code)
    {
        var glyph = font.GetGlyph(code);
        // Some fonts list characters that they do not draw.
        if (glyph != 0 && !HasColors && !Scripts.IsBlank(code) && PathOf(glyph) is null) glyph = 0;
        return new Entry(true, glyph, AdvanceOf(glyph));
    }

    internal bool IsDigit(ushort glyph)
    {
        for (var digit = '0'; digit <= '9'; digit++)
            if (Find(digit, out var known, out _) && known == glyph) return true;
        return false;
    }

    internal float AdvanceOf(ushort glyph)
    {
        Span<ushort> one = [glyph];
        Span<float> width = stackalloc float[1];
        font.GetGlyphWidths(one, width, []);
        return width[0] / font.Size;
    }

    /// <summary>In units of <see cref="Unit"/>, y down; null when there is nothing to see.</summary>
    internal SKPath? PathOf(ushort glyph) => font.GetGlyphPath(glyph) is { IsEmpty: false } path ? path : null;

    internal float Unit => font.Size;

    /// <summary>What is added to the width of the first character when the second follows.</summary>
    internal float Kern(char first, char second)
    {
        var pair = first << 16 | second;
        if (kerning.TryGetValue(pair, out var known)) return known;
        return kerning[pair] = ReadKerning(first, second);
    }

    float ReadKerning(char first, char second)
    {
        shaper ??= OpenShaper();
        Shaping.ClearContents();
        Shaping.AddUtf16([first, second]);
        Shaping.GuessSegmentProperties();
        shaper.Shape(Shaping, KerningOnly);
        var places = Shaping.GetGlyphPositionSpan();
        return places.Length == 2 && Find(first, out _, out var alone) ? places[0].XAdvance / Unit - alone : 0;
    }

    /// <summary>Shapes a run of one script; the glyphs come from left to right.</summary>
    internal (GlyphInfo[] Glyphs, GlyphPosition[] Places, bool FromRight) Shape(ReadOnlySpan<char> text)
    {
        shaper ??= OpenShaper();
        Shaping.ClearContents();
        Shaping.AddUtf16(text);
        Shaping.GuessSegmentProperties();
        shaper.Shape(Shaping);
        return (Shaping.GlyphInfos, Shaping.GlyphPositions, Shaping.Direction == Direction.RightToLeft);
    }

    Shaper OpenShaper()
    {
        using var stream = Typeface.OpenStream(out var index);
        var length = stream?.Length ?? 0; // the empty typeface has none
        var memory = Marshal.AllocHGlobal(length);
        stream?.Read(memory, length);
        using var blob = new Blob(memory, length, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
        using var face = new Face(blob, index) { UnitsPerEm = (int)Unit };
        var opened = new Shaper(face);
        opened.SetScale((int)Unit, (int)Unit);
        opened.SetFunctionsOpenType();
        return opened;
    }

    readonly record struct Entry(bool Known, ushort Glyph, float Advance);
}
