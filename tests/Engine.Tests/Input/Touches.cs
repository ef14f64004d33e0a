/*
 * Plays fingers, mouse button, wheel and focus into a headless app and checks which handlers hear
 * what. A test builds boxes on the page, sets the input for the next frame with Press, Move,
 * Release or Platform.Next, and calls Step to have it handled. Ears on the boxes write the events
 * as name and step into the shared list heard, which Heard returns and empties. An expected string
 * therefore covers what came since the last call, in order.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Inputs;

public sealed class TouchTests : IDisposable
{
    readonly HeadlessApp app = new();
    /// <summary>
    /// Fields are set in the order they are written, so the page is made when the app already
    /// exists.
    /// </summary>
    readonly Canvas page = Stage.Page(1);
    readonly List<string> heard = [];

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Clears the list instead of replacing it, because the ears hold on to the same one.
    /// </summary>
    string Heard()
    {
        var all = string.Join(" ", heard);
        heard.Clear();
        return all;
    }

    /// <summary>Writes down what it hears.</summary>
    sealed class Ear : Component, IPointerHandler
    {
        public List<string>? Heard;
        public PointerKinds Kinds = PointerKinds.Press | PointerKinds.Click;
        PointerKinds IPointerHandler.Handles => Kinds;
        void IPointerHandler.OnPointer(PointerEvent e) => Heard!.Add($"{GameObject.Name}.{e.Step}");
    }

    /// <summary>
    /// Runs a delegate in the frame itself, to see what holds at that moment and not just after the
    /// step.
    /// </summary>
    sealed class Watch : Component
    {
        public Action? Step;
        protected override void EachFrame() => Step?.Invoke();
    }

    /// <summary>
    /// Heard is filled in after Add, so an ear must come from here before the first event reaches
    /// it.
    /// </summary>
    Ear Listen(Component at, PointerKinds kinds = PointerKinds.Press | PointerKinds.Click)
    {
        var ear = at.GameObject.Add<Ear>();
        (ear.Heard, ear.Kinds) = (heard, kinds);
        return ear;
    }

    Image Box(string name, float x, float y, float width, float height, Component? parent = null) => Stage.Put<Image>(parent ?? page, name, x, y, width, height);

    ScrollView Scroller(string name, Component parent, float width, float height, bool sideways)
    {
        var view = Box(name, 0, 0, 300, 300, parent).GameObject.Add<ScrollView>();
        // Puts the upper edge of the content at the upper edge of the view: a height of 900 gives
        // y = -600. Position.Y is then 1, and scrolling down makes it smaller.
        view.Content = Box($"{name}.content", 0, 300 - height, width, height, view).RectTransform;
        (view.Horizontal, view.Vertical) = (sideways, !sideways);
        return view;
    }

    /// <summary>
    /// The limit lies between 9 and 10 pixels. The button sits at 600 in a content that starts at
    /// -600, so it covers 0 to 290 on the page and the press at 100 hits it.
    /// </summary>
    [Theory]
    [InlineData(9, "b.Down b.Enter b.Up b.Click", false)]
    [InlineData(10, "b.Down b.Enter b.Up", true)]
    public void A_press_that_becomes_a_drag_never_clicks(int pixels, string expected, bool scrolls)
    {
        var view = Scroller("list", page, 300, 900, sideways: false);
        Listen(Box("b", 50, 600, 200, 290, view.Content));
        app.Press(new Vector2(100, 100));
        app.Step();
        app.Move(new Vector2(100, 100 + pixels));
        app.Step();
        // When the view takes over the drag, the button gets its Up in that same step, not at the
        // release.
        Assert.Equal(scrolls, heard.Contains("b.Up"));
        Assert.Equal(scrolls, view.Position.Y < 1);
        app.Release();
        app.Step();
        Assert.Equal(expected, Heard());
    }

    [Fact]
    public void Selected_changes_at_the_press_and_the_click_comes_at_the_release()
    {
        var entry = Box("entry", 0, 0, 100, 100).GameObject.Add<Button>();
        var icon = Box("icon", 0, 0, 50, 50, entry);
        entry.Interactable = false;
        entry.Clicked += () => heard.Add("click");
        var watch = page.GameObject.Add<Watch>();
        app.Step();
        // Set after the first step, so that frame is not written down. From here on each frame
        // adds the name of what is selected, or "-" for nothing.
        watch.Step = () => heard.Add(UiTouch.Selected?.Name ?? "-");
        app.Press(new Vector2(20, 20));
        app.Step();
        app.Release();
        app.Step();
        // The press hits the icon, yet its parent, the button, is selected. Switched off for
        // interaction it can still be selected but does not click.
        Assert.Equal("entry entry", Heard());
        entry.Interactable = true;
        app.Press(new Vector2(20, 20));
        app.Step();
        Assert.Equal("entry", Heard());
        app.Release();
        app.Step();
        // The click stands before the name, since pointers are handled before EachFrame runs.
        Assert.Equal("click entry", Heard());
        app.Press(new Vector2(400, 400));
        app.Step();
        Assert.Equal("-", Heard());
    }

    [Fact]
    public void All_enabled_handlers_of_the_nearest_object_hear_and_nobody_above()
    {
        var parent = Box("parent", 0, 0, 300, 300);
        Listen(parent);
        var button = Box("b", 0, 0, 100, 100, parent).GameObject.Add<Button>();
        button.Clicked += () => heard.Add("clicked");
        button.GameObject.Add<PointerEvents>().Click += _ => heard.Add("tapped");
        app.Tap(button.GameObject);
        Assert.Equal("clicked tapped", Heard());
        button.Enabled = false;
        app.Tap(button.GameObject);
        // The switched-off button no longer takes the press, so that goes to the parent, while the
        // click still finds PointerEvents on the nearer object. The parent therefore gets no
        // Click.
        Assert.Equal("parent.Down parent.Enter tapped parent.Up", Sorted());
        button.Get<PointerEvents>()!.Enabled = false;
        app.Tap(button.GameObject);
        Assert.Equal("parent.Down parent.Enter parent.Up parent.Click", Heard());

        // Press and click are looked for apart: the order between the two objects does not matter here.
        string Sorted() => string.Join(" ", Heard().Split(' ').OrderBy(x => "parent.Down parent.Enter tapped parent.Up".IndexOf(x, StringComparison.Ordinal)));
    }

    [Fact]
    public void Leaving_and_coming_back_is_told_and_only_the_same_handler_clicks()
    {
        Listen(Box("a", 0, 0, 100, 100));
        Listen(Box("b", 100, 0, 100, 100));
        app.Press(new Vector2(95, 50));
        app.Step();
        app.Move(new Vector2(101, 50));
        app.Step();
        app.Move(new Vector2(99, 50));
        app.Step();
        // The boxes meet at x = 100. At 101 the finger is over b, but b hears nothing, as the
        // press belongs to a.
        Assert.Equal("a.Down a.Enter a.Exit a.Enter", Heard());
        app.Move(new Vector2(101, 50));
        app.Release();
        app.Step();
        // Move and release fall into one step: a hears that it was left and then Up, but no click,
        // because the finger ended over b.
        Assert.Equal("a.Exit a.Up", Heard());
        app.Move(new Vector2(50, 50));
        app.Step();
        Assert.Equal("", Heard());
    }

    /// <summary>
    /// The finger goes left by x and up by y; the larger part decides which view takes the drag.
    /// </summary>
    [Theory]
    [InlineData(30, 4, "row")]
    [InlineData(4, 30, "list")]
    public void Nested_views_take_the_drags_along_their_own_axis(int x, int y, string moved)
    {
        var outer = Scroller("list", page, 300, 900, sideways: false);
        var inner = Scroller("row", outer.Content, 900, 300, sideways: true);
        inner.RectTransform.AnchoredPosition = new Vector2(0, 600);
        app.Press(new Vector2(150, 150));
        app.Step();
        app.Move(new Vector2(150 - x, 150 + y));
        app.Step();
        Assert.Equal(moved == "list", outer.Position.Y < 1);
        Assert.Equal(moved == "row", inner.Position.X > 0);
        // Once it has begun, a drag stays where it is.
        app.Move(new Vector2(150 - y * 3, 150 + x * 3));
        // The direction is now turned round: after 30 sideways and 4 up it stands at 12 sideways
        // and 90 up, and still the list must not move.
        app.Step();
        Assert.Equal(moved == "list", outer.Position.Y < 1);
        app.Platform.Next.Wheel = -1;
        app.Step();
        // The row scrolls sideways, so the wheel above it passes on to the list. This tells
        // something new in the "row" case, where the list had not moved yet.
        Assert.True(outer.Position.Y < 1);
    }

    [Fact]
    public void A_drag_of_its_own_ends_with_up_and_no_click()
    {
        Listen(Box("a", 0, 0, 300, 300), PointerKinds.Press | PointerKinds.Click | PointerKinds.Drag);
        app.Press(new Vector2(50, 50));
        app.Step();
        app.Move(new Vector2(80, 50));
        app.Step();
        app.Release();
        app.Step();
        // A handler that takes drags itself keeps its press during the drag: Up comes at the
        // release, just before DragEnd.
        Assert.Equal("a.Down a.Enter a.DragBegin a.Drag a.Up a.DragEnd", Heard());
    }

    [Fact]
    public void Loss_of_focus_cancels()
    {
        var told = new List<bool>();
        App.FocusChanged += told.Add;
        Listen(Box("a", 0, 0, 300, 300));
        app.Press(new Vector2(50, 50));
        app.Step();
        app.Platform.Next.Focus = false;
        app.Step();
        app.Platform.Next.Focus = false;
        app.Move(new Vector2(52, 52));
        app.Step();
        app.Release();
        app.Platform.Next.Focus = true;
        app.Step();
        // Cancel stands in place of Up and Click, and the rest of that touch is not heard. The
        // second loss of focus is not told again.
        Assert.Equal("a.Down a.Enter a.Cancel", Heard());
        Assert.Equal([false, true], told);
        app.Press(new Vector2(50, 50));
        app.Step();
        Assert.Equal("a.Down a.Enter", Heard());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the system presses the button along with a finger on glass, and lets go later
    public void A_press_shorter_than_a_frame_is_spread_over_two(bool button)
    {
        Listen(Box("a", 0, 0, 300, 300));
        // Down and up of the same finger reach the platform before one step. The release is held
        // back a frame, so that code looking once a frame sees both phases; Single also proves
        // that the button makes no second touch.
        app.Platform.Next.Fingers.Add((0, new Vector2(50, 50), true));
        app.Platform.Next.Fingers.Add((0, new Vector2(50, 50), false));
        app.Platform.Next.Pointer = new Vector2(50, 50);
        app.Platform.Next.Left = button;
        Assert.Empty(Input.Touches);
        app.Step();
        Assert.Equal((TouchPhase.Began, true, true), (Input.Touches.Single().Phase, Input.Pressed, Input.Held));
        app.Release();
        app.Step();
        Assert.Equal((TouchPhase.Ended, false, false), (Input.Touches.Single().Phase, Input.Pressed, Input.Held));
        app.Step();
        Assert.Empty(Input.Touches);
        Assert.Equal("a.Down a.Enter a.Up a.Click", Heard());
    }

    [Fact]
    public void Two_fingers_press_two_buttons()
    {
        Listen(Box("a", 0, 0, 100, 100));
        Listen(Box("b", 200, 0, 100, 100));
        app.Press(new Vector2(50, 50));
        app.Platform.Next.Fingers.Add((1, new Vector2(250, 50), true));
        app.Step();
        Assert.Equal(2, Input.Touches.Count);
        app.Step();
        app.Platform.Next.Fingers.Add((1, new Vector2(250, 50), false));
        app.Step();
        Assert.Equal("a.Click a.Down a.Enter b.Click b.Down b.Enter b.Up", Finish());

        // The order between two fingers is left open, so the events are sorted, with the a.Up of
        // the last release taken out first.
        string Finish()
        {
            app.Release();
            app.Step();
            heard.Remove("a.Up");
            return string.Join(" ", Heard().Split(' ').Order());
        }
    }

    [Fact]
    public void A_mirrored_finger_makes_two_of_one()
    {
        app.Platform.Next.Mirrors = true;
        app.Press(new Vector2(100, 200));
        app.Step();
        app.Move(new Vector2(110, 200));
        app.Step();
        // The second finger is the first one turned about the middle of the 720 by 1440 screen:
        // 720 - 110 = 610 and 1440 - 200 = 1240.
        Assert.Equal([(0, new Vector2(110, 200)), (1, new Vector2(610, 1240))], Input.Touches.Select(x => (x.Id, x.Position)));
        app.Platform.Next.Mirrors = false;
        app.Step();
        // A touch that ends is still listed for one step, so it takes two until a single one is
        // left.
        app.Step();
        Assert.Equal(0, Input.Touches.Single().Id);
    }

    [Fact]
    public void A_tap_by_code_reaches_the_first_click_handler_below()
    {
        var panel = Box("panel", 0, 0, 300, 300);
        Listen(Box("hidden", 0, 0, 100, 100, panel)).GameObject.Active = false;
        Listen(Box("a", 0, 0, 100, 100, panel));
        // Works without a step: the whole row of events has been sent when Click returns. The
        // hidden box comes first but is passed over, and clicked directly it gives false.
        Assert.True(UiTouch.Click(panel.GameObject));
        Assert.Equal("a.Down a.Enter a.Up a.Click", Heard());
        Assert.False(UiTouch.Click(panel.Transform.Child(0).GameObject));
    }

    [Fact]
    public void A_press_whose_button_goes_away_ends_in_peace()
    {
        var a = Listen(Box("a", 0, 0, 100, 100));
        // Moved to the front of its siblings it lies below a, so a takes the press. Once a is
        // destroyed, the release must not go to this box instead.
        Listen(Box("under", 0, 0, 100, 100)).Transform.ToFirst();
        app.Press(new Vector2(50, 50));
        app.Step();
        a.GameObject.Destroy();
        app.Release();
        app.Step();
        Assert.Equal("a.Down a.Enter", Heard());
    }
}
