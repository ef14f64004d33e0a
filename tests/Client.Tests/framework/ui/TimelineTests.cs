/*
 * Plays effects, slow motion, camera shakes and camera drags frame by frame and checks their state
 * at chosen moments. Effects come from UIEffectManager, which makes them from the small comet
 * prefab given to the app; the other tests build their objects directly. Several expectations
 * follow from the length of a step: Step without an argument is an eighth of a second. Effects and
 * the clock move on with the app, whereas CameraController2D also needs its own Update after each
 * step.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.ui;

/// <summary>Effects on a timeline, and what moves cameras.</summary>
public sealed class TimelineTests : IDisposable
{
    /// <summary>
    /// The tail keeps its trail for 2 seconds, which holds the effect back from being used again
    /// after its own end.
    /// </summary>
    readonly ClientApp _app = new(assets:
    [
        ("Assets/Res/BundleRes/EffPrefabs/UIEffect@/comet.prefab", """{ "name": "comet", "children": [{ "name": "tail", "components": { "TrailRenderer": { "Time": 2 } } }] }"""),
    ]);

    static UIEffectManager Effects => UIEffectManager.Instance!;

    static Transform Page => LayerManager.Instance.GetLayer(LayerType.SCENE)!;

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(0.3f, 0.6f, false, "..##....")]
    [InlineData(0.3f, -1, false, "..####..")]
    [InlineData(0, 0.3f, true, "##.....#")]
    [InlineData(0, -1, true, "######.#")]
    public void Parts_play_in_their_window_of_each_pass(float begin, float end, bool loop, string eighths)
    {
        var effect = Effects.CreateFx("comet", false, begin, end)!;
        (effect.life, effect.loop) = (0.8f, loop);
        // The pattern also sets the number of steps, since the lambda runs one for each character.
        Assert.Equal(eighths, string.Concat(eighths.Select(_ =>
        {
            _app.Step();
            return effect.IsDead() ? '.' : '#';
        })));
    }

    [Fact]
    public void An_effect_is_used_again_when_its_trail_has_faded_and_not_after_a_release()
    {
        var told = new List<object?>();
        var first = Effects.Play("comet", Page, true, true, 0, 0.5f)!;
        first.AddFinishCallback(told.Add, "over");
        // The effect ends at 0.5 and its trail fades by 2.5. At 1.5 it is therefore still in use
        // and a second one is made; at 2.7 the first is handed out again.
        _app.Screen.Run(1.5f);
        var second = Effects.Play("comet", Page, true, false, 0, 0)!;
        Assert.NotSame(first, second);
        _app.Screen.Run(1.2f);
        Assert.Same(first, Effects.Play("comet", Page, true, true, 0, 0.5f));
        // The prefab names no layer, so layer 5 on the child shows that playing sets it below the
        // root too.
        Assert.Equal((Page, 5, false), (first.Root.Parent, first.Transform.Child(0).GameObject.Layer, first.IsDead()));

        Effects.Destory();
        _app.Screen.Run(1);
        // The callback belonged to the first playing only: the second use of the same effect
        // didn't call it again.
        Assert.Equal(["over"], told);
        Assert.Equal((false, EffectController._STAGE.PLAYING), (first.IsAlive(), second.playingStage));
        Assert.Null(Effects.Play("unknown", Page, true, true, 0, 1));
    }

    [Fact]
    public void Slow_motion_ends_by_real_time()
    {
        Effects.ScaleTime(0, 2);
        _app.Screen.Run(1.9f);
        // With a scale of 0 game time stands still, so the 2 seconds can't be counted in it, or
        // the scale would never return to 1.
        Assert.Equal(0, Clock.Scale);
        _app.Screen.Run(0.2f);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Lists_take_the_four_effect_layers_in_turn()
    {
        var sparks = Enumerable.Range(0, 5).Select(_ => new GameObject("spark", new GameObject("content", Page).Transform).Add<ParticleSystem>()).ToList();
        var layers = new[] { 0, 0, 1, 2, 3, 4, 0 }.Select(i =>
        {
            new UIEffectScrollViewCamera().Show(sparks[i].Transform.Parent!, true, false);
            return sparks[i].GameObject.Layer;
        });
        // Showing list 0 again at once keeps its layer 15. The fifth list wraps round and takes 15
        // over, so list 0 then gets the next one, 16.
        Assert.Equal([15, 15, 16, 17, 18, 15, 16], layers);
    }

    [Fact]
    public void A_delayed_impulse_comes_once_for_each_showing()
    {
        var camera = new GameObject("eye").Add<Camera>();
        var picture = new GameObject("picture").Add<TrailRenderer>();
        // The trail lasts through the whole test, so each picture has vertices whose place shows
        // whether the camera was moved.
        picture.Time = 99;
        _app.Step();
        picture.Transform.Position = Vector3.UnitX;
        // The object starts inactive, so the trigger's fields are set before it is first shown.
        var trigger = new GameObject("blow") { Active = false }.Add<ImpulseTrigger>();
        (trigger._source, trigger._type, trigger._frame) = (camera.GameObject.Add<CameraShake>(), ImpulseTrigger.TriggerType.DelayFrame, 10);
        trigger._source.Velocity = Vector3.UnitX;
        for (var showing = 0; showing < 2; showing++)
        {
            trigger.GameObject.Active = true;
            // The delay of 10 isn't counted in steps: the shake is seen after the second step, at
            // 0.25 seconds, not at 0.15, and is over a second later.
            Assert.Equal([false, true, false], new[] { 0.15f, 0.1f, 1 }.Select(ShakesAfter));
            trigger.GameObject.Active = false;
        }

        bool ShakesAfter(float seconds)
        {
            _app.Step(seconds);
            return _app.Screen.Platform.Picture!.Vertices.Exists(x => x.Position.X is > 600 and < 720);
        }
    }

    [Fact]
    public void A_copy_gets_the_baked_light_of_its_template()
    {
        var light = new GameObject("hut").Add<LightmapData>();
        new GameObject("wall", light.Transform).Add<SpriteRenderer>().LightmapIndex = 3;
        light.SaveLightmap();
        light.SaveLightmap();
        var copy = light.GameObject.Clone();
        // Saving twice still leaves one entry, so the list is not appended to blindly.
        Assert.Equal((1, 3), (light.m_RendererInfo.Count, copy.GetBelow<SpriteRenderer>()!.LightmapIndex));
    }

    [Fact]
    public void A_camera_is_dragged_thrown_and_zoomed_inside_its_bounds()
    {
        var control = new CameraController2D();
        control.Init(new GameObject("eye").Add<Camera>(), -20, 20, -2, 2, 5, 3, 6);
        Drag(frames_at_rest: 30);
        // The fingers' 144 pixels are one unit at size 5, where 720 pixels show 5 units, so x is
        // -1. In height the view takes 10 units and the world has 4; the lower bound gives -2 + 5
        // = 3.
        Assert.True(Vector2.Distance(new(-1, 3), control.GetCameraPosition()) < 0.01f, "a world lower than the view: its lower bound wins");
        Drag(frames_at_rest: 0);
        // The drag itself ends at -2; anything beyond that comes from the throw. The limit is -20
        // plus half the view's width, 2.5.
        Assert.InRange(control.GetCameraPosition().X, -17.5f, -3);

        var before = control.GetCameraPosition();
        // An image now lies under the finger, and a press that begins on it must not move the
        // camera.
        new GameObject("button", Page, ui: true).Add<Image>();
        Drag(frames_at_rest: 0);
        Assert.Equal(before.X, control.GetCameraPosition().X, 0.01f);

        control.FocusPosition(new Vector3(99, 0, 0), 1, true, false);
        // The zoom of 1 is raised to the least size, 3. The place is held to 20 - 2.5, the limit
        // for the width at size 5, before the zoom.
        Assert.Equal((17.5f, 3f), (control.GetCameraPosition().X, control.GetCameraNowSize()));

        void Drag(int frames_at_rest)
        {
            _app.Screen.Press(new Vector2(360, 720));
            for (var i = 1; i <= 5; i++)
            {
                Frames(1);
                // Four moves of 36 pixels; the fifth frame only delivers the last one. Frames at
                // rest before the release take the speed out of the finger, and the 240 afterwards
                // give a throw four seconds to die away.
                if (i < 5) _app.Screen.Move(new Vector2(360 + 36 * i, 720));
            }
            Frames(frames_at_rest);
            _app.Screen.Release();
            Frames(240);
        }

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                _app.Step(1 / 60f);
                control.Update();
            }
        }
    }
}
