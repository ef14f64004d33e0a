using System;
using Corvel;
using Engine;

/// <summary>On a list or scroll view: the paper that holds it ends where its rows end, and is never higher than drawn.</summary>
public sealed class PaperFit : Component
{
    /// <summary>How high the paper is without rows, when something else says that there are none.</summary>
    [Stored] public float Empty;

    ScrollView _view = null!;
    RectTransform _paper = null!;
    float _drawn;

    protected override void WhenWoken()
    {
        _view = Get<ScrollView>()!;
        _paper = (RectTransform)Transform.Parent!;
        _drawn = _paper.Height;
    }

    protected override void EachFrame()
    {
        // An empty list is as long as its window.
        var (room, none) = (_view.RectTransform.Height + _drawn - _paper.Height, _view is RecyclingList list ? list.Count == 0 : Empty > 0 && _view.Content.ChildCount == 0);
        var height = none ? Empty : _drawn - Math.Max(0, room - _view.Content.Height);
        if (Math.Abs(height - _paper.Height) > 0.5f) _paper.Height = height;
    }
}
