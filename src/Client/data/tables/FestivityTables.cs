/*
 * Gives typed rows for the festival tables: festivals and their stalls, hoard days with awards,
 * hoard passes, festival coins, and challenges with their unlock conditions. A row class maps
 * columns to properties, and the manager class beside it names the table that fills them. Hoard
 * rows also turn their award texts into things while loading, through OnConfigLoaded. The hoard
 * and coin managers group their rows by sub_festivity_id on the first lookup and keep the result,
 * so the first call must come after the table is complete.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Vantrel;

public sealed class FestivityConfig : ConfigRow<int, FestivityConfig, FestivityConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Localised gets the stored text by reference together with the column number, so the 1 must
    /// change along with the Col index.
    /// </summary>
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public int start_type { get; set; }
}

public sealed class FestivityConfigManager() : ConfigTable<int, FestivityConfig, FestivityConfigManager>("Festivity/cfg_festivity");

/// <summary>A stall of a festival.</summary>
public sealed class SubFestivityConfig : ConfigRow<int, SubFestivityConfig, SubFestivityConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int type { get; set; }
    [Col(3)] public string icon { get; set; } = "";

    /// <summary>
    /// A plain cast without a check: a number that the enum does not define gives an unnamed value
    /// and no exception, so a switch on it needs a default case.
    /// </summary>
    public ServerCommon.FestivityType Kind => (ServerCommon.FestivityType)type;
}

public sealed class SubFestivityConfigManager() : ConfigTable<int, SubFestivityConfig, SubFestivityConfigManager>("Festivity/cfg_sub_festivity");

/// <summary>A day of a hoard.</summary>
public sealed class HoardConfig : ConfigRow<int, HoardConfig, HoardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
    [Col(2)] public int day { get; set; }
    [Col(3)] public string free_award { get; set; } = "";
    [Col(4)] public string silver_award { get; set; } = "";
    [Col(5)] public string gold_award { get; set; } = "";

    /// <summary>
    /// Null until Load has run, and possibly after it, since the type allows for an award that
    /// yields no thing.
    /// </summary>
    public ThingBase? Free_Award { get; private set; }
    public ThingBase? Silver_Award { get; private set; }
    public ThingBase? Gold_Award { get; private set; }

    /// <summary>
    /// Fills the three awards in one go from their texts. The table's OnConfigLoaded calls it, so
    /// nobody else has to before reading them.
    /// </summary>
    public void Load() => (Free_Award, Silver_Award, Gold_Award) = (ThingFactory.Parse(free_award), ThingFactory.Parse(silver_award), ThingFactory.Parse(gold_award));
}

public sealed class HoardConfigManager() : ConfigTable<int, HoardConfig, HoardConfigManager>("Festivity/Hoard/cfg_hoard")
{
    /// <summary>
    /// Null until the first lookup. It is built once and not refreshed, so rows added to ConfigMap
    /// afterwards would not show up here.
    /// </summary>
    Dictionary<int, List<HoardConfig>>? _hoard_list_dic;

    /// <summary>
    /// Groups all rows on the first call and only looks up after that. With rows for stalls 7, 7
    /// and 9, asking for 7 gives two rows and asking for 8 gives null. The rows keep the order of
    /// ConfigMap and are not sorted by day. The list is the cached one itself, so a caller that
    /// changes it changes it for everybody.
    /// </summary>
    public List<HoardConfig>? GetHoardConfigList(int sub_festivity_id) =>
        (_hoard_list_dic ??= ConfigMap.Values.GroupBy(x => x.sub_festivity_id).ToDictionary(x => x.Key, x => x.ToList())).GetValueOrDefault(sub_festivity_id);

    protected override void OnConfigLoaded(int key, HoardConfig row) => row.Load();
}

/// <summary>A pass for the hoard of a festival. Name and description are text keys.</summary>
public sealed class HoardPassThingDetailConfig : ConfigRow<int, HoardPassThingDetailConfig, HoardPassThingDetailConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
    [Col(2)] public int type { get; set; }
    [Col(3)] public string name { get; set; } = "";
    [Col(4)] public int quality { get; set; }
    [Col(5)] public string icon { get; set; } = "";
    [Col(6)] public string description { get; set; } = "";

    /// <summary>
    /// Seen as an IThingRow the name is translated text, while the public name on the row stays the
    /// raw key. Which one a caller gets depends on the type of its variable.
    /// </summary>
    string IThingRow.name => Lang.Get(name);
    string IThingRow.intro => Lang.Get(description);
}

public sealed class HoardPassThingDetailConfigManager()
    : ConfigTable<int, HoardPassThingDetailConfig, HoardPassThingDetailConfigManager>("Festivity/Hoard/cfg_hoard_pass_thing_detail");

/// <summary>
/// Meets IThingRow with its public properties, so name and intro are localised however the row is
/// reached, unlike in the pass rows above.
/// </summary>
public sealed class FestivityCoinConfig : ConfigRow<int, FestivityCoinConfig, FestivityCoinConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public int quality { get; set; }
    [Col(5)] public string intro { get => Localised(ref field, 5); set; } = "";
}

public sealed class FestivityCoinConfigManager() : ConfigTable<int, FestivityCoinConfig, FestivityCoinConfigManager>("Festivity/cfg_festivity_coin")
{
    /// <summary>
    /// Holds coin ids and not rows; filled by the first lookup and kept.
    /// </summary>
    Dictionary<int, List<int>>? _festivity_coin_dictionary;

    /// <summary>
    /// Coins 31 and 32 of stall 7 give the list 31, 32 for 7. A stall without coins gives null and
    /// not an empty list, so callers have to check.
    /// </summary>
    public List<int>? GetFestivityCoinIdListBySubFestivityId(int sub_festivity_id) =>
        (_festivity_coin_dictionary ??= ConfigMap.Values.GroupBy(x => x.sub_festivity_id).ToDictionary(x => x.Key, x => x.Select(coin => coin.id).ToList()))
        .GetValueOrDefault(sub_festivity_id);
}

public sealed class ActivityChallengeConfig : ConfigRow<int, ActivityChallengeConfig, ActivityChallengeConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";
    [Col(2)] public int unlock_id { get; set; }

    /// <summary>
    /// Looked up anew on each read and not kept in the row; null has to be expected when unlock_id
    /// matches no condition.
    /// </summary>
    public ActivityChallengeUnlockConfig? Condition => ActivityChallengeUnlockConfig.Get(unlock_id);
}

public sealed class ActivityChallengeConfigManager()
    : ConfigTable<int, ActivityChallengeConfig, ActivityChallengeConfigManager>("Festivity/ActivityChallenge/cfg_activity_challenge");

/// <summary>
/// Adds nothing to the shared condition row. It exists as a type of its own because the generic
/// base ties each kind of row to one manager, and so to one table.
/// </summary>
public sealed class ActivityChallengeUnlockConfig : TaskConditionConfig<ActivityChallengeUnlockConfig, ActivityChallengeUnlockConfigManager>;

public sealed class ActivityChallengeUnlockConfigManager()
    : TaskConditionTable<ActivityChallengeUnlockConfig, ActivityChallengeUnlockConfigManager>("Festivity/ActivityChallenge/cfg_activity_challenge_unlock");

/// <summary>A step of the title path.</summary>
public sealed class NewActivityChallengeConfig : ConfigRow<int, NewActivityChallengeConfig, NewActivityChallengeConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";
    [Col(2)] public int unlock_id { get; set; }
}

public sealed class NewActivityChallengeConfigManager()
    : ConfigTable<int, NewActivityChallengeConfig, NewActivityChallengeConfigManager>("Festivity/NewActivityChallenge/cfg_new_activity_challenge");

public sealed class NewActivityChallengeUnlockConfig : TaskConditionConfig<NewActivityChallengeUnlockConfig, NewActivityChallengeUnlockConfigManager>
{
    /// <summary>
    /// Replaces the wording of the base class: the text comes from the shared condition check,
    /// chosen by check_type, with des and the numbers handed on. ActivityChallengeUnlockConfig
    /// keeps the base wording.
    /// </summary>
    protected override string Describe(List<int> numbers) => ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, des, numbers);
}

public sealed class NewActivityChallengeUnlockConfigManager()
    : TaskConditionTable<NewActivityChallengeUnlockConfig, NewActivityChallengeUnlockConfigManager>("Festivity/NewActivityChallenge/cfg_new_activity_challenge_unlock");
