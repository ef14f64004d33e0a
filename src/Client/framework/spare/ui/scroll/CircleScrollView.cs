using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Its children stand on a circle, seen from the front, and turn with a <see cref="DynamicScrollView"/> beside it.</summary>
public sealed class CircleScrollView : Component
{
    /// <summary>Degrees between neighbours.</summary>
    [Stored] public float angle = 20;
    [Stored] public float radius = 200;
    /// <summary>Degrees for each unit of a drag.</summary>
    [Stored] public float speed = 1;
    /// <summary>Seconds of a turn to an item.</summary>
    [Stored] public float clickTween = 0.5f;
    /// <summary>What children lose of their size at the sides.</summary>
    [Stored] public float maxScale = 0.2f;
    /// <summary>How much higher the front stands than the sides.</summary>
    [Stored] public float maxOffset;
    /// <summary>Also on the far half.</summary>
    [Stored] public bool alwaysShow;

    readonly List<CircleScrollViewItem> list = [];
    readonly List<float> _base_angle_list = [];
    DynamicScrollView? dynamic_scroll_view;
    float _cur_angle;

    /// <summary>Takes the children as they are now; the middle one faces front.</summary>
    public void bind()
    {
        list.Clear();
        _base_angle_list.Clear();
        var count = Transform.ChildCount;
        if (count == 0) return;
        for (var i = 0; i < count; i++)
        {
            var item = Transform.Child(i).GameObject.GetOrAdd<CircleScrollViewItem>();
            (item.view, item.idx) = (this, i);
            list.Add(item);
            _base_angle_list.Add(angle * (count / 2 - i) - (count % 2 == 0 ? angle / 2 : 0));
        }
        _cur_angle = (360 - _base_angle_list[count / 2]) % 360;
        Render();
    }

    /// <summary>The same with an unseen picture that takes the drags.</summary>
    public void Reset()
    {
        GameObject.GetOrAdd<Image>().Alpha = 0;
        bind();
    }

    public int GetMaxItemCount() => Transform.ChildCount;

    public void scrollToIdx(int idx)
    {
        if ((uint)idx >= (uint)_base_angle_list.Count || _cur_angle == _base_angle_list[idx]) return;
        Tween.Kill(this);
        Tween.Value(_cur_angle, _base_angle_list[idx], clickTween, TurnTo).WithId(this);
    }

    public void scrollTo(GameObject obj)
    {
        if (obj.Get<CircleScrollViewItem>() is { } item && item.view == this) scrollToIdx(item.idx);
    }

    public void OnIndexChange(int old_index, int index) => scrollToIdx(index);

    protected override void WhenWoken() => bind();

    protected override void WhenStarted()
    {
        dynamic_scroll_view = Transform.Parent?.Parent?.GameObject.GetBelow<DynamicScrollView>();
        Render();
        if (dynamic_scroll_view is null) return;
        dynamic_scroll_view.OnDragCallback += TurnByDrag;
        dynamic_scroll_view.OnEndDragCallback += scrollToIdx;
        dynamic_scroll_view.OnClickItemCallback += scrollToIdx;
    }

    protected override void WhenDestroyed()
    {
        Tween.Kill(this);
        if (dynamic_scroll_view is null) return;
        dynamic_scroll_view.OnDragCallback -= TurnByDrag;
        dynamic_scroll_view.OnEndDragCallback -= scrollToIdx;
        dynamic_scroll_view.OnClickItemCallback -= scrollToIdx;
    }

    void TurnByDrag(PointerEvent e)
    {
        Tween.Kill(this);
        TurnTo(_cur_angle + speed * e.Delta.X);
    }

    void TurnTo(float to)
    {
        _cur_angle = to;
        Render();
    }

    void Render()
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (!list[i].IsAlive()) continue;
            var at = _cur_angle + _base_angle_list[i];
            var shows = at is < 90 or > 270 || alwaysShow;
            list[i].GameObject.Active = shows;
            if (shows) Place(list[i].RectTransform, at);
        }
    }

    void Place(RectTransform child, float at)
    {
        var (sin, cos) = MathF.SinCos(at * MathF.PI / 180);
        child.Pivot = child.AnchorLow = child.AnchorHigh = new Vector2(0.5f);
        child.LocalPosition = new Vector3(radius * sin, maxOffset * Math.Abs(cos) - maxOffset / 2, 0);
        child.LocalAngles = new Vector3(0, at, 0);
        var size = 1 - Math.Abs(sin) * maxScale;
        child.LocalScale = new Vector3(size, size, 1);
    }
}

/// <summary>A child of a <see cref="CircleScrollView"/>. Taps end here.</summary>
public sealed class CircleScrollViewItem : Component, IPointerHandler
{
    public CircleScrollView? view { get; internal set; }
    public int idx { get; internal set; }
    public PointerKinds Handles => PointerKinds.Click;
}
