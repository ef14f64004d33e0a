/*
 * Drives a particle system with fixed time steps or direct Advance calls and checks what it draws.
 * Most checks read the mesh: four corners make one particle, and corners 0 and 2 lie opposite each
 * other, which gives width and centre. The shared system sits on an object at the origin. Tests
 * set its Effect first, then let time pass.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.World;

public sealed class ParticleTests : IDisposable
{
    /// <summary>
    /// 800 bytes are 20 * 10 pixels of 4 bytes each.
    /// </summary>
    static readonly Sprite Leaf = new(new Texture(20, 10, new byte[800]));

    readonly HeadlessApp app = new();
    readonly GameObject place = new("effect");
    readonly ParticleSystem system;

    public ParticleTests() => system = place.Add<ParticleSystem>();

    public void Dispose() => app.Dispose();

    void Steps(int count)
    {
        for (; count > 0; count--) app.Step(0.1f);
    }

    /// <summary>
    /// Counts only corners that have a colour, because the mesh may hold colourless ones that show
    /// nothing.
    /// </summary>
    int Drawn()
    {
        var mesh = new MeshBuilder();
        system.Draw(mesh);
        return mesh.Vertices.Count(x => x.Rgba != 0) / 4;
    }

    [Fact]
    public void Comes_by_rate_and_bursts_lives_its_time_and_rests()
    {
        // At 0.1 s the burst of 3 and one by rate make 4; at 0.3 s it is 3 + 5 + 3 = 11. The last
        // is born by 0.4 s and lives 0.35 s, so none is left at 0.8 s.
        system.Effect = new ParticleEffect { Sprite = Leaf, Duration = 0.4f, Rate = 10, Bursts = [new(0, 3), new(0.2f, 5)], Life = new(0.35f) };
        Steps(1);
        Assert.Equal(4, Drawn());
        Steps(2);
        Assert.Equal(11, Drawn());
        Steps(5);
        Assert.False(system.HasLive);
        Assert.Equal(0, Engine.Motion.Count);
        // Switching the object off and on starts the effect from its beginning.
        place.Active = false;
        place.Active = true;
        Steps(1);
        Assert.Equal(4, Drawn());
    }

    [Fact]
    public void One_long_advance_looks_like_many_short_ones()
    {
        system.Effect = new ParticleEffect { Sprite = Leaf, Duration = 0.5f, Loop = true, Delay = 1, Bursts = [new(0.25f, 2)], Life = new(1.2f) };
        // Disabled, the system ignores the app's steps, so only Advance moves its time.
        system.Enabled = false;
        Steps(30);
        Assert.False(system.HasLive);
        system.Advance(1.2f);
        Assert.False(system.HasLive);
        // Now 2.3 s have passed, 1.3 s after the delay. Bursts came at 0.25, 0.75 and 1.25, and
        // the oldest is 1.05 s old, under its 1.2 s life: 3 * 2 = 6.
        system.Advance(1.1f);
        Assert.Equal(6, Drawn());
        system.LimitLife(0.1f);
        system.Stop();
        system.Advance(0.11f);
        Assert.False(system.HasLive);
    }

    [Fact]
    public void What_keeps_coming_soon_covers_the_same_place_with_as_many_corners()
    {
        system.Effect = new ParticleEffect { Sprite = Leaf, Loop = true, Rate = 3, Area = new(200, 100), Life = new(0.5f, 1.5f), Speed = new(20, 40) };
        // A minute of running lets the mesh reach its final corner count and bounds, which must
        // then hold for 200 more steps.
        Steps(600);
        var before = (system.Mesh.Count, system.Mesh.Low, system.Mesh.High);
        for (var i = 0; i < 200; i++)
        {
            Steps(1);
            Assert.Equal(before, (system.Mesh.Count, system.Mesh.Low, system.Mesh.High));
        }
    }

    [Theory]
    [InlineData(false, 0.1f)]
    [InlineData(true, 10)]
    public void Lengths_are_design_pixels_in_the_world_and_in_an_interface(bool ui, float width)
    {
        var shown = new GameObject("shown", place.Transform, ui).Add<ParticleSystem>();
        // A Leaf 20 wide at half size is 10 pixels, or 0.1 world units. A life of zero does not
        // run out here: the particle is still drawn after a second and goes with Stop.
        shown.Effect = new ParticleEffect { Sprite = Leaf, Bursts = [new(0, 1)], Life = Vector2.Zero, Size = new(0.5f), Speed = new(100), Direction = Vector2.Zero };
        shown.Advance(0.01f);
        // The expected centre counts this second only: 100 pixels, or 1 unit.
        shown.Advance(1);
        var mesh = new MeshBuilder();
        shown.Draw(mesh);
        Assert.Equal(width, mesh.Vertices[2].Position.X - mesh.Vertices[0].Position.X, 4);
        Assert.Equal(width * 10, (mesh.Vertices[2].Position.X + mesh.Vertices[0].Position.X) / 2, 3);
        shown.Stop();
        Assert.False(shown.HasLive);
    }

    [Fact]
    public void Play_reaches_those_below_and_only_where_shown()
    {
        var effect = new ParticleEffect { Sprite = Leaf, Bursts = [new(0, 1)] };
        var below = new GameObject("below", place.Transform).Add<ParticleSystem>();
        var hidden = new GameObject("hidden", place.Transform) { Active = false }.Add<ParticleSystem>();
        system.PlaysOnEnable = below.PlaysOnEnable = hidden.PlaysOnEnable = false;
        system.Effect = below.Effect = hidden.Effect = effect;
        Steps(1);
        Assert.False(below.HasLive);
        system.Play();
        Steps(1);
        Assert.True(system.HasLive && below.HasLive);
        Assert.False(hidden.HasLive);
        system.Clear(below: false);
        Assert.True(!system.HasLive && below.HasLive);
    }

    [Fact]
    public void Particles_in_the_world_stay_behind()
    {
        system.Effect = new ParticleEffect { Sprite = Leaf, Bursts = [new(0, 1)], InWorld = true };
        Steps(1);
        place.Transform.LocalPosition = new Vector3(3, 0, 0);
        var mesh = new MeshBuilder();
        system.Draw(mesh);
        // Corners are relative to the object, so a particle left at 0 reads -3 once the object
        // stands at 3.
        Assert.Equal(-3, (mesh.Vertices[2].Position.X + mesh.Vertices[0].Position.X) / 2, 4);
    }
}
