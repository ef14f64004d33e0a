/*
 * Turns touches and the mouse wheel into moves of the camera's target and changes of the wanted
 * zoom. HearTouches sends a single touch to Drag and two or more to Pinch. While a drag lasts, its
 * positions are collected in mousePosList, and on release they give the inertia that UpdateInertia
 * then spends frame by frame.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

public partial class CameraController2D
{
    readonly record struct TimeVector3(Vector2 pos, double time);

    /// <summary>A throw is as strong as the last so many seconds of its drag.</summary>
    const float THROW_SECONDS = 0.1f;
    const float SLOWEST_GLIDE = 0.5f;

    public float inertiaScale = 4.5f, inertiaDamping = 50;

    readonly List<TimeVector3> mousePosList = [];
    bool _dragging;
    Vector2 _last_pos;
    Touch _oldTouch1, _oldTouch2;
    Vector3 inertia;

    void HearTouches()
    {
        if (Input.Touches is [var only]) Drag(only.Position);
        else if (Input.Wheel != 0) _UpdateZoom(-Math.Sign(Input.Wheel));
        if (Input.Touches is [var first, var second, ..]) Pinch(first, second);
    }

    void Drag(Vector2 at)
    {
        if (!_dragging && InputManager.getTouchDown())
        {
            // A touch that begins on the UI never sets _dragging, so its later moves and its
            // release do not shift the world.
            if (InputManager.IsPointerOverUI()) return;
            (_dragging, _last_pos, inertia) = (true, at, default);
            mousePosList.Clear();
        }
        else if (_dragging && InputManager.getTouchMoved())
        {
            mousePosList.Add(new(at, Clock.Real));
            // Old minus new point: the target moves against the finger, and the world seems to
            // stick to it.
            UpdateDrag(_camera.ScreenToWorld(_last_pos) - _camera.ScreenToWorld(at));
            _last_pos = at;
        }
        else if (InputManager.getTouchUp())
        {
            if (_dragging) inertia = inertiaScale * (_camera.ScreenToWorld(at) - _camera.ScreenToWorld(GetPrevMousePos(at)));
            (_dragging, _last_pos) = (false, at);
        }
    }

    void Pinch(Touch first, Touch second)
    {
        (_dragging, _last_pos) = (false, second.Position);
        // The stored touches do not belong to this pinch yet, so the first frame only stores them;
        // comparing spreads now would make the zoom jump.
        if (second.Phase == TouchPhase.Began) inertia = default;
        else if (first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved)
        {
            var spread = Vector2.Distance(first.Position, second.Position) - Vector2.Distance(_oldTouch1.Position, _oldTouch2.Position);
            // Fingers moving apart give a negative speed, hence a smaller size and a closer view.
            _UpdateZoom(-spread * paras._zoomSensitivityMul);
        }
        (_oldTouch1, _oldTouch2) = (first, second);
    }

    void _UpdateZoom(float speed)
    {
        if (paras._supportZoom) SetCameraZoom(_camera.Size + speed, false);
    }

    Vector2 GetPrevMousePos(Vector2 now)
    {
        // Samples are in order of time, so this is the oldest one in the window. For a release at
        // 1.16 with samples at 1.00, 1.05 and 1.12 it is the one at 1.12. Without a recent sample
        // the last one counts, and without any the throw is zero.
        foreach (var (pos, time) in mousePosList)
            if (time >= Clock.Real - THROW_SECONDS) return pos;
        return mousePosList is [.., var last] ? last.pos : now;
    }

    Vector3 UpdateInertia()
    {
        var step = -inertia * Clock.Delta;
        // With a damping of 50 each call keeps 98 percent. The glide ends once neither axis is
        // above SLOWEST_GLIDE.
        inertia = Math.Max(Math.Abs(inertia.X), Math.Abs(inertia.Y)) > SLOWEST_GLIDE ? inertia - inertia / inertiaDamping : default;
        return step;
    }
}
