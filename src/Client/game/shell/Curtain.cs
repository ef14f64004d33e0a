using Corvel;
using Engine;

/// <summary>What stands in for a screen of the device: above all dialogs and outside their stack.</summary>
static class Curtain
{
    /// <summary>Over the game, under the waiting sprig.</summary>
    const int ORDER = 1900;

    static GameObject? _last;

    static Curtain() => FreshStart.Join(() => _last = null);

    /// <summary>The one that lies over the game now.</summary>
    public static GameObject? Lowered => _last.OrNull();

    public static GameObject? Load(string layout)
    {
        if (PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath(layout), null) is not { } root) return null;
        var canvas = root.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, ORDER);
        root.GetOrAdd<CanvasScaler>();
        root.GetOrAdd<PadCanvas>();
        return _last = root;
    }
}
