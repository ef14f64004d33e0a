using System;
using Corvel;
using Engine;

/// <summary>What the tutorial needs to know about an element on the screen.</summary>
public static class GuideUtils
{
    /// <summary>The camera that shows the element; null when none does.</summary>
    public static Camera? GetSourceCamera(Transform? transform)
    {
        if (transform is null) return null;
        var name = GameObjectEx.GetFullname(transform.GameObject);
        return name.StartsWith("GUIRoot/SceneRoot", StringComparison.Ordinal) ? LayerManager.Instance.GetCamera(LayerType.SCENE) : null;
    }
}
