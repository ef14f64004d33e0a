using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>A new title is celebrated with the whole page.</summary>
public sealed partial class MainPageHeroUITpl
{
    const string Anim_Show_Hero_Page = "Show_Hero_Page", Anim_Hide_Hero_Page = "Hide_Hero_Page";
    /// <summary>Back to this page.</summary>
    const int NAVIGATION_TO_CHEST = 3;

    bool _is_celebrating;

    /// <summary>The chest is busy, or a title is being taken, from the tap to the last dialog. Often none stands meanwhile, and still nothing may show itself.</summary>
    public bool Is_Celebrating => t_main_chest.Is_Busy
        || _is_celebrating || UserTitleNewManager.Instance.Is_Wait_Upgrade_Reward_Finish || GameService.IsUnderWay(ServerApi.SERVER_API_TITLE_UPGRADE);

    /// <summary>Rewards are shown first.</summary>
    void OnTitleUpgrade(object? data)
    {
        _avatar_controller.RotateToForward();
        if (data is List<string> { Count: > 0 } rewards)
        {
            UserTitleNewManager.Instance.Is_Wait_Upgrade_Reward_Finish = true;
            PopUpManager.Instance.AddPopUp(CommonAwardItemAutoUIDialog.Instance, ThingFactory.ParseList(rewards));
        }
        else Celebrate();
    }

    void OnRewardShown(object? _)
    {
        if (!UserTitleNewManager.Instance.Is_Wait_Upgrade_Reward_Finish) return;
        UserTitleNewManager.Instance.Is_Wait_Upgrade_Reward_Finish = false;
        Celebrate();
    }

    void Celebrate()
    {
        _is_celebrating = true;
        PopUpManager.Instance.RemoveAllPopUp();
        UINavigationManager.Instance.Navigation(NAVIGATION_TO_CHEST, true);
        Standing<MainTaskCursorUITpl>()?.Hide(); // that link has put it on the chest
        c_image_emblem.SetImage(IconManager.Instance.GetTitleIcon(UserTitleNewManager.Instance.Current?.icon_name ?? ""));
        _animator.Play(Anim_Hide_Hero_Page);
        EventStopLayerManager.Instance.SwitchState(true);
        StartRoutine(PlayTitle());
    }

    IEnumerator PlayTitle()
    {
        yield return Wait.Seconds(1);
        c_canvas_function.GameObject.Active = false;
        c_fx_zhujue_dujie.GameObject.Active = false;
        c_fx_zhujue_dujie.GameObject.Active = true;
        SoundManager.Instance.PlaySound("title_up.opus", false, 1, 0);
        yield return Wait.Seconds(3.33f);
        _avatar_controller.PlayAction(0);
        yield return Wait.Seconds(2);
        EndCelebration();
    }

    /// <summary>Early when the player has got past the blocker to another page: the light ends with this one.</summary>
    void EndCelebration()
    {
        UserTitleNewManager.Instance.Is_Wait_Upgrade_Reward_Finish = false; // a hidden page does not hear that they were shown
        if (!_is_celebrating) return;
        _animator.Play(Anim_Show_Hero_Page);
        EventStopLayerManager.Instance.SwitchState(false);
        UpdateTitle(null);
        UpdateProperties();
        c_canvas_function.GameObject.Active = true;
        c_fx_zhujue_dujie.GameObject.Active = false;
        PopUpManager.Instance.AddPopUp(TitleSuccessUIDialog.Instance);
        _is_celebrating = false;
    }
}
