/*
 * Brings an account's character into the world and keeps its name. Enter finds or creates the row,
 * lets CatchUp apply growth and whatever has become due, and then records the login; Fill, a
 * sign-in hook, puts the player's basic data into the reply. Rename passes through Check and Pay
 * before it stores the new name. Add and IsTaken are open to other classes, and neither calls the
 * other, so a caller of Add has to see to a free name first.
 */
using System;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Characters: their creation, their name, what the login reply says of them.</summary>
static class Characters
{
    /// <summary>
    /// Two of these property names are sent to the client as keys through nameof in Fill, so
    /// renaming one changes what the client receives.
    /// </summary>
    [Table("server/settings")]
    sealed class Rules : Row<Rules>
    {
        [Col(0)] public string start { get; set; } = "";
        [Col(1)] public string rename_consume { get; set; } = "";
        [Col(2)] public string guild_accelerate_help_add_exp { get; set; } = "";
    }

    /// <summary>The latest day that a character has seen, and the number of a townsperson (0 for players).</summary>
    [Stores("characters")]
    const string COLUMNS = """
        ALTER TABLE characters ADD day INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE characters ADD folk INTEGER NOT NULL DEFAULT 0;
        """;

    public static (Player Player, bool Is_New) Enter(Running running, Account account, int entry)
    {
        var uid = running.Data.Number("SELECT uid FROM characters WHERE pid = ?1 AND entry = ?2", account.Pid, entry);
        var is_new = uid == 0;
        if (is_new) uid = Create(running, account, entry);
        var player = running.Find(uid)!;
        // Only a new character is grown; for a returning one the default is zero and CatchUp skips
        // that step. This has to precede the UPDATE below, because growing can raise Login_Days,
        // which is stored there.
        player.Quietly(() => CatchUp(player, is_new ? running.Server.Grown : default));
        // Counts only when the last login lies on an earlier day. After growth of 30 days
        // Login_Days is at least 30 before this adds to it.
        if (Clock.DayOf(player.Last_Login) < Clock.Today) player.Login_Days++;
        player.Last_Login = Clock.Now;
        running.Data.Run("UPDATE characters SET last_login = ?2, last_seen = ?2, login_days = ?3 WHERE uid = ?1", uid, Clock.Now, player.Login_Days);
        return (player, is_new);
    }

    /// <summary>
    /// Returns the new uid. The name is stored as given, along with its key, by which IsTaken finds
    /// it later.
    /// </summary>
    public static long Add(long pid, int entry, string name, int created, int folk = 0) => Running.Now.Data.Number(
        "INSERT INTO characters (pid, entry, name, name_key, created, folk) VALUES (?1, ?2, ?3, ?4, ?5, ?6) RETURNING uid",
        pid, entry, name, Key(name), created, folk);

    public static bool IsTaken(int entry, string name) =>
        Running.Now.Data.Number("SELECT uid FROM characters WHERE entry = ?1 AND name_key = ?2", entry, Key(name)) != 0;

    /// <summary>What has become due since the last visit, or with a new version of the game.</summary>
    static void CatchUp(Player player, TimeSpan grown)
    {
        // Growth comes first, as it raises the level and so decides which functions OpenReached
        // finds due. OpenReached passes over functions that are already open, so it can run on
        // each visit.
        if (grown > TimeSpan.Zero) Growing.To(player, new(grown.TotalDays));
        Functions.OpenReached(player);
        player.HandOverThings();
        player.BeginDay();
    }

    static long Create(Running running, Account account, int entry)
    {
        string name;
        do name = $"Sprig{Thing.Text(Dice.Roll(100000, 999999))}";
        while (IsTaken(entry, name));
        // Dates the creation back by the growth, so that it agrees with the character's age: 2
        // days of growth put it 172800 seconds before now. Without growth it is now.
        var uid = Add(account.Pid, entry, name, Clock.Now - (int)running.Server.Grown.TotalSeconds);
        foreach (var thing in Thing.ParseList(Rules.Only.start))
            running.Data.Run("INSERT INTO moneys VALUES (?1, ?2, ?3)", uid, thing.Id, thing.Count);
        return uid;
    }

    /// <summary>This server counts no adverts of its own, so it keeps nothing.</summary>
    [Answers(ServerApi.SERVER_API_USER_UPDATE_ADJUST_ID)]
    static void TakeAdvertId(Player player) { }

    /// <summary>
    /// Replaces user, game_global_list and msg_social as whole objects, so a hook that writes
    /// inside one of them has to run after this.
    /// </summary>
    [AtSignIn(Order = -1)]
    static void Fill(Player player, MsgUserGetResult reply)
    {
        reply.is_dev = Running.Now.Server.Settings.Now.dev;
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
            list =
            [
                new() { key_name = nameof(Rules.rename_consume), value = Rules.Only.rename_consume },
                new() { key_name = nameof(Rules.guild_accelerate_help_add_exp), value = Rules.Only.guild_accelerate_help_add_exp },
            ],
        };
        // features that are still to come: their managers need a beginning
        reply.msg_social = new();
    }

    [Answers(ServerApi.SERVER_API_USER_CHANGE_NAME)]
    static MsgUserReName Rename(Player player, Form form)
    {
        var name = form.Foreign("name");
        var error = Check(player, name);
        if (error == ResultCode.Success)
        {
            // Reads Rename_Times as it was before this rename, so it has to stay above the
            // increment.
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
        var prices = Rules.Only.rename_consume.Split('|');
        // With prices "10|20", the second rename costs 10, and the third and later ones 20: the
        // index is min(1, 2) - 1 = 0, then min(2, 2) - 1 = 1, and stays there.
        if (player.Rename_Times > 0) player.Spend(prices[int.Min(player.Rename_Times, prices.Length) - 1]);
    }

    static ResultCode Check(Player player, string name)
    {
        if (name == "") return ResultCode.NameNoInput;
        if (TextWidth.Of(name) > GameConst.USER_NAME_MAX_CHAR_LENGTH) return ResultCode.NameLengthLawless;
        if (Words.AreDirty(name)) return ResultCode.NameLawless;
        if (name == player.Name) return ResultCode.NameUnChanged;
        // Here only the case differs, as from "Anna" to "ANNA". The lookup below would find the
        // player's own row and refuse the name, so this returns first.
        if (Key(name) == Key(player.Name)) return ResultCode.Success;
        // townsfolk may not have moved in yet
        return IsTaken(player.Entry_Id, name) || TownsfolkRow.All.Any(x => Key(x.name) == Key(name)) ? ResultCode.NameExisted : ResultCode.Success;
    }

    /// <summary>Names that differ in case alone are the same.</summary>
    static string Key(string name) => name.ToUpperInvariant();
}
