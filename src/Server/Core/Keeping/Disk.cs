using System.IO;

namespace Server;

/// <summary>What a request stores reaches the disk within seconds. This is for what must not wait so long.</summary>
public static class Disk
{
    /// <summary>This request is on the disk before its answer and its pushes leave: for purchases.</summary>
    public static void BeforeAnswer() => Running.Now.Must_Sync = true;

    internal static void Flush(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        stream.Flush(flushToDisk: true);
    }
}
