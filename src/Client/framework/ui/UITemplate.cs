using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>A piece of the interface with bound elements: a cell, a panel, a page.</summary>
public class UITemplate : AssetsLoader
{
    static readonly Dictionary<Type, UITemplate> _instances = [];
    static Type? _asked;

    bool _woken, _is_visible, _ticks;
    RectTransform? _rect_transform;
    Listeners? _listeners;

    static UITemplate() => FreshStart.Join(() =>
    {
        _instances.Clear();
        _asked = null;
    });

    public RectTransform Rect_Transform => _rect_transform ??= RectTransform;

    /// <summary>Whether it counts as shown. Hidden dialogs are parked, not switched off: their object says nothing.</summary>
    public bool IsShow() => _is_visible;

    public void SetVisible(bool visible)
    {
        if (visible == _is_visible) return;
        if (visible) _OnShow();
        else _OnHide();
    }

    public void _OnShow()
    {
        _is_visible = true;
        OnVisibleChange();
        OnShow();
    }

    public void _OnHide()
    {
        _is_visible = false;
        StopListeningWhileShown();
        StopTicking();
        OnVisibleChange();
        OnHide();
    }

    /// <summary>Hears the event until it is hidden. For the show hook of a dialog, scene or page.</summary>
    public void ListenWhileShown(string event_key, Action<object?> handler) => Listen(event_key, handler, Listeners.Until.Hidden);

    /// <summary>Hears the event until its object is switched off. For <c>WhenEnabled</c>.</summary>
    public void ListenWhileEnabled(string event_key, Action<object?> handler) => Listen(event_key, handler, Listeners.Until.Disabled);

    /// <summary>Hears the event until it is destroyed, shown or not. For <see cref="OnAwake"/>.</summary>
    public void ListenWhileAlive(string event_key, Action<object?> handler) => Listen(event_key, handler, Listeners.Until.Destroyed);

    /// <summary>Once a second until it is hidden, beginning with the next frame. A second call takes the place of the first.</summary>
    protected void TickWhileShown(Action tick)
    {
        _ticks = true;
        Scheduler.Instance?.RegisterSecond(Timer, tick);
    }

    string Timer => $"{GetType().Name} {GameObject.Id}";

    void StopTicking()
    {
        if (_ticks) Scheduler.Instance?.Remove(Timer);
        _ticks = false;
    }

    /// <summary>For a piece that is done before its closing animation is.</summary>
    protected void StopListeningWhileShown() => _listeners?.Detach(Listeners.Until.Hidden);

    void Listen(string event_key, Action<object?> handler, Listeners.Until end) =>
        (_listeners ??= GameObject.GetOrAdd<Listeners>()).Attach(event_key, handler, end);

    protected virtual void OnAwake() { }

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }

    protected virtual void OnVisibleChange() => GameObject.SetActiveIfNeeded(_is_visible);

    /// <summary>
    /// Binds the elements, once. In a clone an owner wakes before the classes of its nested pieces; fetching a piece through
    /// <see cref="GameObjectEx.AddComponentIfNeeded(GameObject, Type)"/> wakes it first.
    /// </summary>
    internal void WakeOnce()
    {
        if (_woken || GameObject.IsTemplate) return;
        _woken = true;
        if (this is UIDialog or UIScene || GetType() == _asked) _instances[GetType()] = this;
        OnAwake();
    }

    protected sealed override void WhenWoken() => WakeOnce();

    protected override void WhenDestroyed()
    {
        if (Standing(GetType()) is null) _instances.Remove(GetType());
        StopTicking();
        base.WhenDestroyed();
    }

    /// <summary>What every bound button and toggle does unless its class decides otherwise.</summary>
    protected static void PlayClick() => SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CLICK_BTN, false, 1, 0);

    /// <summary>For the <c>Instance</c> of a class that exists once. Loads the layout on first use; null when that fails.</summary>
    protected static T? Single<T>() where T : UITemplate
    {
        if (Standing<T>() is { } there) return there;
        var outer = _asked;
        _asked = typeof(T);
        try
        {
            return CommonAssetLoaderManager.Instance.LoadUI(typeof(T)) as T;
        }
        finally
        {
            _asked = outer;
        }
    }

    /// <summary>The living instance of exactly this class. Never builds one.</summary>
    public static T? Standing<T>() where T : UITemplate => Standing(typeof(T)) as T;

    internal static UITemplate? Standing(Type type) => _instances.GetValueOrDefault(type).OrNull();
}
