using Corvel;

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

    string IThingRow.name => Lang.Get(name);
    string IThingRow.intro => Lang.Get(description);
}

public sealed class HoardPassThingDetailConfigManager()
    : ConfigTable<int, HoardPassThingDetailConfig, HoardPassThingDetailConfigManager>("Festivity/Hoard/cfg_hoard_pass_thing_detail");

public sealed class FestivityCoinConfig : ConfigRow<int, FestivityCoinConfig, FestivityCoinConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sub_festivity_id { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public int quality { get; set; }
    [Col(5)] public string intro { get => Localised(ref field, 5); set; } = "";
}

public sealed class FestivityCoinConfigManager() : ConfigTable<int, FestivityCoinConfig, FestivityCoinConfigManager>("Festivity/cfg_festivity_coin");
