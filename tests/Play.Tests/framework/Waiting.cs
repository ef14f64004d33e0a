using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Xunit;

namespace Play.Tests;

/// <summary>What the player sees of open requests.</summary>
public sealed class Waiting : IDisposable
{
    readonly HeadlessApp _app = new(new HeadlessPlatform(720, 1440, Packs.Folder()));

    public Waiting() => GameStart.Begin(_app.Platform);

    static NetWaitingUI Sign => NetWaitingUI.Instance!;

    public void Dispose()
    {
        _app.Dispose();
        FreshStart.Run();
    }

    bool Shows => _app.Drawn.Any(x => x.Name == "ui_animation") && UiTouch.IsOverUi(new(100, 100));

    /// <summary>Seconds of a wait with the usual second of silence, and when the spinner came and went.</summary>
    [Theory]
    [InlineData(0.5f, 0, 0)]
    [InlineData(1.5f, 1, 2)]
    [InlineData(4, 1, 4)]
    [InlineData(40, 1, 30)]
    public void The_spinner_comes_late_and_never_flickers(float wait, float comes, float goes)
    {
        Clock.Scale = 0.1f; // battles may be slow or stand still
        Sign.Show(true, true, 1);
        float came = 0, went = 0;
        for (var i = 1; i <= 45 * 8; i++)
        {
            if (i == (int)(wait * 8) + 1) Sign.Hide();
            _app.Step(1 / 8f);
            if (Shows && came == 0) came = i / 8f;
            if (!Shows && came > 0 && went == 0) went = i / 8f;
        }
        Assert.InRange(came, comes, comes + 0.15f);
        Assert.InRange(went, goes, goes + 0.26f);
    }

    [Fact]
    public void Requests_share_one_spinner()
    {
        Sign.Hide(); // holds nothing
        Sign.Show(true, true, 1);
        Sign.Show(true, true, 1);
        _app.Run(3);
        Sign.Hide();
        _app.Run(0.1f);
        Assert.True(Shows);
        Sign.Hide();
        _app.Run(0.1f);
        Assert.False(Shows);

        Sign.Show(true, true, 0); // at once
        _app.Run(0.1f);
        Assert.True(Shows);
        Sign.Hide();
        _app.Run(0.1f);
        Assert.True(Shows);
        Sign.Show(true, true, 1); // a new wait while the old sign still stands
        _app.Run(0.1f);
        Assert.False(Shows);
        _app.Run(1);
        Assert.True(Shows);
    }
}
