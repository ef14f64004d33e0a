/*
 * Tries the chest against lost, slow and altered answers, a clock that jumps, and games that are
 * closed and started again. Start builds a game on the test's own folder, clock and wire, so
 * calling it after a Dispose returns to the same account. The helpers Keep, Grow and GrowTo bring
 * that account into the state a test needs, through the server and not by changing the client.
 * Most steps wait for running answers first, because the screen is covered while one is due.
 */
using System;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The chest and the time: slow answers, long level-ups, and a player who is away or runs out of things.</summary>
public sealed class ChestMishaps : IDisposable
{
    const string OPEN = ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT;

    readonly TempFolder _folder = new();
    readonly ManualTime _time = new();
    readonly Wire _wire = new();
    Game _game;

    public ChestMishaps() => _game = Start();

    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;
    static UserChestManager Chest => UserChestManager.Instance;
    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;
    /// <summary>
    /// In seconds, and negative once the level-up is over.
    /// </summary>
    static int TimeLeft => Chest.GetLevelupFinishTime() - TimeUtil.Now;

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }

    static long Money(MoneyType type) => UserMoneyManager.Instance.GetMoney(type);

    Game Start()
    {
        var game = new Game(_folder.Path, _time, _wire.Carry).Enter();
        game.Until(() => NotifyService.Instance.IsSignedIn);
        game.Screen.Run(1.5f);
        return game;
    }

    /// <summary>
    /// A running answer puts a mask over the screen that would take the tap, so it has to be in
    /// first.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.WaitForAnswers();
        _game.Tap(screen, name);
    }

    /// <summary>
    /// The server only takes a price, so the difference is paid: from 200 to 149 the price is 51.
    /// With too little in hand the price is negative and adds to the purse.
    /// </summary>
    void Keep(MoneyType type, long count)
    {
        GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_SET_MONEY, new() { ["price"] = $"1#{(int)type}#{Money(type) - count}" });
        _game.Until(() => Money(type) == count);
    }

    /// <summary>Fills the stars and begins the level-up.</summary>
    void Grow()
    {
        Gifts.Send("1#1#9000");
        _game.WaitForAnswers();
        // The number of stars comes from the row of the present level. Each answer is awaited, so
        // that the next star is asked for on the state the last one left.
        for (var stars = ChestConfig.Get(Chest.GetChestLevel())!.star_count; stars > 0; stars--)
        {
            Chest.ChestStarUp();
            _game.WaitForAnswers();
        }
        Chest.ChestLevelUp();
        _game.Until(Chest.IsUpdating);
    }

    /// <summary>
    /// Counts from level 1, so it needs a chest that has not grown yet: GrowTo(7) goes through six
    /// level-ups.
    /// </summary>
    void GrowTo(int level)
    {
        for (var i = 1; i < level; i++)
        {
            Grow();
            _time.Advance(TimeLeft);
            UntilLabelSays($"{i + 1}");
        }
    }

    /// <summary>The server looks at its clock once a second.</summary>
    void UntilLabelSays(string level) => _game.Until(() =>
    {
        // The condition itself moves the clock, one second at each asking; without that the
        // server's time would stand still and the wait could not end.
        _time.Advance(1);
        return Game.TextOf(Page, "Text_chest_level") == level;
    }, what: "The next level");

    [Fact]
    public void A_slow_answer_takes_the_taps()
    {
        var go = new TaskCompletionSource();
        // The answer stays away until the task is completed, so the test decides how long the
        // player waits.
        _wire.Hold(OPEN, go.Task);
        Tap(Page, "Button_chest");
        _game.Screen.Run(1.2f);
        // A covered button makes the tap throw, and the message names what lies over it. Without
        // an exception there is no message, and the assertion fails as well.
        var covered = Record.Exception(() => _game.Screen.Tap(Game.Element(Page, "Button_level").GameObject));
        go.SetResult();
        Assert.Contains("Image_mask", covered?.Message);
        _game.WaitFor<GetEquipmentUIDialog>();
    }

    /// <summary>After the last chest no further opening would bring it.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(1)]
    public void The_tap_after_a_lost_answer_shows_its_piece(int chests)
    {
        Keep(MoneyType.Box, chests);
        _wire.Lose(OPEN);
        Tap(Page, "Button_chest");
        // The server has opened the chest and taken it from the count, though the piece never
        // arrived.
        _game.Until(() => Game.Toast.Length > 0 && Money(MoneyType.Box) < chests);
        Tap(Page, "Button_chest");
        _game.WaitFor<GetEquipmentUIDialog>(5);
        // Two taps have cost one chest: the second only fetched the piece of the first.
        Assert.Equal(chests - 1, Money(MoneyType.Box));
    }

    /// <summary>Else the next tap would pay for a star that the player did not want yet, or be refused for good.</summary>
    [Fact]
    public void A_star_whose_answer_is_lost_shines_all_the_same()
    {
        Gifts.Send("1#1#9000");
        Tap(Page, "Button_level");
        var dialog = _game.WaitFor<ChestInfoUIDialog>();
        _game.WaitForAnswers();
        _wire.Lose(ServerApi.SERVER_API_CHEST_STAR_UP);
        Tap(dialog, "Button_star_up");
        _game.Until(() => Chest.GetChestStar() == 1);
        Assert.True(Game.Element(dialog, "Star0").FindDeep("image_star")!.GameObject.ActiveInTree);

        // Two more stars make the three that the first level asks for; only then can the level-up
        // be tapped.
        Chest.ChestStarUp();
        _game.WaitForAnswers();
        Chest.ChestStarUp();
        _game.WaitForAnswers();
        _wire.Lose(ServerApi.SERVER_API_CHEST_LEVEL_UP);
        Tap(dialog, "Button_level_up");
        _game.Until(() => dialog.c_panel_updating.GameObject.ActiveInTree && Chest.IsUpdating());
    }

    /// <summary>
    /// The two cases lie on either side of the border: 6 still opens in the common way, and 7 is
    /// the lowest that opens grandly.
    /// </summary>
    [Theory]
    [InlineData(QualityType.QUALITY_6, "Openning")]
    [InlineData(QualityType.QUALITY_7, "fx_UI_chest_finalopen")]
    public void The_three_best_qualities_open_grandly(QualityType quality, string opening)
    {
        MsgUserEquipmentCandidateData piece = new() { candidate_id = 1, equip_type = EquipType.RING, quality = quality, icon = 1001, basic_attribute = "1#5|2#5|3#5|4#5" };
        // The server's own answer is replaced, since the quality it would draw cannot be chosen.
        _wire.Change(OPEN, _ => ServerReply.Success(new MsgUserExtractEquipmentsResult { extract_equipment_result = [piece] }));
        Tap(Page, "Button_chest");
        _game.Until(Pieces.HaveCandidateEquipment);
        // Long enough for the animation to begin and short enough to catch it before the dialog
        // takes over.
        _game.Screen.Run(0.2f);
        Assert.True(Game.Element(Page, "Anim_chest").Get<Animator>()!.IsIn(opening));
        _game.WaitFor<GetEquipmentUIDialog>();
    }

    [Fact]
    public void Without_chests_the_way_leads_to_a_star_that_brings_some()
    {
        // With no chest left the tap has to explain itself and offer a way: the star at its end
        // brings the ten expected below.
        Keep(MoneyType.Box, 0);
        Tap(Page, "Button_chest");
        Assert.Equal(Lang.Get("MONEY_BOX_NOT_ENOUGH"), Game.Toast);
        Tap(_game.WaitFor<CommonItemGetWayUIDialog>(), "Button_Go");
        Tap(_game.WaitFor<ChestInfoUIDialog>(), "Button_star_up");
        _game.Until(() => Game.TextOf(Page, "Text_chest") == "10");
    }

    [Fact]
    public void The_chest_grows_while_nobody_looks()
    {
        Grow();
        UntilLabelSays("2");

        Grow(); // two minutes
        _game.Dispose();
        _time.Advance(100);
        _game = Start();
        // Of the 120 seconds, 100 have passed while no game was running, which leaves 20. The
        // second start comes after those are over too and must find level 3 at once.
        Assert.Equal((2, 20), (Chest.GetChestLevel(), TimeLeft));
        _game.Dispose();
        _time.Advance(20);
        _game = Start();
        Assert.Equal(("3", false), (Game.TextOf(Page, "Text_chest_level"), Chest.IsLevelUpdating()));

        Grow();
        // The time passes during the restart, so the level-up is already over when the server is
        // back.
        _game.RestartServer(() => _time.Advance(300)); // and the push channel is away
        UntilLabelSays("4");
    }

    [Fact]
    public void Behind_other_windows_it_opens_on_and_a_long_absence_loses_nothing()
    {
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        GameRunner.Instance!.OnFocus(false);
        _game.WaitFor<GetEquipmentUIDialog>();
        // Kept from before the jump: the page, to see that it is thrown away, and the health of
        // the piece, to recognise the same piece later.
        var (page, health) = (Page, Pieces.GetNowDefaultCandidateEquipment()!.GetBaseProperty(GameProperty.HP));
        _time.Advance(600);
        GameRunner.Instance.OnFocus(true);
        // After ten minutes away the game enters anew and builds another page, so the piece must
        // come back from the server.
        _game.Until(() => !page.IsAlive());
        _game.WaitFor<MainUIScene>();
        Assert.Equal((false, health, 99L), (Chest.Is_Auto_Openning, Pieces.GetNowDefaultCandidateEquipment()?.GetBaseProperty(GameProperty.HP), Money(MoneyType.Box)));
    }

    [Fact]
    public void A_video_diamonds_and_clocks_shorten_a_long_level_up()
    {
        GrowTo(7);
        LocalTimeUtils.SyncServerTime(); // the hourly look at the clock may have come while it was being advanced
        Grow(); // an hour and a half
        LocalTimeUtils.SyncServerTime(); // the clock was turned while answers were on their way
        _game.WaitFor<GetEquipmentUIDialog>(); // some stars bring a piece
        // Further pieces may be waiting behind the first, so selling is repeated until no dialog
        // is left.
        _game.Until(() =>
        {
            Pieces.ConfirmSellEquipment();
            return Game.Dialogs.GetPopCount() == 0;
        });
        _game.Screen.Run(1);
        _game.Celebrate();
        Tap(Page, "Button_level");
        var chest = _game.WaitFor<ChestInfoUIDialog>();
        Tap(chest, "Button_ad");
        var offer = _game.WaitFor<ChestAdvertisementUIDialog>();
        Tap(offer, "Button_advertisement");
        // An hour and a half is 5400 seconds and the video takes off 1800. It cannot be had again
        // at once, hence the locked button.
        _game.Until(() => TimeLeft == 3600);
        Assert.False(chest.c_button_ad.Interactable);

        // One use costs 50 diamonds, so 149 would pay for two. A double click that counted twice
        // would leave 49, and not the 99 waited for below.
        Keep(MoneyType.Diamond, 149);
        Game.Dialogs.AddPopUp(offer);
        Assert.Equal((false, true), (offer.c_button_advertisement.Interactable, offer.c_time_ad_cooldown.GameObject.Active));
        Tap(offer, "Button_use_diamond");
        _game.Screen.Step(0); // the answer comes within the frame
        Assert.InRange(TimeLeft, 1, 3599);
        // The tap may be refused by then, and the exception is swallowed because either outcome
        // will do, as long as only one use is counted.
        Record.Exception(() => _game.Screen.Tap(offer.c_button_use_diamond.GameObject)); // a double click, while the dialog fades
        _game.WaitForAnswers();
        Assert.Equal(1800, TimeLeft);

        _game.Until(() => Money(MoneyType.Diamond) == 99);
        // One short of the price: the amount changes colour, the offer stays open, and the dialog
        // on how to get more comes up.
        Keep(MoneyType.Diamond, 49);
        Game.Dialogs.AddPopUp(offer);
        Tap(offer, "Button_use_diamond");
        Assert.Equal((CommonColor.COLOR_NOT_ENOUGH, true, true), (offer.c_text_diamond_amount.Color, offer.IsShow(), CommonItemGetWayUIDialog.Instance!.IsShow()));

        Keep(MoneyType.Accelerated, 3);
        Game.Dialogs.AddPopUp(ChestCostThingUIDialog.Instance);
        // Minus lowers the choice from three clocks to two. Two take 600 of the 1800 seconds and
        // leave one clock.
        Tap(ChestCostThingUIDialog.Instance!, "Button_sub");
        Tap(ChestCostThingUIDialog.Instance!, "Button_confirm");
        _game.Until(() => TimeLeft == 1200 && Money(MoneyType.Accelerated) == 1);
    }

    [Fact]
    public void A_chest_level_without_a_row_rests()
    {
        _game.Expect("level 99 has no row");
        Tap(Page, "Button_level");
        var dialog = _game.WaitFor<ChestInfoUIDialog>();
        _game.WaitForAnswers();
        // Told twice on purpose: the missing row may be complained of only once, which the last
        // assertion checks by asking for a single line that is not mere information.
        for (var i = 0; i < 2; i++) Chest.UpdateChest(new() { chest_level = 99 });
        _game.Screen.Run(1.2f);
        Assert.Equal((false, false, false), (Chest.IsLevelOrStarUpAble(), Chest.CanLevleUp(), dialog.c_button_star_up.GameObject.ActiveInTree));
        Game.Dialogs.AddPopUp(ChestDelegateUIDialog.Instance);
        Assert.Empty(ChestDelegateUIDialog.Instance!.c_dropdown_delegate_count.Options);
        Assert.Contains("level 99", Assert.Single(_game.Said, x => !x.StartsWith("Info", StringComparison.Ordinal)));
    }
}
