/*
 * Shows one skill effect at a time under a given parent. Show hides the last effect, takes the new
 * one from the dictionary or loads it there, then moves it into place; a row without an effect
 * name leaves nothing lit.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>The light around the picture of the worn skill. Each kind is made when it is first needed, and kept.</summary>
sealed class GoddessHalo
{
    const string SKILL_EFFECT_PATH = "UIEffect/";

    readonly Dictionary<string, GameObject?> _name_skill_effect_dic = [];
    GameObject? _current_skill_effect;

    public void Hide() => _current_skill_effect.OrNull()?.SetActiveIfNeeded(false);

    public void Show(GoddessSkillLevelConfig? row, Transform parent, Vector3 position)
    {
        Hide();
        if (row is not { skill_effect: { Length: > 0 } name }) return;
        // A load that gave null is stored too, so that name is not loaded again.
        if (!_name_skill_effect_dic.TryGetValue(name, out _current_skill_effect))
            _current_skill_effect = _name_skill_effect_dic[name] = PrefabLoadManager.Instance.LoadSync(PathUtils.GetPrefabPath(SKILL_EFFECT_PATH + name), parent);
        if (_current_skill_effect is not { } halo) return;
        halo.Transform.SetParent(parent);
        (halo.Transform.LocalPosition, halo.Transform.LocalScale, halo.Active) = (position, Vector3.One, true);
    }
}
