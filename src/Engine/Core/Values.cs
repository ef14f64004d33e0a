/*
 * Plain values for colours, boxes and keys. TryParse turns a colour name into its hex form and
 * reads that by the same route as hex text; Packed turns a colour back into four bytes. Rect
 * stores a corner and a size, and works out its far edges, middle, hit test and overlap from them
 * when asked.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour with straight alpha, every part from 0 to 1.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Clear = new(0, 0, 0, 0);

    static readonly Dictionary<string, string> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "#FFFFFF",
        ["black"] = "#000000",
        ["red"] = "#FF0000",
        ["green"] = "#008000",
        ["blue"] = "#0000FF",
        ["yellow"] = "#FFFF00",
        ["orange"] = "#FFA500",
        ["purple"] = "#800080",
        ["grey"] = "#808080",
        ["gray"] = "#808080",
        ["cyan"] = "#00FFFF",
        ["magenta"] = "#FF00FF",
        ["lime"] = "#00FF00",
        ["brown"] = "#A52A2A",
        ["clear"] = "#00000000",
    };

    /// <summary>Red in the lowest byte, alpha in the highest: the bytes R, G, B, A in memory.</summary>
    internal readonly uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>
    /// The cast cuts off the fraction, so the added half rounds to the nearest step: 0.5 gives 128,
    /// not 127. Clamping first keeps a part from spilling into its neighbour's byte.
    /// </summary>
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    /// <summary>Reads "#RGB", "#RRGGBB", "#RRGGBBAA" or a name.</summary>
    public static bool TryParse(string text, out Color color)
    {
        // A failed read leaves white in the result.
        color = White;
        if (string.IsNullOrEmpty(text)) return false;
        if (text[0] != '#') return Names.TryGetValue(text, out var known) && TryParse(known, out color);
        // The short form doubles each digit: "#F80" becomes FF8800, and with full alpha added
        // below, the bits are FF8800FF.
        var digits = text.Length == 4 ? $"{text[1]}{text[1]}{text[2]}{text[2]}{text[3]}{text[3]}" : text[1..];
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }
}

/// <summary>A box with its lower left corner; y goes up.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    /// <summary>
    /// Left and lower edges count, right and top do not, so a point on the edge between two
    /// adjoining boxes lies in one of them.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    /// <summary>What both cover; empty boxes have no width or height.</summary>
    public readonly Rect Common(Rect other)
    {
        float x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        // Boxes apart would give a negative size: 0 to 10 and 20 to 25 give 10 - 20, which is
        // raised to 0.
        return new Rect(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Top, other.Top) - y));
    }
}

public enum Key
{
    None, Enter, Escape, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Tab, Space,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    SelectAll, Copy, Cut, Paste, Control, Shift, Alt,
}
