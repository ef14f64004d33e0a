using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using SkiaSharp;
using Vantrel;

namespace Screens;

/// <summary>Sees what is hard to read on the screen: letters that touch others or hardly stand out, and colours that no style has.</summary>
sealed partial class Eyes(Sitting game, Album album, string root)
{
    /// <summary>Letters against their ground. Thin strokes are paler than they were meant to be, so the boldest tenth counts.</summary>
    const float LEAST_CONTRAST = 4.5f, BOLDEST = 0.9f;
    /// <summary>Red and green that mean the same everywhere can't follow each ground.</summary>
    const float LEAST_OF_FIXED = 3.5f;
    /// <summary>Parts of a line's height and a letter's, and the least gap between two texts.</summary>
    const float LINE_AIR = 0.22f, GAP = 2;
    /// <summary>Fewer changed pixels in a line are another text's, or nothing.</summary>
    const int FEWEST = 12;

    readonly HashSet<uint> _styles = [.. new[] { "layouts/styles.xml", "settings/EquipmentFontConfig.config.json" }
        .SelectMany(x => HexColor().Matches(File.ReadAllText(Path.Combine(root, "assets", x)))).Select(x => Parse(x.Value))];

    readonly HashSet<uint> _fixed = [Opaque(Price.Red), .. typeof(CommonColor).GetFields(BindingFlags.Public | BindingFlags.Static).Select(x => Opaque((Color)x.GetValue(null)!))];

    /// <summary>One line for each fault of what stands now, on the top dialog or on the page.</summary>
    internal IEnumerable<string> Faults()
    {
        var texts = Inspection.Texts();
        using var written = album.Picture();
        using var blank = Without(texts);
        var seen = new List<(TextGraphic Text, List<SKRect> Lines)>();
        foreach (var text in texts)
        {
            var lines = Measure(text, written, blank);
            if (lines.Count == 0) continue;
            var places = lines.ConvertAll(x => x.Place);
            foreach (var (other, theirs) in seen.Where(x => !StandApart(x.Text, text)))
                if (theirs.Exists(x => places.Exists(x.IntersectsWith)) && Alone(other).Exists(x => places.Exists(x.Place.IntersectsWith))) yield return Inspection.Tell(text, $"touches “{other.Text}”");
            seen.Add((text, places));
            if (text.Material is not null || text.GameObject.GetAbove<CanvasGroup>() is { Enabled: true, Alpha: < 1 }) continue; // greyed, or not yet there
            foreach (var color in Colors(text).Where(x => !_styles.Contains(Opaque(x)) && !_fixed.Contains(Opaque(x)))) yield return Inspection.Tell(text, $"has a colour of its own: {color}");
            var least = _styles.Contains(Opaque(text.Color)) ? LEAST_CONTRAST : LEAST_OF_FIXED;
            if ((text.Outline?.Color ?? (text.Look ?? text.Font?.Look)?.Outline?.Color) is { } outline) lines = [(default, Contrast(ToPixel(text.Color), ToPixel(outline)))];
            else if (lines.Exists(x => x.Contrast < least)) lines = Alone(text);
            if (lines.Count > 0 && lines.Min(x => x.Contrast) is var contrast && contrast < least) yield return Inspection.Tell(text, $"hardly stands out: {contrast:0.0} : 1");
        }

        // What a covered text seems to change may be that of the text on it.
        List<(SKRect Place, float Contrast)> Alone(TextGraphic text)
        {
            using var without = Without([text]);
            return Measure(text, written, without);
        }
    }

    /// <summary>Parts of one text, such as a time, and what a menu covers or a list scrolls past, may stand close.</summary>
    static bool StandApart(TextGraphic one, TextGraphic other) =>
        one.Transform.Parent == other.Transform.Parent && one.Transform.Parent?.Get<LayoutGroup>() is not null
        || Canvas.Of(one.Transform) != Canvas.Of(other.Transform)
        || one.GameObject.GetAbove<ScrollView>() != other.GameObject.GetAbove<ScrollView>();

    SKBitmap Without(List<TextGraphic> texts)
    {
        var shown = texts.ConvertAll(x => x.Shown);
        foreach (var text in texts) text.Shown = 0;
        game.Frame(0);
        var picture = album.Picture();
        foreach (var (text, count) in texts.Zip(shown)) text.Shown = count;
        game.Frame(0);
        return picture;
    }

    /// <summary>Where its letters stand on the picture.</summary>
    static IEnumerable<SKRect> Lines(TextGraphic text)
    {
        var boxes = new List<Rect>();
        text.Boxes(0, text.Length, boxes);
        foreach (var box in boxes)
        {
            var air = box.Height * LINE_AIR;
            var (low, high) = (Place(box.X - GAP / 2, box.Y + air), Place(box.Right + GAP / 2, box.Top - air));
            yield return new SKRect(low.X, Device.PixelScale * Device.ScreenHeight - high.Y, high.X, Device.PixelScale * Device.ScreenHeight - low.Y);
        }
        Vector2 Place(float x, float y) => Sight.OnScreen(text.Transform, new Vector2(x, y)) * Device.PixelScale;
    }

    /// <summary>The lines of a text that can be seen, with the contrast of their letters.</summary>
    static List<(SKRect Place, float Contrast)> Measure(TextGraphic text, SKBitmap written, SKBitmap blank)
    {
        var lines = new List<(SKRect, float)>();
        foreach (var line in Lines(text))
        {
            var all = new List<float>();
            var part = SKRectI.Intersect(SKRectI.Round(line), written.Info.Rect);
            for (var y = part.Top; y < part.Bottom; y++)
                for (var x = part.Left; x < part.Right; x++)
                    if (written.GetPixel(x, y) is var letter && blank.GetPixel(x, y) is var ground && letter != ground) all.Add(Contrast(letter, ground));
            all.Sort();
            if (all.Count >= FEWEST) lines.Add((line, all[(int)(all.Count * BOLDEST)]));
        }
        return lines;
    }

    static float Contrast(SKColor a, SKColor b)
    {
        var (one, other) = (Light(a), Light(b));
        return (Math.Max(one, other) + 0.05f) / (Math.Min(one, other) + 0.05f);
    }

    static float Light(SKColor color) => 0.2126f * Linear(color.Red) + 0.7152f * Linear(color.Green) + 0.0722f * Linear(color.Blue);

    static float Linear(byte part) => part <= 10 ? part / 255f / 12.92f : MathF.Pow((part / 255f + 0.055f) / 1.055f, 2.4f);

    static IEnumerable<Color> Colors(TextGraphic text) =>
        text.Markup ? TagColor().Matches(text.Text).Select(x => Color.TryParse(x.Groups[1].Value, out var color) ? color : text.Color).Append(text.Color) : [text.Color];

    static uint Parse(string color) => Color.TryParse(color, out var parsed) ? Opaque(parsed) : throw new FormatException(color);

    static uint Opaque(Color color) => (color with { A = 1 }).Packed;

    static SKColor ToPixel(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex HexColor();

    [GeneratedRegex("<color=\"?(#?\\w+)")]
    private static partial Regex TagColor();
}
