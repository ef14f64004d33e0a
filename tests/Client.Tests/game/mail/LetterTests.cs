/*
 * Checks that a mail content beginning with # is looked up in the language table and filled with
 * its parameters.
 */
using System;
using Corvel;
using ProtobufLibrary;
using Xunit;

namespace Client.Tests.game.mail;

public sealed class LetterTests : IDisposable
{
    readonly ClientApp _app = new(assets: [(PathUtils.GetCsvPath("lang/cfg_lang_en"), "name,value\nPRIZE,Place {0} on {1}\nDATE_FORMAT,dd.MM.yyyy\n")]);

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The extra text splits at # into 12 and a date, which DATE_FORMAT turns into 27.12.2026.
    /// </summary>
    [Fact]
    public void A_letter_writes_a_day_as_in_the_players_language() =>
        Assert.Equal("Place 12 on 27.12.2026", new MsgUserMail { content = "#PRIZE", extra_param = "12#2026-12-27" }.ShownContent());
}
