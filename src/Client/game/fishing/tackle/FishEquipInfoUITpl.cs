/*
 * Shows a piece of gear at its present level beside the effect of the next, and sells the upgrade.
 * UpdateView keeps the FishEquip that the button later upgrades. PlayEffect is handed on with the
 * upgrade and plays a short effect, taking its objects from a small pool: they move from
 * _idle_effects to _running_effects and back through EndOldestEffect.
 */
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

public sealed class FishEquipUITpl : FishEquipUITplGen
{
    public void UpdateView(FishEquipConfig piece, FishEquipLevelConfig level)
    {
        c_image_quality.SetImage(IconManager.Instance.GetQualityItem((QualityType)level.quality));
        c_image_icon.SetImage(IconManager.Instance.GetFishUI(piece.icon));
        c_text_level.Text = $"Lv.{level.level}";
    }
}

/// <summary>A piece of gear: what it does, what its next level would do, and the button that buys it.</summary>
public sealed class FishEquipInfoUITpl : FishEquipInfoUITplGen
{
    const int MAX_SHOW_NUM = 3;

    readonly Stack<GameObject> _idle_effects = [];
    /// <summary>
    /// Oldest first. All wait equally long, so they also finish in this order.
    /// </summary>
    readonly Queue<(GameObject Effect, Routine Timer)> _running_effects = [];
    FishEquip? _equip;

    Price Price => field ??= Price.On(c_button_advance, t_node_pearl);

    public void UpdateView(FishEquipConfig piece)
    {
        var levels = FishEquipLevelConfigManager.Instance;
        if ((_equip = FishManager.Instance.GetFishEquip(piece.id)) is null || levels.GetEquipLevelConfig(piece.id, _equip.Level) is not { } level) return;
        // Null at the highest level, which swaps price and button for the text of the maximum.
        var next = levels.GetEquipLevelConfig(piece.id, _equip.Level + 1);
        t_equip_tpl.UpdateView(piece, level);
        (c_text_name.Text, c_effect_name.Text, c_effect_desc.Text) = (piece.name, piece.effect_name, piece.effect_desc);
        (c_text_effect.Text, c_text_next_effect.Text, c_text_max_effect.Text) = (level.FormatEffect(), next?.FormatEffect() ?? "", Lang.Get("MAX_LEVEL"));
        c_node_effect.GameObject.Active = c_node_pearl.GameObject.Active = c_button_advance.GameObject.Active = next is not null;
        c_text_max_effect.GameObject.Active = next is null;
        if (next is not null) Price.Show(MoneyType.FishPearl, next.cost);
        c_ui_reddot_reward.GameObject.Active = _equip.CanUpgrade();
        if (_equip.CanUpgrade()) UIGray.RecoveryAll(c_image_advance.Transform);
        else UIGray.SetUIGrayAll(c_image_advance.Transform);
    }

    protected override void WhenDisabled()
    {
        // Effects still running are put away here, or they would stay active with the panel
        // disabled.
        base.WhenDisabled();
        while (_running_effects.Count > 0) EndOldestEffect();
    }

    protected override void _OnClickButton_advance()
    {
        PlayClick();
        // The upgrade is only handed to Pay as a callback; this method doesn't send it itself.
        if (_equip is not null) Price.Pay(() => FishManager.Instance.UpgradeEquip(_equip.Id, PlayEffect, null), shows_way: true, tells: true);
    }

    void PlayEffect()
    {
        // The dialog may have been closed before the upgrade was answered.
        if (Standing<FishEquipUIDialog>()?.IsShow() != true) return;
        // A fourth effect within a second ends the first and reuses its object, so a panel never
        // clones more than three.
        if (_running_effects.Count >= MAX_SHOW_NUM) EndOldestEffect();
        var effect = _idle_effects.TryPop(out var idle) ? idle : c_fx_ui_refresh3.GameObject.Clone(Transform);
        effect.Active = true;
        _running_effects.Enqueue((effect, StartRoutine(EndEffectLater())));
    }

    IEnumerator EndEffectLater()
    {
        yield return WaitSecondsConst.WAIT_ONE_SECOND;
        // The oldest is the one whose second is over, since those ended early have left the queue
        // and had their timers stopped.
        EndOldestEffect();
    }

    void EndOldestEffect()
    {
        var (effect, timer) = _running_effects.Dequeue();
        // Without this, the timer of an effect ended early would later end a younger one.
        timer.Stop();
        effect.Active = false;
        _idle_effects.Push(effect);
    }
}
