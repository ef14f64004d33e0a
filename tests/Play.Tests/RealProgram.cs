/*
 * Runs the built program, or the Screens tool, in processes of its own and judges them by exit
 * code, output and the files they leave. Start launches the program on the test's data folder,
 * Address reads the server's address from its first line, and SignIn and Ask speak to that server
 * over HTTP. Play takes another path: it feeds lines to Screens.dll through standard input and
 * reads what was said. End only waits, so a test first has to stop a process that does not finish
 * by itself.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>The program itself, which draws without a display here.</summary>
[Collection("programs")]
public sealed class RealProgram : IDisposable
{
    static readonly string PROGRAM = Path.Combine(AppContext.BaseDirectory, "Sprigchest.dll");
    /// <summary>Only a hang takes so long.</summary>
    static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);

    /// <summary>
    /// xUnit makes a new instance for each test case, so the folder is fresh for each case but
    /// shared by its runs: a second Start finds what the first one saved.
    /// </summary>
    readonly TempFolder _folder = new();
    readonly HttpClient _http = new();

    public void Dispose()
    {
        _http.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public async Task It_reaches_the_main_scene_and_saves_when_it_is_told_to_stop()
    {
        var shot = _folder.Path + "/shot.png";
        using var first = Start("--shot", shot);
        // With --shot the program ends by itself. The wait must come first, as ExitCode throws
        // while a process still runs.
        End(first);
        Assert.Equal((0, true), (first.ExitCode, new FileInfo(shot).Length > 50_000));

        var settings = _folder.Path + "/saved.json";
        // The first run may have saved too; without this the file would not prove that the second
        // one did. Delete does not mind a missing file.
        File.Delete(settings);
        using var second = Start();
        await Address(second);
        // Process.Kill would send KILL, which a program cannot catch, so the shell sends TERM and
        // leaves it the chance to save.
        using (var kill = Process.Start("sh", ["-c", $"kill -TERM {second.Id}"])) End(kill);
        End(second);
        Assert.Equal((0, true), (second.ExitCode, File.Exists(settings)));
    }

    /// <summary>With the real window and its renderer, played by lines.</summary>
    [Theory]
    [InlineData(0, "Text_chest: 100", "tap Button_chest|wait Button_change|run 2|tap Button_change|gone Button_change|see Lv.1|see 99|shot worn|player second|run 2|texts")]
    [InlineData(0, "Text_chest: 99", "see Give the chest a tap.|tap Button_dummy|see Put it on!|tap Button_dummy|see Take your first reward.|shot lesson|texts", "--lessons")]
    [InlineData(1, "FAILED wait Button_nowhere", "wait Button_nowhere 1|texts")]
    [InlineData(1, "is covered by", "tap Button_chest|wait Button_change|run 2|tap Button_chest")]
    public Task The_game_is_played_by_lines_and_a_line_that_fails_ends_it(int end, string told, string lines, params string[] options) => Play(end, told, lines, options);

    [Fact]
    public Task From_the_first_chest_to_the_first_won_fight()
    {
        // worn or sold, until the second level opens the adventure and its picture covers the chest
        const string CHEST = "try tap Button_chest|run 2|try tap Button_change|run 1|try tap Button_sell|run 1|try tap Button_confirm|run 1|";
        // CHEST ends with a bar, so its 18 copies and the lines after them join without a gap. Its
        // taps are marked try, since not each button is there after each chest.
        return Play(0, "Victory!", string.Concat(Enumerable.Repeat(CHEST, 18)) + "tap 90 300|run 2|tap MainToggle_fb/Button_unselected|run 2"
            + "|tap Proving_Ground/Button_adventure|wait Button_challenge|run 1|tap Button_challenge|see Victory!|texts");
    }

    /// <summary>The answer to the last request may have been lost, so what it asked for counts as well.</summary>
    [Fact]
    public async Task Killed_in_a_burst_of_requests_it_keeps_all_that_was_confirmed()
    {
        int confirmed = 0, asked = 0;
        using (var game = Start())
        {
            var address = await Address(game);
            var account = (await SignIn(address)).passport!;
            var hero = await Ask<MsgUserGetResult>(address + ServerApi.SERVER_API_USER_LOGIN, ("pid", account.pid), ("token", account.token), ("entry_id", 4));
            try
            {
                for (var burst = 0; ; burst++)
                {
                    // Requests 0 to 29 have been answered by then. The kill runs on another thread
                    // while the loop goes on asking, so it can fall at any point of a request.
                    if (burst == 30) _ = Task.Run(game.Kill, TestContext.Current.CancellationToken);
                    // Alternates 1, 2, 1 and so on, so that each request changes the entry. If the
                    // answer to 2 is lost, confirmed is still 1 and asked is 2.
                    asked = confirmed == 1 ? 2 : 1;
                    confirmed = await Ask<int>(address + ServerApi.SERVER_API_SWITCH_SERVER, ("pid", account.pid), ("token", account.token), ("uid", hero.user!.uid), ("entry_id", asked));
                }
            }
            catch (Exception e) when (e is HttpRequestException or IOException)
            {
                End(game);
            }
        }
        Assert.NotEqual(0, confirmed);
        using var next = Start();
        Assert.Contains((await SignIn(await Address(next))).passport!.last_entry_id, new[] { confirmed, asked });
        next.Kill();
        End(next);
        Assert.Empty(Directory.GetFiles(_folder.Path, "*damaged*"));
    }

    [Fact]
    public async Task Started_twice_the_second_says_so_and_the_first_goes_on()
    {
        using var first = Start();
        try
        {
            var address = await Address(first);
            var account = (await SignIn(address)).passport!;
            Assert.Equal((1, "Sprigchest is already running: look for its window."), await Programs.LastWords("dotnet", PROGRAM, "--data", _folder.Path));
            await Ask<MsgUserGetResult>(address + ServerApi.SERVER_API_USER_LOGIN, ("pid", account.pid), ("token", account.token), ("entry_id", 4));

            using var other = new TempFolder();
            var guest = await Programs.LastWords("dotnet", PROGRAM, "--data", other.Path, "--server", address, "--shot", other.Path + "/shot.png");
            Assert.Equal(((0, ""), false), (guest, first.HasExited));
        }
        finally
        {
            // Disposing a Process only lets go of its handle, so without this a failed check would
            // leave the program running.
            first.Kill();
            End(first);
        }
    }

    async Task Play(int end, string told, string lines, params string[] options)
    {
        var tool = AppContext.BaseDirectory.Replace("Play.Tests", "Screens") + "Screens.dll";
        var start = new ProcessStartInfo("dotnet", [tool, "play", "--size", "180x360", "--out", _folder.Path, .. options]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        using var game = Process.Start(start)!;
        game.StandardInput.WriteLine($"wait Button_chest 100|run 2|{lines}|quit".Replace('|', '\n'));
        // Reads until the game closes its output, which quit or a failed line brings about.
        // Reading before End also keeps a full pipe from blocking the game.
        var said = await game.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken).WaitAsync(_patience, TestContext.Current.CancellationToken);
        End(game);
        Assert.True(game.ExitCode == end && said.Contains(told), said);
    }

    Process Start(params string[] args) => Programs.Start("dotnet", [PROGRAM, "--data", _folder.Path, .. args]);

    static void End(Process process) => Assert.True(process.WaitForExit(_patience));

    /// <summary>The first line names it, for other windows.</summary>
    static async Task<string> Address(Process game) => (await game.StandardOutput.ReadLineAsync().WaitAsync(_patience))!.Split(' ').Last();

    Task<MsgPassportSignInResult> SignIn(string address) => Ask<MsgPassportSignInResult>(address + ServerApi.SERVER_API_PASSPORT_SIGN_IN, ("passport", "in a hurry"));

    /// <summary>
    /// Posts the fields as a form and reads two values from the answer, in this order: the result
    /// code, then the T. An HTTP error throws HttpRequestException, which the burst above takes as
    /// its end; a code other than Success fails the test.
    /// </summary>
    async Task<T> Ask<T>(string address, params (string Name, object Value)[] fields)
    {
        using var reply = await _http.PostAsync(address, new FormUrlEncodedContent(fields.Select(x => KeyValuePair.Create(x.Name, x.Value.ToString()!))));
        var stream = new CodedInputStream(await reply.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync());
        Assert.Equal(ResultCode.Success, (ResultCode)stream.Read<uint>());
        return stream.Read<T>();
    }
}
