/*
 * Holds the space rift's tables: the boss at each level, two sets of rank rewards and the drops
 * shown in his dialog. The boss row implements IPropertyProvider, so code that works on that
 * interface can read his stats without knowing the table. Its getters hand out base stats as
 * stored and turn rates into fractions through one helper. The display rewards are parsed when
 * first asked for and then kept in their row.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>The boss of the space rift at one level. Rates are ten-thousandths.</summary>
public sealed class SpaceRiftBossConfig : ConfigRow<int, SpaceRiftBossConfig, SpaceRiftBossConfigManager>, IPropertyProvider
{
    /// <summary>
    /// GetNextLevelConfig passes a level straight to GetConfig, so the level serves as the key of
    /// the row.
    /// </summary>
    [Col(0)] public int level { get; set; }
    [Col(1)] public int avatar_id { get; set; }
    [Col(2)] public int hp { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int speed { get; set; }
    [Col(6)] public int crit { get; set; }
    [Col(7)] public int dodge { get; set; }
    [Col(8)] public int continues_hit { get; set; }
    [Col(9)] public int hit_back { get; set; }
    [Col(10)] public int stun { get; set; }
    [Col(11)] public int suck_blood { get; set; }
    [Col(12)] public int ignore_crit { get; set; }
    [Col(13)] public int ignore_dodge { get; set; }
    [Col(14)] public int ignore_continues_hit { get; set; }
    [Col(15)] public int ignore_hit_back { get; set; }
    [Col(16)] public int ignore_stun { get; set; }
    [Col(17)] public int ignore_suck_blood { get; set; }
    [Col(18)] public int despotic { get; set; }
    [Col(19)] public int ignore_despotic { get; set; }

    /// <summary>
    /// Speed, hp, attack and defense are whole amounts and skip Rate: an hp of 5000 is returned as
    /// 5000.
    /// </summary>
    public int GetSpeed() => speed;
    public int GetHp() => hp;
    public int GetAttack() => attack;
    public int GetDefense() => defense;
    public float GetSuckBlood() => Rate(suck_blood);
    public float GetHitBack() => Rate(hit_back);
    public float GetContinuesHit() => Rate(continues_hit);
    public float GetDodge() => Rate(dodge);
    public float GetCrit() => Rate(crit);
    public float GetStun() => Rate(stun);
    public float GetIgnoreSuckBlood() => Rate(ignore_suck_blood);
    public float GetIgnoreHitBack() => Rate(ignore_hit_back);
    public float GetIgnoreContinuesHit() => Rate(ignore_continues_hit);
    public float GetIgnoreDodge() => Rate(ignore_dodge);
    public float GetIgnoreCrit() => Rate(ignore_crit);
    public float GetIgnoreStun() => Rate(ignore_stun);
    /// <summary>
    /// The row has no columns for these six values, so they are 0 for a boss of any level.
    /// </summary>
    public float GetAttackEnhance() => 0;
    public float GetAttackReduce() => 0;
    public float GetCritEnhance() => 0;
    public float GetCritReduce() => 0;
    public float GetPartnerAttackEnhance() => 0;
    public float GetPartnerAttackReduce() => 0;

    /// <summary>
    /// The cast to float has to come before the division, because dividing two ints would cut
    /// nearly every rate down to 0. With a scale of 10000, a stored 250 becomes 0.025.
    /// </summary>
    static float Rate(int value) => value / (float)GameConst.PROPERTY_SCALE;
}

/// <summary>
/// GetNextLevelConfig falls back whenever level + 1 has no row, not just at the end. With levels 1
/// to 50, both 50 and 80 give the row of 50, and a gap in the middle would also lead to the
/// highest. An empty table gives null.
/// </summary>
public sealed class SpaceRiftBossConfigManager() : ConfigTable<int, SpaceRiftBossConfig, SpaceRiftBossConfigManager>("cfg_space_rift_boss")
{
    /// <summary>After the highest level comes the highest again.</summary>
    public SpaceRiftBossConfig? GetNextLevelConfig(int level) => GetConfig(level + 1) ?? ConfigMap.Values.MaxBy(x => x.level);
}

public sealed class SpaceRiftRewardConfig : RankRewardConfig<SpaceRiftRewardConfig, SpaceRiftRewardConfigManager>;

public sealed class SpaceRiftRewardConfigManager() : RankRewardConfigManager<SpaceRiftRewardConfig, SpaceRiftRewardConfigManager>("cfg_space_rift_reward");

public sealed class SpaceRiftDailyRankRewardConfig : RankRewardConfig<SpaceRiftDailyRankRewardConfig, SpaceRiftDailyRankRewardConfigManager>;

public sealed class SpaceRiftDailyRankRewardConfigManager()
    : RankRewardConfigManager<SpaceRiftDailyRankRewardConfig, SpaceRiftDailyRankRewardConfigManager>("DailyRank/cfg_space_rift_daily_rank_reward");

/// <summary>What the boss can drop, as his dialog shows it.</summary>
public sealed class SpaceRiftDisplayRewardConfig : ConfigRow<int, SpaceRiftDisplayRewardConfig, SpaceRiftDisplayRewardConfigManager>
{
    List<ThingBase>? _thing_list;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";

    /// <summary>
    /// Parses once and hands the same list to later callers, so they should treat it as read-only.
    /// </summary>
    public List<ThingBase> GetThings() => _thing_list ??= ThingFactory.ParseList(reward);
}

public sealed class SpaceRiftDisplayRewardConfigManager()
    : ConfigTable<int, SpaceRiftDisplayRewardConfig, SpaceRiftDisplayRewardConfigManager>("cfg_space_rift_display_reward")
{
    /// <summary>
    /// The whole display comes from the row with key 0; without that row the result is null.
    /// </summary>
    public List<ThingBase>? GetRewards() => GetConfig(0)?.GetThings();
}
