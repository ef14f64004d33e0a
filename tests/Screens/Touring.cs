/*
 * Photographs the stops of a tour and looks for faults on the way. Visit takes them feature by
 * feature: the tour inspects a stop, Eyes adds its own faults, and the album takes the picture,
 * with a second one where something scrolls. The pictures of a feature stay in memory until
 * SaveSheet has drawn them in rows, and are disposed after that.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using SkiaSharp;

namespace Screens;

/// <summary>Takes the tour with a camera: one picture of each stop, and sheets by feature.</summary>
sealed class Touring(Sitting game, string root, string folder)
{
    const int Columns = 4, Width = 360, Title = 26, Gap = 8;

    /// <summary>False when something is wrong with a screen; each fault is told once.</summary>
    internal bool Visit(IEnumerable<Stop> stops)
    {
        var album = new Album(game, Directory.CreateDirectory(Path.Combine(folder, "full")).FullName);
        var tour = new Tour(game.Hand, game.Run, game.Sleep);
        var eyes = new Eyes(game, album, root);
        var faults = new HashSet<string>();
        tour.Begin();
        foreach (var feature in stops.GroupBy(x => x.Feature))
        {
            var pictures = new List<(string Name, SKBitmap Picture)>();
            foreach (var stop in feature)
            {
                Tell(tour.Inspect(stop));
                Tell(eyes.Faults());
                pictures.Add((stop.Name, album.Picture()));
                album.Save(stop.Name, [pictures[^1].Picture]);
                // The way back is called only after the faults and the picture of the ends are
                // taken, as it undoes the scrolling.
                if (tour.ScrollToEnds() is not { } back) continue;
                Tell(Inspection.Faults().Concat(eyes.Faults()));
                using (var ends = album.Picture()) album.Save(stop.Name + "-ends", [ends]);
                back();
            }
            // Six stops of "Big Chest" give Big-Chest-1 with four pictures and Big-Chest-2 with
            // two.
            foreach (var (number, row) in pictures.Chunk(Columns).Index()) SaveSheet($"{feature.Key.Replace(' ', '-')}-{number + 1}", row);
            foreach (var (_, picture) in pictures) picture.Dispose();
        }
        return faults.Count == 0 && !game.Complaints.Unexpected.Any();

        void Tell(IEnumerable<string> found)
        {
            // Add is false for a fault already in the set, which keeps it from being printed
            // again.
            foreach (var fault in found.Where(faults.Add)) Console.WriteLine(fault);
        }
    }

    void SaveSheet(string name, (string Name, SKBitmap Picture)[] pictures)
    {
        // The first picture sets the height for the whole row. Multiplying before the whole-number
        // division keeps the proportion: 720 by 1280 gives 360 * 1280 / 720 = 640.
        var height = Width * pictures[0].Picture.Height / pictures[0].Picture.Width;
        using var sheet = new SKBitmap(pictures.Length * (Width + Gap), height + Title);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts/bold.ttf")), 17);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.Clear(new SKColor(40, 40, 48));
        foreach (var (i, (title, picture)) in pictures.Index())
        {
            var x = i * (Width + Gap);
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, SKRect.Create(x, Title, Width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(title, x + 4, 19, SKTextAlign.Left, font, ink);
        }
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), sheet.Encode(SKEncodedImageFormat.Png, 90).ToArray());
    }
}
