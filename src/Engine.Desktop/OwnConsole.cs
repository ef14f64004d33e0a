using System;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>After a double click Windows puts a console beside the program, and ends the program with it.</summary>
public static partial class OwnConsole
{
    const int ReadAndWrite = 2;

    /// <summary>Before anything is printed. The console of a terminal stays: others use it, too.</summary>
    public static void LetGo()
    {
        if (!OperatingSystem.IsWindows() || CountUsers(new uint[1], 1) != 1) return;
        // The numbers of its streams go to the next files that are opened, so nobody may keep them. The C library would, and the
        // runtime writes to it when it crashes: into the saved game.
        var nowhere = Open("NUL", ReadAndWrite);
        for (var stream = 0; stream < 3; stream++)
        {
            Replace(nowhere, stream);
            Set(-10 - stream, 0);
        }
        Free();
    }

    [LibraryImport("kernel32", EntryPoint = "GetConsoleProcessList")]
    private static partial uint CountUsers(uint[] users, uint room);

    [LibraryImport("kernel32", EntryPoint = "FreeConsole")]
    private static partial int Free();

    [LibraryImport("kernel32", EntryPoint = "SetStdHandle")]
    private static partial int Set(int stream, nint handle);

    [LibraryImport("ucrtbase", EntryPoint = "_open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string file, int mode);

    [LibraryImport("ucrtbase", EntryPoint = "_dup2")]
    private static partial int Replace(int with, int stream);
}
