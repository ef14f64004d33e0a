/*
 * Holds the results that take effect in a single call. DoAction marks the action complete and then
 * hands the unit and the caster to Apply, so the list never waits for one of these. Each kind
 * reads its numbers in UnpackParam and passes them on to the unit in Apply.
 */
using System.Collections.Generic;
using Corvel;

/// <summary>A result that nobody has to wait for.</summary>
public abstract class InstantExtraAction : ExtraAction
{
    public sealed override void DoAction(ISkillAction skill)
    {
        // Comes first and without condition, so a missing unit completes too.
        base.DoAction(skill);
        if (Unit is { } unit) Apply(unit, skill.Cast_Unit);
    }

    protected abstract void Apply(FightUnit unit, FightUnit caster);
}

public sealed class ExtraActionTriggerBuff : InstantExtraAction
{
    int _buff_id;

    protected override void UnpackParam(string text) => _buff_id = Number(text);

    protected override void Apply(FightUnit unit, FightUnit caster) => unit.TriggerBuff(_buff_id);
}

/// <summary>"buff|buff|..."</summary>
public sealed class ExtraActionRemoveBuff : InstantExtraAction
{
    List<int> _buff_ids = [];

    protected override void UnpackParam(string text) => _buff_ids = Utils.SplitInt(text, '|');

    /// <summary>
    /// It walks its own list of ids, so the unit's buffs may change meanwhile.
    /// </summary>
    protected override void Apply(FightUnit unit, FightUnit caster) => _buff_ids.ForEach(unit.RemoveBuff);
}

/// <summary>"own buff|other unit|its buff". Each keeps the rounds it has left.</summary>
public sealed class ExtraActionSwapBuff : InstantExtraAction
{
    int _buff_id, _target_id, _target_buff_id;

    protected override void UnpackParam(string text)
    {
        if (Utils.SplitInt(text, '|') is [var buff, var target, var target_buff, ..]) (_buff_id, _target_id, _target_buff_id) = (buff, target, target_buff);
    }

    /// <summary>Both are taken off first: they may be of the same kind.</summary>
    protected override void Apply(FightUnit unit, FightUnit caster)
    {
        if (FightManager.FindUnit(_target_id) is not { } target) return;
        // Both have to be fetched before either is removed, since the objects themselves change
        // hands. If one side has no such buff, the other's still moves over and nothing comes
        // back.
        var (mine, theirs) = (unit.GetBuff(_buff_id), target.GetBuff(_target_buff_id));
        if (mine is not null) unit.RemoveBuff(_buff_id);
        if (theirs is not null) target.RemoveBuff(_target_buff_id);
        if (mine is not null) target.AddBuff(mine);
        if (theirs is not null) unit.AddBuff(theirs);
    }
}

public sealed class ExtraActionAddState : InstantExtraAction
{
    FightStateConfig? _state_config;

    protected override void UnpackParam(string text) => _state_config = FightStateConfig.Get(Number(text));

    protected override void Apply(FightUnit unit, FightUnit caster)
    {
        // Shows the effect of the state and nothing more; a state without an effect id of at least
        // 1 shows nothing.
        if (_state_config is { effect_id: >= 1 }) unit.PlayEffect(FightEffectConfig.Get(_state_config.effect_id), caster, !unit.Is_Attacker);
    }
}

public sealed class ExtraActionTriggerStun : InstantExtraAction
{
    int _stun_round;

    protected override void UnpackParam(string text) => _stun_round = Number(text);

    protected override void Apply(FightUnit unit, FightUnit caster) => unit.SetStun(caster, _stun_round);
}

public sealed class ExtraActionRevive : InstantExtraAction
{
    int _revive_hp;

    protected override void UnpackParam(string text) => _revive_hp = Number(text);

    protected override void Apply(FightUnit unit, FightUnit caster) => unit.Revive(_revive_hp);
}

public sealed class ExtraActionHeal : InstantExtraAction
{
    int _heal;

    protected override void UnpackParam(string text) => _heal = Number(text);

    protected override void Apply(FightUnit unit, FightUnit caster) => unit.OnHeal(_heal);
}

/// <summary>"from whom#amount". Only the gain shows.</summary>
public sealed class ExtraActionSuckBlood : InstantExtraAction
{
    int _suck_blood;

    /// <summary>
    /// The first number is skipped: "12#40" heals the unit by 40 and leaves unit 12 untouched.
    /// </summary>
    protected override void UnpackParam(string text) => _suck_blood = Utils.SplitInt(text, '#') is [_, var amount, ..] ? amount : 0;

    protected override void Apply(FightUnit unit, FightUnit caster) => unit.OnHeal(_suck_blood);
}
