using System.Globalization;
using System.Text;

namespace ServerCommon;

/// <summary>
/// The one rule for what players write for others to read: names, notices, chat. What can't be seen, or turns the direction of
/// writing, is dropped. Markup stays as typed and is shown so: in a plain label, or through <c>Markup.Escape</c> in a rich one.
/// </summary>
public static class ForeignText
{
    /// <summary>One line without blanks at its ends; every kind of gap has become a space.</summary>
    public static string Clean(string text)
    {
        var seen = new StringBuilder(text.Length);
        foreach (var letter in text.EnumerateRunes())
        {
            if (Rune.IsWhiteSpace(letter)) seen.Append(' ');
            else if (!IsInvisible(letter)) seen.Append(letter.ToString());
        }
        return seen.ToString().Trim();
    }

    /// <summary>The numbers are blanks that count as letters, marks or signs: joiners, fillers, variant selectors, the empty Braille cell.</summary>
    static bool IsInvisible(Rune letter) => Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format
        || letter.Value is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2065 or 0x2800 or 0x3164
            or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or (>= 0xFFF0 and <= 0xFFF8) or (>= 0xE0000 and <= 0xE0FFF);
}
