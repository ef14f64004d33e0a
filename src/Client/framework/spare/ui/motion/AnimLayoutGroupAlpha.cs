using Engine;

namespace Corvel;

/// <summary>Keeps the children pale or unseen until their turn.</summary>
public sealed class AnimLayoutGroupAlpha : AnimLayoutGroupBase
{
    [Stored] public float alpha_default;

    protected override void _addAnimationChild(Transform child)
    {
        base._addAnimationChild(child);
        child.Get<CanvasGroup>()?.Alpha = alpha_default;
    }
}
