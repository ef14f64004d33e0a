using Engine;
using Vantrel;

/// <summary>Hands out what is thrown and shot, and takes it back when it has arrived.</summary>
public sealed class BulletManager : GameSingleton<BulletManager>, IGameSingleton
{
    readonly FightObjectPool<int, BulletView> _bullet_pool = new();

    /// <summary>Null when there is nothing to throw: the hit then lands at once.</summary>
    public BulletView? Launch(IAttackAction action, BulletConfig? config)
    {
        if (config is not { prefab: not "" } || Pop(config) is not { } bullet) return null;
        bullet.Transform.SetParent(FightManager.Instance.FightField?.GetDynamicRoot());
        bullet.GameObject.SetLayerBelow(Layers.Number(FightManager.FIGHT_NORMAL_LAYER));
        bullet.Init(action, config);
        return bullet;
    }

    public BulletView? Pop(BulletConfig config) => GetFromCache(config.id) ?? _bullet_pool.Make(config.prefab);

    public BulletView? GetFromCache(int bullet_id) => _bullet_pool.Take(bullet_id);

    public GameObject? GetPrefab(string path) => _bullet_pool.GetPrefab(path);

    public void Push(BulletView? bullet)
    {
        if (bullet is not null) _bullet_pool.Park(bullet.Bullet_Id, bullet);
    }

    /// <summary>Those in flight go with their field.</summary>
    public void Clear() => _bullet_pool.Clear();
}
