using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>One of the scenes that are compared with other programs, or a part of them. Contents and figures must not change.</summary>
abstract class Scene
{
    internal const int Width = 720, Height = 1440;

    /// <summary>Before the frame's step.</summary>
    internal virtual void Step(int frame) { }

    /// <summary>It steps the app and takes the <see cref="Times"/> by itself.</summary>
    internal virtual bool StepsItself => false;

    internal List<double> Times { get; } = [];

    internal static Scene Make(char name, string picture, string font) => name switch
    {
        'A' => new Sprites(new Cells(picture)),
        'B' or 'F' => new Page(new Cells(picture), ReadFont(font), changes: false),
        'C' => new Page(new Cells(picture), ReadFont(font), changes: true),
        'D' => new Dialog(new Cells(picture), ReadFont(font)),
        'E' => new Figures(new Cells(picture)),
        _ => throw new ArgumentException($"there is no scene {name}"),
    };

    internal static Font ReadFont(string file) => new("bench", File.ReadAllBytes(file));
}

/// <summary>The picture that all scenes share: cells of 32 x 32 pixels. 0 to 15 are icons, 16 to 18 panels, then parts of figures.</summary>
sealed class Cells
{
    readonly Texture texture;
    readonly Sprite[] icons = new Sprite[16], panels = new Sprite[3];

    internal Cells(string file) : this(Read(file))
    {
        // It shall have no smaller copies, as in the other programs; what changes in play has none.
        App.Platform.Renderer.ChangeTexture(texture.Handle, 0, 0, 1, 1, [0, 0, 0, 0]);
    }

    /// <summary>Plain white, for measurements without a window.</summary>
    internal Cells() : this(new Texture(512, 256, new byte[512 * 256 * 4])) { }

    Cells(Texture texture)
    {
        this.texture = texture;
        for (var i = 0; i < icons.Length; i++) icons[i] = Cut(i);
        for (var i = 0; i < panels.Length; i++) panels[i] = Cut(16 + i, border: 8);
    }

    internal Sprite Icon(int number) => icons[number % 16];

    internal Sprite Panel(int kind) => panels[kind];

    internal Sprite Cut(int cell, float border = 0, float scale = 1) =>
        new("", texture, new Rect(4 + 40 * (cell % 12), 4 + 40 * (cell / 12), 32, 32), new Vector2(0.5f), new Vector4(border), scale);

    static Texture Read(string file)
    {
        using var picture = SKBitmap.Decode(file, new SKImageInfo(512, 256, SKColorType.Rgba8888, SKAlphaType.Premul));
        return new Texture(picture.Width, picture.Height, MemoryMarshal.AsBytes(picture.GetPixelSpan()).ToArray());
    }
}
