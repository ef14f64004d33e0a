/*
 * Offers touch queries for flat scenes, taking phase and position from TouchManager3D and the
 * checks for UI from InputManager. Only the picker, with its camera and touched objects, is
 * separate. HitTest and TriggerTouchBegan use the camera they are given, not the one from
 * Set3dCamera.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>The same as <see cref="TouchManager3D"/> for flat scenes, with a camera and touched objects of its own.</summary>
public static class TouchManager2D
{
    static TouchPicker picker = new();

    /// <summary>
    /// The camera set earlier goes with the old picker, so Set3dCamera has to be called again.
    /// </summary>
    static TouchManager2D() => FreshStart.Join(() => picker = new());

    public static bool getTouchBegan() => TouchManager3D.GetTouchBegan();
    public static bool getTouchMoved() => TouchManager3D.GetTouchMoved();
    public static bool getTouchEnded() => TouchManager3D.GetTouchEnded();
    public static Vector2 getScreenPosition() => TouchManager3D.GetScreenPosition();
    public static bool IsPointerOverUI() => InputManager.IsPointerOverUI();
    public static bool IsPointerOverUIForMobile(Vector2 scene_position) => InputManager.IsPointerOverUIForMobile(scene_position);

    public static void Set3dCamera(Camera? camera) => picker.Camera = camera;
    public static List<TouchBox> HitTest(Camera camera, Vector2 screen_pt) => TouchBox.Hits(camera, screen_pt);
    public static void UpdateTouchCheck() => picker.UpdateTouchCheck();
    public static void TriggerTouchBegan(Camera camera, Vector2 screen_pt) => picker.TriggerTouchBegan(camera, screen_pt);
}
