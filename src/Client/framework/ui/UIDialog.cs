using System.Collections;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// A window over the page, opened and closed by <see cref="PopUpManager"/> alone. Its settings differ from these only where
/// its layout says so.
/// </summary>
public class UIDialog : UITemplate
{
    public const string CLOSE_ANIMATION_NAME = "UIDialogAnimation2";

    static readonly int _trigger_close = Animator.TriggerId("Trigger_Close");

    float _show_time;
    Animator? _close_animator;
    Wait? _close_waiter;
    bool _pause;

    /// <summary>A tap on the dark closes it.</summary>
    public virtual bool Click_Mask_Close => true;
    /// <summary>Seconds after the show before such a tap counts.</summary>
    public virtual float Mask_Close_Delay => 0;

    /// <summary>While it is open no place gives the music back.</summary>
    public virtual bool Has_Own_Music => false;
    /// <summary>What leaves it, where no button is named for that.</summary>
    internal virtual Component? Leave_Button => null;
    /// <summary>Once hidden it is not kept for the next time.</summary>
    public virtual bool Close_Go_Die => false;
    /// <summary>Seconds that a hidden dialog is kept; 0 or less: for good.</summary>
    public virtual int Close_SomeTime_Go_Die => 300;

    /// <summary>The first animator that knows how to close; without one the dialog is gone at once.</summary>
    protected override void OnAwake()
    {
        base.OnAwake();
        var animators = new List<Animator>();
        GameObject.GetAllBelow(animators);
        foreach (var animator in animators)
        {
            var length = animator.Controller?.LengthOf(CLOSE_ANIMATION_NAME) ?? 0;
            if (length <= 0) continue;
            _close_animator = animator;
            _close_waiter = Wait.Seconds(length);
            return;
        }
    }

    /// <summary>Overrides call this first, then read the parameter, listen for events and draw.</summary>
    public virtual void OnShowDialog(object? param)
    {
        if (IsShow()) return;
        _show_time = (float)Clock.Real;
        SetVisible(true);
        PlayOpenSound();
        ObjectDelayDestroyManager.Instance.SaveObjectAvoidDie(GameObject);
    }

    protected virtual void PlayOpenSound() { }

    /// <summary>Overrides call this first, then give back what they hold.</summary>
    public virtual void OnHideDialog()
    {
        SetVisible(false);
        _pause = false;
        var keep = Close_Go_Die ? 1 : Close_SomeTime_Go_Die;
        if (keep > 0) ObjectDelayDestroyManager.Instance.AddDelayDestroyObject(GameObject, TimeUtil.Now + keep);
    }

    /// <summary>A hidden dialog is parked under the hidden layer and stays switched on.</summary>
    protected override void OnVisibleChange()
    {
        if (IsShow()) GameObject.SetActiveIfNeeded(true);
        else LayerManager.Instance.AddToLayer(this, LayerType.HIDE);
    }

    protected virtual void _OnPause() { }

    /// <summary>It is on top again: the moment to draw anew.</summary>
    protected virtual void _OnResume() { }

    public void Pause()
    {
        _pause = true;
        _OnPause();
    }

    public void Resume()
    {
        _pause = false;
        _OnResume();
    }

    public bool IsPause() => _pause;

    public void CloseDialog() => PopUpManager.Instance.RemovePopUp(this);

    public bool HasCloseAnimation() => _close_animator is not null;

    public bool MaskClosable() => Mask_Close_Delay <= (float)Clock.Real - _show_time;

    public IEnumerator PlayCloseAnimation()
    {
        _close_animator?.Trigger(_trigger_close);
        yield return _close_waiter;
    }
}
