/*
 * Shifts direct children by the mask height on very tall devices and by the mask width on pads, on
 * waking and again on a screen change. The first move of a child records its place, from which
 * later shifts start anew.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Moves children that are tied to an edge of the screen inwards, clear of the black bars.</summary>
public sealed class SuitUIController : Component, IOnScreenChange
{
    readonly Dictionary<RectTransform, Vector2> _init_pos_dic = [];

    protected override void WhenWoken()
    {
        _UpdateView();
        this.RegisterScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    public void OnScreenChange()
    {
        // Move adds to the present position, so without this reset the shifts would pile up.
        _ResetPos();
        _UpdateView();
    }

    void _UpdateView()
    {
        if (DeviceUtils.IsSuperHeightDevice()) MoveInwards(Vector2.UnitY, SceneBlackMaskUtils.Mask_Height);
        if (DeviceUtils.IsPadDevice()) MoveInwards(Vector2.UnitX, SceneBlackMaskUtils.Mask_Width);
    }

    /// <summary>What is stretched from edge to edge stays.</summary>
    void MoveInwards(Vector2 axis, float distance)
    {
        foreach (var child in Transform.Children)
        {
            if (child is not RectTransform rect) continue;
            var (low, high) = (Vector2.Dot(rect.AnchorLow, axis), Vector2.Dot(rect.AnchorHigh, axis));
            // With a distance of 100, anchors 1 and 1 move by -100, 0 and 0 by +100; 0.5 and 0.5
            // match neither.
            if (low >= 1 && high >= 1) Move(rect, -distance * axis);
            else if (low == 0 && high == 0) Move(rect, distance * axis);
        }
    }

    void Move(RectTransform child, Vector2 by)
    {
        // A corner child can move along both axes; TryAdd keeps the place from before the first
        // move.
        _init_pos_dic.TryAdd(child, child.AnchoredPosition);
        child.LocalPosition += new Vector3(by, 0);
    }

    void _ResetPos()
    {
        foreach (var (child, place) in _init_pos_dic)
            if (child.IsAlive()) child.AnchoredPosition = place;
    }
}
