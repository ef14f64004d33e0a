/*
 * Sends taps, presses, drags and pairs of fingers to buttons, gesture components and objects in
 * the world, and checks what they report. The constructor places one touchable element of 200 by
 * 200 in the middle of the screen, and each test adds to it the component it needs. Listeners
 * write to _told, so a test compares the whole sequence and notices missing as well as repeated
 * calls. A press, a move and a release each need a frame of their own to be seen, which Tap and
 * Drag provide.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class TouchTests : IDisposable
{
    static readonly Vector2 Middle = new(360, 720);

    readonly ClientApp _app = new();
    readonly List<string> _told = [];
    readonly GameObject _element;

    public TouchTests()
    {
        _element = new GameObject("element", LayerManager.Instance.GetLayer(LayerType.SCENE), ui: true);
        _element.Add<Image>().TakesTouches = true;
        (((RectTransform)_element.Transform).Width, ((RectTransform)_element.Transform).Height) = (200, 200);
        // A frame of zero length brings the element onto the screen without any time passing for
        // the test.
        _app.Step(0);
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_button_with_a_cool_down_answers_once()
    {
        _element.Add<Button>().Clicked += () => _told.Add("click");
        _element.Add<CDBehaviour>();

        Tap();
        // The second tap follows a few sixtieths later and falls into the cool-down; after 0.6
        // seconds the button answers again.
        Tap();
        Assert.Equal(["click"], _told);
        _app.Screen.Run(0.6f);
        Tap();
        Assert.Equal(["click", "click"], _told);
        _element.Active = false;
        // Hiding and showing the element ends the cool-down, so the next tap counts without a
        // wait.
        _element.Active = true;
        Tap();
        Assert.Equal(3, _told.Count);
    }

    [Theory]
    [InlineData("lifted")]
    [InlineData("moved away")]
    [InlineData("focus lost")]
    [InlineData("hidden")]
    public void A_long_press_is_told_once_and_released_once(string end)
    {
        var press = _element.Add<LongPressControll>();
        press.onDown = () => _told.Add("down");
        press.onLongPress = () => _told.Add("long");
        press.onRelease = () => _told.Add("release");

        _app.Screen.Press(Middle);
        // A press held for 0.45 seconds isn't long yet; one held for 0.95 is.
        _app.Screen.Run(0.45f);
        Assert.Equal(["down"], _told);
        _app.Screen.Run(0.5f);
        if (end == "moved away") _app.Screen.Move(default);
        if (end == "focus lost") _app.Screen.Platform.Next.Focus = false;
        if (end == "hidden") _element.Active = false;
        _app.Step();
        // The finger is lifted in the other three cases too, after the press may have ended
        // another way, and that must not bring a second release.
        _app.Screen.Release();
        _app.Screen.Run(1);
        Assert.Equal(["down", "long", "release"], _told);
    }

    [Theory]
    [InlineData(1, 0.6f, "click")]
    [InlineData(2, 0.6f, "double")]
    [InlineData(1, 0.4f, "")]
    public void Clicks_are_counted_for_half_a_second(int taps, float wait, string told)
    {
        var button = _element.Add<UIButtonEvent>();
        // A second listener for the same kind of event takes the place of the first, so "never"
        // doesn't appear.
        button.Addlisener(() => _told.Add("never"), EventPointerType.Click);
        button.Addlisener(() => _told.Add("click"), EventPointerType.Click);
        button.Addlisener(() => _told.Add("double"), EventPointerType.DubleClick);

        for (var i = 0; i < taps; i++) Tap();
        _app.Screen.Run(wait);
        Assert.Equal(told, string.Join(' ', _told));
    }

    [Fact]
    public void A_click_that_ends_a_long_press_is_none()
    {
        var button = _element.Add<UIButtonEvent>();
        button.responseOnceByPress = true;
        button.Addlisener(() => _told.Add("press"), EventPointerType.Press);
        button.Addlisener(() => _told.Add("click"), EventPointerType.Click);

        _app.Screen.Press(Middle);
        _app.Screen.Run(1.5f);
        _app.Screen.Release();
        _app.Screen.Run(0.1f);
        Assert.Equal(["press"], _told);
        // This click is told within one default step, without the half second that the test above
        // has to wait.
        Tap();
        _app.Step();
        Assert.Equal(["press", "click"], _told);
    }

    [Fact]
    public void After_a_cancelled_touch_clicks_wait_for_the_end_of_a_drag()
    {
        var events = _element.Add<UIDragEvents>();
        events.OnClickEvent += _ => _told.Add("click");
        events.OnEndDragEvent += _ => _told.Add("end");

        Tap();
        _app.Screen.Press(Middle);
        _app.Step();
        // Losing the focus cancels the touch in the middle. The finger is lifted before the focus
        // returns, so the component doesn't see an ordinary end.
        _app.Screen.Platform.Next.Focus = false;
        _app.Step();
        _app.Screen.Release();
        _app.Screen.Platform.Next.Focus = true;
        _app.Step();
        // This tap stays silent. Only a complete drag, with its "end", makes the component accept
        // clicks again, and the drag itself is no click.
        Tap();
        Assert.Equal(["click"], _told);
        Drag(new Vector2(30, 0));
        Tap();
        Assert.Equal(["click", "end", "click"], _told);
    }

    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    public void A_finger_that_hardly_moves_taps(float way, bool taps)
    {
        _app.Screen.Press(Middle);
        _app.Step();
        Assert.True(InputManager.getTouchDown() && TouchManager3D.GetTouchBegan());
        Assert.False(InputManager.getTouchClickUp());
        _app.Screen.Move(Middle + new Vector2(way, 0));
        _app.Step();
        Assert.Equal(new Vector2(way, 0), InputManager.getMoveOffset());
        _app.Screen.Release();
        _app.Step();
        Assert.Equal(taps, InputManager.getTouchClickUp());
    }

    [Fact]
    public void Two_fingers_pinch_and_the_first_still_counts_for_the_world()
    {
        Finger(1, 100, true);
        Finger(2, 200, true);
        _app.Step();
        // With two fingers down InputManager reports no single touch and no position, while
        // TouchManager3D goes on following the first finger.
        Assert.Equal((false, Vector2.Zero), (InputManager.getTouchDown(), InputManager.getScreenPosition()));
        Assert.Equal((true, new Vector2(100, 100)), (TouchManager3D.GetTouchBegan(), TouchManager3D.GetScreenPosition()));

        var distance = 100f;
        Finger(1, 90, true);
        Finger(2, 220, true);
        _app.Step();
        // The fingers stand at 90 and 220, 130 apart and 30 more than before. The call also stores
        // the new distance in its argument, so the next call compares with 130.
        Assert.Equal((30, 130), (InputManager.getScaleOffset(ref distance), distance));
        Finger(1, 100, true);
        _app.Step();
        // Finger 2 sent nothing in this frame and still counts at 220: 120 - 130 = -10.
        Assert.Equal(-10, InputManager.getScaleOffset(ref distance));
    }

    [Fact]
    public void A_touch_goes_to_the_objects_under_it_until_one_claims_it()
    {
        var camera = LayerManager.Instance.GetCamera(LayerType.SCENE)!;
        // The element would otherwise lie over the targets in the middle of the screen and take
        // the touch.
        _element.Active = false;
        for (var i = 0; i < 3; i++)
        {
            var target = new GameObject($"{i}").Add<Target>();
            (target.Told, target.Claims) = (_told, i == 1);
            target.Transform.Position = new Vector3(camera.Transform.Position.X, camera.Transform.Position.Y, i);
            target.GameObject.Add<TouchBox>();
        }
        TouchManager3D.Set3dCamera(camera);

        _app.Screen.Press(Middle);
        Check();
        _app.Screen.Move(Middle + Vector2.One);
        Check();
        _app.Screen.Release();
        Check();
        Assert.Equal(["0 began", "1 began", "0 moved", "1 moved", "0 ended", "1 ended"], _told);

        void Check()
        {
            _app.Step();
            // The touch of the current frame is read here, so it has to come after the step.
            TouchManager3D.UpdateTouchCheck();
        }
    }

    [Theory]
    [InlineData(3, 4, true)]
    [InlineData(4, 3, false)]
    public void A_swipe_coasts_after_its_release_and_leaves_upright_drags_to_what_lies_beneath(float x, float y, bool passes)
    {
        // Records drags that reach the element lying under the swipe area, which covers it
        // completely.
        var beneath = _element.Add<PointerEvents>();
        beneath.Drag = _ => _told.Add("drag");
        var above = new GameObject("above", _element.Transform, ui: true);
        above.Add<Image>().TakesTouches = true;
        ((RectTransform)above.Transform).Stretch();
        var swipe = above.Add<SwipeGestureRecognizer>();
        var ways = new List<float>();
        swipe.onSwipe = ways.Add;

        Drag(new Vector2(20, 0), release: false);
        _app.Screen.Move(Middle + new Vector2(20 + x, y));
        _app.Step();
        Assert.Equal(passes, _told.Count > 0);
        _app.Step();
        // The first 20 pixels don't appear among the swipes. Sideways movement is reported even
        // when the drag is upright, as with 3 across and 4 up, and passed on as well.
        Assert.Equal([0, x], ways);
        _app.Screen.Release();
        _app.Step();
        _app.Step();
        // After the release the last speed goes on for one step and then shrinks to nine tenths:
        // 3, 3, 2.7.
        Assert.Equal([0, x, x, x * 0.9f], ways);
    }

    /// <summary>
    /// A zero at the end has no word, so 20 is just NUMBER_2SHI, and 0 alone gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(105, "NUMBER_1BAILINGNUMBER_5")]
    [InlineData(1005, "NUMBER_1QIANNUMBER_5")]
    [InlineData(20, "NUMBER_2SHI")]
    [InlineData(0, "")]
    public void Numbers_in_words(int number, string words) => Assert.Equal(words, UIUtils.ChangerNumberToWenZi(number));

    void Tap()
    {
        _app.Screen.Press(Middle);
        _app.Step(1 / 60f);
        _app.Screen.Release();
        _app.Step(1 / 60f);
    }

    /// <summary>
    /// Uses steps of the default length, unlike Tap. Without a release the finger stays down and
    /// the caller must go on from Middle + way.
    /// </summary>
    void Drag(Vector2 way, bool release = true)
    {
        _app.Screen.Press(Middle);
        _app.Step();
        _app.Screen.Move(Middle + way);
        _app.Step();
        if (!release) return;
        _app.Screen.Release();
        _app.Step();
    }

    /// <summary>
    /// Queues a raw finger event for the next frame, at height 100. Several can be queued before
    /// one step, which is how two fingers arrive together.
    /// </summary>
    void Finger(int id, float x, bool down) => _app.Screen.Platform.Next.Fingers.Add((id, new Vector2(x, 100), down));

    sealed class Target : Component, ITouchHandler
    {
        public bool Claims;
        /// <summary>
        /// The test replaces this list with its own, so that the targets write to one list and
        /// their order can be compared.
        /// </summary>
        public List<string> Told = [];

        public bool OnTouchBegan(Vector2 screen_pt)
        {
            Told.Add(GameObject.Name + " began");
            return Claims;
        }

        public void OnTouchMoved(Vector2 screen_pt) => Told.Add(GameObject.Name + " moved");
        public void OnTouchEnded(Vector2 screen_pt) => Told.Add(GameObject.Name + " ended");
    }
}
