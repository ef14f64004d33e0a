using System;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>After a double click Windows puts a console beside the program, and ends the program with it.</summary>
public static partial class OwnConsole
{
    const int Input = -10, Output = -11, Errors = -12;

    /// <summary>Before anything is printed. The console of a terminal stays: others use it, too.</summary>
    public static void LetGo()
    {
        if (!OperatingSystem.IsWindows() || CountUsers(new uint[1], 1) != 1) return;
        Free();
        // Their numbers go to the next files that are opened, and what is printed would land in those.
        foreach (var stream in (int[])[Input, Output, Errors]) Set(stream, 0);
    }

    [LibraryImport("kernel32", EntryPoint = "GetConsoleProcessList")]
    private static partial uint CountUsers(uint[] users, uint room);

    [LibraryImport("kernel32", EntryPoint = "FreeConsole")]
    private static partial int Free();

    [LibraryImport("kernel32", EntryPoint = "SetStdHandle")]
    private static partial int Set(int stream, nint handle);
}
