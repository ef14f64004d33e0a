using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using Corvel;
using Xunit;

namespace Play.Tests;

/// <summary>Publishes small updates of the build's packs into a player's data folder, and keeps a plain file server on them.</summary>
sealed class Maker : IDisposable
{
    public const string MANIFEST = "assets_version_info.txt", TEXTS = "assets_res_bundleres_config_lang.ab";
    /// <summary>Packs that the loading scene does not open.</summary>
    public const string HERO = "assets_res_bundleres_textures_figure_hero.ab", RIG = "assets_res_bundleres_rig.ab";

    readonly TempFolder _data = new();

    public Maker() => Site = new(FileAt);

    public Site Site { get; }
    public string Data => _data.Path;
    public string Installed => Data + "/ab_patch/bundleres/";
    public string Temp => Data + "/patch_temp/";

    /// <summary>The names of the files that the file server was asked for.</summary>
    public List<string> Fetched => [.. Site.Asked.Select(x => Path.GetFileName(x.Path))];

    public static string Alert => UITemplate.Standing<CommonAlertUIDialog>() is { } alert && Game.Dialogs.IsShow(typeof(CommonAlertUIDialog)) ? Game.TextOf(alert, "Text_dialog") : "";

    /// <summary>The player starts the game; its files come from the file server.</summary>
    public Game Start(bool own_files = false, string? packs = null)
    {
        var game = new Game(Data, settings: own_files ? "{}" : $$"""{"patch_url": "{{Site.Address}}"}""", packs: packs);
        game.Screen.Held = () => game.Server.Held + Site.Stalling;
        return Begin(game);
    }

    public static Game Begin(Game game)
    {
        GameRunner.Begin();
        return game;
    }

    /// <summary>Waits for an alert with these words, and taps its one button.</summary>
    public static void Confirm(Game game, string words)
    {
        game.Until(() => Alert.Contains(words), what: words);
        game.Tap(CommonAlertUIDialog.Instance!, "Button_ok");
    }

    public byte[]? FileAt(string path) => File.Exists(Data + "/patch" + path) ? File.ReadAllBytes(Data + "/patch" + path) : null;

    /// <summary>The named packs differ from the shipped ones, or are new; in the texts, "Try again" becomes the version.</summary>
    public void Publish(string version, params string[] changed)
    {
        var folder = Directory.CreateDirectory($"{Data}/patch/{version}").FullName + "/";
        var manifest = AssetsVersionInfo.CreateFromString(File.ReadAllText($"{Packs.Folder()}/{MANIFEST}"))!;
        foreach (var name in (string[])[TEXTS, HERO, RIG]) File.Copy($"{Packs.Folder()}/{name}", folder + name);
        foreach (var name in changed)
        {
            Change(folder + name, name == TEXTS ? version : null);
            var bytes = File.ReadAllBytes(folder + name);
            manifest.assets[name] = new() { size = bytes.Length, md5 = Encryption.md5(bytes) };
        }
        manifest.version = version;
        File.WriteAllText(folder + MANIFEST, manifest.ToString());
        File.WriteAllText(Data + "/patch/offer.json", $$"""{"version": "{{version}}"}""");
    }

    /// <summary>The running game would open exactly the packs of this version.</summary>
    public static void AssertWhole(string version)
    {
        var manifest = AssetResManifest.parseFile(FileUtil.getInstance().LoadStreamOrPatchTextAsset(MANIFEST))!;
        Assert.Equal(version, manifest.version.ver_str);
        Assert.All(manifest.assets_version_info.assets, x => Assert.Equal(x.Value.md5, Encryption.md5(File.ReadAllBytes(FilePathHelper.GetFilePathAbsolute(x.Key)))));
    }

    public void Dispose()
    {
        Site.Dispose();
        _data.Dispose();
    }

    static void Change(string pack, string? retry_text)
    {
        using var zip = ZipFile.Open(pack, ZipArchiveMode.Update);
        zip.Comment = "changed";
        if (retry_text is null) return;
        using var table = zip.Entries.Single(x => x.Name == "cfg_lang_en.csv").Open();
        var text = new StreamReader(table).ReadToEnd().Replace("RETRY,Try again", "RETRY," + retry_text);
        table.SetLength(0);
        table.Write(Site.Text(text));
    }
}
