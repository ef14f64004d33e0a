using System;
using System.Linq;
using System.Text;

namespace Corvel;

/// <summary>
/// Finds forbidden words in what players type. Upper case, full-width letters and separators between the letters do not hide a
/// word. A <c>filter_num</c> above 0 also forbids runs of that many digits.
/// </summary>
public static class DirtyWordSearch
{
    /// <summary>Adds the listed words to each tree. The last row of a list is never a word.</summary>
    public static void AddWords(DataTable list, params ReadOnlySpan<DirtyWordNode> trees)
    {
        for (var i = 0; i < list.getRowCount() - 1; i++)
        {
            var word = string.Concat(list.getDataRow(i).getString("content").Select(Fold));
            foreach (var tree in trees) tree.Add(word);
        }
    }

    public static bool IsDirty(DirtyWordNode words, string text, int filter_num)
    {
        var folded = text.Length <= 256 ? stackalloc char[text.Length] : new char[text.Length];
        Fold(text, folded);
        return Next(words, folded, 0, filter_num).len > 0;
    }

    /// <summary>Masks each letter of what is forbidden; digits become <paramref name="num_replace"/> when it is given.</summary>
    public static string Replace(DirtyWordNode words, string text, char replace_char, int filter_num, string? num_replace = null) =>
        Replace(words, text, filter_num, null, num_replace, replace_char);

    /// <summary>Puts one text in place of each word and one in place of each run of digits; a missing one is served by the other.</summary>
    public static string Replace(DirtyWordNode words, string text, string? replace_str, int filter_num, string? num_replace = null) =>
        Replace(words, text, filter_num, replace_str ?? num_replace ?? "", num_replace ?? replace_str ?? "", default);

    /// <summary>Full-width forms become plain ones, capitals small; a full-width capital stays a capital. A separator becomes no letter.</summary>
    static char Fold(char letter)
    {
        if (letter == '\u3000') return DirtyWordNode.SEPARATOR; // the wide space, which lies among the letters
        if (letter is >= '\uFF01' and <= '\uFF5E') letter = (char)(letter - '\uFF01' + '!');
        else letter = char.ToLowerInvariant(letter);
        return HasWords(letter) ? letter : DirtyWordNode.SEPARATOR;
    }

    static void Fold(string text, Span<char> folded)
    {
        for (var i = 0; i < text.Length; i++) folded[i] = Fold(text[i]);
    }

    /// <summary>Digits and the letters of the languages that have word lists. The gap at U+4E01 is part of the rule.</summary>
    static bool HasWords(char letter) => char.IsAsciiLetterOrDigit(letter)
        || letter is >= '\u0410' and <= '\u044F' or >= '\u0800' and <= '\u4E00' or >= '\u4EE0' and <= '\u9FA5' or >= '\uAC00' and <= '\uD7FF';

    static string Replace(DirtyWordNode words, string text, int filter_num, string? for_word, string? for_digits, char mask)
    {
        var folded = new char[text.Length];
        Fold(text, folded);
        var found = Next(words, folded, 0, filter_num);
        if (found.len == 0) return text;
        var result = new StringBuilder(text.Length);
        var position = 0;
        for (; found.len > 0; found = Next(words, folded, position, filter_num))
        {
            result.Append(text, position, found.start - position);
            var replacement = found.type == DirtyWordType.StrReplace ? for_word : for_digits;
            if (replacement is null) result.Append(mask, found.len);
            else result.Append(replacement);
            position = found.start + found.len;
        }
        return result.Append(text, position, text.Length - position).ToString();
    }

    /// <summary>Allocates nothing: it runs at every letter a player types.</summary>
    static DirtyWordRNode Next(DirtyWordNode words, ReadOnlySpan<char> text, int position, int filter_num)
    {
        for (; position < text.Length; position++)
        {
            var digits = filter_num > 0 ? CountDigits(text, position) : 0;
            if (digits >= Math.Max(filter_num, 2)) return new(position, digits, DirtyWordType.IndexReplace);
            var end = words.CheckAndGetEndIndex(text, position);
            if (end >= 0) return new(position, end - position + 1, DirtyWordType.StrReplace);
        }
        return default;
    }

    static int CountDigits(ReadOnlySpan<char> text, int position)
    {
        var end = position;
        while (end < text.Length && char.IsAsciiDigit(text[end])) end++;
        return end - position;
    }
}
