using System;
using System.Numerics;
using Engine;

namespace Corvel;

public enum LayerType { SCENE = 0, TIPS = 1, EFFECT = 2, STOP_EVENTS = 3, GUIDE = 4, HIDE = 5 }

/// <summary>The fixed parents of the interface below "GUIRoot": the page, what lies above all dialogs, and the hidden store.</summary>
public sealed class LayerManager : Singleton<LayerManager>
{
    static readonly LayerType[] _layer_types = Enum.GetValues<LayerType>();

    GameObject? _gui_root;
    Canvas? _scene_canvas, _override_canvas;
    Camera? _scene_camera, _override_camera;
    Transform?[]? _layers;

    /// <summary>Finds the roots of the first scene and makes the layers above the dialogs. Without a "GUIRoot" there are none.</summary>
    public void ResetLayers()
    {
        _gui_root ??= GameObject.Find("GUIRoot");
        if (_gui_root is null) return;
        _layers ??= new Transform?[_layer_types.Length];
        var scene = _gui_root.Transform.Find("SceneRoot");
        _scene_canvas = scene?.Find("SceneCanvas")?.Get<Canvas>();
        _scene_camera = scene?.GameObject.GetBelow<Camera>();
        _layers[(int)LayerType.SCENE] = _scene_canvas?.Transform;
        var above = _gui_root.Transform.Find("OverrideRoot");
        _override_canvas = above?.GameObject.GetBelow<Canvas>();
        _override_camera = above?.GameObject.GetBelow<Camera>();
        _layers[(int)LayerType.HIDE] = _gui_root.Transform.Find("HideRoot");
        foreach (var type in _layer_types) _layers[(int)type] ??= CreateLayer(type);
    }

    public Transform? GetLayer(LayerType type) => (uint)type < (uint)(_layers?.Length ?? 0) ? _layers![(int)type] : null;

    public Camera? GetCamera(LayerType type) => type == LayerType.SCENE ? _scene_camera : _override_camera;

    /// <summary>Parks something on the hidden layer, below a group of that name.</summary>
    public void AddToHideLayerCollapse(Transform transform, string root_name)
    {
        if (GetLayer(LayerType.HIDE) is not { } hidden) return;
        var group = hidden.Find(root_name) ?? new GameObject(root_name, hidden, ui: true).Transform;
        transform.SetParent(group);
    }

    Transform? CreateLayer(LayerType type)
    {
        if (_override_canvas is null) return null;
        var layer = new GameObject($"LAYER_{type}", _override_canvas.Transform, ui: true) { Layer = Math.Max(Layers.Number("UI"), 0) };
        var rect = (RectTransform)layer.Transform;
        rect.Stretch();
        rect.LocalPosition = Vector3.Zero;
        layer.Active = type != LayerType.HIDE;
        return rect;
    }
}
