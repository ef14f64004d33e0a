/*
 * Keeps the results of an atlas between runs as lines of text in the last entry of the made list.
 * Write puts a line of key and six numbers for each drawing, then a bare key for each page; Read
 * tells the two apart by whether anything follows the key, so keys must hold no space.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Packer.Art;

/// <summary>What is known of an atlas that was made before: the sizes of its drawings, and finished pages.</summary>
sealed class AtlasMemory
{
    /// <summary>Stands beside the pages, but goes into no pack.</summary>
    public const string Name = "";

    public Dictionary<string, (SKRectI Area, Vector2 Canvas)> Drawings { get; } = [];
    public Dictionary<string, byte[]> Pages { get; } = [];

    public static AtlasMemory Read(IReadOnlyList<Entry>? made)
    {
        var memory = new AtlasMemory();
        if (made is null || made[^1].Name != Name) return memory;
        int page = 0;
        foreach (var line in Encoding.UTF8.GetString(made[^1].Bytes).Split('\n'))
        {
            if (line.Split(' ') is not [var key, .. { Length: > 0 } numbers])
            {
                // Page lines carry no index: the first belongs to made[1], after the atlas
                // description, so their order must match the entries.
                memory.Pages[line] = made[++page].Bytes;
                continue;
            }
            // Canvas sizes are written from floats but read as integers, so they must be whole.
            int[] n = [.. numbers.Select(x => int.Parse(x, CultureInfo.InvariantCulture))];
            memory.Drawings[key] = (new(n[0], n[1], n[2], n[3]), new(n[4], n[5]));
        }
        return memory;
    }

    public static Entry Write(IEnumerable<(string Key, SKRectI Area, Vector2 Canvas)> drawings, IEnumerable<string> pages) => new(Name, Encoding.UTF8.GetBytes(string.Join('\n',
        drawings.Select(x => FormattableString.Invariant($"{x.Key} {x.Area.Left} {x.Area.Top} {x.Area.Right} {x.Area.Bottom} {x.Canvas.X} {x.Canvas.Y}")).Concat(pages))));
}
