/// <summary>One use of a boss's skill. It begins in its cooldown.</summary>
public interface IBountyBossAttack : IUpdateAction
{
    bool InCd => Cd > 0;
    /// <summary>Seconds of the field until it is ready.</summary>
    float Cd { get; set; }
    /// <summary>Of those that are ready the smallest comes first.</summary>
    int Priority { get; }

    /// <summary>A step of the skill that the boss is using.</summary>
    void UpdateAttackTime(float delta_time)
    {
        OnUpdate(delta_time);
        UpdateCdTime(delta_time);
    }

    void UpdateCdTime(float delta_time) => Cd -= delta_time;

    /// <summary>The next use.</summary>
    IBountyBossAttack Clone(int target_unit_id);

    void PlayAttack();
}
