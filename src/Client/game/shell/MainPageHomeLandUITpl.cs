using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Home: the ways to the farm and to the water. Each feature opens its own.</summary>
public sealed class MainPageHomeLandUITpl : MainPageHomeLandUITplGen, IHideAvatarUI
{
    protected override void WhenStarted()
    {
        FuncUnlockManager.Instance.Register(FunctionType.FARM, c_farm_entry.GameObject);
        FuncUnlockManager.Instance.Register(FunctionType.FISH, c_fish_entry.GameObject);
    }

    protected override void OnShow()
    {
        base.OnShow();
        HideAvatarUIExtern.OnEnter(this, (int)MathF.Ceiling(Get<Animator>()?.State.Length ?? 0));
    }

    protected override void OnHide()
    {
        HideAvatarUIExtern.OnExit(this);
        base.OnHide();
    }
}
