/*
 * Leads the replay from wave to wave. PlayNextWave counts up Wave_Id and then ends the fight,
 * scrolls the background, or goes straight to DoPlayWave, which brings in the new groups and
 * starts their entrance. Rounds begin only after OnEntranceExit has been called and the relic
 * queue is empty, because OnStartFight is what first raises _handle_round in a wave.
 */
using System.Collections.Generic;
using System.Linq;

/// <summary>From wave to wave: walking on, the entrance, the relics, and then the rounds.</summary>
public sealed partial class FightFieldManger
{
    readonly List<FightRelic> _fight_relics = [];
    readonly Queue<RelicAction> _relic_actions = [];

    public void OnWaveTransition()
    {
        // The groups are still those of the wave before; DoPlayWave changes them.
        if (Survivors().FirstOrDefault() is { } group)
        {
            PlayLiving(group, AnimationState.IDLE);
            foreach (var unit in group.Assist_Fight_Units.Values) unit.SetDisplayView();
        }
        DoPlayWave();
    }

    /// <summary>Relics show once, before the first wave.</summary>
    public void OnEntranceExit()
    {
        FightUnit[] units = [.. Attacker_Group!.Fight_Units.Values, .. Defender_Group!.Fight_Units.Values];
        _fight_relics.Sort(FightRelic.SortBySpeed);
        foreach (var relic in _fight_relics) _relic_actions.Enqueue(new(relic, units));
        // Emptied so that later waves queue no relics and PlayRelicAction goes straight on to
        // OnStartFight.
        _fight_relics.Clear();
        PlayRelicAction();
    }

    public void PlayRelicAction()
    {
        if (!_relic_actions.TryDequeue(out var action))
        {
            OnStartFight();
            return;
        }
        _active_action = action;
        action.Play();
    }

    void OnStartFight()
    {
        FightEvent.Raise<FightEventStartFight>();
        _handle_round = true;
    }

    void PlayNextWave()
    {
        // The first call makes 1 of 0, and wave 1 doesn't scroll. After the last of three waves, 4
        // > 3 ends the fight.
        if (++Wave_Id > GetWaveCount()) End(FightResultParam.PLAYED);
        else if (Wave_Id > 1 && _wave_transition is not null) PlayWaveTransition();
        else DoPlayWave();
    }

    void PlayWaveTransition()
    {
        foreach (var group in Survivors())
        {
            PlayLiving(group, AnimationState.WALK);
            foreach (var unit in group.Assist_Fight_Units.Values) unit.PlayWaveTransition();
        }
        if (Defender_Group!.IsAllDead())
            foreach (var unit in Defender_Group.Assist_Fight_Units.Values) unit.HideView();
        _wave_transition!.PlayTransition(this);
    }

    void DoPlayWave()
    {
        Round_Id = 0;
        ClientEventManager.Instance.Update(ClientEventDef.FIGHT_UPDATE_WAVE);
        var wave = _param!.Report.wave_list[Wave_Id - 1];
        if (GetGroup(wave.attacker_group_id) is not { } attackers || GetGroup(wave.defender_group_id) is not { } defenders)
        {
            End(FightResultParam.PLAYED);
            return;
        }
        var joining = new List<FightUnitGroup>();
        // The map holds one object for each id, so a side that fights on is the same reference and
        // doesn't enter again. After group 1 against 2, a wave of 1 against 3 brings in only 3.
        if (attackers != Attacker_Group) joining.Add(Attacker_Group = attackers);
        if (defenders != Defender_Group) joining.Add(Defender_Group = defenders);
        foreach (var group in joining)
        {
            foreach (var unit in group.All_Units)
            {
                unit.LoadModel(); // first: bars look for the heads at once
                _sceneries.FirstOrDefault()?.Shine(unit.Fight_View);
            }
            ClientEventManager.Instance.Update(ClientEventDef.FIGHT_UNIT_GROUP_CHANGE, group);
        }
        _active_action = new EntranceAction(joining.SelectMany(x => x.Fight_Units.Values), joining.SelectMany(x => x.Assist_Fight_Units.Values));
        // Action_Id still names the last action of the wave before, so the watch keeps running. If
        // that action had used 5 of the 8 seconds, the entrance would have only 3 left without
        // this.
        _action_time = 0;
    }

    /// <summary>The sides of the wave that are not beaten, the attackers first.</summary>
    IEnumerable<FightUnitGroup> Survivors() => new[] { Attacker_Group!, Defender_Group! }.Where(x => !x.IsAllDead());

    static void PlayLiving(FightUnitGroup group, AnimationState state)
    {
        foreach (var unit in group.Fight_Units.Values)
            if (unit.Current_Hp > 0) unit.Fight_View?.Play(state);
    }
}
