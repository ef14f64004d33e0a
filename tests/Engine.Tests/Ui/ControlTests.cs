/*
 * Drives toggles, buttons, sliders, scroll views and drop-downs through a headless app with
 * simulated taps and drags, and checks the state and the events that come of them. xUnit builds a
 * new instance for each test case, so the app, the page and the record of events start fresh, and
 * Dispose ends the app afterwards. Listeners write what they are told into one shared list, which
 * Heard reads and empties. Presses, moves and releases are followed by a step or a timed run
 * before their effect is checked.
 */
using System;
using System.Globalization;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class ControlTests : IDisposable
{
    /// <summary>
    /// Initializers run in textual order, so the app is up before the page is made.
    /// </summary>
    readonly HeadlessApp app = new();
    readonly Canvas page = Stage.Page(1);
    readonly List<string> heard = [];

    public void Dispose() => app.Dispose();

    string Heard()
    {
        // The text is built before the list is emptied, so a check sees just what was told since
        // the check before it.
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    /// <summary>
    /// The control sits on the same object as an Image, which is why a test can get the face from
    /// the button itself.
    /// </summary>
    T Make<T>(string name, float x = 0, float y = 0, float width = 100, float height = 50) where T : Control =>
        Stage.Put<Image>(page, name, x, y, width, height).GameObject.Add<T>();

    (Toggle A, Toggle B, ToggleGroup Group) Pair(bool allowNone = false)
    {
        var group = page.GameObject.GetOrAdd<ToggleGroup>();
        group.AllowNone = allowNone;
        Toggle a = Make<Toggle>("A"), b = Make<Toggle>("B", x: 200);
        foreach (var toggle in new[] { a, b })
        {
            // The group is joined before the listener is added, so the record holds nothing from
            // the joining.
            toggle.Group = group;
            toggle.Changed += on => heard.Add($"{toggle.GameObject.Name}({on})");
        }
        return (a, b, group);
    }

    [Fact]
    public void One_of_a_group_is_on()
    {
        var (a, b, group) = Pair();
        Assert.Null(group.Chosen);
        // Told to nobody: the record begins with A(False), which the tap on B causes through the
        // group.
        a.SetQuietly(true);
        app.Tap(b.GameObject);
        Assert.Equal("A(False), B(True)", Heard());
        // With AllowNone false the group keeps its one toggle on, so B stays on and tells its True
        // once more.
        b.On = false;
        Assert.Equal("B(True)", Heard());
        Assert.Equal((false, true), (a.On, b.On));
        // A choice made through the group switches both toggles without a word to the listeners.
        group.Choose(a);
        Assert.Equal(("", a, false), (Heard(), group.Chosen, b.On));
        group.AllowNone = true;
        app.Tap(a.GameObject);
        Assert.Equal("A(False)", Heard());
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void A_listener_may_set_the_toggle_again()
    {
        var (a, _, _) = Pair(allowNone: true);
        // The recorder from Pair was added first, so it notes True before this listener sets the
        // toggle again from inside the event. Without allowNone the group would hold A on.
        a.Changed += on => { if (on) a.On = false; };
        a.On = true;
        Assert.Equal("A(True), A(False)", Heard());
        Assert.False(a.On);
    }

    [Fact]
    public void A_button_that_is_not_interactable_takes_the_tap()
    {
        var under = Make<Button>("under");
        // Has the same place as "under" and is put later, so it lies on top and meets the tap
        // first, even while it refuses to act on it.
        var button = Make<Button>("button");
        under.Clicked = button.Clicked = () => heard.Add("click");
        button.Interactable = false;
        app.Tap(button.GameObject);
        button.Interactable = true;
        var group = page.GameObject.Add<CanvasGroup>();
        group.Interactable = false;
        app.Tap(button.GameObject);
        Assert.Equal("", Heard());
        group.Interactable = true;
        app.Tap(button.GameObject);
        // Both buttons add the same word, so a single "click" also shows that the one beneath
        // heard nothing.
        Assert.Equal("click", Heard());
    }

    [Fact]
    public void A_press_darkens_the_face_and_leaves_its_own_color()
    {
        var button = Make<Button>("button");
        var face = button.Get<Image>()!;
        face.Color = new Color(1, 0, 0);
        app.Press(new Vector2(20, 20));
        // The shade needs time to reach 0.94; 0.3 seconds are enough for it, and again for the way
        // back to white.
        app.Run(0.3f);
        Assert.Equal(0.94f, face.Shade.R, 0.001f);
        Assert.Equal(new Color(1, 0, 0), face.Color);
        app.Release();
        app.Run(0.3f);
        Assert.Equal(Color.White, face.Shade);
    }

    [Fact]
    public void A_slider_follows_the_finger()
    {
        var slider = Make<Slider>("slider", width: 200);
        var bar = Stage.Put<Image>(slider, "bar").RectTransform;
        bar.Stretch();
        slider.Changed += value => heard.Add(value.ToString("0.##", CultureInfo.InvariantCulture));
        // 50 of 200 units gives 0.25. The later move to 500 lies past the right end and is held at
        // 1.
        app.Press(new Vector2(50, 20));
        app.Step();
        app.Move(new Vector2(500, 20));
        app.Step();
        Assert.Equal("0.25, 1", Heard());
        slider.Value = 0.5f;
        Assert.Equal(100, bar.Width, 0.01f);
    }

    [Fact]
    public void Scroll_bar_and_view_move_each_other()
    {
        var view = Stage.Put<Image>(page, "view", 0, 0, 300, 300).GameObject.Add<ScrollView>();
        // The content's top is at -900 + 1200 = 300, the top of the view, so scrolling starts at
        // position 1.
        view.Content = Stage.Put<Image>(view, "content", 0, -900, 280, 1200).RectTransform;
        var bar = Stage.Put<Image>(view, "bar", 280, 0, 20, 300).GameObject.Add<ScrollBar>();
        var handle = Stage.Put<Image>(bar, "handle").RectTransform;
        handle.Stretch();
        // Switching off and on enables the view again, now with its content, bar and handle in
        // place.
        view.GameObject.Active = false;
        view.GameObject.Active = true;
        app.Step();
        // The window shows 300 of 1200 units, so the handle takes a quarter of the 300 high bar,
        // 75. Its lower edge then stands at 300 - 75 = 225.
        Assert.Equal((1f, 75f), (view.Position.Y, handle.Height));
        Assert.Equal(225, handle.LocalPosition.Y + handle.Rect.Y - bar.RectTransform.Rect.Y, 0.01f);
        app.Press(new Vector2(290, 290));
        app.Step();
        // From 290 to 65 is 225 down, the whole free way of the handle, so the view goes from 1 to
        // 0.
        app.Move(new Vector2(290, 65));
        app.Step();
        Assert.Equal(0, view.Position.Y, 0.001f);
        view.Position = new Vector2(0, 0.5f);
        Assert.Equal(0.5f, bar.Value, 0.001f);
    }

    [Fact]
    public void A_view_gives_way_at_its_end_springs_back_and_follows_a_shorter_content()
    {
        var view = Stage.Put<Image>(page, "view", 0, 0, 300, 300).GameObject.Add<ScrollView>();
        view.Content = Stage.Put<Image>(view, "content", 0, -900, 300, 1200).RectTransform;
        var top = view.Content.LocalPosition.Y;
        app.Press(new Vector2(100, 200));
        app.Step();
        // The finger goes 100 down while the content is already at its top, so the content follows
        // by a part of that, 20 to 60.
        app.Move(new Vector2(100, 100));
        app.Step();
        Assert.InRange(view.Content.LocalPosition.Y, top - 60, top - 20);
        app.Release();
        app.Run(1);
        Assert.Equal(top, view.Content.LocalPosition.Y, 0.01f);
        // The spring back must also have ended, not just have come near its goal.
        Assert.Equal(0, Engine.Motion.Count);
        view.Position = Vector2.Zero;
        // With the pivot on the upper edge, LocalPosition.Y is the place of that edge and can be
        // compared with the window's top.
        view.Content.Pivot = new Vector2(0, 1);
        // Content of 200 is shorter than the window of 300: it must come up from the far end and
        // rest at the top, which counts as position 1.
        view.Content.Height = 200;
        app.Run(1);
        Assert.Equal(view.Viewport?.Rect.Top ?? view.RectTransform.Rect.Top, view.Content.LocalPosition.Y, 0.01f);
        Assert.Equal(1, view.Position.Y);
    }

    /// <summary>
    /// At 1000 there is plenty of room beneath the control; at 40 there are just 40 units, so the
    /// list has to open upwards.
    /// </summary>
    [Theory]
    [InlineData(1000, "below")]
    [InlineData(40, "above")]
    public void A_drop_down_opens_where_there_is_room(float y, string where)
    {
        var choice = Make<DropDown>("choice", 100, y, 200, 60);
        Stage.Put<Label>(choice, "caption", 0, 0, 200, 60);
        choice.Options.AddRange(["one", "two", "three"]);
        choice.SetQuietly(1);
        choice.Changed += index => heard.Add($"{index}");
        Assert.Equal("two", choice.Caption);
        app.Tap(choice.GameObject);
        var options = Options();
        Assert.Equal(["one", "two", "three"], options.Select(x => x.Get<Label>()!.Text));
        Assert.Equal(where == "below", options[0].Transform.Position.Y < choice.Transform.Position.Y);
        // The label's parent is the option itself, which is what takes the tap.
        app.Tap(options[2].Transform.Parent!.GameObject);
        Assert.Equal(("2", "three"), (Heard(), choice.Transform.Child(0).Get<Label>()!.Text));
        Assert.Empty(Options());

        app.Tap(choice.GameObject);
        // This point is outside the control and its list in both cases, so the press closes the
        // list and leaves the choice at 2.
        app.Press(new Vector2(600, 700));
        app.Step();
        app.Release();
        app.Step();
        Assert.Empty(Options());
        Assert.Equal("", Heard());
        // A caption set by hand replaces the shown text but not the index.
        choice.Caption = "Sort by";
        Assert.Equal((2, "Sort by"), (choice.Index, choice.Transform.Child(0).Get<Label>()!.Text));

        // Searches what is drawn at the moment of the call, so a closed list gives an empty
        // result.
        List<GameObject> Options() => [.. app.Drawn.Where(x => x.Name == "caption" && x.Transform.Parent!.GameObject.Name == "option")];
    }
}
