/*
 * Shows the farm held in FarmNeighborManager.Visit_Neighbor, which must be unpacked and named
 * before this dialog opens. OnAwake builds a FarmField over neighbour lands and binds three signs;
 * each showing subscribes to the events, writes the owner's numbers and enters the field. Replies
 * and events about picking lead to Draw, and FarmNeighborLandUITpl lets the shared land code read
 * the visited farm.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Another player's farm, in evening light. All that a visitor can do there is pick.</summary>
public sealed partial class FarmMainNeigborUIDialog : FarmMainNeigborUIDialogGen, IHideAvatarUI
{
    const string FARM_NEIGHBOR_UI_COLLECT_UPDATE = "FARM_NEIGHBOR_UI_COLLECT_UPDATE";

    FarmField _field = null!;

    static FarmNeighbor Neighbor => FarmNeighborManager.Instance.Visit_Neighbor;

    protected override void OnAwake()
    {
        base.OnAwake();
        var lands = FarmField.Cells<FarmNeighborLandUITpl>(c_farmland_1, c_farmland_2, c_farmland_3, c_farmland_4, c_farmland_5, c_farmland_6);
        // Draw is passed for the case where the land is only asked about again; after a claim the
        // redraw comes from the success event below.
        _field = new(this, c_fx_ui_cloud_open, lands, FARM_NEIGHBOR_UI_COLLECT_UPDATE, x => Neighbor.GetCollectReward(x, Draw));
        // The lookup is dropped, since these signs are opened by taps and not by navigation.
        FarmMenuUITpl.Bind((c_menu_home, FarmMenuType.Home), (c_menu_log, FarmMenuType.Log), (c_menu_visit, FarmMenuType.VISIT));
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Also raised when the player goes from one visited farm to the next: this dialog closes,
        // and VisitNeighbor then leads to it again with the new owner.
        ListenWhileShown(ClientEventDef.FARM_VISIT_NEIGHBOR, _ => CloseDialog());
        ListenWhileShown(ClientEventDef.FARM_BACK_HOME, _ => CloseDialog());
        ListenWhileShown(ClientEventDef.FARM_START_COLLECT_NEIGHBOR_CROP, _ => Draw());
        ListenWhileShown(ClientEventDef.FARM_COLLECT_NEIGHBOR_CROP_SUCCESS, _ => Draw());
        c_text_owner.Text = Lang.Get("FARM_OF", "{name}", Neighbor.Name);
        c_text_level.Text = $"{Neighbor.GetFarmLevel()}";
        c_text_idle_sprite.Text = $"{Neighbor.GetIdleSprite()}";
        _field.Enter(Neighbor);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _field.Exit();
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

    void Draw()
    {
        // A reply can arrive after the dialog has been hidden.
        if (IsShow()) _field.Draw();
    }
}

/// <summary>A land of the visited farm: a tap never unlocks it.</summary>
public sealed class FarmNeighborLandUITpl : MainFarmLandUITpl
{
    protected override IFarmUser Farm => FarmNeighborManager.Instance.Visit_Neighbor;

    protected override void _OnClickButton_click()
    {
        // No check of the level is needed, as a land without a pickable crop opens nothing.
        PlayClick();
        _OpenHarvestUIDialog();
    }
}
