/*
 * Plays the partner screens by tapping through them, then reads the outcome from the client's
 * manager and the text on the page. The server hands out the goods first, the client is awaited
 * until it knows of them, and only then is the dialog opened. One game serves the whole test, so
 * each tap starts from the state the last one left.
 */
using Corvel;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class PartnerPages
{
    const int SKYLARK = 6, LILYFROG = 7;

    static PartnerManager Friends => PartnerManager.Instance;

    [Fact]
    public void Skylark_gets_a_star_and_leads_and_a_friend_joins_from_the_book()
    {
        using var game = new Game(grown: 1).Enter();
        game.Until(() => NotifyService.Instance.IsSignedIn);
        game.OnServer(player =>
        {
            player.Open(FunctionType.PARTNER);
            player.GiveSilently($"8#{SKYLARK}#1|7#{SKYLARK}#10|7#{LILYFROG}#20|1#11#20");
            return 0;
        });
        // The gift is made on the server, so the client sees it only after more frames have run.
        game.Until(() => Friends.IsHavePartner(SKYLARK));
        game.Screen.Run(2);
        Game.Dialogs.RemoveAllPopUp();
        game.Screen.Run(1);
        Friends.OpenUIDialog(true, PartnerToggleType.Fight);
        var team = game.WaitFor<PartnerUIDialog>();

        Tap(team, "btn_Levelup");
        Tap(team, "Partner");
        var page = game.WaitFor<PartnerInfoUIDialog>();
        Tap(page, "Button_up_star");
        Tap(page, "Button_up");
        Assert.Equal((2, 1, SKYLARK), (Friends.Partner_Info_Level, Friends.GetPartnerStar(SKYLARK), Friends.Main_Battle_Pos_Partner_id));

        Tap(team, "PartnerToggle_Book");
        Tap(team, "NotHaveItem-5");
        Tap(game.WaitFor<PartnerInfoUIDialog>(), "Button_combine");
        Assert.True(Friends.IsHavePartner(LILYFROG));
        Assert.Equal("2/16", Game.TextOf(team, "Text_unlock_book"));

        // Waits for outstanding answers after the tap, so the next tap or assert meets their
        // result.
        void Tap(UITemplate screen, string name)
        {
            game.Screen.Run(1);
            game.Tap(screen, name);
            game.WaitForAnswers();
            game.Screen.Run(1);
        }
    }
}
