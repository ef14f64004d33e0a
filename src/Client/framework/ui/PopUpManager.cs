using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>
/// The open dialogs, the last one on top, and the dark below them. The only way a dialog opens or closes.
/// </summary>
public sealed class PopUpManager : Component
{
    /// <summary>How far the dark lies below its dialog, and dialogs side by side.</summary>
    const float MASK_BELOW = 0.9f, LAYER_DISTANCE = 50;

    readonly ObjectPoolImpl<PopUpData> _data_pool = new(on_get: x => x.Layer.GameObject.Active = true, on_release: Park, on_new: x => x.Layer = NewLayer());
    readonly List<PopUpData> _popup_list = [];
    readonly Queue<PopUpData> _popup_queue = new();
    /// <summary>Off the stack and still drawn.</summary>
    readonly Dictionary<PopUpData, Routine> _closing = [];

    Camera? _mask_camera;
    Image? _mask_layer;
    int _went;
    /// <summary>What an answer has opened last, when it was asked for, and when it came.</summary>
    (UIDialog? Dialog, int Asked, int Came) _led;

    /// <summary>One open dialog. Records are used again, each with its layer.</summary>
    public sealed class PopUpData
    {
        public UIDialog Dialog { get; internal set; } = null!;
        public PopUpLayer Layer { get; internal set; } = null!;
        public object? Show_Param { get; internal set; }
        public bool Show_Mask { get; internal set; }
        public float Mask_Alpha { get; internal set; } = 0.7f;
        public bool Click_Mask_Close { get; internal set; }
    }

    static PopUpManager() => FreshStart.Join(() => Instance = null!);

    /// <summary>Stands as soon as the layers do.</summary>
    public static PopUpManager Instance { get; private set; } = null!;

    PopUpData? Top => _popup_list.Count > 0 ? _popup_list[^1] : null;

    internal UIDialog? TopDialog => Top?.Dialog;

    /// <summary>A restart takes all dialogs down: nobody has dismissed them, and what they would open next stays closed.</summary>
    public bool Is_Restarting { get; private set; }

    protected override void WhenWoken()
    {
        Instance = this;
        _mask_camera = Transform.Find("MaskCamera")?.Get<Camera>();
        _mask_layer = Transform.Find("MaskLayer")?.Get<Image>();
        _mask_layer?.OnClick(OnClickMask);
        UiTouch.Escaped = () => EscapeKey.Leave(Top, _mask_layer?.GameObject);
        UpdateMask();
    }

    /// <summary>The player opens, closes or turns to something. What runs by itself does not count.</summary>
    public void Go()
    {
        if (UiTouch.IsActing) _went = Clock.Frame;
    }

    /// <summary>False in an answer that finds the player elsewhere than where he asked.</summary>
    public bool Is_Awaited => GameService.Asked >= _went;

    /// <summary>Opens what the player has asked to see, while he waits for it. What an older tap has opened meanwhile makes room, unless it is the same.</summary>
    public bool LeadTo(UIDialog? dialog, object? param = null)
    {
        var asked = GameService.Asked;
        if (!Is_Awaited || asked < _led.Asked) return false;
        if (_led.Asked < asked && asked < _led.Came && Top is { } top && top.Dialog == _led.Dialog && (top.Dialog != dialog || !Equals(top.Show_Param, param))) RemovePopUp(top);
        _led = (dialog, asked, Clock.Frame);
        AddPopUp(dialog, param);
        return true;
    }

    /// <summary>Opens a dialog above all others. Nothing happens while one of its class is open. Places that fill the screen have no motion of their own and are faded to.</summary>
    public void AddPopUp(UIDialog? dialog, object? param = null, bool show_mask = true, float mask_alpha = 0.7f)
    {
        if (Is_Restarting) return;
        if (!dialog.IsAlive())
        {
            Log.Write(LogKind.Error, "A dialog without a layout cannot be opened");
            return;
        }
        FinishClosing(dialog); // whoever hears of that may open it
        if (IsShow(dialog.GetType())) return;
        var data = _data_pool.Get();
        (data.Dialog, data.Show_Param, data.Show_Mask, data.Mask_Alpha, data.Click_Mask_Close) = (dialog, param, show_mask, mask_alpha, dialog.Click_Mask_Close);
        _popup_queue.Enqueue(data);
        Go();
        ShowNext();
        // it may have closed itself while it was being shown
        if (!_popup_list.Contains(data) || data.Dialog != dialog) return;
        ClientEventManager.Instance.Update(ClientEventDef.ADD_POP_UP_DIALOG, dialog);
        if (dialog is IHideAvatarUI full && IsOpen(dialog)) HideAvatarUIExtern.OnEnter(full, 1);
    }

    public void RemovePopUp(UIDialog ui) => RemovePopUp(ui.GetType());

    public void RemovePopUp(Type type) => RemovePopUp(_popup_list.Find(x => x.Dialog.GetType() == type));

    /// <summary>From now on it no longer counts as open; it stays in sight until its animation ends.</summary>
    public void RemovePopUp(PopUpData? data)
    {
        if (data is null || !_popup_list.Remove(data)) return;
        Go();
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.UI_WINDOW_CLOSE, false, 1, 0);
        if (Top is { } top) Guard(top.Dialog.Resume);
        if (data.Dialog is IHideAvatarUI full) HideAvatarUIExtern.OnExit(full);
        if (data.Dialog.IsAlive() && data.Dialog.HasCloseAnimation()) _closing[data] = StartRoutine(Close(data));
        else
        {
            Fade();
            Finish(data);
        }
    }

    /// <summary>All at once and without a word: no sound, no animation, no event.</summary>
    public void RemoveAllPopUp()
    {
        PopUpData[] all = [.. _popup_list];
        _popup_list.Clear();
        Go();
        UpdateMask();
        foreach (var data in all)
        {
            if (data.Dialog is IHideAvatarUI full) HideAvatarUIExtern.OnExit(full);
            _data_pool.Release(data);
        }
    }

    /// <summary>For a restart. Dialogs that are just closing go too.</summary>
    public void Clear()
    {
        Is_Restarting = true;
        StopRoutines();
        PopUpData[] closing = [.. _closing.Keys];
        _closing.Clear();
        foreach (var data in closing) _data_pool.Release(data);
        RemoveAllPopUp();
        _data_pool.Clear();
        Is_Restarting = false;
    }

    public bool IsShow(Type type) => _popup_list.Exists(x => x.Dialog.GetType() == type);

    public bool IsShow(string dialog_name) => _popup_list.Exists(x => x.Dialog.GameObject.Name == dialog_name);

    public bool IsAnyWithMusic() => _popup_list.Exists(x => x.Dialog.Has_Own_Music);

    public bool IsAnyDialogDisplaying() => _popup_list.Count > 0;

    /// <summary>None is open, and none is on its way out.</summary>
    public bool IsClear => _popup_list.Count == 0 && _closing.Count == 0;

    public int GetPopCount() => _popup_list.Count;

    public string GetTopPopDialogName() => Top?.Dialog.GameObject.Name ?? "";

    public Camera? GetCamera(UIDialog dialog) => _popup_list.Find(x => x.Dialog == dialog)?.Layer.layer_camera;

    public Camera? GetTopCamera() => Top?.Layer.layer_camera;

    /// <summary>Where the topmost other dialog is drawn.</summary>
    public float GetLayerDepth(UIDialog dialog) => _popup_list.FindLast(x => x.Dialog != dialog)?.Layer.layer_camera.Depth ?? 0;

    bool IsOpen(UIDialog dialog) => _popup_list.Exists(x => x.Dialog == dialog);

    void ShowNext()
    {
        if (Top is { } below) Guard(below.Dialog.Pause);
        var data = _popup_queue.Dequeue();
        _popup_list.Add(data);
        Place(data);
        Guard(() => data.Dialog.OnShowDialog(data.Show_Param));
        if (_popup_list.Contains(data) && !data.Dialog.HasCloseAnimation()) Fade(data.Dialog.GameObject);
        UpdateMask();
    }

    /// <summary>Above all: the dialog's own layer is not drawn before its pictures are there.</summary>
    static void Fade(GameObject? coming = null)
    {
        if (LayerManager.Instance.GetLayer(LayerType.EFFECT) is { } above) Afterimage.Lay(above, coming);
    }

    void Place(PopUpData data)
    {
        var depth = GetLayerDepth(data.Dialog) + 1;
        data.Dialog.Transform.SetParent(data.Layer.layer_canvas.Transform);
        data.Layer.Transform.SetParent(Transform);
        data.Layer.Transform.LocalPosition = new Vector3(depth * LAYER_DISTANCE, 0, 0);
        data.Layer.layer_camera.Depth = depth;
    }

    /// <summary>The dark lies right below the topmost dialog that wants it.</summary>
    void UpdateMask()
    {
        var masked = _popup_list.FindLast(x => x.Show_Mask);
        if (_mask_camera is null || _mask_layer is null) return;
        if (masked is not null)
        {
            _mask_camera.Depth = masked.Layer.layer_camera.Depth - MASK_BELOW;
            _mask_layer.Color = _mask_layer.Color with { A = masked.Mask_Alpha };
        }
        _mask_camera.Enabled = _mask_layer.Enabled = masked is not null;
    }

    /// <summary>While a dialog fades the dark rests, or a double click would close the one below too.</summary>
    void OnClickMask()
    {
        foreach (var fading in _closing.Keys)
            if (fading.Show_Mask) return;
        if (_popup_list.FindLast(x => x.Show_Mask) is { Click_Mask_Close: true } data && data.Dialog.MaskClosable()) RemovePopUp(data);
    }

    /// <summary>While it fades its buttons rest, or a double click would pay twice.</summary>
    IEnumerator Close(PopUpData data)
    {
        data.Dialog.GameObject.GetOrAdd<CanvasGroup>().Interactable = false;
        for (var steps = data.Dialog.PlayCloseAnimation(); steps.MoveNext();) yield return steps.Current;
        _closing.Remove(data);
        Finish(data);
    }

    /// <summary>A dialog that opens again while it closes has closed at once.</summary>
    void FinishClosing(UIDialog dialog)
    {
        foreach (var (data, routine) in _closing)
        {
            if (data.Dialog != dialog) continue;
            routine.Stop();
            _closing.Remove(data);
            Finish(data);
            return;
        }
    }

    void Finish(PopUpData data)
    {
        var dialog = data.Dialog;
        if (dialog.IsAlive() && dialog.Get<CanvasGroup>() is { } group) group.Interactable = true;
        _data_pool.Release(data);
        UpdateMask();
        ClientEventManager.Instance.Update(ClientEventDef.REMOVE_POP_UP_DIALOG, dialog);
        if (_popup_list.Count == 0) AutoPopUpManager.Instance.CheckPopNode();
    }

    static PopUpLayer NewLayer()
    {
        var layer = BuiltIn.Load<GameObject>("Prefabs/PopUpLayer")!.Clone();
        layer.Name = "PopUpLayer";
        return layer.Get<PopUpLayer>()!;
    }

    static void Park(PopUpData data)
    {
        if (data.Dialog.IsAlive())
        {
            LayerManager.Instance.AddToLayer(data.Dialog, LayerType.HIDE);
            Guard(data.Dialog.OnHideDialog);
        }
        LayerManager.Instance.AddToLayer(data.Layer.Transform, LayerType.HIDE);
        data.Dialog = null!;
    }

    /// <summary>A fault in a dialog leaves the stack whole.</summary>
    static void Guard(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception e)
        {
            Log.Write(e, (hook.Target as UIDialog)?.GameObject);
        }
    }
}
