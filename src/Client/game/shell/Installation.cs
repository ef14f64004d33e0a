using System;
using System.IO;
using System.Security.Cryptography;
using Corvel;
using Engine;

/// <summary>
/// The secret name of this installation. It is the key to the player's account: written at once, in a file of its own, and
/// never logged.
/// </summary>
static class Installation
{
    const int BYTES = 20;

    static string id = "";

    static Installation() => FreshStart.Join(() => id = "");

    public static string Id => id.Length > 0 ? id : id = ReadOrDraw(Path.Combine(Device.DataFolder, "account"));

    static string ReadOrDraw(string file)
    {
        var drawn = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(BYTES));
        try
        {
            if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: > 0 } kept) return kept;
            Write(file, drawn);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Error, $"{file} cannot be kept: the next start will begin with another account. {e.Message}");
        }
        return drawn;
    }

    /// <summary>Whole or not at all, for its owner only.</summary>
    static void Write(string file, string text)
    {
        var beside = file + ".new";
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(beside, options))
        {
            stream.Write(System.Text.Encoding.ASCII.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        File.Move(beside, file, overwrite: true);
    }
}
