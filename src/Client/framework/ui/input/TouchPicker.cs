using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>An object of the world that follows a finger.</summary>
public interface ITouchHandler
{
    /// <summary>True: the touch belongs to this one, and what lies behind does not hear of it.</summary>
    bool OnTouchBegan(Vector2 screen_pt);
    void OnTouchMoved(Vector2 screen_pt);
    void OnTouchEnded(Vector2 screen_pt);
}

/// <summary>Offers each new touch to the objects under the finger, and tells those it was offered to how it goes on.</summary>
sealed class TouchPicker
{
    readonly List<ITouchHandler> _ray_target = [];

    internal Camera? Camera { get; set; }

    /// <summary>Once a frame.</summary>
    internal void UpdateTouchCheck()
    {
        if (Input.Touches is not [var touch, ..]) return;
        var at = touch.Position;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                EndAll(at); // an earlier touch that was cancelled
                if (Camera.IsAlive() && !UiTouch.IsOverUi(at)) TriggerTouchBegan(Camera, at);
                break;
            case TouchPhase.Moved:
                foreach (var target in _ray_target.ToArray()) target.OnTouchMoved(at);
                break;
            case TouchPhase.Ended:
                EndAll(at);
                break;
        }
    }

    internal void TriggerTouchBegan(Camera camera, Vector2 screen_pt)
    {
        _ray_target.Clear();
        foreach (var box in TouchBox.Hits(camera, screen_pt))
        {
            if (box.Get<ITouchHandler>() is not { } handler || _ray_target.Contains(handler)) continue;
            _ray_target.Add(handler);
            if (handler.OnTouchBegan(screen_pt)) return;
        }
    }

    void EndAll(Vector2 screen_pt)
    {
        var ended = _ray_target.ToArray();
        _ray_target.Clear();
        foreach (var target in ended) target.OnTouchEnded(screen_pt);
    }
}
