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

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
try
{
    if (await Play(options) == Leave.ToStartAgain) StartAgain(args);
    return 0;
}
catch (Exception e) when (e is SettingsException or ServerStartException or InvalidOperationException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static async Task<Leave> Play(Options options)
{
    Claim(options.Data);
    Corvel.Settings.Load(AppContext.BaseDirectory, options.Data, options.Server);
    // the two large replies of the sign-in and the server get ready while the window opens
    _ = Task.Run(() => ProtobufHelper.Prepare(typeof(MsgPassportSignInResult), typeof(MsgUserGetResult)));
    var starting = Corvel.Settings.NeedsOwnServer ? Task.Run(() => LocalServer.Start(new(options.Data) { Grown = TimeSpan.FromDays(options.Grown) })) : null;
    try
    {
        return Show(options, starting);
    }
    finally
    {
        if (starting is { IsCompletedSuccessfully: true }) await starting.Result.DisposeAsync();
    }
}

/// <summary>Nothing starts where nothing can be kept.</summary>
static void Claim(string folder)
{
    try
    {
        Directory.CreateDirectory(folder);
        var trial = Path.Combine(folder, $"{Guid.NewGuid()}.tmp");
        File.WriteAllText(trial, "");
        File.Delete(trial);
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        throw new IOException($"The game can't keep its data in \"{folder}\": {e.Message}", e);
    }
}

static Leave Show(Options options, Task<LocalServer>? starting)
{
    var stopped = false;
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    Engine.App.GetReady(typeof(GameStart).Assembly);
    using var platform = new DesktopPlatform(new DesktopOptions("Sprigchest", options.Data, Packs.Folder, AssetResManifest.VersionIn(Packs.Folder), "sprigchest"));
    GameStart.Begin(platform, options.Server);
    try
    {
        if (starting?.GetAwaiter().GetResult() is { } server)
        {
            Corvel.Settings.UseServer(server.Address);
            Console.WriteLine($"Another window can join with: ./play --data FOLDER --server {server.Address}");
        }
        GameRunner.Begin();
        var shot = options.Shot is null ? null : new Shot(platform, options.Shot);
        platform.Run(() => !stopped && PlatformHelper.Leaving == Leave.No && shot?.IsTaken() != true);
    }
    finally
    {
        Engine.App.Quit(); // saves what the player has set
    }
    return PlatformHelper.Leaving;

    // the main loop ends by itself, or the player's settings would be lost
    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        stopped = true;
    }
}

static void StartAgain(string[] args)
{
    var program = Environment.ProcessPath!;
    var with = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0], .. args] : args;
    Process.Start(new ProcessStartInfo(program, with))?.Dispose();
}
