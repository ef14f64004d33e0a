/*
 * Adds a pool backdrop, a rod and water effects to a field scene, and ties them to the controller
 * in FishOprManager. OnAwake finds these parts once, when the object is loaded; each Open then
 * loads the pool, attaches the views and opens the controller, and Close detaches them. Cues from
 * the rod's clips come in through OnTriggerAnimEvent. The match scene runs the same way with its
 * own prefab and pool.
 */
using Corvel;
using Engine;

/// <summary>The otter at a pool. While it is open, it lends rod and effects to its controller.</summary>
public class FishSceneMain : FishScene
{
    public FishSceneMain(Transform scene_root) : this(scene_root, FishSceneType.FishMain, "SceneFish") { }

    protected FishSceneMain(Transform scene_root, FishSceneType scene_type, string template) : base(scene_root, scene_type, template) { }

    public FishViewHook? Fishing_Hook { get; private set; }
    public FishEffectHook? Fishing_Effect { get; private set; }
    /// <summary>Follows the hook.</summary>
    public Transform? Fish_Root { get; private set; }
    public Transform? Root_Pool { get; private set; }
    public GameObject? Pool_GO { get; private set; }

    public virtual int GetPoolId() => FishManager.Instance.Fish_Info.Pool_Id;

    public override void Open(float camera_depth)
    {
        base.Open(camera_depth);
        // Needs Root_Pool, which base.Open has found by way of OnAwake.
        LoadPool();
        FishFieldManager.StopShake();
        FishOprManager.Instance.AttachView(Scene_Type, Fishing_Hook);
        FishOprManager.Instance.AttachView(Scene_Type, Fishing_Effect);
        // Opened after both views are attached, so that the controller starts with rod and effects
        // at hand.
        FishOprManager.Instance.Open(Scene_Type);
    }

    /// <summary>A fish that is sold meanwhile must not hang there at the next opening.</summary>
    public override void Close()
    {
        // Also announces, under this scene's type, that the award button goes.
        Fishing_Hook?.RemoveFishView();
        base.Close();
        FishOprManager.Instance.DetchView(Scene_Type);
        Fishing_Effect?.HideAllEffect();
    }

    public override void Stop() => FishOprManager.Instance.Stop(Scene_Type);

    public void OnTriggerAnimEvent(FishAnimEventType type)
    {
        if (type == FishAnimEventType.FISH_START_EFFECT_SHOW) Fishing_Effect?.PlayFishShuaiGanEffect(GetPoolId());
    }

    /// <summary>Pools that share a backdrop keep it.</summary>
    public void LoadPool()
    {
        // Compares with the name given at the end of this method; without that naming, a shared
        // backdrop would not be recognised. A pool without a row keeps the old one.
        if (FishPoolConfig.Get(GetPoolId())?.scene is not { } name || Pool_GO?.Name == name) return;
        // Hidden first, so that the old backdrop does not show beside the new one should its
        // destruction come later.
        Pool_GO?.Active = false;
        Pool_GO?.Destroy();
        Pool_GO = PrefabLoadManager.Instance.LoadSync($"{FOLDER}Pool/{name}.prefab", Root_Pool);
        Pool_GO?.Name = name;
    }

    protected override void OnAwake()
    {
        (Fishing_Hook, Fishing_Effect) = (Scene_Go!.GetBelow<FishViewHook>(), Scene_Go.GetBelow<FishEffectHook>());
        (Fish_Root, Root_Pool) = (Scene_Go.Transform.FindDeep("Root_Fish"), Scene_Go.Transform.Find("Root_Pool"));
        // Gives the rod its scene, from which it takes the parent for its fish and the type for
        // its notices.
        Fishing_Hook?.Init(this);
    }
}

public sealed class FishSceneMatch(Transform scene_root) : FishSceneMain(scene_root, FishSceneType.FishMatch, "SceneFishMatch")
{
    /// <summary>
    /// Through this override the backdrop and the throw's effect both follow the pool of the match.
    /// </summary>
    public override int GetPoolId() => FishMatchManager.Instance.Pool_Id;
}
