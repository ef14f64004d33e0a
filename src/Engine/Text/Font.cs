using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Engine;

/// <summary>
/// A font for labels. Its file is a .ttf or .otf, or a .font.json that refers to one:
/// <code>{ "file": "fonts/extrabold.ttf", "look": "fonts/title.look.json", "bold": "fonts/black.ttf" }</code>
/// "look" (the default look) and "bold" (what the b tag shows; else the strokes are thickened) may be left out.
/// </summary>
public sealed class Font : Asset
{
    /// <summary>From the bytes of a font file.</summary>
    public Font(string name, byte[] file)
        : this(name, FontFace.FromFile(file) ?? throw new ArgumentException($"{name} is no font", nameof(file)), null, null) { }

    Font(string name, FontFace face, FontFace? bold, TextLook? look) => (Name, Face, Bold, Look) = (name, face, bold, look);

    public TextLook? Look { get; }

    /// <summary>Asked in order for characters that a font lacks; after them the system's fonts.</summary>
    public static List<Font> Fallbacks { get; } = [];

    internal FontFace Face { get; }
    internal FontFace? Bold { get; }

    /// <summary>The same font with another default look.</summary>
    public Font With(TextLook look) => new(Name, Face, Bold, look);

    /// <summary>Null when the bytes are no font.</summary>
    internal static Font? FromFile(byte[] file) => FontFace.FromFile(file) is { } face ? new Font("", face, null, null) : null;

    /// <summary>Reads a .font.json; the caller looks up what it refers to. Null without a usable font file.</summary>
    internal static Font? FromJson(string json, Func<string, EngineObject?> find)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        if (Refers<Font>("file") is not { } file) return null;
        return new Font("", file.Face, Refers<Font>("bold")?.Face ?? file.Bold, Refers<TextLook>("look") ?? file.Look);

        T? Refers<T>(string key) where T : EngineObject =>
            root.TryGetProperty(key, out var path) && path.GetString() is { } name ? find(name) as T : null;
    }
}
