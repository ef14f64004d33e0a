using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>The banners of skills. For a great one of the player's side the fight stands still and its caster shines.</summary>
public sealed partial class FightUIDialog
{
    const string SKILL_EFFECT_PATH = "UIEffect/", SKILL_EFFECT_PATH_ATTACKER = "fx_UI_skill02", SKILL_EFFECT_PATH_DEFENDER = "fx_UI_skill";
    /// <summary>For skills that name no time worth the name.</summary>
    const float BANNER_TIME = 2, SHORTEST_BANNER_TIME = 0.05f;

    readonly Queue<(FightUnit Caster, FightSkillConfig Skill)> _need_pause_fight_skill = [];
    Routine? _need_pause_fight_skill_play_cor;
    FightUnit? _highlighted;
    /// <summary>One at a time: a new one takes the place of the last.</summary>
    GameObject? _banner;

    void OnPlaySkill(FightEvent e)
    {
        if (FightManager.FindUnit(e.Unit_Id) is not { } caster || ((FightEventPlaySkill)e).Skill_Config is not { } skill || skill.GetSkillName() == "") return;
        if (!skill.Need_Pause_Fight) PlaySkillNameEffect(skill, caster.Is_Attacker);
        else if (caster.Is_Attacker) _need_pause_fight_skill.Enqueue((caster, skill));
        if (_need_pause_fight_skill.Count > 0 && _need_pause_fight_skill_play_cor is not { Done: false })
            _need_pause_fight_skill_play_cor = CoroutineRunner.Instance?.StartRoutine(_PlayPauseFightSkillEffect());
    }

    void PlaySkillNameEffect(FightSkillConfig skill, bool is_attacker)
    {
        var name = is_attacker ? skill.attacker_effect : skill.defender_effect;
        if (name == "") name = is_attacker ? SKILL_EFFECT_PATH_ATTACKER : SKILL_EFFECT_PATH_DEFENDER;
        _banner?.Destroy();
        _banner = LoadAsset<GameObject>(PathUtils.GetPrefabPath(SKILL_EFFECT_PATH + name))?.Clone(c_panel_field.Transform);
        _banner?.GetOrAdd<SkillNameEffect>().PlaySkill(skill);
        _banner?.DestroyAfter(skill.pause_duration_time > SHORTEST_BANNER_TIME ? skill.pause_duration_time : BANNER_TIME);
    }

    /// <summary>Takes as long at double speed.</summary>
    IEnumerator _PlayPauseFightSkillEffect()
    {
        Fight_Field?.SetPause(true);
        SetDimmed(true);
        while (_need_pause_fight_skill.TryDequeue(out var next))
        {
            PlaySkillNameEffect(next.Skill, next.Caster.Is_Attacker);
            Highlight(next.Caster);
            yield return Wait.Seconds(next.Skill.pause_duration_time);
            EndHighlight();
        }
        SetDimmed(false);
        Fight_Field?.SetPause(false);
    }

    /// <summary>For a fight that is skipped or left: all looks as before, and the field stays as still as it is.</summary>
    void _ClearPauseFightSkillEffect()
    {
        _need_pause_fight_skill_play_cor?.Stop();
        _need_pause_fight_skill.Clear();
        EndHighlight();
        SetDimmed(false);
        _banner?.Destroy();
    }

    void SetDimmed(bool dimmed)
    {
        Fight_Field?.SetHighLightCameraActive(dimmed);
        c_ige_mask.GameObject.Active = dimmed;
    }

    void Highlight(FightUnit unit)
    {
        if (_hp_bars.GetValueOrDefault(unit.Unit_Id) is not UITemplate bar) return;
        _highlighted = unit;
        bar.Transform.SetParent(c_panel_highlight.Transform);
        unit.Fight_View?.SetFightLayer(FightManager.FIGHT_HIGHLIGHT_LAYER);
    }

    void EndHighlight()
    {
        if (_highlighted is not { } unit) return;
        _highlighted = null;
        (_hp_bars.GetValueOrDefault(unit.Unit_Id) as UITemplate)?.Transform.SetParent(c_panel_field.Transform);
        // all of the field: the effects that he cast meanwhile took his layer
        Fight_Field?.Dynamic_Root.GameObject.SetLayer(Layers.Number(FightManager.FIGHT_NORMAL_LAYER));
    }
}
