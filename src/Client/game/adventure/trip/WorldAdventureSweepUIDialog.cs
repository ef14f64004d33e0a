/*
 * Shows what a sweep of the highest passed stage gives and costs, and pays for it. A click goes
 * through Price.Pay to AdventureManager.WorldAdventureSweep, whose answer raises
 * WORLD_ADVENTURE_SWEEP; OnSwept then shows the rewards and redraws count and price. DrawPrice
 * also runs when the trip is pulled again or the player's money changes, as either can alter what
 * the button should say.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The prize of the last stage that was passed, without a fight: free once a day, then for diamonds.</summary>
public sealed partial class WorldAdventureSweepUIDialog : WorldAdventureSweepUIDialogGen
{
    readonly List<CommonItemUITpl> _common_item_list = [];

    static AdventureManager Trip => AdventureManager.Instance;
    static WorldAdventureConfig? Stage => WorldAdventureConfig.Get(Trip.Sweep_Stage_Id);

    /// <summary>
    /// Made on first use and then kept, so each redraw and payment works on the same object.
    /// </summary>
    Price Price => field ??= Price.On(c_button_sweep, t_diamond_cost, CommonColor.COLOR_NOT_ENOUGH);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_SWEEP, OnSwept);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_INFO_GET, DrawPrice);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, DrawPrice);
        DrawPrice(null);
        if (Stage is not { } stage) return;
        c_text_name.Text = stage.name;
        c_image_land.SetImage(IconManager.Instance.GetAdventureIcon(stage.preview_bg));
        AwardGrid.Fill(c_panel_reward, _common_item_list, stage.GetSweepRewardList());
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_item_list);
    }

    protected override void _OnClickbutton_sweep()
    {
        PlayClick();
        Price.Pay(Trip.WorldAdventureSweep);
    }

    void OnSwept(object? _)
    {
        // The rewards shown come from the stage's table row, as the event carries no data; the
        // popup gets a list of its own.
        if (Stage is { } stage) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, new List<ThingBase>(stage.GetSweepRewardList()));
        DrawPrice(null);
    }

    void DrawPrice(object? _)
    {
        // The sweep count decides both: at 0 the free label and red dot replace the cost, and the
        // remainder falls by one with each sweep.
        var (left, is_free) = (Trip.GetLeftSweepCount(), Trip.World_Adventure_Sweep_Count == 0);
        c_panel_exhaust.GameObject.SetActiveIfNeeded(left < 1);
        c_panel_have_times.GameObject.SetActiveIfNeeded(left >= 1);
        c_text_left_time.Text = Lang.Get("WORLD_ADVENTURE_SWEEP_LEFT_TIME", "{count}", left);
        c_text_free.GameObject.SetActiveIfNeeded(is_free);
        c_image_red_dot.GameObject.SetActiveIfNeeded(is_free);
        t_diamond_cost.GameObject.SetActiveIfNeeded(!is_free);
        Price.Show(MoneyType.Diamond, Trip.Sweep_Price);
    }
}
