/*
 * Tests what reaches the player through the server's notify channel: changes made while it was
 * down, its return after an outage, and the order to leave. Each test drives one game with a
 * server of its own, lets game time run, and reads the singletons that the client fills. The
 * server is changed or restarted only after the sign-in, so the tests start from a working
 * channel.
 */
using System;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class Pushes : IDisposable
{
    readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    static bool Alert => PopUpManager.Instance.IsShow(typeof(CommonAlertUIDialog));

    [Fact]
    public void What_the_server_has_changed_meanwhile_arrives_with_the_channel()
    {
        var told = 0;
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, _ => told++);
        _game.Enter();
        _game.Until(() => told > 0, 5);
        Assert.DoesNotContain(_game.Said, x => x.Contains(User.Instance.Token) || x.Contains(User.Instance.Passport));
    }

    /// <summary>Else a task that is done would wait for ever, and a shop that has opened stay shut until the next start.</summary>
    [Fact]
    public void News_that_were_on_their_way_when_the_channel_broke_are_asked_for()
    {
        _game.Enter();
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        var pushes = NotifyService.Instance;
        // The channel goes first, so that the two changes below cannot arrive through it.
        pushes.Destroy();
        _game.OnServer(player =>
        {
            MainTasks.Grant(player);
            player.Open(FunctionType.SHOP);
        });
        _game.RestartServer(); // it forgets what it could not send
        // The channel gets its update back before it connects again.
        Global.Instance!.registerUpdate(pushes._Update);
        pushes.Connect();
        // Right after Connect nothing has changed yet, so what the wait below sees must have come
        // with the new channel.
        Assert.Equal((MainTaskState.TASK_NORMAL, false), (MainTaskManager.Instance.State, FuncUnlockManager.Instance.IsOpen(FunctionType.SHOP)));
        _game.Until(() => MainTaskManager.Instance.State == MainTaskState.TASK_FINISH && FuncUnlockManager.Instance.IsOpen(FunctionType.SHOP), 20);
    }

    /// <summary>Seconds without a server, and whether the player is told of it.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(60, true)]
    public void A_server_that_comes_back_finds_its_player(int seconds, bool told)
    {
        _game.Enter();
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        var (uid, token) = (User.Instance.Uid, User.Instance.Token);
        // The callback runs while the server is away: 2 seconds pass without a word, after 60 an
        // alert stands.
        _game.RestartServer(() =>
        {
            _game.Screen.Run(seconds);
            Assert.False(NotifyService.Instance.IsSignedIn);
            Assert.Equal(told, Alert);
        });
        _game.Until(() => NotifyService.Instance.IsSignedIn, 20);
        _game.Screen.Run(1);
        Assert.False(Alert);

        // Stays 0 until the server answers, which shows that ordinary requests work again with the
        // same uid and token.
        var now = 0;
        GameService.ServerPost<MsgTimeResult>(ServerApi.SERVER_API_GET_SERVER_TIME, null, x => now = x.now);
        _game.Until(() => now > 0);
        Assert.Equal((uid, token), (User.Instance.Uid, User.Instance.Token));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_sent_away_reads_why_and_leaves(bool answers)
    {
        new OfflineHandler().Handle(NetData.Pop((int)ProcDefination.Offline));
        // Without a tap the alert still stands at 9.9 seconds, and 0.2 more lead past the tenth,
        // when the player leaves anyway.
        _game.Screen.Run(answers ? 1 : 9.9f);
        Assert.True(Alert);
        Assert.Equal(Leave.No, PlatformHelper.Leaving);
        if (answers) _game.Tap(CommonAlertUIDialog.Instance!, "Button_ok");
        else _game.Screen.Run(0.2f);
        Assert.Equal(Leave.ForGood, PlatformHelper.Leaving);
        Assert.False(Scheduler.Instance!.HasRegister("OFFLINE_SCHEDULER"));
    }
}
