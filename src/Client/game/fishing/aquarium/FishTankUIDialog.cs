/*
 * Runs the aquarium screen: level, fish count, four menu buttons, sinking baits and the scene
 * behind. OnAwake fits the buttons, then OnShowDialog subscribes, opens the scene and draws, and
 * most events lead back to Refresh. A feeding event goes to the drop area instead. OnHideDialog
 * clears the baits and closes the scene before the base hides.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The aquarium: its scene shows through, and the menus sit on the cabinet's drawers.</summary>
public sealed partial class FishTankUIDialog : FishTankUIDialogGen
{
    const int EARNINGS_CHECK_SECONDS = 61;

    FishTankMenuUITpl _lore = null!, _earnings = null!, _fix = null!;
    int _seconds;

    protected override void OnAwake()
    {
        base.OnAwake();
        (_lore, _earnings) = (Menu(c_menu_upgrade, FishTankMenuType.UPGRADE), Menu(c_menu_earnings, FishTankMenuType.HANGUP));
        _fix = Menu(c_menu_fix_level, FishTankMenuType.FIX_LEVEL);
        // Not kept in a field: this type has no red dot to update later.
        Menu(c_menu_detail, FishTankMenuType.DETAIL);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_UPGRADE_TANK_FINISH, Refresh);
        ListenWhileShown(ClientEventDef.FISH_ACC_UPGRADE_TANK, Refresh);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_TANK_DATA, Refresh);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_FISH_LIST, Refresh);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_FISH_TANK_FIX_LEVEL, Refresh);
        ListenWhileShown(ClientEventDef.FISH_FEED_FISH, data => t_root_drop_bait.Drop((TankDropBait)data!));
        TickWhileShown(OnSecond);
        _seconds = 0;
        // The drop area needs this camera to place the weight gain over a fish, so it is set
        // before any bait can be eaten.
        t_root_drop_bait.UI_Camera = PopUpManager.Instance.GetCamera(this)!;
        FishFieldManager.OpenBehind(this, FishSceneType.FishTank);
        Refresh(null);
    }

    public override void OnHideDialog()
    {
        t_root_drop_bait.Clear();
        // With no field standing there is no scene to close, and the call is skipped.
        FishFieldManager.Standing?.Close(FishSceneType.FishTank);
        base.OnHideDialog();
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishTankHelpInfoUIDialog.Instance);
    }

    static FishTankMenuUITpl Menu(Component place, FishTankMenuType type)
    {
        var menu = place.GameObject.AddComponentIfNeeded<FishTankMenuUITpl>();
        menu.Init(type);
        return menu;
    }

    void Refresh(object? data)
    {
        var (tank, kept) = (FishManager.Instance.Fish_Tank, FishManager.Instance.Fish_Map.Count);
        c_text_level.Text = $"{tank.Level}";
        c_text_fish_num.Text = $"{kept}/{tank.Capacity}";
        c_node_empty.GameObject.SetActiveIfNeeded(kept == 0);
        _lore.UpdateView();
        _earnings.UpdateView();
        // The whole button comes and goes with the need for a fix, unlike the others, which change
        // only their dot.
        _fix.SetVisible(tank.Need_Fix_Level);
    }

    void OnSecond()
    {
        _lore.UpdateView();
        // Ticks 1 to 60 stop here; the 61st starts the count over and checks the earnings dot.
        if (++_seconds < EARNINGS_CHECK_SECONDS) return;
        _seconds = 0;
        _earnings.UpdateView();
    }
}
