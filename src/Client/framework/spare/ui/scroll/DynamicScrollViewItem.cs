using System;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>One item of a <see cref="DynamicScrollView"/>, on an object with a button.</summary>
public class DynamicScrollViewItem : Component
{
    const float SHRINK = 0.2f;

    /// <summary>Lies over the item and darkens it away from the middle.</summary>
    [Stored] public Image? imgSelectTag;

    DynamicScrollView? _view;

    public int _Index { get; set; }

    public DynamicScrollView? dynamic_scroll_view => _view ??= Transform.Parent?.GameObject.GetBelow<DynamicScrollView>();

    public virtual void Init() => GameObject.Name = $"item-{_Index}";

    /// <summary>It has become the current one.</summary>
    public virtual void OnFocus() => dynamic_scroll_view?.OnIndexChange?.Invoke(_Index);

    protected override void WhenWoken()
    {
        if (Get<Button>() is { } button) button.Clicked += OnClick;
    }

    protected override void EachFrame()
    {
        if (dynamic_scroll_view is not { } view) return;
        var distance = Math.Abs(RectTransform.AnchoredPosition.X);
        var away = Math.Min(distance / view.scale_rate, 1);
        Transform.LocalScale = new Vector3(1 - SHRINK * away);
        if (imgSelectTag.IsAlive()) imgSelectTag.Alpha = away;
        if (Math.Min(distance / view.space, 1) >= 0.5f || view.CurIndex == _Index) return;
        view.CurIndex = _Index;
        OnFocus();
        view.SortIndex();
    }

    void OnClick()
    {
        if (dynamic_scroll_view is { } view) view.ClickFocus(_Index, !view.is_draging && view.CurIndex == _Index);
    }
}
