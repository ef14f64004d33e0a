using System.Linq;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The tree of lore, the chosen unit below it, and over it the step that runs.</summary>
public sealed partial class FishTechnologyUIDialog : FishTechnologyUIDialogGen
{
    bool _show_upgrading_unit_tpl = true;

    static FishManager Fishing => FishManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_TECH_UNIT_UPDATE_SELECT, DrawDetail);
        ListenWhileShown(ClientEventDef.FISH_TECH_UNIT_UPGRADE, DrawDetail);
        ListenWhileShown(ClientEventDef.FISH_TECH_UNIT_UPGRADE, _ => ShowRunningStep(true));
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, DrawShells);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, DrawDetail);
        TickWhileShown(OnSecond);
        Fishing.SetSelectFishUnit((Fishing.GetMaxPayableUnit() ?? Fishing.GetMaxUnlockRowUnit())?.Id ?? 0);
        DrawTree();
        ShowRunningStep(true);
        DrawShells(null);
    }

    public override void OnHideDialog()
    {
        c_loop_scroll_rect.Clear();
        t_upgrade_tpl.SetVisible(false); // a parked dialog stays switched on, and the panel would go on asking
        base.OnHideDialog();
    }

    protected override void _OnClickButton_show_upgrade_tpl()
    {
        PlayClick();
        ShowRunningStep(!_show_upgrading_unit_tpl);
    }

    /// <summary>The chosen unit stands in the third row: below that lies the step that runs.</summary>
    void DrawTree()
    {
        c_loop_scroll_rect.Show(Fishing.Fish_Row_Map.Values.ToList());
        c_loop_scroll_rect.Refill(int.Max(0, (Fishing.Select_Fish_Unit?.Row ?? 1) - 3));
    }

    void ShowRunningStep(bool is_wanted)
    {
        var runs = Fishing.Upgrading_Unit is not null;
        _show_upgrading_unit_tpl = is_wanted || !runs;
        c_button_show_upgrade_tpl.GameObject.SetActiveIfNeeded(runs);
        if (is_wanted) t_upgrade_tpl.UpdateView();
        else t_upgrade_tpl.SetVisible(false);
    }

    /// <summary>Only the panel ends a step, so one that was folded away comes back for that.</summary>
    void OnSecond()
    {
        if (!_show_upgrading_unit_tpl && Fishing.Upgrading_Unit?.GetUpgradeLeftTime() < 1) ShowRunningStep(true);
    }

    void DrawDetail(object? data)
    {
        if (Fishing.Select_Fish_Unit is { } unit) t_select_detail_tpl.UpdateView(unit);
    }

    void DrawShells(object? data) => t_node_shell.InitView(MoneyType.FishShell, UserMoneyManager.Instance.GetMoney(MoneyType.FishShell), true, false);
}
