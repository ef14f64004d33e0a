/*
 * Measures how long the client and the server behind it take to start, to rest and to answer.
 * StartServer runs a LocalServer in a folder of its own, Enter brings a headless client from a
 * fresh start to the main scene, and Step or App.Step then moves game time on. The client is
 * reached through static instances, so there is one at a time, and Enter clears away the last one
 * before it builds the next. Run is the exception: it starts the whole program as a process.
 * Enter, Step, StartServer and Folder also serve other benchmarks.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Headless;
using ProtobufLibrary;
using Server;
using Vantrel;

namespace Bench;

/// <summary>The way into the game, and the server behind it.</summary>
static class Start
{
    /// <summary>
    /// Rounds for which two alternatives take turns. Since the fastest time of each is kept, a slow
    /// spell of the machine does not decide the result.
    /// </summary>
    const int PAIRS = 8;
    /// <summary>Seconds for which leaves cover the change of scenes.</summary>
    const double COVER = 2;

    /// <summary>
    /// Counter kept in the player's state, so that a request to Tap really changes the character.
    /// </summary>
    sealed class Taps
    {
        public int Count { get; set; }
    }

    /// <summary>
    /// Answers on the benchmark's own server, because StartServer lists this assembly among the
    /// features.
    /// </summary>
    [Answers(ServerApi.SERVER_API_DEV_TEST_AFK)]
    static int Tap(Player player) => ++player.State<Taps>().Count;

    /// <summary>
    /// Signs in and logs in once, outside the timed actions, then returns two posts with the same
    /// form. They differ only in the path, so the ratio shows what changing a character adds to a
    /// bare request.
    /// </summary>
    [Measured("server: a request that changes a character, beside the time of day", Ratio = 2)]
    static (Action, Action) Request()
    {
        var server = StartServer("requests");
        var http = new HttpClient();
        var account = Ask<MsgPassportSignInResult>(ServerApi.SERVER_API_PASSPORT_SIGN_IN, new() { ["passport"] = "bench" }).passport!;
        var who = new Dictionary<string, string> { ["pid"] = account.pid, ["token"] = account.token, ["entry_id"] = "4" };
        // The login needs pid and token and yields the uid, which joins the same dictionary; both
        // returned actions send the completed form.
        who["uid"] = Ask<MsgUserGetResult>(ServerApi.SERVER_API_USER_LOGIN, who).user!.uid;
        return (() => Post(ServerApi.SERVER_API_DEV_TEST_AFK, who), () => Post(ServerApi.SERVER_API_GET_SERVER_TIME, who));

        byte[] Post(string path, Dictionary<string, string> form)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, server.Address + path) { Content = new FormUrlEncodedContent(form) };
            using var reply = http.Send(request);
            using var body = new MemoryStream();
            // An error status throws here, so a refused request cannot pass for a fast one.
            reply.EnsureSuccessStatusCode().Content.CopyTo(body, null, default);
            return body.ToArray();
        }

        T Ask<T>(string path, Dictionary<string, string> form)
        {
            var stream = new CodedInputStream(Post(path, form));
            // The answer carries a number ahead of the message. It must be read off first, or the
            // message would be parsed from the wrong place.
            stream.Read<uint>();
            return stream.Read<T>();
        }
    }

    [Measured("main scene at rest with the push channel, beside none", Ratio = 1.05, Bytes = 0)]
    static (Action, Action) Channel()
    {
        Enter(StartServer("channel"));
        var pushes = NotifyService.Instance;
        while (!pushes.IsSignedIn) Step(1 / 60f);
        // Five more seconds of game time, 300 frames of 1/60 s, let the scene come to rest after
        // the sign-in.
        for (var i = 0; i < 300; i++) Step(1 / 60f);
        // Taken out of the regular update, so that App.Step leaves it out and the first action
        // alone calls it by hand.
        Global.Instance!.unregisterUpdate(pushes._Update);
        // hardly any time passes: the server could not answer the heartbeats of so many frames
        return (() =>
        {
            pushes._Update();
            App.Step(1e-6f);
        }, () => App.Step(1e-6f));
    }

    /// <summary>Both states share one stage, so they take turns by seconds; the fastest stretch of each counts.</summary>
    [Measured("live hero page at rest, against the same without game code", Most = 1.2)]
    static Func<double> GameCode() => () =>
    {
        Enter(StartServer("live"));
        for (var i = 0; i < 300; i++) Step(1 / 60f);
        Global.Instance!.unregisterUpdate(NotifyService.Instance._Update); // measured above
        var game = new List<Component>();
        foreach (var root in Life.Roots.All)
        {
            var below = new List<Component>();
            root.GameObject.GetAllBelow(below);
            // Only parts that are enabled now are collected, so switching them back on wakes
            // nothing that the game itself had put to sleep. Drawables stay on in both states, and
            // so the picture is drawn either way.
            game.AddRange(below.Where(x => x is { Enabled: true } and not Drawable && x.GetType().Assembly == typeof(GameStart).Assembly));
        }
        double live = double.MaxValue, bare = double.MaxValue;
        for (var i = 0; i < PAIRS; i++)
        {
            live = Math.Min(live, Frames(true));
            bare = Math.Min(bare, Frames(false));
        }
        return live / bare;

        double Frames(bool with_game)
        {
            foreach (var part in game) part.Enabled = with_game;
            var fastest = double.MaxValue;
            for (var stretch = 0; stretch < 100; stretch++)
            {
                var from = Stopwatch.GetTimestamp();
                // A stretch is 600 frames or ten seconds of game time, without the pause that Step
                // makes, since a sleep would drown the frame's own cost.
                for (var i = 0; i < 600; i++) App.Step(1 / 60f);
                fastest = Math.Min(fastest, Stopwatch.GetElapsedTime(from).TotalSeconds);
            }
            return fastest;
        }
    };

    /// <summary>
    /// Enter returns seconds with the leaves included: 2.6 s become (2.6 - 2) * 1000 = 600 ms.
    /// </summary>
    [Measured("from the loading scene to the main scene, ms without the leaves", Most = 1000)]
    static Func<double> Loading() => () => (Enter(StartServer("loading")) - COVER) * 1000;

    /// <summary>
    /// Three rounds in turns, the fastest of each counting. Every round has folder names of its
    /// own, so no client meets data that an earlier round left.
    /// </summary>
    [Measured("to the hero page grown for 30 days, against a new hero", Most = 1.5)]
    static Func<double> Grown() => () =>
    {
        double grown = double.MaxValue, fresh = double.MaxValue;
        for (var i = 0; i < 3; i++)
        {
            fresh = Math.Min(fresh, Enter(StartServer($"fresh-{i}"), client: $"fresh-{i}"));
            grown = Math.Min(grown, Enter(StartServer($"grown-{i}", TimeSpan.FromDays(30)), client: $"grown-{i}"));
        }
        return grown / fresh;
    };

    /// <summary>
    /// Compares microseconds a frame from Rest, and prints both figures because the ratio alone
    /// does not tell whether the two rose together.
    /// </summary>
    [Measured("hero page grown for 30 days at rest, against a new hero's", Most = 2)]
    static Func<double> GrownRest() => () =>
    {
        var grown = Rest(StartServer("grown-rest", TimeSpan.FromDays(30)), "grown-rest");
        var fresh = Rest(StartServer("fresh-rest"), "fresh-rest");
        Console.WriteLine($"{grown:0.0} and {fresh:0.0} microseconds a frame");
        return grown / fresh;
    };

    /// <summary>
    /// Counts from the start of the process, so whatever ran in it earlier is counted too. The
    /// process id in the folder name keeps repeated runs apart.
    /// </summary>
    [Measured("alone in its process: from its start to the hero page grown for 30 days, ms")]
    static Func<double> WholeStart() => () =>
    {
        var name = $"whole-start-{Environment.ProcessId}";
        Enter(StartServer(name, TimeSpan.FromDays(30)), client: name);
        return (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
    };

    /// <summary>Nothing is open, and time goes on: all clocks tick and all badges are asked. Microseconds a frame.</summary>
    static double Rest(LocalServer server, string client)
    {
        Enter(server, client: client);
        for (var i = 0; i < 600; i++) Step(1 / 60f);
        PopUpManager.Instance.RemoveAllPopUp();
        Global.Instance!.unregisterUpdate(NotifyService.Instance._Update); // the server could not answer the heartbeats of so many frames
        // A hundred seconds of game time pass untimed, so that work left over from opening the
        // page is done before the first stretch.
        for (var i = 0; i < 6000; i++) App.Step(1 / 60f);
        var fastest = double.MaxValue;
        for (var stretch = 0; stretch < 100; stretch++)
        {
            var from = Stopwatch.GetTimestamp();
            for (var i = 0; i < 600; i++) App.Step(1 / 60f);
            // A stretch of 30 ms gives 30,000 / 600 = 50 microseconds a frame.
            fastest = Math.Min(fastest, Stopwatch.GetElapsedTime(from).TotalMicroseconds / 600);
        }
        return fastest;
    }

    [Measured("program start to the loading scene, with a server of its own", Most = 1.1)]
    static Func<double> Program() => () =>
    {
        // This server runs before the first round, so the joined program does not pay for a server
        // start, while the other one brings up its own.
        var server = StartServer("joined");
        double own = double.MaxValue, joined = double.MaxValue;
        for (var i = 0; i < PAIRS; i++)
        {
            own = Math.Min(own, Run());
            joined = Math.Min(joined, Run("--server", server.Address));
        }
        return own / joined;
    };

    /// <summary>Seconds until a newcomer's account is drawn: the first thing that the loading scene does.</summary>
    static double Run(params string[] more)
    {
        // An empty data folder makes the program a newcomer; with an account file already there
        // the wait below would end at once.
        var data = Directory.CreateTempSubdirectory("sprigchest-start-").FullName;
        // The redirected output keeps the game's lines out of the benchmark's own, and the two SDL
        // drivers let it run without a window or a sound device.
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Sprigchest.dll"), "--data", data, .. more]) { RedirectStandardOutput = true };
        (start.Environment["SDL_VIDEODRIVER"], start.Environment["SDL_AUDIODRIVER"]) = ("offscreen", "dummy");
        var time = Stopwatch.StartNew();
        using var game = Process.Start(start)!;
        while (!File.Exists(data + "/account") && !game.HasExited) Thread.Sleep(1);
        // Read before the kill, so that closing down is not counted. The folder is deleted only
        // after the process has ended and let go of its files.
        var seconds = time.Elapsed.TotalSeconds;
        game.Kill();
        game.WaitForExit();
        Directory.Delete(data, recursive: true);
        return seconds;
    }

    /// <summary>Seconds from the first picture to the main scene, in real time.</summary>
    internal static double Enter(LocalServer server, bool with_update = true, string client = "client")
    {
        FreshStart.Run(); // other measurements leave a client behind
        GameStart.Begin(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Folder(client)));
        // The address is set before GameRunner begins, and Enable_Update before the first step, so
        // that the start runs with both.
        Corvel.Settings.UseServer(server.Address);
        GameRunner.Begin();
        GameRunner.Instance!.Enable_Update = with_update;
        var time = Stopwatch.StartNew();
        // Each step passes on the real time since the last one, so game time keeps pace with the
        // clock. A scene that does not exist yet counts as not shown, and after 60 seconds the
        // loop gives up with an exception.
        for (var last = 0.0; UITemplate.Standing<MainUIScene>()?.IsShow() != true;)
        {
            var now = time.Elapsed.TotalSeconds;
            if (now > 60) throw new TimeoutException("The main scene did not open");
            Step((float)(now - last));
            last = now;
        }
        return time.Elapsed.TotalSeconds;
    }

    internal static void Step(float seconds)
    {
        App.Step(seconds);
        Thread.Sleep(1); // packs are read and answers come in the background
    }

    /// <summary>
    /// Task.Run starts the server on the thread pool, so that no continuation needs the thread that
    /// Result blocks. Without a value for grown it is zero.
    /// </summary>
    internal static LocalServer StartServer(string folder, TimeSpan grown = default) =>
        Task.Run(() => LocalServer.Start(new(Folder(folder)) { Grown = grown, Features = [typeof(Start).Assembly], Log = _ => { } })).Result;

    /// <summary>
    /// Creates the folder if need be and returns its full path. An existing one is kept with its
    /// contents, so two uses of a name share their data.
    /// </summary>
    internal static string Folder(string name) => Directory.CreateDirectory(Path.Combine(Layer.Folder, name)).FullName;
}
