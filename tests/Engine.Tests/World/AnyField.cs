/*
 * Checks the drawn picture against a plain model while sprites and cameras change at random. Each
 * round changes one thing or camera; after a step, Wanted works out the visible corners afresh
 * from the objects' state and Drawn reads them from the picture's vertices. Both drop what is off
 * the screen and round to pixels, so the lists must agree in content and order. A second test
 * moves, turns and mirrors sprites and compares all four corners of each.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.World;

/// <summary>Random changes on a field that several cameras look at: each frame shows what stands there now, in the right order.</summary>
public sealed class AnyFieldTests : IDisposable
{
    readonly HeadlessApp app = new();

    public void Dispose() => app.Dispose();

    /// <summary>On a calm field most changes are steps, so the same things move again and again while the tree stands.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Every_camera_shows_the_field_as_it_is(int seed, bool calm)
    {
        // The seed fixes the whole run, so a failing round comes again with the same seed.
        var random = new Random(seed);
        var sprite = Stage.Piece(Stage.Paper());
        Camera[] cameras = [Stage.Eye(1), Stage.Eye(2, new Vector3(8, 0, 0)), Stage.Eye(2, layers: 2)];
        var things = new List<SpriteRenderer>();
        for (int round = 0; round < 1000; round++)
        {
            // A calm field is only filled up to ten. Otherwise a thing is added with a chance of 3
            // in the count, 1 in 10 at thirty things, so growth slows down. The list is thus never
            // empty when a thing is picked below.
            if (things.Count < 10 || !calm && random.Next(things.Count) < 3)
            {
                var parent = things.Count == 0 || random.Next(2) == 0 ? null : things[random.Next(things.Count)].Transform;
                things.Add(new GameObject("thing", parent).Add<SpriteRenderer>());
                things[^1].Sprite = sprite;
            }
            var thing = things[random.Next(things.Count)];
            var camera = cameras[random.Next(3)];
            // Calm rounds draw from -6 to 1 seven times in eight: six of these eight values are
            // steps, while 0 and 1 set a new place. The other rounds draw evenly from 0 to 13.
            switch (calm && random.Next(8) > 0 ? random.Next(-6, 2) : random.Next(14))
            {
                case < 0: thing.Transform.LocalPosition += new Vector3(random.Next(-3, 4), random.Next(-3, 4), 0); break;
                // Depth has just three values, so many things tie and their order in the tree has
                // to decide.
                case < 5: thing.Transform.LocalPosition = new Vector3(random.Next(-12, 20), random.Next(-6, 7), random.Next(3)); break;
                case 5: thing.Order = random.Next(-1, 2); break;
                case 6: thing.GameObject.Active ^= true; break;
                case 7: thing.Enabled ^= true; break;
                case 8: thing.GameObject.Layer = random.Next(2); break;
                case 9: thing.Transform.Index = random.Next(4); break;
                case 10: thing.Sprite = thing.Sprite is null ? sprite : null; break;
                case 11: camera.Transform.Position = new Vector3(random.Next(10), 0, 0); break;
                case 12: (camera.Depth, camera.Layers) = (random.Next(3), (uint)random.Next(4)); break;
                // The guard draws once more: a third of the 13s destroy the thing, and the rest
                // fall through to the camera's switch.
                case 13 when random.Next(3) == 0: thing.GameObject.Destroy(); break;
                case 13: camera.Enabled ^= true; break;
            }
            // Looks through the whole list, because other things may hang below the destroyed one.
            things.RemoveAll(x => !x.IsAlive());
            if (random.Next(3) == 0) continue; // several changes in one frame
            app.Step();
            Assert.Equal(Wanted(cameras, things), Drawn());
        }
    }

    /// <summary>One object has two pictures; the other gets a larger one on its way.</summary>
    [Fact]
    public void Pictures_that_moved_keep_their_shape()
    {
        var camera = Stage.Eye(1);
        GameObject single = new("single"), pair = new("pair");
        SpriteRenderer[] pictures = [single.Add<SpriteRenderer>(), pair.Add<SpriteRenderer>(), pair.Add<SpriteRenderer>()];
        foreach (var picture in pictures) picture.Sprite = Stage.Piece(Stage.Paper());
        app.Step();
        for (int step = 1; step <= 5; step++)
        {
            if (step == 3) pictures[0].Sprite = Stage.Piece(Stage.Paper(), 50);
            // The odd angle and the negative y scale give corners that no upright, unmirrored box
            // could match.
            foreach (var place in new[] { single.Transform, pair.Transform })
                (place.LocalPosition, place.LocalAngles, place.LocalScale) = (new Vector3(1, step, 0), new Vector3(0, 0, 31 * step), new Vector3(2, -1, 1));
            app.Step();
            Assert.Equal(pictures.SelectMany(Corners), app.Corners().Select(Rounded));
        }

        // Lists corners in the vertices' order: lower left, upper left, upper right, lower right.
        // With 100 pixels to a unit, size / 200 is half the size in units, so 32 pixels reach 0.16
        // from the centre.
        IEnumerable<Vector2> Corners(SpriteRenderer picture) =>
            from corner in new Vector2[] { new(-1, -1), new(-1, 1), new(1, 1), new(1, -1) }
            select Rounded(camera.WorldToScreen(picture.Transform.ToWorld(new Vector3(corner * picture.Sprite!.Size / 200, 0))));
    }

    /// <summary>Lower left corners on the screen.</summary>
    List<Vector2> Drawn()
    {
        // Each picture takes six indices, and the first of them points to its lower left vertex.
        var corners = app.Picture().Indices.Where((_, i) => i % 6 == 0).Select(x => app.Picture().Vertices[x].Position);
        return [.. corners.Where(OnScreen).Select(Rounded)];
    }

    static List<Vector2> Wanted(Camera[] cameras, List<SpriteRenderer> things)
    {
        var found = new List<Vector2>();
        // Two of the cameras start at the same depth, so the id settles ties.
        foreach (var camera in cameras.Where(x => x.Enabled).OrderBy(x => x.Depth).ThenBy(x => x.Id))
        {
            // The shift binds before the mask: layers 2 shows layer 1, as 2 >> 1 & 1 is 1, but not
            // layer 0.
            var seen = things.Where(x => x.IsOn && x.Sprite is not null && (camera.Layers >> x.GameObject.Layer & 1) != 0);
            // Lower order first, then the farther thing, then the tree.
            foreach (var thing in seen.OrderBy(x => x.Order).ThenByDescending(x => x.Transform.Position.Z).ThenBy(x => PathOf(x.Transform), StringComparer.Ordinal))
            {
                var at = camera.WorldToScreen(thing.Transform.Position - new Vector3(0.16f, 0.16f, 0));
                if (OnScreen(at)) found.Add(Rounded(at));
            }
        }
        return found;
    }

    /// <summary>
    /// One letter for each level, so a parent's path begins its child's and sorts before it: "c",
    /// "ca", "d". Ordinal comparison keeps to the index even beyond "z".
    /// </summary>
    static string PathOf(Transform place) => (place.Parent is null ? "" : PathOf(place.Parent)) + (char)(place.Index + 'a');

    /// <summary>
    /// A sprite is 0.32 units or about 46 pixels wide, so its lower left corner may lie that far
    /// outside while part of it still shows.
    /// </summary>
    static bool OnScreen(Vector2 at) => at.X > -46 && at.Y > -46 && at.X < 720 && at.Y < 1440;

    static Vector2 Rounded(Vector2 at) => new(MathF.Round(at.X), MathF.Round(at.Y));
}
