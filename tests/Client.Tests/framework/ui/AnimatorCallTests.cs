/*
 * Checks when an Animator calls back at the end of a state, and which callbacks it drops. The
 * constructor gives the animator a small controller in JSON; each test plays or triggers a state,
 * lets frame time run through _app and compares what was added to _told.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class AnimatorCallTests : IDisposable
{
    readonly ClientApp _app = new();
    readonly List<string> _told = [];
    readonly Animator _animator = new GameObject("animated").Add<Animator>();

    public AnimatorCallTests() => _animator.Controller = AnimatorController.FromJson("test", """
        { "default": "idle",
          "clips": { "idle": { "length": 1 }, "close": { "length": 0.5 } },
          "states": { "idle": { "loop": true }, "close": {}, "blink": { "clip": "close", "next": "idle" } },
          "triggers": { "close": "close" } }
        """);

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// "close" lasts 0.5 seconds, so nothing is told at 0.45. "idle" loops through its one second
    /// twice by 2.45 yet tells once; "blink" moves on to "idle" and tells nothing.
    /// </summary>
    [Theory]
    [InlineData("close", 1)]
    [InlineData("idle", 1)]
    [InlineData("blink", 0)]
    [InlineData("unknown", 0)]
    public void The_end_of_a_state_is_told_once(string state, int times)
    {
        _animator.Play(state, () => _told.Add(state), 0);
        _app.Screen.Run(0.45f);
        Assert.Empty(_told);
        _app.Screen.Run(2);
        Assert.Equal(times, _told.Count);
    }

    [Fact]
    public void The_last_of_equal_wishes_counts()
    {
        _animator.SetTrigger("close", () => _told.Add("first"), 0);
        _animator.OnOver(true, "close", () => _told.Add("second"), 0);
        _app.Screen.Run(0.2f);
        // Wishes with the same state and the same last argument replace one another, even midway
        // through the clip. The next one differs in that argument, 1 for 0, and therefore stands
        // beside "third".
        _animator.OnOver(true, "close", () => _told.Add("third"), 0);
        _animator.OnOver(true, "close", () => _told.Add("other scene"), 1);
        _app.Screen.Run(1);

        Assert.Equal(["third", "other scene"], _told);
    }

    [Fact]
    public void Hidden_animators_and_removed_wishes_are_dropped()
    {
        _animator.PlayAgain("close", () => _told.Add("removed"), 1, 0);
        _app.Step();
        _animator.RemoveCallBackByAnimationName("close", 0);
        _app.Screen.Run(1);
        _animator.PlayAgain("close", () => _told.Add("hidden"), 1, 0);
        _app.Step();
        // One step into a clip of 0.5 seconds, so the callback is still pending when the object is
        // hidden.
        _animator.GameObject.Active = false;
        _app.Screen.Run(1);

        Assert.Empty(_told);
        Assert.Equal((0.5f, 0, 0), (_animator.GetClipLength("close"), _animator.GetClipLength("none"), _animator.GetClipLength("")));
    }
}
