/*
 * Checks the frame callbacks and delayed calls of Global inside a running client. The client is
 * created with the fields, before the constructor reads Global.Instance, and is disposed of after
 * each test. Frame steps it once and returns the letters of the callbacks that ran, in order.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class GlobalTests : IDisposable
{
    readonly ClientApp _app = new();
    readonly List<string> _calls = [];
    readonly Global _global;
    Action? _in_a;

    public GlobalTests() => _global = Global.Instance!;

    public void Dispose() => _app.Dispose();

    void A() { _calls.Add("A"); _in_a?.Invoke(); }
    void B() => _calls.Add("B");
    void C() => _calls.Add("C");
    void D() => _calls.Add("D");

    string Frame()
    {
        _calls.Clear();
        _app.Step();
        return string.Join("", _calls);
    }

    [Fact]
    public void The_last_callback_takes_an_empty_place()
    {
        // A is registered twice but runs once.
        foreach (var callback in new Corvel.Delegate.CallFuncVoid[] { A, B, C, D, A }) _global.registerUpdate(callback);
        Assert.Equal("ABCD", Frame());
        _global.unregisterUpdate(B);
        // D, the last, moves into B's place instead of all later callbacks moving up; so the order
        // of registration is not kept.
        Assert.Equal("ADC", Frame());
        _global.unregisterUpdate(C);
        Assert.Equal("AD", Frame());
        _global.registerUpdate(B);
        Assert.Equal("ADB", Frame());
    }

    [Fact]
    public void Callbacks_may_come_and_go_during_a_frame()
    {
        _global.registerUpdate(A);
        _global.registerUpdate(B);
        _global.registerUpdate(C);
        _in_a = () => { _global.unregisterUpdate(B); _global.registerUpdate(D); };
        // A removal works at once, so B no longer runs in this frame, while the new D waits for
        // the next.
        Assert.Equal("AC", Frame());
        _in_a = null;
        Assert.Equal("ACD", Frame());
    }

    [Fact]
    public void A_fault_in_one_callback_is_logged_and_the_others_run()
    {
        _global.registerUpdate(A);
        _global.registerUpdate(B);
        _in_a = () => throw new InvalidOperationException("broken");
        // The fault stays inside A's call: B still runs and Step does not throw.
        Assert.Equal("AB", Frame());
        Assert.Contains(_app.Said, x => x.Contains("broken"));
    }

    [Fact]
    public void Later_calls_come_when_they_are_due()
    {
        _global.registerScheduleOnce(0, A);
        // A delay of 0 runs inside the call itself, before any frame.
        Assert.Equal(["A"], _calls);
        _global.registerScheduleOnce(0.25f, B);
        // The form that can be stopped waits for a frame even with a delay of 0, so C comes with D
        // below.
        Assert.NotNull(_global.registerScheduleOnce_canStop(0, C));
        // Stopped before it is due, so no A appears in the frames that follow.
        _global.unRegisterScheduleOnce(_global.registerScheduleOnce_canStop(0.125f, A));
        _global.nextFrame(D);
        Assert.Equal("CD", Frame());
        Assert.Equal("B", Frame());
        Assert.Equal("", Frame());
        Assert.Null(_global.registerScheduleOnce_canStop(1, null));
    }
}
