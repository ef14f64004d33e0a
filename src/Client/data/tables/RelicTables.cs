using Corvel;

public sealed class RelicInfoConfig : ConfigRow<int, RelicInfoConfig, RelicInfoConfigManager>, IThingRow
{
    [Col(0)] public int relic_id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int skill { get; set; }
    [Col(3)] public int quality { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    /// <summary>Above 0: helps its owner's side, else it hinders the other.</summary>
    [Col(5)] public int increase { get; set; }
    [Col(6)] public int property_id { get; set; }
    [Col(7)] public int attack { get; set; }
    [Col(8)] public int defense { get; set; }
    [Col(9)] public int hp { get; set; }
    [Col(10)] public int speed { get; set; }
    [Col(11)] public int sort_weight { get; set; }

    string IThingRow.intro => "";
}

public sealed class RelicInfoConfigManager() : ConfigTable<int, RelicInfoConfig, RelicInfoConfigManager>("cfg_relic_info");
