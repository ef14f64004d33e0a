/*
 * Gathers what each atlas is made of and hands it out with a key and a function that draws it.
 * Atlases is a lazy iterator: it adds the digit pictures to the sources, lists the SVG files, and
 * then for each atlas joins pictures, borders and pivots through Plan and tells the library about
 * them through Packed. No atlas is made until the caller calls Make.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Layouts;

namespace Packer.Art;

/// <summary>Plans all atlases: which pictures, with which borders and joints.</summary>
sealed partial class Pictures(Sources sources, Library library, Cache cache)
{
    public const string Folder = Folders.Art, List = Folder + "atlases.txt";

    readonly Dictionary<string, Rig> _rigs = [];
    readonly Dictionary<string, float[]> _borders = Borders(sources);

    /// <summary>Each atlas with the key of everything it is made of.</summary>
    public IEnumerable<(string Asset, string Key, Func<IReadOnlyList<Entry>?, IReadOnlyList<Entry>> Make)> Atlases()
    {
        if (sources.Text(List) is not { } list) yield break;
        string code = Cache.CodeOf("Art"), tree = sources.Shown(Folder); // keys are the same in every work tree
        // Must run before the listing below, which would otherwise miss the digits.
        if (sources.Has(Digits.Font))
            foreach (var (picture, svg) in cache.Get(Cache.Key(code, sources.Bytes(Digits.Font)), () => [.. Digits.Draw(sources.Bytes(Digits.Font))])) sources.Add($"{Folder}{picture}.svg", svg);
        var all = sources.Below(Folder, ".svg").Select(x => x[Folder.Length..^4]).ToList();
        foreach (var atlas in new AtlasList(sources.Shown(List), list, all, Table).Atlases)
        {
            string asset = atlas.Path + ".atlas.json";
            var drawn = atlas.Sprites.ConvertAll(x => Plan(x, atlas));
            foreach (var sprite in atlas.Sprites) library.AddPicture(sprite.Picture, Packed(sprite, atlas, asset));
            // The key takes in the SVG, border and pivot of each sprite, so a change to one of
            // them gives another key without any drawing.
            string key = Cache.Key([code, atlas.Path, atlas.Scale, atlas.Cut, .. drawn.SelectMany(x => new object[] { x.Name, x.File.Replace(tree, ""), x.Group, x.Border, $"{x.Pivot}", x.Svg })]);
            yield return (asset, key, before => AtlasMaker.Make(atlas.Path, atlas.Scale, atlas.Cut, drawn, before));
        }
    }

    Drawn Plan(SpritePlan sprite, AtlasPlan atlas)
    {
        string picture = sprite.Picture;
        int cut = picture.LastIndexOf('/');
        // If the atlas names no rig, the picture's own folder is asked: hero/arm looks in hero.
        // Max keeps the range valid when there is no slash and cut is -1.
        string file = $"{Folder}{picture}.svg", rig = $"{Folder}{atlas.Rig ?? picture[..Math.Max(0, cut)]}/rig.json";
        var pivot = sources.Has(rig) ? RigOf(rig).Pivot(picture[(cut + 1)..]) : null;
        return new(sprite.Name, sources.Shown(file), Collage.Of(sources, file), sprite.Group, _borders.TryGetValue(picture, out var sides) ? new Vector4(sides) : default, pivot);
    }

    /// <summary>What layouts know about a picture. The size of a cut one is found out only when it is drawn.</summary>
    PackedAsset Packed(SpritePlan sprite, AtlasPlan atlas, string asset)
    {
        // Both numbers end as 0 for a cut atlas, and for an SVG whose tag does not match Size.
        var size = atlas.Cut ? null : Size().Match(sources.Text($"{Folder}{sprite.Picture}.svg")!);
        return new($"{asset.ToLowerInvariant()}#{sprite.Name}", Number(1), Number(2), _borders.ContainsKey(sprite.Picture));

        double Number(int group) => size is { Success: true } ? double.Parse(size.Groups[group].Value, CultureInfo.InvariantCulture) : 0;
    }

    Rig RigOf(string file) => _rigs.TryGetValue(file, out var rig) ? rig : _rigs[file] = new(sources.Shown(file), sources.Bytes(file));

    IReadOnlyList<string[]>? Table(string name) =>
        sources.Text($"config/{name}.csv")?.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Split(',', StringSplitOptions.TrimEntries)).ToList();

    /// <summary>
    /// Static, because a field initializer calls it, and those cannot use the instance. Without the
    /// file no picture has borders.
    /// </summary>
    static Dictionary<string, float[]> Borders(Sources sources)
    {
        const string file = Folder + "slices.json";
        try
        {
            return sources.Text(file) is { } slices ? JsonSerializer.Deserialize<Dictionary<string, float[]>>(slices)! : [];
        }
        catch (JsonException fault)
        {
            // JsonException counts lines from 0, faults count from 1.
            throw new FaultException(sources.Shown(file), (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    /// <summary>
    /// Width must come before height and be a bare number in quotes; [^&gt;] keeps the match within
    /// one tag.
    /// </summary>
    [GeneratedRegex("<svg[^>]*? width=[\"']([0-9.]+)[\"'][^>]*? height=[\"']([0-9.]+)")]
    private static partial Regex Size();
}
