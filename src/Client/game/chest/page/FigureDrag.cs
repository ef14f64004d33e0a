using System.Numerics;
using Corvel;
using Engine;

/// <summary>A finger that began on a figure's place, and how far it went sideways.</summary>
/// <param name="only_free">Not when a button or the like lies there.</param>
sealed class FigureDrag(bool only_free)
{
    enum TouchState { TOUCH_STATE_NONE, TOUCH_STATE_BEGIN, TOUCH_STATE_MOVE }

    TouchState _touch_state;
    Vector2 _touch_point;

    /// <summary>The finger has just left without moving.</summary>
    public bool IsTap => _touch_state == TouchState.TOUCH_STATE_BEGIN && TouchManager3D.GetTouchEnded();

    /// <summary>Screen pixels of this frame; to the right they count up.</summary>
    public float Follow(RectTransform place, Camera? camera)
    {
        var point = TouchManager3D.GetScreenPosition();
        if (TouchManager3D.GetTouchBegan())
        {
            var on_figure = camera is not null && place.Contains(point, camera) && !(only_free && TouchManager3D.IsPointerOverUI());
            _touch_state = on_figure ? TouchState.TOUCH_STATE_BEGIN : TouchState.TOUCH_STATE_NONE;
            _touch_point = point;
            return 0;
        }
        if (_touch_state == TouchState.TOUCH_STATE_NONE || !TouchManager3D.GetTouchMoved() || point == _touch_point) return 0;
        _touch_state = TouchState.TOUCH_STATE_MOVE;
        var way = point.X - _touch_point.X;
        _touch_point = point;
        return way;
    }
}
