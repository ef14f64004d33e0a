/*
 * Checks when a scheduler's timers run, stay registered and disappear, without waiting in real
 * time. xUnit builds a new instance for each test, so each starts with a new ClientApp and a run
 * count of zero. A test registers actions by name, then RunsAfter steps the app through frames of
 * an eighth of a second and returns the count so far. The sleep test instead gives a second
 * ClientApp a ManualTime and moves that clock between steps.
 */
using System;
using Corvel;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class SchedulerTests : IDisposable
{
    const string NAME = "COUNTDOWN";

    readonly ClientApp _app = new();
    readonly Scheduler _scheduler;
    int _runs;

    /// <summary>
    /// The field initializer has already made the ClientApp when this body reads Instance; the
    /// tests rely on that order.
    /// </summary>
    public SchedulerTests() => _scheduler = Scheduler.Instance!;

    public void Dispose() => _app.Dispose();

    void Count() => _runs++;

    int RunsAfter(float seconds)
    {
        // An eighth is exact in binary, so no rounding adds or drops a frame: 0.875 gives exactly
        // 7 steps. The result is the total since the test began, not the runs of this span alone.
        for (var left = seconds; left > 0; left -= 0.125f) _app.Step(0.125f);
        return _runs;
    }

    [Fact]
    public void Every_second_begins_in_the_next_frame()
    {
        _scheduler.RegisterSecond(NAME, Count);
        Assert.Equal(0, _runs);
        // The first run comes in frame 1. Seven more frames complete the second without a run, and
        // frame 9 brings the second run.
        Assert.Equal(1, RunsAfter(0.125f));
        Assert.Equal(1, RunsAfter(0.875f));
        Assert.Equal(2, RunsAfter(0.125f));
        _scheduler.Unregister(NAME);
        Assert.Equal(2, RunsAfter(3));
    }

    [Fact]
    public void A_counted_timer_leaves_one_interval_after_its_last_run()
    {
        // With no delay, three runs and an interval of 1, the runs fall at 0.125, 1.125 and 2.125
        // seconds. The name stays taken after the third and is free by 3.125.
        _scheduler.CreateScheduler(NAME, Count, 0, 3, 1);
        Assert.Equal(3, RunsAfter(2.125f));
        Assert.True(_scheduler.HasRegister(NAME));
        Assert.Equal(3, RunsAfter(1));
        Assert.False(_scheduler.HasRegister(NAME));
    }

    [Fact]
    public void A_single_run_is_still_registered_inside_its_action()
    {
        var inside = false;
        _scheduler.RegisterOnce(NAME, () => inside = _scheduler.HasRegister(NAME), 2);
        RunsAfter(1.875f);
        Assert.False(inside);
        RunsAfter(0.125f);
        Assert.True(inside);
        RunsAfter(0.125f);
        Assert.False(_scheduler.HasRegister(NAME));
    }

    [Fact]
    public void What_came_due_while_the_computer_slept_runs_when_it_wakes()
    {
        var clock = new ManualTime();
        using var app = new ClientApp(time: clock);
        // Instance is read again because a second ClientApp now exists. The count of 0 sets no
        // limit of runs: the timer fires after both naps, at 3600 seconds and not at 3599.
        Scheduler.Instance!.CreateScheduler(NAME, Count, TimeUtil.HOUR_SECOND, 0, TimeUtil.HOUR_SECOND);
        for (var nap = 1; nap <= 2; nap++)
        {
            app.Step();
            clock.Advance(TimeUtil.HOUR_SECOND - 1);
            app.Step();
            Assert.Equal(nap - 1, _runs);
            clock.Advance(1);
            app.Step();
            Assert.Equal(nap, _runs);
        }
    }

    [Fact]
    public void A_name_holds_one_timer()
    {
        var old = 0;
        _scheduler.RegisterUpdate(NAME, () => old++);
        _scheduler.RegisterUpdate(NAME, Count);
        Assert.Equal(2, RunsAfter(0.25f));
        Assert.Equal(0, old);
        // An empty name is refused with null instead of a timer.
        Assert.Null(_scheduler.CreateScheduler("", Count, 0, 0, 0));
        _scheduler.RemoveAll();
        Assert.Equal(2, RunsAfter(1));
    }

    [Fact]
    public void A_timer_may_renew_itself()
    {
        void Renew()
        {
            Count();
            _scheduler.RegisterOnce(NAME, Renew, 1);
        }

        _scheduler.RegisterOnce(NAME, Renew, 1);
        Assert.Equal(3, RunsAfter(3.125f));
        Assert.True(_scheduler.HasRegister(NAME));
    }

    [Fact]
    public void A_faulty_action_is_logged_and_called_again()
    {
        _scheduler.RegisterUpdate(NAME, () =>
        {
            // Counting before the throw makes _runs show the calls: two frames, two calls, two
            // logged faults.
            Count();
            throw new InvalidOperationException("broken timer");
        });
        Assert.Equal(2, RunsAfter(0.25f));
        Assert.Equal(2, _app.Said.FindAll(x => x.Contains("broken timer")).Count);
    }

    [Fact]
    public void Waiting_timers_cost_nothing()
    {
        for (var i = 0; i < 300; i++) _scheduler.CreateScheduler($"{NAME}{i}", Count, 100, 0, 1);
        // Four frames pass first, so that work caused by the registrations is not measured. With a
        // delay of 100 seconds none of the 300 timers is due in the measured step.
        RunsAfter(0.5f);
        Assert.Equal(0, Allocated.By(() => _app.Step()));
    }
}
