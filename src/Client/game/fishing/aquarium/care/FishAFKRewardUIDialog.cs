/*
 * Shows how long the aquarium has been earning and what it has gathered, with a button to claim
 * it. The time is redrawn on each tick, the rewards after sixty ticks or when the tank data
 * change. Claiming closes the dialog through FishManager's callback, and hiding gives the cells
 * back to their pool.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What the aquarium has earned since the last claim.</summary>
public sealed partial class FishAFKRewardUIDialog : FishAFKRewardUIDialogGen
{
    const int COUNT_SECONDS = 60;

    readonly List<CommonItemUITpl> _cells = [];
    int _seconds;

    static FishTank Tank => FishManager.Instance.Fish_Tank;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        TickWhileShown(OnSecond);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_TANK_DATA, _ => DrawRewards());
        DrawRewards();
        DrawTime();
    }

    public override void OnHideDialog()
    {
        CommonItemUITplPool.Instance.Despawn(_cells);
        base.OnHideDialog();
    }

    protected override void _OnClickButton_get()
    {
        PlayClick();
        FishManager.Instance.GetTankHangupReward(CloseDialog, null);
    }

    void OnSecond()
    {
        // DrawRewards sets the count back to 0, so the sixty run from the latest drawing,
        // whichever caused it.
        if (++_seconds >= COUNT_SECONDS) DrawRewards();
        DrawTime();
    }

    void DrawTime() => c_text_hangup_time.Text = TimeUtil.FormatLeftTime(Tank.GetHangupTime(), true);

    void DrawRewards()
    {
        // A resting tank yields an empty list, which shows the note and greys the claim button
        // below.
        var things = Tank.Is_Resting ? [] : ThingFactory.ParseList(Tank.GetHangUpRewards());
        CommonItemUITplPool.Instance.Fill(_cells, c_panel_reward.Transform, things, (cell, thing) =>
        {
            cell.GameObject.Name = $"Reward{things.IndexOf(thing)}";
            cell.UpdateView(thing);
        });
        c_text_not_valid.GameObject.SetActiveIfNeeded(things.Count == 0);
        UIGray.SetUsable(c_button_get, things.Count > 0);
        _seconds = 0;
    }
}
