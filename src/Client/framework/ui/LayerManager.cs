using System;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>The fixed parents of the interface. TIPS to GUIDE lie above every dialog; what waits under HIDE is out of sight.</summary>
public enum LayerType { SCENE = 0, TIPS = 1, EFFECT = 2, STOP_EVENTS = 3, GUIDE = 4, HIDE = 5 }

/// <summary>Finds the roots of the interface below "GUIRoot" and makes the layers above the dialogs.</summary>
public sealed class LayerManager : Singleton<LayerManager>
{
    static readonly LayerType[] _layer_types = Enum.GetValues<LayerType>();

    GameObject? _gui_root;
    Canvas? _scene_canvas, _override_canvas;
    Camera? _scene_camera, _override_camera;
    Transform? _popup_root;
    Transform?[]? _layers;

    /// <summary>Runs once at the start, after the fonts. Layers that stand already are emptied. Without a "GUIRoot" there are none.</summary>
    public void ResetLayers()
    {
        _gui_root ??= GameObject.Find("GUIRoot");
        if (_gui_root is null) return;
        _layers ??= new Transform?[_layer_types.Length];
        var root = _gui_root.Transform;

        var scene = root.Find("SceneRoot");
        _scene_canvas = scene?.Find("SceneCanvas")?.Get<Canvas>();
        _scene_camera = scene?.GameObject.GetBelow<Camera>();
        _scene_canvas?.GameObject.GetOrAdd<PadCanvas>();
        _layers[(int)LayerType.SCENE] = _scene_canvas?.Transform;

        _popup_root = root.Find("PopUpRoot");
        _popup_root?.GameObject.GetOrAdd<PopUpManager>();

        var above = root.Find("OverrideRoot");
        _override_canvas = above?.GameObject.GetBelow<Canvas>();
        _override_camera = above?.GameObject.GetBelow<Camera>();
        above?.Find("OverrideCanvas")?.GameObject.GetOrAdd<PadCanvas>();

        _layers[(int)LayerType.HIDE] = root.Find("HideRoot");
        foreach (var type in _layer_types) ResetLayer(type);
    }

    /// <summary>Empties a layer, or makes it.</summary>
    public void ResetLayer(LayerType type)
    {
        if (_layers is null || (uint)type >= (uint)_layers.Length) return;
        if (_layers[(int)type] is { } layer) layer.DestroyChildren();
        else _layers[(int)type] = CreateLayer(type);
    }

    /// <summary>For a restart. With the hidden layer go all parked dialogs and pooled objects.</summary>
    public void Clear()
    {
        ResetLayer(LayerType.GUIDE);
        ResetLayer(LayerType.HIDE);
        ResetLayer(LayerType.EFFECT);
        ResetLayer(LayerType.TIPS);
    }

    public void AddToLayer(UITemplate template, LayerType type) => AddToLayer(template.Transform, type);

    public void AddToLayer(Transform transform, LayerType type)
    {
        if (GetLayer(type) is { } layer) transform.SetParent(layer);
    }

    /// <summary>Parks something on the hidden layer, below a group of that name.</summary>
    public void AddToHideLayerCollapse(Transform transform, string root_name)
    {
        if (GetLayer(LayerType.HIDE) is not { } hidden) return;
        var group = hidden.Find(root_name) ?? new GameObject(root_name, hidden, ui: true).Transform;
        transform.SetParent(group);
    }

    public Transform? GetLayer(LayerType type) => (uint)type < (uint)(_layers?.Length ?? 0) ? _layers![(int)type] : null;

    public Camera? GetCamera(LayerType type) => type == LayerType.SCENE ? _scene_camera : _override_camera;

    public void SetCameraEnable(LayerType type, bool enable)
    {
        if (GetCamera(type) is { } camera) camera.Enabled = enable;
    }

    Transform? CreateLayer(LayerType type)
    {
        if (_override_canvas is null) return null;
        var layer = new GameObject($"LAYER_{type}", _override_canvas.Transform, ui: true) { Layer = Math.Max(Layers.Number("UI"), 0) };
        var rect = (RectTransform)layer.Transform;
        rect.Stretch();
        rect.LocalPosition = Vector3.Zero;
        if (type == LayerType.HIDE) layer.Active = false;
        if (type == LayerType.TIPS) layer.Add<FlowManager>();
        return rect;
    }
}
