using Corvel;

/// <summary>Row 0 is the plain hook.</summary>
public sealed class FishBaitConfig : ConfigRow<int, FishBaitConfig, FishBaitConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int quality { get; set; }
    /// <summary>In ten-thousandths.</summary>
    [Col(3)] public int rand_weight_effect { get; set; }
    [Col(4)] public string icon { get; set; } = "";
    /// <summary>Type of fish and bonus joined by "#", several of them by "|".</summary>
    [Col(5)] public string body_add_value { get; set; } = "";
    [Col(6)] public string food_add_value { get; set; } = "";
    [Col(7)] public string water_temperature_add_value { get; set; } = "";
    [Col(8)] public int add_fish_weight { get; set; }
    [Col(9)] public string desc { get => Localised(ref field, 9); set; } = "";

    string IThingRow.intro => desc;
}

public sealed class FishBaitConfigManager() : ConfigTable<int, FishBaitConfig, FishBaitConfigManager>("Fish/cfg_fish_bait");
