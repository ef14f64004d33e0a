using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace ServerCommon;

/// <summary>The key to a player's account as his data folder holds it: in the file "account", and once more among the copies. Never logged.</summary>
public static class AccountFile
{
    /// <summary>The folder of copies inside the data folder.</summary>
    public const string COPIES = "copies";

    const int DIGITS = 40;

    public static string Draw() => RandomNumberGenerator.GetHexString(DIGITS, lowercase: true);

    public static bool Exists(string folder) => Places(folder).Any(File.Exists);

    /// <summary>What the two files hold, the likelier key first: one of full length, and the file before its copy.</summary>
    public static List<string> Read(string folder) =>
        [.. Places(folder).Select(TextOf).Where(x => x.Length > 0 && !x.AsSpan().ContainsAnyExceptInRange(' ', '~')).OrderBy(x => x.Length != DIGITS)];

    /// <summary>Both files hold this key afterwards. Another one that stood there is kept beside them: it may open something.</summary>
    public static void Keep(string folder, string key)
    {
        foreach (var file in Places(folder).Where(x => TextOf(x) != key))
        {
            if (TextOf(file) != "") Write($"{file}.before-{RandomNumberGenerator.GetHexString(6, lowercase: true)}", TextOf(file));
            Write(file, key);
        }
    }

    static string[] Places(string folder) => [Path.Combine(folder, "account"), Path.Combine(folder, COPIES, "account")];

    /// <summary>Empty when it can't be read.</summary>
    static string TextOf(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadAllText(file).Trim() : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>Whole or not at all, for its owner only.</summary>
    static void Write(string file, string text)
    {
        var beside = file + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(beside, options))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        File.Move(beside, file, overwrite: true);
    }
}
