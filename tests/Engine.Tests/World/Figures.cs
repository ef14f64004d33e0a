/*
 * Checks figures that are built from a JSON rig and pictures cut out of one drawing. Cut supplies
 * a part's sprite by name, or null to leave it out, and the builder joins the sprites to a tree of
 * joints. Boxes turns the drawn corners back into the drawing's pixels, so the results can be held
 * against the cuts in Parts. The tests turn, swap, clone and mirror figures and place one between
 * the images of a page.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.World;

public sealed class FigureTests : IDisposable
{
    // Body and arm are drawn on a canvas of 200 x 200 and cut out; the weapon lies between them.
    const string Rig = """
        { "canvas": [200, 200], "origin": [0, -20], "ground": 160, "drawOrder": [
          { "part": "body", "pivot": [100, 100] },
          { "part": "weapon", "pivot": [140, 80], "parent": "arm" },
          { "part": "arm", "pivot": [120, 90], "parent": "body" },
          { "part": "face", "pivot": [100, 60], "parent": "body" } ],
          "poses": { "hurt": { "swap": { "face": "face-hurt" } } } }
        """;

    /// <summary>
    /// Cut and pivot are both in pixels of the 200 x 200 canvas, y down. The pivots repeat those of
    /// the rig and must be changed together with them.
    /// </summary>
    static readonly Dictionary<string, (Rect Cut, Vector2 Pivot)> Parts = new()
    {
        ["body"] = (new Rect(80, 50, 40, 90), new Vector2(100, 100)),
        ["arm"] = (new Rect(110, 80, 40, 20), new Vector2(120, 90)),
        ["weapon"] = (new Rect(130, 10, 10, 80), new Vector2(140, 80)),
        ["face"] = (new Rect(90, 50, 20, 20), new Vector2(100, 60)),
        ["face-hurt"] = (new Rect(88, 50, 24, 20), new Vector2(100, 60)),
    };

    readonly HeadlessApp app = new();
    readonly Texture paper = Stage.Paper(256, 256);

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Turns the pivot into a fraction of the cut with y up. For the arm this is (120 - 110) / 40 =
    /// 0.25 and 1 - (90 - 80) / 20 = 0.5.
    /// </summary>
    Sprite? Cut(string name) => !Parts.TryGetValue(name, out var part) ? null
        : new Sprite(name, paper, part.Cut, new Vector2((part.Pivot.X - part.Cut.X) / part.Cut.Width, 1 - (part.Pivot.Y - part.Cut.Y) / part.Cut.Height), default, 1);

    /// <summary>Boxes in the drawing's own pixels, y down, in draw order.</summary>
    List<Rect> Boxes(Camera camera)
    {
        var corners = app.Corners();
        var found = new List<Rect>();
        for (int i = 0; i < corners.Length; i += 4)
        {
            // Corners come in fours, and the first and third are opposite. They are not sorted, so
            // a mirrored or turned part gets a negative width or height.
            Vector3 low = camera.ScreenToWorld(corners[i]), high = camera.ScreenToWorld(corners[i + 2]);
            // Undoes the builder's placing: 100 pixels to a unit, x from the canvas's middle, y up
            // from the ground at 160. The body's top at 1.1 units becomes 160 - 110 = 50.
            var box = new Rect(low.X * 100 + 100, 160 - high.Y * 100, (high.X - low.X) * 100, (high.Y - low.Y) * 100);
            found.Add(new Rect(MathF.Round(box.X, 2), MathF.Round(box.Y, 2), MathF.Round(box.Width, 2), MathF.Round(box.Height, 2)));
        }
        return found;
    }

    [Fact]
    public void Parts_at_rest_rebuild_the_drawing_and_turn_at_their_joints()
    {
        var camera = Stage.Eye(0);
        var figure = new RigBuilder(Rig).Build("hero", Cut);
        app.Step();
        var still = Boxes(camera);
        // The rig's draw order, not its tree: the weapon comes before the arm that carries it.
        var drawn = ((string[])["body", "weapon", "arm", "face"]).Select(x => Parts[x].Cut);
        Assert.Equal(drawn, still.Where(x => x.Width > 0));

        figure.Transform.FindDeep("arm")!.LocalAngles = new Vector3(0, 0, 180);
        app.Step();
        var turned = Boxes(camera);
        // Half a turn about the joint at 120, 90 takes the lower left corner from 110, 100 to 130,
        // 80 and the upper right from 150, 80 to 90, 100. Read as low and high, these give
        // negative sizes.
        Assert.Equal(new Rect(90 + 40, 80 + 20, -40, -20), turned[2]);
        Assert.Equal(still[0], turned[0]);

        figure.Transform.FindDeep("arm")!.LocalAngles = Vector3.Zero;
        figure.Transform.FindDeep("face")!.GameObject.Active = false;
        figure.Transform.FindDeep("face-hurt")!.GameObject.Active = true;
        app.Step();
        Assert.Equal(Parts["face-hurt"].Cut, Boxes(camera).Last(x => x.Width > 0));
    }

    /// <summary>Degrees about y, and how wide the body is drawn; below 0 mirrored.</summary>
    [Theory]
    [InlineData(0, 40)]
    [InlineData(60, 20)]
    [InlineData(80, 10)]
    [InlineData(90, 10)]
    [InlineData(100, -10)]
    [InlineData(180, -40)]
    public void A_turning_figure_never_disappears(float degrees, float width)
    {
        var camera = Stage.Eye(0);
        var figure = new RigBuilder(Rig).Build("hero", x => x == "body" ? Cut(x) : null);
        // The width shrinks with the cosine but not below a quarter: 40 becomes 20 at 60 degrees
        // and stays at 10 from 80 to 90. Beyond that the sign turns.
        figure.Get<Figure>()!.Narrowest = 0.25f;
        figure.Transform.LocalAngles = new Vector3(0, degrees, 0);
        app.Step();
        Assert.Equal(width, Boxes(camera)[0].Width, 1);
        // The joints follow the true cosine without that limit. The arm's lies 20 pixels or 0.2
        // units beside the middle, though the arm has no picture here.
        Assert.Equal(MathF.Cos(degrees * MathF.PI / 180) * 0.2f, figure.Transform.FindDeep("arm")!.Position.X, 3);
    }

    [Fact]
    public void Skins_can_be_exchanged_and_lie_between_each_others_pictures()
    {
        var camera = Stage.Eye(0);
        var rig = new RigBuilder(Rig);
        var figure = rig.Build("hero", x => x is "body" or "arm" ? Cut(x) : null);
        // The weapon is added last, yet must be drawn between body and arm, which belong to
        // another skin.
        var weapon = rig.AddSkin(figure, "weapon", x => x == "weapon" ? Cut(x) : null);
        app.Step();
        Assert.Equal([Parts["body"].Cut, Parts["weapon"].Cut, Parts["arm"].Cut], Boxes(camera));

        var copy = figure.Clone();
        // With the first figure off, only the copy is drawn.
        figure.Active = false;
        copy.GetAllBelow(new List<FigureSkin>());
        // One unit is 100 pixels. The copy's weapon moves along only if its skin follows the
        // copy's own joints and not those of the first figure.
        copy.Transform.FindDeep("arm")!.LocalPosition += Vector3.UnitX;
        app.Step();
        var moved = Boxes(camera);
        Assert.Equal(Parts["weapon"].Cut.X + 100, moved[1].X);
        Assert.Equal(Parts["body"].Cut, moved[0]);

        copy.Transform.Find("skins/weapon")!.GameObject.Destroy();
        app.Step();
        Assert.Equal(2, Boxes(camera).Count);
        // Bind gives 1 for a figure that has the weapon's joint and 0 for an object without
        // joints.
        Assert.Equal(1, weapon.Bind(figure.Transform));
        Assert.Equal(0, weapon.Bind(new GameObject("stone").Transform));
    }

    [Fact]
    public void A_unit_that_turns_to_the_left_mirrors_its_figure_and_bind_points()
    {
        var unit = new GameObject("unit");
        var node = new GameObject("node", unit.Transform).Transform;
        node.SideOn = true;
        var hand = new GameObject("hand", node).Transform;
        hand.LocalPosition = new Vector3(0.5f, 0, 0);
        unit.Transform.Rotation = Turn.Between(Vector3.UnitZ, -Vector3.UnitX);
        // A plain turn from z to -x would swing the hand's offset onto the z axis and leave x at
        // 0. Side on, it lands mirrored at -0.5, and the scale stays positive.
        Assert.Equal(-0.5f, hand.Position.X, 5);
        Assert.Equal(Vector3.One, hand.WorldScale);
    }

    [Fact]
    public void A_figure_in_an_interface_lies_between_the_images_around_it()
    {
        var page = Stage.Page(1);
        Stage.Put<Image>(page, "behind");
        var figure = new RigBuilder(Rig).Build("hero", Cut, page.Transform);
        // The page counts in pixels and the figure in units of 100 pixels, so this brings it back
        // to the drawing's size.
        figure.Transform.LocalScale = new Vector3(100, 100, 1);
        Stage.Put<Image>(page, "before", 0, 0, 400, 800);
        app.Step();
        Assert.Equal("behind, hero, before", app.Names());
        // The figure's texture splits the images into two items; merging them would put one on the
        // wrong side of it. Only the sign is compared, so the texture's number does not matter.
        Assert.Equal([0, 1, 0], app.Picture().Items.Select(x => Math.Sign(x.Texture)));
    }
}
