/*
 * Makes an SVG picture for each of twelve signs in each of three colours. The glyph's outline is
 * taken from the font once per sign and drawn three times: as a shadow 3 units lower, as a dark
 * rim, and as the coloured figure on top.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Packer.Art;

/// <summary>Draws the figures of large numbers out of the game's own font, as pictures "digit/yellow-7", "digit/red-minus".</summary>
static class Digits
{
    public const string Font = "fonts/heavy.ttf";

    /// <summary>
    /// Line is the baseline's distance from the top edge; glyph paths have their origin on it.
    /// </summary>
    const float Size = 46, Outline = 9, Height = 56, Line = 44;

    static readonly (string Name, string Top, string Bottom)[] Colors =
        [("yellow", "#FFF3A6", "#FFA31E"), ("green", "#EFFFB8", "#8AD548"), ("red", "#FFD0BE", "#EC5B55")];

    /// <summary>
    /// Runs only while the result is enumerated, and the font objects live until that ends.
    /// </summary>
    public static IEnumerable<Entry> Draw(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var typeface = SKTypeface.FromData(data);
        using var font = new SKFont(typeface, Size);
        foreach (var sign in "0123456789+-")
        {
            var glyph = font.GetGlyph(sign);
            using var path = font.GetGlyphPath(glyph);
            var shape = path.ToSvgPathData();
            // The stroke reaches half of Outline beyond the shape on either side. An advance of 26
            // gives a width of 35, with the glyph moved 4.5 to the right.
            var width = font.GetGlyphWidths([glyph])[0] + Outline;
            var name = sign switch { '+' => "plus", '-' => "minus", _ => sign.ToString() };
            foreach (var (color, top, bottom) in Colors)
                yield return new($"digit/{color}-{name}", Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"""
                    <svg xmlns="http://www.w3.org/2000/svg" width="{width:0.##}" height="{Height}" viewBox="0 0 {width:0.##} {Height}">
                    <linearGradient id="g" gradientUnits="userSpaceOnUse" x1="0" y1="{-Size * 0.72f:0.##}" x2="0" y2="0"><stop offset="0" stop-color="{top}"/><stop offset="1" stop-color="{bottom}"/></linearGradient>
                    <g transform="translate({Outline / 2} {Line})"><path transform="translate(0 3)" d="{shape}" fill="#3A2044" stroke="#3A2044" stroke-width="{Outline}" stroke-linejoin="round"/>
                    <path d="{shape}" fill="#3A2044" stroke="#3A2044" stroke-width="{Outline}" stroke-linejoin="round"/><path d="{shape}" fill="url(#g)"/></g>
                    </svg>
                    """)));
        }
    }
}
