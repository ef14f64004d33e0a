/*
 * Shows the unit chosen in the tree and asks for its next step when the button is pressed. The
 * dialog calls UpdateView on a new choice, on lore news and on a change of money, and the panel is
 * redrawn from the unit and FishManager. One Price object shows the cost and receives the upgrade
 * request as the action of its payment.
 */
using System.Linq;
using Corvel;
using Fish;
using UIBinderGenerator;
using Vantrel;

/// <summary>The chosen unit: what it does, what it needs, and the button that begins its next step.</summary>
public sealed class FishTechnologyDetailUITpl : FishTechnologyDetailUITplGen
{
    FishTechUnit? _unit;

    public void UpdateView(FishTechUnit unit)
    {
        _unit = unit;
        t_fishtechnologycelluitpl.UpdateView(unit, false, true);
        c_text_name.Text = unit.Config.name;
        DrawEffect(unit);
        c_panel_lock.GameObject.SetActiveIfNeeded(!unit.IsUnlock());
        t_unlock_tip_tpl.UpdateView(unit);
        // An unlocked, unfinished unit shows either the button or the busy text; a locked one
        // shows neither.
        var (has_step, is_busy) = (unit.IsUnlock() && !unit.IsFinished(), FishManager.Instance.Upgrading_Unit is not null);
        c_button_upgrade.GameObject.SetActiveIfNeeded(has_step && !is_busy);
        c_text_busy.GameObject.SetActiveIfNeeded(has_step && is_busy);
        c_button_max.GameObject.SetActiveIfNeeded(unit.IsFinished());
        Price.Show(MoneyType.FishShell, unit.GetUpgradeCost());
    }

    /// <summary>
    /// Made at first use and then kept.
    /// </summary>
    Price Price => field ??= Price.On(c_button_upgrade, t_node_cost, CommonColor.COLOR_NOT_ENOUGH);

    protected override void _OnClickButton_upgrade()
    {
        PlayClick();
        if (_unit is null) return;
        Price.Pay(() => FishManager.Instance.UpgradeTech(_unit.Id, null), shows_way: true, tells: true);
    }

    void DrawEffect(FishTechUnit unit)
    {
        // A finished unit shows no next effect, even if other units can still raise the same
        // technology. At level 0 there is no present effect, and the next one stands alone.
        var (now, next) = (unit.Present_Level?.FormatEffectDesc(), unit.IsFinished() ? null : unit.Next_Level?.FormatEffectDesc());
        var compares = now is not null && next is not null;
        c_panel_effect_upgrade.GameObject.SetActiveIfNeeded(compares);
        c_panel_effect_not_upgrade.GameObject.SetActiveIfNeeded(!compares);
        (c_text_cur_effect.Text, c_text_next_effect.Text, c_text_effect_not_upgrade.Text) = (now ?? "", next ?? "", now ?? next ?? "");
    }
}

/// <summary>The units that one needs, three at most.</summary>
public sealed class FishTechnologyUnlockTipUITpl : FishTechnologyUnlockTipUITplGen
{
    public void UpdateView(FishTechUnit unit)
    {
        var conditions = unit.Config.Condition_List;
        foreach (var (index, label) in new[] { c_text_condition1, c_text_condition2, c_text_condition3 }.Index())
        {
            label.GameObject.SetActiveIfNeeded(index < conditions.Count);
            // The guard keeps a label without a condition from reading past the end of the list.
            if (index < conditions.Count) label.Text = conditions[index].Desc();
        }
    }
}
