/*
 * Guards the cost of an idle frame: a canvas with 2000 elements, an endless routine and a counting
 * component must step without allocating or redrawing.
 */
using System;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

public sealed class CostTests : IDisposable
{
    readonly HeadlessApp app = new();

    public void Dispose() => app.Dispose();

    class Stepper : Component
    {
        public int Steps;
        protected override void EachFrame() => Steps++;
        protected override void LateFrame() => Steps++;
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var camera = new GameObject("camera").Add<Camera>();
        var canvas = new GameObject("canvas", ui: true).Add<Canvas>();
        canvas.Camera = camera;
        var stepper = canvas.GameObject.Add<Stepper>();
        System.Collections.IEnumerator Forever()
        {
            while (true) yield return null;
        }
        stepper.StartRoutine(Forever());
        for (var i = 0; i < 2000; i++)
        {
            var element = new GameObject("element", canvas.Transform, ui: true);
            // Lays out 50 columns and 40 rows; element 1999 lands at (49, 39).
            element.Transform.LocalPosition = new Vector3(i % 50, i / 50, 0);
            if (i % 2 == 0) element.Add<Image>();
        }
        // These frames let first-time work finish, so that only the steady state is measured.
        for (var i = 0; i < 100; i++) app.Step();
        var drawn = app.Platform.Picture?.Version;
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 600; i++) app.Step();
        }));
        Assert.Equal(drawn, app.Platform.Picture?.Version);
        // Both hooks count, so 100 + 600 frames give 1400 steps; a skipped hook would show here.
        Assert.Equal(Clock.Frame * 2, stepper.Steps);
    }
}
