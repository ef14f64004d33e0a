using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>After a defeat the first way behind which something waits stands in the light, else the chest; closed ones stand back.</summary>
public sealed class WaysToGrow : Component
{
    const float CLOSED = 0.45f;

    [Stored] public Image Light = null!;

    readonly List<HeroPageFunctionUITpl> _ways = [];

    protected override void WhenStarted() => GameObject.GetAllBelow(_ways);

    protected override void LateFrame()
    {
        foreach (var way in _ways) way.GameObject.GetOrAdd<CanvasGroup>().Alpha = way.Is_Open ? 1 : CLOSED;
        var best = (RectTransform)(_ways.Find(x => x.Is_Open && x.GameObject.GetBelow<RedDot>() is { Is_Lit: true }) ?? _ways[0]).Transform;
        Light.Transform.Position = best.ToWorld(new(0, -best.Height / 2, 0)); // it hangs by its upper edge
    }
}
