using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Something for all elements at once: those on the root itself and on what is active below.</summary>
public static class TransformEx
{
    public static void SetButtonEnable(this Transform root, bool enabled) => ForAll<Button>(root, x => x.Enabled = enabled);

    /// <summary>Without an action the pictures no longer answer.</summary>
    public static void AddListener(this Transform root, Action? on_click) => ForAll<Image>(root, x => x.OnClick(on_click));

    public static void RemoveListener(this Transform root) => AddListener(root, null);

    static void ForAll<T>(Transform root, Action<T> action) where T : class
    {
        var found = new List<T>();
        root.GameObject.GetAllBelow(found);
        foreach (var element in found) action(element);
    }
}
