using System;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Outline, glow and hard shadow of a text, drawn below its letters. Its file, a .look.json; every part may be left out:
/// <code>
/// { "outline": { "color": "#3A2044", "width": 0.2 },
///   "shadow":  { "color": "#3A2044", "offset": [0, -0.08] },
///   "glow":    { "color": "#FFE09A", "width": 0.3, "blur": 0.1 } }
/// </code>
/// Lengths count in font sizes. Half of a width lies outside the letters; the shadow is as wide as the outline.
/// </summary>
public sealed class TextLook : Asset
{
    internal TextLook(string name) => Name = name;

    internal TextPass? Outline { get; init; }
    internal TextPass? Shadow { get; init; }
    internal TextPass? Glow { get; init; }

    internal static TextLook FromJson(string json)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        var outline = Read(root, "outline", 0.2f);
        return new TextLook("")
        {
            Outline = outline,
            Shadow = Read(root, "shadow", outline?.Width ?? 0),
            Glow = Read(root, "glow", 0.3f),
        };
    }

    static TextPass? Read(JsonElement root, string name, float width)
    {
        if (!root.TryGetProperty(name, out var part)) return null;
        if (!Color.TryParse(part.GetProperty("color").GetString() ?? "", out var color))
            throw new FormatException($"The colour of {name} is none: {part.GetProperty("color")}");
        var move = part.TryGetProperty("offset", out var xy) ? (xy[0].GetSingle(), xy[1].GetSingle()) : (0, 0);
        return new TextPass(color, Number("width", width), Number("blur", 0), move.Item1, move.Item2);

        float Number(string key, float fallback) => part.TryGetProperty(key, out var value) ? value.GetSingle() : fallback;
    }
}

/// <summary>One copy of the text below its letters; lengths in font sizes.</summary>
record struct TextPass(Color Color, float Width, float Blur = 0, float MoveX = 0, float MoveY = 0);
