/*
 * Measures what the main task card, the title ribbon, the task lists and the daily dialog cost on
 * the client, and what listening for deeds costs on the server. The client side sets up a hero
 * page through Open and lets Run pass whole seconds of game time. The server side has two guests
 * open and sell the same number of chests; where one must do without certain features, Deafen
 * replaces their hooks first.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>What the main task and the title cost while nobody asks for them.</summary>
static class TasksAndTitles
{
    /// <summary>
    /// Frames in a second of game time.
    /// </summary>
    const int FRAMES = 60;

    /// <summary>Half a minute each: switching them on and off is then lost among the frames. Too high a level for the finger.</summary>
    [Measured("hero page with task card and title ribbon, against without", Ratio = 1.05)]
    static (Action, Action) Resting()
    {
        var (card, ribbon) = Open(level: 37);
        return (() => Rest(true), () => Rest(false));

        void Rest(bool shown)
        {
            // Both parts are built in either case and only switched, so the two actions run on the
            // same page: 30 seconds, or 1,800 frames, each.
            card.GameObject.Active = ribbon.GameObject.Active = shown;
            Run(30);
        }
    }

    /// <summary>A whole second, so that the timers of ribbon and reminder fall into every sample.</summary>
    [Measured("hero page with card, title ribbon and finger, one second", Most = 30, Bytes = 0)]
    static Action Second()
    {
        var (card, _) = Open(level: 20);
        // Six seconds give the finger time to appear. The check below stops the benchmark if it
        // has not, as the figure would otherwise leave out one of the three things it names.
        Run(6);
        if (card.GameObject.GetBelow<MainTaskCursorUITpl>() is null) throw new InvalidOperationException("The finger does not show");
        return () => Run(1);
    }

    /// <summary>
    /// Both guests are rich in the same way; the second one's server ignores main tasks and titles.
    /// </summary>
    [Measured("server: ten chests with task and title, against without", Ratio = 1.1)]
    static (Action, Action) Chests()
    {
        var (with, without) = (Balance.Rich().Result, Unheard().Result);
        return (() => Balance.OpenAndSell(with, 10).Wait(), () => Balance.OpenAndSell(without, 10).Wait());
    }

    [Measured("server: ten chests with three task lists, against none", Ratio = 1.1)]
    static (Action, Action) Lists()
    {
        var (with, without) = (Balance.Rich().Result, Balance.Rich().Result);
        // The three lists are opened for the first guest, while the second one's server loses the
        // hooks that would count for them.
        with.Act(x => Array.ForEach([FunctionType.DAILY_TASK, FunctionType.SEVEN_DAY_TASK, FunctionType.WEEKLY_TASK_FISHING], x.Open)).Wait();
        without.Act(_ => Deafen(nameof(DailyTasks), nameof(WeeklyTasks), nameof(Trail))).Wait();
        return (() => Balance.OpenAndSell(with, 10).Wait(), () => Balance.OpenAndSell(without, 10).Wait());
    }

    /// <summary>Its clock stands, so no second ends.</summary>
    [Measured("the open daily tasks, a frame within one second", Bytes = 0)]
    static Action DailyDialog()
    {
        Open(level: 37);
        // The refresh lies far ahead and each task has a target but no progress, so nothing falls
        // due or finishes during the measurement.
        DailyTaskManager.Instance.UnpackData(new()
        {
            refresh_time = TimeUtil.Now + 9999,
            daily_task_info = [.. DailyTaskConfig.ConfigMap.Keys.Select(x => new ProtobufLibrary.MsgDailyTaskInfo { id = x, target = 3 })],
        });
        PopUpManager.Instance.AddPopUp(DailyTaskUIDialog.Instance);
        Run(2);
        // A step of zero seconds still runs a whole frame but moves no timer on.
        return () => App.Step(0);
    }

    /// <summary>On a server where neither hears of deeds.</summary>
    static async Task<Guest> Unheard()
    {
        var me = await Balance.Rich();
        await me.Act(_ => Deafen(nameof(MainTasks), nameof(Titles)));
        return me;
    }

    /// <summary>
    /// Binds the hooks declared by the named classes to an empty method. They are still called, so
    /// only the work inside them disappears from the comparison. It is run through a guest's Act,
    /// so that it applies to that guest's server and not to the one compared with it. A name that
    /// matches no hook changes nothing.
    /// </summary>
    internal static void Deafen(params string[] features)
    {
        foreach (var hook in Server.Hooks.Of<AtDeedAttribute>().Where(x => features.Contains(x.Call.Method.DeclaringType!.Name)))
            hook.Bind(new Action<Player>(Ignore).Method);
    }

    /// <summary>
    /// Must keep the shape of Action&lt;Player&gt;, through which Deafen finds its method.
    /// </summary>
    static void Ignore(Player player) { }

    /// <summary>A hero with an open task, on his way to the fifth title.</summary>
    static (MainTaskEntryUITpl, MainPageTitleUITpl) Open(int level)
    {
        HeroPage.Open(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Layer.Folder));
        User.Instance.Initialize(new() { uid = "1", name = "Rowan", level = level }, false, 0, 0);
        MainTaskManager.Instance.Initialize(new() { task_id = 101020, progress = 1, state = MainTaskState.TASK_NORMAL });
        var titles = UserTitleNewManager.Instance;
        titles.Unpack(new() { msg_title = new() { current_title = 4 }, msg_condition = new() { condition_progress_list = ["51#9#9", "52#1#1", "53#5#6"] } });
        // The data is unpacked directly, so the flag is set by hand.
        titles._is_initialized = true;
        FuncUnlockManager.Instance.SetState(FunctionType.TITLE, FuncOpenState.UnlockAndShow);
        var page = UITemplate.Standing<MainUIScene>()!.GameObject;
        var (card, ribbon) = (page.GetBelow<MainTaskEntryUITpl>()!, page.GetBelow<MainPageTitleUITpl>()!);
        // The views are refreshed last, since they can only show the task, titles and unlock state
        // that are set by then.
        card.InitView();
        ribbon.UpdateView();
        return (card, ribbon);
    }

    static void Run(int seconds)
    {
        // Run(2) makes 120 steps of 1/60 s, with no pause in between.
        for (var i = 0; i < seconds * FRAMES; i++) App.Step(1f / FRAMES);
    }
}
