/*
 * Checks the rules that keep the language tables in step with each other and with the layouts. The
 * constructor writes a correct English and German table into a fresh Workshop, a test then
 * overwrites one file with a faulty version, and Faults packs everything and returns the messages.
 * Since the starting tables pass, the single fault expected afterwards comes from the changed
 * file.
 */
using System;
using Xunit;

namespace Packer.Tests;

public sealed class LanguageTests : IDisposable
{
    const string English = "lang/cfg_lang_en.csv", German = "lang/cfg_lang_de.csv";

    readonly Workshop _shop = new();

    public LanguageTests()
    {
        // The third column lists the placeholders that the code fills in, so HELLO must contain
        // {name} in both languages and OK none.
        _shop.Put(English, "name,value,holds\nHELLO,\"Hello, {name}!\",{name}\nOK,OK\n");
        _shop.Put(German, "name,value\nHELLO,Hallo {name}!\nOK,\"Na, gut\"\n");
    }

    public void Dispose() => _shop.Dispose();

    [Fact]
    public void Complete_tables_pass() => Assert.Empty(_shop.Faults());

    [Theory]
    [InlineData("HELLO,Hallo {name}!", "en.csv(3): error: OK is missing in cfg_lang_de.csv")]
    [InlineData("HELLO,Hallo {name}!\nOK,Gut\nBYE,Bis bald", "de.csv(4): error: BYE is missing in cfg_lang_en.csv")]
    [InlineData("HELLO,Hallo {name}!\nOK,Gut\nOK,Gut", "de.csv(4): error: OK stands in line 3 already")]
    [InlineData("HELLO,Hallo!\nOK,Gut", "de.csv(2): error: HELLO lacks {name}, which the code fills in")]
    [InlineData("HELLO,Hallo {name}!\nOK,Gut {name}", "de.csv(3): error: OK has {name}, which the code does not fill in")]
    [InlineData("HELLO,Hallo {name}!\nOK,Gut {name", "de.csv(3): error: OK has a brace without its partner")]
    [InlineData("HELLO,Hallo {name}!\nOK,Na, gut", "de.csv(3): error: a text with a comma")]
    [InlineData("HELLO,Hallo {name}!\nOK,\"Na \"gut\"\"", "de.csv(3): error: quotes only stand")]
    [InlineData("HELLO,Hallo {name}!\nOK,Na\tgut", "de.csv(3): error: a tab")]
    [InlineData("HELLO,Hallo {name}!\nOK,Gut ", "de.csv(3): error: spaces at the ends")]
    [InlineData("HELLO,Hallo {name}!\nOK,Gut\r", "de.csv(3): error: the line ends with a carriage return")]
    public void A_fault_names_table_and_line(string rows, string message)
    {
        _shop.Put(German, "name,value\n" + rows);
        Assert.StartsWith("lang/cfg_lang_" + message, Assert.Single(_shop.Faults()));
    }

    [Fact]
    public void A_comma_without_quotes_is_not_taken_for_a_placeholder()
    {
        // The unquoted comma pushes "fine" into the column of placeholders. The comma must be the
        // one fault reported, without a second one about a placeholder.
        _shop.Put(English, "name,value,holds\nHELLO,\"Hello, {name}!\",{name}\nOK,Well, fine\n");
        Assert.StartsWith(English + "(3): error: a text with a comma", Assert.Single(_shop.Faults()));
    }

    [Fact]
    public void A_layout_asks_for_texts_that_exist()
    {
        _shop.Put("layouts/Bag/BagUIDialog.xml", "<layout>\n  <text key=\"OK\" />\n  <text key=\"OKAY\" />\n</layout>");
        Assert.Equal("layouts/Bag/BagUIDialog.xml(3): error: no text \"OKAY\"", Assert.Single(_shop.Faults()));
    }
}
