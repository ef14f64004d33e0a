using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The one finger that shows where to tap. It hangs under what it points at, and rests on the hidden layer.</summary>
public sealed class MainTaskCursorUITpl : MainTaskCursorUITplGen
{
    bool _click_close = true, _is_pointing;

    public static MainTaskCursorUITpl? Instance => Single<MainTaskCursorUITpl>();

    /// <param name="click_close">It leaves at the next touch, wherever that is.</param>
    /// <param name="place">From the middle of the parent.</param>
    public void Show(Transform parent, bool click_close, Vector3 place = default)
    {
        Transform.SetParent(parent, false);
        Transform.LocalPosition = place;
        (_click_close, _is_pointing) = (click_close, true);
    }

    public void Hide()
    {
        Transform.SetParent(LayerManager.Instance.GetLayer(LayerType.HIDE), false);
        _is_pointing = false;
    }

    /// <summary>A lesson has a hand of its own, and one is enough.</summary>
    protected override void EachFrame()
    {
        if (_is_pointing && (_click_close && TouchManager3D.GetTouchBegan() || GuideManager.Instance.IsGuiding)) Hide();
    }
}
