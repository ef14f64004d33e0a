/*
 * Keeps the lightmap index and the scale and offset of renderers in a stored list. SaveLightmap
 * must have filled it before the object is copied; LoadLightmap writes the values back when the
 * copy wakes.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>A copy of a template forgets which baked light its renderers had; this gives it back.</summary>
public sealed class LightmapData : Component
{
    public sealed class RendererInfo : StoredRecord
    {
        public WorldRenderer? renderer;
        public int lightmapIndex;
        public Vector4 lightmapOffsetScale;
    }

    [Stored] public List<RendererInfo> m_RendererInfo = [];

    public void LoadLightmap()
    {
        // Entries without a renderer are passed over.
        foreach (var info in m_RendererInfo)
            if (info.renderer is { } lit) (lit.LightmapIndex, lit.LightmapScaleOffset) = (info.lightmapIndex, info.lightmapOffsetScale);
    }

    public void SaveLightmap()
    {
        var below = new List<WorldRenderer>();
        GameObject.GetAllBelow(below);
        // Replaces the whole list. Renderers with index -1 are left out, so loading does not touch
        // them.
        m_RendererInfo = [.. below.Where(x => x.LightmapIndex != -1)
            .Select(x => new RendererInfo { renderer = x, lightmapIndex = x.LightmapIndex, lightmapOffsetScale = x.LightmapScaleOffset })];
    }

    protected override void WhenWoken() => LoadLightmap();
}
