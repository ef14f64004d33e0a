/*
 * Runs the real game against a server in the same process, on a clock that moves only when told.
 * The constructor starts the server and seats the first player; Seat replaces him while the server
 * and its clock go on. Run and Until are made of Steps, and each Step moves the clock, waits for
 * outstanding work and runs a frame. Server and game report to the same Complaints, which the
 * caller reads at the end.
 */
using System;
using System.IO;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Desktop;
using Engine.Headless;
using Engine.Platform;
using Server;
using ServerCommon;
using Vantrel;

namespace Screens;

/// <summary>One server, and one player after the other before a screen without a display. Time passes only with the frames.</summary>
sealed class Sitting : IPlatform, IDisposable
{
    /// <summary>
    /// This player uses the data folder itself; others get a folder of their own under "players",
    /// and find it again when they come back.
    /// </summary>
    const string FIRST = "first";
    const float FRAME = 1 / 60f;

    readonly DesktopPlatform _machine;
    readonly HeadlessPlatform _input;
    readonly LocalServer _server;
    readonly ManualTime _time = new();
    readonly LanguageType _language;

    internal Sitting(string root, string data, string language, int width, int height, TimeSpan grown, bool paints = false)
    {
        _language = Enum.Parse<LanguageType>(language, ignoreCase: true);
        var packs = Path.Combine(root, "artifacts/packs");
        _machine = new(new DesktopOptions("Playing", data, packs, Corvel.AssetResManifest.VersionIn(packs), "screens") { Size = (width, height), Unseen = !paints });
        _input = new(width, height, data: data);
        var options = new ServerOptions(data)
        {
            Clock = _time,
            Seed = 7,
            Grown = grown,
            Features = [typeof(Sitting).Assembly],
            Log = x => Complain($"Server: {x}"),
            Note = _ => { },
        };
        // A constructor can't await, so it blocks. Started on the thread pool, the server's start
        // doesn't need the thread that waits here.
        _server = Task.Run(() => LocalServer.Start(options)).Result;
        Begin(FIRST);
    }

    internal DesktopPlatform Machine => _machine;

    public IWindow Window => _machine.Window;
    public IRenderer Renderer => _machine.Renderer;
    public IAudioDevice Audio => _input;
    public IInputSource Input => _input;
    public TimeProvider Time => _time;
    public DeviceFacts Facts => _machine.Facts;
    public string DataFolder { get; private set; } = "";
    public string ShippedFolder => _machine.ShippedFolder;
    public string Clipboard { get; set; } = "";

    /// <summary>Runs one frame of so many seconds.</summary>
    internal Action<float> Frame { get; set; } = x => App.Step(x);

    /// <summary>What the player does in the next frame.</summary>
    internal InputFrame Hand => _input.Next;

    internal Complaints Complaints { get; } = new();

    public void OpenAddress(Uri address) => Console.WriteLine($"  opens {address}");

    /// <summary>The player before the screen leaves, and this one comes as far as his main scene.</summary>
    internal void Seat(string player)
    {
        // The old game must be gone and its state reset before Begin sets up the next one.
        App.Quit();
        FreshStart.Run();
        Begin(player);
        Until(() => UITemplate.Standing<MainUIScene>()?.IsShow() == true, 60);
    }

    /// <summary>
    /// Moves the clock without a frame, so the game notices only at its next Step.
    /// </summary>
    internal void Sleep(double seconds) => _time.Advance(seconds);

    internal void Run(float seconds)
    {
        // The margin absorbs rounding, so 0.5 seconds are 30 frames and not 31. A part of a frame
        // counts as a whole: 0.02 seconds take two.
        for (var left = seconds; left > 0.001f; left -= FRAME) Step();
    }

    internal void Until(Func<bool> test, float seconds)
    {
        // The test comes before the first frame, so what is already true costs no time. It is also
        // tried once more after the last frame before giving up.
        for (var left = seconds; !test(); left -= FRAME)
        {
            if (left < 0) throw new InvalidOperationException($"not within {seconds} seconds");
            Step();
        }
    }

    /// <summary>Answers, loads and pictures come within their frame, however busy the machine is.</summary>
    internal void Step(float seconds = FRAME)
    {
        // The clock goes first, so that what falls due now is settled before the frame sees it.
        // The frame may ask for more, hence the second wait; pictures still on their way get
        // frames of no length, which leave the clock alone.
        _time.Advance(seconds);
        Settle();
        Frame(seconds);
        Settle();
        while (PicturesAhead.IsBusy) Frame(0);
    }

    void Settle() => HeadlessApp.WaitWhile(() => Assets.Reading > 0 || Web.Underway > 0 || _server.IsTicking || NotifyService.Instance.IsBehind(_server.Pushed));

    void Begin(string player)
    {
        // Set before GameStart gets this platform, so the game starts with the folder of the right
        // player.
        DataFolder = player == FIRST ? _machine.DataFolder : Directory.CreateDirectory(Path.Combine(_machine.DataFolder, "players", player)).FullName;
        GameStart.Begin(this);
        Background.Begun = Settle;
        Rng.Seed(7);
        var (width, height) = Window.Pixels;
        // The screen is always 720 units wide and its height follows the window's shape: 1080 x
        // 2400 pixels give 720 x 1600.
        Device.SetScreen(720, 720 * height / width);
        ScreenChangeController.Instance.OnChange();
        Lang.ChangeLangType(_language);
        Corvel.Settings.UseServer(_server.Address);
        Log.Least = LogKind.Warning;
        Log.Written += (text, stack, kind) => Complain(kind == LogKind.Exception ? $"{kind}: {text}\n{stack}" : $"{kind}: {text}");
        GameRunner.Begin();
    }

    void Complain(string line)
    {
        Console.WriteLine($"  {line}");
        Complaints.Add(line);
    }

    public void Dispose()
    {
        // The game quits first, while the server it talks to and the machine it draws on still
        // stand.
        App.Quit();
        FreshStart.Run();
        _server.DisposeAsync().AsTask().Wait();
        _machine.Dispose();
    }
}
