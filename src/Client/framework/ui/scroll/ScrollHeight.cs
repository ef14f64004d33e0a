using System;
using Corvel;
using Engine;

/// <summary>A view in a column as high as what it holds, up to a limit. Its bar shows only beyond that.</summary>
public sealed class ScrollHeight : Component
{
    [Stored] public float Most = 400;

    ScrollView? _view;
    LayoutItem _item = null!;
    ScrollBar? _bar;
    float _seen = -1;

    protected override void WhenWoken()
    {
        _view = Get<ScrollView>();
        _item = GameObject.GetOrAdd<LayoutItem>();
        _bar = GameObject.GetBelow<ScrollBar>(inactive: true);
    }

    protected override void LateFrame()
    {
        if (_view?.Content is not { } content || content.Height == _seen) return;
        _seen = content.Height;
        _item.PreferredHeight = Math.Min(_seen, Most);
        _bar?.GameObject.SetActiveIfNeeded(_seen > Most + 0.5f);
    }
}
