using System;
using System.IO;

namespace Server;

/// <summary>What a request stores reaches the disk within seconds. This is for what must not wait so long.</summary>
public static class Disk
{
    /// <summary>This request is on the disk before its answer and its pushes leave: for purchases.</summary>
    public static void BeforeAnswer() => Running.Now.Must_Sync = true;

    /// <summary>Other users of the machine may not look into the file or folder.</summary>
    internal static void CloseToOthers(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | (Directory.Exists(path) ? UnixFileMode.UserExecute : 0));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // it belongs to somebody else, or the disk knows no owners
        }
    }

    internal static void Flush(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        stream.Flush(flushToDisk: true);
    }
}
