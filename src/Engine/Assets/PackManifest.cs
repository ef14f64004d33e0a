/*
 * Holds a JSON object that maps pack names to arrays of the packs they need, parsed once on
 * construction.
 */
using System.Collections.Generic;
using System.Text.Json;

namespace Engine;

/// <summary>What each pack needs, directly and indirectly.</summary>
public sealed class PackManifest : Asset
{
    readonly Dictionary<string, string[]> needs;

    internal PackManifest(string name, byte[] json)
    {
        Name = name;
        needs = JsonSerializer.Deserialize<Dictionary<string, string[]>>(json) ?? [];
    }

    public IReadOnlyCollection<string> Packs => needs.Keys;

    /// <summary>
    /// An unlisted pack gives an empty list, not null.
    /// </summary>
    public IReadOnlyList<string> DependenciesOf(string pack) => needs.GetValueOrDefault(pack, []);
}
