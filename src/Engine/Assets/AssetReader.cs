using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Makes assets from the files of a pack. The ending says what a file is.</summary>
static partial class AssetReader
{
    internal static EngineObject? Read(AssetPack pack, string path, Type? type)
    {
        var dot = path.IndexOf('.', path.LastIndexOf('/') + 1);
        var name = path[(path.LastIndexOf('/') + 1)..(dot < 0 ? path.Length : dot)];
        switch (dot < 0 ? "" : path[dot..])
        {
            case ".tree.json": return TreeReader.Read(pack.Text(path), path);
            case ".atlas.json": return new Atlas(name, pack.Text(path), page => pack.Load<Texture>(path[..(path.LastIndexOf('/') + 1)] + page));
            case ".anim.json": return AnimatorController.FromJson(name, pack.Text(path), FindSprite);
            case ".font.json": return Named(Font.FromJson(pack.Text(path), x => Assets.Find(x, typeof(EngineObject))), name);
            case ".look.json": return Named(TextLook.FromJson(pack.Text(path)), name);
            case ".mat.json": return Named(ReadMaterial(pack.Text(path)), name);
            case ".shader.json": return ReadShader(pack.Text(path));
            case ".config.json": return ReadConfig(pack.Text(path), path, name, type);
            case ".packs.json": return new PackManifest(pack.Text(path)) { Name = name };
        }
        switch (path[(path.LastIndexOf('.') + 1)..])
        {
            case "png": return type == typeof(Sprite) ? pack.Load<Texture>(path) is { } whole ? new Sprite(whole) { Name = name } : null : Pictures.Read(pack, path);
            case "ttf" or "otf": return Named(Font.FromFile(pack.Bytes(path)), name);
            case "opus" or "wav": return SoundReader.Read(name, pack.Bytes(path));
            default: return new TextAsset(name, pack.Text(path));
        }
    }

    /// <summary>Some files become what the reader asks for.</summary>
    internal static bool DependsOnType(string path) => path.EndsWith(".config.json", StringComparison.Ordinal) || path.EndsWith(".png", StringComparison.Ordinal);

    /// <summary>The assets that a file names, without the parts of them.</summary>
    internal static IEnumerable<string> Mentions(string path, string json)
    {
        foreach (Match match in Mention().Matches(json)) yield return match.Groups[1].Value;
        if (!path.EndsWith(".atlas.json", StringComparison.Ordinal)) yield break;
        foreach (Match match in Page().Matches(json)) yield return path[..(path.LastIndexOf('/') + 1)] + match.Groups[1].Value;
    }

    static T? Named<T>(T? asset, string name) where T : Asset
    {
        if (asset is not null) asset.Name = name;
        return asset;
    }

    static Sprite? FindSprite(string path) => Assets.Find(path, typeof(Sprite)) as Sprite;

    static Shader ReadShader(string json)
    {
        using var document = JsonDocument.Parse(json);
        return new Shader(document.RootElement.GetProperty("kind").GetString()!);
    }

    static Material ReadMaterial(string json)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        var material = new Material(new Shader(root.GetProperty("shader").GetString()!));
        if (root.TryGetProperty("values", out var values))
            foreach (var value in values.EnumerateObject()) material.Set(value.Name, (System.Numerics.Vector4)new ValueReader(null).Read(value.Value, typeof(System.Numerics.Vector4))!);
        return material;
    }

    static ConfigAsset? ReadConfig(string json, string path, string name, Type? type)
    {
        if (type is null || type.IsAbstract || !typeof(ConfigAsset).IsAssignableFrom(type)) return null;
        using var document = JsonDocument.Parse(json);
        var config = (ConfigAsset)Activator.CreateInstance(type)!;
        config.Name = name;
        new ValueReader(null).Fill(config, document.RootElement, path);
        return config;
    }

    [GeneratedRegex("\"(assets/[^\"#]+)[\"#]", RegexOptions.IgnoreCase)]
    private static partial Regex Mention();

    [GeneratedRegex("\"([^\"/]+\\.png)\"")]
    private static partial Regex Page();
}
