/*
 * Drives the gem window on a headless screen: a test enters the game, has things sent as gifts,
 * taps elements by name, and then compares what the window shows, what the client's manager holds
 * and what the server answers. Open leads through Reach and ClearAway to the open window, and Tap
 * and TapGem act on it and wait for the answers. The game is built around _wire, which carries the
 * requests, counts them for Asked and drops an answer named to Lose. xunit makes a new instance
 * for each test, so neither wire nor game is shared.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The gem window, from the level at which it opens.</summary>
public sealed class Gems : IDisposable
{
    readonly Wire _wire = new();
    readonly Game _game;

    /// <summary>
    /// The game is made here because a field initializer cannot read _wire, another instance field.
    /// Initializers run before this body, so the wire exists when its Carry is handed over.
    /// </summary>
    public Gems() => _game = new(answering: _wire.Carry);

    static UserGemManager Mine => UserGemManager.Instance;
    static GemUIDialog Window => GemUIDialog.Instance!;
    /// <summary>
    /// Adds up the pieces and not the entries: two entries of 3 and 1 give 4.
    /// </summary>
    static long Count => Mine.All_User_Gems.Sum(x => x.Count);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Needs an entered game. The server works out the level cost, which goes out in one gift with
    /// the given things, joined by "|".
    /// </summary>
    void Reach(string things)
    {
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send($"{_game.OnServer(player => LevelCost.UpTo(player, 22))}|{things}");
        _game.WaitFor<CommonFunctionOpenUIDialog>();
        // At most 20 rounds of four seconds each. The loop ends quietly even if the gems are still
        // not ready, so the failure then shows at a later step.
        for (var i = 0; i < 20 && !Mine.IsReady(); i++) ClearAway();
    }

    /// <summary>The announcements and offers of twenty levels.</summary>
    void ClearAway()
    {
        _game.Screen.Run(2);
        if (Game.Dialogs.IsAnyDialogDisplaying()) _game.TapDark();
        _game.Screen.Run(2);
    }

    void Open(string things = "1#1#5000")
    {
        _game.Enter();
        Reach(things);
        // More dialogs can follow once the gems are ready, and one of them would cover the button
        // that is tapped next.
        for (var i = 0; i < 3; i++) ClearAway();
        _game.Tap(MainUIScene.Instance!, "PageFunction_gem");
        _game.WaitFor<GemUIDialog>();
    }

    void Tap(string name)
    {
        _game.Tap(Window, name);
        _game.WaitForAnswers();
    }

    /// <summary>The cell at this place of the bag that is shown.</summary>
    void TapGem(int place)
    {
        // The pause keeps this tap apart from the one before. A second tap that follows at once
        // puts nothing in, as the double-tap test shows.
        _game.Screen.Run(0.5f);
        // Both pages have an element of this name, so the search must start at the page that
        // shows. Places count from 0, and the polish page must not be open.
        var tab = Window.c_geminsetuitpl.GameObject.Active ? Window.c_geminsetuitpl : Window.c_gemsynthesisuitpl;
        var cell = Game.Element(tab, "Gropu_Contet").Child(place).GameObject;
        _game.Screen.Tap(cell);
        _game.Screen.Step();
        _game.WaitForAnswers();
    }

    /// <summary>
    /// Waiting for the award is also the check that one came. It is removed directly, since a tap
    /// beside an award does nothing in its first half second.
    /// </summary>
    void CloseAward()
    {
        Game.Dialogs.RemovePopUp(_game.WaitFor<CommonAwardItemUIDialog>());
        _game.Screen.Run(0.5f);
    }

    /// <summary>
    /// The server's total for the gem deed must equal the pieces the client holds. A merge or knock
    /// counted twice on one side would part the two.
    /// </summary>
    void AssertSameAsServer() => Assert.Equal(
        _game.OnServer(player => (Strength.Of(player).Fight_Power, player.Deeds.Total(Deed.Gems))), ((long)User.Instance.Fight_Power, Count));

    [Fact]
    public void The_gift_is_worn_and_merged_and_a_better_gem_opens_the_third_place()
    {
        Open("1#1#5000|6#204#1");
        var before = User.Instance.Fight_Power;
        TapGem(1);
        TapGem(1);
        Assert.Equal(Lang.Get("GEM_WEAR_REPEAT"), Game.Toast);
        TapGem(2);
        Assert.Equal(("Harmony 1", "0.5%"), (Game.TextOf(Window, "Txt_Level"), Game.TextOf(Window, "txt_allignore")));
        Assert.True(User.Instance.Fight_Power > before);

        Tap("btn_synthesis");
        TapGem(0);
        Assert.Equal("1/1", Game.TextOf(Window, "text_merge_num"));
        Tap("btn_merge");
        // The open award keeps the button out of reach and Tap throws, so the count of merge
        // requests below stays at 1.
        Assert.Throws<InvalidOperationException>(() => Tap("btn_merge"));
        CloseAward();
        Assert.Equal((1, "0/0"), (_wire.Asked(ServerApi.SERVER_API_GEM_COMPOUND), Game.TextOf(Window, "text_merge_num")));
        Assert.Equal([204, 102, 101, 301], Mine.All_User_Gems.Select(x => x.Id));

        Tap("btn_insert");
        // Choosing place 2 sends the next gem there. That opens place 3, whose lock object is
        // looked up once so that both checks see the same one.
        Tap("Place_2");
        var third = Game.Element(Window, "Place_3").FindDeep("btn_lock")!.GameObject;
        Assert.True(third.Active);
        TapGem(0);
        Assert.False(third.Active);
        AssertSameAsServer();
    }

    [Fact]
    public void A_split_stone_counts_once_and_the_next_size_is_selected()
    {
        Open("9#4#1");
        Tap("btn_polish");
        Tap("GEM_STONE_MASS");
        for (var knock = 1; knock <= 3; knock++)
        {
            Tap("btn_Normal_Free");
            // The wait inside Tap is not enough here: the knock asks the server only after a
            // delay, as the next test shows by cancelling one before its request. The bar then
            // stands at 0.333, 0.667 and 1.
            _game.Until(() => Mine.Today_Normal_Polish_Num == knock);
            Assert.Equal(knock / 3f, Game.Element(Window, "Ige_Progress").Get<Image>()!.FillAmount, 3);
        }
        CloseAward();
        Assert.Equal((6, "Little rough stone"), (Count, Game.TextOf(Window, "Txt_PolishName")));
        Assert.True(Game.Element(Window, "btn_Normal_hammer").GameObject.Active);
        AssertSameAsServer();
    }

    [Fact]
    public void Leaving_a_tab_cancels_a_knock_but_not_the_award_of_a_merge()
    {
        Open();
        Tap("btn_polish");
        Tap("btn_Normal_Free");
        Tap("btn_synthesis");
        TapGem(0);
        Tap("btn_merge");
        Tap("btn_insert");
        CloseAward();
        // Checked after the merge and its award, so a knock that was merely late would have had
        // time to reach the server.
        Assert.Equal(0, _wire.Asked(ServerApi.SERVER_API_GEM_POLISH));
        Tap("btn_polish");
        Tap("btn_Advance");
        CloseAward();
    }

    [Fact]
    public void After_a_lost_answer_the_open_window_and_the_fight_power_are_right()
    {
        Open();
        _wire.Lose(ServerApi.SERVER_API_GEM_CHANGE);
        TapGem(0);
        // The answer never arrives, so the client must learn by another way that gem 101 sits in
        // place 1. Positions count from 1 here, while Child counts from 0.
        _game.Until(() => Mine.GetWearGemByPos(1) == 101);
        Assert.Equal((false, "Lv.1"), (Game.Element(Window.c_geminsetuitpl, "Obj_GemSlotRoot").Child(0).FindDeep("btn_plus")!.GameObject.Active,
            Game.TextOf(Game.Element(Window.c_geminsetuitpl, "Obj_GemSlotRoot").Child(0), "Text_level")));
        AssertSameAsServer();
    }

    [Fact]
    public void A_long_press_only_tells_and_a_double_tap_puts_one_gem_in()
    {
        Open("6#204#1");
        _game.Screen.Run(0.5f);
        var cell = Game.Element(Window.c_geminsetuitpl, "Gropu_Contet").Child(0).GameObject;
        _game.Screen.Press(HeadlessApp.MiddleOf(cell));
        _game.Screen.Run(1);
        Assert.True(_game.Shows(CommonItemInfoUITpl.Instance!));
        _game.Screen.Release();
        _game.Screen.Run(0.5f);
        Assert.Equal((false, 0), (_game.Shows(CommonItemInfoUITpl.Instance!), _wire.Asked(ServerApi.SERVER_API_GEM_CHANGE)));

        _game.Screen.Tap(cell);
        _game.Until(() => Mine.GetWearGemByPos(1) == 204);
        _game.Screen.Step();
        // One step after the gem went in, the same cell is tapped again. The request count of 1
        // proves that this tap neither sends a second change nor takes the gem out.
        _game.Screen.Tap(cell);
        _game.Screen.Run(1);
        _game.WaitForAnswers();
        Assert.Equal(1, _wire.Asked(ServerApi.SERVER_API_GEM_CHANGE));

        _game.Screen.Press(HeadlessApp.MiddleOf(Game.Element(Window.c_geminsetuitpl, "Obj_GemSlotRoot").Child(0).GameObject));
        _game.Screen.Run(1);
        Game.Dialogs.RemoveAllPopUp(); // from under the finger
        _game.Screen.Run(0.5f);
        _game.Screen.Release();
        _game.Screen.Run(0.5f);
        Assert.False(_game.Shows(CommonItemInfoUITpl.Instance!));
    }

    [Fact]
    public void The_places_of_another_player_show_his_gems_and_take_no_tap()
    {
        Open();
        var places = Enumerable.Range(1, 6).Select(x => Game.Element(Window, $"Place_{x}").Get<GemUseUITpl>()!).ToList();
        // The last argument is the number of open places. Index 0 becomes place 1 with gem 105,
        // and index 4 becomes place 5, empty and locked because 5 is above 4.
        foreach (var (index, place) in places.Index()) place.UpdateOtherView(index + 1, index == 0 ? 105 : 0, 4);
        Assert.Equal([false, false, false, false, true, true], places.Select(x => x.c_btn_lock.GameObject.Active));
        Assert.DoesNotContain(places, x => x.c_btn_plus.GameObject.Active);
        Tap("Place_1");
        _game.Screen.Run(1);
        Assert.Equal(("Lv.5", 0), (places[0].c_text_level.Text, _wire.Asked(ServerApi.SERVER_API_GEM_CHANGE)));
    }

    [Fact]
    public void A_lost_knock_and_a_lost_merge_leave_no_blocker_and_count_once()
    {
        Open();
        Tap("btn_polish");
        _wire.Lose(ServerApi.SERVER_API_GEM_POLISH);
        Tap("btn_Advance");
        // Without this wait the tab change below could cancel the knock before its request, and no
        // answer would be lost.
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_GEM_POLISH) == 1);
        _game.WaitForAnswers();
        Tap("btn_synthesis");
        TapGem(0);
        _wire.Lose(ServerApi.SERVER_API_GEM_COMPOUND);
        Tap("btn_merge");
        // These two taps would throw if something still lay over the window after the lost merge.
        Tap("btn_clear");
        Tap("button_close");
        _game.Screen.Run(1);
        _game.Tap(MainUIScene.Instance!, "PageFunction_gem");
        _game.WaitFor<GemUIDialog>();
        Assert.Equal(4, Count);
        AssertSameAsServer();
    }

    [Fact]
    public void Without_a_stone_the_buttons_tell_where_to_find_one()
    {
        Open("1#25#6");
        Tap("btn_polish");
        // One such knock succeeds without this gift, as in the tests above, and the gift adds six:
        // hence seven awards before the supply is gone.
        for (var i = 0; i < 7; i++)
        {
            Tap("btn_Advance");
            CloseAward();
        }
        Tap("btn_Normal_Free");
        _game.WaitFor<CommonItemGetWayUIDialog>();
    }

    [Fact]
    public void The_lesson_puts_a_gem_in_and_ends_at_the_stump()
    {
        _game.EnterFor(GuideType.Guide_Gem);
        // Open is not used, because the lesson itself leads into the window.
        Reach("1#1#1");
        for (var i = 0; i < 5 && !GuideManager.Instance.IsGuiding; i++) ClearAway();
        _game.Follow(1001, 1002, 1003);
        _game.AssertLessonOver();
        _game.WaitForAnswers();
        Assert.Equal((101, true), (Mine.GetWearGemByPos(1), Window.c_gempolishuitpl.GameObject.Active));
    }
}
