using System;
using Corvel;
using Engine;

/// <summary>
/// What the player sees of open requests. Each holds it once; they share one mask and one spinner. Short waits show nothing, and what shows
/// stays long enough not to flicker.
/// </summary>
public sealed class NetWaitingUI : SingletonBehaviour<NetWaitingUI>
{
    /// <summary>Seconds after which it goes, whoever still waits.</summary>
    const float CONST_SHOW_ALL_TIME = 30;
    /// <summary>Seconds from the first hold for which a spinner stays at least.</summary>
    const float LIMIT_TIME = 2;
    const float MASK_ALPHA = 0.5f;
    const int ABOVE_ALL = 2000;

    Canvas? _canvas;
    Image? _mask;
    Animator? _animator;
    int _ref_count;
    /// <summary>Left until it goes by force, and until the spinner comes.</summary>
    float _time, _show_circle_time;
    /// <summary>It is to go, but has not been seen long enough.</summary>
    bool _no_achieve_limit_time;
    bool _show;

    internal bool Is_Held => _ref_count > 0;
    /// <summary>It may keep touches from what lies below, also for a while after the last answer.</summary>
    internal bool Is_Up => _show;

    public override void Initialize()
    {
        base.Initialize();
        if (PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath("Common/NetWaitingUI"), Transform) is { } root)
        {
            _canvas = root.GetOrAdd<Canvas>();
            (_canvas.OwnOrder, _canvas.Order) = (true, ABOVE_ALL);
            root.GetOrAdd<CanvasScaler>();
            root.GetOrAdd<PadCanvas>();
            _mask = root.Transform.Find("Image_mask")?.Get<Image>();
            _animator = root.Transform.Find("UIWaitingTop/ui_animation")?.Get<Animator>();
        }
        if (_mask is not null) _mask.TakesTouches = true;
        Hide();
    }

    /// <param name="delay_show_time">Seconds in which nothing shows yet, and touches pass.</param>
    public void Show(bool show_mask, bool show_anim, float delay_show_time)
    {
        if (++_ref_count > 1) return;
        _show = true;
        _mask?.GameObject.SetActiveIfNeeded(true);
        _show_circle_time = delay_show_time;
        SwitchCanvas(false);
        if (_mask is not null) _mask.Alpha = 0;
        if (!_no_achieve_limit_time) _animator?.GameObject.SetActiveIfNeeded(false);
        _no_achieve_limit_time = false;
        _time = CONST_SHOW_ALL_TIME;
        OnCheckShowEffect();
    }

    /// <summary>More calls than holds change nothing.</summary>
    public void Hide()
    {
        _ref_count = Math.Max(_ref_count - 1, 0);
        if (_ref_count > 0) return;
        if (_time > CONST_SHOW_ALL_TIME - LIMIT_TIME && _show_circle_time <= 0)
        {
            _no_achieve_limit_time = true;
            return;
        }
        SwitchCanvas(false);
        _no_achieve_limit_time = _show = false;
        _mask?.GameObject.SetActiveIfNeeded(false);
        _animator?.GameObject.SetActiveIfNeeded(false);
    }

    public void OnCheckShowEffect()
    {
        if (_show_circle_time > 0) return;
        SwitchCanvas(true);
        if (_mask is not null) _mask.Alpha = MASK_ALPHA;
        _animator?.GameObject.SetActiveIfNeeded(true);
    }

    protected override void EachFrame()
    {
        if (!_show) return;
        var passed = (float)Clock.RealDelta;
        if (_show_circle_time > 0)
        {
            _show_circle_time -= passed;
            OnCheckShowEffect();
        }
        _time -= passed;
        if (_time <= 0 || _no_achieve_limit_time && _time < CONST_SHOW_ALL_TIME - LIMIT_TIME)
        {
            _ref_count = 0;
            Hide();
        }
    }

    void SwitchCanvas(bool on)
    {
        if (_canvas is not null) _canvas.Enabled = on;
    }
}
