/*
 * Moves a partner between a waiting place, where he is drawn small, and the fighting place, where
 * he has his full size. The round start event brings him forward and OnEveryRoundEnd sends him
 * back; both ask Has_Turn, so the round id must not move on before the round's end is handled.
 * LoadModel has to run first, because it stores the size from which Stand works.
 */
using System.Numerics;
using Engine;
using ServerCommon;

/// <summary>A partner who waits behind the line at half his size and steps in for every fourth round. Nothing can harm him.</summary>
public sealed class FightAssistUnit : FightUnit
{
    const int _enter_fight_effect_id = 10000001, _exit_fight_effect_id = 10000002, SLOTS = 4;
    const float _display_sacle_factor = 0.5f;

    int _assist_pos;
    Vector3 _ori_size;

    public FightAssistUnit(FightUnitType unit_type) : base(unit_type) => FightManager.Instance.AddListener(FightEventType.ROUND_START, OnRoundStart);

    /// <summary>
    /// With ids from 1, slot 0 has rounds 1, 5 and 9, and slot 3 has rounds 4, 8 and 12. Without a
    /// field there is no turn.
    /// </summary>
    bool Has_Turn => Field is { } on && (on.GetRoundId() - 1) % SLOTS == _assist_pos;

    Vector3 Towards_Enemy => Is_Attacker ? Vector3.UnitX : -Vector3.UnitX;

    public void SetAssistPos(int slot) => _assist_pos = slot;

    public override void LoadModel()
    {
        base.LoadModel();
        if (Fight_View is null) return;
        // Kept before shrinking, as Stand multiplies this size by 1 or 0.5. Scaling the current
        // size instead would make him smaller with each return.
        _ori_size = Fight_View.Transform.LocalScale;
        Fight_View.Transform.LocalScale = _ori_size * _display_sacle_factor;
    }

    public override Vector3 GetFightPosition() => Field?.GetFightAssistFightPosition(Is_Attacker) ?? default;

    public Vector3 GetDisplayPosition() => Field?.GetFightAssistDisplayPosition(_assist_pos, Is_Attacker) ?? default;

    public void SetDisplayView() => Wait(Towards_Enemy, AnimationState.IDLE);

    /// <summary>
    /// Both sides walk towards +X here, while in SetDisplayView a defender faces -X.
    /// </summary>
    public void PlayWaveTransition() => Wait(Vector3.UnitX, AnimationState.WALK);

    public void HideView() => Fight_View?.GameObject.Active = false;

    public override void OnEveryRoundEnd()
    {
        base.OnEveryRoundEnd();
        if (!Has_Turn) return;
        PlayEffect(_exit_fight_effect_id, null);
        SetDisplayView();
    }

    /// <summary>
    /// Does not look at Current_Hp, so OnHpChange raises no FightEventPreDie for him.
    /// </summary>
    public override bool IsAlive() => true;

    // he does not recoil, so nobody shall wait for that
    public override void OnDamage(int change, ISkillAction skill, IAnimatorEventListener listener) => listener.OnTriggerEvent(AnimatorEventType.HURT_END);

    /// <summary>
    /// Answers within the call and subscribes nobody, so the listener must be ready before OnHurt
    /// returns.
    /// </summary>
    public override void OnHurt(FightUnit attacker, int damage, IAnimatorEventListener listener, bool will_hit_back) =>
        listener.OnTriggerEvent(AnimatorEventType.HURT_END);

    /// <summary>
    /// These overrides leave out the base on purpose: no hit points change, and no event or effect
    /// goes out.
    /// </summary>
    public override void ReduceHp(int change) { }
    public override void OnReduceHp(int change) { }
    public override void OnHeal(int heal) { }
    public override void ImmuneDie(int hp) { }
    public override void Revive(int hp) { }
    public override void OnKill(FightUnit attacker) { }
    public override void SetStun(FightUnit attacker, int rounds) { }
    public override void OnSuckBlood(int amount) { }

    void OnRoundStart(FightEvent _)
    {
        // The first test is about the figure, not the unit, whose own IsAlive is true in any case.
        // A figure hidden by HideView stays out even in its round.
        if (!Fight_View.IsAlive() || !Fight_View.GameObject.Active || !Has_Turn) return;
        SetFightView();
        PlayEffect(_enter_fight_effect_id, null);
    }

    void SetFightView() => Stand(GetFightPosition(), 1, Towards_Enemy);

    void Wait(Vector3 facing, AnimationState state)
    {
        Stand(GetDisplayPosition(), _display_sacle_factor, facing);
        Fight_View?.Play(state);
    }

    void Stand(Vector3 position, float size, Vector3 facing)
    {
        if (Fight_View?.Transform is not { } place) return;
        (place.Position, place.LocalScale, place.Rotation) = (position, _ori_size * size, Turn.Between(Vector3.UnitZ, facing));
    }
}
