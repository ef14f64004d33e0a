using System.Collections;
using Engine;

namespace Corvel;

/// <summary>One feature that may have something to show when the hero page is free.</summary>
public abstract class PopupBase
{
    protected PopupBase? next;

    public virtual void Check() { }

    /// <summary>Keeps touches away for a while.</summary>
    public virtual void CoroutineNextPop(float wait_time)
    {
        EventStopLayerManager.Instance.SwitchState(true);
        CoroutineRunner.Instance?.StartRoutine(Release());

        IEnumerator Release()
        {
            yield return Wait.Seconds(wait_time);
            EventStopLayerManager.Instance.SwitchState(false);
        }
    }

    public abstract void OnPop();

    /// <summary>Asks only for a main scene that stands: building one here would make it before the sign-in.</summary>
    public virtual bool CanPop() => ScreenGate.Instance.IsFree
        && UITemplate.Standing<MainUIScene>() is { } scene && scene.IsShow() && scene.IsShowPage(ServerCommon.FunctionType.HERO);

    public void SetNext(PopupBase pop) => next = pop;

    public void NextPop() => next?.Check();

    protected void Check(bool has_something)
    {
        if (has_something) AutoPopUpManager.Instance.Push(this);
        NextPop();
    }
}
