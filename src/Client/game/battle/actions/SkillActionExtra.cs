using System.Linq;
using ProtobufLibrary;

/// <summary>A skill that stands in no round: it waits for an event of the fight, and then plays beside the round's actions.</summary>
public sealed class SkillActionExtra : IAnimatorEventListener, IUpdateViewAction, ISkillAction
{
    readonly ExtraActionList _extra_actions;
    /// <summary>It hears nothing before this action has begun.</summary>
    readonly int _action_id;
    /// <summary>Whose event it waits for. Below 1: anybody's.</summary>
    readonly int _event_unit;
    bool _has_fired, _cast_complete;
    ExtraActionState _action_state;
    float _delay_time;

    /// <summary>Without its row or its caster it never fires.</summary>
    public SkillActionExtra(MsgSkillAction message)
    {
        (_action_id, _event_unit, _extra_actions) = (message.action_id, message.event_unit, new(message));
        if (FightSkillConfig.Get(message.skill_id) is not { } row || FightManager.FindUnit(message.caster_id) is not { } caster) return;
        (Cast_Unit, Skill_Config, Block_Action) = (caster, row, (BlockActionType)row.block_action);
        FightManager.Instance.AddListener(Skill_Config.Event_Type, OnCastSkill);
    }

    public FightUnit Cast_Unit { get; } = null!;
    public FightSkillConfig Skill_Config { get; } = null!;
    public DamageNumberType Damage_Type => DamageNumberType.NORMAL;
    public BlockActionType Block_Action { get; }

    public void OnCastSkill(FightEvent e)
    {
        var field = FightManager.Instance.FightField;
        if (_has_fired || field?.Action_Id < _action_id || (_event_unit >= 1 && _event_unit != e.Unit_Id)) return;
        _has_fired = true; // a delivery that began earlier may still reach it
        FightManager.Instance.RemoveListener(Skill_Config.Event_Type, OnCastSkill);
        field?.TriggerSkill(this);
    }

    /// <summary>True when the other has to wait while this one runs.</summary>
    public bool IsConflict(SkillActionExtra other) =>
        Cast_Unit.Unit_Id == other.Cast_Unit.Unit_Id
        || IsConflictWithAction(other.Cast_Unit.Unit_Id, other.Skill_Config.GetAnimationType())
        || other._extra_actions.All.Any(x => IsConflictWithAction(x.Unit_Id, x.GetAnimationType()));

    public bool IsConflictWithAction(int unit_id, AnimationType animation_type) =>
        _extra_actions.All.Any(x => x.Unit_Id == unit_id && AnimationConst.IsConflict(x.GetAnimationType(), animation_type));

    public void PlaySkill()
    {
        Cast_Unit.Dispatch(new FightEventPlaySkill { Skill_Config = Skill_Config });
        (_cast_complete, _action_state, _delay_time) = (false, ExtraActionState.NONE, Skill_Config.delay_time);
        if (Skill_Config.TryGetAnimationState(out var state) && Cast_Unit.Is_Shown)
        {
            Cast_Unit.OnCastSkill(state, this);
            return;
        }
        OnSkillTakeEffect();
        _cast_complete = true;
    }

    public void OnTriggerEvent(AnimatorEventType type)
    {
        var has_ended = type is AnimatorEventType.DIE_END or AnimatorEventType.ATTACK_END;
        // a cast that was cut short works all the same
        if (type == Skill_Config.Animator_Event || (has_ended && _action_state == ExtraActionState.NONE)) OnSkillTakeEffect();
        _cast_complete |= has_ended;
    }

    public void OnUpdateView(float delta_time) => _extra_actions.OnUpdateView(delta_time);

    public void OnUpdate(float delta_time)
    {
        if (_action_state == ExtraActionState.PLAYING)
        {
            if (_extra_actions.OnUpdate(delta_time)) _action_state = ExtraActionState.COMPLETE;
        }
        else if (_action_state == ExtraActionState.COMPLETE && _delay_time > 0) _delay_time -= delta_time;
    }

    public bool IsComplete() => _cast_complete && _action_state == ExtraActionState.COMPLETE && _delay_time <= 0;

    public void OnExit()
    {
        if (Skill_Config is not null) FightManager.Instance.RemoveListener(Skill_Config.Event_Type, OnCastSkill);
        _extra_actions.OnExit();
        Cast_Unit?.UnSubscribe(this);
    }

    void OnSkillTakeEffect()
    {
        _action_state = ExtraActionState.PLAYING;
        _extra_actions.DoActions(this);
    }
}
