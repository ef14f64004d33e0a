/*
 * Tests when routines go on after a wait, in which order, and what ends them. Steps is the usual
 * body: it notes each wait before yielding it, then its end and its finally block, so the text
 * from Take shows how far a routine came and whether it was cleaned up. StartRoutine runs the body
 * up to its first wait inside the call, and each app.Step then moves time on by one frame.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

public sealed class RoutineTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly List<string> seen = [];
    /// <summary>
    /// Field initialisers run from top to bottom, so the app already exists when this object is
    /// made; keep it below app.
    /// </summary>
    readonly Plain owner = new GameObject("owner").Add<Plain>();

    class Plain : Component;

    public void Dispose() => app.Dispose();

    string Take()
    {
        var all = string.Join(", ", seen);
        seen.Clear();
        return all;
    }

    /// <summary>
    /// The finally block tells a stopped routine from a finished one: stopped, it writes "finally"
    /// without "end".
    /// </summary>
    IEnumerator Steps(string name, params object?[] waits)
    {
        try
        {
            for (var i = 0; i < waits.Length; i++)
            {
                seen.Add($"{name}{i}");
                yield return waits[i];
            }
            seen.Add($"{name} end");
        }
        finally { seen.Add($"{name} finally"); }
    }

    [Fact]
    public void Two_routines_share_one_wait()
    {
        // The wait holds a length and not a deadline: a starts at 0.1 and ends at 0.4, b starts at
        // 0.2 and ends at 0.5.
        var wait = Wait.Seconds(0.3f);
        app.Step(0.1f);
        owner.StartRoutine(Steps("a", [wait]));
        app.Step(0.1f);
        owner.StartRoutine(Steps("b", wait));
        Take();
        app.Step(0.1f);
        Assert.Equal("", Take());
        app.Step(0.1f);
        Assert.Equal("a end, a finally", Take());
        app.Step(0.1f);
        Assert.Equal("b end, b finally", Take());
    }

    /// <summary>
    /// The number is the frames until the routine is done. At half speed a frame of 1/8 s is 1/16 s
    /// of game time, so 0.25 s takes four frames, or two in real time. Waits that are already over,
    /// and unknown values, still cost one frame.
    /// </summary>
    public static TheoryData<string, int> Waits => new()
    {
        { "null", 1 }, { "zero", 1 }, { "minus", 1 }, { "half", 4 }, { "real", 2 }, { "until", 3 }, { "done", 1 }, { "unknown", 1 },
    };

    /// <summary>Frames of 1/8 s, game time at half speed.</summary>
    [Theory, MemberData(nameof(Waits))]
    public void No_wait_goes_on_inside_the_call(string kind, int frames)
    {
        Clock.Scale = 0.5f;
        // Without waits it runs to its end inside this call, which gives a finished routine to
        // wait for.
        var done = owner.StartRoutine(Steps("x"));
        var start = Clock.Frame;
        object? wait = kind switch
        {
            "zero" => Wait.Seconds(0),
            "minus" => Wait.Seconds(-1),
            "half" => Wait.Seconds(0.25f),
            "real" => Wait.RealSeconds(0.25f),
            "until" => Wait.Until(() => Clock.Frame >= start + 3),
            "done" => done,
            "unknown" => 5,
            _ => null,
        };
        var routine = owner.StartRoutine(Steps("a", [wait]));
        for (var i = 1; i <= frames; i++)
        {
            Assert.False(routine.Done);
            app.Step(1 / 8f);
        }
        Assert.True(routine.Done);
    }

    [Fact]
    public void Frame_end_is_that_of_this_frame_or_the_next_when_already_in_it()
    {
        // The null brings it into the next frame, whose end then releases the first FrameEnd. The
        // second is asked for at that very end and therefore means the next frame's.
        var routine = owner.StartRoutine(Steps("a", null, Wait.FrameEnd, Wait.FrameEnd));
        app.Step();
        Assert.Equal("a0, a1, a2", Take());
        app.Step();
        Assert.True(routine.Done);
    }

    [Fact]
    public void Who_waits_for_a_routine_goes_on_right_after_it()
    {
        Routine? inner = null;
        IEnumerator Outer()
        {
            // The outer routine goes on in the same step in which the inner one ends, without
            // losing a frame.
            yield return inner = owner.StartRoutine(Steps("inner", null, null));
            seen.Add("outer");
        }
        owner.StartRoutine(Outer());
        app.Step();
        Take();
        app.Step();
        Assert.Equal("inner end, inner finally, outer", Take());
        Assert.True(inner!.Done);
    }

    [Fact]
    public void Stopped_by_its_own_step_it_runs_to_its_next_wait_and_finally()
    {
        Routine? self = null;
        IEnumerator Own()
        {
            try
            {
                // The body runs to this point before StartRoutine returns, so self is assigned
                // only after this wait.
                yield return null;
                // A running step can't be cut short: it goes on to its next yield, and only then
                // does the finally block run.
                self!.Stop();
                seen.Add("after stop");
                yield return null;
                seen.Add("never");
            }
            finally { seen.Add("finally"); }
        }
        self = owner.StartRoutine(Own());
        app.Step();
        app.Step();
        Assert.Equal("after stop, finally", Take());
        self.Stop();
        Assert.Equal("", Take());
    }

    [Fact]
    public void They_end_with_the_component_or_the_objects_activity_not_with_the_flag()
    {
        var inner = owner.StartRoutine(Steps("inner", null, null, null));
        var other = owner.GameObject.Add<Plain>();
        other.StartRoutine(Steps("other", inner, null));
        // Disabling the component doesn't halt its routines; inner1 still comes.
        owner.Enabled = false;
        app.Step();
        Assert.Equal("inner0, other0, inner1", Take());
        // Ends only the routines of this component, at once. The inner one it waited for belongs
        // to owner and runs on.
        other.Destroy();
        Assert.Equal("other finally", Take());
        Assert.False(inner.Done);
        // Inactivity ends a routine for good, and switching back on doesn't revive it. Starting
        // one on an inactive object gives a finished routine whose body never ran.
        owner.GameObject.Active = false;
        owner.GameObject.Active = true;
        Assert.True(inner.Done);
        app.Step();
        Assert.Equal("inner finally", Take());
        owner.GameObject.Active = false;
        Assert.True(owner.StartRoutine(Steps("late", [null])).Done);
        Assert.Equal("", Take());
    }

    [Fact]
    public void A_fault_ends_the_routine_alone_and_wakes_who_waits_for_it()
    {
        Log.Written = (_, _, _) => seen.Add("logged");
        IEnumerator Bad()
        {
            yield return null;
            throw new InvalidOperationException();
        }
        // The waiting routine goes on right after the fault is logged, as if the bad one had ended
        // normally, and the unrelated one isn't disturbed.
        owner.StartRoutine(Steps("waits", owner.StartRoutine(Bad())));
        owner.StartRoutine(Steps("other", [null]));
        Take();
        app.Step();
        Assert.Equal("logged, waits end, waits finally, other end, other finally", Take());
    }
}
