/*
 * Follows a festival from its start to the next one: earning and trading its coins, its end under
 * open dialogs, its poster and the level that opens it. Open taps the festival button in the main
 * menu, and the dialog behind it depends on which festival is running. Tests about an ending move
 * Time close to finish_time and call Start again, then step over the end while dialogs are open.
 * Server-side gifts and deeds reach the client late, so Game.Until stands before each step that
 * needs them.
 */
using Corvel;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class Festivals : Adventuring
{
    const int PETAL = 2, FAIR = 21;

    /// <summary>
    /// Reads the client's count afresh each time, so it trails a gift made on the server until the
    /// news arrives.
    /// </summary>
    static long Petals => FestivityCoinManager.Instance.GetCount(PETAL);

    [Fact]
    public void He_claims_a_challenge_and_trades_its_coins_although_an_answer_is_lost()
    {
        Start(grown: 0.2);
        var festival = Open<NewbieUIDialog>();
        Tap(festival, "Stall_21/btn_go");
        var games = Game.WaitFor<NewbieActivityChallengeUIDialog>();
        var before = Petals;
        Game.OnServer(x => x.Did(Deed.SpendDiamonds, 250));
        Game.Until(() => IsOn(games, "Task_2121/Button_Claim"));
        Tap(games, "Task_2121/Button_Claim");
        DismissAward();
        // The claimed task makes room for the next of its chain, which is not finished yet.
        Assert.True(IsOn(games, "Task_2122/Button_Go"));
        Assert.Equal(NumberText.Of(before + 10), Game.TextOf(games, "text_coin_count"));

        // Fills up to exactly 200. The claim has already paid 10, so with 30 before it the gift is
        // 160. The later check for 0 petals depends on this sum.
        Game.OnServer(x => x.GiveSilently($"23#2#{200 - before - 10}"));
        Game.Until(() => IsOn(games, "Image_exchange_red_dot"));
        Tap(games, "btn_exchange");
        var exchange = Game.WaitFor<NewbieActivityExchangeUIDialog>();
        // This product costs more than is held, so the toast names the missing coin and nothing is
        // bought.
        Tap(exchange, "Product_8201/btn_exchange");
        Assert.Contains("Petals", Game.Toast);
        Tap(exchange, "Product_8203/btn_exchange");
        var amount = Game.WaitFor<ActivityExchangeProductUIDialog>();
        // The maximum is 8 pieces, which use up all 200 petals at 25 each.
        Tap(amount, "button_max");
        Assert.Equal("8/8", Game.TextOf(amount, "text_frame_count"));
        var contracts = Money((MoneyType)8);
        // The purchase goes through although its answer is lost: petals and goods must both be
        // right, and the reopened exchange must show none left.
        Wire.Lose(ServerApi.SERVER_API_SHOP_BUY_PRODUCT);
        Tap(amount, "Button_buy");
        DismissAward();
        Assert.Equal((0, contracts + 8), (Petals, Money((MoneyType)8)));
        Assert.False(ActivityChallengeManager.Instance.GetExchangeRedDot(FAIR));
        Tap(exchange, "botton_close");
        Tap(games, "btn_exchange");
        Assert.Equal("Left: 0", Game.TextOf(Find(exchange, "Product_8203"), "text_times"));
    }

    [Fact]
    public void The_fair_ends_under_its_dialogs_and_the_nights_take_its_button()
    {
        Start(grown: 0.2);
        // Jumps to 40 seconds before the end and starts again, so that the dialogs are opened
        // while the fair still runs.
        Time.Advance(FestivityManager.Instance.Msg_Festivity_List[0].finish_time - 40 - TimeUtil.Now);
        Start();
        Tap(Open<NewbieUIDialog>(), "Stall_21/btn_go");
        Tap(Game.WaitFor<NewbieActivityChallengeUIDialog>(), "btn_exchange");
        Game.OnServer(x => x.GiveSilently("23#2#200"));
        Game.Until(() => Petals >= 200);
        Tap(Game.WaitFor<NewbieActivityExchangeUIDialog>(), "Product_8203/btn_exchange");
        Game.WaitFor<ActivityExchangeProductUIDialog>();
        // Loses two answers about the new festival, so the client has to ask until a later one
        // arrives, and without a toast.
        Wire.Lose(ServerApi.SERVER_API_GET_FESTIVITY, 2);
        Time.Advance(45);
        Rest(45);
        // Waits for two things: the tasks of the next festival have arrived, and the four dialogs
        // of the old one are gone.
        Game.Until(() => ActivityChallengeManager.Instance.GetMsgActivityChallenge(11) is { task_info.Count: > 0 } && !Game.Dialogs.IsAnyDialogDisplaying());
        Assert.Equal(("Lantern Nights", ""), (Game.TextOf(Find(Scene, "MainMenu_festivity_1"), "Text_name"), Game.Toast));
        Tap(Open<FestivityUIDialog>(), "Stall_11/btn_go");
        Tap(Game.WaitFor<ActivityChallengeUIDialog>(), "btn_exchange");
        Assert.True(IsOn(Game.WaitFor<ActivityExchangeUIDialog>(), "Product_8101"));
    }

    [Fact]
    public void The_next_festival_takes_its_place_on_the_open_poster()
    {
        Start(grown: 0.2);
        Time.Advance(FestivityManager.Instance.Msg_Festivity_List[0].finish_time - 20 - TimeUtil.Now);
        Start();
        FestivityManager.Instance.OpenAdDialog();
        var poster = Game.WaitFor<FestivityAdUIDialog>();
        Assert.Equal("Blossom Fair", Game.TextOf(poster, "text_name"));
        // Here the poster must stay open over the change and only swap its contents.
        Time.Advance(25);
        Game.Until(() => Game.TextOf(poster, "text_name") == "Lantern Nights" && poster.IsShow());
    }

    [Fact]
    public void A_beginner_sees_no_button_and_no_dot_until_his_level_comes()
    {
        Start();
        Assert.False(FestivityManager.Instance.IsOpen(0) || FestivityManager.Instance.AllFestivityRedDot() || FestivityManager.Instance.CanShow());
        // A festival still closed to the player is asked about once, not over and over.
        Assert.Equal((1, ""), (Asked(ServerApi.SERVER_API_GET_FESTIVITY), Game.Toast));
        Game.OnServer(x => Growing.To(x, Age.Of(24)));
        Start();
        Assert.False(FestivityManager.Instance.IsOpen(0));
        Game.OnServer(x =>
        {
            // Gives until level 25 is reached. The limit of 1000 gifts ends the loop should they
            // ever stop raising the level.
            for (var gift = 0; gift < 1000 && x.Level < 25; gift++) x.GiveSilently("2#0#100");
        });
        // Button and dot must appear during play, without another Start.
        Game.Until(() => FestivityManager.Instance.GetRedDot(0) && Find(Scene, "MainMenu_festivity_1").GameObject.Active);
        Game.Until(() => ActivityChallengeManager.Instance.GetMsgActivityChallenge(FAIR) is { task_info.Count: > 0 });
    }

    /// <summary>
    /// The caller names the dialog it expects: NewbieUIDialog during the fair, FestivityUIDialog
    /// once the nights have taken over the same button.
    /// </summary>
    T Open<T>() where T : UITemplate
    {
        Tap(Scene, "MainMenu_activity_parent/Button_icon");
        Tap(Scene, "MainMenu_festivity_1/Button_icon");
        return Game.WaitFor<T>();
    }
}
