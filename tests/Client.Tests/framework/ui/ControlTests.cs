/*
 * Tests UI controls on the scene layer of a running ClientApp: shapes, touch masks, lists, strips,
 * progress rings, floating texts and text or row animations. Each test builds its control with
 * Element, sets its fields, moves time with _app.Step or _app.Screen.Run, and then reads back
 * geometry, touches or the callbacks noted in _told. The elements hang below Page, which needs the
 * app's LayerManager, so _app has to exist first.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class ControlTests : IDisposable
{
    /// <summary>
    /// The centre of the 720 by 1440 screen, where an element made by Element stands unless it is
    /// moved.
    /// </summary>
    static readonly Vector2 Middle = new(360, 720);

    readonly ClientApp _app = new();
    readonly List<string> _told = [];

    static Transform Page => LayerManager.Instance.GetLayer(LayerType.SCENE)!;

    public void Dispose() => _app.Dispose();

    static GameObject Element(float width = 100, float height = 100, Transform? parent = null)
    {
        var made = new GameObject("element", parent ?? Page, ui: true);
        ((RectTransform)made.Transform).ExtraSize = new Vector2(width, height);
        return made;
    }

    /// <summary>
    /// A full circle has 30 segments: filled, 30 triangles share a centre and 30 rim points; as a
    /// ring, each segment takes two triangles between 30 outer and 30 inner points. Half of it is
    /// drawn as 14 segments with open ends, hence 14 + 1 rim points and the centre, or 15 pairs. A
    /// part of 0.02 is too small for one segment.
    /// </summary>
    [Theory]
    [InlineData(true, 1f, 31, 30)]
    [InlineData(false, 1f, 60, 60)]
    [InlineData(true, 0.5f, 16, 14)]
    [InlineData(false, 0.5f, 30, 28)]
    [InlineData(false, 0.02f, 0, 0)]
    public void A_circle_is_drawn_in_whole_segments(bool fill, float part, int corners, int triangles)
    {
        var circle = Element().Add<UICircleImage>();
        _app.Step();
        (circle.fill, circle.fillPercent, circle.thickness) = (fill, part, 80);
        _app.Step();

        var picture = _app.Screen.Platform.Picture!;
        // The thickness of 80 comes back as 50, half the element's width, since a ring cannot be
        // thicker than its radius.
        Assert.Equal((triangles, 50f), (picture.Items.Sum(x => x.IndexCount) / 3, circle.thickness));
        Assert.Equal(corners, picture.Items.SelectMany(x => picture.Indices.Skip(x.FirstIndex).Take(x.IndexCount)).Distinct().Count());
    }

    [Fact]
    public void A_polygon_takes_touches_inside_its_outline_alone()
    {
        var element = Element();
        element.Add<PolygonImage>();
        element.Add<PolygonCollider2D>().Points = [new(0, 50), new(50, -50), new(-50, -50)];
        _app.Step();
        // At 40 below the middle the triangle reaches 45 to each side, so 30 is inside. At 40
        // above it reaches only 5, so the same 30 is outside, though still within the element's
        // square.
        Assert.True(UiTouch.IsOverUi(Middle + new Vector2(30, -40)));
        Assert.False(UiTouch.IsOverUi(Middle + new Vector2(30, 40)));
    }

    [Fact]
    public void A_spotlight_lets_touches_on_its_target_pass_until_it_has_closed_in()
    {
        var target = Element().Add<Image>().RectTransform;
        var mask = Element(720, 1440).Add<Image>().GameObject.Add<RectMaskControl>();
        _app.Step();
        mask.SetCurTarget(target, (RectTransform)Page, null, null, new Vector2(100, 60), default, () => _told.Add("done"));
        var camera = Canvas.Of(target)!.Camera;

        _app.Screen.Run(0.3f);
        // Accepts returning true means that the mask keeps the touch. While it closes in, the
        // target's middle passes through and a point 80 to the right, beyond the target's half
        // width of 50, is kept; once "done" is told, the middle is kept too.
        Assert.Equal((false, true, 0), (mask.Accepts(Middle, camera), mask.Accepts(Middle + new Vector2(80, 0), camera), _told.Count));
        _app.Screen.Run(2);
        Assert.Equal((true, 1), (mask.Accepts(Middle, camera), _told.Count));
    }

    sealed class Tile : Component, IUITileListItemRenderer<int>
    {
        /// <summary>
        /// Fills counts the updates, so a test can tell a tile that kept its data from one that was
        /// filled again.
        /// </summary>
        public int Shows, Fills;

        public void UpdateTileListItemData(int data, int data_index) => (Shows, Fills) = (data, Fills + 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tiles_follow_the_scrolling_and_keep_their_data_while_they_are_seen(bool sideways)
    {
        var view = Element(sideways ? 500 : 100, sideways ? 100 : 500).Add<ScrollView>();
        var content = (RectTransform)Element(parent: view.Transform).Transform;
        (view.Content, view.Viewport, view.Horizontal, view.Vertical) = (content, view.RectTransform, sideways, !sideways);
        // The list gets its first tile from this child of the content.
        Element(parent: content);
        var list = new UITileListController<int, Tile>();
        list.InitTileList(view);
        list.SetDataProvider(Enumerable.Range(0, 100));
        _app.Step();

        // A view of 500 shows five lines of 100, and six when it starts in the middle of one: from
        // 50.5 to 55.5 these are 50 to 55.
        Assert.Equal(Enumerable.Range(50, 6), ScrollTo(50.5f));
        var fills = Tiles().Sum(x => x.Fills);
        Assert.Equal(Enumerable.Range(48, 6), ScrollTo(48.5f));
        Assert.Equal(Enumerable.Range(49, 6), ScrollTo(49.5f));
        // Going back to 48.5 brings in 48 and 49, going on to 49.5 brings in 54: three fills.
        // Tiles that stay in sight must not be filled again.
        Assert.Equal(fills + 3, Tiles().Sum(x => x.Fills));
        Assert.Equal(Enumerable.Range(94, 6), ScrollTo(95));
        // One coordinate is zero in either direction, so the length of the position is the
        // distance along the scrolling axis.
        Assert.All(Tiles(), x => Assert.Equal(x.Shows * 100, x.RectTransform.AnchoredPosition.Length()));
        // After all this scrolling the content still has six children, so tiles are reused and not
        // added.
        Assert.Equal(6, content.ChildCount);

        list.SetDataProvider([]);
        Assert.Equal((0, 500f), (Tiles().Count(), Math.Max(content.Width, content.Height)));

        IEnumerable<Tile> Tiles() => Below(content).Where(x => x.GameObject.Active).Select(x => x.Get<Tile>()!);

        IEnumerable<int> ScrollTo(float line)
        {
            // 100 lines less the five in view leave 95 to scroll, so line / 95 is the share
            // scrolled. The vertical position counts from the bottom, hence 1 minus it.
            view.Position = new Vector2(line / 95, 1 - line / 95);
            _app.Step();
            return Tiles().Select(x => x.Shows).Order();
        }
    }

    [Fact]
    public void A_looping_strip_turns_the_short_way_and_stops_before_locked_items()
    {
        var strip = Element().Add<ExternLoopToggleGroup>();
        (strip.spacing, strip.extraSpacing) = (100, 50);
        for (var i = 0; i < 5; i++) Element(90, 90, strip.Transform).Add<Image>();
        _app.Screen.Run(1.1f);
        strip.onItemSelected = (index, _) => _told.Add($"chosen {index}");
        strip.onLockedItemSelecting = (index, _) => _told.Add($"locked {index}");
        strip.list[3].locked = true;
        // Item 0 is chosen and stands at -25. Neighbours are 100 apart, but the gap before the
        // chosen item is 100 + 50, which puts item 4 at -175.
        Assert.Equal([-25, 75, 175, -275, -175], Places());

        _app.Screen.Tap(strip.list[4].GameObject);
        // This tap comes while the strip is still turning to item 4 and has no effect: no "chosen
        // 1" is told.
        _app.Screen.Tap(strip.list[1].GameObject);
        _app.Screen.Run(1.1f);
        // The loop is 5 * 100 + 50 = 550 long, so 275 and -275 are the same place, and the item
        // there may be on either side.
        Assert.Equal([75, 175, -275, -175, -25], Places().Select(x => x == 275 ? -275 : x));
        // From item 4 a swipe to the right asks for item 3, which is locked and leaves the strip
        // where it is; a swipe to the left then brings item 0.
        Swipe(60);
        Swipe(-60);
        Assert.Equal(["chosen 4", "locked 3", "chosen 0"], _told);
        Assert.Equal(-25, Places().First());

        IEnumerable<int> Places() => strip.list.Select(x => (int)MathF.Round(x.RectTransform.AnchoredPosition.X));

        void Swipe(float way)
        {
            _app.Screen.Press(Middle);
            _app.Step();
            _app.Screen.Move(Middle + new Vector2(way, 0));
            _app.Step();
            _app.Screen.Release();
            _app.Screen.Run(1.1f);
        }
    }

    [Fact]
    public void A_progress_fills_between_its_ends_and_turns_its_head()
    {
        var progress = Element().Add<CircularProgress>();
        var head = progress.GameObject.Add<CircularProgressRotationHeadExtension>();
        (head.head, head.dir, head.start_rotation) = (Element(), false, 180);
        (progress.min, progress.max, progress.value, progress.extesion) = (0.2f, 0.8f, 0.5f, head);
        _app.Step();
        // Halfway from 0.2 to 0.8 is 0.5. The head starts at 180 degrees and turns back by the 0.3
        // of a circle between min and there, 108 degrees, which leaves 72.
        Assert.Equal(0.5f, progress.Get<Image>()!.FillAmount, 0.001f);
        Assert.Equal(72, head.head.Transform.LocalAngles.Z, 0.5f);
    }

    [Fact]
    public void A_burst_of_texts_is_stacked_and_each_tells_of_its_end()
    {
        var hud = Element().Add<HUDText>();
        hud.tpl = Element(parent: hud.Transform).Add<Label>();
        foreach (var text in new[] { "a", "b", "c" }) hud.append(text, Color.White, () => _told.Add(text));

        // Texts appended in the same moment appear one by one, each 30 above the last: two are out
        // after 0.15 seconds, the third by 0.3.
        _app.Screen.Run(0.15f);
        Assert.Equal([0, 30], Heights());
        _app.Screen.Run(0.15f);
        Assert.Equal([0, 30, 60], Heights());
        _app.Screen.Run(1);
        hud.append("d", Color.White);
        Assert.Equal([0], Heights());
        hud.GameObject.Active = false;
        // A hidden HUD plays nothing, so the callback comes at once, without a step; a caller
        // waiting for it is not left hanging.
        hud.append("e", Color.White, () => _told.Add("e"));
        Assert.Equal(["a", "b", "c", "e"], _told);

        IEnumerable<float> Heights() => Below(hud.Transform).Where(x => x.GameObject.Active).Select(x => x.LocalPosition.Y);
    }

    static IEnumerable<Transform> Below(Transform parent) => Enumerable.Range(0, parent.ChildCount).Select(parent.Child);

    [Fact]
    public void A_follower_stands_over_its_target_and_tells_when_it_is_out_of_sight()
    {
        var follower = Element().Add<UIFollowTarget>();
        (follower.target, follower.gameCamera, follower.uiCamera) = (new GameObject("bee").Transform, new GameObject("eye").Add<Camera>(), Canvas.Of(Page)!.Camera);
        follower.OnFollowBecameVisible = seen => _told.Add($"{seen}");
        follower.target.Position = new Vector3(1.25f, 2.5f, 0);
        _app.Step();
        _app.Step();
        // One world unit is 144 units of the UI here: 1.25 gives 180 and 2.5 gives 360. At 9 the
        // target would be at 1296, far beyond the half width of 360.
        Assert.True(Vector3.Distance(new(180, 360, 0), follower.Transform.LocalPosition) < 0.1f);
        follower.target.Position = new Vector3(9, 0, 0);
        _app.Step();
        // The callback reports changes only: two steps in sight tell "True" once.
        Assert.Equal(["True", "False"], _told);
    }

    [Fact]
    public void Rows_enter_one_after_the_other()
    {
        // The fade starts at 0.5, so a row has an alpha above zero as soon as its clip plays. It
        // lasts 9 seconds, so completeAction cannot be waiting for the clips.
        const string FADE = """{ "default": "in", "clips": { "in": { "length": 9, "tracks": { ":alpha": [[0, 0.5], [9, 1]] } } }, "states": { "in": {} } }""";
        var group = Element().Add<AnimLayoutGroupAlpha>();
        var rows = Enumerable.Range(0, 4).Select(_ => Element(parent: group.Transform)).ToList();
        foreach (var row in rows)
        {
            row.Add<CanvasGroup>();
            row.Add<Animator>().Controller = AnimatorController.FromJson("fade", FADE);
            row.Add<Animation>();
        }
        // An inactive row takes no turn: the three others are in after 0.3 seconds, and the end is
        // told one interval later.
        rows[1].Active = false;
        (group.anim_next_second, group.completeAction) = (0.1f, () => _told.Add("all"));
        group.Play();

        foreach (var entered in new[] { 1, 2, 3 })
        {
            _app.Screen.Run(0.1f);
            Assert.Equal((entered, 0), (rows.Count(x => x.Active && x.Get<CanvasGroup>()!.Alpha > 0), _told.Count));
        }
        _app.Screen.Run(0.1f);
        Assert.Single(_told);
    }

    [Fact]
    public void A_typewriter_can_be_hurried_by_the_line_and_to_the_end()
    {
        var label = Element().Add<Label>();
        var typing = label.GameObject.Add<AnimTypeIn>();
        (typing.message, typing.type_delta, typing.type_in_end_callback) = ("Good day\nto you all", 0.125f, () => _told.Add("end"));
        typing.start();
        _app.Screen.Run(1.05f);
        // At 0.125 seconds a letter, 1.05 seconds would be enough for eight; one is out, so that
        // pace does not run from start().
        Assert.Equal("G", label.Text);
        typing.jump();
        _app.Step();
        // jump completes the current line with its line break and leaves the next line to be
        // typed.
        Assert.Equal("Good day\n", label.Text);
        typing.jumpToEnd();
        _app.Screen.Run(1);
        Assert.Equal((typing.message, 1), (label.Text, _told.Count));
    }
}
