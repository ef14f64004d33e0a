/*
 * Supplies full-screen sheets for effects to play on, and reuses them. Pop readies a sheet in the
 * effect layer, AddEffect hangs an effect under it, and the effect hands it to Push when it ends,
 * which parks it under the hidden layer.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;

/// <summary>A dark sheet over the whole screen that swallows every touch while an effect plays on it.</summary>
public sealed class ParticleEffectMask : Image
{
    public static ParticleEffectMask Create()
    {
        var made = new GameObject(nameof(ParticleEffectMask), ui: true) { Layer = Layers.Number("UI") };
        var mask = made.Add<ParticleEffectMask>();
        mask.Color = new Color(0, 0, 0);
        mask.TakesTouches = true;
        mask.OnClick(mask.OnClickEffectMask);
        return mask;
    }

    public void AddEffect(ParticleEffect effect)
    {
        effect.Transform.SetParent(Transform);
        // The effect must know its sheet, or its RecycleMask would have nothing to give back.
        effect.SetMask(this);
    }

    public void OnClickEffectMask() { }
}

/// <summary>Keeps idle masks for the next effect.</summary>
public sealed class ParticleEffectMaskManager : GameSingleton<ParticleEffectMaskManager>, IGameSingleton
{
    readonly Stack<ParticleEffectMask> _mask_stack = new();

    public ParticleEffectMask Pop(float alpha)
    {
        ParticleEffectMask? mask = null;
        // An idle mask may have been destroyed meanwhile: dead ones are dropped until a living one
        // comes up, or the stack is empty and a new one is made.
        while (!mask.IsAlive())
            if (!_mask_stack.TryPop(out mask)) mask = ParticleEffectMask.Create();
        if (LayerManager.Instance.GetLayer(LayerType.EFFECT) is { } layer) mask.Transform.SetParent(layer);
        mask.RectTransform.Stretch();
        mask.RectTransform.LocalPosition = Vector3.Zero;
        mask.SetAlpha(alpha);
        return mask;
    }

    public void Push(ParticleEffectMask? effect_mask)
    {
        // Null arrives from effects that were played without a mask.
        if (!effect_mask.IsAlive()) return;
        if (LayerManager.Instance.GetLayer(LayerType.HIDE) is { } hidden) effect_mask.Transform.SetParent(hidden);
        _mask_stack.Push(effect_mask);
    }

    /// <summary>
    /// Only forgets the idle masks; their objects are not destroyed here.
    /// </summary>
    public void Clear() => _mask_stack.Clear();
}
