/*
 * Plays the fish tank through the real screens, with client and server running together on a clock
 * moved by hand and a wire that can drop a chosen answer. A test starts with Visit, which writes
 * the player's state on the server, waits until the client knows it and leaves the tank dialog
 * open. From there Tap, Menu, Pass and Learn act as the player would, and the asserts compare
 * screen texts, client managers and server state. The static accessors read singletons of the
 * running game, so they mean nothing before Visit. MoreLevels lengthens the level tables for the
 * one test that enlarges the tank.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The aquarium and its lore, from the jetty.</summary>
public sealed class AquariumVisits : IDisposable
{
    /// <summary>
    /// Keys into the game's own tables: fish, a bait, and units of the lore tree. They must exist
    /// there, and ATTACK must stay the first unit of the second row.
    /// </summary>
    const int PERCH = 104, CARP = 105, WORM = 1, ROOT = 11, ATTACK = 21, PRICE = 22, HEALTH = 31;

    readonly ManualTime _time = new();
    readonly Wire _wire = new();
    readonly Game _game;

    public AquariumVisits() => _game = new(time: _time, grown: Age.Of(40).Days + 0.001, answering: _wire.Carry);

    static FishManager Fishing => FishManager.Instance;
    static FishTankUIDialog Tank => FishTankUIDialog.Instance!;
    static FishTechnologyUIDialog Tree => FishTechnologyUIDialog.Instance!;
    static long Shells => UserMoneyManager.Instance.GetMoney(MoneyType.FishShell);
    /// <summary>
    /// Looks up the model of each fish the client keeps by its prefab name in the field. A fish
    /// without a view there is dropped, so Count can be lower than the number kept.
    /// </summary>
    static List<TankFishView> Swimming => [.. FishManager.Instance.Fish_Map.Keys.Select(x => FishFieldManager.Instance!.Transform.FindDeep(FishConfig.Get(x)!.model_prefab)?.Get<TankFishView>()).OfType<TankFishView>()];

    public void Dispose() => _game.Dispose();

    static bool IsOn(Component screen, string name) => Game.Element(screen, name).GameObject.ActiveInTree;

    /// <summary>He keeps a perch and a carp, and has learned nothing.</summary>
    void Visit(Action<Player>? prepare = null)
    {
        _game.Enter().Until(() => NotifyService.Instance.IsSignedIn);
        _game.OnServer(player =>
        {
            player.Open(FunctionType.FISH);
            // Each entry is kind, id and count: 5000 shells and 50 of the clocks that shorten a
            // wait.
            player.GiveSilently("1#14#5000|1#4#50");
            (player.State<LoreState>().Steps, player.State<LoreState>().Levels) = ([], []);
            // Replaces the whole map, so the tank holds exactly two fish, which the counts such as
            // 2/4 rest on.
            player.State<AquariumState>().Fish = new() { [PERCH] = new() { Percent = 0.1f }, [CARP] = new() { Percent = 0.5f } };
            // Runs last, so that what a test prepares is not wiped by the defaults above.
            prepare?.Invoke(player);
            return 0;
        });
        // The gifts and the opened function reach the client later than the server, so opening the
        // dialog has to wait for both.
        _game.Until(() => Shells >= 5000 && Fishing.IsOpen());
        _game.Screen.Run(1);
        _game.Celebrate();
        Fishing.OpenUIDialog(true);
        var hub = _game.WaitFor<FishingMainUIDialog>();
        _game.Screen.Run(1.5f);
        Tap<FishTankUIDialog>(Game.Element(hub, "Menu_fish_tank"), "Button_icon");
    }

    T Tap<T>(Component screen, string name) where T : UITemplate
    {
        Tap(screen, name);
        return _game.WaitFor<T>();
    }

    /// <summary>
    /// Returns after the pending answers have come, so a caller can assert at once. Where an answer
    /// was dropped, the caller has to poll with Until instead.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.Screen.Run(0.6f);
        _game.Tap(screen, name);
        _game.WaitForAnswers();
    }

    T Menu<T>(string name) where T : UITemplate => Tap<T>(Game.Element(Tank, name), "Button_icon");

    /// <summary>
    /// The clock jumps in one go; the screens then run a little over a second to take notice of it.
    /// </summary>
    void Pass(int seconds)
    {
        _time.Advance(seconds);
        _game.Screen.Run(1.1f);
    }

    /// <summary>
    /// Starts the step of whichever unit is selected, so the tree must be open and its selection
    /// right beforehand.
    /// </summary>
    void Learn()
    {
        Tap(Tree, "Button_upgrade");
        _game.Until(() => IsOn(Tree, "Upgrade_tpl"), what: "The running step");
    }

    /// <summary>
    /// The server and the client each work out the fighting power by themselves. It is polled
    /// because the client may learn of a change a moment later.
    /// </summary>
    void SumsAgree() => _game.Until(() => _game.OnServer(player => Strength.Of(player).Fight_Power) == FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!), 3, "The same sum");

    [Fact]
    public void Fish_swim_between_the_ends_and_one_that_is_sold_leaves_even_if_the_answer_is_lost()
    {
        Visit();
        Assert.Equal(("2/4", 2), (Game.TextOf(Tank, "Text_fish_num"), Swimming.Count));
        var (fish, ways) = (Swimming[0], new HashSet<int>());
        // The position is compared with that of one second before; the loop header renews it after
        // each pass.
        for (var (second, before) = (0, fish.Pos_X); second < 130; second++, before = fish.Pos_X)
        {
            _game.Screen.Run(1);
            ways.Add(MathF.Sign(fish.Pos_X - before));
            Assert.InRange(fish.Pos_X, -2.45f, 2.45f);
        }
        // A fish may also stand still for a second and add 0, so both directions are required but
        // not an exact set.
        Assert.Superset(new HashSet<int> { -1, 1 }, ways);

        // The list is opened before the shells are read, as tuple parts are evaluated from left to
        // right.
        var (list, shells) = (Menu<FishTankDetailUIDialog>("Menu_detail"), Shells);
        _wire.Lose(ServerApi.SERVER_API_FISH_SELL);
        Tap(Game.Element(list, $"FishTpl-{PERCH}"), "Button_sell");
        // The sale was done on the server though its answer was dropped, so the client must still
        // arrive at one fish fewer and 18 shells more, paid once.
        _game.Until(() => !fish.GameObject.IsAlive() && Swimming.Count == 1 && Shells == shells + 18);
        Assert.Equal("1/4", Game.TextOf(list, "Text_fish_num"));
        SumsAgree();
        Tap(list, "button_close");
        Tap(Tank, "Button_back");
        _game.Until(() => FishFieldManager.Instance!.Scene_Type == FishSceneType.FishMain);
    }

    [Fact]
    public void The_catch_takes_the_place_of_its_kind_once_that_is_sold()
    {
        Visit();
        // Catches a fish through the manager, without the rod's screen, ending the cast as soon as
        // it has started.
        Fishing.FishingStart(1, _ => Fishing.FishingOver((int)CursorColorType.Red, null, null), null);
        _game.Until(Fishing.Hook_Info.IsFishingOver);
        var caught = Fishing.Hook_Info.Fish_ID;
        // Nine other kinds and the caught one make ten fish, far above the four places. The caught
        // id must not be among the nine, since ToDictionary throws on a repeated key.
        _game.OnServer(player => player.State<AquariumState>().Fish = FishConfig.ConfigMap.Keys.Where(x => x > 200).Take(9).Append(caught).ToDictionary(x => x, _ => new KeptFish { Percent = 0.1f }));
        Pass(300);
        var list = Menu<FishTankDetailUIDialog>("Menu_detail");
        Assert.True(IsOn(Game.Element(list, "Node_drop"), "Image_up"));
        Tap(list, "Button_drop");
        var old = Game.Element(Game.Element(list, "Content_fish"), $"FishTpl-{caught}");
        // The kept fish has a Percent of just 0.1, so the catch is marked as better and the old
        // one as worse.
        Assert.True(IsOn(old, "fx_UI_ReFresh3") && IsOn(old, "Image_down"));
        Tap(old, "Button_sell");
        _game.Until(() => Fishing.GetValidFish(caught) is null);
        Tap(list, "Button_drop");
        // Nine fish are left after the sale, so the tank still refuses, now for want of room and
        // no longer because of the kind.
        _game.Until(() => Game.Toast == Lang.Get("FISH_TANK_IS_FULL"));

        _game.OnServer(player => player.State<AquariumState>().Fish = []);
        // The map was emptied on the server without a word to the client, which has to fetch it
        // before the drop can succeed.
        Fishing.FetchTankData(null, null);
        _game.Until(() => IsOn(list, "Node_empty"));
        Tap(list, "Button_drop");
        _game.Until(() => !list.IsShow() && Fishing.GetValidFish(caught) is not null);
        SumsAgree();
    }

    [Fact]
    public void Baits_sink_until_their_fish_comes_by_and_make_it_heavier()
    {
        Visit(player => player.GiveSilently($"16#{WORM}#2"));
        Fishing.FetchBaitData(null, null);
        _game.Until(() => Fishing.GetFishBaitNum(WORM) >= 2);
        // Taken as a starting point, because he may own more worms than the two given here.
        var (weight, worms, water) = (Fishing.Fish_Valid_List.Sum(x => x.Weight), Fishing.GetFishBaitNum(WORM), Game.Element(Tank, "Root_drop_line"));
        for (var meal = 0; meal < 2; meal++)
        {
            Game.Dialogs.AddPopUp(FishFeedUIDialog.Instance);
            Tap(_game.WaitFor<FishFeedUIDialog>(), "Button_feed");
            // Waits for the dialog to close and the bait to hang in the water, or the second meal
            // would meet the first dialog.
            _game.Until(() => !FishFeedUIDialog.Instance!.IsShow() && water.ChildCount > 0);
        }
        _game.Until(() => Game.Element(Tank, "Root_fish_effect").GameObject.GetBelow<TextGraphic>()?.Text.StartsWith('+') == true, 120, "The gain");
        // The weight is final once no bait is left in the water; comparing sooner could miss the
        // second bite.
        _game.Until(() => water.GameObject.GetBelow<FishTankDropBaitUITpl>() is null, 120, "The last bite");
        Assert.True(Fishing.Fish_Valid_List.Sum(x => x.Weight) > weight && Fishing.GetFishBaitNum(WORM) == worms - 2);
        SumsAgree();
    }

    [Fact]
    public void The_earnings_that_are_shown_are_paid_and_then_rest()
    {
        Visit(player =>
        {
            var lore = player.State<LoreState>();
            lore.Learn(LoreUnitRow.Get(32));
            // Learns the root until it has no next step, whatever number of levels the table
            // holds.
            for (var root = LoreUnitRow.Get(ROOT); lore.Next(root) is not null;) lore.Learn(root);
        });
        Assert.True(IsOn(Game.Element(Tank, "Menu_upgrade"), "UI_RedDot"));
        Pass(1025);
        var (earnings, shells) = (Menu<FishAFKRewardUIDialog>("Menu_earnings"), Shells);
        // Single also proves that the earnings are of one kind. The sum is read before the claim,
        // so the payment is held against what was on show.
        var shown = ThingFactory.ParseList(Fishing.Fish_Tank.GetHangUpRewards()).Single().Count;
        Assert.True(shown >= 18 && IsOn(Game.Element(Tank, "Menu_earnings"), "UI_RedDot"));
        Tap<CommonAwardItemUIDialog>(earnings, "Button_get");
        Assert.Equal(shells + shown, Shells);
        _game.Screen.Run(2);
        _game.TapDark();
        Assert.True(IsOn(Game.Element(Tank, "Menu_upgrade"), "UI_RedDot"), "The shells do not put out the badge of a tree that was not yet opened");
        Pass(200);
        // 200 seconds after the claim are too few for another one.
        Assert.True(IsOn(Menu<FishAFKRewardUIDialog>("Menu_earnings"), "text_not_valid"));
    }

    [Fact]
    public void Lore_ends_by_clocks_under_a_folded_panel_and_behind_a_closed_tree()
    {
        Visit();
        Menu<FishTechnologyUIDialog>("Menu_upgrade");
        Assert.Equal([1, 2, 3, 1, 3, 2, 1, 3, 1, 3, 1, 3, 2, 3], Fishing.Fish_Row_Map.Values.Select(x => x.Count));
        var shells = Shells;
        _wire.Lose(ServerApi.SERVER_API_FISH_TECH_UPGRADE);
        Tap(Tree, "Button_upgrade");
        // The answer never came, yet the running step must appear, with its 100 shells taken once
        // and no badge while it runs.
        _game.Until(() => Fishing.Upgrading_Unit is not null, what: "The step whose answer was lost");
        Assert.Equal((shells - 100, false), (Shells, Fishing.IsReddotShow(FishReddotType.TECH)));
        _wire.Lose(ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_ITEM);
        Tap(Tap<CommonAccelerateUIDialog>(Tree, "Button_item"), "Button_confirm");
        // The first root step adds a place, from 2/4 to 2/5, and this must show although the
        // second answer was dropped too.
        _game.Until(() => Game.TextOf(Tank, "Text_fish_num") == "2/5" && Fishing.IsReddotShow(FishReddotType.TECH));

        Learn();
        Tap(Tree, "Button_show_upgrade_tpl");
        Assert.False(IsOn(Tree, "Upgrade_tpl"));
        // Noted before the guild helps, so that the gain can be measured as a difference.
        var wait = Fishing.Upgrading_Unit!.GetUpgradeLeftTime();
        _game.OnServer(player =>
        {
            TimedGrowth.Of(player, GuildAccelerateType.FISH_TECH_UPGRADE)!.Help(player, 300);
            player.Push(ProcDefination.Guild_Sync_Accelerate_Finsh_Time, new MsgSyncGuildAccelerateFinshTime { uid = player.Uid });
            return 0;
        });
        // A comparison with null is false, so a step that has vanished does not pass for one that
        // was shortened.
        _game.Until(() => Fishing.Upgrading_Unit?.GetUpgradeLeftTime() <= wait - 300, what: "The guild's help");
        Pass(1200);
        _game.Until(() => Fishing.GetFishTechUnit(ROOT)!.Progress == 2);

        // Child 1 is the second row, counted from zero.
        Tap(Game.Element(Game.Element(Tree, "Content_tech").Child(1), "Unit_Tpl1"), "Button_click");
        Assert.Equal(ATTACK, Fishing.Select_Fish_Unit!.Id);
        Learn();
        Tap(Tree, "Button_close");
        _game.Until(() => !Tree.IsShow());
        Assert.False(IsOn(Game.Element(Tank, "Menu_upgrade"), "UI_RedDot"));
        // The step runs out while the tree is hidden, so the client must finish it and light the
        // badge without that dialog.
        Pass(400);
        Assert.True(IsOn(Game.Element(Tank, "Menu_upgrade"), "UI_RedDot"));
        SumsAgree();
        Menu<FishTechnologyUIDialog>("Menu_upgrade");
        Assert.Equal(20, Fishing.GetFishTechBasePercentProperty(GameProperty.ATTACK));
        SumsAgree();
    }

    /// <summary>Health has grown dear, haggling is cheap and stands a row higher.</summary>
    [Fact]
    public void The_tree_opens_at_a_step_that_he_can_pay()
    {
        Visit(player =>
        {
            foreach (var id in new[] { ROOT, ROOT, ROOT, ROOT, ATTACK, ATTACK, HEALTH, HEALTH, HEALTH }) player.State<LoreState>().Learn(LoreUnitRow.Get(id));
        });
        // Leaves exactly 300 shells: of 5000, for instance, 4700 are spent.
        _game.OnServer(player => player.Spend($"1#14#{player.Money(MoneyType.FishShell) - 300}"));
        _game.Until(() => Shells == 300);
        Menu<FishTechnologyUIDialog>("Menu_upgrade");
        // The unit of the highest open row is too dear for 300 shells, so the selection has to
        // fall on another that he can pay.
        Assert.Equal((HEALTH, PRICE), (Fishing.GetMaxUnlockRowUnit()!.Id, Fishing.Select_Fish_Unit!.Id));
    }

    [Fact]
    public void With_three_levels_it_is_enlarged_by_time_and_by_diamonds_and_taken_back()
    {
        Visit();
        using var levels = new MoreLevels();
        var shells = Shells;
        Game.Dialogs.AddPopUp(FishTankUpgradeUIDialog.Instance);
        var building = _game.WaitFor<FishTankUpgradeUIDialog>();
        Tap(building, "Button_upgrade");
        _game.Until(() => IsOn(building, "Node_accelerate"));
        Pass(MoreLevels.SECONDS);
        _game.Until(() => Game.TextOf(building, "Text_level") == "Lv.2");
        Tap(building, "Button_upgrade");
        _game.Until(() => IsOn(building, "Node_accelerate"));
        Tap(Tap<CommonAdvertisementUIDialog>(Tap<FishTankUpgradeAccelerateUIDialog>(building, "Button_accelerate"), "Button_advertisement"), "Button_use_diamond");
        _game.Until(() => IsOn(building, "Text_largest") && Game.Dialogs.GetTopPopDialogName() == nameof(FishTankUpgradeUIDialog));
        // Level 3 holds 2 + 2 * 3 = 8 fish, and the two steps cost 200 + 300 = 500 shells. The
        // diamonds paid for time alone.
        Assert.Equal(("2/8", shells - 500), (Game.TextOf(Tank, "Text_fish_num"), Shells));

        Tap(building, "Button_close");
        var clocks = UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated);
        Assert.Equal("1#14#200|1#14#300|1#4#35", FishManager._GetFishTankFixLevelReward(3));
        _wire.Lose(ServerApi.SERVER_API_FISH_GET_TANK_FIX_LEVEL);
        Tap(Menu<CommonAwardClaimUIDialog>("Menu_fix_level"), "Button_claim");
        _game.Until(() => !IsOn(Tank, "Menu_fix_level"));
        // The reward returns both prices, so the shells stand where they began, with 35 clocks on
        // top.
        Assert.Equal((shells, clocks + 35), (Shells, UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated)));
    }

    /// <summary>The game has one level. This adds two to the tables of both sides; the server's outlive the test.</summary>
    sealed class MoreLevels : IDisposable
    {
        public const int SECONDS = 600;

        /// <summary>
        /// The server's live dictionary and not a copy, so a row written here is seen by the server
        /// at once.
        /// </summary>
        readonly Dictionary<string, AquariumRow> _keyed;

        public MoreLevels()
        {
            // Reaches a private field by name; renaming it or changing the type inside the Lazy
            // breaks this at run time, not when compiling.
            var table = typeof(Row<AquariumRow>).GetField("_table", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
            _keyed = ((Lazy<(List<AquariumRow>, Dictionary<string, AquariumRow>)>)table).Value.Item2;
            foreach (var level in new[] { 2, 3 })
            {
                _keyed[$"{level}"] = new() { upgrade_time = SECONDS, feed_num = 2 + 2 * level, cost_thing = $"1#14#{100 * level}", hangup_reward = "1#14#2" };
                // Places and prices must equal the server's row above, or the client would show
                // other numbers than the server charges.
                FishTankLevelConfig.ConfigMap[level] = new() { level = level, feed_num = 2 + 2 * level, cost_thing = $"1#14#{100 * level}", hangup_reward = "1#14#2" };
            }
            typeof(FishTankLevelConfigManager).GetProperty(nameof(FishTankLevelConfigManager.Max_Tank_Level))!.SetValue(FishTankLevelConfigManager.Instance, 3);
        }

        public void Dispose()
        {
            // The table is static, so rows left behind would give later tests in the same process
            // a tank of three levels.
            _keyed.Remove("2");
            _keyed.Remove("3");
        }
    }
}
