/*
 * Damages the files of a saved game and checks what the next start of the server makes of them.
 * The files are the database server.db, its write-ahead log, the copies and the account file. A
 * test usually leaves a trace such as one chest star, closes the server so that a file can be
 * overwritten, spoils it, starts again and compares the hero with the messages in Told.
 * StarsAfterCut instead takes the files of a running server into a second Town, as if the first
 * had been killed.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>Damage to the files of a saved game takes no hero away, and the player hears of it.</summary>
public class DamageTests
{
    /// <summary>
    /// Raises chest_star_level by one in these tests, so the stars found after a start tell which
    /// saved state it took.
    /// </summary>
    const string STAR = ServerApi.SERVER_API_CHEST_STAR_UP;

    [Theory]
    [InlineData("byte")]
    [InlineData("letter")]
    [InlineData("empty")]
    [InlineData("half")]
    [InlineData("gone")]
    [InlineData("copy too")]
    public async Task A_damaged_file_gives_way_to_the_newest_sound_copy(string damage)
    {
        await using var town = await OwnTown();
        var me = await town.Enter();
        await town.Restart();
        town.Clock.Advance(600);
        await me.Do(STAR);
        // Once the server is closed there is a copy of 11:00 without the star and one of 11:10
        // with it.
        await town.Server.DisposeAsync();
        var bytes = File.ReadAllBytes(Live(town));
        // 0xFF occurs nowhere in UTF-8, so a letter changed to it spoils the stored text.
        bytes[damage == "letter" ? bytes.AsSpan().LastIndexOf("rename_times"u8) : 53248] = 0xFF;
        File.WriteAllBytes(Live(town), damage switch { "empty" => [], "half" => bytes[..30000], _ => bytes });
        if (damage == "gone") File.Delete(Live(town));
        if (damage == "copy too") File.WriteAllBytes(CopiesOf(town)[^1], bytes);

        await town.Start();
        var hero = (await town.Enter()).Hero;
        Assert.Equal((false, damage == "copy too" ? 0 : 1), (hero.new_create_user, hero.chest_info!.chest_star_level));
        Assert.Equal([$"SAVE_RESTORED 2026-05-04 11:{(damage == "copy too" ? "00" : "10")}"], town.Told);
        Assert.Equal(damage != "gone", File.Exists(Live(town) + ".damaged-20260504-111000"));
    }

    [Fact]
    public async Task Copies_are_made_hourly_and_those_of_the_last_days_stay()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        for (var i = 1; i <= 32; i++)
        {
            await me.Do(ServerApi.SERVER_API_DEV_TEST_FEATURE);
            // Reckoned before the clock moves: the name of a copy is the UTC time at which it is
            // due.
            var made = $"server-{town.Clock.GetUtcNow().AddHours(6):yyyyMMdd-HHmmss}.db";
            town.Clock.Advance(6 * 3600);
            await Until(town, () => CopiesOf(town).Any(x => x.EndsWith(made)));
        }
        await town.Server.DisposeAsync();
        // The slice takes month, day and hour out of the name: server-20260508-210000.db gives
        // 0508-21. After eight days there remain the six-hourly copies since 11 May at 03 and only
        // the last copy of each of the three days before.
        Assert.Equal("0508-21 0509-21 0510-21 0511-03 0511-09 0511-15 0511-21 0512-03 0512-09", string.Join(' ', CopiesOf(town).Select(x => Path.GetFileName(x)[11..18])));
    }

    [Fact]
    public async Task A_changed_byte_in_the_log_after_a_kill_costs_only_the_last_seconds()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Do(STAR);
        town.Clock.Advance(3);
        // An empty log means that the star is in the main file, so the damage below can only hit
        // what is done after this.
        await Until(town, () => new FileInfo(Live(town) + "-wal").Length == 0);
        await me.Do(ServerApi.SERVER_API_DEV_TEST_FEATURE);
        var log = Bytes(Live(town) + "-wal");
        // Turns every bit of one byte, which surely changes it. The byte lies in the log's first
        // frame, and SQLite takes nothing from a log from the first frame on whose checksum is
        // wrong.
        log[100] ^= 0xFF;
        Assert.Equal(1, await StarsAfterCut(town, log));
    }

    /// <summary>The worst cut leaves nothing of the write-ahead log.</summary>
    [Fact]
    public async Task A_purchase_is_on_the_disk_before_its_answer_and_a_chest_is_not_waited_for()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await town.Restart();
        await me.Do(STAR);
        // With the log gone the star is missing; the purchase below brings it to the disk together
        // with itself.
        Assert.Equal(0, await StarsAfterCut(town, []));
        Assert.Equal(ResultCode.Success, await me.Buy(201, 1));
        Assert.Equal(1, await StarsAfterCut(town, []));
    }

    /// <summary>
    /// What can still be read in the row is kept, such as Level 2 in the last two cases; the rest
    /// comes from a copy, or starts anew where there is none. So the fourth case gets its star back
    /// and the fifth ends with 0.
    /// </summary>
    [Theory]
    [InlineData("{\"Level\":1,\"Sta", true, 1, 1)]
    [InlineData("null", true, 1, 1)]
    [InlineData("", false, 1, 0)]
    [InlineData("{\"Level\":2,\"Stars\":[]}", true, 2, 1)]
    [InlineData("{\"Level\":2,\"Stars\":\"many\",\"Gone\":1}", false, 2, 0)]
    public async Task A_bad_row_is_kept_aside_and_mended(string json, bool with_copies, int level, int stars)
    {
        await using var town = await OwnTown();
        await (await town.Enter()).Do(STAR);
        await town.Server.DisposeAsync();
        // The text goes between single quotes as it is, so a case must not contain one.
        Sql(town, $"UPDATE states SET json = '{json}' WHERE feature = 'ChestState'");
        if (!with_copies) Array.ForEach(CopiesOf(town), File.Delete);
        town.Clock.Advance(60); // the copy of the next start holds the bad row too

        await town.Start();
        await town.Enter();
        var chest = (await town.Enter()).Hero.chest_info!;
        Assert.Equal((level, stars), (chest.chest_level, chest.chest_star_level));
        Assert.Equal([with_copies ? "SAVE_PART_RESTORED 2026-05-04 11:00" : "SAVE_PART_LOST"], town.Told);
        Assert.Equal($"1 {json}", Sql(town, "SELECT count(*) || ' ' || json FROM damaged_states"));
    }

    [Fact]
    public async Task A_new_world_has_a_key_that_no_joined_server_knows()
    {
        await using var town = await Town.Open();
        AccountFile.Keep(town.Folder, "travelled");
        await town.Restart();
        Assert.DoesNotContain("travelled", AccountFile.Read(town.Folder));
    }

    /// <summary>Never make this file anew: it stands for the games that people have. A state that no longer fits is logged, and fails here.</summary>
    [Fact]
    public async Task A_saved_game_of_the_first_release_loads()
    {
        await using var town = await Town.Open();
        await town.Server.DisposeAsync();
        File.Copy(Path.Combine(AppContext.BaseDirectory, "saved/first-release.db"), Live(town), overwrite: true);
        AccountFile.Keep(town.Folder, "00112233445566778899aabbccddeeff00112233");
        await town.Start();
        var me = await town.Enter(AccountFile.Read(town.Folder)[0]);
        var (user, gear) = (me.Hero.user!, me.Hero.equip_result!);
        Assert.Equal(("Hazel", 5, 10, 1, 3), (user.name, user.level, gear.equip_list.Count, gear.candidate_equip_list.Count, me.Hero.chest_info!.chest_star_level));
        Assert.Contains(gear.equip_list, x => x is { basic_attribute: "1#5|2#433|3#51|4#10", level: 4 });
        Assert.InRange(await me.Money(MoneyType.Coin), 477, long.MaxValue);
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_FUNC_PULL_DATA));
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", 1)));
        town.Clock.Advance(3600);
        Assert.Equal(2, (await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_CHECK_UPDATING)).chest_level);
        Assert.Empty(town.Told);
    }

    /// <summary>This file is never made anew, either. Whoever drops a stored member on purpose leaves it out of the comparison.</summary>
    [Fact]
    public async Task A_saved_game_of_thirty_days_keeps_its_tables_and_all_that_features_have_stored()
    {
        const string TABLES = "SELECT group_concat(sql, '\n' ORDER BY name) FROM sqlite_schema";
        await using var town = await Town.Open();
        var tables = Sql(town, TABLES);
        await town.Server.DisposeAsync();
        File.Copy(Path.Combine(AppContext.BaseDirectory, "saved/thirty-days.db"), Live(town), overwrite: true);
        await town.Start();
        // The text of the statements is compared, so even a changed space in an old step counts.
        Assert.True(Equals(tables, Sql(town, TABLES)), "A step of [Stores] was edited that players' games have done. Put it back, and write the change as a new step below it.");

        foreach (var (name, state) in JsonNode.Parse((string)Sql(town, "SELECT json_group_object(feature, json(json)) FROM states")!)!.AsObject())
        {
            // A state is matched by class name alone; without such a class each member in the
            // state counts as lost.
            var type = Array.Find(typeof(Player).Assembly.GetTypes(), x => x.Name == name);
            var read = type == null ? null : JsonSerializer.SerializeToNode(state.Deserialize(type), type);
            var lost = Members(name, state).Except(Members(name, read)).FirstOrDefault();
            Assert.True(lost == null, $"Every player would lose {lost}. What is stored keeps its name and its type.");
        }

        // Turns a tree into flat lines: {"Level":2} in ChestState gives "ChestState",
        // "ChestState.Level" and "ChestState.Level: 2". Items of a list share the place of the
        // list, so their order is not compared. The place also stands on its own, so an empty list
        // still counts as a member.
        static IEnumerable<string> Members(string place, JsonNode? node) => (node switch
        {
            JsonObject members => members.SelectMany(x => Members($"{place}.{x.Key}", x.Value)),
            JsonArray list => list.SelectMany(x => Members(place, x)),
            _ => [$"{place}: {node}"],
        }).Prepend(place);
    }

    /// <summary>
    /// These are the contents of the account file and its copy at the start; a null copy leaves the
    /// real one in place. When both are unusable, the key is mended with one hero in the world and
    /// told as lost with two.
    /// </summary>
    [Theory]
    [InlineData("", null, false, null)]
    [InlineData("ffffffffffffffffffffffffffffffffffffffff", null, false, null)]
    [InlineData("", "\0\0", false, "SAVE_ACCOUNT_MENDED")]
    [InlineData("a stranger", "a stranger", false, "SAVE_ACCOUNT_LOST")]
    [InlineData("", "", true, "SAVE_ACCOUNT_LOST")]
    public async Task A_damaged_account_file_orphans_nobody_silently(string file, string? copy, bool with_guest, string? told)
    {
        await using var town = await Town.Open();
        AccountFile.Keep(town.Folder, AccountFile.Draw());
        var me = await town.Enter(AccountFile.Read(town.Folder)[0]);
        if (with_guest) await town.Enter("a guest");
        File.WriteAllText(town.Folder + "/account", file);
        if (copy is not null) File.WriteAllText(town.Folder + "/copies/account", copy);
        await town.Restart();
        Assert.Equal(told, town.Told.SingleOrDefault()?.Split(' ')[0]);
        if (told != "SAVE_ACCOUNT_LOST") Assert.Equal(me.Uid, (await town.Enter(File.ReadAllText(town.Folder + "/account"))).Uid);
    }

    /// <summary>As on a player's machine, with his key in the folder.</summary>
    static async Task<Town> OwnTown()
    {
        var town = await Town.Open();
        town.Expect("is damaged");
        AccountFile.Keep(town.Folder, "somebody");
        return town;
    }

    static string Live(Town town) => Path.Combine(town.Folder, "server.db");

    /// <summary>
    /// The time in the name has fixed digits, so sorting puts the newest copy last, where [^1]
    /// finds it.
    /// </summary>
    static string[] CopiesOf(Town town) => [.. Directory.GetFiles(town.Folder + "/copies", "server-*.db").Order()];

    /// <summary>Of a file that the server has open.</summary>
    static byte[] Bytes(string file)
    {
        // The server holds the file open for writing; without FileShare.ReadWrite, Windows would
        // refuse to open it here.
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Starts another server on the file as it is at this moment, with this log beside it and without copies.</summary>
    static async Task<int> StarsAfterCut(Town town, byte[] log)
    {
        await using var after = await Town.Open();
        await after.Server.DisposeAsync();
        File.WriteAllBytes(Live(after), Bytes(Live(town)));
        File.WriteAllBytes(Live(after) + "-wal", log);
        await after.Start();
        var hero = (await after.Enter()).Hero;
        // A new hero would also show no stars, so this proves that the saved file was read.
        Assert.False(hero.new_create_user);
        return hero.chest_info!.chest_star_level;
    }

    /// <summary>Copies are made in the background, and the next tick takes them up.</summary>
    static async Task Until(Town town, Func<bool> test)
    {
        for (var waited = 0; !test(); waited++)
        {
            // Gives up after 24,000 waits of 5 ms, two minutes at least.
            Assert.True(waited < 24_000);
            await Task.Delay(5);
            town.Clock.Tick();
        }
    }

    static object? Sql(Town town, string sql)
    {
        // Without pooling the file is let go as soon as the connection closes, so the tests can
        // overwrite it.
        using var database = new SqliteConnection($"Data Source={Live(town)};Pooling=False");
        database.Open();
        using var command = new SqliteCommand(sql, database);
        return command.ExecuteScalar();
    }
}
