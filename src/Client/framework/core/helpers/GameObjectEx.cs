using System;
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Corvel;

/// <summary>Shorthands for objects of a scene.</summary>
public static class GameObjectEx
{
    public static void SetActiveIfNeeded(this GameObject go, bool active) => go.Active = active;

    public static void SetLayer(this GameObject go, int layer) => go.SetLayerBelow(layer);

    /// <summary>A piece of the interface comes with its elements bound, also when its owner woke first.</summary>
    public static Component AddComponentIfNeeded(this GameObject go, Type type)
    {
        var component = go.Get(type) ?? go.Add(type);
        (component as UITemplate)?.WakeOnce();
        return component;
    }

    public static T AddComponentIfNeeded<T>(this GameObject go) where T : Component => (T)go.AddComponentIfNeeded(typeof(T));

    public static void DestroyIfNeed(this GameObject? go) => go?.Destroy();

    public static void DestroyIfNeed(this Component? component) => component?.Destroy();

    public static void DestroyImmediateIfNeed(this GameObject? go) => go?.DestroyNow();

    /// <summary>The whole picture.</summary>
    [return: NotNullIfNotNull(nameof(texture))]
    public static Sprite? CreateSprite(Texture? texture) => texture is null ? null : new Sprite(texture);

    /// <summary>By name or path: a direct hit first, then branch by branch.</summary>
    public static Transform? FindRecursive(this Transform t, string name)
    {
        if (t.Find(name) is { } direct) return direct;
        for (var i = 0; i < t.ChildCount; i++)
            if (t.Child(i).FindRecursive(name) is { } found) return found;
        return null;
    }

    /// <summary>"root/child/name".</summary>
    public static string GetFullname(GameObject? obj) => obj?.Path ?? "";

    public static void Reset(this GameObject go, Transform? parent)
    {
        go.Transform.SetParent(parent);
        go.Transform.ResetLocal();
    }
}
