using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>
/// The whole game without a window: a server in a folder of its own, and a client that plays on it. Two clients in a row on one
/// folder are a player who comes back. What client or server log as wrong fails the test, unless it is named with <see cref="Expect"/>.
/// </summary>
sealed class Game : IDisposable
{
    readonly Complaints _complaints = new();
    /// <summary>Goes on with the frames, unless a test brings its own.</summary>
    readonly ManualTime _clock = new() { TurnsStopwatch = true };
    readonly bool _owns_folder;
    readonly TimeSpan _grown;
    int _taps;
    readonly Func<string, byte[], Task<byte[]?>>? _answering;
    readonly Func<string, bool>? _refusing;

    /// <param name="server">Without one only <see cref="Home"/> leads to the main scene.</param>
    /// <param name="answering">Delays, changes or swallows (null) what the server answers on a path.</param>
    /// <param name="refusing">Refuses a path before anything has happened.</param>
    /// <param name="grown">Days for which the player has played already.</param>
    /// <param name="device">Another name is another player on the same server.</param>
    public Game(string? folder = null, TimeProvider? time = null, Func<string, byte[], Task<byte[]?>>? answering = null, string? settings = null,
        bool server = true, string? packs = null, double grown = 0, string device = "",
        Func<string, bool>? refusing = null)
    {
        _grown = TimeSpan.FromDays(grown);
        _owns_folder = folder is null;
        Pupils.TakeLessons = false;
        _answering = answering;
        _refusing = refusing;
        Folder = folder ?? Directory.CreateTempSubdirectory("sprigchest-play-").FullName;
        Time = time ?? _clock;
        if (settings is not null) File.WriteAllText(Path.Combine(Folder, "server.json"), settings);
        if (server) Server = StartServer();
        var data = device == "" ? Folder : Directory.CreateDirectory(Path.Combine(Folder, device)).FullName;
        Screen = new HeadlessApp(new HeadlessPlatform(720, 1440, packs ?? Packs.Folder(), data, Time)) 
        {
            Busy = () => Server is { } running && (running.IsTicking || NotifyService.Instance.IsBehind(running.Pushed)),
            Held = () => Server?.Held ?? 0,
            Passing = seconds => _clock.Advance(seconds),
        };
        if (Time is ManualTime clock) clock.Rung = Screen.Settle;
        Screen.Platform.Facts = Screen.Platform.Facts with { AppVersion = AssetResManifest.VersionIn(Screen.Platform.ShippedFolder) };
        GameStart.Begin(Screen.Platform);
        if (server) Corvel.Settings.UseServer(Server.Address);
        Log.Least = LogKind.Info;
        Log.Written += Hear;
    }

    public string Folder { get; }
    public TimeProvider Time { get; }
    public LocalServer Server { get; private set; } = null!;
    public HeadlessApp Screen { get; }

    /// <summary>What the client has logged.</summary>
    public List<string> Said { get; } = [];

    /// <summary>What the server has logged.</summary>
    public List<string> ServerSaid { get; } = [];

    /// <summary>What was logged as wrong until now, beside what is named with <see cref="Expect"/>.</summary>
    public IEnumerable<string> Unexpected => _complaints.Unexpected;

    /// <summary>The message that floats over the screen; empty when there is none.</summary>
    public static string Toast => AutoAlertPool.Instance.Current_Flow?.GameObject.GetBelow<RichLabel>()?.Text ?? "";

    /// <summary>What the finger of the task card points at; empty when there is none.</summary>
    public static string Pointed => UITemplate.Standing<MainTaskCursorUITpl>()?.Transform.Parent is { } x && x != Layer(LayerType.HIDE) ? x.GameObject.Name : "";

    /// <summary>Logged lines that hold one of these do not fail the test.</summary>
    public Game Expect(params string[] parts)
    {
        _complaints.Expect(parts);
        return this;
    }

    /// <summary>From the first picture to the main scene.</summary>
    /// <param name="greeted">A full basket may open its dialog, as it does for every grown player.</param>
    /// <param name="lessons">Else the player has had them all.</param>
    public Game Enter(bool greeted = false, bool lessons = false)
    {
        Pupils.TakeLessons = lessons;
        GameRunner.Begin();
        WaitFor<MainUIScene>();
        AdventureManager.Instance.Is_Auto_Showed |= !greeted;
        SevenDaysGiftManager.Instance.Has_Greeted |= !greeted && !lessons;
        FestivityManager.Instance.SetAdShow(true); // tests of the poster take the tick away again
        // for a hero with a guild the townsfolk move in now: under his first pull, minutes of game time would pass meanwhile
        if (_grown > TimeSpan.Zero) OnServer(player => Guild.Of(player) is null ? null : Guild.All(player));
        Screen.Run(0.1f); // the pulls of the main scene set out
        WaitForAnswers();
        return this;
    }

    /// <summary>For a game with a clock of its own.</summary>
    /// <param name="drawn">One frame of so many is drawn: nobody looks at those between.</param>
    public Tour BeginTour(int drawn = 1)
    {
        const float FRAME = 1 / 30f;
        var frames = 0;
        var tour = new Tour(Screen.Platform.Next, Run, _clock.Advance);
        tour.Begin();
        return tour;

        void Run(float seconds)
        {
            for (; seconds > 0; seconds -= FRAME) Screen.Step(FRAME, frames++ % drawn == 0);
        }
    }

    /// <summary>Straight to the main scene, as nobody: for tests of the interface alone.</summary>
    public Game Home()
    {
        CommonAssetLoaderManager.Instance.LoadModules(() => SceneManager.Instance.ReplaceScene(MainUIScene.Instance), null);
        WaitFor<MainUIScene>();
        return this;
    }

    public static PopUpManager Dialogs => PopUpManager.Instance;

    public static Transform Layer(LayerType type) => LayerManager.Instance.GetLayer(type)!;

    public bool Shows(UITemplate screen) => Screen.Drawn.Any(x => x.Transform.IsBelow(screen.Transform));

    /// <summary>A slow answer keeps the taps.</summary>
    public void WaitForAnswers() => Until(() => !NetWaitingUI.Instance!.Is_Up, what: "An answer");

    /// <summary>Beside every dialog.</summary>
    public void TapDark()
    {
        WaitForAnswers();
        Screen.Press(new Vector2(8, 1432));
        Screen.Step();
        Screen.Release();
        Screen.Step();
    }

    /// <summary>Looks at each opening of a function that is being announced, until its icon has landed.</summary>
    public void Celebrate()
    {
        while (HasNews())
        {
            Screen.Run(1.6f);
            TapDark();
            Screen.Run(0.5f);
            Until(() => !FuncUnlockManager.Instance.ShowEndAnim);
            Screen.Run(1);
        }

        bool HasNews()
        {
            Until(() => !ScreenGate.Instance.IsHeld, what: "The end of a cheer");
            Screen.Run(0.1f);
            return UITemplate.Standing<CommonFunctionOpenUIDialog>()?.IsShow() == true;
        }
    }

    public T WaitFor<T>(float limit = 30) where T : UITemplate
    {
        Until(() => UITemplate.Standing<T>()?.IsShow() == true, limit, typeof(T).Name);
        return UITemplate.Standing<T>()!;
    }

    public void Until(Func<bool> test, float limit = 30, string what = "") =>
        Assert.True(Screen.RunUntil(test, limit), $"{what} did not come. {string.Join('\n', Said.TakeLast(12))}");

    /// <summary>Taps an element by its name, the first one below the screen or dialog.</summary>
    public void Tap(Component screen, string name)
    {
        const int MOST_TAPS = 1000;
        Assert.True(++_taps < MOST_TAPS, $"{TestContext.Current.Test?.TestDisplayName} taps {name} without end");
        Screen.Run(0.5f); // entrances have ended
        WaitForAnswers();
        Screen.Tap(Element(screen, name).GameObject);
    }

    public static string TextOf(Component screen, string name) => Element(screen, name).Get<TextGraphic>()!.Text;

    public static Transform Element(Component screen, string name) => screen.Transform.FindDeep(name) ?? throw new InvalidOperationException($"No {name} on {screen.GameObject.Path}");

    /// <summary>Runs on the server, like a request of the signed-in player.</summary>
    public void OnServer(Action<Player> work) => OnServer(player =>
    {
        work(player);
        return true;
    });

    public T OnServer<T>(Func<Player, T> work) => Task.Run(() => Server.Act(User.Instance.Uid, work)).Result;

    /// <summary>The same ports, the same file.</summary>
    public void RestartServer(Action? meanwhile = null)
    {
        var ports = (Server.Address, Server.PushPort);
        Server.DisposeAsync().AsTask().Wait();
        meanwhile?.Invoke();
        Server = StartServer();
        for (var tries = 0; (Server.Address, Server.PushPort) != ports && tries < 100; tries++) // another program on this machine has one of them for a moment
        {
            Server.DisposeAsync().AsTask().Wait();
            Thread.Sleep(100);
            Server = StartServer();
        }
    }

    public void Dispose()
    {
        if (Time is ManualTime clock) clock.Rung = null;
        Screen.Dispose();
        FreshStart.Run();
        Server?.DisposeAsync().AsTask().Wait();
        if (_owns_folder) Directory.Delete(Folder, recursive: true);
        _complaints.Check();
    }

    LocalServer StartServer() => Task.Run(() => LocalServer.Start(new(Folder) { Clock = Time, Seed = 7, Grown = _grown, Answering = _answering, Refusing = _refusing, Log = Complain, Note = Note, Features = [typeof(Game).Assembly] })).Result;

    void Hear(string text, string stack, LogKind kind)
    {
        Said.Add($"{kind}: {text}");
        if (kind >= LogKind.Warning) _complaints.Add(kind == LogKind.Exception ? $"{kind}: {text}\n{stack}" : $"{kind}: {text}");
    }

    void Complain(string line)
    {
        Note(line);
        _complaints.Add($"Server: {line}");
    }

    void Note(string line)
    {
        lock (ServerSaid) ServerSaid.Add(line);
    }
}
