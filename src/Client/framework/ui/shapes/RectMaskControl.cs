/*
 * Narrows a rectangular hole onto a target by handing half its width and half its height to the
 * base class as goals.
 */
using System;
using System.Numerics;
using Engine;

/// <summary>A spotlight with corners. Its image has the material "UI-HoleRect".</summary>
public sealed class RectMaskControl : SpotlightMask
{
    protected override Edge[] Edges { get; } = [new("_SliderX"), new("_SliderY")];

    public void SetCurTarget(RectTransform target, RectTransform mask_canvas_rect, Camera? source_camera, Camera? mask_camera, Vector2 size,
        Vector2 center, Action? end_action)
    {
        (Edges[0].goal, Edges[1].goal) = (size.X / 2, size.Y / 2);
        // The goals come first; a 200 by 80 hole closes to 100 and 40.
        Begin(target, mask_canvas_rect, center, end_action);
    }
}
