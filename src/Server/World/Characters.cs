/*
 * Signs an account in to its character on one entry, creating that character on the first visit,
 * and lets the player rename it later. Enter finds or creates the row, loads the player and
 * records the login; Fill, a sign-in hook, writes the player's data and two settings into the
 * login reply. Rename lets Check decide and Pay charge before it stores the new name. Creation and
 * renaming both compare names through Key and IsTaken, within one entry.
 */
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Characters: their creation, their name, what the login reply says of them.</summary>
static class Characters
{
    /// <summary>Lists of settings that the client must know too; the server's own numbers stand beside them.</summary>
    const string SETTINGS = "server/settings";

    public static (Player Player, bool Is_New) Enter(Running running, Account account, int entry)
    {
        // The query gives 0 when the account has no character on this entry, and that alone makes
        // it a new one.
        var uid = running.Data.Number("SELECT uid FROM characters WHERE pid = ?1 AND entry = ?2", account.Pid, entry);
        var is_new = uid == 0;
        if (is_new) uid = Create(running, account, entry);
        var player = running.Find(uid)!;
        // Compared before Last_Login is overwritten below: a second login on the same day leaves
        // the count as it is.
        if (Clock.DayOf(player.Last_Login) != Clock.Today) player.Login_Days++;
        player.Last_Login = Clock.Now;
        running.Data.Run("UPDATE characters SET last_login = ?2, last_seen = ?2, login_days = ?3 WHERE uid = ?1", uid, Clock.Now, player.Login_Days);
        return (player, is_new);
    }

    /// <summary>
    /// A missing row or value becomes an empty string, so callers need no null check.
    /// </summary>
    static string Setting(string name) => Table.Find(SETTINGS, name)?.getString("value") ?? "";

    static long Create(Running running, Account account, int entry)
    {
        string name;
        // Rolls again while the name is in use on this entry; the same name may exist on another
        // one.
        do name = $"Sprig{Thing.Text(Dice.Roll(100000, 999999))}";
        while (IsTaken(running.Data, entry, name));
        var uid = running.Data.Number("INSERT INTO characters (pid, entry, name, name_key, created) VALUES (?1, ?2, ?3, ?4, ?5) RETURNING uid",
            account.Pid, entry, name, Key(name), Clock.Now);
        foreach (var thing in Thing.ParseList(Setting("start")))
            running.Data.Run("INSERT INTO moneys VALUES (?1, ?2, ?3)", uid, thing.Id, thing.Count);
        return uid;
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply)
    {
        reply.user = new()
        {
            uid = player.Uid,
            name = player.Name,
            level = player.Level,
            exp = player.Exp,
            login_days = player.Login_Days,
            rename_times = player.Rename_Times,
            create_time = player.Create_Time,
        };
        reply.money = Player.Moneys(Running.Now.Data, player.Id);
        reply.game_global_list = new()
        {
            list = [.. new[] { "rename_consume", "guild_accelerate_help_add_exp" }.Select(x => new MsgGameGlobal { key_name = x, value = Setting(x) })],
        };
        // features that are still to come: their managers need a beginning
        reply.adventure = new() { msg_adventure = new(), msg_afk_reward = new() };
        reply.farm_base_info = new() { farm_level = 1 };
        reply.msg_social = new();
    }

    [Answers(ServerApi.SERVER_API_USER_CHANGE_NAME)]
    static MsgUserReName Rename(Player player, Form form)
    {
        var name = form.Text("name").Trim();
        var error = Check(player, name);
        if (error == ResultCode.Success)
        {
            // Has to come before the count goes up, since the price depends on the renames made so
            // far.
            Pay(player);
            player.Name = name;
            player.Rename_Times++;
            Running.Now.Data.Run("UPDATE characters SET name = ?2, name_key = ?3, rename_times = ?4 WHERE uid = ?1",
                player.Id, name, Key(name), player.Rename_Times);
        }
        return new() { msg_error = error.ToInt(), rename_times = player.Rename_Times, new_name = player.Name };
    }

    /// <summary>The first one is free, the second costs the first price, and the last price holds for all later ones.</summary>
    static void Pay(Player player)
    {
        var prices = Setting("rename_consume").Split('|');
        // With prices "10|20|30", a player with 1 rename behind him pays prices[0], with 2
        // prices[1], and with 3 or 7 prices[2]. Split returns at least one element, so the index
        // stays at 0 or above.
        if (player.Rename_Times > 0) player.Spend(prices[int.Min(player.Rename_Times, prices.Length) - 1]);
    }

    static ResultCode Check(Player player, string name)
    {
        if (name == "") return ResultCode.NameNoInput;
        if (TextWidth.Of(name) > GameConst.USER_NAME_MAX_CHAR_LENGTH) return ResultCode.NameLengthLawless;
        if (name.Any(char.IsControl) || IsDirty(name)) return ResultCode.NameLawless;
        if (name == player.Name) return ResultCode.NameUnChanged;
        // A change of case alone, such as "Anna" to "ANNA", keeps the key. IsTaken would then find
        // the player's own row and refuse, so the lookup is skipped.
        return Key(name) != Key(player.Name) && IsTaken(Running.Now.Data, player.Entry_Id, name) ? ResultCode.NameExisted : ResultCode.Success;
    }

    static bool IsDirty(string name)
    {
        var words = new DirtyWordNode();
        DirtyWordSearch.AddWords(Table.Read("DirtyWord/en/cfg_dirty_word"), words);
        return DirtyWordSearch.IsDirty(words, name, 0);
    }

    static bool IsTaken(Database data, int entry, string name) =>
        data.Number("SELECT uid FROM characters WHERE entry = ?1 AND name_key = ?2", entry, Key(name)) != 0;

    /// <summary>Names that differ in case alone are the same.</summary>
    static string Key(string name) => name.ToUpperInvariant();
}
