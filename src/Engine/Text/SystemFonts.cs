/*
 * Finds a font of the machine that shows a given character. Find and FindColored remember each
 * answer, also that there is none, and leave the search to Look. On Linux that goes through the
 * font files, sorted by how well their names suit, and opens them one after another until one has
 * the character; elsewhere the system is asked through SkiaSharp. Opened faces are kept and shared
 * between characters.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using SkiaSharp;

namespace Engine;

/// <summary>The machine's own fonts, for characters that no font of the game has. Looked for when the first one is missing.</summary>
static class SystemFonts
{
    static readonly Dictionary<int, FontFace?> Known = [], KnownColored = [];
    static readonly Dictionary<string, FontFace> Named = [];
    /// <summary>
    /// Runs beside files: the same index means the same font, and null means not opened yet. The
    /// two must keep the same length and order.
    /// </summary>
    static readonly List<FontFace?> Opened = [];
    static List<string>? files;

    /// <summary>For labels without any font.</summary>
    internal static FontFace Default => field ??= Find('A') ?? FontFace.From(SKTypeface.Empty)!;

    internal static FontFace? Find(int code)
    {
        // A null answer is stored as well, because on Linux a vain search may open every file.
        if (!Known.TryGetValue(code, out var face)) Known[code] = face = Look(code, false);
        return face;
    }

    /// <summary>A font that shows this character in its own colours.</summary>
    internal static FontFace? FindColored(int code)
    {
        if (!KnownColored.TryGetValue(code, out var face)) KnownColored[code] = face = Look(code, true);
        return face;
    }

    static FontFace? Look(int code, bool colored)
    {
        // Nobody's characters are in no font; looking for them would open every file.
        if (CharUnicodeInfo.GetUnicodeCategory(code) is UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned or UnicodeCategory.Surrogate) return null;
        var face = OperatingSystem.IsLinux() ? FindFile(code, colored) : Ask(code, colored);
        // The search may still come back with a font without colours, which would not do for
        // FindColored.
        return colored && face is { HasColors: false } ? null : face;
    }

    static FontFace? Ask(int code, bool colored)
    {
        using var typeface = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, colored ? ["und-Zsye"] : null, code);
        if (typeface is null) return null;
        // One face for each family, so that characters from the same family share its stored
        // glyphs. The typeface matched above is disposed on return, so the face gets one of its
        // own.
        if (!Named.TryGetValue(typeface.FamilyName, out var face))
            Named[typeface.FamilyName] = face = FontFace.From(SKFontManager.Default.MatchCharacter(typeface.FamilyName, SKFontStyle.Bold, null, code))!;
        return face;
    }

    static FontFace? FindFile(int code, bool colored)
    {
        files ??= ListFiles();
        for (var i = 0; i < files.Count; i++)
        {
            // Opening files is slow, so for colours just those with "moji" somewhere in their path
            // are tried.
            if (colored && !files[i].Contains("moji", StringComparison.OrdinalIgnoreCase)) continue;
            var face = Opened[i] ??= Open(files[i]);
            if ((!colored || face.HasColors) && face.Find(code, out _, out _)) return face;
        }
        return null;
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
            // An empty face instead of null fills the place in Opened, so a file that cannot be
            // read is tried and reported once.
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
        // Best suited first, since FindFile takes the first match. Equal ones go by path, which
        // keeps the choice the same whatever order the folders list their files in.
        found.Sort((a, b) => Distance(a) != Distance(b) ? Distance(a).CompareTo(Distance(b)) : string.CompareOrdinal(a, b));
        Opened.AddRange(new FontFace?[found.Count]);
        return found;
    }

    /// <summary>How little a font suits the game's own one, told by its name: a sturdy sans serif is best.</summary>
    static int Distance(string file)
    {
        // Lower is better: "Sans-Bold" gets 0, "Sans-Light" 4 + 8 = 12, and "Serif-Italic" 20 + 4
        // + 40 + 80 = 144.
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
