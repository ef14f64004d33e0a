/*
 * Links features into a chain that is walked by one call: a node with something to show is pushed
 * to AutoPopUpManager, then the next node is asked. Checking opens nothing; OnPop does the
 * showing, and CanPop says whether the moment allows it. SetNext must have joined the nodes first,
 * as the walk ends where next is null.
 */
using System.Collections;
using Engine;

namespace Corvel;

/// <summary>One feature that may have something to show when the hero page is free.</summary>
public abstract class PopupBase
{
    protected PopupBase? next;

    /// <summary>
    /// An override has to end in Check(bool) or NextPop, or the nodes behind it are not asked. This
    /// empty one stops the walk.
    /// </summary>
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
    public virtual bool CanPop() => IsFree && !FuncUnlockManager.Instance.ShowEndAnim
        && UITemplate.Standing<MainUIScene>() is { } scene && scene.IsShow() && scene.IsShowPage(ServerCommon.FunctionType.HERO);

    /// <summary>
    /// A main scene or hero page that doesn't stand yields null, which is not true and so counts as
    /// free. CanPop asks for the scene separately.
    /// </summary>
    protected static bool IsFree => !PopUpManager.Instance.IsAnyDialogDisplaying() && !GuideManager.Instance.IsGuiding
        && UITemplate.Standing<MainUIScene>()?.GetPage<MainPageHeroUITpl>(ServerCommon.FunctionType.HERO)?.Is_Taking_Title != true;

    public void SetNext(PopupBase pop) => next = pop;

    public void NextPop() => next?.Check();

    /// <summary>
    /// The node is pushed before the next one is asked, so pushes come in the order of the chain.
    /// Having nothing to show doesn't stop the walk.
    /// </summary>
    protected void Check(bool has_something)
    {
        if (has_something) AutoPopUpManager.Instance.Push(this);
        NextPop();
    }
}

public sealed class FestivityNode : PopupBase
{
    public override void Check() => Check(FestivityManager.Instance.CanShow());
    public override void OnPop() => FestivityManager.Instance.OpenAdDialog();
}

public sealed class CustomGiftNode : PopupBase
{
    public override void Check() => Check(CustomGiftManager.Instance.Trigger_id > 0 && CustomGiftManager.Instance.IsShow());

    public override void OnPop()
    {
        PopUpManager.Instance.AddPopUp(CustomGiftUIDialog.Instance);
        CustomGiftManager.Instance.ResetTriggerId();
    }

    /// <summary>Greets the player on any page.</summary>
    public override bool CanPop() => IsFree;
}

public sealed class AFKRewardNode : PopupBase
{
    public override void Check() => Check(AdventureManager.Instance.AutoShowAfkUIDialog());

    public override void OnPop()
    {
        PopUpManager.Instance.AddPopUp(AdventureAFKRewardUIDialog.Instance);
        AdventureManager.Instance.Is_Auto_Showed = true;
    }
}

public sealed class FuncUnlockNode : PopupBase
{
    /// <summary>
    /// Pushed on every walk without a test; whether there is anything to show is left to OnPop.
    /// </summary>
    public override void Check() => Check(true);
    public override void OnPop() => FuncUnlockManager.Instance.ShowFuncIfHasNoShowed();
}

public sealed class StartGuideNode : PopupBase
{
    public override void Check() => Check(GuideCheckManager.CheckStartGuide());
    /// <summary>
    /// Opens no dialog itself, but raises the event for the guide to act on.
    /// </summary>
    public override void OnPop() => GuideUtils.Raise(GuideEvent.EnterGame);
}

public sealed class FiveStarNode : PopupBase
{
    public override void Check() => Check(FiveStarManager.Instance.CanShow());
    public override void OnPop() => FiveStarManager.Instance.ShowUI();
}
