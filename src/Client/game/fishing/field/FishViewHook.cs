using Corvel;
using Engine;

/// <summary>The otter with his rod, and the fish on its hook. His animator moves only by the controller's time.</summary>
public sealed class FishViewHook : Component
{
    FishSceneMain? _fish_scene;
    Animator? _animator;
    FishView? _fish_view;
    float _ahead;

    public bool Shows_Fish => _fish_view is { GameObject.Active: true };
    public bool In_Sight => _fish_scene?.Scene_Type == FishFieldManager.Standing?.Scene_Type;

    public void Init(FishSceneMain scene)
    {
        (_fish_scene, _animator) = (scene, GameObject.GetBelow<Animator>());
        GameObject.GetBelow<FishAnimEventProxy>()?.Init(this);
        if (FishOprManager.Instance.Animation_Times.Count > 0) return;
        foreach (var (state, clip) in FishAnimConst.Animation_Names) FishOprManager.Instance.UpdateAnimationTime(state, _animator?.Controller?.LengthOf(clip) ?? 0);
    }

    public void Play(FishAnimState state)
    {
        _animator?.Play(FishAnimConst.Animation_Names[state]);
        _animator?.Advance(0);
    }

    /// <summary>A frame's share of the next step.</summary>
    public void RunAhead(float delta_time)
    {
        _ahead += delta_time;
        _animator?.Advance(delta_time);
    }

    /// <summary>A whole step: adds what has not run ahead.</summary>
    public void UpdateView(float delta_time)
    {
        (var rest, _ahead) = (float.Max(0, delta_time - _ahead), 0);
        _animator?.Advance(rest);
    }

    /// <summary>The model of the last fish serves again for one of its kind.</summary>
    public void AddFishView(int fish_id)
    {
        AnnounceAwardButton(true);
        if (_fish_view?.Fish_Id != fish_id)
        {
            _fish_view?.GameObject.Active = false;
            _fish_view?.GameObject.Destroy();
            _fish_view = FishView.Load(fish_id, _fish_scene?.Fish_Root);
            _fish_view?.Transform.LocalScale = new(Get<BindFish>()?.Scale ?? 1);
        }
        _fish_view?.GameObject.Active = true;
        _fish_view?.Play(FishViewAnim.LAYU);
    }

    public void RemoveFishView()
    {
        AnnounceAwardButton(false);
        _fish_view?.GameObject.Active = false;
    }

    public void PlayFishIdleInSky() => _fish_view?.Play(FishViewAnim.IDLE_IN_SKY);

    public void OnTriggerAnimEvent(FishAnimEventType type) => _fish_scene?.OnTriggerAnimEvent(type);

    void AnnounceAwardButton(bool is_shown)
    {
        if (_fish_scene is not null) ClientEventManager.Instance.Update(FishNotices.Of(_fish_scene.Scene_Type).Award_Button, is_shown);
    }
}

/// <summary>Beside the rod: how large its fish are shown.</summary>
public sealed class BindFish : Component
{
    [Stored] public float Scale = 1;
}

/// <summary>Hears the cues in the rod's clips.</summary>
public sealed class FishAnimEventProxy : Component, IClipEvents
{
    FishViewHook? _fish_view;

    public void Init(FishViewHook rod) => _fish_view = rod;

    public void OnClipEvent(string name, string text, int number)
    {
        if (name == "Sound") Sound(text);
        if (name == "ShowEffect") _fish_view?.OnTriggerAnimEvent(FishAnimEventType.FISH_START_EFFECT_SHOW);
    }

    /// <summary>An empty hook comes up without the flourish, and a rod behind another scene is not heard.</summary>
    void Sound(string name)
    {
        if (_fish_view is not { In_Sight: true }) return;
        SoundManager.Instance.PlaySound(name == "fish_catch" && !_fish_view.Shows_Fish ? "fish_splash.opus" : FileOf(name), false, 1, 0);
    }

    /// <summary>The needle runs while the float bobs: no text is put together for that.</summary>
    static string FileOf(string sound) => sound == "fish_bite" ? "fish_bite.opus" : sound + ".opus";
}
