using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Letters: the way to pay somebody who is away, or who did not claim in time. What they carry never expires.</summary>
public static class Mail
{
    /// <summary><c>handled</c> is when the items were taken, or a letter without any was read; 0 before.</summary>
    [Stores("mail")]
    const string TABLES = """
        CREATE TABLE letters (
            id INTEGER PRIMARY KEY AUTOINCREMENT, uid INTEGER NOT NULL REFERENCES characters, sent INTEGER NOT NULL,
            title TEXT NOT NULL, content TEXT NOT NULL, parameters TEXT NOT NULL, items TEXT NOT NULL,
            read INTEGER NOT NULL DEFAULT 0, handled INTEGER NOT NULL DEFAULT 0) STRICT;
        CREATE INDEX letters_uid ON letters (uid, id);
        """;

    public static void Send(Player to, [TextKey] string title_key, [TextKey] string text_key, IEnumerable<object> parameters, string items = "") =>
        Send(to, title_key, text_key, parameters, Thing.ParseList(items));

    /// <summary>
    /// Title and text are keys of the language tables, so a letter follows its reader's language. The parameters fill "{0}", "{1}" and
    /// so on in the text; a title takes none. Townsfolk get no mail.
    /// </summary>
    public static void Send(Player to, [TextKey] string title_key, [TextKey] string text_key, IEnumerable<object> parameters, IEnumerable<Thing> items)
    {
        if (to.IsTownsfolk) return;
        var filling = string.Join('#', parameters.Select(x => string.Create(CultureInfo.InvariantCulture, $"{x}").Replace('#', ' ')));
        Running.Now.Data.Run("INSERT INTO letters (uid, sent, title, content, parameters, items) VALUES (?1, ?2, ?3, ?4, ?5, ?6)",
            to.Id, Clock.Now, "#" + title_key, "#" + text_key, filling, string.Join('|', Thing.Merge(items).Where(x => x.Count > 0)));
        to.Push(ProcDefination.MailNew, new MsgMailNew { new_type = MailNewType.Normal });
    }
}
