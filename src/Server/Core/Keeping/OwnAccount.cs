using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>At the start: the player of this data folder keeps the way to his heroes, or at least hears that it is lost.</summary>
static class OwnAccount
{
    public static void Check(LocalServer server)
    {
        var (data, folder) = (server.Data, server.Folder);
        var owners = data.All("SELECT DISTINCT pid FROM characters WHERE folk = 0", x => x.GetInt64(0));
        if (owners.Count == 0)
        {
            // in a new world nothing stands behind a key that other servers may know
            if (AccountFile.Exists(folder)) Keep(server, AccountFile.Draw());
            return;
        }
        var keys = AccountFile.Read(folder);
        if (keys.Find(x => Account.Known(data, Form.Hash(x)) != null) is { } known) Keep(server, known);
        else if (owners is [var only] && IsDamaged(folder, keys))
        {
            // whoever owns the folder owns its only hero; a key that is there may open heroes on other servers, so it stays
            var key = keys.FirstOrDefault() ?? AccountFile.Draw();
            data.Run("UPDATE accounts SET passport = ?2 WHERE pid = ?1", only, Form.Hash(key));
            Disk.BeforeAnswer();
            Keep(server, key);
            server.Keeper.Tell(new("SAVE_ACCOUNT_MENDED"));
        }
        else server.Keeper.Tell(new("SAVE_ACCOUNT_LOST", "{folder}", folder));
    }

    /// <summary>Two files that agree are sound: then the hero in the database is somebody else's, a guest's perhaps.</summary>
    static bool IsDamaged(string folder, List<string> keys) => AccountFile.Exists(folder) && !(keys is [var key, var twin] && key == twin);

    static void Keep(LocalServer server, string key)
    {
        try
        {
            AccountFile.Keep(server.Folder, key);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new ServerStartException($"The game can't keep its account in \"{server.Folder}\": {e.Message}", e);
        }
    }
}
