using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);

/// <summary>Fingers and keys of this frame. The left mouse button is touch 0.</summary>
public static class Input
{
    static readonly InputFrame frame = new();
    static readonly List<Touch> touches = [];
    /// <summary>What fingers did and no frame has shown yet.</summary>
    static readonly List<(int Id, Vector2 Position, bool Down)> waiting = [];
    /// <summary>Fingers that stayed down when their touch was cancelled.</summary>
    static readonly List<int> lost = [];
    static (Vector2 Position, bool Down) mouse, mirror;
    /// <summary>Finger 0 is one on glass: the button that the system presses along with it is not heard.</summary>
    static bool isFinger;
    static bool focused;

    public static IReadOnlyList<Touch> Touches => touches;
    public static Vector2 PointerPosition => touches.Count > 0 ? touches[0].Position : frame.Pointer;
    /// <summary>Pressed in this frame.</summary>
    public static bool Pressed => touches.Exists(static x => x.Phase == TouchPhase.Began);
    public static bool Held => touches.Exists(static x => x.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled));
    public static float Wheel => frame.Wheel;

    internal static bool Hovers => frame.Hovers;
    internal static string Typed => frame.Typed;
    internal static string Composing => frame.Composing;
    /// <summary>In the order in which they were pressed; Shift, Control and Alt belong to the next other key after them.</summary>
    internal static List<Key> Keys => frame.Keys;

    public static bool KeyPressed(Key key) => frame.Keys.Contains(key);

    internal static void Reset()
    {
        touches.Clear();
        waiting.Clear();
        lost.Clear();
        (frame.Pointer, frame.Left, frame.Wheel, frame.Focus, frame.Typed, frame.Composing) = (default, false, 0, null, "", "");
        frame.Hovers = false;
        frame.Fingers.Clear();
        frame.Keys.Clear();
        (mouse, mirror, isFinger, focused) = (default, default, false, true);
    }

    internal static void Step()
    {
        frame.Wheel = 0;
        frame.Focus = null;
        App.Platform.Input.Read(frame);
        HearMouse();
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Delta = default };
        ShowWaiting();
        if (frame.Focus is { } now && now != focused) ChangeFocus(now);
    }

    /// <summary>A source that sees clicks shorter than a frame may report them as finger 0.</summary>
    static void HearMouse()
    {
        var reported = false;
        foreach (var finger in frame.Fingers)
        {
            waiting.Add(finger);
            if (finger.Id != 0) continue;
            mouse = (finger.Position, finger.Down);
            isFinger = reported = true;
        }
        isFinger &= mouse.Down || frame.Left || reported;
        if (!isFinger && (mouse.Down != frame.Left || frame.Left && mouse.Position != frame.Pointer))
        {
            mouse = (frame.Pointer, frame.Left);
            waiting.Add((0, mouse.Position, mouse.Down));
        }
        Mirror();
    }

    static void Mirror()
    {
        (Vector2, bool Down) now = (new Vector2(Device.ScreenWidth, Device.ScreenHeight) - mouse.Position, mouse.Down && frame.Mirrors);
        if (now == mirror || !now.Down && !mirror.Down) return;
        mirror = now;
        waiting.Add((1, mirror.Position, mirror.Down));
    }

    /// <summary>Each touch begins or ends at most once a frame; what comes after it waits for the next.</summary>
    static void ShowWaiting()
    {
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
            if (!Show(waiting[i])) waiting[kept++] = waiting[i];
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    static bool Show((int Id, Vector2 Position, bool Down) finger)
    {
        if (lost.Contains(finger.Id))
        {
            if (!finger.Down) lost.Remove(finger.Id);
            return true;
        }
        var index = IndexOf(finger.Id);
        if (index < 0)
        {
            if (finger.Down) touches.Add(new Touch(finger.Id, TouchPhase.Began, finger.Position, default));
            return true;
        }
        var touch = touches[index];
        if (touch.Phase is not (TouchPhase.Moved or TouchPhase.Stationary)) return false;
        var phase = !finger.Down ? TouchPhase.Ended : finger.Position == touch.Position ? touch.Phase : TouchPhase.Moved;
        touches[index] = touch with { Phase = phase, Position = finger.Position, Delta = touch.Delta + finger.Position - touch.Position };
        return true;
    }

    static int IndexOf(int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id) return i;
        return -1;
    }

    static void ChangeFocus(bool now)
    {
        focused = now;
        if (!now) CancelAll();
        try
        {
            App.FocusChanged?.Invoke(now);
        }
        catch (Exception error)
        {
            Log.Write(error);
        }
    }

    static void CancelAll()
    {
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Phase == TouchPhase.Ended) continue;
            touches[i] = touches[i] with { Phase = TouchPhase.Cancelled };
            lost.Add(touches[i].Id);
        }
        foreach (var finger in waiting)
            if (!finger.Down) lost.Remove(finger.Id);
        waiting.Clear();
    }
}
