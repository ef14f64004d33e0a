using Corvel;

public sealed class FightPowerUITplPool : GameObjectPool<FightPowerUITpl>
{
    public static readonly FightPowerUITplPool Instance = new();

    public override AssetLoaderManagerBase? GetAssetLoader() => CommonAssetLoaderManager.Instance;
}
