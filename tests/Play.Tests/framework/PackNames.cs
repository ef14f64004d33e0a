using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using Corvel;
using Xunit;

namespace Play.Tests;

/// <summary>What the packer writes is what the client expects.</summary>
public class PackNames
{
    const string SCREENS = "Assets/Res/BundleRes/UIPrefabs/";

    /// <summary>Packer and client name packs by rules of their own.</summary>
    [Fact]
    public void The_client_looks_for_every_asset_where_the_packer_put_it()
    {
        var strays = Directory.GetFiles(Packs.Folder(), "assets_*.ab")
            .SelectMany(x => ZipFile.OpenRead(x).Entries.Select(entry => (Pack: Path.GetFileName(x), Asked: Asked(entry.FullName.Replace(".tree.json", ".prefab")))))
            .Where(x => FilePathHelper.AssetBundlePathToName(x.Asked) != x.Pack);
        Assert.Empty(strays);

        static string Asked(string name) => name.StartsWith(SCREENS, StringComparison.OrdinalIgnoreCase) ? SCREENS + name[SCREENS.Length..] : name;
    }

    /// <summary>An update compares this list with a published one and fetches what differs.</summary>
    [Fact]
    public void The_version_list_tells_the_checksum_of_every_file()
    {
        const string LIST = "assets_version_info.txt";
        var listed = AssetResManifest.parseFile(File.ReadAllBytes(Path.Combine(Packs.Folder(), LIST)))!.assets_version_info.assets;
        var there = Directory.GetFiles(Packs.Folder()).Where(x => Path.GetFileName(x) != LIST).ToDictionary(x => Path.GetFileName(x), x => Encryption.md5(File.ReadAllBytes(x)));
        Assert.Contains("AssetsBundle", listed.Keys);
        Assert.Equal(there, listed.ToDictionary(x => x.Key, x => x.Value.md5));
    }
}
