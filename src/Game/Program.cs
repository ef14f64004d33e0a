using System;
using System.IO;
using Corvel;
using Engine.Desktop;
using Sprigchest;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
try
{
    using var platform = new DesktopPlatform(new DesktopOptions("Sprigchest", options.Data, Packs.Folder, "1.0.0", "sprigchest"));
    GameStart.Begin(platform, options.Server);
    GameRunner.Run(Showcase.Begin);
    var shot = options.Shot is null ? null : new Shot(platform, options.Shot);
    platform.Run(() => shot?.IsTaken() != true);
    Engine.App.Quit();
    return 0;
}
catch (Exception e) when (e is SettingsException or InvalidOperationException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
