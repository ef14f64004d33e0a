/*
 * Reads the entry names inside the real asset packs and checks that the client's own naming rule
 * leads from each name back to the pack that holds it.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using Corvel;
using Xunit;

namespace Play.Tests;

public class PackNames
{
    const string SCREENS = "Assets/Res/BundleRes/UIPrefabs/";

    /// <summary>Packer and client name packs by rules of their own.</summary>
    [Fact]
    public void The_client_looks_for_every_asset_where_the_packer_put_it()
    {
        var strays = Directory.GetFiles(Packs.Folder(), "assets_*.ab")
            .SelectMany(x => ZipFile.OpenRead(x).Entries.Select(entry => (Pack: Path.GetFileName(x), Asked: Asked(entry.FullName))))
            .Where(x => FilePathHelper.AssetBundlePathToName(x.Asked) != x.Pack);
        Assert.Empty(strays);

        // Only the casing of the prefix changes: "assets/res/bundleres/uiprefabs/A.b" is asked as
        // "Assets/Res/BundleRes/UIPrefabs/A.b".
        static string Asked(string name) => name.StartsWith(SCREENS, StringComparison.OrdinalIgnoreCase) ? SCREENS + name[SCREENS.Length..] : name;
    }
}
