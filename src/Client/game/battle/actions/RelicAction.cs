/*
 * Plays one side's relics in two timed phases. Play puts a glow on the field for each relic and
 * starts the first delay; when that runs out, OnUpdate calls MarkUnits, which puts effects on the
 * units concerned and starts the second. IsComplete holds after both, and OnExit asks the field
 * for the next relics. Without Play the state stays NONE and the action never completes.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;

public enum RelicActionState { NONE = 0, GLOBAL_EFFECT = 1, ROLE_EFFECT = 2 }

/// <summary>Shows one side's relics above the field, then marks whom they strengthen or weaken.</summary>
public sealed class RelicAction(FightRelic relic, IReadOnlyList<FightUnit> fight_units) : IUpdateAction
{
    const string GLOBAL_BUFF_EFFECT_PATH = "Assets/Res/BundleRes/Prefabs/EffectPrefabs/fx_common_glowbuff.prefab";
    const string GLOBAL_DEBUFF_EFFECT_PATH = "Assets/Res/BundleRes/Prefabs/EffectPrefabs/fx_common_glowdebuff.prefab";
    const int ROLE_BUFF_EFFECT_ID = 4, ROLE_DEBUFF_EFFECT_ID = 5;
    const float GLOBAL_EFFECT_DELAY = 1, ROLE_EFFECT_DELAY = 1;

    readonly List<SteppedMotion> _glows = [];
    RelicActionState _action_state;
    float _delay_time;

    /// <summary>
    /// Evaluated anew at each use; ids below 1 and ids without a row drop out.
    /// </summary>
    IEnumerable<RelicInfoConfig> Rows => relic.Equip_Relic_Ids.Where(x => x > 0).Select(RelicInfoConfig.Get).OfType<RelicInfoConfig>();

    /// <summary>The glows stand two units apart.</summary>
    public static float GetRelicPosXOffset(int index, int total) => (index + 0.5f) * 2 + ((8 - total * 2) * 0.5f - 2.5f);

    public void Play()
    {
        (_action_state, _delay_time) = (RelicActionState.GLOBAL_EFFECT, GLOBAL_EFFECT_DELAY);
        var total = relic.Equip_Relic_Ids.Count(x => x > 0);
        // The index is the number of glows made so far, so a relic whose prefab is missing leaves
        // no gap. With a total of 3 the glows stand at x -0.5, 1.5 and 3.5.
        foreach (var row in Rows) ShowGlow(row, GetRelicPosXOffset(_glows.Count, total));
    }

    public void OnUpdate(float delta_time)
    {
        foreach (var glow in _glows) glow.Advance(delta_time);
        if (_delay_time > 0) _delay_time -= delta_time;
        // MarkUnits sets a fresh delay, so the action cannot complete in this same update.
        if (_delay_time <= 0 && _action_state == RelicActionState.GLOBAL_EFFECT) MarkUnits();
    }

    public bool IsComplete() => _action_state == RelicActionState.ROLE_EFFECT && _delay_time <= 0;

    /// <summary>The glows stay on the field; their clips have ended invisible.</summary>
    public void OnExit() => FightManager.Instance.FightField?.PlayRelicAction();

    void ShowGlow(RelicInfoConfig row, float x)
    {
        var root = FightManager.Instance.FightField?.GetDynamicRoot();
        if (FightEffectManager.Instance.GetPrefab(row.increase > 0 ? GLOBAL_BUFF_EFFECT_PATH : GLOBAL_DEBUFF_EFFECT_PATH)?.Clone(root) is not { } glow) return;
        glow.Transform.ResetLocal();
        glow.Transform.LocalPosition = new Vector3(x, 0, 0);
        // The defender's glow is mirrored, but its x position is not.
        glow.Transform.LocalScale = new Vector3(relic.Is_Attacker ? 1 : -1, 1, 1);
        glow.SetLayer(Layers.Number(FightManager.FIGHT_NORMAL_LAYER));
        glow.GetOrAdd<FightEffectRelic>().SetTexture(IconManager.Instance.GetRelicIcon(row.icon));
        _glows.Add(new(glow));
    }

    void MarkUnits()
    {
        (_action_state, _delay_time) = (RelicActionState.ROLE_EFFECT, ROLE_EFFECT_DELAY);
        foreach (var row in Rows)
        {
            var strengthens = row.increase > 0;
            var mark = FightEffectConfig.Get(strengthens ? ROLE_BUFF_EFFECT_ID : ROLE_DEBUFF_EFFECT_ID);
            // A strengthening relic marks its own side, any other the opposing one: a defender's
            // relic with increase 0 marks the attackers. A unit gets one effect for each relic
            // that concerns it.
            foreach (var unit in fight_units)
                if ((unit.Is_Attacker == relic.Is_Attacker) == strengthens) unit.PlayEffect(mark, unit, !unit.Is_Attacker);
        }
    }
}
