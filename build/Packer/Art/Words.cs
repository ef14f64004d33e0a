/*
 * Joins the word list, the text styles and every language table into one atlas job per language.
 * Atlases looks up text and style for each list line, then yields the asset path, a cache key and
 * a function that makes the atlas. Svg runs only when that function is called, so an atlas found
 * in the cache costs no drawing. Whatever changes the look of a picture therefore has to be part
 * of the key.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.Json;
using Layouts;
using SkiaSharp;

namespace Packer.Art;

/// <summary>
/// Pictures that carry words, one atlas for each language. Each line of the list is one: its name, the key of its text, and the
/// text style that it is written in.
/// </summary>
sealed class Words(Sources sources)
{
    public const string List = Folders.Art + "words.txt";
    const string Texts = "lang/cfg_lang_";
    const float Scale = 2;

    /// <summary>Each atlas with the key of everything it is made of.</summary>
    public IEnumerable<(string Asset, string Key, Func<IReadOnlyList<Entry>?, IReadOnlyList<Entry>> Make)> Atlases()
    {
        if (sources.Text(List) is not { } list) yield break;
        var styles = StyleSheet.Read(sources.Shown(Screens.Styles), sources.Text(Screens.Styles) ?? "");
        foreach (var table in sources.Below(Texts, ".csv"))
        {
            // "lang/cfg_lang_en.csv" gives "EN".
            string language = table[Texts.Length..^4].ToUpperInvariant();
            string path = $"{Folders.Atlases}UI/MultiLanguages/{language}/atlas_MultiLanguages_{language}";
            // Blank lines have a single cell and drop out here. A lookup answers an unknown key
            // with an empty sequence, which becomes the fault about a missing text below.
            var texts = sources.Text(table)!.Split('\n').Select(LanguageCheck.Cells).Where(x => x.Length > 1).ToLookup(x => x[0], x => x[1]);
            var written = new List<(string Name, string Text, Dictionary<string, string> Style)>();
            // Index counts from 0; Wrong adds the 1. A fault thrown here ends the enumeration, so
            // the languages after it are not yielded either.
            foreach (var (number, line) in list.Split('\n').Index())
            {
                var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0) continue;
                if (words.Length != 3) throw Wrong(number, "a line is a name, a text key and a text style");
                var text = texts[words[1]].FirstOrDefault() ?? throw Wrong(number, $"no text \"{words[1]}\" in {language}");
                var style = styles.Find("text", words[2]) ?? throw Wrong(number, $"no text style \"{words[2]}\"");
                written.Add((words[0], text, style.Attributes));
            }
            // The bytes of the style sheet and of all fonts stand in the key whole, so a change to
            // any of them renews the atlas of each language. CodeOf covers Scale and the drawing
            // code.
            string key = Cache.Key([Cache.CodeOf("Art"), path, sources.Bytes(Screens.Styles), .. sources.Below("fonts/", ".ttf").Select(sources.Bytes), .. written.SelectMany(x => new[] { x.Name, x.Text, x.Style["font"] })]);
            yield return (path + ".atlas.json", key, before => AtlasMaker.Make(path, Scale, false, written.ConvertAll(x => new Drawn(x.Name, $"{x.Name} ({language})", Svg(x.Text, x.Style, styles), 0, default, null)), before));
        }
    }

    FaultException Wrong(int line, string text) => new(sources.Shown(List), line + 1, text);

    /// <summary>Letters as shapes: drawings know no fonts.</summary>
    byte[] Svg(string text, Dictionary<string, string> style, StyleSheet styles)
    {
        // A style needs font, font-size and color, even where it has a gradient: color is read as
        // the fallback before the gradient is looked up.
        float size = float.Parse(style["font-size"], CultureInfo.InvariantCulture);
        using var data = SKData.CreateCopy(sources.Bytes($"fonts/{style["font"]}.ttf"));
        using var face = SKTypeface.FromData(data);
        using var font = new SKFont(face, size);
        using var letters = font.GetTextPath(text, default(SKPoint));
        var (color, width, drop) = LookOf(style, styles);
        var box = letters.TightBounds;
        // The stroke lies half outside the letters, so a full width on each side leaves room to
        // spare. At size 40, width 0.1 and drop 0.05 the box grows by 4 on each side and by 2 more
        // below.
        box.Inflate(width * size, width * size);
        box.Bottom += drop * size;
        // Painted in this order: the dropped copy, the outline, then the face, which hides the
        // inner half of the stroke.
        string shape = letters.ToSvgPathData(), ink = $"fill=\"{color}\" stroke=\"{color}\" stroke-width=\"{width * size}\" stroke-linejoin=\"round\"";
        var colors = style.GetValueOrDefault("gradient", style["color"]).Split(' ');
        // Invariant keeps the decimal point whatever the culture; a comma would split a number in
        // two. The text path starts at the baseline, with letters above it at negative y, hence
        // the shift by Left and Top.
        return Encoding.UTF8.GetBytes(FormattableString.Invariant($"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{MathF.Ceiling(box.Width)}" height="{MathF.Ceiling(box.Height)}">
            <defs><linearGradient id="face" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{colors[0]}"/><stop offset="1" stop-color="{colors[^1]}"/></linearGradient></defs>
            <g transform="translate({-box.Left} {-box.Top})"><path transform="translate(0 {drop * size})" d="{shape}" {ink}/><path d="{shape}" {ink}/><path d="{shape}" fill="url(#face)"/></g>
            </svg>
            """));
    }

    /// <summary>Colour and width of the outline and how far it drops, in font sizes.</summary>
    static (string Color, float Width, float Drop) LookOf(Dictionary<string, string> style, StyleSheet styles)
    {
        // With "none" as fill and stroke the ink paths stay invisible, and the zeros leave the box
        // as it is.
        if (!style.TryGetValue("look", out var name) || !styles.Looks.TryGetValue(name, out var look)) return ("none", 0, 0);
        using var json = JsonDocument.Parse(look);
        var outline = json.RootElement.GetProperty("outline");
        // The offset counts upwards and SVG downwards: -0.05 becomes a drop of 0.05.
        float drop = json.RootElement.TryGetProperty("shadow", out var shadow) ? -shadow.GetProperty("offset")[1].GetSingle() : 0;
        return (outline.GetProperty("color").GetString()!, outline.GetProperty("width").GetSingle(), drop);
    }
}
