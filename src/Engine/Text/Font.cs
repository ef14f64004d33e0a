using System;
using System.Collections.Generic;

namespace Engine;

public sealed class Font : Asset
{
    internal Font(string name) => Name = name;

    public TextLook? Look { get; }

    /// <summary>Asked in order for characters that a font lacks.</summary>
    public static List<Font> Fallbacks { get; } = [];

    /// <summary>The same font with another default look.</summary>
    public Font With(TextLook look) => throw new NotImplementedException();
}

/// <summary>Outline, glow and shadow of a text, drawn as extra passes.</summary>
public sealed class TextLook : Asset
{
    internal TextLook(string name) => Name = name;
}
