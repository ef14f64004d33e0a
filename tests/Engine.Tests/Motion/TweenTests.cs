/*
 * Drives tweens and chains by stepping a headless app, then reads back the position of a box and
 * the names that callbacks have written to a shared list. That list shows order as well as number,
 * so a callback that runs twice, too early or after a kill makes the comparison fail. Nothing
 * moves between steps except where a test calls Finish, which acts at once.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Motion;

public sealed class TweenTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly List<string> heard = [];
    readonly Transform box = new GameObject("box").Transform;

    public void Dispose() => app.Dispose();

    void Steps(int count)
    {
        for (; count > 0; count--) app.Step(0.1f);
    }

    [Fact]
    public void Runs_from_the_value_it_finds_and_ends_exactly()
    {
        var tween = Tween.Move(box, new Vector3(10, 0, 0), 0.3f).With(Ease.Linear).Then(() => heard.Add("there"));
        // Set after the tween was made but before its first step, so the start is 4 and a third of
        // the way to 10 gives 6. A start read at creation would give 3.33.
        box.LocalPosition = new Vector3(4, 0, 0);
        Steps(1);
        Assert.Equal(6, box.LocalPosition.X, 4);
        Steps(1);
        Assert.False(tween.Done);
        Steps(1);
        // Compared without a tolerance: the last step has to land on the goal itself.
        Assert.Equal(10, box.LocalPosition.X);
        Assert.True(tween.Done);
        Steps(2);
        Assert.Equal(["there"], heard);
    }

    [Fact]
    public void Hidden_targets_move_on_destroyed_ones_end_it_silently()
    {
        var other = new GameObject("other").Transform;
        var hidden = Tween.MoveX(box, 1, 0.2f);
        var gone = Tween.MoveX(other, 1, 0.2f).Then(() => heard.Add("gone"));
        // The chain's only tween loses its target, so the chain must end without reaching its
        // call.
        var chain = Tween.Chain().Add(Tween.MoveY(other, 1, 0.1f)).Call(() => heard.Add("chain"));
        box.GameObject.Active = false;
        other.GameObject.Destroy();
        Steps(2);
        Assert.Equal(1, box.LocalPosition.X);
        Assert.True(hidden.Done && gone.Done && chain.Done);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_chain_keeps_its_order_also_in_one_long_step()
    {
        Tween Note(string name, float seconds) => Tween.Value(0, 1, seconds, _ => { }).Then(() => heard.Add(name));
        // b starts together with a, and the pause waits for the longer of the two. So a ends at
        // 0.1 s, b at 0.3, c is called at 0.4 and d ends at 0.5.
        TweenChain Chain() => Tween.Chain().Add(Note("a", 0.1f)).Beside(Note("b", 0.3f)).Pause(0.1f).Call(() => heard.Add("c")).Add(Note("d", 0.1f));
        Chain();
        Steps(3);
        Assert.Equal(["a", "b"], heard);
        Steps(1);
        Assert.Equal(["a", "b", "c"], heard);
        Steps(1);
        Assert.Equal(["a", "b", "c", "d"], heard);
        Chain();
        // One step covers the whole chain, so time left over from each part has to pass on to the
        // next.
        app.Step(2);
        Assert.Equal(["a", "b", "c", "d", "a", "b", "c", "d"], heard);
    }

    [Fact]
    public void Kill_leaves_the_value_and_finish_jumps_to_the_end()
    {
        Tween.MoveX(box, 10, 0.2f).With(Ease.Linear).Then(() => heard.Add("killed"));
        Tween.MoveY(box, 10, 0.2f).WithId("up");
        Steps(1);
        // Killing by target takes both tweens, also the one with an id, so the id finds nothing
        // afterwards. X stays at 5, half of 10 after 0.1 of 0.2 s.
        Assert.Equal(2, Tween.Kill(box));
        Assert.Equal(0, Tween.Kill("up"));
        Steps(2);
        Assert.Equal(5, box.LocalPosition.X, 4);

        var quiet = Tween.MoveX(box, 7, 9).Then(() => heard.Add("quiet"));
        // Finish alone sets the end value and skips the callbacks; only calls: true runs them, in
        // chain order.
        quiet.Finish();
        Assert.Equal(7, box.LocalPosition.X);
        Tween.Chain().Add(Tween.MoveX(box, 8, 9)).Call(() => heard.Add("call")).Then(() => heard.Add("end")).Finish(calls: true);
        Assert.Equal(8, box.LocalPosition.X);
        Assert.Equal(["call", "end"], heard);
    }

    [Fact]
    public void Callbacks_may_end_their_own_tween_and_begin_others()
    {
        // The callbacks capture the variable, which is filled only when the creating call returns.
        // They must therefore not run before the first step.
        Tween? tween = null;
        tween = Tween.Value(0, 1, 0.3f, x => { heard.Add("step"); tween!.Kill(); }).Then(() => heard.Add("end"));
        Tween? last = null;
        // Finishing itself from its own callback must not run that callback again. The tween of
        // zero length begun here takes effect in the following step, not in this one.
        last = Tween.Value(0, 1, 0.1f, _ => { }).Then(() => { last!.Finish(calls: true); Tween.MoveX(box, 3, 0); });
        Steps(1);
        Assert.Equal(0, box.LocalPosition.X);
        Steps(1);
        Assert.Equal(3, box.LocalPosition.X);
        Assert.Equal(["step"], heard);
    }

    /// <summary>
    /// The middle value tells the curves apart: OutQuad gives 1 - 0.5 * 0.5 = 0.75, and OutBack is
    /// already beyond its goal at half time.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0.5f)]
    [InlineData(Ease.OutQuad, 0.75f)]
    [InlineData(Ease.InOutSine, 0.5f)]
    [InlineData(Ease.OutBack, 1.0877f)]
    [InlineData(Ease.InOutBack, 0.5f)]
    public void Eases_begin_at_0_and_end_at_1(Ease ease, float middle)
    {
        Assert.Equal(0, Easing.Apply(ease, 0), 4);
        Assert.Equal(middle, Easing.Apply(ease, 0.5f), 4);
        Assert.Equal(1, Easing.Apply(ease, 1), 4);
    }
}
