using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Colours out of hexadecimal texts.</summary>
public static class ColorUtil
{
    static readonly Dictionary<string, Color> hexColorCache = new(StringComparer.OrdinalIgnoreCase);

    static ColorUtil() => FreshStart.Join(() => hexColorCache.Clear());

    /// <summary>With or without "#"; black when the text is no colour.</summary>
    public static Color ColorWithHex(string hex) =>
        Color.TryParse(hex.StartsWith('#') ? hex : "#" + hex, out var color) ? color : new Color(0, 0, 0);

    /// <summary>Exactly RRGGBB.</summary>
    public static Color HexToColor(string hex)
    {
        if (hexColorCache.TryGetValue(hex, out var known)) return known;
        if (hex.Length != 6) throw new ArgumentException("Invalid length for hex color provided");
        var bytes = Convert.FromHexString(hex);
        return hexColorCache[hex] = new Color(bytes[0] / 255f, bytes[1] / 255f, bytes[2] / 255f);
    }
}
