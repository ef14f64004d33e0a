/*
 * Runs the game from the command line to the exit code: 2 for arguments that cannot be read, 1
 * when a notice has ended the game, otherwise 0. While the data folder is claimed, Try starts the
 * check of the packs and turns expected exceptions into notices, Play starts the local server
 * beside the window, and Show runs the main loop. All of them report through the same Notices, and
 * what the game's window has not shown comes up after the claim is released.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Corvel;
using Engine.Desktop;
using ProtobufLibrary;
using Server;
using Sprigchest;

const string Title = "Sprigchest";

OwnConsole.LetGo();
if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
var notices = new Notices();
var leave = Leave.No;
using (var claim = DataFolder.Claim(options.Data, notices))
{
    if (claim is not null) leave = await Try(options, notices);
}
notices.ShowTheRest(Title);
if (notices.EndTheGame) return 1;
// Must stay outside the claim: the new process opens the same lock file and would be refused while
// this one held it.
if (leave == Leave.ToStartAgain) StartAgain(args);
return 0;

static async Task<Leave> Try(Options options, Notices notices)
{
    var checking = Packs.Check(notices);
    try
    {
        return notices.EndTheGame ? Leave.No : await Play(options, notices);
    }
    catch (Exception e) when (IsDamaged()
        || e is SettingsException or ServerStartException or InvalidOperationException or IOException or UnauthorizedAccessException)
    {
        // Changes nothing if a damaged pack was reported first, since only the first notice that
        // ends the game counts.
        notices.Tell(new("STARTUP_FAILED", "{reason}", e.Message) { EndsTheGame = true });
        return Leave.No;
    }

    // with a damaged pack anything may be thrown
    bool IsDamaged()
    {
        // The contents may still be being read; waiting lets the pack be blamed before the
        // exception it caused.
        checking.Wait();
        return notices.EndTheGame;
    }
}

static async Task<Leave> Play(Options options, Notices notices)
{
    Corvel.Settings.Load(AppContext.BaseDirectory, options.Data, options.Server);
    // the two large replies of the sign-in and the server get ready while the window opens
    _ = Task.Run(() => ProtobufHelper.Prepare(typeof(MsgPassportSignInResult), typeof(MsgUserGetResult)));
    var server = new ServerOptions(options.Data) { Grown = TimeSpan.FromDays(options.Grown), Tell = notices.Tell };
    var starting = Corvel.Settings.NeedsOwnServer ? Task.Run(() => LocalServer.Start(server)) : null;
    try
    {
        return Show(options, starting, notices);
    }
    finally
    {
        // Reading Result of a failed start would throw here and hide the exception already on its
        // way out.
        if (starting is { IsCompletedSuccessfully: true }) await starting.Result.DisposeAsync();
    }
}

static Leave Show(Options options, Task<LocalServer>? starting, Notices notices)
{
    var stopped = false;
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    Engine.App.GetReady(typeof(GameStart).Assembly);
    using var platform = new DesktopPlatform(new DesktopOptions(Title, options.Data, Packs.Folder, AssetResManifest.VersionIn(Packs.Folder), "sprigchest")
    {
        Icon = Packs.WindowPicture("icon"),
        Margins = Packs.WindowPicture("margins"),
    });
    GameStart.Begin(platform, options.Server);
    if (FilePathHelper.Was_Damaged) notices.Tell(new("UPDATE_DAMAGED"));
    try
    {
        // GetResult throws the exception of the start itself, not an AggregateException, so the
        // filter in Try can recognise its type.
        if (starting?.GetAwaiter().GetResult() is { } server)
        {
            Corvel.Settings.UseServer(server.Address);
            Console.WriteLine($"Another window can join with: {(Packs.ComeAlong ? "./Sprigchest" : "./play")} --data FOLDER --server {server.Address}");
        }
        GameRunner.Begin();
        var shot = options.Shot is null ? null : new Shot(platform, options.Shot);
        platform.Run(() =>
        {
            notices.ShowInGame();
            // Without --shot the last test compares null with true and never ends the loop.
            return !stopped && !notices.EndTheGame && PlatformHelper.Leaving == Leave.No && shot?.IsTaken() != true;
        });
    }
    finally
    {
        Engine.App.Quit(); // saves what the player has set
    }
    return PlatformHelper.Leaving;

    // the main loop ends by itself, or the player's settings would be lost
    void Stop(PosixSignalContext signal)
    {
        // Keeps the runtime from ending the process at once, so that the loop can stop and the
        // finally block runs.
        signal.Cancel = true;
        stopped = true;
    }
}

static void StartAgain(string[] args)
{
    var program = Environment.ProcessPath!;
    // Under the dotnet host the process path is dotnet itself, so the program's own path has to
    // come first among the arguments.
    var with = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0], .. args] : args;
    Process.Start(new ProcessStartInfo(program, with))?.Dispose();
}
