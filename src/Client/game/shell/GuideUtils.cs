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
        if (name.StartsWith("GUIRoot/SceneRoot", StringComparison.Ordinal)) return LayerManager.Instance.GetCamera(LayerType.SCENE);
        if (!name.StartsWith("GUIRoot/PopUpRoot", StringComparison.Ordinal)) return null;
        var dialogs = PopUpManager.Instance;
        return dialogs.IsAnyDialogDisplaying() && name.Contains(dialogs.GetTopPopDialogName(), StringComparison.Ordinal)
            ? dialogs.GetTopCamera()
            : transform.GameObject.GetAbove<PopUpLayer>()?.layer_camera;
    }
}
