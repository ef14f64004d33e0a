using System;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>The secret name of this installation. It is the key to the player's account: written at once, and never logged.</summary>
static class Installation
{
    static string id = "";

    static Installation() => FreshStart.Join(() => id = "");

    public static string Id => id.Length > 0 ? id : id = ReadOrDraw(Device.DataFolder);

    static string ReadOrDraw(string folder)
    {
        var key = AccountFile.Read(folder).FirstOrDefault() ?? AccountFile.Draw();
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
