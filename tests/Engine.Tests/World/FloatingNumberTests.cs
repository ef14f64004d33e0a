/*
 * Runs floating numbers through a headless app to check their pooling and their life on a panel.
 * The constructor builds an interface panel and a template with a label below it and stored texts,
 * marked as template last. Each test then calls Spawn, Place and only afterwards sets values.
 * Dispose ends the app after each test.
 */
using System;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.World;

public sealed class FloatingNumberTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly RectTransform panel;
    readonly GameObject template;

    public FloatingNumberTests()
    {
        panel = (RectTransform)new GameObject("panel", null, ui: true).Transform;
        template = new GameObject("gold", null, ui: true) { Active = false };
        template.Active = true;
        new GameObject("text", template.Transform, ui: true).Add<Label>();
        var stored = template.Add<FloatingNumber>();
        (stored.Left, stored.Right, stored.Rise) = ("+", " gold", 100);
        template.IsTemplate = true;
    }

    public void Dispose() => app.Dispose();

    static string TextOf(FloatingNumber number) => number.GameObject.GetBelow<Label>()!.Text;

    [Fact]
    public void Shows_its_texts_rises_fades_and_comes_back_with_the_templates_values()
    {
        var number = FloatingNumber.Spawn(template)!;
        number.Place(panel, new Vector2(5, 10));
        number.Number = 1234.5;
        number.Top = "Sold";
        Assert.Equal("Sold\n+1234.5 gold", TextOf(number));
        // 0.8 s and then 0.2 s are run, so the number must be gone from the panel after one
        // second, with no motion left running.
        app.Run(0.8f);
        Assert.InRange(number.RectTransform.AnchoredPosition.Y, 100, 110);
        Assert.InRange(number.Get<CanvasGroup>()!.Alpha, 0.3f, 0.5f);
        app.Run(0.2f);
        Assert.Equal(0, panel.ChildCount);
        Assert.Equal(0, Engine.Motion.Count);

        // Spawn hands back the returned object, so the earlier Number and Top must be wiped:
        // 1234.5 becomes 0 and "Sold" disappears.
        var next = FloatingNumber.Spawn(template)!;
        Assert.Same(number, next);
        next.Place(panel, Vector2.Zero);
        Assert.Equal("+0 gold", TextOf(next));
        Assert.Equal(1, next.Get<CanvasGroup>()!.Alpha);
        // While next is still in use, Spawn must make another object.
        Assert.NotSame(next, FloatingNumber.Spawn(template));
    }

    [Fact]
    public void Hidden_and_destroyed_places_leave_no_old_numbers()
    {
        var number = FloatingNumber.Spawn(template)!;
        number.Place(panel, Vector2.Zero);
        panel.GameObject.Active = false;
        Assert.Equal(0, panel.ChildCount);
        number = FloatingNumber.Spawn(template)!;
        panel.GameObject.Active = true;
        number.Place(panel, Vector2.Zero);
        panel.GameObject.Destroy();
        // The number has to outlive the destroyed panel it was placed on.
        Assert.True(number.IsAlive());
        Assert.Null(FloatingNumber.Spawn(panel.GameObject));
    }
}
