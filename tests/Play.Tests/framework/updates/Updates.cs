/*
 * Plays updates through from the prompt to the installed packs, with a Maker that publishes
 * versions and serves their files. A download gathers in the temp folder; packs alone are taken
 * into the running game, while new texts ask for a restart and are installed at the next start.
 * Every test checks at its turning points that the open packs match one manifest completely, the
 * shipped one or the published one. Each Start on the same Maker is the same player coming back,
 * since the data folder stays.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Corvel;
using Xunit;
using static Play.Tests.Maker;

namespace Play.Tests;

/// <summary>An update from the prompt to the game that shows it. Whatever goes wrong, the game is the old one or the new one.</summary>
public sealed class Updates : IDisposable
{
    const string READY = "is ready", FAILED = "didn't arrive";

    /// <summary>
    /// The version before any update, to which the game must fall back.
    /// </summary>
    static readonly string SHIPPED = AssetResManifest.VersionIn(Packs.Folder());

    readonly Maker _maker = new();

    public void Dispose() => _maker.Dispose();

    [Fact]
    public void Only_changed_packs_are_fetched_and_only_once()
    {
        _maker.Publish("9.1", HERO, RIG);
        // The prompt counts the bytes of both packs plus 36,200,000 and divides by 1,024,000; with
        // packs of no size it would read 35.35M.
        var size = (new[] { HERO, RIG }.Sum(x => _maker.FileAt("/9.1/" + x)!.Length) + 36_200_000) / 1_024_000f;
        using (var game = _maker.Start())
        {
            var counted = new List<string>();
            ClientEventManager.Instance.Attach(ClientEventDef.APP_LOADING_UPDATE_PROGRESS, _ => counted.Add(LoadingDataManager.Instance.Progress_Data.progressStr));
            Confirm(game, $"Version 9.1 is ready:\n{size:F2}M");
            game.WaitFor<MainUIScene>();
            // At least one progress text must have equal halves other than 0.0M, so the display
            // has reached its end.
            Assert.Contains(counted, x => x.Split('/') is [var done, var all] && done == all && all != "0.0M");
            AssertWhole("9.1");

            PlatformHelper.RestartGame();
            game.WaitFor<LoadingUIScene>();
            game.WaitFor<MainUIScene>();
        }
        using (var game = _maker.Start()) game.WaitFor<MainUIScene>();
        // One fetch of each over two starts and a restart. The texts were published too, but with
        // the shipped checksum, so they are not asked for.
        Assert.Equal([MANIFEST, RIG, HERO], _maker.Fetched);
        Assert.False(Directory.Exists(_maker.Temp));
    }

    [Fact]
    public void New_texts_come_with_a_restart_and_the_next_update_goes_on_top()
    {
        _maker.Publish("9.1", TEXTS, HERO, "extra.ab");
        FetchUntilRestart(own_files: true);
        _maker.Publish("9.2", TEXTS);
        using (var game = _maker.Start())
        {
            // The start itself has installed what the last run left in the temp folder.
            AssertWhole("9.1");
            Assert.Equal("9.1", Lang.Get("RETRY"));
            Confirm(game, READY);
            game.Until(() => PlatformHelper.Leaving == Leave.ToStartAgain);
            // 9.2 is complete but waits for the restart; until then the game stays wholly 9.1.
            AssertWhole("9.1");
        }
        using (var game = _maker.Start())
        {
            game.WaitFor<MainUIScene>();
            AssertWhole("9.2");
            // The manifest of 9.2 does not list extra.ab, so the pack from 9.1 has to go.
            Assert.Equal(("9.2", false), (Lang.Get("RETRY"), File.Exists(_maker.Installed + "extra.ab")));
        }
    }

    /// <summary>The second is a program between the two versions, in which a pack differs that the update does not hold.</summary>
    [Theory]
    [InlineData("9.1", "")]
    [InlineData("9.0", RIG)]
    public void A_new_program_throws_away_an_update_that_does_not_fit_it(string version, string other_pack)
    {
        _maker.Publish("9.1", TEXTS);
        FetchUntilRestart();
        using var program = new TempFolder();
        // The program's folder is made of links to the shipped packs; the manifest is left out
        // because an altered one is written below.
        foreach (var file in Directory.GetFiles(Packs.Folder()).Where(x => !x.EndsWith(MANIFEST))) File.CreateSymbolicLink($"{program.Path}/{Path.GetFileName(file)}", file);
        var manifest = AssetsVersionInfo.CreateFromString(File.ReadAllText($"{Packs.Folder()}/{MANIFEST}"))!;
        manifest.version = version;
        // The update counts on the shipped pack, which this program does not have, so the two
        // cannot be combined.
        if (other_pack != "") manifest.assets[other_pack].md5 = "other";
        File.WriteAllText($"{program.Path}/{MANIFEST}", manifest.ToString());
        using var game = _maker.Start(packs: program.Path);
        Assert.Equal(("Try again", false), (Lang.Get("RETRY"), Directory.Exists(_maker.Installed)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void An_install_that_was_killed_is_finished_without_a_server(int moved)
    {
        _maker.Publish("9.1", TEXTS, HERO);
        FetchUntilRestart();
        Directory.CreateDirectory(_maker.Installed);
        // Does by hand what an install does before it is killed. With 1 just the texts have moved,
        // with 3 everything has, the manifest last.
        foreach (var name in new[] { TEXTS, HERO, MANIFEST }.Take(moved)) File.Move(_maker.Temp + name, _maker.Installed + name);
        // The install is finished while the game is being set up, before anything asks for a
        // server.
        using var game = new Game(_maker.Data, server: false);
        AssertWhole("9.1");
        Assert.False(Directory.Exists(_maker.Temp));
    }

    [Fact]
    public void An_install_that_fails_at_the_start_alerts_over_the_old_game_and_does_not_restart()
    {
        _maker.Publish("9.1", TEXTS, HERO);
        FetchUntilRestart();
        // A folder under the name of the pack stands in the way of the file, so the install fails
        // each time until it is deleted.
        Directory.CreateDirectory(_maker.Installed + HERO);
        using (var game = _maker.Start())
        {
            game.Expect("cannot be installed");
            Confirm(game, FAILED);
            // The folder is still there, so trying again brings the same alert.
            game.Until(() => Alert.Contains(FAILED));
            AssertWhole(SHIPPED);
            Assert.Equal(Leave.No, PlatformHelper.Leaving);
            Directory.Delete(_maker.Installed + HERO);
            Confirm(game, FAILED);
        }
        using (_maker.Start()) AssertWhole("9.1");
    }

    [Theory]
    [InlineData(HERO)]
    [InlineData(MANIFEST)]
    public void A_damaged_update_is_thrown_away_and_fetched_anew(string file)
    {
        _maker.Publish("9.1", HERO, RIG);
        Fetch(was_damaged: false);
        var bytes = File.ReadAllBytes(_maker.Installed + file);
        // One flipped bit leaves the size as it was, so only the content can give the damage away.
        bytes[^1] ^= 1;
        File.WriteAllBytes(_maker.Installed + file, bytes);
        Fetch(was_damaged: true);

        void Fetch(bool was_damaged)
        {
            using var game = _maker.Start();
            Assert.Equal(was_damaged, FilePathHelper.Was_Damaged);
            // After the damage too, the start falls back to the shipped packs before it offers the
            // update again.
            AssertWhole(SHIPPED);
            Confirm(game, READY);
            UntilLoaded(game);
            AssertWhole("9.1");
        }
    }

    [Fact]
    public void What_a_joined_server_brings_is_not_used_at_home()
    {
        _maker.Publish("9.1", HERO);
        File.WriteAllText(_maker.Data + "/settings.json", """{"requestUrl": "localhost:1"}""");
        using (var game = _maker.Start())
        {
            Confirm(game, READY);
            UntilLoaded(game);
            AssertWhole("9.1");
        }
        File.Delete(_maker.Data + "/settings.json");
        // Without the setting the game is back at its own server, and the update from the other
        // one is left aside although nobody deleted it.
        using (_maker.Start()) AssertWhole(SHIPPED);
    }

    /// <summary>
    /// The number is how often the bad pack is fetched: four times when something wrong arrives,
    /// once when nothing arrives or it cannot be written.
    /// </summary>
    [Theory]
    [InlineData("flipped", 4)]
    [InlineData("cut", 4)]
    [InlineData("error page", 4)]
    [InlineData("long error page", 4)]
    [InlineData("missing", 1)]
    [InlineData("stall", 1)]
    [InlineData("full disk", 1)]
    public void A_bad_pack_is_never_installed_and_a_retry_works(string mishap, int fetches)
    {
        _maker.Publish("9.1", HERO, RIG);
        _maker.Site.Answer = path => path.EndsWith(HERO) ? Spoil(_maker.FileAt(path)!, mishap) : _maker.FileAt(path);
        using var game = _maker.Start();
        game.Expect("The update has failed");
        if (mishap == "full disk") game.Expect("cannot be written");
        game.Until(() => Alert.Contains(READY));
        // The link takes the name under which the download is written and leads to a place that
        // takes no data. It is made once the prompt stands, when the temp folder exists.
        if (mishap == "full disk") File.CreateSymbolicLink(_maker.Temp + HERO + ".new", OperatingSystem.IsLinux() ? "/dev/full" : _maker.Data);
        Confirm(game, READY);
        game.Until(() => _maker.Site.Count(HERO) > 0);
        while (mishap == "stall" && Alert == "") game.Screen.Run(1);
        game.Until(() => Alert.Contains(FAILED));
        // The good pack is not fetched again for the sake of the bad one, and nothing is installed
        // while one is missing.
        Assert.Equal((fetches, 1, false), (_maker.Site.Count(HERO), _maker.Site.Count(RIG), Directory.Exists(_maker.Installed)));

        _maker.Site.Answer = _maker.FileAt;
        Confirm(game, FAILED);
        Confirm(game, READY);
        UntilLoaded(game);
        AssertWhole("9.1");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_download_that_is_killed_or_restarted_is_offered_again(bool killed)
    {
        _maker.Publish("9.1", HERO, RIG);
        _maker.Site.Answer = path => path.EndsWith(HERO) ? Site.Stall : _maker.FileAt(path);
        using (var game = _maker.Start())
        {
            Confirm(game, READY);
            game.Until(() => _maker.Site.Count(HERO) > 0);
            if (!killed)
            {
                PlatformHelper.RestartGame();
                game.Until(() => Alert.Contains(READY));
                // Long enough for the download from before the restart to give up; its failure
                // must not replace the new prompt.
                game.Screen.Run(40);
                Assert.Contains(READY, Alert); // the old stall has nothing to say
                return;
            }
        }
        using var next = _maker.Start();
        next.Until(() => Alert.Contains(READY));
        AssertWhole(SHIPPED);
    }

    [Theory]
    [InlineData(null, 6)]
    [InlineData("<html>", 3)]
    [InlineData("endless", 6)]
    public void Without_a_manifest_the_old_game_starts_silently(string? manifest, int requests)
    {
        _maker.Publish("9.1", HERO);
        _maker.Site.Answer = _ => manifest is null ? null : manifest == "endless" ? new byte[5 << 20] : Site.Text(manifest);
        using var game = _maker.Start();
        UntilLoaded(game);
        // The game loads without an alert, though the manifest was asked for several times.
        Assert.Equal((requests, ""), (_maker.Fetched.Count, Alert));
    }

    /// <summary>
    /// Flipped keeps the length, cut is one byte short and the long error page one byte too long,
    /// so both size and content are put to the test. A full disk leaves the pack as it is, because
    /// that fault lies with the player.
    /// </summary>
    static byte[]? Spoil(byte[] pack, string mishap) => mishap switch
    {
        "flipped" => [(byte)~pack[0], .. pack[1..]],
        "cut" => pack[..^1],
        "error page" => Site.Text("<html>Sorry"),
        "long error page" => new byte[pack.Length + 1],
        "missing" => null,
        "stall" => Site.Stall,
        _ => pack,
    };

    static void UntilLoaded(Game game) => game.Until(() => LoadingDataManager.Instance.IsLoadingAssetFinish);

    /// <summary>
    /// Leaves a complete update in the temp folder, not yet installed. The version must change the
    /// texts, because other packs are taken over without a restart and this wait would not end
    /// well.
    /// </summary>
    void FetchUntilRestart(bool own_files = false)
    {
        using var game = _maker.Start(own_files);
        Confirm(game, READY);
        game.Until(() => PlatformHelper.Leaving == Leave.ToStartAgain);
        AssertWhole(SHIPPED);
    }
}
