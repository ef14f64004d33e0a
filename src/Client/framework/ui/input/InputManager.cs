using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>What one finger does, or two that pinch. With more or fewer fingers the answers are no and zero.</summary>
public static class InputManager
{
    /// <summary>Screen pixels that a finger may move and still tap.</summary>
    const float TAP_DISTANCE = 10;

    static Vector2 prevClickPos;

    static InputManager() => FreshStart.Join(() => prevClickPos = default);

    public static int getTouchCount() => Input.Touches.Count;
    public static bool getTouchDown() => IsOne(TouchPhase.Began);
    public static bool getTouchMoved() => IsOne(TouchPhase.Moved);
    public static bool getTouchUp() => IsOne(TouchPhase.Ended) || IsOne(TouchPhase.Cancelled);
    public static Vector2 getScreenPosition() => Input.Touches.Count == 1 ? Input.Touches[0].Position : default;
    public static Vector2 getLastTouchPosition() => Input.Touches is [.., var last] ? last.Position : default;
    public static Vector2 getMoveOffset() => getTouchMoved() ? Input.Touches[0].Delta : default;

    /// <summary>How far two fingers have spread in this frame, or closed, below zero.</summary>
    public static float getScaleOffset(ref float pre_distance)
    {
        if (Input.Touches is not [{ Phase: TouchPhase.Moved } first, var second]) return 0;
        var before = pre_distance;
        pre_distance = Vector2.Distance(first.Position, second.Position);
        var way = (first.Delta - second.Delta).Length();
        return pre_distance > before ? way : -way;
    }

    /// <summary>A finger was lifted close to where it came down. Asked in every frame.</summary>
    public static bool getTouchClickUp()
    {
        if (getTouchDown()) prevClickPos = Input.PointerPosition;
        return IsOne(TouchPhase.Ended) && Vector2.Distance(Input.Touches[0].Position, prevClickPos) < TAP_DISTANCE;
    }

    /// <summary>The index of the first finger that was lifted, or -1.</summary>
    public static int getTouchAnyUp()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) return i;
        return -1;
    }

    public static bool IsPointerOverUI() => Input.Touches is [var first, ..] && UiTouch.IsOverUi(first.Position);

    public static bool IsPointerOverUIForMobile(Vector2 scenePosition) => UiTouch.IsOverUi(scenePosition);

    static bool IsOne(TouchPhase phase) => Input.Touches is [var only] && only.Phase == phase;
}
