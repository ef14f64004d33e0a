using Corvel;
using Engine;

public sealed class AutoAlertPool : GameObjectPool<AutoAlertUIFlow>
{
    public static new readonly AutoAlertPool Instance = new();

    static AutoAlertPool() => FreshStart.Join(() => Instance.Current_Flow = null);

    AutoAlertPool() { }

    /// <summary>The one on the screen. A restart may have destroyed it.</summary>
    public AutoAlertUIFlow? Current_Flow { get; set; }

    public override AssetLoaderManagerBase GetAssetLoader() => CommonAssetLoaderManager.Instance;

    public void HideCurrent() => Current_Flow.OrNull()?.AddToHide();
}
