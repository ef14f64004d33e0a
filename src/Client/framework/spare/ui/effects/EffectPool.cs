/*
 * Hands out copies of one hidden template and takes them back when they end. Spawn reuses the copy
 * that has rested longest or clones a new one, then runs Init and PlayFX on it; DestroyFX on the
 * effect leads back to Despawn, which hides and stores it. After Release nothing more is spawned,
 * and effects that come back are destroyed.
 */
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Keeps the finished effects of one template for the next time.</summary>
public sealed class EffectPool
{
    /// <summary>The one returned last comes first.</summary>
    readonly List<EffectController> despawnFXs = [];
    EffectController? template;
    bool released;

    public EffectPool(Transform root, GameObject template)
    {
        this.template = template.GetOrAdd<EffectController>();
        template.Active = false;
        template.Transform.SetParent(root, keepWorld: true);
    }

    public EffectController? Spawn(bool ignoreTimeScale, float beginTime, float endTime)
    {
        if (released || !template.IsAlive()) return null;
        var fx = TakeRested() ?? Copy(template, ignoreTimeScale);
        fx.Init();
        fx.PlayFX(beginTime, endTime);
        return fx;
    }

    public void Despawn(EffectController fx)
    {
        if (released)
        {
            fx.Root.GameObject.Destroy();
            return;
        }
        // A second return of the same effect must not list it twice, or two callers could be given
        // the same one.
        if (despawnFXs.Contains(fx)) return;
        fx.ClearFinishCallback();
        fx.SetFreeToLastPoolTime((float)Clock.Time);
        fx.Root.GameObject.Active = false;
        despawnFXs.Insert(0, fx);
    }

    /// <summary>
    /// Called by an effect as it is destroyed, so that the list does not keep a dead one.
    /// </summary>
    public void OnDestroy(EffectController fx)
    {
        fx.ClearFinishCallback();
        despawnFXs.Remove(fx);
    }

    public void FreePooledFx()
    {
        foreach (var fx in despawnFXs) fx.Root.GameObject.Destroy();
        despawnFXs.Clear();
    }

    /// <summary>Effects that still play are destroyed when they end.</summary>
    public void Release()
    {
        FreePooledFx();
        template.OrNull()?.GameObject.Destroy();
        (template, released) = (null, true);
    }

    EffectController? TakeRested()
    {
        despawnFXs.RemoveAll(x => !x.IsAlive()); // gone with their screen in this very frame
        // Returns go in at the front, so the last entry has waited longest. Returned at 10 s with
        // a trail of 0.5 s, it is free from 10.5 s; before that the caller makes a copy.
        if (despawnFXs is not [.., var oldest] || (float)Clock.Time < oldest.GetNextPoolTime()) return null;
        despawnFXs.RemoveAt(despawnFXs.Count - 1);
        oldest.Root.SetParent(null); // the screen on which it played last may be hidden
        oldest.Root.GameObject.Active = true;
        return oldest;
    }

    EffectController Copy(EffectController original, bool ignoreTimeScale)
    {
        var fx = original.GameObject.Clone().Get<EffectController>()!;
        // The template is hidden, so its clone has to be switched on.
        fx.GameObject.Active = true;
        (fx.ignoreTimeScale, fx.fxPool) = (ignoreTimeScale, this);
        fx.CreateRoot();
        return fx;
    }
}
