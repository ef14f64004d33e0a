/*
 * Checks when MarqueeController scrolls a text and how one run passes into the next. The
 * constructor builds two masked rows, each with a still and a moving label, and activates the
 * controller last. The tests then call UpdateView, step the app, and read the position of
 * Root_horizontal and whether its moving label is active.
 */
using System;
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests.game.common_ui;

public sealed class MarqueeTests : IDisposable
{
    const float WIDTH = 200;

    readonly ClientApp _app = new();
    readonly MarqueeController _marquee;
    readonly RectTransform _moving;

    public MarqueeTests()
    {
        var letters = new Font("extrabold", ClientApp.FONT);
        var root = new GameObject("Marquee", GameObject.Find("GUIRoot/SceneRoot/SceneCanvas")!.Transform, ui: true) { Active = false };
        // Both areas have the same shape under different names; the tests read the first one.
        foreach (var (area, mover, still, move) in new[] { ("Root_mask", "Root_horizontal", "Text_msg", "Text_msg_move"), ("Root_mask_mesh", "Root_horizontal_mesh", "Text_mesh", "Text_mesh_move") })
        {
            var mask = Part(area, root.Transform);
            mask.Width = WIDTH;
            Part(still, mask).GameObject.Add<Label>().Font = letters;
            // Layout and fitter make the row as wide as its text, and the second test relies on
            // that width to know when the row is out of sight.
            var row = Part(mover, mask).GameObject.Add<HorizontalLayout>();
            row.SetsWidth = true;
            row.GameObject.Add<SizeFitter>().FitsWidth = true;
            Part(move, row.Transform).GameObject.Add<Label>().Font = letters;
        }
        _marquee = root.Add<MarqueeController>();
        (_marquee.Move_Speed, _marquee.Roll_Duration) = (80, 1);
        // Activated last, when the parts, speed and duration are in place.
        root.Active = true;
        _moving = (RectTransform)root.Transform.FindDeep("Root_horizontal")!;
        _app.Step();
    }

    public void Dispose() => _app.Dispose();

    static RectTransform Part(string name, Transform parent) => (RectTransform)new GameObject(name, parent, ui: true).Transform;

    bool IsMoving => _moving.Find("Text_msg_move")!.GameObject.Active;

    /// <summary>
    /// Under CheckMsgLen the length decides; under None even a short text moves. Force_Close
    /// overrides both and keeps a long text still.
    /// </summary>
    [Theory]
    [InlineData("short", MarqueeCheckType.CheckMsgLen, false, false)]
    [InlineData("short", MarqueeCheckType.None, false, true)]
    [InlineData("a sentence that is a good deal longer than its line", MarqueeCheckType.CheckMsgLen, false, true)]
    [InlineData("a sentence that is a good deal longer than its line", MarqueeCheckType.None, true, false)]
    public void Only_what_is_too_long_wanders(string text, MarqueeCheckType check, bool closed, bool moves)
    {
        (_marquee.Check_Type, _marquee.Force_Close) = (check, closed);
        _marquee.UpdateView(text);
        _app.Step();
        // A still row rests at 200 / 2 = 100. A moving one has done one step and stands at 90: 10
        // at speed 80 is 0.125 s.
        Assert.Equal((moves, moves ? WIDTH / 2 - 10 : WIDTH / 2), (IsMoving, _moving.AnchoredPosition.X));
    }

    [Fact]
    public void It_leaves_waits_and_begins_anew()
    {
        _marquee.UpdateView("a sentence that is a good deal longer than its line");
        var out_of_sight = -_moving.Width;
        while (_moving.AnchoredPosition.X >= out_of_sight) _app.Step();
        var gone = _moving.AnchoredPosition.X;
        // Roll_Duration is 1 s, or eight steps of 0.125 s. For seven the row stays where it left;
        // the eighth ends the wait and already makes the first move, hence 90 and not 100.
        for (var i = 0; i < 7; i++) _app.Step();
        Assert.Equal(gone, _moving.AnchoredPosition.X);
        _app.Step();
        Assert.Equal(WIDTH / 2 - 10, _moving.AnchoredPosition.X);
    }
}
