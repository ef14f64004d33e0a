/*
 * Pins down the small helpers for numbers, texts, colours, enumerations, ranges and reflection,
 * mostly at their limits. Nearly all of them are called directly with no app running; only the
 * version test needs a ClientApp. Many cases show which helpers forgive bad input and which throw,
 * and similar helpers differ in this, so check the pair before replacing one with the other.
 * Enumeration lookups remember what they found, which makes the order of calls matter there.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.core.helpers;

public sealed class HelperTests
{
    /// <summary>
    /// A difference of 0.00005 counts as equal and one of 0.0002 does not, so the tolerance lies
    /// between them.
    /// </summary>
    [Theory]
    [InlineData(1.0, 1.00005, 0)]
    [InlineData(1.0, 1.0002, -1)]
    [InlineData(2.0, 1.0, 1)]
    public void Numbers_compare_with_a_tolerance(double a, double b, int order) => Assert.Equal(order, MathUtil.CompareTo(a, b));

    [Fact]
    public void Powers_of_two()
    {
        // int.MinValue has a single bit set, the sign bit, and counts as a power of two; zero has
        // none and does not.
        Assert.True(MathUtil.IsPowerOfTwo(int.MinValue));
        Assert.False(MathUtil.IsPowerOfTwo(0));
        Assert.Equal([0, 1, 1024], new[] { 0, 1, 1000 }.Select(MathUtil.CeilingToPowerOfTwo));
        Assert.Throws<ArgumentOutOfRangeException>("x", () => MathUtil.CeilingToPowerOfTwo(-1));
        // Two to the 31st does not fit in an int, so 30 is the largest exponent possible.
        Assert.Throws<ArgumentOutOfRangeException>("exponent", () => MathUtil.PowerOfTwo(31));
        // Zero has no logarithm, and the two overloads answer it differently: 0 for uint and 63
        // for ulong. Log2Ceiling rounds up, so 5, between 4 and 8, gives 3.
        Assert.Equal((0, 63, 0, 3, 31, 32), (MathUtil.Log2(0u), MathUtil.Log2(0ul), MathUtil.Log2Ceiling(1u), MathUtil.Log2Ceiling(5u), MathUtil.LeadingZeroCount(1u), MathUtil.LeadingZeroCount(0u)));
    }

    [Fact]
    public void Checksums_are_written_in_capitals()
    {
        // These digits are capitals, unlike the small ones of EncryptLocalSave.GetHash, so the two
        // texts cannot be compared directly.
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", MathUtil.MD5("abc"));
        // The cast chooses the byte array overload for the null.
        Assert.Equal("param can`t be null.", Assert.Throws<ArgumentException>(() => MathUtil.MD5((byte[])null!)).Message);
    }

    /// <summary>
    /// A Latin letter takes 1 and a Chinese one 2. The last row is one sign stored as two chars,
    /// and it takes 4.
    /// </summary>
    [Theory]
    [InlineData("ab", 2)]
    [InlineData("\u5C0F\u660E", 4)]
    [InlineData("\U0001F41F", 4)]
    public void Wide_letters_take_more_room(string text, int room) => Assert.Equal(room, StringLength.Caculate(text));

    /// <summary>
    /// The cut may go one over the given room: abc takes 3 where 2 was asked. A second wide letter
    /// would make 4 and is left out. Blanks are removed as well.
    /// </summary>
    [Theory]
    [InlineData("abcdef", 2, "abc")]
    [InlineData("a b", 5, "ab")]
    [InlineData("\u5C0F\u660Ex", 2, "\u5C0F")]
    public void Names_are_cut_to_their_room(string text, int show_count, string cut) => Assert.Equal(cut, GlobalFunctionEx.OnGetLimitCharacters(text, show_count));

    [Fact]
    public void Lists_in_texts_skip_what_is_no_number()
    {
        Assert.Equal([1, 3], Utils.SplitInt("1,x,,3", ','));
        // Only a point separates decimals, so "1,5" is no number and is skipped like the x above.
        Assert.Equal([1.5f, -2], Utils.SplitFloat("1.5|1,5|-2", '|'));
        Assert.Empty(Utils.SplitInt(null, ','));
        // A missing last part stays 0, so "1#2.5" gives a z of 0.
        Assert.Equal(new Vector3(1, 2.5f, 0), GlobalFunctionEx.SetV3ParamWithString("1#2.5", '#'));
        Assert.Equal(Vector2.Zero, GlobalFunctionEx.SetV2ParamWithString("", '#'));
        // The vector of two never reads a third part, so its x does no harm. In a part that is
        // read, the x throws, unlike in the lists above.
        Assert.Equal(new Vector2(1, 2), GlobalFunctionEx.SetV2ParamWithString("1#2#x", '#'));
        Assert.Throws<FormatException>(() => GlobalFunctionEx.SetV2ParamWithString("1#x", '#'));
    }

    [Fact]
    public void Pieces_without_copies()
    {
        // Separators at both ends and side by side give empty pieces: four commas make five
        // pieces.
        Assert.Equal(["", "a", "", "b", ""], Pieces(StringSplitOptions.None));
        Assert.Equal(["a", "b"], Pieces(StringSplitOptions.RemoveEmptyEntries));
        // The full name is needed because System has a MemoryExtensions too. MoveNext is part of
        // the call, so the test accepts the exception from either step.
        Assert.Throws<ArgumentException>(() => Corvel.MemoryExtensions.Split("", ',', StringSplitOptions.TrimEntries).MoveNext());

        static List<string> Pieces(StringSplitOptions options)
        {
            var pieces = new List<string>();
            foreach (var piece in Corvel.MemoryExtensions.Split(",a,,b,", ',', options)) pieces.Add(piece.ToString());
            return pieces;
        }
    }

    [Fact]
    public void Tags_and_colours()
    {
        // The first < is followed by a blank and opens no tag, so it stays.
        Assert.Equal("1 < 2 gold", Utils.FilterRichText("1 < 2 <color=#FF0000>gold</color>"));
        Assert.Equal(new Engine.Color(1, 0, 0), ColorUtil.HexToColor("ff0000"));
        // ColorWithHex answers unreadable text with black, where HexToColor throws:
        // ArgumentException for a wrong length, FormatException for letters that are no hex
        // digits.
        Assert.Equal(new Engine.Color(0, 0, 0), ColorUtil.ColorWithHex("no colour"));
        Assert.Throws<ArgumentException>(() => ColorUtil.HexToColor("fff"));
        Assert.Throws<FormatException>(() => ColorUtil.HexToColor("gggggg"));
    }

    [Fact]
    public void Enumerations_by_text()
    {
        Assert.Equal(LanguageType.DE, EnumUtils.GetEnum<LanguageType>("DE"));
        // Must come before the lookup that ignores case, since that one makes "fr" known to the
        // exact lookup too. Another test that found "fr" first would break this line.
        Assert.False(EnumUtils.TryGetEnum<LanguageType>("fr", out _));
        Assert.True(EnumUtils.TryGetEnum<LanguageType>("fr", StringComparison.OrdinalIgnoreCase, out var french));
        Assert.Equal(LanguageType.FR, french);
        Assert.True(EnumUtils.TryGetEnum<LanguageType>("fr", out _)); // once found, it stays known
        // SafeParse falls back to CN for empty, null and combined names, but accepts a number as
        // text: "12" gives JP. Parse throws on the same combined name.
        Assert.Equal([LanguageType.CN, LanguageType.CN, LanguageType.CN, LanguageType.JP], new[] { "", "KOR, EN", null, "12" }.Select(EnumUtils.SafeParse<LanguageType>));
        Assert.Throws<ArgumentException>(() => EnumUtils.Parse<LanguageType>("KOR, EN"));
        Assert.Equal(13, EnumUtils.Length<LanguageType>());
        // Null passes as a string because a reference type can hold it; a boxed 5 does not.
        Assert.True(EnumUtils.TryCast<string>(null, out _));
        Assert.False(EnumUtils.TryCast<string>(5, out _));
    }

    [Fact]
    public void Ranges_include_their_end()
    {
        var visited = new List<int>();
        // Unlike slices, these loops visit the end too: 2..5 gives four numbers. A single 1 counts
        // from 0 to 1, and a range that runs backwards gives nothing.
        foreach (var i in 2..5) visited.Add(i);
        foreach (var i in 1) visited.Add(i);
        foreach (var i in 5..2) visited.Add(i);
        Assert.Equal([2, 3, 4, 5, 0, 1], visited);
        // An index from the end needs a length, and a loop has none to offer.
        Assert.Throws<NotSupportedException>(() => { foreach (var _ in 1..^1) { } });
    }

    [Fact]
    public void Records_without_a_type_and_totals()
    {
        // Anonymous types have no name to cast to, so the property is found by its name at run
        // time. An unknown property and a null object both give null.
        Assert.Equal(7, Utils.GetObjectValue(new { id = 7 }, "id"));
        Assert.Null(Utils.GetObjectValue(new { id = 7 }, "name"));
        Assert.Null(Utils.GetObjectValue(null, "id"));
        var totals = new Dictionary<string, int>();
        Utils.AddDicValue(ref totals, "k", 5);
        // The second call adds to the stored number instead of replacing it: 5 and 3 make 8.
        Utils.AddDicValue(ref totals, "k", 3);
        Assert.Equal(8, totals["k"]);
    }

    [Fact]
    public void Code_from_a_file_runs_by_name()
    {
        var file = typeof(LanguageType).Assembly.Location;
        // The type is found although its name is written in the wrong case. The property count is
        // reached through its accessor methods, set_count and get_count.
        var made = DynamicClass.create(file, "protobuflibrary.MSGBAGITEM");
        made.invoke("set_count", 3);
        Assert.Equal(3, made.invoke("get_count"));
        Assert.Throws<TypeLoadException>(() => DynamicClass.create(file, "Nobody"));
    }

    [Fact]
    public void Without_a_patcher_the_programs_own_version_runs()
    {
        using var app = new ClientApp(version: "1.4.2");
        // With no patcher in place, Patch reports false and changes nothing, so the version stays
        // 1.4.2 and not 2.0.
        Assert.False(Corvel.Hotfix.HotfixComponent.Patch("2.0", "patch.zip", null));
        Assert.Equal("1.4.2", Corvel.Hotfix.HotfixComponent.GetVersion());
    }
}
