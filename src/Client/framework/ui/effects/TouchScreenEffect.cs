/*
 * Looks in each frame for a touch that has just begun and plays a pooled effect there, as a child
 * of the effect layer to which Initialize adds this component.
 */
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A sparkle wherever a finger comes down. Off from a restart until the game loads again.</summary>
public sealed class TouchScreenEffect : Component
{
    static TouchScreenEffect() => FreshStart.Join(() => Instance = null);

    public static TouchScreenEffect? Instance { get; private set; }

    /// <summary>Once the layers stand.</summary>
    public static void Initialize() => LayerManager.Instance.GetLayer(LayerType.EFFECT)?.GameObject.GetOrAdd<TouchScreenEffect>();

    protected override void WhenWoken() => Instance = this;

    protected override void EachFrame()
    {
        if (!TouchManager3D.GetTouchBegan()) return;
        var camera = LayerManager.Instance.GetCamera(LayerType.EFFECT);
        // The effect is placed in this rectangle's own space, so the screen point is converted
        // first.
        if (!RectTransform.ToLocal(TouchManager3D.GetScreenPosition(), camera, out var point)) return;
        if (ParticleEffectManager.Instance.GetEffectObject(ParticleEffectName.UI_TouchScreen) is not { } effect) return;
        // The effect is spawned without a parent; it is hung here first because a local position
        // counts from the parent.
        effect.Transform.SetParent(Transform);
        effect.Transform.LocalPosition = new Vector3(point, 0);
    }
}
