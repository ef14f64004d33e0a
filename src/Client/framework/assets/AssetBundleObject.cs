using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>A pack that is open, or about to be.</summary>
public sealed class AssetBundleObject(string ab_name)
{
    public readonly string ab_name = ab_name;
    /// <summary>Assets taken from it, and from the packs that need it. Below 1 it may close.</summary>
    public int ref_count;
    /// <summary>The open under way.</summary>
    internal PendingAsset<AssetPack>? request;
    public AssetPack? ab;
    /// <summary>Everything it needs, directly and indirectly. Holds while it is in use.</summary>
    public readonly List<AssetBundleObject> depends = [];
    /// <summary>Assets taken from this pack alone.</summary>
    internal int uses;
}
