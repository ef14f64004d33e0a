/*
 * Drives the replay from EachFrame. A running wave transition comes first, then units that walk
 * back, and only then ProcessAction, which runs triggered skills, opens the next round and plays
 * its actions one after another. _handle_round and _handle_action take turns: PlayNextRound passes
 * from the first to the second, OnRoundEnd back again. When a wave has no rounds left,
 * PlayNextWave takes over.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;

/// <summary>The frame of a replay: rounds, one action at a time, and a watch for one that never ends.</summary>
public sealed partial class FightFieldManger
{
    /// <summary>Seconds of the fight's time.</summary>
    const float ACTION_TIME_LIMIT = 8;

    readonly Queue<MsgFightAction> _round_actions = [];
    readonly List<SkillActionExtra> _skill_actions = [];
    readonly TriggeredSkills _triggered = new();
    PositionManager? _position_manager;
    /// <summary>
    /// The entrance and the relics sit here too, so no action of a round can start beside them.
    /// </summary>
    IUpdateAction? _active_action;
    /// <summary>The next round is due; the round's actions are being played.</summary>
    bool _handle_round, _handle_action;
    float _action_time;
    bool _has_send_stuck;

    /// <summary>1, or 2 at double speed.</summary>
    public float Time_Scale
    {
        get;
        set
        {
            // The shake keeps pace with the fight: at 2, a template duration of 0.4 becomes 0.2.
            field = value;
            _impulse_source?.Duration = _impulse_definition / value;
        }
    } = 1;

    /// <summary>The player may skip at once then.</summary>
    public bool IsGetStuck() => _has_send_stuck;

    public void SetActionId(MsgFightAction action)
    {
        (Action_Id, _action_time) = (action.action_id, 0);
        FightEvent.Raise<FightEventAction>(action.attacker_id);
    }

    public void TriggerSkill(SkillActionExtra skill) => _triggered.TriggerSkill(skill);

    public void RegisterMoveBack(int unit_id)
    {
        // Clear lowers _is_playing before it ends the running skills, so a call made during that
        // clearing leaves no walk for the next fight.
        if (_is_playing) (_position_manager ??= new()).RegisterUnit(unit_id);
    }

    protected override void EachFrame()
    {
        if (!_is_playing) return;
        var dt = Clock.Delta * Time_Scale;
        if (_wave_transition?.OnUpdate(dt) != true)
        {
            // While somebody walks back, the groups and the action's view stand still too. A
            // transition holds up only the actions.
            if (_position_manager?.OnUpdate(dt) == false) return;
            ProcessAction(dt);
        }
        Attacker_Group?.OnUpdate(dt);
        Defender_Group?.OnUpdate(dt);
        (_active_action as IUpdateViewAction)?.OnUpdateView(dt);
    }

    void ProcessAction(float dt)
    {
        // Counts only while an action id is set. At double speed the limit is reached after 4
        // seconds of the clock. The report doesn't break off the action.
        if (Action_Id > 0 && (_action_time += dt) > ACTION_TIME_LIMIT) SendStuckReport();
        if (_triggered.ProcessSkill(dt)) return;
        if (_round_actions.Count == 0 && _handle_round) PlayNextRound();
        if (_triggered.Holds_Round) return; // what begins a round may stun or shake the one whose turn is first
        if (_active_action is null && _handle_action) PlayNextAction();
        if (_active_action is not { } action) return;
        action.OnUpdate(dt);
        if (!action.IsComplete()) return;
        _active_action = null; // first: its exit may bring the next
        action.OnExit();
    }

    void PlayNextRound()
    {
        _handle_round = false;
        var rounds = _param!.Report.wave_list[Wave_Id - 1].round_list;
        // In a wave of three rounds the fourth call gives 4 > 3 and ends the wave.
        if (++Round_Id > rounds.Count)
        {
            PlayNextWave();
            return;
        }
        ClientEventManager.Instance.Update(ClientEventDef.FIGHT_UPDATE_ROUND);
        foreach (var action in rounds[Round_Id - 1].action_list) _round_actions.Enqueue(action);
        FightManager.Instance.Dispatch(new FightEventRoundStart { Round_Id = Round_Id });
        _handle_action = true;
    }

    void PlayNextAction()
    {
        if (!_round_actions.TryDequeue(out var message))
        {
            OnRoundEnd();
            return;
        }
        var action = new FightAction(message, DamageNumberType.NORMAL, 0);
        _active_action = action;
        action.Play();
    }

    void OnRoundEnd()
    {
        _handle_action = false;
        Attacker_Group?.OnEveryRoundEnd();
        Defender_Group?.OnEveryRoundEnd();
        ClientEventManager.Instance.Update(ClientEventDef.FIGHT_ROUND_END);
        // Taken up in the next frame at the earliest, as ProcessAction has already passed its
        // check for a new round.
        _handle_round = true;
    }

    void SendStuckReport()
    {
        if (_has_send_stuck) return;
        // Clear leaves this set; only Exit lowers it.
        _has_send_stuck = true;
        GameService.ServerPost(ServerApi.SERVER_API_USER_SAVE_STUCK_FIGHT, new() { ["report"] = ProtobufHelper.ToBase64String(_param!.Report) },
            blockUI: false, blockUI_mask: false, blockUI_anim: false);
    }

    void ClearActions()
    {
        (_active_action, _handle_round, _handle_action, _action_time) = (null, false, false, 0);
        _round_actions.Clear();
        _position_manager?.Clear();
        _triggered.ClearSkillActions();
        _skill_actions.Clear();
    }
}
