/*
 * Loads the stages of the world trip and the monsters they name, each from a table that is read
 * when its manager is first asked for. As the stages load, the manager has each row split its
 * monster text into waves, lists the id and keeps track of the highest one. Rewards and prices
 * stay text until someone asks for them.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Vantrel;

/// <summary>The monsters of a fight in a table's cell: waves joined by "|", the monsters of one by "#".</summary>
static class MonsterWaves
{
    /// <summary>By the number of the wave, from 1.</summary>
    public static Dictionary<int, List<int>> Parse(string monster_ids) =>
        monster_ids.Split('|').Index().ToDictionary(x => x.Index + 1, x => Utils.SplitInt(x.Item, '#').ToList());
}

/// <summary>A stage of the world trip. Their ids count up in the order of play.</summary>
public sealed class WorldAdventureConfig : ConfigRow<int, WorldAdventureConfig, WorldAdventureConfigManager>
{
    /// <summary>
    /// Empty until the getters below are first called. After that they return the same list each
    /// time, so a caller that changes it, or an item in it, changes it for the next caller too.
    /// </summary>
    List<ThingBase>? _pass_reward_list, _sweep_reward_list;
    ThingBase? _sweep_cost;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string preview_bg { get; set; } = "";
    [Col(3)] public int fight_bg { get; set; }
    [Col(4)] public int open_level { get; set; }
    [Col(5)] public int next_id { get; set; }
    [Col(6)] public string monster_ids { get; set; } = "";
    [Col(7)] public string pass_rewards { get; set; } = "";
    [Col(8)] public string sweep_rewards { get; set; } = "";
    /// <summary>The price of the first sweep that is paid.</summary>
    [Col(9)] public string sweep_cost { get; set; } = "";

    public Dictionary<int, List<int>> Monster_Dictionary { get; private set; } = [];

    /// <summary>Who leads the last wave.</summary>
    public int Boss_Id { get; private set; }

    public void InitMonster()
    {
        Monster_Dictionary = MonsterWaves.Parse(monster_ids);
        // Waves count from 1, so their count is the key of the last: "5#6|7#8" makes waves 1 and
        // 2, and the boss is 7.
        Boss_Id = Monster_Dictionary[Monster_Dictionary.Count][0];
    }

    public List<ThingBase> GetPassRewardList() => _pass_reward_list ??= ThingFactory.ParseList(pass_rewards);

    public List<ThingBase> GetSweepRewardList() => _sweep_reward_list ??= ThingFactory.ParseList(sweep_rewards);

    public ThingBase? GetSweepCost() => _sweep_cost ??= ThingFactory.Parse(sweep_cost);
}

public sealed class WorldAdventureConfigManager() : ConfigTable<int, WorldAdventureConfig, WorldAdventureConfigManager>("cfg_world_adventure")
{
    public List<int> Stage_List { get; } = [];
    public int The_Last_World_Adventure_Id { get; private set; } = -1;
    public int The_Last_World_Adventure_Waves { get; private set; } = -1;

    protected override void OnConfigLoaded(int key, WorldAdventureConfig row)
    {
        // Must come first, because the number of waves is taken from the row below.
        row.InitMonster();
        Stage_List.Add(key);
        // Goes by the highest id, not by the last row: ids 3, 9, 5 leave 9 and its waves. Without
        // rows both stay -1.
        if (key > The_Last_World_Adventure_Id) (The_Last_World_Adventure_Id, The_Last_World_Adventure_Waves) = (key, row.Monster_Dictionary.Count);
    }
}

public sealed class WorldAdventureMonsterConfig : ConfigRow<int, WorldAdventureMonsterConfig, WorldAdventureMonsterConfigManager>
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int monster_avatar { get; set; }
    [Col(3)] public string icon { get; set; } = "";
}

public sealed class WorldAdventureMonsterConfigManager()
    : ConfigTable<int, WorldAdventureMonsterConfig, WorldAdventureMonsterConfigManager>("cfg_world_adventure_monster");
