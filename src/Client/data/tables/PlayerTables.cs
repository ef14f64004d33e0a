using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ServerCommon;

public sealed class UserLevelConfig : ConfigRow<int, UserLevelConfig, UserLevelConfigManager>
{
    [Col(0)] public int level { get; set; }
    /// <summary>From the level below to this one.</summary>
    [Col(1)] public int need_exp { get; set; }
    [Col(2)] public int speed { get; set; }
    [Col(3)] public int hp { get; set; }
    [Col(4)] public int attack { get; set; }
    [Col(5)] public int defense { get; set; }
}

public sealed class UserLevelConfigManager() : ConfigTable<int, UserLevelConfig, UserLevelConfigManager>("cfg_user_level")
{
    public int Max_Level { get; set; }

    protected override void OnConfigLoaded(int key, UserLevelConfig row) => Max_Level = Math.Max(Max_Level, row.level);
}

/// <summary>
/// A title and what must be done for it. Conditions name titles in their turn, so everything about them is collected when it is
/// first read, not while the table loads.
/// </summary>
public sealed class TitleConfig : ConfigRow<int, TitleConfig, TitleConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon_name { get; set; } = "";
    [Col(3)] public int quality { get; set; }
    /// <summary>Ids of conditions, joined by "|".</summary>
    [Col(4)] public string condition { get; set; } = "";
    /// <summary>One item for each condition, in the same order.</summary>
    [Col(5)] public string get_reward { get; set; } = "";
    /// <summary>The hero does not grow past this level before he wins the next title.</summary>
    [Col(6)] public int user_level { get; set; }
    /// <summary>What sold equipment brings on top, in hundredths.</summary>
    [Col(7)] public int equip_sell_factor { get; set; }
    /// <summary>One link for each condition, joined by "#".</summary>
    [Col(8)] public string navigation { get; set; } = "";
    [Col(9)] public int speed { get; set; }
    [Col(10)] public int attack { get; set; }
    [Col(11)] public int defense { get; set; }
    [Col(12)] public int hp { get; set; }
    [Col(13)] public int special_effect { get; set; }
    [Col(14)] public int suck_blood { get; set; }
    [Col(15)] public int hit_back { get; set; }
    [Col(16)] public int double_hit { get; set; }
    [Col(17)] public int dodge { get; set; }
    [Col(18)] public int crit { get; set; }
    [Col(19)] public int stun { get; set; }
    [Col(20)] public int ignore_suck_blood { get; set; }
    [Col(21)] public int ignore_hit_back { get; set; }
    [Col(22)] public int ignore_double_hit { get; set; }
    [Col(23)] public int ignore_dodge { get; set; }
    [Col(24)] public int ignore_crit { get; set; }
    [Col(25)] public int ignore_stun { get; set; }

    /// <summary>By id.</summary>
    public List<ConditionCheckConfig> Title_Condition_Cfgs =>
        field ??= [.. Conditions.Select(x => ConditionCheckConfig.Get(x.Key)).OfType<ConditionCheckConfig>().OrderBy(x => x.id)];

    public List<ThingBase> Title_Rewards { get => field ??= ThingFactory.ParseList(get_reward); set; }

    public OrderedDictionary<GameProperty, int> Title_Addition => field ??= new()
    {
        [GameProperty.SPEED] = speed,
        [GameProperty.HP] = hp,
        [GameProperty.ATTACK] = attack,
        [GameProperty.DEFENSE] = defense,
        [GameProperty.SUCK_BLOOD] = suck_blood,
        [GameProperty.HIT_BACK] = hit_back,
        [GameProperty.CONTINUES_HIT] = double_hit,
        [GameProperty.DODGE] = dodge,
        [GameProperty.CRIT] = crit,
        [GameProperty.STUN] = stun,
        [GameProperty.IGNORE_SUCK_BLOOD] = ignore_suck_blood,
        [GameProperty.IGNORE_HIT_BACK] = ignore_hit_back,
        [GameProperty.IGNORE_CONTINUES_HIT] = ignore_double_hit,
        [GameProperty.IGNORE_DODGE] = ignore_dodge,
        [GameProperty.IGNORE_CRIT] = ignore_crit,
        [GameProperty.IGNORE_STUN] = ignore_stun,
    };

    /// <summary>Condition ids and their places in the text: rewards and links go by place, also behind a part that is no number.</summary>
    Dictionary<int, int> Conditions => field ??= PlacesOf(condition);

    List<int> Links => field ??= Utils.SplitInt(navigation, '#');

    public ThingBase? GetConditionReward(int condition_id) =>
        ConditionCheckConfig.Get(condition_id) is not null && Conditions.TryGetValue(condition_id, out var place) ? Title_Rewards.ElementAtOrDefault(place) : null;

    /// <summary>0 when the condition has none.</summary>
    public int GetConditionNavigation(int condition_id) => Conditions.TryGetValue(condition_id, out var place) ? Links.ElementAtOrDefault(place) : 0;

    public int GetProperty(GameProperty property) => Title_Addition.TryGetValue(property, out var value) ? value : 0;

    [Spare] public float GetEquipSellFactor() => equip_sell_factor / GameConst.TITLE_EQUIP_SELL_FACTOR_SCALE;

    static Dictionary<int, int> PlacesOf(string condition)
    {
        var places = new Dictionary<int, int>();
        var parts = condition.Split('|');
        for (var i = 0; i < parts.Length; i++)
            if (int.TryParse(parts[i], CultureInfo.InvariantCulture, out var id)) places[id] = i;
        return places;
    }
}

public sealed class TitleConfigManager() : ConfigTable<int, TitleConfig, TitleConfigManager>("cfg_title")
{
    /// <summary>By id.</summary>
    public List<TitleConfig> All_Cfgs { get; } = [];
    public int Max_title { get; private set; }

    /// <summary>0 when there are no titles.</summary>
    [Spare] public int GetFirstTitle() => All_Cfgs is [var first, ..] ? first.id : 0;

    /// <param name="title_id">The present title and one.</param>
    [Spare] public TitleConfig? GetNextTitle(int title_id) => GetConfig(title_id);

    protected override void OnConfigAllLoaded()
    {
        All_Cfgs.AddRange(ConfigMap.Values.OrderBy(x => x.id));
        Max_title = All_Cfgs is [.., var last] ? last.id : 0;
    }
}

/// <summary>A step of the line of tasks that leads through the game.</summary>
public sealed class MainTaskConfig : ConfigRow<int, MainTaskConfig, MainTaskConfigManager>
{
    [Col(0)] public int task_id { get; set; }
    /// <summary>Its place in the line.</summary>
    [Col(1)] public int count_id { get; set; }
    /// <summary>A <see cref="MainTaskType"/>.</summary>
    [Col(2)] public int task_type { get; set; }
    [Col(3)] public long target_param1 { get; set; }
    [Col(4)] public int target_param2 { get; set; }
    /// <summary>1: counted from the player's first day on, not from the start of the task.</summary>
    [Col(5)] public int target_is_total { get; set; }
    [Col(6)] public string task_rewards { get; set; } = "";
    /// <summary>Name of the function whose button the task points at, or nothing.</summary>
    [Col(7)] public string function_cursor { get; set; } = "";
    [Col(8)] public string description { get; set; } = "";

    public FunctionType Function_Cursor => EnumUtils.SafeParse<FunctionType>(function_cursor);

    List<ThingBase> Rewards => field ??= ThingFactory.ParseList(task_rewards);

    public List<ThingBase> GetRewards() => Rewards;
}

public sealed class MainTaskConfigManager() : ConfigTable<int, MainTaskConfig, MainTaskConfigManager>("cfg_main_task")
{
    int _the_last_task_id;

    public int GetLastTaskId() => _the_last_task_id;

    /// <summary>Both tasks counted; -1 when one of them does not exist.</summary>
    public int GetNeedCompleteTaskCount(int current_task, int target_task) =>
        GetConfig(current_task) is { } current && GetConfig(target_task) is { } target ? target.count_id - current.count_id + 1 : -1;

    protected override void OnConfigLoaded(int key, MainTaskConfig row)
    {
        _ = row.GetRewards();
        _the_last_task_id = Math.Max(_the_last_task_id, row.task_id);
    }
}

/// <summary>How a language shortens large numbers.</summary>
public sealed class FightPowerFormatConfig : ConfigRow<string, FightPowerFormatConfig, FightPowerFormatConfigManager>
{
    [Col(0)] public string language { get; set; } = "";
    [Col(1)] public string name { get; set; } = "";
    /// <summary>Digits that one step takes away.</summary>
    [Col(2)] public int unit { get; set; }
    /// <summary>What stands behind the number after one step, two steps and so on, joined by "#".</summary>
    [Col(3)] public string unit_name { get; set; } = "";
    /// <summary>2: a comma parts the decimals, else a point.</summary>
    [Col(4)] public int symbol { get; set; }

    public string[] Unit_Name_List => field ??= unit_name.Split('#');

    /// <summary>Empty outside the list.</summary>
    public string GetUnitNameWithIndex(int index) => Unit_Name_List.ElementAtOrDefault(index) ?? "";

    public int GetUnitValue() => (int)MathF.Pow(10, unit);

    public string GetSymbol() => symbol == 2 ? "," : ".";

    public string FixSymbol(string text) => text.Replace(".", GetSymbol());
}

public sealed class FightPowerFormatConfigManager() : ConfigTable<string, FightPowerFormatConfig, FightPowerFormatConfigManager>("cfg_fight_power_format");
