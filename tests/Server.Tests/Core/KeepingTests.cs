/*
 * Runs a real server on a town's folder, breaks off or spoils its work, and checks what is still
 * there afterwards. Where a test writes to the folder or lets a child process serve it, the town's
 * own server is disposed of first and started again later. The proof has two sides: what the
 * player was answered before, and what a server started on the same folder reads, logs or tells
 * the player.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>What the server keeps, whatever happens to it.</summary>
public class KeepingTests
{
    [Fact]
    public async Task A_killed_server_has_kept_all_that_it_confirmed()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await town.Server.DisposeAsync();
        int opened = 0, visited = 0, wished = 0;
        for (var round = 0; round < 3; round++)
        {
            // The child runs this test assembly as a program of its own on the town's folder,
            // because killing a server inside the test's process would end the test too. Its first
            // line of output is its address. That must equal the former one, since the player goes
            // on asking there.
            using var child = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
            {
                ArgumentList = { typeof(Town).Assembly.Location },
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                Environment = { [Child.FOLDER] = town.Folder },
            })!;
            Assert.Equal(town.Server.Address, await child.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken));
            var burst = Task.Run(async () =>
            {
                while (true)
                {
                    // wished is set before the request leaves and visited after the answer, so
                    // after a kill the saved entry must be one of the two. From 0 the formula
                    // gives 2, 4, 2, 4, so two neighbouring requests ask for different entries.
                    visited = await me.Ask<int>(ServerApi.SERVER_API_SWITCH_SERVER, ("entry_id", wished = 1 + (wished + 1) % 4));
                    await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", 1));
                    if (await me.Do(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", 1)) == ResultCode.Success) opened++;
                }
            }, TestContext.Current.CancellationToken);
            while (opened < 11 * (round + 1)) await Task.Delay(1, TestContext.Current.CancellationToken);
            child.Kill();
            // The kill breaks the request under way, and that failure ends the endless loop. It
            // has to be awaited before the next round, as the loop writes the counters which the
            // next burst goes on with.
            await Assert.ThrowsAnyAsync<HttpRequestException>(() => burst);
            await child.WaitForExitAsync(TestContext.Current.CancellationToken);
        }
        await town.Start();
        Assert.DoesNotContain(town.Log, x => x.Contains("damaged"));
        // each kill may have swallowed the answer to what was done already
        Assert.InRange(100 - await me.Money(MoneyType.Box), opened, opened + 3);
        Assert.Contains((await me.Ask<MsgPassportSignInResult>(ServerApi.SERVER_API_GET_SERVER_LIST)).passport!.last_entry_id, new[] { visited, wished });
    }

    [Fact]
    public async Task Nobody_else_reads_a_saved_game()
    {
        if (OperatingSystem.IsWindows()) return; // its users' folders are closed as they are
        await using var town = await Town.Open();
        // On a folder the execute bits let others enter it, so they are checked along with the
        // read bits. The search below also takes in files whose names go on after server.db.
        const UnixFileMode others = UnixFileMode.GroupRead | UnixFileMode.OtherRead | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;
        foreach (var path in Directory.GetFiles(town.Folder, "server.db*").Append(Path.Combine(town.Folder, AccountFile.COPIES)))
            Assert.Equal(0, (int)(File.GetUnixFileMode(path) & others));
    }

    [Fact]
    public async Task Without_a_copy_a_damaged_file_is_put_aside_and_the_player_is_told()
    {
        await using var town = await Town.Open();
        town.Expect("The player state is damaged");
        await town.Enter();
        // The server must let go of the file before it is overwritten. The copies go as well, so
        // that nothing is left to restore from.
        await town.Server.DisposeAsync();
        var file = Path.Combine(town.Folder, "server.db");
        Directory.Delete(Path.Combine(town.Folder, "copies"), recursive: true);
        await File.WriteAllTextAsync(file, new string('x', 5000), TestContext.Current.CancellationToken);
        await town.Start();
        // The same player had entered before, so being new again shows that the game began from
        // nothing.
        Assert.True((await town.Enter()).Hero.new_create_user);
        // The stamp in the name runs to the second, so the test needs a clock that stands at a
        // known time. The three letters show that the spoilt content itself was kept under the new
        // name.
        Assert.Equal("xxx", File.ReadAllText(Directory.GetFiles(town.Folder, "server.db.damaged-20260504-110000").Single())[..3]);
        Assert.Single(town.Log, x => x.Contains("damaged"));
        Assert.Equal(["SAVE_LOST server.db.damaged-20260504-110000"], town.Told);
    }

    [Theory]
    [InlineData("PRAGMA user_version = 99")]
    [InlineData("INSERT INTO steps VALUES ('moon')")]
    public async Task A_newer_file_and_a_hopeless_folder_end_the_start_with_a_sentence(string future)
    {
        await using var town = await Town.Open();
        await town.Server.DisposeAsync();
        // Without pooling the connection lets go of the file as soon as it is disposed of, before
        // the server opens it.
        using (var database = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False"))
        {
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = future;
            command.ExecuteNonQuery();
        }
        Assert.Contains("newer version", (await Assert.ThrowsAsync<ServerStartException>(town.Start)).Message);
        // A file from the future is not taken for a damaged one: the start ends and the file keeps
        // its name.
        Assert.Empty(Directory.GetFiles(town.Folder, "*damaged*"));
        // No folder can be made below a plain file, so this start fails whatever rights the user
        // has.
        var hopeless = new ServerOptions(Path.Combine(town.Folder, "server.json", "below"));
        Assert.Contains("can't keep", (await Assert.ThrowsAsync<ServerStartException>(() => LocalServer.Start(hopeless))).Message);
    }

    [Fact]
    public async Task Two_servers_share_a_file_and_the_first_keeps_its_ports()
    {
        await using var town = await Town.Open();
        var (address, port) = (town.Server.Address, town.Server.PushPort);
        var me = await town.Enter();
        await using (var second = await LocalServer.Start(new(town.Folder) { Clock = town.Clock, Log = town.Log.Enqueue }))
        {
            Assert.NotEqual(address, second.Address);
            using var channel = await Channel.Open(town, me);
            await channel.Next();
            using var http = new HttpClient();
            var form = new FormUrlEncodedContent([KeyValuePair.Create("passport", "somebody")]);
            var reply = await http.PostAsync(second.Address + ServerApi.SERVER_API_PASSPORT_SIGN_IN, form, TestContext.Current.CancellationToken);
            // A reply begins with its result code as a varint, so a first byte of 0 is code 0.
            Assert.Equal(0, (await reply.Content.ReadAsByteArrayAsync(TestContext.Current.CancellationToken))[0]);
            // The channel belongs to the first server and the sign-in went to the second. The beat
            // is answered first, and the Offline after it shows that the first server has noticed.
            await channel.Send(NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT, me.Uid);
            await channel.Next();
            Assert.Equal((int)ProcDefination.Offline, (await channel.Next()).Process);
        }
        // The second server is gone by now, and its other address must not have replaced the first
        // one in the shared folder.
        await town.Restart();
        Assert.Equal((address, port), (town.Server.Address, town.Server.PushPort));
    }
}
