/*
 * Reads where the target stands in the game camera's viewport and places the element at the same
 * viewport point of the UI camera. Changes of visibility are reported once each, while OnUpdate
 * runs in every frame that has a target and both cameras.
 */
using System;
using Engine;

namespace Corvel;

/// <summary>Keeps an element over something in the world.</summary>
public class UIFollowTarget : Component
{
    [Stored] public Transform? target;
    [Stored] public Camera? gameCamera, uiCamera;
    /// <summary>Off: a target beyond the edge of the screen still counts as visible.</summary>
    [Stored] public bool disableIfInvisible = true;
    public Action<bool>? OnFollowBecameVisible;

    bool mIsVisible;

    /// <summary>
    /// Changes only the remembered state; the next LateFrame reports if it finds otherwise.
    /// </summary>
    public void SetVisible(bool val) => mIsVisible = val;

    protected virtual void OnUpdate(bool isVisible) { }

    protected override void WhenStarted()
    {
        // A target assigned after this does not switch the component on again.
        if (!target.IsAlive()) Enabled = false;
        gameCamera ??= Camera.Main;
        uiCamera ??= UICamera.MainUICamera;
    }

    protected override void LateFrame()
    {
        if (!target.IsAlive() || !gameCamera.IsAlive() || !uiCamera.IsAlive()) return;
        var seen = gameCamera.WorldToViewport(target.Position);
        var visible = !disableIfInvisible || seen is { X: > 0 and < 1, Y: > 0 and < 1 };
        if (visible != mIsVisible)
        {
            mIsVisible = visible;
            OnFollowBecameVisible?.Invoke(visible);
        }
        Transform.Position = uiCamera.ViewportToWorld(seen);
        // Drops the depth taken over from the viewport point, so the element stays in its parent's
        // plane.
        Transform.LocalPosition = Transform.LocalPosition with { Z = 0 };
        OnUpdate(visible);
    }
}
