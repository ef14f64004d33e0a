/*
 * Describes the fishing pools: which fish they hold, what opens them, their water effects, the
 * levels of the spot at each pool and the cursor colours. Lists packed into one column are split
 * into objects, mostly once and then kept in the row. FishPoolConfigManager and
 * FishOprLevelConfigManager do part of this while loading, so that broken text shows up early and
 * lookups by pool and level are ready. Unlock checks and book progress are worked out on each call
 * from the player's present state. Neighbouring pools are found by comparing ids, the next spot
 * level by walking rows sorted by level.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

public sealed record FishWeightData(int Fish_Id, int Weight);

/// <summary>
/// NONE has no effect name: GetEffectName throws for it, so callers must sort it out first.
/// </summary>
public enum FishEffectState { NONE = 0, IDLE_1 = 1, IDLE_2 = 2, SHUAI_GAN = 3, LA_GOU = 4, LIU_YU = 5, ZHENG_TUO = 6 }

public sealed class FishPoolConfig : ConfigRow<int, FishPoolConfig, FishPoolConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public string opr_map { get; set; } = "";
    /// <summary>A <see cref="FishPoolType"/>.</summary>
    [Col(4)] public int pool_type { get; set; }
    [Col(5)] public string scene { get; set; } = "";
    [Col(6)] public int rand_weight_effect { get; set; }
    [Col(7)] public string unlock_param { get; set; } = "";
    [Col(8)] public string fish_list { get; set; } = "";
    [Col(9)] public string quality_list { get; set; } = "";
    [Col(10)] public string quality_green_list { get; set; } = "";
    [Col(11)] public string quality_blue_list { get; set; } = "";
    [Col(12)] public string quality_red_list { get; set; } = "";

    /// <summary>
    /// A text of 12#15#18 gives three entries in that order, keyed by fish id. Each gets the same
    /// weight, PROPERTY_SCALE, so the table favours no fish. A fish named twice makes the
    /// dictionary throw. Built on the first read and then kept.
    /// </summary>
    public OrderedDictionary<int, FishWeightData> Fish_Weight_List =>
        field ??= new(Utils.SplitInt(fish_list, '#').Select(x => KeyValuePair.Create(x, new FishWeightData(x, GameConst.PROPERTY_SCALE))));

    /// <summary>
    /// For a match pool unlock_param is not even parsed and the list is empty; other pools leave
    /// the parsing to FishPoolUnlockFactory.
    /// </summary>
    public List<FishPoolUnlock> Pool_Unlock_List => field ??= pool_type == (int)FishPoolType.Fish_Match ? [] : FishPoolUnlockFactory.Create(unlock_param);

    /// <summary>
    /// All conditions must hold. An empty list passes, which is why match pools count as unlocked
    /// here.
    /// </summary>
    public bool CheckUnlockCondition() => Pool_Unlock_List.TrueForAll(x => x.CheckUnlockCondition());

    public int GetFishNum() => Fish_Weight_List.Count;

    /// <summary>
    /// Counts the fish of this pool that have a book entry, whatever the entry says. Not cached,
    /// because the book grows during play.
    /// </summary>
    public int GetBookProgess() => Fish_Weight_List.Keys.Count(x => FishManager.Instance.GetFishBook(x) is not null);
}

public sealed class FishPoolConfigManager() : ConfigTable<int, FishPoolConfig, FishPoolConfigManager>("Fish/cfg_fish_pool")
{
    /// <summary>
    /// Ordinary pools only, in the order of ConfigMap. The three lookups below search this list, so
    /// they do not find match pools.
    /// </summary>
    public List<FishPoolConfig> Fish_Pool_List => field ??= Of(FishPoolType.Fish);
    public List<FishPoolConfig> Fish_Match_Pool_List => field ??= Of(FishPoolType.Fish_Match);

    /// <summary>
    /// Takes the last row with a smaller id, which is the nearest one only while rows come in
    /// ascending order; nothing here sorts them. With pools 1, 2 and 4, asking for 4 gives 2 and
    /// asking for 1 gives null.
    /// </summary>
    public FishPoolConfig? GetLastPoolConfig(int pool_id) => Fish_Pool_List.FindLast(x => x.id < pool_id);

    /// <summary>
    /// The mirror case, resting on the same order: with pools 1, 2 and 4, asking for 2 gives 4 and
    /// asking for 4 gives null.
    /// </summary>
    public FishPoolConfig? GetNextPoolConfig(int pool_id) => Fish_Pool_List.Find(x => x.id > pool_id);

    /// <summary>
    /// When several pools hold the fish, the first in the list wins.
    /// </summary>
    public FishPoolConfig? GetHome(int fish_id) => Fish_Pool_List.Find(x => x.Fish_Weight_List.ContainsKey(fish_id));

    /// <summary>
    /// The values are thrown away; reading them is the point. It fills both caches, so a doubled
    /// fish or an unknown unlock kind throws here and not later in play.
    /// </summary>
    protected override void OnConfigLoaded(int key, FishPoolConfig row) => _ = (row.Fish_Weight_List, row.Pool_Unlock_List);

    List<FishPoolConfig> Of(FishPoolType type) => [.. ConfigMap.Values.Where(x => x.pool_type == (int)type)];
}

/// <summary>What the water of a pool shows in each stage of a cast.</summary>
public sealed class FishPoolEffectConfig : ConfigRow<int, FishPoolEffectConfig, FishPoolEffectConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string idle_1 { get; set; } = "";
    [Col(2)] public string idle_2 { get; set; } = "";
    [Col(3)] public string shuai_gan { get; set; } = "";
    [Col(4)] public string lagou { get; set; } = "";
    [Col(5)] public string liuyu { get; set; } = "";
    [Col(6)] public string zhengtuo { get; set; } = "";

    public string GetEffectName(FishEffectState state) => state switch
    {
        FishEffectState.IDLE_1 => idle_1,
        FishEffectState.IDLE_2 => idle_2,
        FishEffectState.SHUAI_GAN => shuai_gan,
        FishEffectState.LA_GOU => lagou,
        FishEffectState.LIU_YU => liuyu,
        FishEffectState.ZHENG_TUO => zhengtuo,
        _ => throw new ArgumentOutOfRangeException(nameof(state)),
    };
}

public sealed class FishPoolEffectConfigManager() : ConfigTable<int, FishPoolEffectConfig, FishPoolEffectConfigManager>("Fish/cfg_fish_pool_effect");

/// <summary>A level of the spot at a pool.</summary>
public sealed class FishOprLevelConfig : ConfigRow<int, FishOprLevelConfig, FishOprLevelConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int pool_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public string cursor_rand_weight { get; set; } = "";
    /// <summary>For reaching this level: a colour and how many stops on it.</summary>
    [Col(4)] public string upgrade_param { get; set; } = "";
    [Col(5)] public string upgrade_desc { get => Localised(ref field, 5); set; } = "";
    [Col(6)] public string reward { get; set; } = "";

    /// <summary>
    /// Both stay 0 until Parse has run, and also when upgrade_param holds fewer than two numbers.
    /// </summary>
    public int Upgrade_Cursor_Id { get; private set; }
    public int Upgrade_Cursor_Value { get; private set; }
    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(reward);

    public void Parse()
    {
        // A text of 2#5 sets colour 2 and five stops; further numbers are ignored.
        if (Utils.SplitInt(upgrade_param, '#') is [var colour, var stops, ..]) (Upgrade_Cursor_Id, Upgrade_Cursor_Value) = (colour, stops);
    }
}

public sealed class FishOprLevelConfigManager() : ConfigTable<int, FishOprLevelConfig, FishOprLevelConfigManager>("Fish/cfg_fish_opr_level")
{
    /// <summary>
    /// Finds a row by its exact pool and level; filled row by row, while Pool_Level_Map is built
    /// once at the end.
    /// </summary>
    readonly Dictionary<(int Pool, int Level), FishOprLevelConfig> _pool_level_map = [];

    /// <summary>The lowest level first.</summary>
    public Dictionary<int, List<FishOprLevelConfig>> Pool_Level_Map { get; private set; } = [];

    [Spare] public FishOprLevelConfig? GetLevelConfig(int pool_id, int level) => _pool_level_map.GetValueOrDefault((pool_id, level));

    /// <summary>
    /// Rows are sorted, so the first higher level is also the closest, and gaps do no harm: with
    /// levels 1, 2 and 4, level 2 leads to 4. Null means the top level or an unknown pool.
    /// </summary>
    public FishOprLevelConfig? GetNextLevelConfig(int pool_id, int level)
    {
        if (!Pool_Level_Map.TryGetValue(pool_id, out var rows)) return null;
        foreach (var row in rows)
            if (row.level > level) return row;
        return null;
    }

    [Spare] public bool IsPoolValid(int pool_id) => Pool_Level_Map.ContainsKey(pool_id);

    /// <summary>
    /// The last row is the highest because of the sorting, and a group has at least one row, so the
    /// index from the end holds. An unknown pool gives 0.
    /// </summary>
    [Spare] public int GetPoolMaxOprLevel(int pool_id) => Pool_Level_Map.GetValueOrDefault(pool_id)?[^1].level ?? 0;

    protected override void OnConfigLoaded(int key, FishOprLevelConfig row)
    {
        row.Parse();
        // Add throws when two rows share pool and level, so each pair has to be unique in the
        // table.
        _pool_level_map.Add((row.pool_id, row.level), row);
    }

    /// <summary>
    /// Sorting needs the complete set of rows, so this waits for the last one. Until then the map
    /// is empty.
    /// </summary>
    protected override void OnConfigAllLoaded() => Pool_Level_Map = ConfigMap.Values.GroupBy(x => x.pool_id).ToDictionary(x => x.Key, x => x.OrderBy(y => y.level).ToList());
}

public sealed class FishCursorConfig : ConfigRow<int, FishCursorConfig, FishCursorConfigManager>
{
    /// <summary>A <see cref="CursorColorType"/>.</summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public string desc { get; set; } = "";
    [Col(2)] public int not_hook { get; set; }
    [Col(3)] public int shake_off { get; set; }
    [Col(4)] public int weight { get; set; }
}

public sealed class FishCursorConfigManager() : ConfigTable<int, FishCursorConfig, FishCursorConfigManager>("Fish/cfg_fish_cursor")
{
    /// <summary>
    /// A copy made on the first read and shared by all callers.
    /// </summary>
    public List<FishCursorConfig> Cursor_List => field ??= [.. ConfigMap.Values];
}
