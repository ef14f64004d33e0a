/*
 * Checks the rules an update rests on: how versions compare, which manifests are accepted, and
 * which packs are fetched or deleted. It also covers the checksum and the text of the download
 * progress. The tests work on values in memory and need no running client; Manifest builds the two
 * lists that are compared.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Xunit;

namespace Client.Tests.framework.assets;

public sealed class VersionTests
{
    /// <summary>
    /// Missing numbers count as 0 and the seventh number still decides, but the eighth is ignored:
    /// 1.0.0.0.0.0.0.9 equals 1. The parts compare as numbers, so 1.10 is newer than 1.9. An empty
    /// or null text counts as 0.
    /// </summary>
    [Theory]
    [InlineData("2.0", "1.9.9.9.9.9.9", 1)]
    [InlineData("1.0.0.0.0.0.1", "1.0", 1)]
    [InlineData("1.10", "1.9", 1)]
    [InlineData("1.0.0.0.0.0.0.9", "1", 0)]
    [InlineData("1.2", "1.2.0.0", 0)]
    [InlineData("", "0", 0)]
    [InlineData(null, "0.0.1", -1)]
    public void Versions_compare_number_by_number(string? a, string b, int order)
    {
        Corvel.Version one = new(a), other = new(b);
        Assert.Equal((order > 0, order < 0, order == 0), (one.isNewerThan(other), one.isOlderThan(other), one.isEqual(other)));
        // Turned round, the answers must swap, so that two versions never both call themselves
        // newer.
        Assert.Equal((order < 0, order > 0), (other.isNewerThan(one), other.isOlderThan(one)));
    }

    [Theory]
    [InlineData("1.2b")]
    [InlineData("1..2")]
    public void What_is_no_version_is_refused(string text) => Assert.Throws<FormatException>(() => new Corvel.Version(text));

    [Fact]
    public void A_checksum_has_capital_digits()
    {
        Assert.Equal("D41D8CD98F00B204E9800998ECF8427E", Encryption.md5([]));
        // The whole message is compared. ArgumentNullException would add text of its own if it
        // were given a parameter name.
        Assert.Equal("encrypt_string is null.", Assert.Throws<ArgumentNullException>(() => Encryption.md5((byte[])null!)).Message);
    }

    /// <summary>
    /// A null version is refused here, although the Version class itself takes null.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData(" \n")]
    [InlineData("[]")]
    [InlineData("{\"version\": \"one\", \"assets\": {}}")]
    [InlineData("{\"version\": null, \"assets\": {}}")]
    [InlineData("{\"version\": \"1\", \"assets\": {\"a.ab\": {\"size\": \"big\"}}}")]
    public void What_is_no_manifest_gives_none(string text) => Assert.Null(AssetResManifest.parseFile(text));

    [Fact]
    public void An_update_fetches_what_changed_and_deletes_what_is_gone()
    {
        // The checksum "a1" differs from "A1" because case counts, so case.ab is fetched again.
        var local = Manifest("1.0", "same.ab A1", "new.ab A1", "case.ab a1", "gone.ab A1", "../x A1");
        var remote = Manifest("1.1", "same.ab A1", "new.ab B2", "case.ab A1", "more.ab A1", "a/b A1", ".. A1", "a\\b A1");
        Dictionary<string, DownloadUnit> update = [], delete = [], all = [];
        local.getNeedUpdateOrDeleteAssetBundle(remote, update, delete);
        Assert.Equal(["case.ab A1 5", "more.ab A1 5", "new.ab B2 5"], Listed(update));
        // The local "../x" is missing from the remote list too but is not deleted: names that lead
        // to another folder are passed over.
        Assert.Equal(["gone.ab A1 5"], Listed(delete));
        remote.getNeedUpdateAssetBundle(all);
        // With nothing to compare against, the four plain names are all wanted; "a/b", ".." and
        // "a\b" are left out.
        Assert.Equal(4, all.Count);
        Assert.True(remote.versionGreater(local) && remote.versionGreaterOrEquals(local) && !remote.versionEquals(local));
        Assert.Equal(remote.assets_version_info.assets.Count, AssetResManifest.parseFile(remote.assets_version_info.ToString())!.assets_version_info.assets.Count);

        static IEnumerable<string> Listed(Dictionary<string, DownloadUnit> map) => map.Values.Select(x => $"{x.name} {x.md5} {x.size}").Order(StringComparer.Ordinal);
    }

    [Fact]
    public void A_download_is_told_in_megabytes()
    {
        var progress = new LoadingProgressData(0, 0, 0);
        progress.UpdateDownloadProgress(new(0.25f, 0.5f, 35.3515625f));
        // Sizes are rounded to one decimal, 35.3515625 to 35.4.
        Assert.Equal((0.25f, "0.5M/35.4M"), (progress.percent, progress.progressStr));
        progress.UpdatePercent(0.1f);
        Assert.Equal("", progress.progressStr);
    }

    /// <summary>
    /// Takes "name checksum" pairs and gives each pack the size 5. The list goes through its text
    /// form and the parser, so the tests compare manifests as they are read.
    /// </summary>
    static AssetResManifest Manifest(string version, params string[] packs)
    {
        var info = new AssetsVersionInfo { version = version };
        foreach (var pack in packs.Select(x => x.Split(' '))) info.assets[pack[0]] = new() { md5 = pack[1], size = 5 };
        return AssetResManifest.parseFile(info.ToString())!;
    }
}
