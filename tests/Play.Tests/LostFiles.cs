/*
 * Renames a hero, ends the game, empties some of its files, sets the clock back and starts again
 * on the same folder. The hero must return under his name and not as a new user, whichever of the
 * listed files was emptied.
 */
using System;
using System.IO;
using Engine;
using ProtobufLibrary;
using Xunit;

namespace Play.Tests;

/// <summary>The player comes back to his own hero.</summary>
public sealed class LostFiles
{
    [Theory]
    [InlineData("account")]
    [InlineData("account copies/account")]
    [InlineData("server.db")]
    [InlineData("")]
    public void With_emptied_files_and_the_clock_ninety_days_back(string files)
    {
        using var folder = new TempFolder();
        var time = new ManualTime();
        using (var game = new Game(folder.Path, time).Enter())
        {
            MsgUserReName? renamed = null;
            // The name carries tags and an invisible direction mark. The mark must be gone later,
            // while the tags stay as plain text.
            GameService.ServerPost<MsgUserReName>(ServerApi.SERVER_API_USER_CHANGE_NAME, new() { ["name"] = "<b>Iv\u202Ey</b>" }, x => renamed = x);
            game.Until(() => renamed is not null);
        }
        // The empty case yields no file at all and tests the clock alone.
        foreach (var file in files.Split(' ', StringSplitOptions.RemoveEmptyEntries)) File.WriteAllText($"{folder.Path}/{file}", "");
        time.Set(-90 * 86400);
        using var again = new Game(folder.Path, time);
        if (files == "server.db") again.Expect("The player state is damaged");
        again.Enter();
        var name = Game.Element(GameObject.FindAny<MainPageHeroUITpl>()!, "Text_name").Get<Label>();
        Assert.Equal(("<b>Ivy</b>", false), (name?.Text, LoginManager.Instance.Is_New_User));
    }
}
