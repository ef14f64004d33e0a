using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Floating tips above every dialog, one at a time: no mask, no pause, no events.</summary>
public sealed class FlowManager : Component
{
    const float MOVE_DISTANCE = 200;

    readonly List<UITemplate> _flow_tpls = [];

    static FlowManager() => FreshStart.Join(() => Instance = null!);

    /// <summary>Stands as soon as the layers do.</summary>
    public static FlowManager Instance { get; private set; } = null!;

    protected override void WhenWoken() => Instance = this;

    public void AddFlow(UITemplate tpl)
    {
        // a restart empties the layer under the list
        _flow_tpls.RemoveAll(x => !x.IsAlive());
        if (_flow_tpls.Contains(tpl)) return;
        foreach (var flow in _flow_tpls) flow.GameObject.Active = false;
        LayerManager.Instance.AddToLayer(tpl, LayerType.TIPS);
        tpl.Transform.LocalScale = Vector3.One;
        tpl.SetVisible(true);
        _flow_tpls.Add(tpl);
    }

    /// <summary>Shows a flow that sinks a little and goes away by itself.</summary>
    public void AddMoveFlow(UITemplate tpl, bool is_Root_move = false)
    {
        AddFlow(tpl);
        var moving = tpl.Transform;
        if (is_Root_move && moving.Find("Root") is { } root)
        {
            moving = root;
            moving.LocalPosition = Vector3.Zero;
        }
        Tween.Chain()
            .Add(Tween.MoveY(moving, moving.LocalPosition.Y - MOVE_DISTANCE, 1).With(Ease.OutCubic))
            .Pause(0.5f)
            .Call(() => RemoveFlow(tpl, false));
    }

    /// <summary>False when there is no tip in sight.</summary>
    internal bool HideTop()
    {
        if (_flow_tpls.FindLast(static x => x.IsAlive() && x.IsShow()) is not { } tip) return false;
        RemoveFlow(tip, false);
        return true;
    }

    public void RemoveFlow(UITemplate tpl, bool if_destroy)
    {
        if (!_flow_tpls.Contains(tpl)) return;
        LayerManager.Instance.AddToLayer(tpl, LayerType.HIDE);
        tpl.SetVisible(false);
        _flow_tpls.Remove(tpl);
        if (if_destroy) tpl.GameObject.Destroy();
    }
}
