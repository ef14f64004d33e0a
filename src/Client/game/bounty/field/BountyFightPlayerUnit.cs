/*
 * Drives one hunter through walking in, striking, being flung back, falling and returning. Moves
 * wait in the queue _actions, and he strikes only when it is empty. OnUpdate rolls a whole attack
 * at once, plays it to its end and then begins the next. The boss's stomp, the hunter's death and
 * his return arrive as events through FightManager, so Clear must be called to unsubscribe him.
 * Bounty_Fight_Player_State tells the rest of the field what may happen to him.
 */
using System;
using System.Numerics;
using ProtobufLibrary;
using ServerCommon;

/// <summary>
/// A stomp reaches only those in Fight, while the boss picks targets from all who are not Dead, so
/// a hunter still walking can be chosen.
/// </summary>
public enum BountyFightPlayerState { Walking = 0, Dead = 1, Fight = 2 }

/// <summary>Walks a hunter in and lets him strike again and again; he is flung away by a stomp, falls and comes back.</summary>
public sealed class BountyFightPlayerUnit : BountyFightUnitBase
{
    const float ENTER_SPEED = 30, BACK_SPEED = 30, REPEL_SPEED = 90;
    const float RANDOM_BACK_DISTANCE_LEFT = 41, RANDOM_BACK_DISTANCE_RIGHT = 46, DISTANCE_TIME_LEFT = 0, DISTANCE_TIME_RIGHT = 1;
    const int LONGEST_CHAIN = 3;

    /// <summary>
    /// Taken when the driver is built, after the unit has its record, and given back at each
    /// Revive.
    /// </summary>
    readonly int _birth_hp;
    readonly BountyFightPos _fight_pos;
    readonly BountyBossFightUnit _boss_unit;
    BountyFightAction? _active_action;
    /// <summary>A wait after each attack begins, so that the hunters do not strike in step.</summary>
    float _attack_distance_time;

    public BountyFightPlayerUnit(string uid, FightUnit fight_unit, BountyBossFightUnit boss_unit, BountyFightPos fight_pos) : base(fight_unit)
    {
        (Uid, _boss_unit, _fight_pos, _birth_hp) = (uid, boss_unit, fight_pos, fight_unit.GetHp());
        // Listeners builds new delegates at each reading, but those of one method and one object
        // compare equal, so Clear can remove what was added here.
        foreach (var (type, listener) in Listeners) FightManager.Instance.AddListener(type, listener);
    }

    public string Uid { get; }
    public BountyFightPlayerState Bounty_Fight_Player_State { get; private set; }

    (FightEventType, Action<FightEvent>)[] Listeners => [(FightEventType.REPEL, OnRepel), (FightEventType.BOUNTY_APPROACH, OnApproach), (FightEventType.BOUNTY_DEAD, OnDead)];

    public override void Init()
    {
        base.Init();
        Approach();
        // After Approach, because the direction is taken from the birth place he has just been put
        // on.
        LookAtFightPoint();
    }

    /// <summary>
    /// Serves the first entry and each return after a fall, so it sets place, health, state and
    /// wait anew.
    /// </summary>
    public void Approach()
    {
        Bounty_Fight_Player_State = BountyFightPlayerState.Walking;
        Place.Position = _fight_pos.Birth_Pos;
        // The callback makes him Fight only on arrival, so a stomp does not touch him on the way
        // in.
        _actions.Enqueue(new MoveToPosAction(Unit_id, _fight_pos.Birth_Pos, _fight_pos.Fight_Pos, ENTER_SPEED,
            action: () => Bounty_Fight_Player_State = BountyFightPlayerState.Fight));
        _actions.Enqueue(new RotateAction(Unit_id, _boss_unit.Unit_Id));
        Fight_Unit.Revive(_birth_hp);
        _attack_distance_time = 0;
    }

    public override void OnUpdate(float delta_time)
    {
        Fight_Unit.OnUpdate(delta_time);
        // The wait stands last, so it runs down only while he is not moving and nothing is queued.
        // It also holds up an attack that has begun: with a wait of 0.5 and steps of 0.25, the
        // first step returns and the second goes on.
        if (ProcessMove(delta_time) || _actions.Count > 0 || (_attack_distance_time -= delta_time) > 0) return;
        if (_active_action is null)
        {
            // Only new attacks are refused once the boss is down; one under way is played to its
            // end.
            if (_boss_unit.Is_Down) return;
            _active_action = new(RollAttack(1), DamageNumberType.NORMAL);
            _active_action.Play();
            Bounty_Fight_Player_State = BountyFightPlayerState.Fight;
            // Counted in field seconds, which pass at twice the real speed, so a wait of 1 lasts
            // half a real second.
            _attack_distance_time = BountyFightUtils.Between(DISTANCE_TIME_LEFT, DISTANCE_TIME_RIGHT);
        }
        _active_action.OnUpdate(delta_time);
        if (_active_action.IsComplete()) EndAttack();
    }

    public override void Clear()
    {
        foreach (var (type, listener) in Listeners) FightManager.Instance.RemoveListener(type, listener);
    }

    /// <summary>
    /// Calls itself for the follow-up, so the chain is settled before the first blow is seen. Link
    /// 1 may lead to 2 and 2 to 3, but at 3 the test fails and no more is rolled.
    /// </summary>
    MsgFightAction RollAttack(int link) => new()
    {
        action_id = 1,
        action_type = FightActionType.ATTACK,
        attacker_id = Unit_id,
        defender_id = _boss_unit.Unit_Id,
        attack_action = RollHit(),
        continues_hit = link < LONGEST_CHAIN && BountyFightUtils._IsTrigger(GameProperty.CONTINUES_HIT, Fight_Unit, _boss_unit) ? RollAttack(link + 1) : null,
    };

    MsgAttackAction RollHit()
    {
        // Rolled before the dodge, so a critical hit cannot be dodged.
        var is_crit = BountyFightUtils._IsTrigger(GameProperty.CRIT, Fight_Unit, _boss_unit);
        if (!is_crit && BountyFightUtils._IsTrigger(GameProperty.DODGE, _boss_unit, Fight_Unit))
            return new() { action_flag = FightActionFlag.DODGE, victim_id = _boss_unit.Unit_Id };
        var damage = BountyFightUtils.CalculateDamage(Fight_Unit, _boss_unit, is_crit);
        // Only the player's own hunter gets the bonus, and not on a critical hit. The fraction is
        // cut off after doubling, so 10.6 gives 21 and not 20.
        if (!is_crit && BountyManager.Instance.Extra_Damage && Unit_id == Field.User_Fight_Unit_Id) damage *= 2;
        return new() { action_flag = is_crit ? FightActionFlag.CRIT : default, victim_id = _boss_unit.Unit_Id, damage = (int)damage };
    }

    void EndAttack()
    {
        // Emptied before OnExit, and harmless when no attack is under way, as can happen with a
        // stomp.
        var ended = _active_action;
        _active_action = null;
        ended?.OnExit();
    }

    void OnApproach(FightEvent e)
    {
        if (e.Unit_Id == Unit_id) Approach();
    }

    /// <summary>It reaches everybody who fights, however far he stands.</summary>
    void OnRepel(FightEvent e)
    {
        // Unit_Id is here the one who stomps, not the one who is hit, so it is not compared with
        // this hunter.
        if (Bounty_Fight_Player_State != BountyFightPlayerState.Fight || Field.GetBountyFightUnitBase(e.Unit_Id) is not { } boss) return;
        EndMove();
        EndAttack();
        var skill_id = ((FightEventRepel)e).Boss_Skill_Id;
        // Without a row for the skill the rate is 1. A rate of 1.5 on a damage of 40 gives 60.
        var damage = (int)((BountyBossSkillConfig.Get(skill_id)?.DamageRate ?? 1) * BountyFightUtils.CalculateDamage(boss.Fight_Unit, Fight_Unit, false));
        FightEventPool.Pop<FightEventCauseDamage>().Dispatch(boss.Fight_Unit, Fight_Unit, damage);
        if (Fight_Unit.IsAlive()) FlyFrom(boss.Place.Position);
        ((BountyFightUnit)Fight_Unit).OnSkillHurt(boss.Fight_Unit, skill_id, damage, Fight_Unit);
    }

    void FlyFrom(Vector3 boss)
    {
        var distance = BountyFightUtils.Between(RANDOM_BACK_DISTANCE_LEFT, RANDOM_BACK_DISTANCE_RIGHT);
        // The direction points towards the boss, so subtracting it leads away from him.
        var landing = Place.Position - Walk.Direction(boss - Place.Position) * distance;
        _actions.Enqueue(new MoveToPosAction(Unit_id, Place.Position, landing, REPEL_SPEED, hurt: true, need_idle: false));
        // Starts from landing, because Place.Position is still the spot he is flung from when this
        // is queued. He stays in Fight throughout, but does not strike until both moves are done.
        _actions.Enqueue(new MoveToPosAction(Unit_id, landing, _fight_pos.Fight_Pos, BACK_SPEED));
    }

    /// <summary>An attack that has begun waits until he is back.</summary>
    void OnDead(FightEvent e)
    {
        // The event reaches each hunter, so each looks for his own id.
        if (e.Unit_Id != Unit_id) return;
        EndMove();
        // A queued walk would otherwise carry the fallen hunter on, and its callback would set him
        // back to Fight.
        _actions.Clear();
        LookAtFightPoint();
        Bounty_Fight_Player_State = BountyFightPlayerState.Dead;
        _actions.Enqueue(new BountyPlayerDeadAction(Unit_id));
    }

    void LookAtFightPoint() => Place.Rotation = BountyFightUtils.Facing(Place, _fight_pos.Fight_Pos);
}
