/*
 * Lists, reads, claims and deletes the letters of a player in the table letters. The handlers
 * change rows first and then read them back for the reply, so the client sees the new flags. The
 * column handled holds the time at which a letter had nothing more to offer: when it was read if
 * it carries no items, when it was claimed if it does, and 0 until then. Deleting and clearing out
 * touch only letters with a time there, so unclaimed items are kept.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>What a player does with the letters of <see cref="Mail"/>.</summary>
static class Mailbox
{
    /// <summary>
    /// Record reads these columns by position, so both must change together. The text ends in a
    /// condition so that callers can append to it.
    /// </summary>
    const string LETTERS = "SELECT id, sent, title, content, parameters, items, read, handled FROM letters WHERE uid = ?1";

    [Table("server/mail")]
    sealed class Rules : Row<Rules>
    {
        [Col(0)] public string welcome_letter { get; set; } = "";
        /// <summary>Both are of handled letters. All others stay.</summary>
        [Col(1)] public int kept_seconds { get; set; }
        [Col(2)] public int most_kept { get; set; }
    }

    sealed class Welcome
    {
        public bool Sent { get; set; }
    }

    static Database Data => Running.Now.Data;

    /// <summary>Before the reply is filled: nothing is pushed that the client is about to read.</summary>
    [AtSignIn(Order = -2)]
    static void Greet(Player player, MsgUserGetResult reply)
    {
        if (player.State<Welcome>().Sent) return;
        player.State<Welcome>().Sent = true;
        player.Quietly(() => Mail.Send(player, "MAIL_WELCOME", "MAIL_WELCOME_TEXT", [], Rules.Only.welcome_letter));
    }

    [Answers(ServerApi.SERVER_API_MAIL_LOAD)]
    [Answers(ServerApi.SERVER_API_MAIL_GET_LIST)]
    static MsgUserMailResult Load(Player player) => new() { mail_list = Letters(player) };

    [Answers(ServerApi.SERVER_API_MAIL_GET)]
    static MsgUserMail Newest(Player player) => Letters(player).FirstOrDefault() ?? new();

    [Answers(ServerApi.SERVER_API_MAIL_READ)]
    static MsgUserMail Read(Player player, Form form)
    {
        // Named throws for an unknown id before anything changes. The second call fetches the row
        // again, now with its read flag.
        MarkRead(Named(player, form));
        return Named(player, form);
    }

    [Answers(ServerApi.SERVER_API_MAIL_RECEIVE_REWARD)]
    static MsgUserMail Receive(Player player, Form form)
    {
        // Claim drops a letter that was claimed before, so a repeated request adds nothing and
        // still gets the letter as its answer.
        Claim(player, [Named(player, form)]);
        return Named(player, form);
    }

    [Answers(ServerApi.SERVER_API_MAIL_BATCH_OPERATE)]
    static MsgUserMailResult Operate(Player player, Form form)
    {
        switch (form.Enum<MailOperate>("operate"))
        {
            case MailOperate.Read: Letters(player).ForEach(MarkRead); break;
            case MailOperate.ReceiveReward: Claim(player, Letters(player)); break;
            case MailOperate.Delete: Data.Run("DELETE FROM letters WHERE uid = ?1 AND handled > 0", player.Id); break;
        }
        return Load(player);
    }

    /// <summary>All that still waits in them, as one award.</summary>
    static void Claim(Player player, List<MsgUserMail> letters)
    {
        // Leaves only letters with items not yet received. Without this, claiming everything would
        // pay old letters again.
        letters.RemoveAll(x => !x.reward_have || x.reward_received);
        foreach (var letter in letters) Data.Run("UPDATE letters SET read = 1, handled = ?2 WHERE id = ?1", letter.mail_id, Clock.Now);
        player.Give(Thing.Merge(letters.SelectMany(x => Thing.ParseList(x.reward))), ReasonId.MAIL);
    }

    /// <summary>
    /// An empty letter read at 1000 gets handled = 1000, while one with items keeps 0 until Claim
    /// sets it. The condition read = 0 matters: a second reading would otherwise put off the
    /// clearing of an empty letter, or set a claimed one back to 0 and make it claimable again.
    /// </summary>
    static void MarkRead(MsgUserMail letter) =>
        Data.Run("UPDATE letters SET read = 1, handled = iif(items = '', ?2, 0) WHERE id = ?1 AND read = 0", letter.mail_id, Clock.Now);

    /// <summary>The newest first, after those that have had their time are gone.</summary>
    static List<MsgUserMail> Letters(Player player)
    {
        // A handled letter goes when its time is up or when too many newer ones are handled. With
        // kept_seconds 600 at time 1000, those handled at 400 or before go; of the rest, only
        // those among the most_kept highest ids stay.
        Data.Run("""
            DELETE FROM letters WHERE uid = ?1 AND handled > 0 AND
                (handled <= ?2 OR id NOT IN (SELECT id FROM letters WHERE uid = ?1 AND handled > 0 ORDER BY id DESC LIMIT ?3))
            """, player.Id, Clock.Now - Rules.Only.kept_seconds, Rules.Only.most_kept);
        return Data.All($"{LETTERS} ORDER BY id DESC", Record, player.Id);
    }

    /// <summary>
    /// The uid stays in the condition, so the id of somebody else's letter counts as not found.
    /// </summary>
    static MsgUserMail Named(Player player, Form form) =>
        Data.First($"{LETTERS} AND id = ?2", Record, player.Id, form.Long("mail_id")) ?? throw new ResultCodeException(ResultCode.InvalidParam);

    static MsgUserMail Record(SqliteDataReader row) => new()
    {
        mail_id = Thing.Text(row.GetInt64(0)),
        send_time = row.GetInt32(1),
        title = row.GetString(2),
        content = row.GetString(3),
        extra_param = row.GetString(4),
        reward = row.GetString(5),
        reward_have = row.GetString(5) != "",
        readed = row.GetBoolean(6),
        reward_received = row.GetString(5) != "" && row.GetInt32(7) > 0,
    };
}
