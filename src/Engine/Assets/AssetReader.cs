/*
 * Turns one entry of a pack into an engine object, choosing the reader by the end of the entry's
 * name. Read walks down Kinds and calls the first match, which takes bytes from the pack and
 * parses them here or in the class concerned. Materials, animators and fonts reach other assets
 * through Assets.Find, which sees only packs open at that moment. Pictures and sounds get just
 * their first bytes here, with a callback that reads the whole entry later. Damaged data ends as a
 * log line and null.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Makes an asset of the kind that the entry's ending says.</summary>
static class AssetReader
{
    /// <summary>
    /// The first match wins, so the plain ".json" must stay below the longer endings:
    /// "main.atlas.json" ends in both and would otherwise become a TextAsset.
    /// </summary>
    static readonly (string Ending, Func<AssetPack, string, Type?, EngineObject?> Read)[] Kinds =
    [
        (".tree.json", (pack, name, _) => TreeReader.Read(pack.Read(name))),
        (".atlas.json", (pack, name, _) => Atlas.FromJson(Stem(name), pack.Read(name), page => Page(pack, Beside(name, page)))),
        (".anim.json", (pack, name, _) => AnimatorController.FromJson(Stem(name), Text(pack, name), path => Assets.Find(path, typeof(Sprite)) as Sprite)),
        (".config.json", (pack, name, type) => Config(pack, name, type)),
        (".font.json", (pack, name, _) => Font.FromJson(Text(pack, name), path => Assets.Find(path, null))),
        (".look.json", (pack, name, _) => TextLook.FromJson(Text(pack, name))),
        (".shader.json", (pack, name, _) => Shader(pack, name)),
        (".mat.json", (pack, name, _) => Material(pack, name)),
        (".packs.json", (pack, name, _) => new PackManifest(Stem(name), pack.Read(name))),
        (".json", (pack, name, _) => new TextAsset(Stem(name), Text(pack, name))),
        (".txt", (pack, name, _) => new TextAsset(Stem(name), Text(pack, name))),
        (".csv", (pack, name, _) => new TextAsset(Stem(name), Text(pack, name))),
        (".ttf", (pack, name, _) => Font.FromFile(pack.Read(name))),
        (".opus", (pack, name, _) => SoundFile.Read(Stem(name), pack.Head(name, SoundFile.HeadLength), () => pack.Read(name))),
        (".png", (pack, name, _) => Page(pack, name)),
        (".webp", (pack, name, _) => Page(pack, name)),
    ];

    internal static EngineObject? Read(AssetPack pack, string name, Type? type)
    {
        // Covers only what readers do during this call; the callbacks handed to textures and clips
        // run later, outside this try.
        try
        {
            foreach (var (ending, read) in Kinds)
            {
                if (!name.EndsWith(ending, StringComparison.Ordinal)) continue;
                var asset = read(pack, name, type);
                // Readers that were given no name, such as the one for materials, leave it empty
                // and get it here.
                if (asset is Asset { Name: "" } nameless) nameless.Name = Stem(name);
                return asset;
            }
            Log.Once(LogKind.Warning, $"{name} is of no known kind");
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidDataException or IOException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Write(LogKind.Warning, $"{name} in {pack.Path} is damaged: {e.Message}");
        }
        return null;
    }

    /// <summary>
    /// GetString keeps a byte order mark as a character, which a JSON parser would reject, so it is
    /// cut off.
    /// </summary>
    static string Text(AssetPack pack, string name) => Encoding.UTF8.GetString(pack.Read(name)).TrimStart('\uFEFF');

    /// <summary>The file's name without folders and endings.</summary>
    static string Stem(string name)
    {
        // For "ui/main.atlas.json" this gives "main.atlas.json", and the cut at the first dot
        // leaves "main". Without a slash, LastIndexOf gives -1 and the whole name stays.
        var file = name[(name.LastIndexOf('/') + 1)..];
        var dot = file.IndexOf('.', StringComparison.Ordinal);
        return dot < 0 ? file : file[..dot];
    }

    static string Beside(string name, string file) => name[..(name.LastIndexOf('/') + 1)] + file;

    static Texture? Page(AssetPack pack, string name)
    {
        // For an atlas, null keeps the page's place in the list, so the other page numbers still
        // fit.
        if (!pack.Has(name)) return null;
        var texture = Engine.Texture.Later(pack.Head(name, 64), () => pack.Read(name));
        if (texture is not null) texture.Name = Stem(name);
        return texture;
    }

    static ConfigAsset? Config(AssetPack pack, string name, Type? type)
    {
        // The type to build comes from the caller alone, so without a concrete subclass of
        // ConfigAsset nothing can be made.
        if (type is null || type.IsAbstract || !type.IsSubclassOf(typeof(ConfigAsset))) return null;
        using var file = JsonDocument.Parse(pack.Read(name));
        return (ConfigAsset?)ValueReader.Read(file.RootElement, type, null);
    }

    static Shader Shader(AssetPack pack, string name)
    {
        using var file = JsonDocument.Parse(pack.Read(name));
        return new Shader(file.RootElement.GetProperty("kind").GetString()!);
    }

    static Material? Material(AssetPack pack, string name)
    {
        using var file = JsonDocument.Parse(pack.Read(name));
        // Without its shader there is no material, only null.
        if (Assets.Find(file.RootElement.GetProperty("shader").GetString()!, typeof(Shader)) is not Shader shader) return null;
        var material = new Material(shader);
        if (file.RootElement.TryGetProperty("values", out var values))
            foreach (var value in values.EnumerateObject())
                material.Set(value.Name, (System.Numerics.Vector4)ValueReader.Read(value.Value, typeof(System.Numerics.Vector4), null)!);
        return material;
    }
}
