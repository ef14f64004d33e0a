/*
 * Plays the idle rewards through the screens, with a server behind them whose clock and answers
 * the tests control. A test starts the game, moves time on, opens the basket and compares its
 * amounts and clock with the player's money and the number of requests. Wire drops or holds single
 * answers, which separates what the server has done from what the client has heard. The last test
 * needs no server and feeds messages straight into Adventure.Unpack.
 */
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The idle rewards.</summary>
public sealed class Baskets : Adventuring
{
    const string LOOK = ServerApi.SERVER_API_AFK_REWARD_REFRESH, TAKE = ServerApi.SERVER_API_AFK_REWARD_GET;
    /// <summary>
    /// As a fraction of a day: 24 hours hold 96 quarters.
    /// </summary>
    const double QUARTER_HOUR = 1 / 96.0;

    /// <summary>
    /// Joins the three fields as they stand on screen, so the first five characters are hours and
    /// minutes when both have two digits.
    /// </summary>
    static string ClockOf(Component screen, string name) => string.Join(':', new[] { "text_hour", "text_min", "text_sec" }.Select(x => Game.TextOf(Find(screen, name), x)));

    static bool Takes(Component screen, string name) => Find(screen, name).Get<Button>()!.Interactable;

    [Fact]
    public void After_an_hour_away_it_greets_once_and_pays_what_it_showed()
    {
        Start(QUARTER_HOUR, greeted: true);
        Assert.Equal("", Top);
        // Moves on by 3150 seconds, yet the clock then reads 01:00, so about 450 seconds were in
        // the basket already.
        Time.Advance(3600 - 450);
        Start(greeted: true);
        var (basket, chests) = (Game.WaitFor<AdventureAFKRewardUIDialog>(), Money(MoneyType.Box));
        var (shown, clock) = (Counts(basket, "panel_reward"), ClockOf(basket, "afk_time"));
        Assert.Equal(["160", "110"], shown);
        Rest(2);
        // Only hours and minutes are compared with a fixed text, as the seconds run on; that they
        // do run is the second half of the check.
        Assert.Equal(("01:00", true), (clock[..5], clock != ClockOf(basket, "afk_time")));

        // Closing the basket and changing pages there and back must not bring the greeting up
        // again.
        Tap(basket, "button_close");
        Tap(Scene, "MainToggle_fb/Button_unselected");
        Tap(Scene, "MainToggle_hero/Button_unselected");
        Assert.Equal("", Top);

        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_AFK_Reward, true);
        Rest(1);
        // Another 200 seconds pass with the basket open, but the award must still equal the
        // amounts read at the start.
        Time.Advance(200);
        Tap(basket, "Button_get");
        Assert.Equal((1, nameof(CommonAwardItemUIDialog)), (Game.Dialogs.GetPopCount(), Top));
        Assert.Equal(shown, Counts(CommonAwardItemUIDialog.Instance!, "Panel_award"));
        Game.Until(() => Money(MoneyType.Box) == chests + 110);
    }

    [Fact]
    public void Its_answer_opens_no_basket_that_is_just_being_closed()
    {
        Start(QUARTER_HOUR);
        var (stage, slow) = (OpenStage(), new TaskCompletionSource());
        // The request goes out when the button is tapped, but its answer waits for the task. The
        // basket is closed in between, so the answer finds it closing.
        Wire.Hold(LOOK, slow.Task);
        Game.Screen.Tap(Find(stage, "Button_afk_reward").GameObject);
        Game.WaitFor<AdventureAFKRewardUIDialog>().CloseDialog();
        slow.SetResult();
        Rest(1);
        Assert.Equal(nameof(AdventureChallengeUIDialog), Top);
    }

    [Fact]
    public void A_claim_without_an_answer_has_emptied_the_basket_and_an_empty_one_offers_none()
    {
        Start(QUARTER_HOUR);
        var basket = OpenBasket();
        Game.Expect(TAKE, LOOK);
        Wire.Lose(TAKE);
        Tap(basket, "Button_get");
        // The client shows the award and empties the basket without having heard from the server;
        // the toast tells of the failure.
        Assert.Equal((nameof(CommonAwardItemUIDialog), 0, true), (Top, Counts(basket, "panel_reward").Count, Game.Toast != ""));
        DismissAward();

        Tap(basket, "button_close");
        // This opening gets no answer and has to rely on what the client knows. The next one is
        // answered and still offers nothing, so the server had carried out the claim.
        Wire.Lose(LOOK);
        OpenBasket();
        Assert.Equal((false, 0), (Takes(basket, "Button_get"), Counts(basket, "panel_reward").Count));
        Tap(basket, "button_close");
        OpenBasket();
        Assert.Equal((false, true), (Takes(basket, "Button_get"), IsOn(basket, "text_not_valid")));
    }

    /// <summary>The truth comes late: he has long gone elsewhere.</summary>
    [Fact]
    public void What_an_outage_has_delayed_opens_neither_basket_nor_stage()
    {
        const string STAGE = ServerApi.SERVER_API_ADVENTURE_INFO_GET, PRIZE = ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET;
        Start(QUARTER_HOUR);
        var basket = OpenBasket();
        Game.Expect(TAKE, LOOK, STAGE, PRIZE);
        Wire.Lose(TAKE);
        // Three answers in a row are lost, so the truth can only come with a later request, when
        // the basket has long been closed.
        Wire.Lose(LOOK, 3);
        Tap(basket, "Button_get");
        DismissAward();
        Game.Dialogs.RemoveAllPopUp();
        Rest(1);

        Wire.Lose(PRIZE);
        Wire.Lose(STAGE, 3);
        Adventure.GetAdventureChapterReward();
        DismissAward();
        Tap(Page, "Proving_Ground/Button_adventure");
        Tap(Scene, "MainToggle_hero/Button_unselected");
        Game.Screen.Run(20);
        // More than three requests mean at least one beyond those that were lost. Top must still
        // be empty after it: neither basket nor stage has opened by itself.
        Assert.Equal(("", true), (Top, Asked(STAGE) > 3 && Asked(LOOK) > 3));
    }

    [Fact]
    public void The_clock_fetches_after_five_minutes_but_not_while_hidden_and_stands_when_the_basket_is_full()
    {
        Start(QUARTER_HOUR);
        Tap(OpenBasket(), "Button_get");
        Game.Dialogs.RemovePopUp(CommonAwardItemUIDialog.Instance!);
        // Leaves four seconds to the five-minute mark, so the eight hidden seconds below cross it
        // without a request.
        Time.Advance(296);
        var basket = OpenBasket();
        Tap(basket, "button_close");
        var looks = Asked(LOOK);
        Rest(8);
        Assert.Equal((looks, nameof(AdventureChallengeUIDialog)), (Asked(LOOK), Top));
        OpenBasket();
        Rest(4.2f);
        // Both bounds are equal, so exactly two more are allowed: one for the opening and one from
        // the clock now that it is visible.
        Assert.InRange(Asked(LOOK), looks + 2, looks + 2);
        Time.Advance(7200); // the computer slept
        Rest(2);
        // Two hours hold 24 spans of five minutes, but the clock catches up with a single request.
        Assert.Equal((looks + 3, true), (Asked(LOOK), Takes(basket, "Button_get")));

        Tap(basket, "button_close");
        // That is 13:53:20, more than the twelve hours the basket holds, so the clock stands at
        // 12:00:00 and two further seconds don't move it.
        Time.Advance(50_000);
        Start();
        basket = OpenBasket();
        Rest(2);
        Assert.Equal("12:00:00", ClockOf(basket, "afk_time"));
    }

    [Fact]
    public void A_booster_runs_two_hours_and_there_are_two_a_day()
    {
        Start(QUARTER_HOUR);
        var (basket, diamonds) = (OpenBasket(), Money(MoneyType.Diamond));
        Assert.Equal("Left today: 2", Game.TextOf(basket, "text_left_time"));
        Tap(basket, "Button_advertisement");
        Tap(AdventureAdvertisementUIDialog.Instance!, "Button_use_diamond");
        Game.Until(() => Money(MoneyType.Diamond) == diamonds - 5);
        Rest(1);
        // One second of the two hours has gone, hence 01:59. The count of those left today is
        // hidden while a booster runs.
        Assert.Equal((false, "01:59"), (IsOn(basket, "text_left_time"), ClockOf(basket, "advertisement_time")[..5]));
        Tap(basket, "Button_advertisement");
        var offer = AdventureAdvertisementUIDialog.Instance!;
        Assert.Equal((true, false, false), (IsOn(offer, "time_ad_cooldown"), Takes(offer, "Button_advertisement"), Takes(offer, "Button_use_diamond")));

        Game.OnServer(player =>
        {
            // Leaves 4 diamonds, one below the price of 5 paid above, so that only the video
            // remains for the second booster.
            player.Spend(MoneyType.Diamond, player.Money(MoneyType.Diamond) - 4);
            return 0;
        });
        // One second beyond the two hours, so the first booster is over.
        Time.Advance(7201);
        Start();
        basket = OpenBasket();
        // Fits the 110 an hour of the first test: two doubled hours make 440, and some 450 seconds
        // at the plain rate add 13.
        Assert.Equal("453", Counts(basket, "panel_reward")[1]);
        Tap(basket, "Button_advertisement");
        offer = AdventureAdvertisementUIDialog.Instance!;
        Assert.Equal((true, false), (Takes(offer, "Button_advertisement"), Takes(offer, "Button_use_diamond")));
        Tap(offer, "Button_advertisement");
        Game.Until(() => Adventure.Today_Advertisement_Count == 2);
        Assert.False(Takes(basket, "Button_advertisement"));
    }

    [Fact]
    public void Who_has_won_no_stage_learns_what_fills_it_and_is_offered_no_booster()
    {
        Start();
        var basket = AdventureAFKRewardUIDialog.Instance!;
        // Puts the basket up directly instead of going through a stage, as none has been won.
        Game.Dialogs.AddPopUp(basket);
        Rest(1);
        Assert.Equal((Lang.Get("ADVENTURE_AFK_NOT_VALID"), false), (Game.TextOf(basket, "text_not_valid"), Takes(basket, "Button_advertisement")));
    }

    [Fact]
    public void A_booster_whose_answer_was_lost_runs_all_the_same()
    {
        Start(QUARTER_HOUR);
        var basket = OpenBasket();
        Wire.Lose(ServerApi.SERVER_API_AFK_REWARD_ADVERTISEMENT);
        Tap(basket, "Button_advertisement");
        Tap(AdventureAdvertisementUIDialog.Instance!, "Button_use_diamond");
        // The booster's clock has to appear although the client never got the answer to its
        // purchase.
        Game.Until(() => IsOn(basket, "advertisement_time"), 5);
    }

    /// <summary>
    /// Entries are type#amount, parted by a bar, with 1 for Coin, 2 for Diamond and 3 for Box. The
    /// first message always sets Box 5 and time 1. For 1#4|3|2#9 Coin becomes 4, the entry 3 has no
    /// amount, so Diamond is never read and the time stays 1 instead of 7.
    /// </summary>
    [Theory]
    [InlineData("", "Box 0, Coin 0", 7)]
    [InlineData("1#1520.5|2#0|3#12", "Box 12, Coin 1520.5, Diamond 0", 7)]
    [InlineData("1#0.99", "Box 5, Coin 0.99", 7)]
    [InlineData("1#4|3|2#9", "Box 5, Coin 4", 1)]
    [InlineData("1#many", "Box 5", 1)]
    public void Amounts_that_a_message_leaves_out_stay_and_a_broken_entry_drops_the_rest(string text, string amounts, int picked)
    {
        using var game = new Game(server: false);
        Adventure.Unpack(new MsgAfkReward { reward_already_get = "3#5", last_pick_reward_time = 1 });
        Adventure.Unpack(new MsgAfkReward { reward_already_get = text, last_pick_reward_time = 7 });
        Assert.Equal((amounts, picked), (string.Join(", ", Adventure.Afk_Reward_List.Select(x => $"{x.Key} {x.Value}")), Adventure.Last_Pick_Afk_Reward_Time));
    }
}
