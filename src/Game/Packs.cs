using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;

namespace Sprigchest;

/// <summary>The packs that came with the program: where they stand, and whether they still are what the packer wrote.</summary>
static class Packs
{
    const string LIST = "assets_version_info.txt";

    sealed record Listed(FileInfo File, AssetBundleInfo Pack);

    /// <summary>Beside the program, or where the build leaves them.</summary>
    public static string Folder
    {
        get
        {
            for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
                foreach (var folder in ((string[])["packs", "artifacts/packs"]).Select(x => Path.Combine(at.FullName, x)))
                    if (File.Exists(Path.Combine(folder, LIST)) || File.Exists(Path.Combine(folder, "AssetsBundle"))) return folder;
            return Path.Combine(AppContext.BaseDirectory, "packs");
        }
    }

    /// <summary>Published, not run from the sources.</summary>
    public static bool ComeAlong => Folder.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal);

    /// <summary>Sizes at once; contents while the game starts, for reading them all takes a moment.</summary>
    public static Task Check(Notices notices)
    {
        var list = Path.Combine(Folder, LIST);
        if (Read(list) is not { } packs) Damaged(list);
        else if (packs.Find(x => !x.File.Exists || x.File.Length != x.Pack.size) is { } cut) Damaged(cut.File.FullName);
        else return Task.Run(CheckContents);
        return Task.CompletedTask;

        void CheckContents()
        {
            if (packs.Find(x => !x.Pack.IsIn(x.File.FullName)) is { } changed) Damaged(changed.File.FullName);
        }

        void Damaged(string file) => notices.Tell(new PlayerNotice("STARTUP_PACK_DAMAGED", "{file}", file) { EndsTheGame = true });
    }

    /// <summary>The only picture of an atlas below "Window", as a file; null when it cannot be read.</summary>
    public static byte[]? WindowPicture(string name)
    {
        try
        {
            using var pack = ZipFile.OpenRead(Path.Combine(Folder, $"assets_res_bundleres_textures_window_{name}.ab"));
            using var page = pack.Entries.First(x => !x.Name.EndsWith(".json", StringComparison.Ordinal)).Open();
            using var bytes = new MemoryStream();
            page.CopyTo(bytes);
            return bytes.ToArray();
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            return null; // the check of the contents tells the player
        }
    }

    static List<Listed>? Read(string list)
    {
        try
        {
            var folder = Path.GetDirectoryName(list)!;
            using var json = JsonDocument.Parse(File.ReadAllBytes(list));
            return [.. json.RootElement.GetProperty("assets").EnumerateObject()
                .Select(x => new Listed(new(Path.Combine(folder, x.Name)), new() { size = x.Value.GetProperty("size").GetInt64(), md5 = x.Value.GetProperty("md5").GetString()! }))];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return null;
        }
    }
}
