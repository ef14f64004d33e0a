/*
 * Checks what is managed around the dialogs: the chain of greetings, the stack of scenes, floating
 * tips and the fit to the screen's shape. Each test case starts from a game that already stands on
 * its home page. Make builds test objects in the hidden layer, from where the managers move them
 * into view, and Close removes the top dialog and runs on long enough for what follows to happen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

/// <summary>What stands around the dialogs: greetings, scenes, tips and the shape of the screen.</summary>
public sealed class Surroundings : IDisposable
{
    readonly Game _game = new Game(server: false).Home();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Greetings_come_one_after_the_other()
    {
        ScreenGate.Instance.Clear(); // the page has arrived
        CustomGiftManager.Instance.OnTrigger(new() { trigger_id = 7, config = new() { custom_gifts = [new() { bg_id = 1, end_time = int.MaxValue - 1 }] } });
        // A dialog is already open when the chain is asked, so the gift has to wait and the count
        // stays at one.
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        AutoPopUpManager.Instance.CheckPopNode();
        Assert.Equal(1, Game.Dialogs.GetPopCount());
        Assert.Equal([typeof(CustomGiftNode), typeof(AFKRewardNode), typeof(FuncUnlockNode), typeof(StartGuideNode), typeof(SevenDaysGiftNode), typeof(FiveStarNode)], Asked());

        // With the dialog gone, guiding is the only thing in the way, and the gift with trigger 7
        // must still be waiting.
        GuideManager.Instance.IsGuiding = true;
        Close("CommonItemGetWayUIDialog");
        Assert.Equal((0, 7), (Game.Dialogs.GetPopCount(), CustomGiftManager.Instance.Trigger_id));

        GuideManager.Instance.IsGuiding = false;
        AutoPopUpManager.Instance.Initialize();
        ClientEventManager.Instance.Update(ClientEventDef.END_GUIDE);
        Assert.Equal(("CustomGiftUIDialog", 0), (Game.Dialogs.GetTopPopDialogName(), CustomGiftManager.Instance.Trigger_id));
        // The gift has been shown and its trigger is back at 0. The AFK node that came next has
        // been passed over, so the chain now waits at the third.
        Assert.IsType<FuncUnlockNode>(AutoPopUpManager.Instance.GetTop());
        Close("CustomGiftUIDialog");
        Assert.True(AutoPopUpManager.Instance.Empty());

        CustomGiftManager.Instance.OnTrigger(new() { trigger_id = 8, config = new() }); // over before the screen was free
        AutoPopUpManager.Instance.CheckPopNode();
        Assert.Equal(0, Game.Dialogs.GetPopCount());

        // from the one that waits to the last
        static IEnumerable<Type> Asked()
        {
            // The link from node to node is not public, so it is read by reflection until it is
            // null.
            var next = typeof(PopupBase).GetField("next", BindingFlags.Instance | BindingFlags.NonPublic)!;
            for (var node = AutoPopUpManager.Instance.GetTop(); node is not null; node = (PopupBase?)next.GetValue(node)) yield return node.GetType();
        }
    }

    [Fact]
    public void A_free_screen_builds_no_main_scene()
    {
        // The main scene is replaced first. Closing the last dialog then frees the screen, which
        // must not bring that scene back.
        SceneManager.Instance.ReplaceScene(Make<Plain>("loading"));
        _game.Screen.Step();
        Game.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        Close("CommonItemGetWayUIDialog");
        Assert.Null(UITemplate.Standing<MainUIScene>());
    }

    [Fact]
    public void Scenes_cover_and_replace_each_other()
    {
        UIScene a = Make<Plain>("a"), b = Make<Plain>("b"), c = Make<Plain>("c");
        SceneManager.Instance.ReplaceScene(a);
        SceneManager.Instance.PushScene(b);
        Assert.Equal((false, true, Game.Layer(LayerType.HIDE)), (a.IsShow(), b.IsShow(), a.Transform.Parent));
        // Replacing takes b away without uncovering a, which lay beneath it. Pushing c again while
        // it is on top must change nothing.
        SceneManager.Instance.ReplaceScene(c);
        SceneManager.Instance.PushScene(c);
        Assert.Equal((false, false, true, Game.Layer(LayerType.SCENE)), (a.IsShow(), b.IsShow(), c.IsShow(), c.Transform.Parent));
    }

    [Fact]
    public void Tips_lie_above_all_one_at_a_time()
    {
        UITemplate a = Make<UITemplate>("a"), b = Make<UITemplate>("b");
        FlowManager.Instance.AddFlow(a);
        FlowManager.Instance.AddMoveFlow(b);
        // The first tip still counts as shown, but its object is switched off while the second one
        // moves.
        Assert.Equal((true, false, true), (a.IsShow(), a.GameObject.Active, b.GameObject.ActiveInTree));
        _game.Screen.Run(1.2f);
        Assert.Equal(-200, b.Transform.LocalPosition.Y, 1);
        _game.Screen.Run(0.5f);
        // After 1.7 in all, the moving tip has gone back to the hidden layer by itself. The other
        // one stays until it is removed.
        Assert.Equal((false, Game.Layer(LayerType.HIDE)), (b.IsShow(), b.Transform.Parent));
        FlowManager.Instance.RemoveFlow(a, true);
        Assert.False(a.IsAlive());
    }

    /// <summary>Bars beside the game, edges that keep clear of them, and a top bar below the notch.</summary>
    [Fact]
    public void Every_shape_of_screen_shows_the_whole_game()
    {
        var page = new GameObject("page", Game.Layer(LayerType.SCENE), ui: true);
        ((RectTransform)page.Transform).Stretch();
        RectTransform left = Edge(new(0, 0.5f)), top = Edge(new(0.5f, 1)), bar = Edge(new(0.5f, 1));
        page.Add<SuitUIController>();
        var notch = new GameObject("notch", Game.Layer(LayerType.SCENE), ui: true);
        ((RectTransform)notch.Transform).Stretch();
        notch.Add<NotchAdapter>();
        var before = Places();

        // Three rounds, because a shift that adds up would pass the first: the left edge would
        // stand at 240 instead of 120 in the second.
        for (var i = 0; i < 3; i++)
        {
            Change(960, 1280);
            // The game is 720 wide here: 960 - 720 = 240 leaves 120 on each side, and 1280 - 720 =
            // 560 leaves 280 further down.
            Assert.Equal((120, 0, "mask_left mask_right 120"), (left.AnchoredPosition.X, top.AnchoredPosition.Y, Bars()));
            Change(720, 1800);
            // Two bars of 110 leave 1580 of the height of 1800. The top edge moves down by one
            // bar, rounded because the value is a float.
            Assert.Equal((0, -110, "mask_top mask_down 110"), (left.AnchoredPosition.X, MathF.Round(top.AnchoredPosition.Y), Bars()));
            Assert.Equal(-40, ((RectTransform)notch.Transform).CornerHigh.Y);
            Change(1280, 1280);
            Assert.Equal((280, "mask_left mask_right 280"), (left.AnchoredPosition.X, Bars()));
            Change(720, 1440);
            // Back at the first shape, everything has to stand exactly where it began, with no bar
            // left.
            Assert.Equal((before, ""), (Places(), Bars()));
        }

        RectTransform Edge(Vector2 anchor)
        {
            var rect = (RectTransform)new GameObject("edge", page.Transform, ui: true).Transform;
            (rect.AnchorLow, rect.AnchorHigh, rect.AnchoredPosition) = (anchor, anchor, Vector2.Zero);
            return rect;
        }

        (Vector2, Vector2, Vector3) Places() => (left.AnchoredPosition, top.AnchoredPosition, bar.Position);

        void Change(int width, int height)
        {
            Device.SetScreen(width, height);
            // Nothing tells the game of the new size, so it has to notice within this time.
            _game.Screen.Run(1.1f);
        }

        static string Bars()
        {
            var shown = new List<Image>();
            GameObject.Find("GUIRoot/ScreenFrame")!.GetAllBelow(shown);
            shown.RemoveAll(x => !x.GameObject.Name.StartsWith("mask", StringComparison.Ordinal)); // their edges
            // An anchor equal to the pivot, with no offset, puts a bar right at its border: (0,
            // 0.5) for both lays it along the left side.
            Assert.All(shown, x => Assert.Equal((Vector2.Zero, x.RectTransform.AnchorLow), (x.RectTransform.AnchoredPosition, x.RectTransform.Pivot))); // flush with the screen
            // The thickness is the shorter side of the first bar: one of 120 by 1280 is written as
            // 120.
            return shown.Count == 0 ? "" : string.Join(' ', shown.Select(x => x.GameObject.Name)) + " " + MathF.Round(Math.Min(shown[0].RectTransform.Width, shown[0].RectTransform.Height));
        }
    }

    void Close(string dialog)
    {
        // The name is checked first, so that a test stops here if another dialog has come to the
        // top.
        Assert.Equal(dialog, Game.Dialogs.GetTopPopDialogName());
        Game.Dialogs.RemovePopUp(ClosedList.Find(dialog)!);
        _game.Screen.Run(0.3f);
    }

    static T Make<T>(string name) where T : UITemplate => new GameObject(name, Game.Layer(LayerType.HIDE), ui: true).Add<T>();

    /// <summary>
    /// Adds nothing to UIScene, so the tests see only what the managers do with a scene.
    /// </summary>
    sealed class Plain : UIScene;
}
