using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>
/// Runs the casts of one water from state to state. It draws nothing: it plays on the rod and tells the panel, as long as a scene
/// lends it a rod. Without one it stands still, unless it fishes automatically.
/// </summary>
public abstract partial class FishingOprStateController
{
    const float CARD_TIME_SCALE = 1.5f;

    readonly Dictionary<FishingState, FishingOprState> _state_map;
    readonly FishNotices _notices;
    FishingOprState? _opr_state;
    bool _is_open;
    float _time_scale = 1;

    protected FishingOprStateController(FishSceneType scene_type)
    {
        (Scene_Type, _notices) = (scene_type, FishNotices.Of(scene_type));
        FishingOprState[] states =
        [
            new FishingOprNone(this), new FishingOprStart(this), new FishingOprLookHook(this), new FishingOprBreakHook(this),
            new FishingOprEscape(this), new FishingOprShakeOff(this), new FishingOprOver(this), new FishingOprGain(this),
        ];
        _state_map = states.ToDictionary(x => x.State_Type);
        ClientEventManager.Instance.Attach(ClientEventDef.COMMON_CARD_UPDATE, UpdateTimeScale);
        foreach (var key in _notices.Dealt_With) ClientEventManager.Instance.Attach(key, OnFishDealtWith);
    }

    public FishSceneType Scene_Type { get; }
    public FishingState Operate_State { get; private set; }
    /// <summary>The player's switch.</summary>
    public bool Setting_Auto { get; private set; }
    /// <summary>For the running cast. It follows the switch only between casts.</summary>
    public bool Is_Auto { get; private set; }
    /// <summary>The colour that the needle has stopped on; 0 while it runs.</summary>
    public int _Cursor_Id { get; set; } = 1;
    /// <summary>What is left of the throw's clip when the needle begins.</summary>
    public float Next_State_Anim_Delay_Time { get; set; }
    public FishViewHook? Rod { get; set; }
    public FishEffectHook? Effects { get; set; }
    public FishConfig? Hooked_Fish => FishConfig.Get(_GetHookFishId());

    /// <summary>Where the hook says that the cast stands. A rod that fishes by itself finishes a line that is out with its next request.</summary>
    FishingState Implied_State => _GetHookState() switch
    {
        FishHookState.FISH_FINISH => FishingState.FISHING_OVER,
        FishHookState.FISH_START when !Is_Auto => FishingState.FISHING_START,
        _ => FishingState.NONE,
    };

    public abstract int GetPoolId();

    public abstract int _GetHookFishId();

    public abstract bool _IsNotHook();

    public abstract bool _IsShakeOff();

    /// <summary>Whether automatic fishing waits for the player at this fish.</summary>
    public virtual bool _CheckPauseAuto() => false;

    /// <summary>A state that waits for the player is given up when a lost answer has left it at odds with the hook.</summary>
    public void Open()
    {
        UpdateTimeScale(null);
        var is_stale = Operate_State is FishingState.NONE or FishingState.FISHING_OVER && Operate_State != Implied_State;
        if (_is_open && !is_stale) SwitchState(Operate_State);
        else InitController();
        (_is_open, _is_cut_off) = (true, false);
    }

    public void Stop() => (_is_open, _is_cut_off) = (false, false);

    public void Clear()
    {
        (Rod, Effects) = (null, null);
        StopAuto();
        ClientEventManager.Instance.Detach(ClientEventDef.COMMON_CARD_UPDATE, UpdateTimeScale);
        foreach (var key in _notices.Dealt_With) ClientEventManager.Instance.Detach(key, OnFishDealtWith);
    }

    public void Update(float delta_time)
    {
        if (!Is_Auto && Rod is null) return;
        if (_is_open) _opr_state?.Update(delta_time * _time_scale, delta_time);
        else WaitForServer(delta_time);
    }

    /// <summary>For the frames between two steps.</summary>
    public void RunAhead(float delta_time)
    {
        if (_is_open) Rod?.RunAhead(Operate_State == FishingState.NONE ? delta_time : delta_time * _time_scale);
    }

    /// <summary>Also from a state to itself.</summary>
    public void SwitchState(FishingState state)
    {
        if (!_state_map.TryGetValue(state, out var next)) return;
        ResetGuard();
        _opr_state?.OnExit();
        (_opr_state, Operate_State) = (next, state);
        next.OnEnter();
        _AfterSwitchState();
    }

    /// <summary>Begins anew from the hook, without leaving the present state.</summary>
    public void InitController()
    {
        _opr_state = null;
        OnFishStartHideView();
        SwitchState(Implied_State);
    }

    public void SetSettingAuto()
    {
        if (!FishManager.Instance.IsAutoFishOpen()) return;
        Setting_Auto = !Setting_Auto;
        ClientEventManager.Instance.Update(ClientEventDef.FISH_MATCH_SET_SETTING_AUTO);
    }

    /// <summary>True when this has changed anything.</summary>
    public bool FollowSettingAuto() => Is_Auto != (Is_Auto = Setting_Auto);

    /// <summary>This fish waits for the player; the next cast is automatic again, as long as he has a card.</summary>
    public void PauseAuto()
    {
        StopAuto();
        SetSettingAuto();
    }

    public int GetCursorId()
    {
        if (!Is_Auto) return _Cursor_Id;
        var colours = FishCursorConfigManager.Instance.Cursor_List;
        return colours[MathUtil.Random(0, colours.Count)].id;
    }

    public void PlayAnimation(FishAnimState state, bool play_line)
    {
        Rod?.Play(state);
        Effects?.Play(state, GetPoolId(), play_line);
    }

    /// <summary>Only the rarest fish shake the picture.</summary>
    public void Shake(FishShakeType type)
    {
        if (Rod is not null && Hooked_Fish?.IsMaxQuality() == true && FishFieldManager.Standing is { } field && field.Scene_Type == Scene_Type) field.Shake(type);
    }

    /// <summary>How the cast went, if the player can see the rod.</summary>
    public void Tell(string text)
    {
        if (Rod is { In_Sight: true }) Prompt.AutoAlert(text);
    }

    public void OnFishStartShowView()
    {
        if (!Is_Auto) Announce(_notices.Start, true);
    }

    public void OnFishStartHideView() => Announce(_notices.Start, false);

    public void OnFishCursorShowView() => Announce(_notices.Cursor, true);

    public void OnFishCursorHideView() => Announce(_notices.Cursor, false);

    public void OnFishAwardShowView() => Announce(_notices.Award, null);

    protected abstract FishHookState _GetHookState();

    protected virtual void _AfterSwitchState() { }

    /// <summary>The switch and the buttons hear of it: nothing else would bring back the button to cast.</summary>
    protected void StopAuto()
    {
        var was_on = Setting_Auto;
        (Setting_Auto, Is_Auto) = (false, false);
        if (was_on) Announce(ClientEventDef.FISH_MATCH_SET_SETTING_AUTO, null);
        if (Operate_State == FishingState.NONE) OnFishStartShowView();
    }

    void Announce(string key, object? data)
    {
        if (Rod is not null) ClientEventManager.Instance.Update(key, data);
    }

    void UpdateTimeScale(object? _) => _time_scale = FishManager.Instance.IsFishCardValid() ? CARD_TIME_SCALE : 1;

    void OnFishDealtWith(object? _) => SwitchState(FishingState.NONE);
}
