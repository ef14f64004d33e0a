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
    }

    public override void OnHideScene() => GameObject.Destroy();
}
