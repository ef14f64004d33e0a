using System;
using System.Collections.Generic;

namespace Packer.Packs;

/// <summary>
/// One asset to be packed. Made only when its pack is not up to date, which the key decides: it covers everything the asset is made of.
/// </summary>
/// <param name="Path">Full path with our own ending; it decides the pack.</param>
/// <param name="Key">Changes when the contents do.</param>
/// <param name="Uses">Names of the assets that it refers to.</param>
/// <param name="Make">Gives the files for the pack, the asset itself first.</param>
public sealed record Asset(string Path, string Key, IReadOnlyList<string> Uses, Func<IReadOnlyList<Entry>> Make)
{
    /// <summary>How packs and references call it.</summary>
    public string Name { get; } = Path.ToLowerInvariant();

    public string Pack { get; } = PackNames.Of(Path);

    /// <summary>Drawn or played, not just copied.</summary>
    public bool TakesLong { get; init; }
}
