using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Where the player lives after loading: the pages, of which one is shown, and the tabs below them.</summary>
public sealed partial class MainUIScene : MainUISceneGen, IUINavigationProxy
{
    /// <summary>How far the old page goes to the side as it leaves.</summary>
    const float PAGE_WAY = 24;

    readonly OrderedDictionary<FunctionType, MainToggleUITpl> _toggle_map = [];
    readonly Dictionary<FunctionType, UITemplate> _page_map = [];

    FunctionType _current_page;
    /// <summary>The opening of the first page is over.</summary>
    bool _has_complete_enter;

    /// <summary>Whether it is the page on the screen.</summary>
    public bool IsShowPage(FunctionType type) => _current_page == type;

    public bool HasPage(FunctionType type) => _page_map.ContainsKey(type);

    public T? GetPage<T>(FunctionType type) where T : UITemplate => _page_map.GetValueOrDefault(type) as T;

    /// <summary>Where the fight power stands on the hero page.</summary>
    public Vector3 GetFightPowerPosition() => GetPage<MainPageHeroUITpl>(FunctionType.HERO)!.GetFightPowerPosition();

    protected override void OnAwake()
    {
        base.OnAwake();
        _page_map[FunctionType.HOME] = t_mainpagehomelanduitpl;
        _page_map[FunctionType.ADVENTURE] = t_mainpageadventureuitpl;
        _page_map[FunctionType.HERO] = t_mainpageherouitpl;
        _page_map[FunctionType.PK] = t_mainpagepkuitpl;
        _page_map[FunctionType.GUILD] = t_mainpageguilduitpl;
        foreach (var (type, tab) in new (FunctionType, MainToggleUITpl)[]
        {
            (FunctionType.HOME, t_maintoggle_home), (FunctionType.ADVENTURE, t_maintoggle_fb), (FunctionType.HERO, t_maintoggle_hero),
            (FunctionType.PK, t_maintoggle_pk), (FunctionType.GUILD, t_maintoggle_guild),
        })
        {
            _toggle_map[type] = tab;
            _toggle_map[type].Init(type);
        }
        MakeGift();
        ListenWhileAlive(ClientEventDef.FUNC_UNLOCK, NewbieGiftManager.Instance.Greet);
        ListenWhileAlive(ClientEventDef.FUNC_UNLOCK, SevenDaysGiftManager.Instance.Greet);
        ListenWhileAlive(ClientEventDef.CUT_SCENE_COMPLETE, _ => CompleteEntry());
        ListenWhileAlive(ClientEventDef.ENTER_FIGHT_FIELD, _ => ShowWorld(false));
        ListenWhileAlive(ClientEventDef.EXIT_FIGHT_FIELD, _ => ShowWorld(true));
        ListenWhileAlive(ClientEventDef.USER_GUILD_CREATE, EnterGuild);
        ListenWhileAlive(ClientEventDef.USER_GUILD_JOIN_SUCCESS, EnterGuild);
        ListenWhileAlive(ClientEventDef.USER_GUILD_EXIT, _ => ShowPage(FunctionType.HERO));
        ListenWhileAlive(ClientEventDef.SHOW_GIFT_ONLINE, _ => ShowGift());
        ListenWhileAlive(ClientEventDef.GIFT_ONLINE_REWARDED, _ => HideGift());
    }

    public override void OnShowScene()
    {
        base.OnShowScene();
        if (LayerManager.Instance.GetLayer(LayerType.EFFECT) is { } above) Afterimage.Lay(above); // the leaves of the loading scene
        SoundManager.Instance.PlayBgMusic(SoundNameConfig.Instance.MAIN_BGM, true, true, 1, 0);
        ShowPage(FunctionType.HERO);
    }

    /// <summary>It does not come back: the next start builds a new one.</summary>
    public override void OnHideScene()
    {
        GameObject.Destroy();
        UnregisterNav();
    }

    public void ShowPage(FunctionType type)
    {
        if (type == FunctionType.HERO) ClientEventManager.Instance.Update(ClientEventDef.HERO_PAGE_SHOW_AVATAR);
        if (IsShowPage(type) || !_page_map.TryGetValue(type, out var page)) return;
        foreach (var (function, tab) in _toggle_map)
        {
            if (function == type) tab.SetAsSelected();
            else tab.SetAsUnSelected();
            tab.UpdateSelected();
        }
        foreach (var other in _page_map.Values) if (other != page) other.SetVisible(false);
        PopUpManager.Instance.Go();
        var last_page = _current_page;
        _current_page = type;
        page.SetVisible(true);
        if (last_page != FunctionType.NONE) Afterimage.Lay(c_page_view.Transform, page.GameObject, new(_toggle_map.IndexOf(type) > _toggle_map.IndexOf(last_page) ? -PAGE_WAY : PAGE_WAY, 0));
        if (type != FunctionType.HERO) HideGift();
        else if (_has_complete_enter) AutoPopUpCheckManager.Instance.Check();
    }

    public void RegisterNav() => UINavigationManager.Instance.RegisterNavProxy(this);

    public void UnregisterNav() => UINavigationManager.Instance.UnregisterNavProxy(this);

    public void BeginNaviagation(GameUiNavigationConfig? cfg)
    {
        if (cfg is null || !_toggle_map.TryGetValue(cfg.Menu_Type, out var tab)) return;
        if (cfg.If_Close_Dialog) PopUpManager.Instance.RemoveAllPopUp();
        tab.ShowUI();
        if (Enum.TryParse<UINavigationType>(cfg.dialog_type, out var place) && place != UINavigationType.None)
            (_page_map.GetValueOrDefault(cfg.Menu_Type) as IUINavigationNode)?.Naviagation(place);
    }

    void CompleteEntry()
    {
        _has_complete_enter = true;
        LearnAnswers();
        AutoPopUpCheckManager.Instance.Check();
        AutoPopUpManager.Instance.Initialize();
        CoroutineRunner.Instance?.StartRoutine(Enter());
        RegisterNav();
    }

    /// <summary>The largest that his next taps may bring: the first of each class would cost a long frame.</summary>
    static void LearnAnswers() => Task.Run(() => ProtobufHelper.Prepare(typeof(MsgProvideData), typeof(MsgUserFishMain), typeof(MsgUserFarmAllInfo),
        typeof(MsgSkyTowerInfo), typeof(MsgUserArenaInfo), typeof(MsgUserHeroboardInfo), typeof(MsgSkyTowerFightResult), typeof(MsgBountyBossFightData),
        typeof(MsgCommonSummonActivityDatas), typeof(MsgRankEntryRankList)));

    void EnterGuild(object? _)
    {
        SoundManager.Instance.PlaySound("guild_join.opus", false, 1, 0);
        ShowPage(FunctionType.GUILD);
    }

    /// <summary>The features pull their data once the page stands.</summary>
    static IEnumerator Enter()
    {
        yield return null;
        yield return null;
        ClientEventManager.Instance.Update(ClientEventDef.ENTER_SCENE);
    }

    /// <summary>A battle has a stage and cameras of its own. After it the hero stays hidden behind a page that covers him.</summary>
    static void ShowWorld(bool shown)
    {
        AvatarFieldManager.Standing?.GameObject.SetActiveIfNeeded(shown && !HideAvatarUIManager.Instance.Is_Covered);
        LayerManager.Instance.SetCameraEnable(LayerType.SCENE, shown);
    }
}
