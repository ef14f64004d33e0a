/*
 * Tests how things are shown: the shared cell, the info bubble, the award dialogs, prices, and the
 * lists of ways to get more. The game runs without a server, so the tests build things from packed
 * texts of kind, id and count, and put money straight into its manager. They then let screen time
 * pass in small amounts, because many of the rules are about time: when a tap begins to count,
 * when a dialog closes, when a prize has landed. Cells come from a pool and dialogs are single
 * instances, so several tests check that nothing is left from the last use.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Items as the player meets them: in cells, bubbles, awards and lists of ways to get them.</summary>
public sealed class Items : IDisposable
{
    readonly Game _game = new(server: false);

    Transform Page => Game.Layer(LayerType.SCENE);

    public void Dispose() => _game.Dispose();

    /// <summary>Texts, then what is to be seen: frame, backdrop, corner mark.</summary>
    [Theory]
    [InlineData("1#1#12345", "12,345", "", "")]
    [InlineData("1#1", "", "", "")]
    [InlineData("6#103#1", "1", "Lv.3", "")]
    [InlineData("12#1#1", "Lv.5", "", "")]
    [InlineData("18#1#4", "4", "", "frame prompt")]
    [InlineData("8#1#1", "1", "", "backdrop")]
    [InlineData("99#1#1", null, "", "")]
    public void Every_kind_in_one_cell(string text, string? count, string level, string seen)
    {
        var cell = CommonItemUITplPool.Instance.Spawn(Page)!;
        cell.UpdateView(ThingFactory.Parse("18#1#4")!); // leaves frame and small picture behind
        // Kind 99 is unknown and parses to null. The row has a null count to say so, and a null
        // for any other row fails here.
        if (ThingFactory.Parse(text) is not { } thing)
        {
            Assert.Null(count);
            return;
        }
        cell.UpdateView(thing);
        Assert.Equal((count, level), (cell.c_text_desc.Text, cell.c_text_level.Text));
        var marks = new (string, Image)[] { ("frame", cell.c_image_frame), ("backdrop", cell.c_icon_bg), ("prompt", cell.c_image_prompt) };
        // The names come out in the order of the array. Frame and backdrop are listed whenever
        // they show, the prompt only where the row expects it.
        Assert.Equal(seen, string.Join(' ', marks.Where(x => x.Item2.GameObject.Active && x.Item1 != "prompt" || x.Item2.GameObject.Active && seen.Contains("prompt")).Select(x => x.Item1)));
        // The icon shrinks from 84 to 60 to fit inside a frame. A cell that was framed before must
        // grow back.
        Assert.Equal(seen.Contains("frame") ? 60 : 84, cell.c_image_icon.RectTransform.Width);
    }

    /// <summary>Small change has no ceremony and ends in its purses. After the first half second a tap beside a prize closes it, on the strip too.</summary>
    [Theory]
    [InlineData("1#1#60|1#3#9", false)]
    [InlineData("1#2#60|1#3#9", true)]
    public void An_award_is_as_large_as_its_prizes(string prizes, bool is_great)
    {
        _game.Home();
        _game.Screen.Run(2);
        var award = CommonAwardItemUIDialog.Instance!;
        Game.Dialogs.AddPopUp(award, new Bought(ThingFactory.ParseList([.. prizes.Split('|')])));
        _game.Screen.Run(0.2f);
        // Only 0.2 seconds after opening, so this tap must do nothing. The one below comes after
        // 0.7 seconds and closes the award.
        TapStrip();
        Assert.True(award.IsShow());
        Assert.Equal((is_great, "Thank you!"), (award.c_panel_ceremony.GameObject.Active, award.c_text_congratulation.Text));
        _game.Screen.Run(0.5f);
        TapStrip();
        _game.Until(() => !award.IsShow(), 1);
        // The small award sends its two prizes flying to their purses, while the great one sends
        // none. One second later they must be gone from the layer.
        Assert.Equal(is_great ? 0 : 2, Flying());
        _game.Screen.Run(1);
        Assert.Equal(0, Flying());

        static int Flying()
        {
            var count = 0;
            foreach (var thing in Game.Layer(LayerType.EFFECT).Children) count += thing.GameObject.Name == "prize" ? 1 : 0;
            return count;
        }

        void TapStrip()
        {
            // The point lies near the left edge of the screen, which is 720 wide and 1440 high,
            // beside the prizes but still on their strip. Its y comes to 710.
            _game.Screen.Press(new Vector2(60, 1440 - 730));
            _game.Screen.Step();
            _game.Screen.Release();
            _game.Screen.Step();
        }
    }

    [Fact]
    public void A_used_cell_comes_back_clean()
    {
        var cell = CommonItemUITplPool.Instance.Spawn(Page)!;
        cell.SetRewardedState(true, true);
        cell.SetLockState(true);
        cell.SetReddot(true);
        // The cell now carries each mark and takes no click. All this has to be undone between
        // Despawn and the next Spawn.
        cell.SetCannotBeClicked();
        _game.Screen.Run(0.1f);
        Assert.NotNull(cell.c_image_icon.Material);
        CommonItemUITplPool.Instance.Despawn(cell);
        // The pool must hand out the same object, or the checks below would look at a new cell and
        // prove nothing.
        Assert.Same(cell, CommonItemUITplPool.Instance.Spawn(Page));
        Assert.Equal((null, false, false, false), (cell.c_image_icon.Material, cell.c_image_rewarded.GameObject.Active, cell.c_image_lock.GameObject.Active, cell.c_image_red_dot.GameObject.Active));
        Assert.True(cell.c_button_bg.Get<Animator>()!.IsIn("idle") && cell.c_button_bg.Interactable);
        UiTouch.Click(cell.c_button_bg.GameObject); // it never had an item
        Assert.Empty(_game.Screen.SoundsStarted);
    }

    [Fact]
    public void A_price_tells_whether_it_can_be_paid()
    {
        UserMoneyManager.Instance.Initialize([new MsgUserMoney { type = MoneyType.Coin, count = 30 }]);
        var price = CommonAssetLoaderManager.Instance.LoadUI(typeof(CommonItemCostUITpl)) as CommonItemCostUITpl;
        price!.InitView(MoneyType.Coin, 50, true, true);
        Assert.Equal(("30/50", new Color(1, 0, 0)), (price.c_text_amount.Text, price.c_text_amount.Color));
        // Exactly enough counts as enough: 30 of 30 is white, 30 of 50 is red.
        price.InitView(MoneyType.Coin, 30, true, true);
        Assert.Equal(("30/30", Color.White), (price.c_text_amount.Text, price.c_text_amount.Color));
        // An unknown money leaves the view as it was, so the text of the call before still stands.
        price.InitView((MoneyType)99, 7, false, true);
        Assert.Equal("30/30", price.c_text_amount.Text);
        price.InitView(5_000_000_000);
        // The text keeps the whole amount, but GetCost gives an int with the low 32 bits:
        // 5,000,000,000 - 4,294,967,296 = 705,032,704.
        Assert.Equal(("5,000,000,000", 705032704), (price.c_text_amount.Text, price.GetCost()));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(0.5f, 0.5f)]
    public void The_bubble_stays_on_the_screen(float x, float y)
    {
        var cell = CommonItemUITplPool.Instance.Spawn(Page)!;
        // With anchors and pivot at the same point and no offset, the cell sits flush in that
        // corner, as (1, 1) does at the top right. There the bubble has the least room.
        cell.Rect_Transform.AnchorLow = cell.Rect_Transform.AnchorHigh = cell.Rect_Transform.Pivot = new Vector2(x, y);
        cell.Rect_Transform.AnchoredPosition = Vector2.Zero;
        cell.UpdateView(ThingFactory.Parse("1#1#3")!);
        _game.Screen.Step();
        _game.Screen.Tap(cell.c_button_bg.GameObject);
        _game.Screen.Run(0.2f);

        var bubble = CommonItemInfoUITpl.Instance!;
        Assert.True(_game.Shows(bubble));
        Span<Vector3> corners = stackalloc Vector3[4], own = stackalloc Vector3[4];
        bubble.c_btn_contentbg.RectTransform.WorldCorners(corners);
        var camera = LayerManager.Instance.GetCamera(LayerType.TIPS)!;
        // Corners 0 and 2 lie opposite each other, so they give the lowest and the highest point.
        // Bubble and cell belong to layers with their own cameras, so both are turned into screen
        // points before they are compared.
        var (low, high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
        // One pixel of tolerance on each side of 720 by 1440 allows for rounding.
        Assert.True(low.X >= -1 && low.Y >= -1 && high.X <= 721 && high.Y <= 1441, $"{low} {high}");
        cell.Rect_Transform.WorldCorners(own);
        var middle = LayerManager.Instance.GetCamera(LayerType.SCENE)!.WorldToScreen((own[0] + own[2]) / 2);
        Assert.False(low.Y < middle.Y && middle.Y < high.Y, $"{low} {high} {middle}"); // above or below, never over it

        _game.Screen.Tap(bubble.c_btn_contentbg.GameObject);
        _game.Screen.Run(0.1f);
        Assert.True(_game.Shows(bubble));
        // A tap on the bubble itself leaves it open. Outside it the press alone closes it, so the
        // check comes before the release.
        _game.Screen.Press(new Vector2(360, 500));
        _game.Screen.Run(0.1f);
        Assert.False(_game.Shows(bubble));
        _game.Screen.Release();

        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        bubble.ShowInfoTips(ThingFactory.Parse("1#1#3"), null, true);
        // Escape takes the topmost thing only: the bubble goes and the dialog under it stays,
        // hence the count of 1.
        _game.Screen.Press(Key.Escape);
        _game.Screen.Step();
        Assert.Equal((false, 1), (bubble.IsShow(), Game.Dialogs.GetPopCount()));
    }

    [Fact]
    public void Boxes_and_partners_have_dialogs_of_their_own()
    {
        CommonItemInfoUITpl.Instance!.ShowInfoTips(ThingFactory.Parse("26#4#1"), null, true);
        var box = CommonItemInfoUIDialog.Instance!;
        _game.Screen.Run(0.3f);
        // The box dialog shows one cell for each reward of each pool, so the expected number is
        // summed from the configuration.
        var inside = StagePropertyConfig.Get(4)!.Reward_Pools.SelectMany(x => StagePropertyRewardPoolItemConfig.Manager.GetPoolRewardsCofigs(x)!).Sum(x => x.Rewards.Count);
        Assert.Equal((true, inside), (_game.Shows(box), box.c_scroll_things.Count));
        // The bubble for a thing inside must open above the box dialog without replacing it.
        CommonItemInfoUITpl.Instance!.ShowInfoTips(ThingFactory.Parse("26#1#2"), null, true); // it lies in that box
        Assert.Equal((true, "2"), (CommonItemInfoUITpl.Instance!.IsShow(), CommonItemInfoUITpl.Instance!.c_text_count.Text));
        CommonItemInfoUITpl.Instance!.HideInfoTips();
        box.CloseDialog();

        CommonItemInfoUITpl.Instance!.ShowInfoTips(ThingFactory.Parse("8#11#1"), null, true);
        var partner = PartnerInfoUIDialog.Instance!;
        _game.Screen.Run(0.3f);
        Assert.Equal((true, PartnerConfig.Get(11)!.name, "0.2%"), (_game.Shows(partner), partner.c_text_name.Text, Game.TextOf(partner.c_node_book_add_atk, "Text_value")));
    }

    [Fact]
    public void Awards_in_their_order()
    {
        var ends = 0;
        ClientEventManager.Instance.Attach(ClientEventDef.GET_REWARD_FINSH, _ => ends++);
        var award = CommonAwardItemUIDialog.Instance!;
        // Equal prizes are not put together: coins named twice get two cells.
        Game.Dialogs.AddPopUp(award, ThingFactory.ParseList("1#1#5|1#2#3|1#1#5"));
        // Adding the dialog again while it is open changes neither its three cells nor the number
        // of open dialogs, which is still 1 below.
        Game.Dialogs.AddPopUp(award, ThingFactory.ParseList("1#1#5"));
        Assert.Equal(["Reward0", "Reward1", "Reward2"], Cells(award.c_panel_award));
        _game.TapDark();
        Assert.Equal(1, Game.Dialogs.GetPopCount()); // not in the first half second
        // Replaces the cells at once, without closing the dialog. The glow must go out again when
        // a plain prize follows a gold one.
        award.ShowOneReward(ThingFactory.Parse("12#10#1")!);
        Assert.Equal(["Reward"], Cells(award.c_panel_award));
        Assert.True(award.c_panel_award.GameObject.GetBelow<CommonItemUITpl>()!.c_image_glow.GameObject.Active); // gold
        award.ShowOneReward(ThingFactory.Parse("1#2#1")!);
        Assert.False(award.c_panel_award.GameObject.GetBelow<CommonItemUITpl>()!.c_image_glow.GameObject.Active);
        _game.Screen.Run(0.6f);
        _game.TapDark();
        award.ShowOneReward(ThingFactory.Parse("1#2#2")!); // while the last one closes
        _game.Screen.Run(0.6f);
        // The late prize brings the dialog back. The end event has come once, for the award that
        // closed, and comes a second time when this one is tapped away.
        Assert.Equal((1, 1, 1), (Game.Dialogs.GetPopCount(), ends, Cells(award.c_panel_award).Count));
        _game.TapDark();
        _game.Screen.Run(0.3f);
        Assert.Equal((0, 2, 0), (Game.Dialogs.GetPopCount(), ends, Cells(award.c_panel_award).Count));
    }

    [Fact]
    public void Some_awards_close_by_themselves()
    {
        var award = CommonAwardItemAutoUIDialog.Instance!;
        Game.Dialogs.AddPopUp(award, ThingFactory.ParseList("1#1#5"));
        _game.Screen.Run(1.2f);
        // The countdown starts at 3 and is rounded up: after 1.2 seconds 1.8 are left, shown as 2.
        Assert.Equal("Closes in 2", award.c_text_timer.Text);
        award.CloseDialog();
        _game.Screen.Run(0.3f);

        // The first showing was closed early with time left. The second must start again from 3,
        // still be open after 2.8 seconds and be gone after 3.2.
        Game.Dialogs.AddPopUp(award, ThingFactory.ParseList("1#1#5")); // begins anew
        Assert.Equal("Closes in 3", award.c_text_timer.Text);
        _game.Screen.Run(2.8f);
        Assert.Equal(1, Game.Dialogs.GetPopCount());
        _game.Screen.Run(0.4f);
        Assert.Equal(0, Game.Dialogs.GetPopCount());
    }

    /// <summary>
    /// The toast comes for each of the three. The list of ways opens for chests and speed-ups, and
    /// must then have at least one row.
    /// </summary>
    [Theory]
    [InlineData(MoneyType.Box, "MONEY_BOX_NOT_ENOUGH", true)]
    [InlineData(MoneyType.Accelerated, "MONEY_ACCERATE_NOT_ENOUGH", true)]
    [InlineData(MoneyType.Coin, "MONEY_COIN_NOT_ENOUGH", false)]
    public void Who_lacks_chests_or_speed_ups_is_shown_the_ways(MoneyType type, string text, bool ways)
    {
        UserMoneyManager.Instance.NotEnoughAlert(type);
        _game.Screen.Run(0.5f);
        Assert.Equal((Lang.Get(text), ways), (Game.Toast, Game.Dialogs.IsShow(typeof(CommonItemGetWayUIDialog))));
        if (ways) Assert.NotEqual(0, CommonItemGetWayUIDialog.Instance!.c_scrollview_item.Count);
    }

    [Fact]
    public void Ways_to_more()
    {
        UserMoneyManager.Instance.Initialize([new MsgUserMoney { type = MoneyType.Coin, count = 30 }]);
        // A money without configuration opens nothing.
        ThingUtils.ShowGetWay((MoneyType)99);
        Assert.Equal(0, Game.Dialogs.GetPopCount());

        ThingUtils.ShowGetWay(MoneyType.Coin);
        var ways = CommonItemGetWayUIDialog.Instance!;
        _game.Screen.Run(0.5f);
        Assert.Equal(("30", MoneyConfig.Get(1)!.navigation_set.Count), (ways.c_text_count.Text, ways.c_scrollview_item.Count));

        var leads = new Leads();
        // With this proxy registered, a permitted navigation ends up as an id in Asked, which the
        // test can read.
        UINavigationManager.Instance.RegisterNavProxy(leads);
        // The way is still locked. The dialog closes, the proxy is not called, and an alert gives
        // the reason.
        _game.Tap(ways.c_scrollview_item.CellOf(0)!.Get<CommonItemGetWayUITpl>()!, "Button_Go");
        _game.Screen.Run(0.5f);
        Assert.Equal((0, 0), (Game.Dialogs.GetPopCount(), leads.Asked.Count));
        Assert.NotEqual("", AutoAlertPool.Instance.Current_Flow!.c_text_msg.Text); // closed: the player hears why

        var row = GameUiNavigationConfig.Get(MoneyConfig.Get(1)!.navigation_set[0])!;
        // The row names two functions, and both are set open before the navigation is tried again.
        // Now its id reaches the proxy, once.
        foreach (var function in new[] { row.Menu_Type, (FunctionType)row.check_func_type }) FuncUnlockManager.Instance.SetState(function, FuncOpenState.UnlockAndShow);
        UINavigationManager.Instance.Navigation(row.id, true);
        Assert.Equal([row.id], leads.Asked);

        // The same dialog showed an amount of money before, so the text has to be emptied and the
        // label hidden for a thing without one.
        ways.ShowThingGetway(ThingType.PARTNER_FRAGMENT, 1, 1);
        Assert.Equal(("", false), (ways.c_text_count.Text, ways.c_text_amount.GameObject.Active));
    }

    static List<string> Cells(GridLayout grid)
    {
        var cells = new List<CommonItemUITpl>();
        // Hidden cells are counted too, so an empty list means that the cells are really gone from
        // the grid.
        grid.GameObject.GetAllBelow(cells, inactive: true);
        return cells.ConvertAll(x => x.GameObject.Name);
    }

    /// <summary>
    /// Notes the ids of the navigations it is asked to begin and opens nothing, so the test stays
    /// on its page.
    /// </summary>
    sealed class Leads : IUINavigationProxy
    {
        internal readonly List<int> Asked = [];

        public void RegisterNav() { }
        public void BeginNaviagation(GameUiNavigationConfig cfg) => Asked.Add(cfg.id);
        public void UnregisterNav() { }
    }
}
