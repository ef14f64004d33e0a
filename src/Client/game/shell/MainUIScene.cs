using System.Collections;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Where the player lives after loading: the pages and the tabs below them.</summary>
public sealed class MainUIScene : MainUISceneGen
{
    public static MainUIScene? Instance => Single<MainUIScene>();

    /// <summary>Whether it is the page on the screen.</summary>
    public bool IsShowPage(FunctionType type) => type == FunctionType.HERO;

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

    public override void OnHideScene() => GameObject.Destroy();

    /// <summary>The features pull their data once the page stands.</summary>
    static IEnumerator Enter()
    {
        yield return null;
        yield return null;
        ClientEventManager.Instance.Update(ClientEventDef.ENTER_SCENE);
    }
}
