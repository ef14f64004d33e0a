/*
 * Runs the home page with its farm and fish entrances. At the start both are registered with
 * FuncUnlockManager, which greys them while closed; each show refreshes that state and binds the
 * taps. OnHide gives back the tune and the avatar hiding that OnShow took, so the two must stay
 * paired.
 */
using System;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Home: the ways to the farm and to the water. Each feature binds its entrance when the page is shown.</summary>
public sealed class MainPageHomeLandUITpl : MainPageHomeLandUITplGen, IUINavigationNode, IHideAvatarUI
{
    public void Naviagation(UINavigationType nav_type)
    {
        if (nav_type is UINavigationType.Nav_Farm_Upgrade or UINavigationType.Nav_Farm_Collect or UINavigationType.Nav_Fram_Shop)
        {
            // The farm is opened first, as the link is then passed on to its dialog; with no
            // dialog standing, it ends at the farm.
            FarmManager.Instance.ShowFarm(null);
            FarmMainUIDialog.Instance?.Naviagation(nav_type);
        }
        else FishManager.Instance.FollowLink(nav_type);
    }

    protected override void WhenStarted()
    {
        // Register sets the state at once, so a show that came before it, with no roots to
        // refresh, loses nothing.
        FuncUnlockManager.Instance.Register(FunctionType.FARM, t_farm_entry.GameObject);
        FuncUnlockManager.Instance.Register(FunctionType.FISH, t_fish_entry.GameObject);
    }

    protected override void OnShow()
    {
        base.OnShow();
        PlaceTune.Enter(this, PlaceTune.PORCH);
        foreach (var function in new[] { FunctionType.FARM, FunctionType.FISH }) FuncUnlockManager.Instance.SetFuncAllRootState(function); // tasks may be missing, and they become fewer
        t_farm_entry.Bind(HomeLandFcuntionType.Farm, _ => FarmManager.Instance.ShowFarm(null));
        t_fish_entry.Bind(HomeLandFcuntionType.Fish, _ => FishManager.Instance.OpenUIDialog(true));
        // The length of the opening animation is rounded up, so 1.2 becomes 2; without an Animator
        // it is 0.
        HideAvatarUIExtern.OnEnter(this, (int)MathF.Ceiling(Get<Animator>()?.State.Length ?? 0));
    }

    protected override void OnHide()
    {
        HideAvatarUIExtern.OnExit(this);
        PlaceTune.Leave(this);
        base.OnHide();
    }
}
