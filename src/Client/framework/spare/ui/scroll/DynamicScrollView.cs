using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>A strip of items to drag sideways. One of them always comes to rest in the middle, larger and lighter than the others.</summary>
public sealed class DynamicScrollView : Component, IPointerHandler
{
    const float DRAG_RATE = 0.8f, SIDE_SCALE = 0.8f;

    /// <summary>The distance at which an item is smallest.</summary>
    [Stored] public float scale_rate = 600;
    /// <summary>From one item's middle to the next.</summary>
    [Stored] public float space = 185;
    /// <summary>The template; it becomes the middle item.</summary>
    [Stored] public GameObject? goItem;
    [Stored] public int ItemCount = 5;
    /// <summary>Builds the items when it wakes.</summary>
    [Stored] public bool EditorMode;
    /// <summary>Seconds until an item has come to the middle.</summary>
    [Stored] public float m_AnimTime = 0.3f;

    readonly List<DynamicScrollViewItem> m_Items = [], _by_size = [];
    readonly List<Vector2> m_StartPoses = [];

    public Action<PointerEvent>? OnDragCallback { get; set; }
    /// <summary>The item in the middle was tapped.</summary>
    public Action<int>? OnClickItemCallback { get; set; }
    public Action<int>? OnEndDragCallback { get; set; }
    public Action<int>? OnIndexChange { get; set; }

    /// <summary>-1 before any item is near the middle.</summary>
    public int CurIndex { get; internal set; } = -1;
    /// <summary>A finger moves the strip, or it is on its way to rest.</summary>
    public bool is_draging { get; private set; }
    public IReadOnlyList<DynamicScrollViewItem> Items => m_Items;
    public PointerKinds Handles => PointerKinds.Press | PointerKinds.Drag;

    int m_MidItemIndex => (m_Items.Count - 1) / 2;

    public void Init(int count)
    {
        if (!goItem.IsAlive() || count < 1) return;
        foreach (var item in m_Items)
            if (item.GameObject != goItem) item.GameObject.Destroy();
        m_Items.Clear();
        m_StartPoses.Clear();
        ItemCount = count;
        var middle = ((RectTransform)goItem.Transform).AnchoredPosition;
        for (var i = 0; i < count; i++)
        {
            var off = i - (count - 1) / 2;
            var made = off == 0 ? goItem : goItem.Clone(Transform);
            made.Name = $"DynamicScrollViewItem{i}";
            if (off != 0) made.Transform.LocalScale = new Vector3(SIDE_SCALE, SIDE_SCALE, 1);
            ((RectTransform)made.Transform).AnchoredPosition = middle + new Vector2(space * off, 0);
            m_Items.Add(made.GetOrAdd<DynamicScrollViewItem>());
            m_StartPoses.Add(m_Items[i].RectTransform.AnchoredPosition);
        }
        CurIndex = -1;
        for (var i = 0; i < count; i++)
        {
            m_Items[i].GameObject.Active = true;
            m_Items[i]._Index = i;
            m_Items[i].Init();
        }
        SortIndex();
    }

    /// <summary>Brings an item to the middle.</summary>
    public void ClickFocus(int index, bool click_focused)
    {
        if ((uint)index >= (uint)m_Items.Count) return;
        BringToMiddle(index);
        OnIndexChange?.Invoke(index);
        if (click_focused) OnClickItemCallback?.Invoke(index);
    }

    /// <summary>Moves nothing.</summary>
    public void FocusIndex(int index) => OnIndexChange?.Invoke(index);

    /// <summary>Larger items lie over smaller ones.</summary>
    public void SortIndex()
    {
        _by_size.Clear();
        _by_size.AddRange(m_Items);
        _by_size.Sort(static (a, b) => a.Transform.LocalScale.X.CompareTo(b.Transform.LocalScale.X) is var order and not 0 ? order : a._Index.CompareTo(b._Index));
        foreach (var item in _by_size) item.Transform.ToLast();
    }

    public void OnPointer(PointerEvent e)
    {
        if (e.Step == PointerStep.Drag) Drag(e);
        else if (e.Step == PointerStep.DragEnd) EndDrag();
        else if (e.Step == PointerStep.Cancel) is_draging = false;
    }

    protected override void WhenWoken()
    {
        if (EditorMode && m_Items.Count == 0) Init(ItemCount);
    }

    void Drag(PointerEvent e)
    {
        is_draging = true;
        StopMotion();
        e.Delta *= DRAG_RATE;
        foreach (var item in m_Items) item.RectTransform.AnchoredPosition += new Vector2(e.Delta.X, 0);
        SortIndex();
        OnDragCallback?.Invoke(e);
    }

    void EndDrag()
    {
        if (CurIndex < 0)
        {
            is_draging = false;
            return;
        }
        BringToMiddle(CurIndex);
        OnEndDragCallback?.Invoke(CurIndex);
    }

    void BringToMiddle(int index)
    {
        is_draging = true;
        StopMotion();
        var way = m_StartPoses[m_MidItemIndex].X - m_Items[index].RectTransform.AnchoredPosition.X;
        Tween? last = null;
        foreach (var item in m_Items)
            last = Tween.MoveAnchored(item.RectTransform, item.RectTransform.AnchoredPosition + new Vector2(way, 0), m_AnimTime).WithId(this);
        last?.Then(() =>
        {
            SortIndex();
            is_draging = false;
        });
    }

    void StopMotion() => Tween.Kill(this);
}
