using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;

/// <summary>The items of an award, one cell each, in their order. They pop in one after the other.</summary>
static class AwardGrid
{
    const float BETWEEN = 0.06f, LATEST = 0.9f;
    /// <summary>Where the colours turn to rose.</summary>
    const int GLOWING_FROM = (int)QualityType.QUALITY_17;

    /// <summary>A missing list changes nothing.</summary>
    internal static void Fill(GridLayout grid, List<CommonItemUITpl> cells, List<ThingBase>? things, bool at_once = false)
    {
        if (things is null) return;
        Clear(cells);
        for (var i = 0; i < things.Count; i++)
        {
            if (CommonItemUITplPool.Instance.Spawn(grid.Transform) is not { } cell) return;
            cell.Transform.ToLast();
            cell.GameObject.Name = "Reward" + i;
            cell.UpdateView(things[i]);
            cell.SetGlow(things[i].GetQuality() >= GLOWING_FROM);
            cells.Add(cell);
            if (at_once) continue;
            cell.Transform.LocalScale = Vector3.Zero;
            Tween.Chain().Pause(System.Math.Min(i * BETWEEN, LATEST)).Add(Tween.Scale(cell.Transform, Vector3.One, 0.2f).With(Ease.OutBack));
        }
        grid.RectTransform.RebuildNow();
    }

    /// <summary>Some may still be on their way in, and all of them serve others next.</summary>
    internal static void Clear(List<CommonItemUITpl> cells)
    {
        foreach (var cell in cells)
        {
            if (!cell.IsAlive()) continue;
            Tween.Kill(cell.Transform);
            cell.Transform.LocalScale = Vector3.One;
        }
        CommonItemUITplPool.Instance.Despawn(cells);
    }
}
