/*
 * Answers questions about the first finger straight from the engine's list of touches, and passes
 * the rest on to one shared TouchPicker, which remembers the objects that follow the finger.
 * Set3dCamera has to come before UpdateTouchCheck, which offers new touches to nobody without a
 * camera. The callback joined to FreshStart puts in a new picker, so the camera must then be set
 * again.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>What the first finger does, whatever the others do, and which objects of the world it touches.</summary>
public static class TouchManager3D
{
    const int MOST_HITS = 10;

    static TouchPicker picker = new();

    static TouchManager3D() => FreshStart.Join(() => picker = new());

    public static bool GetTouchBegan() => IsFirst(TouchPhase.Began);
    public static bool GetTouchMoved() => IsFirst(TouchPhase.Moved);
    public static bool GetTouchEnded() => IsFirst(TouchPhase.Ended);
    public static Vector2 GetScreenPosition() => Input.Touches is [var first, ..] ? first.Position : default;
    public static bool IsPointerOverUI() => InputManager.IsPointerOverUI();
    public static bool IsPointerOverUIForMobile(Vector2 scene_position) => InputManager.IsPointerOverUIForMobile(scene_position);

    public static void Set3dCamera(Camera? camera) => picker.Camera = camera;

    public static List<TouchBox> HitTest(Camera camera, Vector2 screen_pt)
    {
        var hits = TouchBox.Hits(camera, screen_pt);
        // Hits come nearest first, so cutting the tail drops the farthest: 13 hits lose 3 from
        // index 10 on.
        if (hits.Count > MOST_HITS) hits.RemoveRange(MOST_HITS, hits.Count - MOST_HITS);
        return hits;
    }

    public static void UpdateTouchCheck() => picker.UpdateTouchCheck();
    public static void TriggerTouchBegan(Camera camera, Vector2 screen_pt) => picker.TriggerTouchBegan(camera, screen_pt);

    static bool IsFirst(TouchPhase phase) => Input.Touches is [var first, ..] && first.Phase == phase;
}
