/*
 * Exercises the main scene in a game without a server: the events of its opening, links between
 * pages, listeners, the folding menu, the floating gift and the fund dialog. Each test case has
 * its own Game, and calls Home before it reads Scene or Gift, which are looked up anew each time.
 * Taps and drags go through Screen, mostly with a Step after each action so that a frame runs on
 * it. Events go through ClientEventManager, which the tests use to listen, to raise and to count
 * listeners.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The pages, the ways to them and what flies over them.</summary>
public sealed class MainScene : IDisposable
{
    readonly Game _game = new(server: false);

    static MainUIScene Scene => UITemplate.Standing<MainUIScene>()!;
    static Transform Gift => Game.Element(Scene, "Obj_GiftOnline");

    public void Dispose() => _game.Dispose();

    /// <summary>All that the features pull hangs on it.</summary>
    [Fact]
    public void Two_frames_after_the_opening_the_features_begin()
    {
        var frames = new List<(string, int)>();
        // The handlers are attached before Home, or the events of the opening could pass unheard.
        // Each notes its name and the frame in which it was called.
        foreach (var name in new[] { ClientEventDef.HERO_PAGE_SHOW_AVATAR, ClientEventDef.CUT_SCENE_COMPLETE, ClientEventDef.ENTER_SCENE })
            ClientEventManager.Instance.Attach(name, _ => frames.Add((name, Clock.Frame)));
        _game.Home();
        _game.Until(() => frames.Count == 3);
        Assert.Equal([ClientEventDef.HERO_PAGE_SHOW_AVATAR, ClientEventDef.CUT_SCENE_COMPLETE, ClientEventDef.ENTER_SCENE], frames.Select(x => x.Item1));
        // The distance must be exact: a cut scene that completes in frame 40 asks for the entry in
        // frame 42, not 41 or 43.
        Assert.Equal(2, frames[2].Item2 - frames[1].Item2);
    }

    [Fact]
    public void Links_lead_where_the_function_is_open()
    {
        _game.Home();
        _game.Screen.Run(2);
        var functions = FuncUnlockManager.Instance;
        // Only the hero page is opened here, not the chest level that the link also needs. The
        // link is therefore refused with a toast, and the dialog it was called from stays.
        functions.SetState(FunctionType.HERO, FuncOpenState.UnlockAndShow);
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        UINavigationManager.Instance.Navigation(13, true); // "Fill a star"
        _game.Screen.Run(0.3f);
        Assert.True(CommonItemGetWayUIDialog.Instance!.IsShow());
        Assert.Equal("Opens at level 1.", Game.Toast);

        functions.SetState(FunctionType.MAIN_CHEST_LEVEL, FuncOpenState.UnlockAndShow);
        // Leaving the hero page first makes sure that it is the link which brings it back.
        Scene.ShowPage(FunctionType.HOME);
        UINavigationManager.Instance.Navigation(13, true);
        _game.Screen.Run(0.3f);
        Assert.True(Scene.IsShowPage(FunctionType.HERO));
        // A count of one means that the dialog with the link has given way to the chest dialog and
        // does not lie beneath it.
        Assert.Equal((1, true), (Game.Dialogs.GetPopCount(), ChestInfoUIDialog.Instance!.IsShow()));
    }

    /// <summary>How many listen after each step: shown twice, switched off and on, hidden, destroyed.</summary>
    [Theory]
    [InlineData(nameof(UITemplate.ListenWhileShown), 1, 1, 0, 0)]
    [InlineData(nameof(UITemplate.ListenWhileEnabled), 1, 0, 0, 0)]
    [InlineData(nameof(UITemplate.ListenWhileAlive), 1, 1, 1, 0)]
    public void Listening_ends_by_itself(string call, params int[] listeners)
    {
        _game.Home();
        var dialog = CommonItemGetWayUIDialog.Instance!;
        Action<object?> handler = _ => { };
        // The steps share one dialog and build on each other, so their order matters. Listening
        // twice in the first step must count as one listener, and the last step listens once more
        // on a closed dialog, to show that destroying it leaves none.
        Action[] steps =
        [
            () => { Game.Dialogs.AddPopUp(dialog); Listen(); Listen(); },
            () => { dialog.GameObject.Active = false; dialog.GameObject.Active = true; },
            () => { dialog.CloseDialog(); _game.Screen.Run(1); },
            () => { Listen(); dialog.GameObject.Destroy(); _game.Screen.Step(); },
        ];
        // Each step runs when its number is drawn for the comparison, and the count is taken right
        // after it. For ListenWhileEnabled that gives 1, then 0 once the dialog has been switched
        // off and on.
        Assert.Equal(listeners, steps.Select(step =>
        {
            step();
            return ClientEventManager.Instance.CountOf("Knock");
        }));

        // The method comes as a name from the test case, so it is found by reflection.
        void Listen() => typeof(UITemplate).GetMethod(call)!.Invoke(dialog, ["Knock", handler]);
    }

    [Fact]
    public void News_can_be_read_again()
    {
        _game.Home();
        var button = Game.Element(Scene, "MainMenu_announce").GameObject;
        Assert.False(button.Active);
        GameGlobal.Annc_Text = "The mill has new sails.";
        // Setting the text alone is not relied on to show the button: the page is left and shown
        // again before the tap.
        Scene.ShowPage(FunctionType.HOME);
        Scene.ShowPage(FunctionType.HERO);
        _game.Screen.Run(2);
        _game.Tap(button.Transform, "Button_icon");
        Assert.Equal("The mill has new sails.", Game.TextOf(_game.WaitFor<CommonAnncUIDialog>(), "Text_content"));
    }

    /// <summary>With the real buttons: their names take taps too, and downwards the panel lies on the slots.</summary>
    [Theory]
    [InlineData("Bottom", 184, 180)]
    [InlineData("Left", 172, 108)]
    public void A_menu_unfolds_over_the_page(string fold, float width, float height)
    {
        GameGlobal.Annc_Text = "The mill has new sails.";
        // The real rows give way to one parent with two children, so the size of the panel depends
        // on these alone. They are in place before Home.
        MainuiBtnConfig.ConfigMap.Clear();
        AddMenu(new() { name = "MainMenu_system", _locate = "RightTop", _fold = fold, top = 10, bottom = 10 });
        AddMenu(new() { name = "MainMenu_mail", _parent = "MainMenu_system", child_sort_weight = 1 });
        AddMenu(new() { name = "MainMenu_announce", _parent = "MainMenu_system", child_sort_weight = 2 });
        _game.Home();
        _game.Screen.Run(2);
        Scene.GetPage<MainPageHeroUITpl>(FunctionType.HERO)!.MainuiBtnSetActiveIfNeeded(MainuiBtnDefine.Type.MainMenu_mail, true);
        var menu = Game.Element(Scene, "MainMenu_system").Get<MainuiMenuParentTpl>()!;
        TapName();
        Assert.Equal((true, width, height), (menu.IsShowing, menu.c_img_background.RectTransform.Width, menu.c_img_background.RectTransform.Height));
        TapName();
        Assert.False(menu.IsShowing);
        // Opened directly this time, to show that choosing an entry folds the menu just as a
        // second tap on its name does.
        menu.Open();
        _game.Tap(Game.Element(menu, "MainMenu_announce"), "Button_icon");
        _game.WaitFor<CommonAnncUIDialog>();
        Assert.False(menu.IsShowing);

        void TapName()
        {
            // The point lies 34 units below the middle of the menu, on its name and not on its
            // icon.
            _game.Screen.Press(LayerManager.Instance.GetCamera(LayerType.SCENE)!.WorldToScreen(menu.Transform.ToWorld(new(0, -34, 0))));
            _game.Screen.Step();
            _game.Screen.Release();
            _game.Screen.Step();
        }

        static void AddMenu(MainuiBtnConfig row)
        {
            MainuiBtnConfig.ConfigMap.Add(row.name, row);
            // The manager has to be told of each row as well as the map. Its handler is not
            // public, hence the reflection.
            typeof(MainuiBtnConfigManager).GetMethod("OnConfigLoaded", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(MainuiBtnConfig.Manager, [row.name, row]);
        }
    }

    [Fact]
    public void A_gift_flies_in_and_goes_where_it_is_pushed()
    {
        _game.Home();
        _game.Screen.Run(2);
        GiftOnlineManager.Instance.SetGiftOnline(new() { Current_Gift = 1 });
        Assert.False(Gift.GameObject.Active);
        _game.Until(() => Gift.GameObject.Active);
        _game.Screen.Run(10);
        var areas = new[] { "Rect_GiftOnlineAreaLeft", "Rect_GiftOnlineAreaRight" }.Select(x => Game.Element(Scene, x));
        // The gift comes to rest at one side or the other, and either will do.
        Assert.Contains(Gift.LocalPosition.X, areas.Select(x => x.LocalPosition.X));

        var at = LayerManager.Instance.GetCamera(LayerType.SCENE)!.WorldToScreen(Game.Element(Scene, "Btn_GiftOnline").Position);
        _game.Screen.Press(at);
        _game.Screen.Step();
        _game.Screen.Move(new Vector2(360, 700));
        _game.Screen.Step();
        // The finger goes to the corner of the screen, but the gift has to stop at a fixed place.
        // An exact position shows that the pull is limited.
        _game.Screen.Move(new Vector2(0, 0));
        _game.Screen.Step();
        Assert.Equal(new Vector3(-290, -668, 0), Gift.LocalPosition);

        Scene.ShowPage(FunctionType.HOME); // from under the finger
        _game.Screen.Release();
        // The same event is raised on both pages: here it must not show the gift, and further
        // down, on the hero page, it must.
        ClientEventManager.Instance.Update(ClientEventDef.SHOW_GIFT_ONLINE);
        _game.Screen.Run(1);
        Assert.False(Gift.GameObject.Active);

        Scene.ShowPage(FunctionType.HERO);
        ClientEventManager.Instance.Update(ClientEventDef.SHOW_GIFT_ONLINE);
        // Time for the gift to fly in and settle, so that the tap finds it at rest.
        _game.Screen.Run(10);
        _game.Tap(Scene, "Btn_GiftOnline");
        _game.WaitFor<GiftOnlineUIDialog>();
    }

    [Fact]
    public void A_fund_shows_what_it_gives()
    {
        _game.Home();
        List<ThingBase> now = [ThingFactory.Parse("1#2#500")!], later = [.. Enumerable.Repeat(now[0], 9)];
        CommonFundConfirmUIDialog.Show("Growth fund", now, later, 1, false, 0);
        // Shown twice on purpose: the lists must not grow to 2 and 18 cells, and one purchase must
        // leave no second dialog behind.
        CommonFundConfirmUIDialog.Show("Growth fund", now, later, 1, false, 0);
        _game.Screen.Run(0.5f);
        var dialog = CommonFundConfirmUIDialog.Instance!;
        Assert.Equal((1, 9), (Shown(dialog.c_scrool_reward), Shown(dialog.c_scroll_condition_reward)));
        _game.Tap(dialog, "Purchase_Button");
        Assert.Equal(0, Game.Dialogs.GetPopCount());

        static int Shown(ScrollView list)
        {
            var count = 0;
            // Cells that are switched off may remain in the content, so only active ones count as
            // shown.
            foreach (var cell in list.Content.Children) if (cell.GameObject.Active) count++;
            return count;
        }
    }
}
