/*
 * Checks when features fetch their data, both after entering the scene and while loading still
 * waits for it. Features register with a retry count and a priority, and the manager pulls each
 * until its IsReady says yes. Time is simulated: Run moves the manual clock and steps the app
 * together, so waits of a minute cost nothing. The shared _pulled list records every pull in
 * order.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Client.Tests.game.shell;

public sealed class PullTests : IDisposable
{
    readonly ManualTime _clock = new(new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero));
    readonly ClientApp _app;
    readonly List<string> _pulled = [];

    public PullTests()
    {
        _app = new ClientApp(time: _clock);
        // Has to follow the ClientApp, whose global instances it uses.
        UserEnterSceneDataManager.Instance.Initialize();
    }

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Stands for a feature whose data has arrived after a given number of pulls.
    /// </summary>
    sealed class Pull(string name, List<string> pulled, int ready_after = 1, bool throws = false) : IEnterSceneAction, IBeforeEnterSceneAction
    {
        int _times;

        public void SceneAction()
        {
            // Recorded and counted before the throw, so a failing pull still shows in the list.
            pulled.Add(name);
            _times++;
            if (throws) throw new InvalidOperationException("no data");
        }

        public bool IsReady() => _times >= ready_after;
    }

    /// <summary>Higher priorities first, closed features wait for their function, and a fault stays alone.</summary>
    [Fact]
    public void Features_pull_in_order_once_the_scene_stands()
    {
        Add("late", FunctionType.NONE, 3, 0);
        Add("closed", FunctionType.GEM, 2, 0);
        Add("broken", FunctionType.NONE, 1, 1, ready_after: 99, throws: true);
        Add("slow", FunctionType.NONE, 2, 0, ready_after: 2);
        Add("hopeless", FunctionType.NONE, 0, 0, ready_after: 2);
        Add("first", FunctionType.NONE, 3, 30);
        ClientEventManager.Instance.Update(ClientEventDef.ENTER_SCENE);
        Run(1);
        // Priority 30 goes first, then 1, then those with 0 in the order they were added. "closed"
        // is missing because GEM is not open, and the fault of "broken" does not stop those after
        // it.
        Assert.Equal(["first", "broken", "late", "slow", "hopeless"], _pulled);
        Assert.Contains(_app.Said, x => x.Contains("The data of Pull could not be pulled"));

        _pulled.Clear();
        Run(30);
        // Only features that are not ready and have retries left come again: "broken" uses its
        // single one, and "slow" is ready after its second pull. "hopeless" has none and must
        // wait.
        Assert.Equal(["broken", "slow"], _pulled);
        Run(45);
        Assert.Equal(["broken", "slow", "hopeless", "broken"], _pulled); // from now on once a minute

        _pulled.Clear();
        _clock.Set(-3600); // somebody corrects the computer's clock
        // A clock jump may not hold up the slow rhythm: "broken" is still pulled within ten
        // seconds. "hopeless" became ready with its second pull and is gone.
        Run(10);
        Assert.Equal(["broken"], _pulled);

        _pulled.Clear();
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, FunctionType.GEM);
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, FunctionType.TITLE);
        // The unlock pulls at once, without a step in between, and a function nobody registered
        // for changes nothing.
        Assert.Equal(["closed"], _pulled);
    }

    /// <summary>Loading waits for all of them, however often it takes, and shows how many have come.</summary>
    [Fact]
    public void The_main_scene_waits_for_what_it_needs()
    {
        var percents = new List<int>();
        LoadingDataManager.Instance.Initialize();
        ClientEventManager.Instance.Attach(ClientEventDef.APP_LOADING_UPDATE_PROGRESS, _ => percents.Add((int)MathF.Round(LoadingDataManager.Instance.Progress_Data.percent * 100)));
        new Pull("quick", _pulled).RegisterBeforeEnterSceneAction(0);
        new Pull("slow", _pulled, ready_after: 3).RegisterBeforeEnterSceneAction(0);
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Before_Enter_Scene_Data, LoadingUpdateState.None, 0);
        Run(4);
        // While "slow" is missing, progress stops at 95 and loading is not over.
        Assert.Equal((false, 95), (LoadingDataManager.Instance.Is_Loading_Over, percents[^1]));
        Run(20);
        Assert.True(LoadingDataManager.Instance.Is_Loading_Over);
        Assert.Equal(["quick", "slow", "slow", "slow"], _pulled);
        // A late report from an earlier stage must not pull the finished bar back from 100.
        LoadingDataManager.Instance.UpdateLoadingState(LoadingState.Loading_Asset, LoadingUpdateState.Loading_Asset, 0.5f);
        Assert.Equal(100, percents[^1]);
    }

    void Add(string name, FunctionType function, int retries, int priority, int ready_after = 1, bool throws = false) =>
        new Pull(name, _pulled, ready_after, throws).RegisterEnterSceneAction(function, retries, priority);

    void Run(int seconds)
    {
        // Eight steps a second, and 1/8 is exact in binary, so no rounding error builds up. The
        // clock moves before each step.
        for (var i = 0; i < seconds * 8; i++)
        {
            _clock.Advance(1 / 8.0);
            _app.Step();
        }
    }
}
