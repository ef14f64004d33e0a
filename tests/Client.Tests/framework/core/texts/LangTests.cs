/*
 * Checks how keys become texts, how values and numbers are written into them, and which language
 * is used. Tables are given to ClientApp as csv assets, so a test decides which languages are
 * shipped. The language comes from the saved choice if there is a valid one, otherwise from the
 * device, and falls back to English when its table is missing. Tests on saved choices start
 * several apps one after another on the same data folder, because a change shows only after a
 * restart.
 */
using System;
using System.IO;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Client.Tests.framework.core.texts;

public sealed class LangTests
{
    const string TEXTS = """
        name,value
        HELLO,Hello
        LV_UP,Level {0} reached
        NAME_X,Hero
        BRACES,{{0}}
        UPDATE,"Version {version}, {size}<br>{version}"
        RATE,{0} and {0:F1}
        BEDS,Sow {n} [bed|beds] [1/2]
        """;

    static readonly (string, string) English = (PathUtils.GetCsvPath("lang/cfg_lang_en"), TEXTS);
    /// <summary>
    /// Has just HELLO, enough to tell the two tables apart.
    /// </summary>
    static readonly (string, string) German = (PathUtils.GetCsvPath("lang/cfg_lang_de"), "name,value\nHELLO,Hallo\n");

    [Fact]
    public void Keys_become_texts()
    {
        using var app = new ClientApp(assets: [English]);
        // After "#KEY," come the arguments, and one starting with # is itself looked up if it is
        // known. Inside an argument %1 stands for a comma, %2 for a percent sign, and a leading %0
        // vanishes. So "%0#LV_UP%17" becomes "#LV_UP,7", then "Level 7 reached", and that fills
        // the outer text. An unknown key leaves the whole string unchanged.
        foreach (var (key, text) in new[]
        {
            ("HELLO", "Hello"),
            ("#LV_UP,5", "Level 5 reached"),
            ("#LV_UP,#NAME_X", "Level Hero reached"),
            ("#LV_UP,#A", "Level #A reached"),
            ("#LV_UP,%0#LV_UP%17", "Level Level 7 reached reached"),
            ("#LV_UP,%0a%1b%2", "Level a,b% reached"),
            ("#BRACES", "{0}"),
            ("#NOPE,1", "#NOPE,1"),
        }) Assert.Equal(text, Lang.Get(key));
        Assert.Equal("", Lang.Get(null));
        // The text needs a value and gets none: the # form throws, while Format answers with the
        // key.
        Assert.Throws<FormatException>(() => Lang.Get("#LV_UP"));
        Assert.Equal("LV_UP", Lang.Format("LV_UP"));
        Assert.Equal("Hello\u00A0", Lang.GetEn_E("HELLO"));
        Assert.Equal("a b", Common.RecoveryWhiteSpaceLineBreakIfNeed("a\u00A0b"));
    }

    [Fact]
    public void Values_are_filled_in_as_players_read_them()
    {
        using var app = new ClientApp(assets: [English]);
        // Names and values alternate. A name may occur twice in the text, <br> becomes a line
        // break, and a last name without a value is ignored. The next check shows that null fills
        // in nothing, while a placeholder not mentioned stays visible.
        Assert.Equal("Version 1.2, 1,234\n1.2", Lang.Get("UPDATE", "{version}", "1.2", "{size}", 1234.0001f, "{odd}"));
        Assert.Equal("Version , {size}\n", Lang.Get("UPDATE", "{version}", null));
        Assert.Equal("0.3 and 0.3", Lang.Format("RATE", 0.1 + 0.2));
        // Brackets with a bar choose by the count: 1 takes the first word, others the second. 11
        // and 1001 guard against looking at the last digit only; [1/2] has no bar and stays.
        foreach (var (count, text) in new[] { (0, "Sow 0 beds [1/2]"), (1, "Sow 1 bed [1/2]"), (11, "Sow 11 beds [1/2]"), (1001, "Sow 1,001 beds [1/2]") }) Assert.Equal(text, Lang.Get("BEDS", "{n}", count));
    }

    [Fact]
    public void A_missing_key_shows_itself_and_is_logged_once()
    {
        using var app = new ClientApp(assets: [English]);
        Assert.Equal("NOPE", Lang.Get("NOPE"));
        Assert.Equal("NOPE", Lang.Get("NOPE", "{a}", 1));
        Assert.Single(app.Said);
    }

    [Fact]
    public void A_plain_text_allocates_nothing()
    {
        using var app = new ClientApp(assets: [English]);
        Assert.Equal(0, Allocated.By(() => Lang.Get("HELLO")));
    }

    /// <summary>
    /// The device language counts only where it is accepted: "de" and "pt-BR" lead to English
    /// although DE and PT exist as choices.
    /// </summary>
    [Theory]
    [InlineData("zh-Hans", LanguageType.CN)]
    [InlineData("zh-TW", LanguageType.TC)]
    [InlineData("pt-BR", LanguageType.EN)]
    [InlineData("de", LanguageType.EN)]
    [InlineData("ja", LanguageType.JP)]
    public void The_device_decides_until_the_player_does(string device, LanguageType language)
    {
        using var app = new ClientApp(device, assets: [English]);
        Assert.Equal(language, Lang.getLangType());
        Assert.Equal("Hello", Lang.Get("HELLO")); // no other table is shipped
        Assert.Empty(app.Said); // which is no fault
        // Following the device must not be stored as if the player had chosen, or a later change
        // of the device would no longer count.
        Assert.False(File.Exists(app.DataFolder + "/saved.json"));
    }

    [Fact]
    public void A_choice_survives_a_crash_and_shows_at_the_next_start()
    {
        using var data = new TempFolder();
        using (var app = new ClientApp("fr", data.Path, assets: [English, German]))
        {
            Assert.Equal("Hello", Lang.Get("HELLO"));
            Assert.True(Lang.ChangeLangType(LanguageType.DE));
            // False means nothing changed, since DE is already chosen, though this run still shows
            // English texts.
            Assert.False(Lang.ChangeLangType(LanguageType.DE));
            Assert.Equal("Hello", Lang.Get("HELLO"));
            File.Copy(data.Path + "/saved.json", data.Path + "/kept.json"); // as it stood when the process was killed
        }
        // Puts back the state from before the orderly shutdown, so the German text proves that
        // ChangeLangType itself wrote the choice to disk.
        File.Move(data.Path + "/kept.json", data.Path + "/saved.json", overwrite: true);
        using (new ClientApp("fr", data.Path, assets: [English, German])) Assert.Equal("Hallo", Lang.Get("HELLO"));
        // Without the German table this run is English in texts and numbers, but the stored choice
        // stays, so German returns once its table does.
        using (new ClientApp("fr", data.Path, assets: [English]))
        {
            Assert.Equal(("Hello", "1,000"), (Lang.Get("HELLO"), NumberText.Of(1000)));
            Assert.Equal("11", EncryptLocalSave.GetString("customize_lang_type", "")); // only this run is in English
        }
    }

    /// <summary>
    /// A saved "6" is read as English and rewritten as "2". Values that name no language are
    /// ignored in favour of the device but left in place.
    /// </summary>
    [Theory]
    [InlineData("6", LanguageType.EN, "2")]
    [InlineData("abc", LanguageType.KOR, "abc")]
    [InlineData("99", LanguageType.KOR, "99")]
    [InlineData(null, LanguageType.KOR, "")]
    public void A_choice_that_is_none_does_not_count(string? saved, LanguageType language, string afterwards)
    {
        using var data = new TempFolder();
        using (new ClientApp("ko", data.Path))
        {
            // The null case writes raw text under the hashed key, past EncryptLocalSave, so that
            // reading it fails and the default "" comes back.
            if (saved is not null) EncryptLocalSave.SetString("customize_lang_type", saved);
            else KeyStore.Set(EncryptLocalSave.GetHash("customize_lang_type"), "damaged");
        }
        using var app = new ClientApp("ko", data.Path);
        Lang.getCsvName();
        Assert.Equal(language, Lang.getLangType());
        Assert.Equal(afterwards, EncryptLocalSave.GetString("customize_lang_type", ""));
    }

    [Fact]
    public void Numbers_have_no_exponent_and_seven_digits()
    {
        using var app = new ClientApp();
        // Floats are rounded to seven digits, so 12345678 becomes 12,345,680 and 1234.0001 loses
        // its tail. Small and huge values are written out in full, minus zero loses its sign, and
        // a string passes unchanged even if it contains digits.
        foreach (var (value, text) in new (object?, string)[]
        {
            (1234.0001f, "1,234"), (12345678f, "12,345,680"), (0.1f, "0.1"), (0.00001234f, "0.00001234"), (-0f, "0"), (1e20f, "100,000,000,000,000,000,000"),
            (0.1 + 0.2, "0.3"), (1e15, "1,000,000,000,000,000"), (7, "7"), (-123456, "-123,456"), (999L, "999"), (1234.5, "1,234.5"), (null, ""), (true, "True"),
            ("Fox 2000", "Fox 2000"),
        }) Assert.Equal(text, NumberText.Of(value));
        Assert.Equal("1,234 1,234.0 7%", string.Format(NumberText.Provider, "{0} {0:F1} {1}%", 1234.0001f, 7));
    }
}
