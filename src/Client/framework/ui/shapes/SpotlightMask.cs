using System;
using System.Numerics;
using Engine;

/// <summary>An image that dims the screen, with a hole that closes in on a target. While it closes, touches on the target pass.</summary>
public abstract class SpotlightMask : Component, IHitFilter
{
    /// <summary>One measure of the hole: it is drawn to its goal like a spring that does not overshoot.</summary>
    protected sealed class Edge(string property)
    {
        /// <summary>A frame that moves it less has brought it home.</summary>
        const float AT_REST = 0.1f;

        public float goal, current;
        float _velocity;

        public string Property => property;

        public bool Shrink(float seconds)
        {
            var (pull, away) = (2 / Math.Max(seconds, 0.0001f), current - goal);
            var (fading, push) = (MathF.Exp(-pull * Clock.Delta), (_velocity + pull * away) * Clock.Delta);
            var next = goal + (away + push) * fading;
            _velocity = (_velocity - pull * push) * fading;
            if (Math.Abs(next - current) <= AT_REST) return false;
            current = next;
            return true;
        }
    }

    const string CENTER = "_Center";

    [Stored] public float _shrinkTime = 0.2f;

    Material? _material;
    RectTransform? _target;
    Action? _end_action;
    Vector2 _ori_center;

    protected abstract Edge[] Edges { get; }

    /// <summary>In the units of the mask's canvas.</summary>
    public void SetCenter(Vector2 center) => _material?.Set(CENTER, new Vector4(center, 0, 0));

    public bool Accepts(Vector2 screen, Camera? camera) => !_target.IsAlive() || !_target.Contains(screen, camera);

    /// <summary>The hole begins beyond the farthest corner of the canvas, so the dark comes in from outside.</summary>
    protected void Begin(RectTransform target, RectTransform mask_canvas_rect, Vector2 center, Action? end_action)
    {
        (_target, _end_action) = (target, end_action);
        SetCenter(center);
        var box = mask_canvas_rect.Rect;
        ReadOnlySpan<Vector2> corners = [new(box.X, box.Y), new(box.X, box.Top), new(box.Right, box.Top), new(box.Right, box.Y)];
        for (var i = 0; i < corners.Length; i++)
        {
            var edge = Edges[i % Edges.Length];
            edge.current = Math.Max(edge.current, Vector2.Distance(center, corners[i]));
            _material?.Set(edge.Property, edge.current);
        }
    }

    protected override void WhenWoken()
    {
        _material = Get<Image>()?.Material;
        _ori_center = _material?.Get(CENTER).AsVector2() ?? default;
    }

    protected override void EachFrame()
    {
        if (_target is null || Clock.Delta <= 0) return;
        var moved = false;
        foreach (var edge in Edges)
        {
            if (!edge.Shrink(_shrinkTime)) continue;
            _material?.Set(edge.Property, edge.current);
            moved = true;
        }
        if (moved) return;
        _target = null;
        _end_action?.Invoke();
    }

    protected override void WhenDisabled()
    {
        foreach (var edge in Edges) _material?.Set(edge.Property, 0);
        SetCenter(_ori_center);
    }
}
