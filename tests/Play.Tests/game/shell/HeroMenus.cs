/*
 * Drives the hero page of a game without a server and checks its menu buttons: that they fit
 * screens of several shapes, have icons of their own, light their parents, and that a page left
 * behind slides away. xUnit builds a new instance, and with it a new Game, for each test case and
 * disposes it afterwards. Scene, Page and Button look the page up on each read, so a test calls
 * Home before it uses them. Overlap and AssertOnScreen both judge by the screen rectangle that Box
 * works out.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;
using static MainuiBtnDefine.Type;

namespace Play.Tests;

/// <summary>The hero page on the day on which everything is open.</summary>
public sealed class HeroMenus : IDisposable
{
    readonly Game _game = new(server: false);

    static MainUIScene Scene => UITemplate.Standing<MainUIScene>()!;
    static MainPageHeroUITpl Page => Scene.GetPage<MainPageHeroUITpl>(FunctionType.HERO)!;
    static IEnumerable<MainuiBtnConfig> Rows => MainuiBtnConfig.ConfigMap.Values;

    public void Dispose() => _game.Dispose();

    static MainMenuUITpl Button(MainuiBtnDefine.Type type) => Game.Element(Page, $"{type}").Get<MainMenuUITpl>()!;

    /// <summary>On the screen, a little smaller: neighbours may touch.</summary>
    static (Vector2 Low, Vector2 High) Box(Component part)
    {
        var rect = part.RectTransform.Rect;
        // One unit comes off each side before the conversion to the screen: a 100 by 60 rect has
        // the half size (49, 29) and is measured as 98 by 58.
        var half = new Vector2(rect.Width, rect.Height) / 2 - Vector2.One;
        return (Corner(rect.Center - half), Corner(rect.Center + half));

        Vector2 Corner(Vector2 at) => LayerManager.Instance.GetCamera(LayerType.SCENE)!.WorldToScreen(part.Transform.ToWorld(new Vector3(at, 0)));
    }

    /// <summary>
    /// Boxes overlap only if each begins before the other ends on both axes. With x from 0 to 10
    /// and from 5 to 15, but y from 0 to 10 and from 20 to 30, the test 20 &lt; 10 fails and they
    /// are apart.
    /// </summary>
    static bool Overlap(Component a, Component b) =>
        Vector2.LessThanAll(Box(a).Low, Box(b).High) && Vector2.LessThanAll(Box(b).Low, Box(a).High);

    static void AssertOnScreen(Component part) => Assert.True(
        Vector2.GreaterThanOrEqualAll(Box(part).Low, Vector2.Zero) && Vector2.LessThanOrEqualAll(Box(part).High, new(Device.ScreenWidth, Device.ScreenHeight)),
        part.GameObject.Path);

    [Theory]
    [InlineData(720, 1440)]
    [InlineData(960, 1280)]
    [InlineData(720, 1280)]
    [InlineData(720, 1800)]
    public void All_buttons_have_room(int width, int height)
    {
        Device.SetScreen(width, height);
        ScreenChangeController.Instance.OnChange();
        _game.Home();
        // The fullest page is the one measured, so each row's button is switched on whatever its
        // feature says.
        foreach (var row in Rows) Page.MainuiBtnSetActiveIfNeeded(row.type, true);
        _game.Screen.Run(2);

        string[] others = ["Main_Task", "Button_func_preview", "Button_fashion", "Button_chest", "Button_level", "Button_delegate", "Button_upgrade_title", "Panel_function"];
        var slots = new List<EquipmentItemUITpl>();
        Page.GameObject.GetAllBelow(slots);
        List<Component> parts = [.. Rows.Where(x => x.locate != MainuiBtnDefine.Locate.None).Select(x => Button(x.type)), .. others.Select(x => Game.Element(Page, x)), .. slots];
        parts.ForEach(AssertOnScreen);
        // Each part meets only those after it, so a pair is reported once: four parts make 3 + 2 +
        // 1 = 6 comparisons.
        Assert.Empty(parts.SelectMany((a, i) => parts.Skip(i + 1).Where(b => Overlap(a, b)).Select(b => $"{a.GameObject.Name} on {b.GameObject.Name}")));

        foreach (var parent in Rows.Select(x => Button(x.type)).OfType<MainuiMenuParentTpl>())
        {
            parent.Open();
            AssertOnScreen(parent.c_img_background);
        }
    }

    [Fact]
    public void Every_button_has_its_own_face_and_waits_for_its_feature()
    {
        _game.Home();
        // Skip(1) drops the lowest value of the enum. The others must match the sorted rows one
        // for one, so a missing row fails as well as a doubled one.
        Assert.Equal(Enum.GetValues<MainuiBtnDefine.Type>().Skip(1), Rows.Select(x => x.type).Order());
        var buttons = Rows.Where(x => x.type != MainMenu_newbie_welfare).Select(x => Button(x.type)).ToList(); // one gift, in two places
        Assert.Distinct(buttons.Select(x => x.GetIcon()));
        Assert.All(buttons, x => Assert.NotEmpty(x.GetName()));
        Assert.All(buttons.Where(x => x is { Entry: null } and not IMainuiParent), x => Assert.False(x.GameObject.Active));
    }

    [Fact]
    public void A_folded_menu_shows_what_is_in_it_in_turn()
    {
        _game.Home();
        foreach (var child in new[] { MainMenu_mall, MainMenu_card, MainMenu_BattlePass }) Page.MainuiBtnSetActiveIfNeeded(child, true);
        var shown = new List<Sprite?>();
        for (var i = 0; i < 3; i++)
        {
            _game.Screen.Run(15.1f);
            shown.Add(Button(MainMenu_welfare_parent).GetIcon());
        }
        // Three looks may show the same icon twice, so only the distinct ones count. False sorts
        // before true, which puts the card first whichever icon the turn began with.
        Assert.Equal([Button(MainMenu_card).GetIcon(), Button(MainMenu_BattlePass).GetIcon()], shown.Distinct().OrderBy(x => x == Button(MainMenu_BattlePass).GetIcon()));
    }

    [Fact]
    public void A_parent_is_lit_by_the_children_that_are_shown()
    {
        _game.Home();
        Page.MainuiBtnSetActiveIfNeeded(MainMenu_survey, true);
        foreach (var child in Rows.Where(x => x.IsChild).Select(x => Button(x.type)))
        {
            if (child.c_image_red_dot.Get<RedDot>() is not { } badge) continue;
            var above = ((MainMenuUITpl)child.Parent!).c_image_red_dot;
            Page.MainuiBtnSetActiveIfNeeded(child.Menu_Type, true);
            badge.SetActive(true, true);
            Assert.True(above is { Enabled: true, GameObject.ActiveInTree: true }, $"{child.Menu_Type}");
            // The badge itself stays lit here. Only its button is hidden, so the parent has to go
            // dark because of what is shown, not because the badge changed.
            Page.MainuiBtnSetActiveIfNeeded(child.Menu_Type, false);
            Assert.False(above is { Enabled: true, GameObject.ActiveInTree: true }, $"{child.Menu_Type}");
        }
    }

    /// <summary>
    /// A slide is taken to be under way as long as a ScreenStill exists below the page view.
    /// </summary>
    static bool Fades => Scene.c_page_view.GameObject.GetBelow<ScreenStill>() is not null;

    [Fact]
    public void The_page_that_is_left_slides_off_the_next_one_and_is_gone()
    {
        _game.Home();
        _game.Screen.Run(2);
        Scene.ShowPage(FunctionType.HOME);
        Assert.Equal(Vector2.Zero, Scene.GetPage<UITemplate>(FunctionType.HOME)!.Rect_Transform.AnchoredPosition);
        Assert.True(Fades);
        _game.Screen.Run(0.1f);
        // Three changes without a frame between them, begun while the first slide is still
        // running: none of them may leave a still behind.
        foreach (var page in new[] { FunctionType.HERO, FunctionType.HOME, FunctionType.HERO }) Scene.ShowPage(page);
        _game.Screen.Run(1);
        Assert.False(Fades);
    }
}
