/*
 * Holds the main interface camera, its parent rectangle and the last known screen size in static
 * state, filled by waking cameras and reset through FreshStart. A size check compares that
 * rectangle with the stored size and calls the listeners when they differ.
 */
using System;
using Engine;

namespace Corvel;

/// <summary>Marks a camera of the interface; the one tagged "UICamera" is the main one.</summary>
public sealed class UICamera : Component
{
    public Camera? uiCamera;
    public string schedulerKey = "";

    static UICamera() => FreshStart.Join(Forget);

    public static Camera? MainUICamera { get; private set; }
    public static RectTransform? rectTransformParent { get; private set; }
    public static int ScreenWidth { get; private set; } = 720;
    public static int ScreenHeight { get; private set; } = 1280;
    public static Action? OnScreenSizeChange { get; set; }

    protected override void WhenWoken()
    {
        uiCamera = Get<Camera>();
        // A living main camera keeps its role; once it is destroyed, the next tagged one to wake
        // takes over.
        if (uiCamera?.GameObject.Tag == "UICamera" && !MainUICamera.IsAlive()) MainUICamera = uiCamera;
        if (!rectTransformParent.IsAlive()) rectTransformParent = Transform.Parent as RectTransform;
    }

    public void _checkScreenSize()
    {
        // Fractions are cut off: 720.9 by 1280 still equals 720 by 1280.
        if (rectTransformParent.OrNull()?.ExtraSize is not { } size || ((int)size.X, (int)size.Y) == (ScreenWidth, ScreenHeight)) return;
        (ScreenWidth, ScreenHeight) = ((int)size.X, (int)size.Y);
        // The new size is stored already, so listeners read it here.
        OnScreenSizeChange?.Invoke();
    }

    static void Forget() => (MainUICamera, rectTransformParent, ScreenWidth, ScreenHeight, OnScreenSizeChange) = (null, null, 720, 1280, null);
}
