using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;

namespace Packer;

/// <summary>Where the sources of an asset stand and how the game asks for them.</summary>
public static class Folders
{
    public const string Assets = "Assets/Res/BundleRes/";

    /// <summary>Source folder and asset folder. The first that fits counts.</summary>
    static readonly (string Source, string Asset)[] Table =
    [
        ("builtin/", "BuiltIn$/"),
        ("config/", Assets + "Config/"),
        ("lang/", Assets + "Config/lang/"),
        ("layouts/UIEffect/", Assets + "Prefabs/UIEffect/"),
        ("layouts/", Assets + "UIPrefabs/"),
        ("guides/GuideConfigAsset", Assets + "Config/Guide/GuideConfigAsset"),
        ("guides/", Assets + "Prefabs/Guide/"),
        ("prefabs/", Assets + "Prefabs/"),
        ("ui-effects/", Assets + "EffPrefabs/UIEffect@/"),
        ("anim/", Assets + "Anim/"),
        ("settings/", Assets + "SerializeConfig/"),
        ("shaders/", Assets + "Shaders$/UI/"),
        ("textures/", Assets + "Textures/"),
        ("fonts/", Assets + "Fonts/"),
    ];

    /// <summary>Folders whose contents are made rather than taken over: atlases and sounds name their places themselves.</summary>
    public const string Art = "art/", Sound = "sound/";

    /// <summary>Joints and poses of figures, which code puts together.</summary>
    static readonly string[] Figures = ["/rig.json", "/poses.json"];

    public const string Atlases = Assets + "Textures/", Effects = Assets + "Audio/SFX/", Tunes = Assets + "Audio/Music@/";

    /// <summary>A tune as it sounds. With an empty key: what all recordings of it begin with.</summary>
    public static string Recording(string tune, string key) => $"{Sound}recorded/{tune}@{(key == "" ? "" : key[..12] + ".opus")}";

    /// <summary>The asset path of a source file below assets/, or null for a folder that the game does not know.</summary>
    public static string? AssetOf(string source)
    {
        if (source.StartsWith(Art, StringComparison.Ordinal)) return $"{Assets}Rig/{source[Art.Length..].Replace('/', '.')}";
        var row = Table.FirstOrDefault(x => source.StartsWith(x.Source, StringComparison.Ordinal));
        return row.Source is null ? null : row.Asset + source[row.Source.Length..];
    }

    /// <summary>What does not go into a pack itself, but what is made of it.</summary>
    public static bool IsWorkedUp(string source) =>
        source.StartsWith(Art, StringComparison.Ordinal) ? !Figures.Any(x => source.EndsWith(x, StringComparison.Ordinal))
        : source.StartsWith(Sound, StringComparison.Ordinal) || source.EndsWith(".xml", StringComparison.Ordinal) || !source.Contains('/');

    public static IEnumerable<string> Known => Table.Select(x => x.Source).Append(Art).Append(Sound);
}

/// <summary>Which pack holds an asset: one pack a folder, unless the path says otherwise.</summary>
public static class PackNames
{
    /// <summary>The dependency list, which is a pack itself.</summary>
    public const string Manifest = "AssetsBundle";

    public static string Of(string asset) => FolderOf(asset).Replace('/', '_');

    /// <summary>The pack as a path. Our endings have two parts ("x.tree.json"), those that the game asks with have one.</summary>
    public static string FolderOf(string asset) => AssetBundleFilePath.NameOf(asset[..End(asset)]);

    /// <summary>The dependency list writes every "_" of a pack's name as "/".</summary>
    public static string InManifest(string pack) => pack.Replace('_', '/');

    static int End(string asset)
    {
        int dot = asset.IndexOf('.', asset.LastIndexOf('/') + 1);
        return dot < 0 ? asset.Length : dot;
    }
}
