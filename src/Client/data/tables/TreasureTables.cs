/*
 * Holds the tables of the treasure exploration: the stats of the monster at each level, and the
 * prizes. Monster rows carry nothing but numbers. The prize table hands out keys rather than rows,
 * so a caller first picks a key, then fetches its row and asks that for the parsed thing.
 */
using System.Collections.Generic;
using Corvel;
using Vantrel;

/// <summary>Who sits in the nest, by the level of the hero.</summary>
public sealed class TreasureExplorationMonsterConfig : ConfigRow<int, TreasureExplorationMonsterConfig, TreasureExplorationMonsterConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int avatar_id { get; set; }
    [Col(2)] public int hp { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int speed { get; set; }
    /// <summary>
    /// This and the columns after it are raw whole numbers; unlike SpaceRiftBossConfig, the row has
    /// no getters that turn them into fractions.
    /// </summary>
    [Col(6)] public int crit { get; set; }
    [Col(7)] public int dodge { get; set; }
    [Col(8)] public int double_hit { get; set; }
    [Col(9)] public int hit_back { get; set; }
    [Col(10)] public int stun { get; set; }
    [Col(11)] public int suck_blood { get; set; }
    [Col(12)] public int ignore_crit { get; set; }
    [Col(13)] public int ignore_dodge { get; set; }
    [Col(14)] public int ignore_double_hit { get; set; }
    [Col(15)] public int ignore_hit_back { get; set; }
    [Col(16)] public int ignore_stun { get; set; }
    [Col(17)] public int ignore_suck_blood { get; set; }
}

public sealed class TreasureExplorationMonsterConfigManager()
    : ConfigTable<int, TreasureExplorationMonsterConfig, TreasureExplorationMonsterConfigManager>("cfg_treasure_exploration_monster");

/// <summary>A prize that can stand on a stone of the board.</summary>
public sealed class TreasureExplorationRewardConfig : ConfigRow<int, TreasureExplorationRewardConfig, TreasureExplorationRewardConfigManager>
{
    ThingBase? _reward;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";

    /// <summary>
    /// Keeps the thing once Parse has given one; a null result is parsed again on the next call.
    /// </summary>
    public ThingBase? GetReward() => _reward ??= ThingFactory.Parse(reward);
}

public sealed class TreasureExplorationRewardConfigManager()
    : ConfigTable<int, TreasureExplorationRewardConfig, TreasureExplorationRewardConfigManager>("cfg_treasure_exploration_reward")
{
    readonly List<int> _reward_list = [];

    [Spare] public List<int> GetRewardList()
    {
        // An empty list stands for not yet filled, so the keys are copied just once, on the first
        // call that finds rows. Callers get this very list: removing a key from it would change
        // what later callers see, and clearing it would cause a refill.
        if (_reward_list.Count == 0) _reward_list.AddRange(ConfigMap.Keys);
        return _reward_list;
    }
}
