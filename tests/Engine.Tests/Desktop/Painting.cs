/*
 * Tests painting of changed parts in two ways. The first test records 80 random pictures, each a
 * small change of the one before, then draws the same series twice, once painted whole and once by
 * changes, and compares the captured bytes. The second feeds ChangedSquares directly with one
 * slowly moving corner and counts the frames that have something to paint. Box, Change and Picture
 * make the scenes for this from one seeded random source, so the order of their random calls
 * decides what is drawn.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Desktop;
using Engine.Platform;
using SkiaSharp;
using Testing;
using Xunit;

namespace Engine.Tests.Desktop;

/// <summary>Where the processor draws, only what changed is painted.</summary>
public class Painting
{
    const int Width = 360, Height = 720, Pictures = 80;

    /// <summary>
    /// The fixed seed gives the same scenes in each run, so a failing picture can be looked at
    /// again.
    /// </summary>
    readonly Random random = new(5);

    /// <summary>Boxes come, go, move, fade and change places, textures change, and what lies below is uncovered again.</summary>
    [Fact]
    public void Whatever_changes_the_picture_looks_as_if_painted_whole()
    {
        using var folder = new TempFolder();
        using var machine = new DesktopPlatform(new DesktopOptions("Painting", folder.Path, folder.Path, "1", "test") { Size = (Width, Height), Unseen = true });
        App.Start(machine);
        var textures = Enumerable.Range(0, 4).Select(x => machine.Renderer.AddTexture(64, 64, Pattern(x))).ToArray();
        var items = new List<(DrawItem Item, Vertex[] Corners)>();
        var pictures = new List<(DrawList List, byte[] Pattern)>();
        for (var i = 0; i < Pictures; i++)
        {
            Change(items, textures);
            // Pictures 0 to 19 use pattern 0, 20 to 39 pattern 1, then again 0 and 1: the first
            // texture changes its pixels at 20, 40 and 60 while its number stays.
            pictures.Add((Picture(items, i), Pattern(i / 20 % 2)));
        }

        var whole = Paint(alone: true);
        var changes = Paint(alone: false);
        // a slanted edge may run so close to the middle of a pixel that either is right
        for (var i = 0; i < Pictures; i++) Assert.InRange(whole[i].Zip(changes[i]).Count(x => Math.Abs(x.First - x.Second) > 2), 0, 12);

        List<byte[]> Paint(bool alone)
        {
            machine.PaintsWhole = alone;
            return [.. pictures.Select(x =>
            {
                machine.Renderer.ChangeTexture(textures[0], 0, 0, 64, 64, x.Pattern);
                machine.Renderer.Draw(x.List);
                return machine.Renderer.Capture()!;
            })];
        }
    }

    /// <summary>One and two are wholly opaque, three lets all through in places.</summary>
    static byte[] Pattern(int kind)
    {
        var pixels = new byte[64 * 64 * 4];
        for (var i = 0; i < 64 * 64; i++)
        {
            // Kinds 0 and 1 have alpha 255 throughout. Kind 2 rises from 0 at the left edge by 8 a
            // column, with 255 from column 32 on; kind 3 has stripes eight pixels wide, of alpha 0
            // and 160. The colours are already multiplied by alpha.
            var alpha = kind < 2 ? 255 : kind == 2 ? Math.Min(255, i % 64 * 8) : i / 8 % 2 * 160;
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(alpha * (i % 64) / 64), (byte)(alpha * kind / 3), (byte)(alpha * (i / 64) / 64), (byte)alpha);
        }
        return pixels;
    }

    void Change(List<(DrawItem Item, Vertex[] Corners)> items, int[] textures)
    {
        // Adds up to three boxes, and more while there are fewer than 12. With the removal below,
        // 12 to 24 remain, so the two picks always find a box.
        for (var i = random.Next(4); i > 0 || items.Count < 12; i--) items.Insert(random.Next(items.Count + 1), Box(textures));
        if (items.Count > 24) items.RemoveRange(random.Next(12), 8);
        var (one, other) = (random.Next(items.Count), random.Next(items.Count));
        if (random.Next(3) == 0) (items[one], items[other]) = (items[other], items[one]);
        var way = new Vector2(random.NextSingle() - 0.5f, random.NextSingle()) * (random.Next(2) == 0 ? 0.3f : 90);
        items[other] = items[other] with { Corners = [.. items[other].Corners.Select(x => x with { Position = x.Position + way })] };
    }

    (DrawItem Item, Vertex[] Corners) Box(int[] textures)
    {
        var effect = random.Next(3) > 0 ? DrawEffect.Plain : (DrawEffect)random.Next(5);
        var item = new DrawItem(random.Next(5) == 0 ? 0 : textures[random.Next(textures.Length)], effect, random.Next(8) == 0, new Vector4(200, 500, 60, 90), Area(), 0, 6, 0);
        var (area, color) = (Area(), random.Next(3) == 0 ? (uint)random.Next() : 0xFFFFC0FF);
        Vector2 low = new(area.X, area.Y), high = new(area.Right, area.Top);
        // 720 units lie on 360 pixels, so an odd whole number such as 101 falls on 50.5.
        if (random.Next(2) == 0) (low, high) = (Vector2.Round(low), Vector2.Round(high)); // edges in the middle of a pixel
        var tilt = random.Next(4) == 0 ? new Vector2(30, 0) : default;
        // The corners go lower left, upper left, upper right, lower right, as the indices in
        // Picture expect. The tilt shifts both upper ones, which slants the sides.
        return (item, [new(low, new(0, 1), color), new(new Vector2(low.X, high.Y) + tilt, default, color), new(high + tilt, new(1, 0), color), new(new(high.X, low.Y), new(1, 1), color)]);
    }

    Rect Area() => random.Next(3) == 0 ? new Rect(0, 0, 720, 1440)
        : new Rect(random.NextSingle() * 700 - 100, random.NextSingle() * 1400 - 100, random.NextSingle() * 500, random.NextSingle() * 700);

    static DrawList Picture(List<(DrawItem Item, Vertex[] Corners)> items, int number)
    {
        var list = new DrawList { Version = number + 1, Screen = new Vector2(720, 1440), Background = new Color(0.2f, 0.3f, 0.4f) };
        foreach (var (item, corners) in items)
        {
            list.Items.Add(item with { FirstIndex = list.Indices.Count });
            // Select runs while AddRange reads it, so the corners must be added afterwards. The
            // second box gets 4, 5, 6, 4, 6, 7 and its FirstIndex is 6.
            list.Indices.AddRange(new[] { 0, 1, 2, 0, 2, 3 }.Select(x => x + list.Vertices.Count));
            list.Vertices.AddRange(corners);
        }
        return list;
    }

    /// <summary>What moves by a hair is painted once in four frames, what moves by a pixel in each; what rests is soon as it should be.</summary>
    [Theory]
    [InlineData(0.05f, 2)]
    [InlineData(0.2f, 4)]
    [InlineData(1f, 8)]
    public void Slow_motion_is_painted_seldom(float way, int painted)
    {
        var squares = new ChangedSquares([]);
        var size = new SKSizeI(720, 1440);
        var list = Picture([.. Enumerable.Range(0, 6).Select(x => Box([0]))], 0);
        squares.Find(list, size, 1, exact: true);
        Clock.Advance(1 / 60f);
        var count = 0;
        for (var frame = 0; frame < 8; frame++)
        {
            list.Vertices[1] = list.Vertices[1] with { Position = list.Vertices[1].Position + new Vector2(way, 0) };
            // Find gives true in each of these frames, even where Patches stays empty, so the
            // count has to go by Patches.
            Assert.True(squares.Find(list, size, 1, exact: false));
            if (squares.Patches.Count > 0) count++;
        }
        Assert.Equal(painted, count);
        // Motion held back must be caught up by an exact search; after it the corners equal the
        // list to the last bit.
        if (squares.Lags) squares.Find(list, size, 1, exact: true);
        Assert.Equal(list.Vertices, squares.Corners.ToArray());
    }
}
