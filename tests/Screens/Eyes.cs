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
    /// <summary>Parts of a line's height and a letter's, and the least gap between two texts.</summary>
    const float LINE_AIR = 0.22f, GAP = 2;
    /// <summary>Fewer changed pixels in a line are another text's, or nothing.</summary>
    const int FEWEST = 12;

    readonly HashSet<uint> _palette =
    [
        .. StyleColor().Matches(File.ReadAllText(Path.Combine(root, "assets/layouts/styles.xml"))).Select(x => Parse(x.Groups[1].Value)),
        .. typeof(CommonColor).GetFields(BindingFlags.Public | BindingFlags.Static).Select(x => Opaque((Color)x.GetValue(null)!)),
    ];

    /// <summary>One line for each fault of what stands now, on the top dialog or on the page.</summary>
    internal IEnumerable<string> Faults()
    {
        var texts = Inspection.Texts();
        using var written = album.Picture();
        using var blank = WithoutTexts(texts);
        var seen = new List<(TextGraphic Text, List<(SKRect Place, List<float> Contrasts)> Lines)>();
        foreach (var text in texts)
        {
            var lines = Lines(text).Select(x => (Place: x, Contrasts: Contrasts(x, written, blank))).Where(x => x.Contrasts.Count >= FEWEST).ToList();
            if (lines.Count == 0) continue;
            foreach (var (other, theirs) in seen.Where(x => !StandInRow(x.Text, text)))
                if (theirs.Exists(x => lines.Exists(y => x.Place.IntersectsWith(y.Place)) && IsSeen(other, x.Place, written))) yield return Inspection.Tell(text, $"touches “{other.Text}”");
            seen.Add((text, lines));
            if (text.Material is not null) continue; // greyed
            foreach (var color in Colors(text).Where(x => !_palette.Contains(Opaque(x)))) yield return Inspection.Tell(text, $"has a colour of its own: {color}");
            var contrast = (text.Outline?.Color ?? (text.Look ?? text.Font?.Look)?.Outline?.Color) is { } outline
                ? Contrast(ToPixel(text.Color), ToPixel(outline))
                : lines.Min(x => x.Contrasts[(int)(x.Contrasts.Count * BOLDEST)]);
            if (contrast < LEAST_CONTRAST) yield return Inspection.Tell(text, $"hardly stands out: {contrast:0.0} : 1");
        }
    }

    /// <summary>One text in several parts, such as a time.</summary>
    static bool StandInRow(TextGraphic one, TextGraphic other) => one.Transform.Parent == other.Transform.Parent && one.Transform.Parent?.Get<LayoutGroup>() is not null;

    /// <summary>It isn't the other text on it alone that has changed the picture there.</summary>
    bool IsSeen(TextGraphic text, SKRect line, SKBitmap written)
    {
        using var without = WithoutTexts([text]);
        return Contrasts(line, written, without).Count >= FEWEST;
    }

    SKBitmap WithoutTexts(List<TextGraphic> texts)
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

    /// <summary>Of all pixels that the letters have changed, from the least.</summary>
    static List<float> Contrasts(SKRect line, SKBitmap written, SKBitmap blank)
    {
        var all = new List<float>();
        var part = SKRectI.Intersect(SKRectI.Round(line), written.Info.Rect);
        for (var y = part.Top; y < part.Bottom; y++)
            for (var x = part.Left; x < part.Right; x++)
                if (written.GetPixel(x, y) is var letter && blank.GetPixel(x, y) is var ground && letter != ground) all.Add(Contrast(letter, ground));
        all.Sort();
        return all;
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

    [GeneratedRegex("<color name=\"[^\"]*\" value=\"([^\"]+)\"")]
    private static partial Regex StyleColor();

    [GeneratedRegex("<color=\"?(#?\\w+)")]
    private static partial Regex TagColor();
}
