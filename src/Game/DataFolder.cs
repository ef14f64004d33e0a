using System;
using System.IO;
using ServerCommon;

namespace Sprigchest;

/// <summary>Nothing starts where nothing can be kept, or where another game keeps its data just now.</summary>
static class DataFolder
{
    /// <summary>About what a first start writes.</summary>
    const int ROOM = 512 * 1024;

    /// <summary>How Unix and Windows say that a disk is full.</summary>
    const int NO_SPACE = 28, DISK_FULL = unchecked((int)0x80070070);

    /// <summary>The folder is ours until this is disposed of or the process ends, however it ends. Null when it is not.</summary>
    public static IDisposable? Claim(string folder, Notices notices)
    {
        try
        {
            Directory.CreateDirectory(folder);
            using (var trial = File.Create(Path.Combine(folder, $"{Guid.NewGuid()}.tmp"), 0, FileOptions.DeleteOnClose)) trial.Write(new byte[ROOM]);
            return Lock(Path.Combine(folder, "running"), notices);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            notices.Tell(PlayerNotice.CannotKeep(folder, e.HResult is NO_SPACE or DISK_FULL));
            return null;
        }
    }

    static FileStream? Lock(string file, Notices notices)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            notices.Tell(new("STARTUP_RUNNING") { EndsTheGame = true });
            return null;
        }
    }
}
