using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Home: the ways to the farm and to the water. Each feature binds its entrance when the page is shown.</summary>
public sealed class MainPageHomeLandUITpl : MainPageHomeLandUITplGen, IUINavigationNode, IHideAvatarUI
{
    HomeLandFunctionUITpl _farm_function_tpl = null!, _fish_function_ui_tpl = null!;

    public void Naviagation(UINavigationType nav_type)
    {
        if (nav_type is UINavigationType.Nav_Farm_Upgrade or UINavigationType.Nav_Farm_Collect or UINavigationType.Nav_Fram_Shop)
        {
            FarmManager.Instance.ShowFarm(null);
            FarmMainUIDialog.Instance?.Naviagation(nav_type);
        }
        else FishManager.Instance.FollowLink(nav_type);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _farm_function_tpl = c_farm_entry.GameObject.AddComponentIfNeeded<HomeLandFunctionUITpl>();
        _fish_function_ui_tpl = c_fish_entry.GameObject.AddComponentIfNeeded<HomeLandFunctionUITpl>();
    }

    protected override void WhenStarted()
    {
        FuncUnlockManager.Instance.Register(FunctionType.FARM, _farm_function_tpl.GameObject);
        FuncUnlockManager.Instance.Register(FunctionType.FISH, _fish_function_ui_tpl.GameObject);
    }

    protected override void OnShow()
    {
        base.OnShow();
        PlaceTune.Enter(this, PlaceTune.PORCH);
        _farm_function_tpl.Bind(HomeLandFcuntionType.Farm, _ => FarmManager.Instance.ShowFarm(null));
        _fish_function_ui_tpl.Bind(HomeLandFcuntionType.Fish, _ => FishManager.Instance.OpenUIDialog(true));
        HideAvatarUIExtern.OnEnter(this, (int)MathF.Ceiling(Get<Animator>()?.State.Length ?? 0));
    }

    protected override void OnHide()
    {
        HideAvatarUIExtern.OnExit(this);
        PlaceTune.Leave(this);
        base.OnHide();
    }
}
