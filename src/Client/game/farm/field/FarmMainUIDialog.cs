/*
 * Runs the screen of the player's own farm. OnAwake wires the six lands and the six menu signs
 * once; each showing then subscribes to the farm events, writes the level and idle sprite counts
 * and hands FarmManager to the shared FarmField, which OnHideDialog leaves again. Events that
 * alter only the counts go to DrawNumbers, while those that alter a land redraw the field and may
 * add a sound or a growing plant. Navigation comes in from outside through Naviagation, which
 * waits in OpenLater before it opens a sign's window.
 */
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The player's own farm.</summary>
public sealed partial class FarmMainUIDialog : FarmMainUIDialogGen, IUINavigationNode, IHideAvatarUI
{
    const string FARM_MAIN_UI_COLLECT_UPDATE = "FARM_MAIN_UI_COLLECT_UPDATE";
    const float CLOUDS_PARTED = 0.8f;

    Dictionary<FarmMenuType, FarmMenuUITpl> _menu_map = [];
    FarmField _field = null!;

    static FarmManager Farm => FarmManager.Instance;

    public void Naviagation(UINavigationType nav_type)
    {
        // Shop and upgrade are the two targets served here; other types fall through without
        // effect. The wait runs on CoroutineRunner and not on this dialog, so OpenLater has to
        // check for itself that the farm is on show.
        if (nav_type is UINavigationType.Nav_Fram_Shop or UINavigationType.Nav_Farm_Upgrade)
            CoroutineRunner.Instance?.StartRoutine(OpenLater(nav_type == UINavigationType.Nav_Fram_Shop ? FarmMenuType.Shop : FarmMenuType.UPGRADE));
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        var lands = FarmField.Cells<MainFarmLandUITpl>(c_farmland_1, c_farmland_2, c_farmland_3, c_farmland_4, c_farmland_5, c_farmland_6);
        // The last argument claims a finished harvest on the player's own land: owner, land, own
        // sprites and start of the collect identify it to FarmManager.
        _field = new(this, c_fx_ui_cloud_open, lands, FARM_MAIN_UI_COLLECT_UPDATE, x => Farm.GetCollectReward(Farm.GetUid(), x.Land_Index, x.Self_Sprites, x.Collect_Time));
        _menu_map = FarmMenuUITpl.Bind((c_menu_seed, FarmMenuType.SEED), (c_menu_upgrade, FarmMenuType.UPGRADE), (c_menu_visit, FarmMenuType.VISIT),
            (c_menu_sprite, FarmMenuType.SPRITE), (c_menu_log, FarmMenuType.Log), (c_menu_shop, FarmMenuType.Shop));
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        foreach (var change in new[]
        {
            ClientEventDef.FARM_LEVEL_UPDATE, ClientEventDef.FARM_SPRITE_RECRUIT, ClientEventDef.FARM_START_COLLECT_NEIGHBOR_CROP,
            ClientEventDef.FARM_COLLECT_NEIGHBOR_CROP_SUCCESS, ClientEventDef.FARM_SPRITE_COLLECT_OVER,
        }) ListenWhileShown(change, DrawNumbers);
        ListenWhileShown(ClientEventDef.FARM_UNLOCK_LAND, OnUnlocked);
        ListenWhileShown(ClientEventDef.FARM_START_COLLECT_CROP, OnWorkChanged);
        ListenWhileShown(ClientEventDef.FARM_COLLECT_CROP_SUCCESS, OnWorkChanged);
        ListenWhileShown(ClientEventDef.FARM_REFRESH_CROPS, OnSown);
        ListenWhileShown(ClientEventDef.FARM_NEW_CROP, OnNewCrop);
        // A visit replaces this screen, so it closes as soon as the visited farm has arrived.
        ListenWhileShown(ClientEventDef.FARM_VISIT_NEIGHBOR, _ => CloseDialog());
        DrawNumbers(null);
        _field.Enter(Farm);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _field.Exit();
        // OnSown switches this effect on and nothing else switches it off, so without this line it
        // would still be active at the next showing.
        c_fx_ui_farmfresh.GameObject.Active = false;
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FarmHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_back()
    {
        PlayClick();
        _field.Clouds.Leave();
    }

    /// <summary>Only over the farm: its pull may be slow, or fail.</summary>
    IEnumerator OpenLater(FarmMenuType menu)
    {
        while (Farm.Is_Pulling) yield return null;
        yield return Wait.Seconds(CLOUDS_PARTED);
        // The player may have left during the pull or the wait, and a window must not open over
        // another screen.
        if (IsShow()) _menu_map[menu].ShowUI();
    }

    void DrawNumbers(object? data)
    {
        c_text_level.Text = $"{Farm.GetFarmLevel()}";
        c_text_idle_sprite.Text = $"{Farm.GetIdleSprite()}";
    }

    void OnWorkChanged(object? data)
    {
        DrawNumbers(null);
        _field.Draw();
    }

    void OnUnlocked(object? land)
    {
        FarmField.Sound("farm_dig.opus");
        _field.Draw();
        // Redraw first, then sprout: the plant grows with the kind and level it was last shown. A
        // payload that names no land sprouts nothing.
        _field.Land(land)?.Sprout(0);
    }

    void OnNewCrop(object? land)
    {
        FarmField.Sound("farm_grow.opus");
        _field.Draw();
        _field.Land(land)?.Sprout(0);
    }

    void OnSown(object? data)
    {
        FarmField.Sound("farm_water.opus");
        FarmField.Sound("farm_grow.opus", 0.5f);
        _field.Sow();
        c_fx_ui_farmfresh.GameObject.Active = true;
        c_fx_ui_farmfresh.GameObject.GetBelow<ParticleSystem>()?.Play();
    }
}

/// <summary>How the farm works. All of it stands in the layout.</summary>
public sealed partial class FarmHelpInfoUIDialog : FarmHelpInfoUIDialogGen;
