using System;
using System.Collections;
using System.Numerics;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Where the player lives after loading: the pages and the tabs below them.</summary>
public sealed class MainUIScene : MainUISceneGen, IUINavigationProxy
{
    public static MainUIScene? Instance => Single<MainUIScene>();

    /// <summary>Whether it is the page on the screen.</summary>
    public bool IsShowPage(FunctionType type) => type == FunctionType.HERO;

    /// <summary>Where the fight power stands on the hero page.</summary>
    public Vector3 GetFightPowerPosition() => c_mainpageherouitpl.GameObject.AddComponentIfNeeded<MainPageHeroUITpl>().GetFightPowerPosition();

    protected override void OnAwake()
    {
        base.OnAwake();
        c_mainpageherouitpl.GameObject.AddComponentIfNeeded<MainPageHeroUITpl>();
        var hero = c_maintoggle_hero.Transform;
        (hero.Find("Panel_selected")!.GameObject.Active, hero.Find("Button_unselected")!.GameObject.Active) = (true, false);
    }

    public override void OnShowScene()
    {
        base.OnShowScene();
        SoundManager.Instance.PlayBgMusic(SoundNameConfig.Instance.MAIN_BGM, true, true, 1, 0);
        c_mainpageherouitpl.GameObject.Get<MainPageHeroUITpl>()?.SetVisible(true);
        CoroutineRunner.Instance?.StartRoutine(Enter());
    }

    public override void OnHideScene()
    {
        UnregisterNav();
        GameObject.Destroy();
    }

    public void RegisterNav() => UINavigationManager.Instance.RegisterNavProxy(this);

    public void UnregisterNav() => UINavigationManager.Instance.UnregisterNavProxy(this);

    /// <summary>The hero's page is the only one yet.</summary>
    public void BeginNaviagation(GameUiNavigationConfig cfg)
    {
        if (!IsShowPage(cfg.Menu_Type)) return;
        if (cfg.If_Close_Dialog) PopUpManager.Instance.RemoveAllPopUp();
        if (Enum.TryParse(cfg.dialog_type, out UINavigationType place) && place != UINavigationType.None)
            c_mainpageherouitpl.GameObject.Get<IUINavigationNode>()?.Naviagation(place);
    }

    /// <summary>The features pull their data once the page stands.</summary>
    IEnumerator Enter()
    {
        yield return null;
        yield return null;
        RegisterNav();
        ClientEventManager.Instance.Update(ClientEventDef.ENTER_SCENE);
    }
}
