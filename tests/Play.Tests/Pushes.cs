/*
 * Checks how the client keeps its channel to the server: the first push after signing in, a lost
 * server that returns, and being sent away. Each test case gets its own instance and so its own
 * client and server pair, which Dispose takes down. Nothing moves by itself on the client, so
 * every wait is made by running the app's frames.
 */
using System;
using System.Threading;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class Pushes : IDisposable
{
    readonly Pair _pair = new();

    public void Dispose() => _pair.Dispose();

    static bool Alert => PopUpManager.Instance.IsShow(typeof(CommonAlertUIDialog));

    [Fact]
    public void What_the_server_has_changed_meanwhile_arrives_with_the_channel()
    {
        var told = 0;
        // Attached before signing in, or a push that comes early would be missed.
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, _ => told++);
        Assert.True(_pair.SignIn());
        Assert.True(_pair.App.RunUntil(() => told > 0));
        Assert.DoesNotContain(_pair.Said, x => x.Contains(User.Instance.Token));
    }

    /// <summary>Seconds without a server, and whether the player is told of it.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(60, true)]
    public void A_server_that_comes_back_finds_its_player(int seconds, bool told)
    {
        Assert.True(_pair.SignIn());
        var (uid, token) = (User.Instance.Uid, User.Instance.Token);
        _pair.CloseServer();
        // Sixty steps stand for one second, so the cases run 120 and 3600 steps.
        for (var i = 0; i < seconds * 60; i++)
        {
            _pair.App.Step();
            // Steps pass faster than real time, so a pending network call is given a moment to
            // finish.
            if (NotifyService.Instance.IsWaiting) Thread.Sleep(2);
        }
        Assert.False(NotifyService.Instance.IsSignedIn);
        Assert.Equal(told, Alert);
        _pair.OpenServer();
        Assert.True(_pair.App.RunUntil(() => NotifyService.Instance.IsSignedIn, 20));
        _pair.App.Run(1);
        Assert.False(Alert);

        var now = 0;
        GameService.ServerPost<MsgTimeResult>(ServerApi.SERVER_API_GET_SERVER_TIME, null, x => now = x.now);
        Assert.True(_pair.App.RunUntil(() => now > 0));
        // The same id and token show that the player went on with the old session.
        Assert.Equal((uid, token), (User.Instance.Uid, User.Instance.Token));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_sent_away_reads_why_and_leaves(bool answers)
    {
        var packet = NetData.Pop((int)ProcDefination.Offline);
        new OfflineHandler().Handle(packet);
        // Without an answer the client leaves by itself: still there after 9.9 seconds, gone by
        // 10.1. With one, the button ends it after a second.
        _pair.App.Run(answers ? 1 : 9.9f);
        Assert.True(Alert);
        Assert.False(PlatformHelper.Leaving == Leave.ForGood);
        if (answers) _pair.App.Tap(CommonAlertUIDialog.Instance!.GameObject.Transform.FindDeep("Button_ok")!.GameObject);
        else _pair.App.Run(0.2f);
        Assert.True(PlatformHelper.Leaving == Leave.ForGood);
        Assert.False(Scheduler.Instance!.HasRegister("OFFLINE_SCHEDULER"));
    }
}
