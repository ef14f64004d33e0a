/*
 * Shows the tank's level, the next one, and either the price or the running upgrade. Refresh draws
 * everything on opening and after each tank event, while the tick redraws only the time. When the
 * time has run out, the tick fetches the tank's data, and the event that follows brings the new
 * level onto the screen.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The aquarium's next level: its places, its price, and the time until it is built.</summary>
[Spare]
public sealed partial class FishTankUpgradeUIDialog : FishTankUpgradeUIDialogGen
{
    /// <summary>
    /// True from sending a fetch until either of its callbacks runs. Without it every tick would
    /// send another.
    /// </summary>
    bool _is_fetching;

    static FishTank Tank => FishManager.Instance.Fish_Tank;
    /// <summary>
    /// Null when the table has no row for the next level, which Refresh shows as the largest tank.
    /// </summary>
    static FishTankLevelConfig? Next => FishTankLevelConfig.Get(Tank.Level + 1);

    Price Price => field ??= Price.On(c_button_upgrade, t_commonitemcostuitpl, CommonColor.COLOR_NOT_ENOUGH);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        TickWhileShown(OnSecond);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_TANK_DATA, Refresh); // comes with every answer about the aquarium
        // A fetch left unanswered at the last closing must not block the fetches of this showing.
        _is_fetching = false;
        Refresh(null);
    }

    protected override void _OnClickButton_upgrade()
    {
        PlayClick();
        // The state is tested again here because it may have changed since the last Refresh drew
        // the buttons. The upgrade is requested only from the callback of Pay.
        if (!Tank.IsMaxLevel && !Tank.IsUpgrading()) Price.Pay(() => FishManager.Instance.UpgradeTank(null, null));
    }

    protected override void _OnClickButton_accelerate()
    {
        PlayClick();
        if (Tank.IsUpgrading()) PopUpManager.Instance.AddPopUp(FishTankUpgradeAccelerateUIDialog.Instance);
    }

    void Refresh(object? data)
    {
        var next = Next;
        c_text_level.Text = $"Lv.{Tank.Level}";
        c_text_tank_size.Text = $"{FishTankLevelConfig.Get(Tank.Level)?.feed_num}";
        c_text_tank_next_size.Text = $"{next?.feed_num}";
        c_image_to_next.GameObject.SetActiveIfNeeded(next is not null);
        c_text_tank_next_size.GameObject.SetActiveIfNeeded(next is not null);
        c_text_largest.GameObject.SetActiveIfNeeded(next is null);
        // At most one of these two nodes is shown, and neither at the top level.
        c_node_upgrade.GameObject.SetActiveIfNeeded(next is not null && !Tank.IsUpgrading());
        c_node_accelerate.GameObject.SetActiveIfNeeded(next is not null && Tank.IsUpgrading());
        DrawTime();
        if (next?.Upgrade_Cost_Thing is { } price) Price.Show(MoneyType.FishShell, price.Count);
    }

    void DrawTime()
    {
        c_node_upgrade_time.GameObject.SetActiveIfNeeded(Tank.IsUpgrading());
        if (Tank.IsUpgrading()) c_text_upgrade_left_time.Text = Lang.Get("UPGRADE_LEFT_TIME", "{time}", TimeUtil.GetTimeStrHHMMSS(Tank.UpgradeLeftTime()));
    }

    void OnSecond()
    {
        DrawTime();
        if (!Tank.IsUpgradingOver() || _is_fetching) return;
        _is_fetching = true;
        // Both callbacks lower the flag, so if the upgrade still counts as over, the next tick
        // asks again.
        FishManager.Instance.FetchTankData(_ => _is_fetching = false, () => _is_fetching = false);
    }
}
