using System;
using System.Numerics;
using Engine;

/// <summary>A round spotlight. Its image has the material "UI-HoleCircle".</summary>
public sealed class CircleMaskControl : SpotlightMask
{
    protected override Edge[] Edges { get; } = [new("_Slider")];

    /// <summary>The size is the diameter of the hole at the end.</summary>
    public void SetCurTarget(RectTransform target, RectTransform mask_canvas_rect, Camera? source_camera, Camera? mask_camera, float size,
        Vector2 center, Action? end_action)
    {
        Edges[0].goal = size / 2;
        Begin(target, mask_canvas_rect, center, end_action);
    }
}
