/*
 * Builds main menu buttons by hand and checks the fold-out panel of a parent button and the text
 * of a countdown button. Make creates the object tree and fills the UIBinder map before
 * MainuiBtnHelper attaches the component that goes with the type. The parent's layout comes from
 * the table rows given to the ClientApp, together with the sizes set in Make.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Client.Tests.data.tables;
using Corvel;
using Engine;
using Xunit;
using static MainuiBtnDefine.Type;

namespace Client.Tests.game.shell;

public sealed class MainMenuTests : IDisposable
{
    /// <summary>
    /// The first row lays out the parent, opening to the left. The children carry the weights 5 and
    /// 9, which decide their order.
    /// </summary>
    readonly ClientApp _app = new(assets: Shipped.Table("cfg_mainui_btn",
        "MainMenu_welfare_parent,,RightTop,Left,0,5,7", "MainMenu_card,MainMenu_welfare_parent,,,5,0,0", "MainMenu_BattlePass,MainMenu_welfare_parent,,,9,0,0"));

    public void Dispose() => _app.Dispose();

    static MainMenuUITpl Make(MainuiBtnDefine.Type type)
    {
        // The canvas belongs to the running ClientApp, so _app must exist before a button is made.
        var root = new GameObject(type.ToString(), GameObject.Find("GUIRoot/SceneRoot/SceneCanvas")!.Transform, ui: true);
        var map = root.Add<UIBinder>().item_map;
        Part<Image>("img_background", new(10, 10));
        Part<Image>("Button_icon", new(64, 64));
        // Part can only add one component per entry; here the Image stays on the object, but the
        // map has to offer the Button.
        map["Button_icon"] = map["Button_icon"].GameObject.Add<Button>();
        Part<Label>("Text_name", new(96, 29));
        Part<Label>("Text_time", new(90, 28));
        Part<Image>("Image_red_dot", new(30, 30));
        Part<Image>("Panel_child", new(80, 88));
        // The panel is moved and scaled rather than drawn, so its entry is the RectTransform.
        map["Panel_child"] = map["Panel_child"].RectTransform;
        ((RectTransform)root.Transform).ExtraSize = new(80, 88);
        return MainuiBtnHelper.AddComponent(type, root);

        void Part<T>(string name, Vector2 size) where T : Component, new()
        {
            map[name] = new GameObject(name, root.Transform, ui: true).Add<T>();
            map[name].RectTransform.ExtraSize = size;
        }
    }

    [Fact]
    public void A_button_with_buttons_opens_and_closes()
    {
        var (parent, card, pass) = (Make(MainMenu_welfare_parent), Make(MainMenu_card), Make(MainMenu_BattlePass));
        var panel = Assert.IsAssignableFrom<IMainuiParent>(parent);
        // A parent without children hides itself; after the two are added the same call shows it.
        panel.CheckShowOrHide();
        Assert.False(parent.GameObject.Active);
        foreach (var child in new[] { card, pass })
        {
            panel.AddChild(child);
            child.Parent = panel;
        }
        panel.CheckShowOrHide();
        panel.SortShowAllChild();
        Assert.True(parent.GameObject.Active);

        MainuiBtnHelper.OpenMenuUI(parent, null);
        // the heavier one first; half a button, the margin, then button by button to the left
        Assert.Equal((true, -85, -165), (panel.IsShowing, pass.Transform.LocalPosition.X, card.Transform.LocalPosition.X));
        // Two buttons of 80 plus 12 make 172, while the height stays that of one button.
        Assert.Equal((172, 88), (parent.c_img_background.RectTransform.ExtraSize.X, parent.c_img_background.RectTransform.ExtraSize.Y));
        // Choosing a child closes the panel it sits in.
        MainuiBtnHelper.OpenMenuUI(card, null);
        Assert.False(panel.IsShowing);

        // The panel is opened again because the child's click has just closed it; a press
        // elsewhere then has to close it within one step.
        panel.Open();
        _app.Screen.Press(new Vector2(10, 10));
        _app.Step();
        Assert.Equal((false, Vector3.Zero), (panel.IsShowing, parent.c_panel_child.LocalScale));
    }

    sealed class Left(Queue<int> times) : IMainuiMenuGetTime
    {
        /// <summary>
        /// Each call uses up one value, so UpdateTime has to ask exactly once per update or the
        /// texts below shift.
        /// </summary>
        public int GetTime() => times.Dequeue();
    }

    [Fact]
    public void A_countdown_goes_on_after_its_end()
    {
        var button = Assert.IsType<MainuiMenuTimeTpl>(Make(MainMenu_newbie));
        button.Getter = new Left(new([90000, 3725, 0, -7, 10]));
        // 90000 seconds is over a day and shows only the day; 3725 is 1 h, 2 min and 5 s. Zero and
        // below show nothing, yet the later 10 must appear again.
        foreach (var text in new[] { "1DAY", "01:02:05", "", "", "00:00:10" })
        {
            button.UpdateTime();
            Assert.Equal(text, button.c_text_time.Text);
        }
    }
}
