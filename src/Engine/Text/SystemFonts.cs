using System;
using System.Collections.Generic;
using System.IO;
using SkiaSharp;

namespace Engine;

/// <summary>The machine's own fonts, for characters that no font of the game has. Looked for when the first one is missing.</summary>
static class SystemFonts
{
    static readonly Dictionary<int, FontFace?> Known = [];
    static readonly Dictionary<string, FontFace> Named = [];
    static readonly List<FontFace> Opened = [];
    static List<string>? files;

    /// <summary>For labels without any font.</summary>
    internal static FontFace Default => field ??= Find('A', false) ?? FontFace.From(SKTypeface.Empty)!;

    /// <summary>A font that shows this character, one in colour if that is wanted and there is one.</summary>
    internal static FontFace? Find(int code, bool colored)
    {
        var key = colored ? ~code : code;
        if (!Known.TryGetValue(key, out var face))
            Known[key] = face = OperatingSystem.IsLinux() ? FindFile(code, colored) : Ask(code);
        return face;
    }

    static FontFace? Ask(int code)
    {
        using var typeface = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, code);
        if (typeface is null) return null;
        if (!Named.TryGetValue(typeface.FamilyName, out var face))
            Named[typeface.FamilyName] = face = FontFace.From(SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, code))!;
        return face;
    }

    static FontFace? FindFile(int code, bool colored)
    {
        files ??= ListFiles();
        FontFace? other = null;
        for (var i = 0; i < files.Count; i++)
        {
            if (i == Opened.Count) Opened.Add(Open(files[i]));
            var face = Opened[i];
            if (!face.Find(code, out _, out _)) continue;
            if (face.HasColors == colored) return face;
            other ??= face;
        }
        return other;
    }

    static FontFace Open(string file)
    {
        try
        {
            return FontFace.From(SKTypeface.FromFile(file)) ?? FontFace.From(SKTypeface.Empty)!;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Write(LogKind.Warning, $"{file}: {e.Message}");
            return FontFace.From(SKTypeface.Empty)!;
        }
    }

    static List<string> ListFiles()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var all = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        List<string> found = [];
        foreach (var folder in new[] { "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts") })
        {
            if (!Directory.Exists(folder)) continue;
            foreach (var file in Directory.EnumerateFiles(folder, "*", all))
                if (Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc") found.Add(file);
        }
        found.Sort((a, b) => Distance(a) != Distance(b) ? Distance(a).CompareTo(Distance(b)) : string.CompareOrdinal(a, b));
        return found;
    }

    /// <summary>How little a font suits the game's own one, told by its name: a sturdy sans serif is best.</summary>
    static int Distance(string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var distance = Has("Sans") ? 0 : 20;
        if (!Has("Bold") && !Has("Black")) distance += 4;
        if (Has("Condensed") || Has("Semi") || Has("Extra")) distance += 2;
        if (Has("Light") || Has("Thin")) distance += 8;
        if (Has("Serif") || Has("Mono")) distance += 40;
        if (Has("Italic") || Has("Oblique") || Has("Math") || Has("Symbol")) distance += 80;
        return distance;

        bool Has(string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
    }
}
