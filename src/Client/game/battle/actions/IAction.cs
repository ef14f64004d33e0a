/// <summary>A step of a replay. Its owner advances it until it is complete, drops it and then exits it, once.</summary>
public interface IAction
{
    bool IsComplete();
    void OnExit();
}

/// <summary>Times are those of the fight: at double speed twice the frame's.</summary>
public interface IUpdateAction : IAction
{
    void OnUpdate(float delta_time);
}

/// <summary>Has something to move after the units have: bullets.</summary>
public interface IUpdateViewAction : IUpdateAction
{
    void OnUpdateView(float delta_time);
}

/// <summary>A strike, as its walks and its bullet know it.</summary>
public interface IAttackAction
{
    FightUnit Attacker { get; }
    FightUnit Defender { get; }
    void DoAttack();
    void OnAttackHurt();
    void OnBulletHurt();
    void OnActionComplete();
}

/// <summary>A skill, as its extra actions know it.</summary>
public interface ISkillAction
{
    FightUnit Cast_Unit { get; }
    FightSkillConfig Skill_Config { get; }
    DamageNumberType Damage_Type { get; }
}
