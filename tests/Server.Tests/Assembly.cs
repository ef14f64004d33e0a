using System;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Threading;

// servers share the machine's cores and ports: one after another keeps their tests honest
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Server.Tests;

/// <summary>The game's own, whatever the system's is: some write another minus.</summary>
static class Culture
{
    [ModuleInitializer]
    internal static void Take() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");
}

/// <summary>This program is also the server that a test kills: with this variable it serves the folder until its end.</summary>
static class Child
{
    public const string FOLDER = "SPRIGCHEST_TEST_FOLDER";

    [ModuleInitializer]
    internal static void Serve()
    {
        if (Environment.GetEnvironmentVariable(FOLDER) is not { } folder) return;
        Console.WriteLine(LocalServer.Start(new(folder)).GetAwaiter().GetResult().Address);
        Thread.Sleep(Timeout.Infinite);
    }
}
