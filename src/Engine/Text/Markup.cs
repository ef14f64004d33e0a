/*
 * Splits a text with tags into the letters to show and a list of style runs. Read first has
 * FindTags collect the tags and link each closing one to its opening one, then copies the text
 * between them into a shared buffer, while Turn adds a run wherever a pair opens or closes. For
 * "a<b>c</b>d" the letters are "acd" and the runs start at 0 plain, 1 bold and 2 plain. Tags, Runs
 * and the buffer are static, so calls must not overlap.
 */
using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// <summary>
/// Tags in a text: color, size, b, i, u, s and br. A tag that is unknown, or lacks its partner, shows as typed.
/// </summary>
public static class Markup
{
    /// <summary>Behind a "&lt;" it says that no tag begins there. It is never seen.</summary>
    const char Plain = '\u2060';

    /// <summary>
    /// The tags of the text read last, in text order; Partner is an index into this list.
    /// </summary>
    static readonly List<Tag> Tags = [];
    static readonly List<(int From, TextStyle Style)> Runs = [];
    static char[] letters = new char[256];

    /// <summary>
    /// The order counts: Parse accepts a tag without a value for kinds after Size.
    /// </summary>
    enum Kind { Color, Size, Bold, Italic, Under, Strike, Break }

    /// <summary>Foreign text that shall stand inside markup as typed.</summary>
    public static string Escape(string text) => text.Replace("<", "<\u2060", StringComparison.Ordinal);

    /// <summary>What is seen of a text with tags.</summary>
    public static string Strip(string text) => Read(text, default, Runs).ToString();

    /// <summary>The text without its tags, and the styles that hold from each place on. The result is valid until the next call.</summary>
    internal static ReadOnlySpan<char> Read(string text, TextStyle plain, List<(int From, TextStyle Style)> runs)
    {
        FindTags(text);
        // The result is never longer than the text, since tags vanish and a break of at least four
        // characters becomes one, so Copy needs no check for room.
        if (letters.Length < text.Length) letters = new char[text.Length * 2];
        runs.Clear();
        runs.Add((0, plain));
        int count = 0, at = 0;
        foreach (var tag in Tags)
        {
            // As the place to copy from is not moved on, a tag without a partner is copied later
            // like any other text.
            if (tag.Partner < 0 && tag.Kind != Kind.Break) continue;
            Copy(text.AsSpan(at, tag.At - at), ref count);
            at = tag.End;
            if (tag.Kind == Kind.Break) letters[count++] = '\n';
            else Turn(tag, plain, count, runs);
        }
        Copy(text.AsSpan(at), ref count);
        return letters.AsSpan(0, count);
    }

    static void Copy(ReadOnlySpan<char> part, ref int count)
    {
        for (var i = 0; i < part.Length; i++)
        {
            letters[count++] = part[i];
            // Drops the mark that Escape put in, but just directly behind a "<"; elsewhere it is
            // kept.
            if (part[i] == '<' && i + 1 < part.Length && part[i + 1] == Plain) i++;
        }
    }

    /// <summary>Tags may overlap, so the style is put together anew from all that are open.</summary>
    static void Turn(in Tag turned, TextStyle plain, int place, List<(int From, TextStyle Style)> runs)
    {
        var style = plain;
        foreach (var tag in Tags)
        {
            if (tag.At > turned.At) break;
            // Open here means that the tag began at or before this place and its partner comes
            // later. Going in text order lets the last opened win: inside two color tags the inner
            // one holds.
            if (tag.Closes || tag.Partner < 0 || tag.Kind == Kind.Break || Tags[tag.Partner].At <= turned.At) continue;
            style = tag.Kind switch
            {
                Kind.Color => style with { Color = tag.Color },
                Kind.Size => style with { Size = tag.Size },
                Kind.Bold => style with { Bold = true },
                Kind.Italic => style with { Italic = true },
                Kind.Under => style with { Under = true, UnderColor = tag.Color },
                _ => style with { Strike = true, StrikeColor = tag.Color },
            };
        }
        // Tags with no letters between them share one run, so the places rise strictly. The last
        // run may start at the very end of the letters.
        if (runs[^1].From == place) runs[^1] = (place, style);
        else runs.Add((place, style));
    }

    static void FindTags(string text)
    {
        Tags.Clear();
        for (var at = text.IndexOf('<'); at >= 0 && at + 1 < text.Length; at = text.IndexOf('<', at + 1))
        {
            var end = text.AsSpan(at + 1).IndexOfAny('>', '<');
            if (end < 0) return;
            // Another "<" before the ">" means that this one is plain text; the loop goes on with
            // the next. A tag without a match in Parse is passed over in the same way.
            if (text[at + 1 + end] == '<' || !Parse(text.AsSpan(at + 1, end), out var tag)) continue;
            (tag.At, tag.End, tag.Partner) = (at, at + end + 2, -1);
            if (tag.Closes)
            {
                var opened = Opened(tag.Kind);
                // A closing tag with nothing to close is not listed, so it shows as typed.
                if (opened < 0) continue;
                tag.Partner = opened;
                // Tags.Count is the index that the closing tag gets when it is added below, so
                // nothing may be added in between.
                Tags[opened] = Tags[opened] with { Partner = Tags.Count };
            }
            Tags.Add(tag);
        }
    }

    /// <summary>
    /// Searches backwards, so nested tags of one kind pair from the inside out. Returns -1 when
    /// none is open.
    /// </summary>
    static int Opened(Kind kind)
    {
        for (var i = Tags.Count - 1; i >= 0; i--)
            if (Tags[i].Kind == kind && !Tags[i].Closes && Tags[i].Partner < 0) return i;
        return -1;
    }

    /// <summary>"b", "/b", "color=#FF0000", "u color=red", "br/".</summary>
    static bool Parse(ReadOnlySpan<char> inside, out Tag tag)
    {
        tag = default;
        if (inside.StartsWith("/"))
        {
            tag.Closes = true;
            return Name(inside[1..], out tag.Kind) && tag.Kind != Kind.Break;
        }
        var sign = inside.IndexOf('=');
        // Color and size mean nothing without a value, so they are refused here. Trimming the end
        // lets "br/" and "br /" pass.
        if (sign < 0) return Name(inside.TrimEnd("/ "), out tag.Kind) && tag.Kind > Kind.Size;
        var value = inside[(sign + 1)..].Trim("\"' ");
        var name = inside[..sign];
        if (name.EndsWith(" color", StringComparison.OrdinalIgnoreCase))
        {
            // Cuts off " color", six characters, which leaves "u" or "s"; "u=red" is taken by the
            // branch below.
            name = name[..^6];
            if (!Name(name, out tag.Kind) || tag.Kind is not (Kind.Under or Kind.Strike)) return false;
        }
        else if (!Name(name, out tag.Kind) || tag.Kind is not (Kind.Color or Kind.Size or Kind.Under or Kind.Strike))
        {
            return false;
        }
        if (tag.Kind == Kind.Size)
            return float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out tag.Size) && tag.Size is > 0 and < 1000;
        if (!Color.TryParse(value.ToString(), out var color)) return false;
        tag.Color = color;
        return true;
    }

    static bool Name(ReadOnlySpan<char> name, out Kind kind)
    {
        Span<char> small = stackalloc char[5];
        kind = default;
        // The buffer holds five letters, as many as the longest name has; a longer one could not
        // be put into small letters there.
        if (name.Length > 5) return false;
        name.ToLowerInvariant(small);
        Kind? found = small[..name.Length] switch
        {
            "color" => Kind.Color,
            "size" => Kind.Size,
            "b" => Kind.Bold,
            "i" => Kind.Italic,
            "u" => Kind.Under,
            "s" => Kind.Strike,
            "br" => Kind.Break,
            _ => null,
        };
        // The default is Color, so the kind counts only when the result is true.
        kind = found ?? default;
        return found is not null;
    }

    struct Tag
    {
        internal Kind Kind;
        internal bool Closes;
        /// <summary>
        /// At is the place of the "&lt;", End the one behind the "&gt;"; Partner is -1 while there
        /// is none.
        /// </summary>
        internal int At, End, Partner;
        internal Color? Color;
        internal float Size;
    }
}

/// <summary>How a stretch of text differs from its label; size in the label's units.</summary>
record struct TextStyle(float Size, Color? Color = null, bool Bold = false, bool Italic = false,
    bool Under = false, Color? UnderColor = null, bool Strike = false, Color? StrikeColor = null);
