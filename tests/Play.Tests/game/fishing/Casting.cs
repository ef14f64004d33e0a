/*
 * Plays the fishing hub in a headless game whose server state the tests can change directly, with
 * a clock and a wire that they control. xUnit makes a new instance for each test case, so the
 * constructor first raises a hero to level 40, opens fishing on the server and restarts the
 * client. The tests then tap elements by name and wait for the state that should follow, because
 * answers and animations need frames to arrive. What they assert comes from the client's managers,
 * from what is drawn, from server state and from the number of requests the wire has seen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Play.Tests;

/// <summary>A cast from the jetty, by hand and by itself, also when answers get lost.</summary>
public sealed class Casting : IDisposable
{
    /// <summary>
    /// Start hands the same path to each game, so the hero and the fish on his hook outlast a
    /// Restart.
    /// </summary>
    readonly TempFolder _folder = new();
    readonly ManualTime _time = new();
    readonly Wire _wire = new();
    Game _game;

    /// <summary>
    /// The gift is sent from the server, so the client has to be polled until it knows the new
    /// level. Opening FISH changes the server's player, and the restart lets the client sign in
    /// with it.
    /// </summary>
    public Casting()
    {
        _game = Start();
        Gifts.Send(_game.OnServer(player => LevelCost.UpTo(player, 40)));
        _game.Until(() => User.Instance.Level == 40);
        OnServer(player => player.Open(FunctionType.FISH));
        Restart();
    }

    static FishManager Fishing => FishManager.Instance;
    /// <summary>
    /// Looked up at each use, because a Restart brings a new dialog. It is there only after OpenHub
    /// has run.
    /// </summary>
    static FishingMainUIDialog Hub => UITemplate.Standing<FishingMainUIDialog>()!;
    static FishingOprStateController Rod => FishOprManager.Instance.GetOprController(FishSceneType.FishMain)!;
    /// <summary>
    /// The client's balance. The tests that sell a fish count from a starting balance of 1400.
    /// </summary>
    static long Shells => UserMoneyManager.Instance.GetMoney(MoneyType.FishShell);
    /// <summary>
    /// Which button ends a catch depends on the fish on the hook, so this has to be read after the
    /// landing and not kept from one cast to the next.
    /// </summary>
    static string SellButton => Fishing.Hook_Info.Task_Commit ? "Button_commit" : "Button_sell";

    public void Dispose()
    {
        // The game goes before the folder that it works in.
        _game.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// Waits on the local game, since _game is still null or already disposed until this returns.
    /// </summary>
    Game Start()
    {
        var game = new Game(_folder.Path, _time, _wire.Carry).Enter();
        game.Until(() => NotifyService.Instance.IsSignedIn);
        return game;
    }

    void Restart()
    {
        // The old game must end first, since the new one uses the same folder.
        _game.Dispose();
        _game = Start();
        _game.Screen.Run(2);
        _game.Celebrate();
        _game.Until(() => Fishing.IsOpen() && Fishing.IsReady(), what: "Fishing");
        OpenHub();
    }

    /// <summary>
    /// Game.OnServer takes a function with a result. This one accepts a plain action and drops the
    /// true.
    /// </summary>
    void OnServer(Action<Player> work) => _game.OnServer(player =>
    {
        work(player);
        return true;
    });

    void OpenHub()
    {
        Fishing.OpenUIDialog(true);
        _game.WaitFor<FishingMainUIDialog>();
    }

    /// <summary>
    /// Asks what the screen drew, not whether the object is flagged active, so a test sees what a
    /// player would see.
    /// </summary>
    bool Shows(string name) => _game.Screen.Drawn.Contains(Game.Element(Hub, name).GameObject);

    /// <summary>
    /// Waits until the element is drawn, then for pending answers, then for a few more frames, so
    /// that the tap does not land on a screen that an answer is about to change. Passing the name
    /// as what makes a failed wait tell which element was missing.
    /// </summary>
    void Tap(string name)
    {
        _game.Until(() => Shows(name), what: name);
        _game.WaitForAnswers();
        _game.Screen.Run(0.3f);
        _game.Tap(Hub, name);
    }

    void Reach(FishingState state) => _game.Until(() => Rod.Operate_State == state, what: $"{state}");

    /// <summary>
    /// One whole cast, with the needle stopped on whatever colour it has reached. Tap waits for the
    /// cursor button to be drawn, so no state has to be awaited in between. Hook_Info describes the
    /// catch once this returns.
    /// </summary>
    void Land()
    {
        Tap("Button_fishing1");
        Tap("Button_cursor1");
        Reach(FishingState.FISHING_OVER);
    }

    /// <summary>
    /// The card is given on the server, and the client counts it only after an update, hence the
    /// wait. Without it a test could start the rod while the client still sees no card.
    /// </summary>
    void GiveCard()
    {
        OnServer(player => player.GiveSilently([new Thing(ThingType.CARD_COMMON, (int)UserCardType.FISH_MONTHLY, 1)]));
        _game.Until(Fishing.IsFishCardValid);
    }

    /// <summary>
    /// The finger is pressed on red and lifted only after the rod has reached FISHING_ESCAPE, which
    /// shows that the press counts and not the release.
    /// </summary>
    [Fact]
    public void A_finger_that_goes_down_on_red_lands_a_new_fish_that_strengthens_the_hero()
    {
        var power = User.Instance.Fight_Power;
        Tap("Button_fishing1");
        Reach(FishingState.FISHING_LOOK_HOOK);
        var bar = Game.Element(Hub, "Node_cursor1").Get<FishCursorUITpl>()!;
        _game.Until(() => bar.GetCursorColorType() == CursorColorType.Red);
        _game.Screen.Press(HeadlessApp.MiddleOf(Game.Element(Hub, "Button_cursor1").GameObject));
        Reach(FishingState.FISHING_ESCAPE);
        _game.Screen.Release();
        Assert.Equal(1, Fishing.GetFishOpr(1).GetCursorNum((int)CursorColorType.Red));
        Assert.Contains(_game.Screen.SoundsStarted, x => x.Contains("fish_perfect"));

        _game.Until(() => Shows("Button_feed"));
        _game.Screen.Run(1);
        // A first catch carries the new flag and the arrow for a risen property, but no record
        // flag, as there is no earlier catch to beat.
        Assert.Equal((true, true, false), (Shows("Image_new_flag"), Game.Element(Hub, "Node_property1").FindDeep("Image_up")!.GameObject.Active, Shows("newrecord_flag")));
        Tap("Button_feed");
        _game.Until(() => Shows("Button_fishing1"));
        // One cast takes one power, so 30 becomes 29.
        Assert.Equal((false, "29/30"), (Shows("Button_feed"), Game.TextOf(Game.Element(Hub, "Node_energy"), "text_amount")));
        Assert.True(User.Instance.Fight_Power > power && Fishing.IsReddotShow(FishReddotType.BOOK));
        // The server works out the power by itself, so equal numbers show that both sides credit
        // the fish alike.
        Assert.Equal(_game.OnServer(player => Strength.Of(player).Fight_Power), User.Instance.Fight_Power);

        Tap("Button_back");
        _game.Until(() => !Hub.IsShow());
        Assert.False(FishFieldManager.Standing!.GameObject.Active);
    }

    [Fact]
    public void The_rod_moves_in_every_frame_and_a_needle_that_nobody_stops_counts_where_it_stands()
    {
        Tap("Button_fishing1");
        Reach(FishingState.FISHING_START);
        var otter = FishFieldManager.Standing!.Fish_Scene_Main!.Fishing_Hook!.GameObject.GetBelow<Animator>()!;
        // Progress is a share of the clip, so its change times the clip's length gives seconds. In
        // a clip of 2 seconds one frame adds about 0.0083, and 0.0083 * 2 is 1/60. A frame in
        // which the animation stood still would give 0 and fail.
        for (var i = 0; i < 40; i++)
        {
            var before = otter.Progress;
            _game.Screen.Step();
            Assert.Equal(1 / 60f, (otter.Progress - before) * otter.State.Length, 0.002f);
        }
        Reach(FishingState.FISHING_ESCAPE);
        // Nobody tapped, yet the rod went on. Single also fails if more than one colour was
        // recorded.
        Assert.Equal((int)CursorColorType.Under_Green, Fishing.GetFishOpr(1).Opr_Map.Keys.Single());
    }

    /// <summary>
    /// Each case loses the answers to one step of a cast, and the totals at the end must be those
    /// of one undisturbed cast.
    /// </summary>
    [Theory]
    [InlineData(SERVER_API_FISH_START, 1)]
    [InlineData(SERVER_API_FISH_OVER, 1)]
    [InlineData(SERVER_API_FISH_OVER, 6)]
    [InlineData(SERVER_API_FISH_SELL_HOOK_FISH, 1)]
    public void After_lost_answers_it_is_one_power_one_fish_and_one_price(string path, int count)
    {
        _wire.Lose(path, count);
        // A catch ends with a sell or a commit request, depending on the fish, so the sale case
        // loses both. The other cases also lose the data fetch, so a plain reload cannot hide the
        // loss at once.
        _wire.Lose(path == SERVER_API_FISH_SELL_HOOK_FISH ? SERVER_API_FISH_COMMIT_HOOK_FISH : SERVER_API_FISH_FETCH_DATA, count);
        // The first tap ends in a toast, and Land then taps the same button again. Two taps must
        // still cost one power.
        if (path == SERVER_API_FISH_START)
        {
            Tap("Button_fishing1");
            _game.Until(() => Game.Toast != "");
        }
        Land();
        // Read before the sale, while the hook still holds this fish. A price of 50 means waiting
        // for exactly 1450 shells.
        var price = Fishing.Hook_Info.Price;
        Tap(SellButton);
        _game.Until(() => Shows("Button_fishing1") && Shells == 1400 + price);
        Assert.Equal((29, 1), (Fishing.Fish_Info.Power, _game.OnServer(player => player.State<AnglerState>().Book.Values.Sum(x => x.Catches))));
    }

    [Fact]
    public void A_fish_whose_answers_were_lost_does_not_wear_the_stamp_of_the_last_one()
    {
        Land();
        // The first fish has to be new, or the last assertion would prove nothing: the flag must
        // change from true to false although the answers to the second landing are lost.
        Assert.True(Fishing.Hook_Info.Is_New);
        Tap(SellButton);
        Reach(FishingState.NONE);
        _wire.Lose(SERVER_API_FISH_OVER, 4);
        Land();
        Assert.False(Fishing.Hook_Info.Is_New);
    }

    [Fact]
    public void A_hub_that_is_opened_again_follows_the_hook()
    {
        Land();
        _wire.Lose(SERVER_API_FISH_SELL_HOOK_FISH);
        _wire.Lose(SERVER_API_FISH_COMMIT_HOOK_FISH);
        Tap(SellButton);
        _game.Until(() => Game.Toast != "");
        Hub.CloseDialog();
        OpenHub();
        // The sale's answer was lost, but a hub opened afresh has to find the rod idle and not
        // still holding the fish.
        Assert.Equal(FishingState.NONE, Rod.Operate_State);

        Tap("Button_fishing1");
        Reach(FishingState.FISHING_LOOK_HOOK);
        // Restarting while the needle moves must resume that cast: the cursor button is tapped
        // next, with no new cast before it.
        Restart();
        Tap("Button_cursor1");
        Reach(FishingState.FISHING_ESCAPE);
        var fish = Fishing.Hook_Info.Fish_ID;
        Restart();
        _game.Until(() => Shows(SellButton));
        Assert.True(FishFieldManager.Standing!.Transform.FindDeep($"Fish_{fish}")!.GameObject.Active);
        // Two casts were made, so 30 - 2 = 28. The two restarts in between cost nothing.
        Assert.Equal(28, Fishing.Fish_Info.Power);
    }

    /// <summary>
    /// The catch is left unsold while the pool changes. Button_award1 brings it back, and selling
    /// it must still lift the shells above 1400.
    /// </summary>
    [Fact]
    public void Another_pool_shows_at_once_and_the_fish_on_the_hook_is_still_his()
    {
        OnServer(player => player.State<AnglerState>().Open_Pools.Add(2));
        Land();
        Tap("Button_close");
        Fishing.SwitchFishPool(2, null, null);
        _game.Until(() => FishFieldManager.Standing!.Fish_Scene_Main!.Pool_GO!.Name == "MillBrook");
        Tap("Button_award1");
        Tap(SellButton);
        _game.Until(() => Shells > 1400);
    }

    [Fact]
    public void Home_and_links_lead_here_and_a_link_opens_nothing_without_the_hub()
    {
        OnServer(player => player.Open(FunctionType.HOME));
        Restart();
        Hub.CloseDialog();
        var asked = _wire.Asked(SERVER_API_FISH_FETCH_DATA);
        _wire.Lose(SERVER_API_FISH_FETCH_DATA);
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Fishing_Tank, true);
        // The count has to rise first, otherwise WaitForAnswers could return before the link has
        // asked for anything.
        _game.Until(() => _wire.Asked(SERVER_API_FISH_FETCH_DATA) > asked);
        _game.WaitForAnswers();
        _game.Screen.Run(2);
        // The link's data never arrived, so neither the hub nor the tank may have opened.
        Assert.Equal((false, null), (Hub.IsShow(), UITemplate.Standing<FishTankUIDialog>()));

        var pond = Game.Element(UITemplate.Standing<MainUIScene>()!, "fish_Entry");
        Assert.True(pond.FindDeep("Image_red_dot")!.GameObject.Active);
        _game.Tap(pond, "Button_icon");
        _game.WaitFor<FishingMainUIDialog>();

        // he opens something else before the clouds have parted
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Fishing_Tank, true);
        _game.Screen.Run(0.4f);
        Game.Dialogs.AddPopUp(FishTaskUIDialog.Instance);
        _game.Screen.Run(2);
        // The link was still on its way when the task dialog came up, and it must not put the tank
        // over it.
        Assert.Equal(nameof(FishTaskUIDialog), Game.Dialogs.GetTopPopDialogName());

        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Fishing_Tank, true);
        _game.WaitFor<FishTankUIDialog>();
        Assert.Equal((true, FishSceneType.FishTank), (Hub.IsShow(), FishFieldManager.Standing!.Scene_Type));
    }

    [Fact]
    public void With_a_card_the_rod_fishes_alone_waits_at_a_new_fish_and_stops_without_power()
    {
        // Without a card the menu only answers with a tip.
        _game.Screen.Run(2);
        _game.Tap(Game.Element(Hub, "Menu_fish_setting"), "Button_icon");
        Assert.Equal(Lang.Get("AUTO_FISH_OPEN_TIP"), Game.Toast);
        GiveCard();
        // Three power are enough for a few casts, so the rod soon has to stop for want of it.
        OnServer(player => player.State<FishingPowerState>().Left = 3);
        Fishing.Fish_Info.ParseSettingRecord("1#1");
        OnServer(player => player.State<AnglerState>().Settings = "1#1");
        Rod.SetSettingAuto();
        _game.Until(() => Shows(SellButton));
        // The rod has paused at the fish while the wish to fish alone stays on. That is why it
        // resumes after the sale below.
        Assert.Equal((false, true), (Rod.Is_Auto, Rod.Setting_Auto));

        OnServer(player => player.State<AnglerState>().Settings = "1#0");
        Tap(SellButton);
        _game.Until(() => Rod.Is_Auto);
        Hub.CloseDialog();
        _game.Until(() => !Rod.Setting_Auto, 120);
        Assert.Equal((0, true), (Fishing.Fish_Info.Power, Fishing.Fish_Map.Count > 0));
        OpenHub();
        Tap("Button_fishing1");
        // The count covers the whole test: the rod's own casts do not use this request, and the
        // tap with no power left is stopped before anything is sent.
        Assert.Equal(0, _wire.Asked(SERVER_API_FISH_START));
    }

    [Fact]
    public void Behind_other_screens_the_rod_tells_nothing_until_it_stops()
    {
        GiveCard();
        OnServer(player => (player.State<FishingPowerState>().Left, player.State<AnglerState>().Settings) = (12, "1#0"));
        Fishing.Fish_Info.ParseSettingRecord("1#0");
        Rod.SetSettingAuto();
        _game.Until(() => Rod.Is_Auto);
        Hub.CloseDialog();
        var told = new HashSet<string>();
        // Each poll notes the toast, so a message that came and went is caught as well.
        _game.Until(() =>
        {
            told.Add(Game.Toast);
            return !Rod.Setting_Auto;
        }, 300);
        // The toast is added once more because the last one may appear just after the final poll.
        // In order, only silence and the message about missing power are allowed.
        Assert.Equal(["", Lang.Get("FISH_POWER_NOT_ENOUGH")], told.Append(Game.Toast).Distinct());
    }

    [Fact]
    public void Dialogs_keep_up_with_a_rod_that_fishes_by_itself_and_leave_it_its_fish()
    {
        const int WORM = 1;
        GiveCard();
        OnServer(player =>
        {
            (player.State<AnglerState>().Settings, player.State<AnglerState>().Bait, player.State<FishingPowerState>().Left) = ("2#0", WORM, 200);
            FishingPower.Tell(player);
        });
        // The server tells the client about bait and power, and the rod must not start before the
        // worm has arrived there.
        _game.Until(() => Fishing.Fish_Info.Bait_ID == WORM);
        Rod.SetSettingAuto();
        _game.Screen.Run(1);
        _game.Tap(Game.Element(Hub, "Menu_fish_equip"), "Button_icon");
        var gear = _game.WaitFor<FishEquipUIDialog>();
        // The worms run out while the gear dialog is open, and its text has to change to bait 0
        // without being opened again.
        _game.Until(() => Game.TextOf(gear, "text_bait_name") == FishBaitConfig.Get(0)!.name, 300, "Bread after the last worm");
        gear.CloseDialog();

        var given = Fishing.Fish_Task.ForeachTask().Sum(x => x.Progress);
        Game.Dialogs.AddPopUp(FishTaskUIDialog.Instance);
        _game.Until(() => Fishing.Fish_Task.ForeachTask().Sum(x => x.Progress) > given, 600, "A fish for a task");
        // The dialog was open while a task moved on. A text such as "1/3" is cut at the slash, and
        // its "1" must equal the client's progress for that task.
        Assert.Equal(Fishing.Fish_Task.ForeachTask().Select(x => $"{x.Progress}"),
            new[] { 1, 2, 3 }.Select(x => Game.TextOf(Game.Element(FishTaskUIDialog.Instance!, $"FishTask_{x}"), "value_progress").Split('/')[0]));

        _game.Until(Fishing.Hook_Info.IsFishingOver);
        Game.Dialogs.AddPopUp(FishTankDetailUIDialog.Instance);
        // The fish on the hook belongs to the rod while it fishes by itself, so the detail dialog
        // must not offer Node_drop.
        Assert.False(Game.Element(_game.WaitFor<FishTankDetailUIDialog>(), "Node_drop").GameObject.Active);
    }

    [Fact]
    public void A_swap_whose_answer_was_lost_shows_after_the_next_try_and_costs_one_ticket()
    {
        OnServer(player => player.GiveSilently("1#18#5"));
        _game.Until(() => UserMoneyManager.Instance.GetMoney(MoneyType.TaskRefreshTicket) >= 5);
        var (tickets, swapped) = (UserMoneyManager.Instance.GetMoney(MoneyType.TaskRefreshTicket), Fishing.Fish_Task.ForeachTask().First().Id);
        _wire.Lose(SERVER_API_FISH_REFRESH_ONE_TASK);
        _game.Expect(nameof(ResultCode.FishTaskInvalid));
        // The first request swaps the task but its answer is lost. The second names a task that is
        // already gone, hence the expected FishTaskInvalid, and after it the client must show the
        // new task. Only one ticket may be missing.
        for (var i = 0; i < 2; i++)
        {
            Fishing.RefreshOneFishTask(swapped, null);
            _game.WaitForAnswers();
        }
        _game.Until(() => Fishing.Fish_Task.ForeachTask().All(x => x.Id != swapped));
        Assert.Equal(tickets - 1, UserMoneyManager.Instance.GetMoney(MoneyType.TaskRefreshTicket));
    }

    [Fact]
    public void A_fish_that_is_sold_for_a_better_one_counts_for_the_next_water()
    {
        Land();
        // Puts the same kind of fish in the tank on the server, so that the replacement has
        // something to replace.
        OnServer(player => player.State<AquariumState>().Fish[Fishing.Hook_Info.Fish_ID] = new());
        Fishing.ReplaceFish(null, null);
        // The check for more than 0 matters: with no gain yet, Shells == 1400 + 0 would already be
        // true.
        _game.Until(() => Fishing.Fish_Record.Sell_Fish_Gain_Shell > 0 && Shells == 1400 + Fishing.Fish_Record.Sell_Fish_Gain_Shell);
    }

    [Fact]
    public void A_jetty_that_is_open_at_midnight_goes_on_with_the_next_match()
    {
        var match = FishMatchManager.Instance;
        match.OpenMainUIDialog();
        var jetty = _game.WaitFor<FishMatchMainUIDialog>();
        var season = match.Match_Season.Season_Id;
        // Moves to 5 past midnight: with 3600 left of the day it advances 3605. The jetty is not
        // opened again, so the dialog from the old match has to cast in the new one.
        _time.Advance(TimeUtil.GetTimeOfTomorrow() - TimeUtil.Now + 5);
        _game.Until(() => match.Match_Season.Season_Id > season && match.Match_Season.Is_Sesason_Open, what: "The next match");
        _game.Screen.Run(1);
        _game.Tap(jetty, "Button_fishing1");
        _game.Until(() => FishOprManager.Instance.GetOprController(FishSceneType.FishMatch)!.Operate_State == FishingState.FISHING_LOOK_HOOK, what: "The needle");
    }

    [Fact]
    public void When_the_card_has_run_out_the_button_to_cast_comes_back()
    {
        _game.Expect(nameof(ResultCode.FishCanNotAutoFishing));
        // Only the client believes in a card, so the server refuses with the expected code.
        CardPrivilegeManager.Instance.Month_Card_Remain_Day = 1;
        Rod.SetSettingAuto();
        // The button has to be seen to vanish first, or its return below would prove nothing.
        _game.Until(() => !Shows("Button_fishing1"));
        _game.Until(() => Shows("Button_fishing1") && !Fishing.IsAutoFishOpen());
        Assert.Equal((false, false), (Rod.Setting_Auto, Shows("auto_fish_tips")));
    }
}
