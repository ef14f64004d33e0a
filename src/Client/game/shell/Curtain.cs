using Corvel;
using Engine;

/// <summary>What stands in for a screen of the device: above all dialogs and outside their stack.</summary>
static class Curtain
{
    /// <summary>Over the game, under the waiting sprig.</summary>
    const int ORDER = 1900;

    public static GameObject? Load(string layout)
    {
        if (PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath(layout), null) is not { } root) return null;
        var canvas = root.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, ORDER);
        root.GetOrAdd<CanvasScaler>();
        root.GetOrAdd<PadCanvas>();
        return root;
    }
}
