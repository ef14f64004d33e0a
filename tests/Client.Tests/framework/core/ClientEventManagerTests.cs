/*
 * Checks the order in which an event reaches its handlers and what happens when handlers change
 * during a round. xUnit builds the class anew for each test, so each one starts with a fresh bus
 * on which A, B and C are attached in this order. Raise sends one event and returns the calls as
 * text such as "A7 B7 C7".
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class ClientEventManagerTests
{
    const string KEY = "CHEST_OPENED";

    readonly ClientEventManager _bus = new();
    readonly List<string> _calls = [];
    /// <summary>
    /// What A and B do in the middle of a round, after they have noted their call.
    /// </summary>
    Action? _in_a, _in_b;

    void A(object? data) { _calls.Add($"A{data}"); _in_a?.Invoke(); }
    void B(object? data) { _calls.Add($"B{data}"); _in_b?.Invoke(); }
    void C(object? data) => _calls.Add($"C{data}");

    string Raise(object? data = null)
    {
        _calls.Clear();
        _bus.Update(KEY, data);
        return string.Join(" ", _calls);
    }

    public ClientEventManagerTests()
    {
        _bus.Attach(KEY, A);
        _bus.Attach(KEY, B);
        _bus.Attach(KEY, C);
    }

    [Fact]
    public void Handlers_hear_the_data_in_the_order_they_came()
    {
        Assert.Equal("A7 B7 C7", Raise(7));
        _bus.Detach(KEY, B); // built anew from the same object and method
        Assert.Equal("A C", Raise());
        _bus.Update("NOBODY_LISTENS");
        _bus.DetachAll();
        Assert.Equal("", Raise());
    }

    [Fact]
    public void Attaching_again_changes_only_the_once_flag()
    {
        // A keeps its first place and is not called twice; it only leaves after the next round.
        _bus.Attach(KEY, A, is_once: true);
        Assert.Equal("A B C", Raise());
        Assert.Equal("B C", Raise());
    }

    [Fact]
    public void A_once_only_handler_that_attaches_itself_stays()
    {
        _bus.Attach(KEY, A, is_once: true);
        // Attaching inside its own last call clears the once flag, so A survives the round and
        // keeps its place.
        _in_a = () => _bus.Attach(KEY, A);
        Raise();
        Assert.Equal("A B C", Raise());
    }

    [Fact]
    public void Changes_during_a_round_count_from_the_next_one()
    {
        _bus.Detach(KEY, C);
        // B is detached before its turn but still hears this round, while C has to wait for the
        // next.
        _in_a = () => { _bus.Detach(KEY, B); _bus.Attach(KEY, C); };
        Assert.Equal("A B", Raise());
        _in_a = null;
        Assert.Equal("A C", Raise());
    }

    [Fact]
    public void Raising_a_key_inside_its_own_handler_ends_the_outer_round()
    {
        // The hook is cleared first, or A would raise the event without end. B1 and C1 never come,
        // because the inner round has replaced the outer one.
        _in_a = () => { _in_a = null; _bus.Update(KEY, 2); };
        Assert.Equal("A1 A2 B2 C2", Raise(1));
    }

    [Fact]
    public void A_fault_ends_the_round_and_the_next_one_is_whole()
    {
        _in_b = () => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => Raise());
        // Raise threw before it could return its text, so the list is read directly; C was not
        // reached.
        Assert.Equal(["A", "B"], _calls);
        _in_b = null;
        Assert.Equal("A B C", Raise());
    }

    [Fact]
    public void Raising_allocates_nothing()
    {
        // The static lambda captures nothing and the event has no data, so no closure or boxed
        // value blurs the measurement.
        Action<object?> quiet = static _ => { };
        _bus.DetachAll();
        _bus.Attach(KEY, quiet);
        Assert.Equal(0, Allocated.By(() => _bus.Update(KEY)));
    }
}
