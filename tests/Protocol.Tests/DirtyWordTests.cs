/*
 * Checks the word filter: a tree is filled from a small table, then texts are searched or masked
 * with it. The number passed along sets from which length a run of digits counts as forbidden, and
 * 0 switches that check off.
 */
using System;
using Corvel;
using Xunit;

namespace Protocol.Tests;

public class DirtyWordTests
{
    static DirtyWordNode Words(params string[] words)
    {
        var tree = new DirtyWordNode();
        // AddWords reads the column "content" and leaves out the closing row, so a filler row must
        // follow the real words or the last of them would be lost.
        DirtyWordSearch.AddWords(CsvText.Read($"content\n{string.Join('\n', words)}\nlast"), tree);
        return tree;
    }

    [Theory]
    [InlineData("b.a.d", true)]
    [InlineData("B A D", true)]
    [InlineData("ｂ\u3000ａé ｄ", true)]
    [InlineData("ＢＡＤ", false)]
    [InlineData("ba", false)]
    [InlineData("", false)]
    [InlineData("the last", false)] // the closing row is no word
    public void Disguises_do_not_hide_a_word(string text, bool dirty) => Assert.Equal(dirty, DirtyWordSearch.IsDirty(Words("Bad"), text, 0));

    [Theory]
    [InlineData("call 1234567", 6, true)]
    [InlineData("call 12345", 6, false)]
    [InlineData("call 1234567", 0, false)]
    [InlineData("7", 1, false)]
    public void Long_runs_of_digits_are_forbidden_on_demand(string text, int filter_num, bool dirty) =>
        Assert.Equal(dirty, DirtyWordSearch.IsDirty(Words(), text, filter_num));

    [Fact]
    public void What_is_found_is_masked_or_replaced()
    {
        var words = Words("ab", "abc", "bad");
        // The blank before the word is masked with it, which makes four stars for three letters.
        Assert.Equal("a****", DirtyWordSearch.Replace(Words("bad"), "a bad", '*', 0));
        // The shorter "ab" ends the search, so "abc" is not masked as a whole.
        Assert.Equal("**cd", DirtyWordSearch.Replace(words, "ABcd", '*', 0));
        Assert.Equal("tel [n]", DirtyWordSearch.Replace(words, "tel 123456", '*', 6, "[n]"));
        Assert.Equal("tel ******", DirtyWordSearch.Replace(words, "tel 123456", '*', 6));
        // A mask given as text stands once for the whole word, while a single character is
        // repeated for each letter.
        Assert.Equal("X**X", DirtyWordSearch.Replace(words, "XbadX", "**", 0));
        Assert.Equal("## [n]!", DirtyWordSearch.Replace(words, "bad 123456!", "##", 6, "[n]"));
        Assert.Equal("[n]", DirtyWordSearch.Replace(words, "bad", null, 6, "[n]"));
    }

    [Fact]
    public void Checking_a_typed_letter_allocates_nothing()
    {
        // The tree is built outside the measured call, so that only the search itself is counted.
        var words = Words("bad");
        Assert.Equal(0, Allocated.By(() => DirtyWordSearch.IsDirty(words, "Some longer name 42", 6)));
    }
}
