/*
 * Climbs the sky tower and enters the star rift by tapping through their cards, fights, choices
 * and prizes. StartOn writes the floor into the server's state and makes the client fetch it; Open
 * goes from the card to the expected dialog, Watch sees a fight through, and CloseAward clears the
 * prize away. Weekly and daily changes come from starting shortly before midnight and then
 * advancing the clock. Lost answers show that a fight or purchase counts on the server even when
 * the client hasn't heard of it.
 */
using System.Linq;
using Corvel;
using Server;
using Server.Fights;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The sky tower and the star rift, from their cards to their prizes. The game begins on a Monday.</summary>
public sealed class Climbing : Adventuring
{
    const string FIGHT = ServerApi.SERVER_API_SKY_TOWER_FIGHT, PICK = ServerApi.SERVER_API_SKY_TOWER_PICK_RUNE, RIFT = ServerApi.SERVER_API_SPACE_RIFT_CHALLENGE;

    static SkyTowerManager Tower => SkyTowerManager.Instance;
    /// <summary>
    /// The sum over properties 1 to 16 is zero without runes, so it rises by the level of each rune
    /// taken.
    /// </summary>
    static int Rune_Levels => Enumerable.Range(1, 16).Sum(x => Tower.GetRuneLevel((GameProperty)x));

    /// <summary>Far too strong for the next floors, and without a rune.</summary>
    void StartOn(int floor)
    {
        Start(grown: 7);
        // The pattern always matches; it only gives the state a name, so that the assignment fits
        // into one expression. Floor and best are set together and the runes are emptied.
        Game.OnServer(x => x.State<TowerState>() is var state ? (state.Floor, state.Best, state.Runes) = (floor, floor, []) : default);
        // Has to follow the change on the server, or the client would go on showing the old floor.
        Tower.PullSkyTowerMessage(true);
        Rest(1);
    }

    T Open<T>(string card) where T : UIDialog
    {
        // The tab is tapped only when another page is showing, so Open works from anywhere in the
        // main scene.
        if (!Scene.IsShowPage(FunctionType.ADVENTURE)) Tap(Scene, "MainToggle_fb/Button_unselected");
        Tap(Page, card + "/Button_adventure");
        // One card leads to different dialogs depending on the state of the week, so T is also a
        // check: any other dialog makes this wait in vain.
        return Game.WaitFor<T>();
    }

    /// <summary>To the end, which is the server's to the last hit point, and closes the result.</summary>
    void Watch()
    {
        var result = Game.WaitFor<FightResultUIDialog>(150);
        Rest(2);
        var units = FightUIDialog.Instance!.Fight_Field!.GetAllUnits();
        // The report is worked through separately, and the hit points of each unit must match
        // those on the field. This has to happen before the tap below closes the result.
        Assert.Equal(ReportChecker.Check(result.Fight!.Report, FightTables.Shipped).HitPoints, units.ToDictionary(x => x.Key, x => x.Value.Current_Hp));
        Assert.True(IsOn(result, "Panel_win"));
        Game.TapDark();
        Rest(2);
    }

    void CloseAward()
    {
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(1);
        Game.TapDark();
        Rest(1);
    }

    [Fact]
    public void A_single_rune_is_taken_on_closing_and_a_choice_by_a_tap()
    {
        StartOn(3);
        var tower = Open<SkyTowerMainUIDialog>("Sky_Tower");
        Tap(tower, "Button_challenge");
        Watch();
        // With a single rune there is nothing to choose, and closing the dialog takes it.
        Assert.False(IsOn(Game.WaitFor<SkyTowerSelectRuneUIDialog>(), "rune_2"));
        Game.TapDark();
        Game.Until(() => Rune_Levels == 1);
        Rest(1);
        Assert.Equal(("Floor 5", false), (Game.TextOf(tower, "text_level_name"), IsOn(tower, "rune_1")));

        Tap(tower, "Button_challenge");
        Watch();
        // Read before the tap, because choosing uses up the candidates; its level is needed for
        // the sum below.
        var second = Tower.Candidate_Runes_List[1];
        Tap(Game.WaitFor<SkyTowerSelectRuneUIDialog>(), "rune_2/Button_choose");
        Rest(1);
        // The first rune adds 1 and the second its own level. Two pick requests show that closing
        // the dialog asks the server just as a tap does.
        Assert.Equal((nameof(SkyTowerMainUIDialog), 1 + second.Level, 2), (Top, Rune_Levels, Asked(PICK)));

        Tap(tower, "button_rank");
        var list = Game.WaitFor<SkyTowerRankUIDialog>();
        // Begun on floor 3 and won twice, hence 5.
        Assert.Equal("Floors: 5", Game.TextOf(Find(list, $"RankRowUITpl_{User.Instance.Uid}"), "Text_score"));
        Tap(list, "Button_award");
        var prizes = Game.WaitFor<SkyTowerRankAwardUIDialog>();
        Assert.Equal(["240", "135", "3"], Counts(prizes, "ScrollView_award")[..3]);
        Tap(prizes, "Daily_Tpl/Button_click");
        // The daily prizes are read from the end of the list, the earlier ones from its beginning.
        Assert.Equal(["7", "6"], Counts(prizes, "ScrollView_award")[^2..]);
    }

    [Fact]
    public void A_lost_fight_has_counted_and_the_next_tap_leads_to_its_runes()
    {
        StartOn(4);
        var tower = Open<SkyTowerMainUIDialog>("Sky_Tower");
        Wire.Lose(FIGHT);
        Tap(tower, "Button_challenge");
        // The server has counted the win although its answer was lost: 4 has become 5, and the
        // button now offers the runes instead of a fight.
        Assert.Equal((5, "Runes"), (Tower.Passed_Level, Game.TextOf(tower, "Text_challenge")));

        Tap(tower, "Button_challenge");
        var diamonds = Money(MoneyType.Diamond);
        Wire.Lose(ServerApi.SERVER_API_SKY_TOWER_PICK_ALL_RUNE);
        Tap(Game.WaitFor<SkyTowerSelectRuneUIDialog>(), "Button_all");
        // The answer to this purchase is lost too, yet the 50 diamonds must go and the tower must
        // come back on top.
        Game.Until(() => Top == nameof(SkyTowerMainUIDialog) && Money(MoneyType.Diamond) == diamonds - 50);
        Assert.InRange(Rune_Levels, 3, 15);
    }

    [Fact]
    public void A_tower_that_did_not_open_does_not_open_later_by_itself()
    {
        StartOn(3);
        Time.Advance(60);
        Tap(Scene, "MainToggle_fb/Button_unselected");
        Wire.Lose(ServerApi.SERVER_API_SKY_TOWER_INFO_GET);
        // Tapped by hand, since Open would wait for the dialog that must not appear.
        Tap(Page, "Sky_Tower/Button_adventure");
        Assert.NotEqual("", Game.Toast);
        // The message arrives late but well. It may update the tower, but only a new tap opens it.
        Tower.PullSkyTowerMessage(true);
        Rest(1);
        Assert.Equal("", Top);
        Open<SkyTowerMainUIDialog>("Sky_Tower");
    }

    [Fact]
    public void Monday_closes_the_tower_and_it_opens_on_the_prize_then_the_jump_then_the_choices()
    {
        StartOn(29);
        Tap(Open<SkyTowerMainUIDialog>("Sky_Tower"), "Button_challenge");
        StartBeforeMidnight(7);
        Open<SkyTowerMainUIDialog>("Sky_Tower");
        // Crosses from Sunday into Monday while the tower is open, which closes it with a message
        // and puts the card back to 1.
        Time.Advance(25);
        Game.Until(() => Top == "");
        Assert.Equal(Lang.Get("SKY_TOWER_ALREADY_END"), Game.Toast);
        Game.Until(() => Game.TextOf(Find(Page, "Sky_Tower"), "text_now_chapter") == "1");

        // From here the same card leads to the prize, then to the jump, then to the tower. Each
        // has to be dealt with before the next is offered.
        var week = Open<SkyTowerRewardUIDialog>("Sky_Tower");
        Tap(week, "Button_view_rank");
        Tap(Game.WaitFor<SkyTowerRankUIDialog>(), "Button_close");
        // The amount of seals is noted before the claim, so that the difference can be compared
        // with the number shown.
        var (shown, seals) = (Counts(week, "Panel_reward")[1], Money(MoneyType.SkyTowerProof));
        Tap(week, "Button_get");
        CloseAward();
        Assert.Equal(shown, $"{Money(MoneyType.SkyTowerProof) - seals}");

        Tap(Open<SkyTowerJumpUIDialog>("Sky_Tower"), "Button_confirm");
        CloseAward();
        Tap(Open<SkyTowerMainUIDialog>("Sky_Tower"), "Button_challenge");
        var choice = Game.WaitFor<SkyTowerSelectRuneUIDialog>();
        Assert.Equal("3 of 3 choices left before floor 20", Game.TextOf(choice, "text_jump_tip"));
        // Each choice brings up the next in the same dialog; after the third it gives way to the
        // tower.
        for (var i = 0; i < 3; i++) Tap(choice, "rune_1/Button_choose");
        Assert.Equal((nameof(SkyTowerMainUIDialog), false), (Top, Tower.HaveCandidateRune()));
    }

    [Fact]
    public void The_free_gift_lights_its_way_and_is_back_after_midnight()
    {
        Start(grown: 1);
        StartBeforeMidnight(1);
        var tower = Open<SkyTowerMainUIDialog>("Sky_Tower");
        Tap(tower, "button_shop");
        var shop = Game.WaitFor<SkyTowerShopUIDialog>();
        Assert.Equal([true, true, true], Dots());
        Tap(shop, "product_0_0/Button_buy");
        CloseAward();
        Assert.Equal([false, false, false], Dots());
        // Passes midnight with the shop still open, so all three dots have to return while they
        // are in view.
        Time.Advance(25);
        Rest(2);
        Assert.Equal([true, true, true], Dots());

        // and so it is when nobody looks at the shop
        Tap(shop, "product_0_0/Button_buy");
        CloseAward();
        Game.Dialogs.RemoveAllPopUp();
        // Asks the manager itself, as no dialog is left to refresh; the day's change must show in
        // its answer at once.
        Assert.False(Tower.ShowReddot());
        Time.Advance(TimeUtil.DAY_SECOND);
        Assert.True(Tower.ShowReddot());

        // The trail to the gift: the card, the shop's button and the product. The three are lit or
        // dark together.
        bool[] Dots() => [IsOn(Page, "Sky_Tower/Image_red_dot"), IsOn(tower, "reddot_shop"), IsOn(shop, "product_0_0/reddot_free")];
    }

    [Fact]
    public void The_rift_is_a_victory_with_a_number_twice_for_free_and_once_by_video()
    {
        Start(grown: 3);
        var rift = Open<SpaceRiftUIDialog>("Space_Rift");
        Assert.Equal(5, Counts(rift, "ScrollView_reward").Count);
        Tap(rift, "Button_challenge");
        Watch();
        Assert.InRange(SpaceRiftManager.Instance.Final_Boss_Level, 5, 15);

        // The try is used up on the server even without an answer: one of three is left, and that
        // one is for the video, so the plain button is gone.
        Wire.Lose(RIFT);
        Tap(rift, "Button_challenge");
        Rest(1);
        Assert.Equal(("Tries left: 1", false), (Game.TextOf(rift, "Text_fight_times"), IsOn(rift, "Button_challenge")));
        Tap(rift, "Button_challenge_ad");
        Watch();
        Assert.Equal((true, false, 0), (IsOn(rift, "Button_challenged"), IsOn(Page, "Space_Rift/Image_red_dot"), SpaceRiftManager.Instance.GetLeftChallengeTime()));
        // The next day gives back all three tries, and the open dialog and its card have to notice
        // by themselves.
        Time.Advance(TimeUtil.DAY_SECOND);
        Rest(1);
        Assert.Equal(("3", true), (Game.TextOf(Find(Page, "Space_Rift"), "text_now_chapter"), IsOn(Page, "Space_Rift/Image_red_dot")));
        Assert.Equal(("Tries left: 3", true), (Game.TextOf(rift, "Text_fight_times"), IsOn(rift, "Button_challenge")));
    }

    [Fact]
    public void On_Monday_the_rift_refuses_in_words_and_then_leads_to_its_prize()
    {
        Start(grown: 3);
        // Without this try there would be no prize to collect on Monday.
        Tap(Open<SpaceRiftUIDialog>("Space_Rift"), "Button_challenge");
        StartBeforeMidnight(7);
        var rift = Open<SpaceRiftUIDialog>("Space_Rift");
        // The rift stays open across midnight. The first tap then only brings the message, and the
        // second leads to the prize.
        Time.Advance(25);
        Tap(rift, "Button_challenge");
        Assert.Equal(Lang.Get("SpaceRiftIsSummarying"), Game.Toast);
        Tap(rift, "Button_challenge");
        Tap(Game.WaitFor<SpaceRiftRewardUIDialog>(), "Button_get");
        CloseAward();
        Tap(rift, "Button_close");
        Assert.Equal("This week: none yet", Game.TextOf(Open<SpaceRiftUIDialog>("Space_Rift"), "Text_rank"));
    }

    /// <summary>
    /// The index counts from 0 and the rank from 1: rank 50 gives 50 - 3 = 47, two rows above his
    /// own. Rank 99 would give 96 but stops at 95, so that the last five of 100 fill the view. It
    /// doesn't fall below 0, as with rank 2 of 2.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 0)]
    [InlineData(100, 3, 0)]
    [InlineData(100, 4, 1)]
    [InlineData(100, 50, 47)]
    [InlineData(100, 99, 95)]
    [InlineData(2, 2, 0)]
    public void A_list_opens_with_the_own_row_third(int count, int own, int first) => Assert.Equal(first, WeekRankUIDialog.GetStartIndex(count, own));
}
