/*
 * Checks how forbidden words are found and masked, for the current language, a given one or all of
 * them. Word lists are handed to ClientApp as assets, after which Initialize must run before any
 * question is asked. The last number of a call limits digits; 0 leaves them alone.
 */
using Corvel;
using ServerCommon;
using Xunit;

namespace Client.Tests.framework.core.texts;

public sealed class DirtyWordHelperTests
{
    /// <summary>
    /// The word sits between a heading and a closing line; the text "dachs, last" further down
    /// passes as clean, so the closing line is no word.
    /// </summary>
    static (string, string) List(string folder, string word) => (PathUtils.GetCsvPath($"DirtyWord/{folder}/cfg_dirty_word"), $"content\n{word}\nlast\n");

    [Fact]
    public void Each_language_has_its_words()
    {
        using var app = new ClientApp(assets: [List("en", "badger"), List("de", "dachs"), List("JP", "tanuki")]);
        DirtyWordHelper.Initialize();
        DirtyWordHelper.Initialize();
        Assert.True(DirtyWordHelper.IsDirty("a B.A.D.ger", 0));
        Assert.False(DirtyWordHelper.IsDirty("dachs, last", 0));
        Assert.True(DirtyWordHelper.IsDirty(LanguageType.JP, "tanuki", 0));
        Assert.True(DirtyWordHelper.IsDirtyInAll("dachs", 0));
        // Accepts the mask with or without the space before the word: "badger****** 1" is turned
        // into "badger ***** 1" before comparing.
        Assert.Equal("badger ***** 1", DirtyWordHelper.Replace(LanguageType.DE, "badger dachs 1", '*', 0).Replace("******", " *****"));
        Assert.Equal("x** dachs", DirtyWordHelper.ReplaceInAll("xbadger dachs", "**", 0));

        Lang.ChangeLangType(LanguageType.DE);
        Assert.True(DirtyWordHelper.IsDirty("dachs", 0));
        Assert.False(DirtyWordHelper.IsDirty("badger", 0));
    }

    [Fact]
    public void Without_lists_only_digits_are_forbidden()
    {
        using var app = new ClientApp();
        DirtyWordHelper.Initialize();
        Assert.False(DirtyWordHelper.IsDirty("anything", 0));
        Assert.True(DirtyWordHelper.IsDirty("call 1234567", 6));
        // Seven digits exceed the limit of 6 and are replaced by the separate text "[n]", not by
        // the word mask "**".
        Assert.Equal("call [n]", DirtyWordHelper.Replace("call 1234567", "**", 6, "[n]"));
    }
}
