using System;
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The icon of a new function on its way to its button. Meanwhile nothing can be tapped.</summary>
public sealed class UnLockBtnFlyUIEffect : UnLockBtnFlyUIEffectGen
{
    /// <summary>It leaves as large as it stood in the dialog and lands small enough for a button.</summary>
    const float FIRST_SCALE = 1.45f, LAST_SCALE = 0.5f;

    /// <summary>Seconds.</summary>
    [Stored] public float _fly_time = 1;

    Tween? _tweener;
    Action? _completeAction;

    public void PlayEffect(Sprite? spr, Vector3 from_pos, Vector3 target_pos, Action? onComplete)
    {
        LayerManager.Instance.AddToLayer(this, LayerType.EFFECT);
        Rect_Transform.Stretch();
        GameObject.SetActiveIfNeeded(true);
        c_image_icon.SetImage(spr);
        _completeAction = onComplete;
        c_panel_effect.LocalScale = new(FIRST_SCALE);
        Place(c_panel_effect, from_pos);
        Place(c_point_target, target_pos);
        CoroutineRunner.Instance?.StartRoutine(Fly());
    }

    IEnumerator Fly()
    {
        yield return null;
        _tweener?.Finish();
        Tween.Scale(c_panel_effect, new(LAST_SCALE), _fly_time).With(Ease.InQuad);
        _tweener = Tween.MoveAnchored(c_panel_effect, c_point_target.AnchoredPosition, _fly_time).With(Ease.OutCirc).Then(Land);
    }

    void Land()
    {
        var complete = _completeAction;
        (_tweener, _completeAction) = (null, null);
        complete?.Invoke();
        UnLockBtnFlyUIEffectPool.Instance.DespawnToHideLayer(this);
    }

    static void Place(RectTransform part, Vector3 position)
    {
        part.Position = position;
        part.LocalPosition = part.LocalPosition with { Z = 0 };
    }
}

public sealed class UnLockBtnFlyUIEffectPool : CellPool<UnLockBtnFlyUIEffect, UnLockBtnFlyUIEffectPool>;
