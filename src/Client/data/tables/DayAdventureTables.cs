/*
 * Holds the daily burrows, their levels and their monsters as typed table rows. Reward and monster
 * columns stay plain text until a property is first read, which parses the text and keeps the
 * result. While the level table loads, OnConfigLoaded finishes each row's level text and builds
 * three indexes by burrow: lowest id, highest id and the way back from a level to the one before
 * it. GetFirstId, GetLastId and GetPreId only read those indexes, so their answers are complete
 * once all rows are in.
 */
using System.Collections.Generic;
using Corvel;
using Vantrel;

/// <summary>One of the daily burrows.</summary>
public sealed class DayAdventureTypeConfig : ConfigRow<int, DayAdventureTypeConfig, DayAdventureTypeConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int fight_type { get; set; }
    [Col(2)] public int func_type { get; set; }
    /// <summary>
    /// The number given to Localised repeats the column number, so change both together when a
    /// column moves.
    /// </summary>
    [Col(3)] public string name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string preview_bg { get; set; } = "";
    [Col(5)] public string icon { get; set; } = "";
    [Col(6)] public string show_rewards { get; set; } = "";

    /// <summary>
    /// Parsed on the first read and then kept, so a later change to show_rewards does not show
    /// here.
    /// </summary>
    public List<ThingBase> Show_Rewards => field ??= ThingFactory.ParseList(show_rewards);
}

public sealed class DayAdventureTypeConfigManager() : ConfigTable<int, DayAdventureTypeConfig, DayAdventureTypeConfigManager>("DayAdventure/cfg_day_adventure_type");

/// <summary>A level of a burrow.</summary>
public sealed class DayAdventureConfig : ConfigRow<int, DayAdventureConfig, DayAdventureConfigManager>
{
    /// <summary>
    /// The last four digits of a level's id are its number within the burrow: 20013 % 10000 gives
    /// level 13.
    /// </summary>
    public const int ID_2_LEVEL_RATIO = 10000;

    [Col(0)] public int id { get; set; }
    [Col(1)] public int adventure_type { get; set; }
    [Col(2)] public string level { get; set; } = "";
    [Col(3)] public string name { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string preview_bg { get; set; } = "";
    [Col(5)] public int fight_bg { get; set; }
    [Col(6)] public int next_id { get; set; }
    [Col(7)] public string monster_ids { get; set; } = "";
    [Col(8)] public string pass_rewards { get; set; } = "";
    [Col(9)] public string sweep_rewards { get; set; } = "";

    public Dictionary<int, List<int>> Monster_Dictionary => field ??= MonsterWaves.Parse(monster_ids);
    public List<ThingBase> Pass_Rewards_List => field ??= ThingFactory.ParseList(pass_rewards);
    public List<ThingBase> Sweep_Rewards_List => field ??= ThingFactory.ParseList(sweep_rewards);

    /// <summary>
    /// Overwrites the column it reads, so it must run just once per row; a second run would pass
    /// the finished text to Lang.Get in place of the table's value.
    /// </summary>
    public void Init() => level = Lang.Get(level, "{Level}", id % ID_2_LEVEL_RATIO);
}

public sealed class DayAdventureConfigManager() : ConfigTable<int, DayAdventureConfig, DayAdventureConfigManager>("DayAdventure/cfg_day_adventure")
{
    readonly Dictionary<int, int> _type_2_first_id_idc = [], _type_2_last_id_dic = [];
    /// <summary>
    /// For each burrow, next_id leads to the id of the row that names it, which turns the forward
    /// links of the table around.
    /// </summary>
    readonly Dictionary<int, Dictionary<int, int>> _type_2_id_2_preid_dic = [];

    /// <summary>0 for a burrow without levels.</summary>
    public int GetFirstId(int type) => _type_2_first_id_idc.GetValueOrDefault(type);

    /// <inheritdoc cref="GetFirstId"/>
    public int GetLastId(int type) => _type_2_last_id_dic.GetValueOrDefault(type);

    /// <summary>0 before the first.</summary>
    public int GetPreId(int adventure_type, int select_level_id) => _type_2_id_2_preid_dic.GetValueOrDefault(adventure_type)?.GetValueOrDefault(select_level_id) ?? 0;

    protected override void OnConfigLoaded(int key, DayAdventureConfig row)
    {
        row.Init();
        var type = row.adventure_type;
        // The row's own key is the fallback, so a burrow's first row seeds both ends and row order
        // does not matter: 10003, 10001, 10002 end as first 10001 and last 10003.
        _type_2_first_id_idc[type] = int.Min(key, _type_2_first_id_idc.GetValueOrDefault(type, key));
        _type_2_last_id_dic[type] = int.Max(key, _type_2_last_id_dic.GetValueOrDefault(type, key));
        _type_2_id_2_preid_dic.TryAdd(type, []);
        // Row 10001 with next_id 10002 is stored as 10002 to 10001, so GetPreId answers 10001 for
        // level 10002. Add throws when two levels of one burrow share a next_id, and that includes
        // the value that closes the chain.
        _type_2_id_2_preid_dic[type].Add(row.next_id, key);
    }
}

public sealed class DayAdventureMonsterConfig : ConfigRow<int, DayAdventureMonsterConfig, DayAdventureMonsterConfigManager>
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int monster_avatar { get; set; }
    [Col(3)] public string icon { get; set; } = "";
}

public sealed class DayAdventureMonsterConfigManager()
    : ConfigTable<int, DayAdventureMonsterConfig, DayAdventureMonsterConfigManager>("DayAdventure/cfg_day_adventure_monster");
