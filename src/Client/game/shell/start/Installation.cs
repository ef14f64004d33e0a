using System;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>
/// The secret name of this installation. It is the key to the player's account: written at once, and never logged. Each server that he joins
/// gets one of its own, or it could enter his hero elsewhere.
/// </summary>
static class Installation
{
    static string id = "";

    static Installation() => FreshStart.Join(() => id = "");

    public static string Id => id.Length > 0 ? id : id = Settings.Joined == "" ? ReadOrDraw(Device.DataFolder) : KeyAbroad(Device.DataFolder, Settings.Joined);

    /// <summary>A folder without a world of its own may hold a key of the time when one served everywhere: its heroes stand behind that.</summary>
    static string KeyAbroad(string home, string joined) =>
        ReadOrDraw(Path.Combine(home, joined), Directory.EnumerateFiles(home, "server*.db", SearchOption.AllDirectories).Any() ? null : AccountFile.Read(home).FirstOrDefault());

    static string ReadOrDraw(string folder, string? inherited = null)
    {
        var key = AccountFile.Read(folder).FirstOrDefault() ?? inherited ?? AccountFile.Draw();
        try
        {
            AccountFile.Keep(folder, key);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Error, $"The account cannot be kept in {folder}: the next start may begin with another one. {e.Message}");
        }
        return key;
    }
}
