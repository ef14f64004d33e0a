/*
 * Plays the relics' window through a whole game: gifts reach the player, buttons are tapped, and
 * the texts on the screen are held against the client's manager, the server's sums and the number
 * of requests. Game and Wire are made anew for each test, and the game passes its answers through
 * the wire, which counts, holds or loses them. Tests that play in the window call Open first,
 * since it signs in, lifts the level and clears the dialogs. Tap then lets the answers come in
 * before the next line looks.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The relics' window, from the level at which it opens.</summary>
public sealed class RelicRing : IDisposable
{
    /// <summary>
    /// A restoration is asked for with RAISE too, so the counts of RAISE below include it.
    /// </summary>
    const string SUMMON = ServerApi.SERVER_API_RELIC_SUMMON, RAISE = ServerApi.SERVER_API_RELIC_LEVEL_UP, PLACE = ServerApi.SERVER_API_RELIC_EQUIP;

    readonly Wire _wire = new();
    readonly Game _game;

    public RelicRing() => _game = new(answering: _wire.Carry);

    static RelicManager Mine => RelicManager.Instance;
    static RelicUIDialog Window => RelicUIDialog.Instance!;
    static RelicInfoUIDialog Info => RelicInfoUIDialog.Instance!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Each entry of things reads kind#id#count, with a bar between entries. The level is reached
    /// by sending the amount that the server works out for level 28, in the same gift.
    /// </summary>
    void Open(string things = "")
    {
        _game.Enter().Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send($"{_game.OnServer(player => LevelCost.UpTo(player, 28))}|{things}");
        _game.WaitFor<CommonFunctionOpenUIDialog>();
        // One look without a dialog proves little, as another may follow. calm counts such looks
        // in a row: a dialog sets it back to 0 and is tapped away, and the loop ends at 3 with the
        // manager ready, or after 80 tries.
        for (var (tries, calm) = (0, 0); tries < 80 && (calm < 3 || !Mine.IsReady()); tries++)
        {
            _game.Screen.Run(2);
            calm = Game.Dialogs.IsAnyDialogDisplaying() ? 0 : calm + 1;
            if (calm == 0) _game.TapDark();
        }
        OpenWindow();
    }

    void OpenWindow()
    {
        Tap(MainUIScene.Instance!, "PageFunction_relics");
        _game.WaitFor<RelicUIDialog>();
    }

    /// <summary>
    /// The pause and the first wait let earlier movements and answers finish before the tap; the
    /// second wait lets the caller assert at once.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.Screen.Run(0.6f);
        _game.WaitForAnswers();
        _game.Tap(screen, name);
        _game.WaitForAnswers();
    }

    /// <summary>
    /// The dialog is kept before the tap, so that the wait is for this very one to hide.
    /// </summary>
    void TapAway<T>() where T : UIDialog
    {
        var dialog = _game.WaitFor<T>();
        _game.Screen.Run(1);
        _game.TapDark();
        _game.Until(() => !dialog.IsShow());
    }

    void Restore(int id)
    {
        Tap(Window, $"Relic_{id}");
        Tap(Info, "button_level_up");
        TapAway<RelicUnlockUIDialog>();
    }

    /// <summary>
    /// Server and client each work out the fighting power by themselves; a relic that counts on one
    /// side only makes them differ.
    /// </summary>
    void SumsAgree() => Assert.Equal(_game.OnServer(player => Server.Strength.Of(player).Fight_Power), FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!));

    [Fact]
    public void The_bee_is_restored_raised_with_wonder_shards_placed_and_taken_down()
    {
        // One shard of the bee comes on top of the three that the player has by now, hence 4/3.
        // Restoring takes 3 and leaves 1, while the next level wants 2, hence 1/2 below.
        Open("18#1#1|1#16#1");
        Assert.Equal("4/3", Game.TextOf(Game.Element(Window, "Relic_1"), "text_fragment"));
        Restore(1);
        Assert.Equal(("Lv.1", "1/2"), (Game.TextOf(Info, "text_relic_level"), Game.TextOf(Info, "text_levelup_cost")));
        Assert.Equal("Your side's critical chance rises by 2 points for the whole fight.", Game.TextOf(Info, "text_effect"));
        Tap(Info, "button_level_up");
        // Still only the restoration has been asked for: the missing shard is to be replaced by a
        // wonder shard, and that waits for the confirmation.
        Assert.Equal(1, _wire.Asked(RAISE));
        Tap(_game.WaitFor<RelicConfirmUIDialog>(), "Button_confirm");
        _game.Until(() => Mine.GetRelicLevel(1) == 2);
        SumsAgree();
        Tap(Info, "button_level_up");
        // Nothing is left to pay with, so the client answers with a toast and the count stays at
        // 2, one restoration and one raise.
        Assert.Equal((Lang.Get("MONEY_RELIC_UNIVERSAL_FRAGMENT"), 2, false), (Game.Toast, _wire.Asked(RAISE), Mine.BookToggleRedDot()));

        Tap(Info, "Button_up");
        _game.Until(() => !Info.IsShow());
        Assert.Equal((1, "Lv.2"), (Mine.GetPosRelic(0), Game.TextOf(Game.Element(Window, "RelicPosInfoUITpl"), "text_level")));
        Tap(Window, "RelicPosInfoUITpl");
        Tap(Info, "Button_down");
        _game.Until(() => !Info.IsShow());
        // The first place, number 0, is free again.
        Assert.Equal(0, Mine.GetFreeRelicPos());

        Gifts.Send("18#2#2");
        _game.Until(() => Game.TextOf(Game.Element(Window, "Relic_2"), "text_fragment") == "2/3", what: "The shards on the open shelf");
    }

    [Fact]
    public void A_relic_that_is_restored_late_is_not_mistaken_for_the_one_that_he_has_leafed_to()
    {
        Open("18#1#3");
        Tap(Window, "Relic_1");
        // The answer to the restoration is held back while he leafs on. Both taps go straight to
        // the screen, because Tap would wait for the answer that is being held.
        var slow = new TaskCompletionSource();
        _wire.Hold(RAISE, slow.Task);
        _game.Screen.Run(0.6f);
        foreach (var button in new[] { "button_level_up", "Btn_right" }) _game.Screen.Tap(Game.Element(Info, button).GameObject);
        slow.SetResult();
        _game.Until(() => Mine.GetRelicLevel(1) == 1);
        _game.Screen.Run(4);
        // Had the late answer been taken for the relic now on show, another dialog could lie on
        // top.
        Assert.Equal(nameof(RelicInfoUIDialog), Game.Dialogs.GetTopPopDialogName());
    }

    [Fact]
    public void An_unowned_relic_is_refused_its_place_and_each_selection_starts_empty()
    {
        Open();
        Tap(Window, "Relic_1");
        Tap(Info, "Button_up");
        _game.Until(() => Game.Toast == "Restore this relic first.");
        Tap(Info, "Button_close");
        Restore(1);
        Tap(Info, "Button_close");

        var select = RelicSelectUIDialog.Instance!;
        // One request for a place was made above, for the relic that he did not own. The first
        // three rounds must add none: a choice is dropped by closing, nothing is chosen, or a
        // second tap takes the choice back. Only the fourth round sends one, which shows that no
        // choice outlives its dialog.
        foreach (var taps in (string[][])[["Relic_1", "button_close"], ["Button_ok"], ["Relic_1", "Relic_1", "Button_ok"], ["Relic_1", "Button_ok"]])
        {
            Assert.Equal(1, _wire.Asked(PLACE));
            Tap(Window, "RelicPosInfoUITpl");
            foreach (var name in taps) Tap(select, name);
            _game.Until(() => !select.IsShow());
        }
        _game.Until(() => Mine.IfEquippedRelic(1));
    }

    [Fact]
    public void Ten_summons_show_ten_shards_for_one_request_and_without_diamonds_none_leaves()
    {
        Open();
        Tap(Window, "button_close");
        _game.Until(() => !Window.IsShow());
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Relic_Bless, true);
        _game.WaitFor<RelicUIDialog>();
        // The count is taken after the window has opened, so that the last line can tell that the
        // summons did not ask for the pulls again.
        var (pulls, reported) = (_wire.Asked(ServerApi.SERVER_API_RELIC_PULL_INFO), "");
        PlatformHelper.Listener = (_, report) => reported += report;
        Tap(Window, "button_summon_ten_times");
        _game.TapDark(); // under the mask
        Assert.Equal(10, Game.Element(_game.WaitFor<RelicSummonResultUIDialog>(), "Panel_award").ChildCount);
        // The report has to list the shards one by one, each with the count 1.
        Assert.Matches(@"relic_summon.*\b18#\d+#1\|18#\d+#1\|", reported);
        TapAway<RelicSummonResultUIDialog>();
        Assert.Equal(("10/30", "1,000"), (Game.TextOf(Window, "text_progress"), Game.TextOf(Window, "text_cost_ten_times")));
        Tap(Window, "button_summon_ten_times");
        _game.WaitFor<CommonItemGetWayUIDialog>();
        Assert.Equal((1, pulls), (_wire.Asked(SUMMON), _wire.Asked(ServerApi.SERVER_API_RELIC_PULL_INFO)));
    }

    [Fact]
    public void Two_adverts_summon_and_then_the_button_rests()
    {
        Open();
        Tap(Window, "toggle_summon");
        // The text after each summon tells how many are left: 1, then 0.
        for (var left = 1; left >= 0; left--)
        {
            _game.Screen.Run(5);
            Tap(Window, "button_free");
            TapAway<RelicSummonResultUIDialog>();
            Assert.Equal($"Free today: {left}", Game.TextOf(Window, "free_time"));
        }
        Tap(Window, "button_free");
        // Long enough for a third video to have ended, yet the requests remain at two.
        _game.Screen.Run(40);
        Assert.Equal((2, 10), (_wire.Asked(SUMMON), UserMoneyManager.Instance.GetMoney(MoneyType.RelicHolyWater)));
    }

    [Fact]
    public void After_lost_answers_the_open_window_shows_the_truth()
    {
        Open();
        _game.Expect("relic");
        // The server does raise the relic, but its answer never arrives; the window has to learn
        // the level in another way.
        _wire.Lose(RAISE);
        Tap(Window, "Relic_1");
        Tap(Info, "button_level_up");
        _game.Until(() => Game.TextOf(Info, "text_relic_level") == "Lv.1");
        SumsAgree();
        Tap(Info, "Button_close");
        _wire.Lose(SUMMON);
        Tap(Window, "toggle_summon");
        Tap(Window, "button_summon_once");
        _game.Until(() => Game.TextOf(Window, "text_progress") == "1/30");
        Assert.Equal(1, Game.Element(_game.WaitFor<RelicSummonResultUIDialog>(), "Panel_award").ChildCount);
    }

    [Fact]
    public void Odd_texts_of_the_server_are_read_as_far_as_they_go_and_sorted()
    {
        _game.Home();
        // Entries that are no pair of numbers, such as x#1 and 7, must not stop the others from
        // being read. Place 2 holds abc and yields -1. Only one place is unlocked and relic 1
        // fills it, so none is free, although place 1 holds 0.
        Mine.Unpack(new() { relic_level = "1#1|x#1|7|5#1|5#3|10#3|99#2", relic_fragment = "98#9|6#3", equipped_relic_id = "1|0|abc|9", pos_unlock_count = 1 });
        Assert.Equal([1, 0, -1, 9], Enumerable.Range(0, 4).Select(Mine.GetPosRelic));
        Assert.Equal((-1, 60 + 2 * 252, 0), (Mine.GetFreeRelicPos(), Mine.GetProperty(GameProperty.ATTACK), Mine.GetProperty(GameProperty.CRIT)));
        // The placed relics 1 and 9 come first, then the owned 5 and 10, then 6, which has shards,
        // and then the rest.
        Assert.Equal([1, 9, 5, 10, 6, 15, 20], Mine.GetRelicSortList().Take(7));
        Assert.Equal([5, 10], Mine.GetCanEquipRelicIds());
        Mine.Clear();
        Assert.Equal((false, false, 0), (Mine.SummonRedDot(), Mine.BookToggleRedDot(), Mine.GetProperty(GameProperty.HP)));
    }

    [Fact]
    public void The_chances_that_players_read_are_the_servers()
    {
        _game.Home();
        Assert.All(Server.RelicOddsRow.All, x =>
        {
            // The window and the help text are both checked against the server's table, row by
            // row. The space before the number keeps 5% from being found inside 15%.
            Assert.Equal($"{x.percent}%", Game.TextOf(RelicSummonInfoUIDialog.Instance!, $"chance_{x.quality}"));
            Assert.Contains($" {x.percent}%", Lang.Get("UI_HELP_RELIC_CHANCES_INFO"));
        });
    }
}
