/*
 * Walks through the dialogs that open from the fishing hub, with client and server running
 * together on a hand-moved clock and a wire that counts requests and can drop an answer. Visit
 * raises the player's level, changes his state on the server and then restarts the game on the
 * same folder, so that the client signs in with that state. Tap and Menu then act on the screens,
 * and TakePrize clears the award dialog after a claim. Several tests drop the answer to a payment
 * or claim and check that the client still ends up with the right result.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Play.Tests;

/// <summary>What the signs around the jetty open: gear, stall, book, waters, tasks, weather, settings and the match.</summary>
public sealed class AroundTheJetty : IDisposable
{
    const int PERCH = 104, WORM = 1, ROD = 1, DAY = GameConst.DAY_SECONDS;

    readonly ManualTime _time = new();
    readonly TempFolder _folder = new();
    readonly Wire _wire = new();
    /// <summary>
    /// Replaced by Visit, while clock, folder and wire stay the same for the whole test.
    /// </summary>
    Game _game;

    public AroundTheJetty() => _game = Start();

    static FishManager Fishing => FishManager.Instance;
    static FishMatchManager Match => FishMatchManager.Instance;
    static FishingMainUIDialog Hub => FishingMainUIDialog.Instance!;

    public void Dispose()
    {
        // The game goes first, as it runs on the folder that is removed next.
        _game.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// A second call takes up the same folder, clock and wire, and so continues with the player
    /// that the first one left.
    /// </summary>
    Game Start()
    {
        var game = new Game(_folder.Path, _time, _wire.Carry).Enter();
        game.Until(() => NotifyService.Instance.IsSignedIn);
        return game;
    }

    static long Money(MoneyType type) => UserMoneyManager.Instance.GetMoney(type);

    static bool IsOn(Component screen, string name) => Game.Element(screen, name).GameObject.ActiveInTree;

    void Visit(Action<Player>? prepare = null, int level = 40)
    {
        // The server works out what he lacks for the level and the gift supplies it. The client
        // has to show the level before the state is touched further.
        Gifts.Send(_game.OnServer(player => LevelCost.UpTo(player, level)));
        _game.Until(() => User.Instance.Level == level);
        _game.OnServer(player =>
        {
            player.Open(FunctionType.FISH);
            prepare?.Invoke(player);
            return 0;
        });
        // Preparations write straight into the state and send no news, so a fresh sign-in is what
        // brings them to the client.
        _game.Dispose();
        _game = Start();
        _game.Screen.Run(2);
        _game.Celebrate();
        _game.Until(Fishing.IsReady);
        Fishing.OpenUIDialog(true);
        _game.WaitFor<FishingMainUIDialog>();
        _game.Screen.Run(1.5f);
    }

    /// <summary>
    /// Gives the screen time before and after the tap, then waits for pending answers, so the
    /// caller can mostly assert at once.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.Screen.Run(0.5f);
        _game.Tap(screen, name);
        _game.Screen.Run(0.1f);
        _game.WaitForAnswers();
    }

    T Tap<T>(Component screen, string name) where T : UITemplate
    {
        Tap(screen, name);
        return _game.WaitFor<T>();
    }

    T Menu<T>(string sign) where T : UITemplate => Tap<T>(Game.Element(Hub, sign), "Button_icon");

    /// <summary>
    /// Waits for the award dialog, so call it just where a prize is due. It is closed by a call and
    /// would otherwise lie over the next tap.
    /// </summary>
    void TakePrize()
    {
        _game.WaitFor<CommonAwardItemUIDialog>().CloseDialog();
        _game.Screen.Run(0.5f);
    }

    [Fact]
    public void Pearls_raise_the_rod_until_they_run_out_and_a_bait_goes_on_the_hook()
    {
        // At 30 the hook has reached its last level, so its row shows the full effect and no
        // button.
        Visit(x => x.State<AnglerState>().Gear[FishEquipType.HOOK] = 30);
        var gear = Menu<FishEquipUIDialog>("Menu_fish_equip");
        var (rod, hook) = (Game.Element(gear, "Node_equip1"), Game.Element(gear, "Node_equip4"));
        Assert.Equal((false, true), (IsOn(hook, "Button_advance"), IsOn(hook, "Text_max_effect")));
        _wire.Lose(SERVER_API_FISH_UPGRADE_EQUIP);
        Tap(rod, "Button_advance");
        // The upgrade took place on the server though its answer was dropped; the row must show it
        // all the same.
        Assert.Equal("Lv.2", Game.TextOf(rod, "Text_level"));
        while (IsOn(rod, "UI_RedDot_Reward")) Tap(rod, "Button_advance");
        // The loop above ends when the badge goes out, that is when the pearls no longer reach for
        // another level.
        Assert.Equal($"Lv.{Fishing.GetFishEquip(ROD)!.Level}", Game.TextOf(rod, "Text_level"));
        Assert.True(Fishing.GetFishEquip(ROD)!.Level > 2);
        // The same button now leads to the ways of getting pearls.
        Tap<CommonItemGetWayUIDialog>(rod, "Button_advance").CloseDialog();

        var baits = Tap<FishChangeBaitUIDialog>(gear, "Button_change_bait");
        Assert.Equal(("∞", "10"), (Game.TextOf(Game.Element(baits, "FishBaitTpl-0"), "Text_num"), Game.TextOf(Game.Element(baits, "FishBaitTpl-1"), "Text_num")));
        // The endless bait 0 is both in use and selected, so there is nothing to change yet.
        Assert.False(IsOn(baits, "Button_change_bait"));
        Tap(Game.Element(baits, "FishBaitTpl-1"), "Button_bg");
        Assert.Equal((false, true), (IsOn(Game.Element(baits, "FishBaitTpl-0"), "image_select"), IsOn(Game.Element(baits, "FishBaitTpl-1"), "image_select")));
        Assert.Equal("+5%", Game.TextOf(Game.Element(baits, "Node_bait_add2"), "Text_value"));
        Tap(baits, "Button_change_bait");
        // The choice has to arrive in three places: the client's record, the bait list and the
        // gear dialog behind it.
        Assert.Equal((WORM, true, FishBaitConfig.Get(WORM)!.name), (Fishing.Fish_Info.Bait_ID, IsOn(baits, "Text_cur_bait"), Game.TextOf(gear, "text_bait_name")));
    }

    [Fact]
    public void Bait_is_sold_up_to_its_limit_and_the_shelf_fills_at_midnight()
    {
        Visit(x => x.GiveSilently("1#2#500"));
        var shop = Menu<FishShopUIDialog>("Menu_fish_shop");
        _game.Until(() => shop.Transform.FindDeep("product_0_1") is not null);
        var buy = Tap<FishShopBuyProductUIDialog>(Game.Element(shop, "product_0_1"), "Button_buy");
        Tap(buy, "button_max");
        // The limit is three and not what 500 diamonds could buy; at 15 each that makes 45.
        Assert.Equal(("3/3", "45"), (Game.TextOf(buy, "text_frame_count"), Game.TextOf(buy, "text_cost")));
        Tap(buy, "Button_buy");
        _game.Until(() => ShopManager.Instance.GetLimitedCurrentCount(7002) == 3);
        // He starts with 10 worms, and three packs of ten bring him to 40.
        Assert.Equal(40, _game.OnServer(x => x.State<AnglerState>().Baits[WORM]));
        // Goes two seconds past midnight, when the count of limited goods starts afresh.
        _time.Advance(TimeUtil.GetTimeOfTomorrow() - TimeUtil.Now + 2);
        _game.Until(() => ShopManager.Instance.GetLimitedCurrentCount(7002) == 0);
    }

    [Fact]
    public void The_book_pays_for_a_first_catch_once_and_shows_what_kept_fish_give()
    {
        Visit(x =>
        {
            // Two kinds were caught but one is kept: the book counts both, while the bonus comes
            // from the kept fish.
            x.State<AnglerState>().Book[PERCH] = new() { Catches = 1, Percent = 0.5f };
            x.State<AnglerState>().Book[PERCH - 1] = new() { Catches = 1, Percent = 0.5f };
            x.State<AquariumState>().Fish[PERCH] = new() { Percent = 0.5f };
        });
        var book = Menu<FishBookUIDialog>("Menu_fish_book");
        Assert.Equal("2/32", Game.TextOf(book, "Text_fish_num"));
        var bonus = Tap<FishBookAttrUIDialog>(book, "Button_book_add");
        Assert.Equal(NumberText.Of(Fishing.GetFishBaseProperty(GameProperty.ATTACK)), Game.TextOf(Game.Element(bonus, "FishAddItem-ATTACK"), "text_attr_number_blue"));
        Tap(bonus, "btn_close");

        var chapter = Game.Element(book, "FishBookItemUITpl-1");
        var page = Tap<FishBookPoolUIDialog>(chapter, "Button_fishground");
        var (perch, unknown, pearls) = (Game.Element(page, "FishBookPoolFishUITpl-104"), Game.Element(page, "FishBookPoolFishUITpl-101"), Money(MoneyType.FishPearl));
        // Fish 101 was never caught, so its name stays hidden and there is nothing to claim.
        Assert.Equal((false, false), (IsOn(unknown, "Text_fish_name"), IsOn(unknown, "Button_click")));
        Tap(perch, "Button_click");
        TakePrize();
        // The perch has paid its 20 pearls. The chapter keeps its dot because the other catch is
        // still unclaimed.
        Assert.Equal((pearls + 20, false, true), (Money(MoneyType.FishPearl), IsOn(perch, "Button_click"), IsOn(chapter, "Image_red_dot")));

        Game.Dialogs.AddPopUp(FishBookFishDetailUIDialog.Instance, PERCH - 1);
        Tap(_game.WaitFor<FishBookFishDetailUIDialog>(), "Button_unlock");
        // With the second claim made from the fish's own dialog, the dot on the chapter behind it
        // must go out.
        _game.Until(() => !IsOn(chapter, "Image_red_dot") && !FishBookFishDetailUIDialog.Instance!.IsShow());
    }

    [Fact]
    public void A_spot_rises_and_the_next_water_opens_behind_the_dialog()
    {
        // 17 green stops are more than the 15 needed for the spot; the sales of 3000 and level 50
        // are there for the next water.
        Visit(x => (x.State<AnglerState>().SpotAt(1).Stops[CursorColorType.Green], x.State<AnglerState>().Shells_From_Sales) = (17, 3000), level: 50);
        var spot = Menu<FishOprUIDialog>("Menu_fish_opr");
        Assert.Equal(("17 / 15", true, false), (Game.TextOf(Game.Element(spot, "panel_Upgrade"), "Text_progress"), IsOn(spot, "Image_red_next"), IsOn(spot, "Image_red_prev")));
        Tap(spot, "Button_get_reward");
        TakePrize();
        Assert.Equal((true, false), (IsOn(spot, "Cursor_tpl2"), IsOn(spot, "Button_get_reward")));
        Tap(spot, "Button_next");
        Tap(spot, "Btn_Unlock");
        // The scene has changed to the new water while the dialog stayed open over it.
        Assert.Equal(("MillBrook", true), (FishFieldManager.Instance!.Fish_Scene_Main!.Pool_GO!.Name, IsOn(spot, "tips_currentpool")));
        Tap(spot, "Button_next");
        // The third water is still out of reach: it shows its lock and offers neither unlocking
        // nor going.
        Assert.Equal((true, false, false), (IsOn(spot, "tips_lock"), IsOn(spot, "Btn_Unlock"), IsOn(spot, "btn_go")));

        Game.Dialogs.AddPopUp(FishPoolUIDialog.Instance);
        var pools = _game.WaitFor<FishPoolUIDialog>();
        _game.Screen.Run(1);
        Tap(Game.Element(pools, "FishPoolUITpl-1"), "Button_fishground");
        Assert.Equal((1, true), (Fishing.Fish_Info.Pool_Id, IsOn(Game.Element(pools, "FishPoolUITpl-1"), "panel_current")));
        Tap(Tap<FishPoolUnlockUIDialog>(Game.Element(pools, "FishPoolUITpl-3"), "Button_fishground"), "Btn_Unlock");
        // One request in all, the one for the second water. The tap on the third was turned down
        // without asking the server.
        Assert.Equal(1, _wire.Asked(SERVER_API_FISH_UNLOCK_POOL));
    }

    [Fact]
    public void Tasks_are_swapped_claimed_and_renewed()
    {
        Visit(x => x.GiveSilently("1#19#1"));
        var tasks = Tap<FishTaskUIDialog>(Hub, "Button_task_panel");
        var first = Fishing.Fish_Task.ForeachTask().First().Id;
        _wire.Lose(SERVER_API_FISH_REFRESH_ONE_TASK);
        Tap(Tap<CommonItemUseConfirmUIDialog>(Game.Element(tasks, "FishTask_1"), "btn_refresh"), "Button_confirm");
        // The new task and the spent ticket must both show, although the answer that carried them
        // was dropped.
        _game.Until(() => Fishing.Fish_Task.ForeachTask().First().Id != first && Money(MoneyType.TaskRefreshTicket) == 0);
        Tap(tasks, "Button_reset");
        // A reset is refused as long as there are tasks to do.
        Assert.Equal(Lang.Get("FISH_TASK_REMAIN"), Game.Toast);

        // Ten of every fish finish whatever the three tasks ask for. The server's description is
        // unpacked by hand, so the event below is needed to make the screens redraw.
        Fishing.UnpackTask(_game.OnServer(x =>
        {
            x.GiveSilently("1#18#1");
            foreach (var fish in FishRow.All.SelectMany(fish => Enumerable.Repeat(fish, 10))) FishingTasks.HandIn(x, fish);
            return FishingTasks.Describe(x);
        }));
        ClientEventManager.Instance.Update(ClientEventDef.FISH_UPDATE_FISH_TASK);
        Fishing.RefreshOneFishTask(Fishing.Fish_Task.ForeachTask().First().Id, null); // was finished while he was asked
        _game.WaitForAnswers();
        // The refused refresh must not have harmed the finished tasks, so all three can still be
        // claimed, one prize each.
        foreach (var row in new[] { "FishTask_1", "FishTask_2", "FishTask_3" })
        {
            Tap(Game.Element(tasks, row), "Button_Claim");
            TakePrize();
        }
        Assert.Equal(("3/3", true), (Game.TextOf(tasks, "Txt_chance"), IsOn(Game.Element(Hub, "FishTask_3"), "Image_Rewarded")));
        // Uses up the item given above, and the count of claimed tasks begins again at 0/3.
        Tap(Tap<CommonItemUseConfirmUIDialog>(tasks, "Button_reset"), "Button_confirm");
        _game.Until(() => Game.TextOf(tasks, "Txt_chance") == "0/3");
    }

    [Fact]
    public void Settings_exclude_each_other_and_are_sent_once_and_other_weather_costs_diamonds()
    {
        Visit(x =>
        {
            x.GiveSilently([new Thing(ThingType.CARD_COMMON, (int)UserCardType.FISH_MONTHLY, 1)]);
            // Takes whatever he has first, so that he owns exactly 99 diamonds.
            x.Spend(MoneyType.Diamond, x.Money(MoneyType.Diamond));
            x.GiveSilently("1#2#99");
            x.State<AnglerState>().Settings = "1#0";
        });
        var (weather, before) = (Menu<FishWeatherUIDialog>("Menu_fish_weather"), Fishing.Fish_Weather!.Id);
        Tap(weather, "Btn_refresh");
        // A change of weather costs 50. The 49 left are one too few for the next, which is why the
        // second tap opens the ways to get more.
        _game.Until(() => Money(MoneyType.Diamond) == 49);
        Assert.NotEqual(FishWeatherConfig.Get(before)!.name, Game.TextOf(weather, "Text_name"));
        Tap<CommonItemGetWayUIDialog>(weather, "Btn_refresh").CloseDialog();
        Tap(weather, "Button_close");

        var settings = Menu<FishSettingUIDialog>("Menu_fish_setting");
        // The last choice switches the first one off, so of task and commit just the latter stays
        // selected.
        foreach (var choice in new[] { "FishSetting_task", "FishSetting_book", "FishSetting_commit" }) Tap(Game.Element(settings, choice), "Button_click");
        Assert.False(IsOn(Game.Element(settings, "FishSetting_task"), "Image_select"));
        _game.OnServer(x =>
        {
            // Makes the server send news in the middle of choosing. It still carries the old
            // settings and must not overwrite choices that were not yet sent.
            x.State<FishingPowerState>().Left--;
            FishingPower.Tell(x);
            return 0;
        });
        _game.Until(() => !Fishing.Fish_Info.Is_Power_Full, what: "News that know nothing of his choices");
        Tap(settings, "Btn_Start");
        _game.Until(() => Fishing.Fish_Info.Setting_Record == "3#1" && _wire.Asked(SERVER_API_AUTO_FISH) > 0);
        // Three taps on choices lead to a single request, sent on start.
        Assert.Equal(1, _wire.Asked(SERVER_API_FISH_REFRESH_SETTING));
    }

    [Fact]
    public void A_match_is_fished_by_hand_and_by_itself_and_its_prize_waits_next_day_also_after_a_lost_answer()
    {
        Visit(x => x.GiveSilently([new Thing(ThingType.CARD_COMMON, (int)UserCardType.FISH_MONTHLY, 1)]));
        var lake = Tap<FishMatchMainUIDialog>(Tap<FishMatchUIDialog>(Hub, "Button_entry"), "Button_enter");
        var rod = FishOprManager.Instance.GetOprController(FishSceneType.FishMatch)!;
        _game.Screen.Run(1.5f);
        while (rod.Operate_State != FishingState.FISHING_OVER)
        {
            Tap(lake, "Button_fishing1");
            // The bite has to be awaited first: straight after the tap the state may still be
            // NONE, and the wait below would end at once.
            _game.Until(() => rod.Operate_State == FishingState.FISHING_LOOK_HOOK);
            _game.Until(() => rod.Operate_State is FishingState.NONE or FishingState.FISHING_OVER);
        }
        _game.Screen.Run(1);
        _wire.Lose(SERVER_API_MATCH_FISH_COMMIT);
        Tap(lake, "Button_match_commit");
        // The answer to the first commit was dropped, so he presses again, and the place must then
        // be shown as usual.
        Tap(lake, "Button_match_commit");
        Assert.Equal((false, $"Your place: {Match.My_Rank}"), (IsOn(lake, "Button_match_commit"), Game.TextOf(lake, "Text_my_rank")));

        Tap(Game.Element(lake, "Menu_fish_setting"), "Button_icon");
        // From here the match fishes by itself until its power is used up, and must then switch
        // itself off.
        _game.Until(() => Match.Match_Model.Power == 0 && !rod.Setting_Auto, limit: 300);
        var ranks = Tap<FishMatchRankUIDialog>(Game.Element(lake, "Menu_fish_rank"), "Button_icon");
        Assert.NotNull(ranks.Transform.FindDeep($"RankRowUITpl_{User.Instance.Uid}"));
        Tap(ranks, "Button_close");
        Assert.Equal(Match.My_Rank_Desc, Game.TextOf(lake, "Text_my_rank"));
        Tap(lake, "Button_back");
        _game.Until(() => !lake.IsShow());
        Assert.Equal(FishSceneType.FishMain, FishFieldManager.Instance!.Scene_Type);

        _time.Advance(DAY);
        _game.Until(() => IsOn(Hub, "Button_reward"));
        // The pearls are read after the dialog has opened but before the claim.
        var (prize, pearls) = (Tap<FishMatchRewardUIDialog>(Hub, "Button_reward"), Money(MoneyType.FishPearl));
        _wire.Lose(SERVER_API_FISH_MATCH_GIVE_REWARD);
        Tap(prize, "Button_get");
        TakePrize();
        _game.Until(() => !prize.IsShow() && IsOn(Hub, "Button_entry"));
        // The prize has been paid despite the dropped answer, and a new match stands ready: no
        // rank yet and a full power of 20.
        Assert.Equal((true, 0, 20), (Money(MoneyType.FishPearl) > pearls, Match.My_Rank, Match.Match_Model.Power));
    }
}
