using Corvel;

public sealed class FarmResourceConfig : ConfigRow<int, FarmResourceConfig, FarmResourceConfigManager>, IThingRow
{
    /// <summary>A <see cref="Vantrel.FarmResourceType"/>.</summary>
    [Col(0)] public int resource_type { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string intro { get => Localised(ref field, 4); set; } = "";
    /// <summary>Links joined by "#".</summary>
    [Col(5)] public string navigation { get; set; } = "";
}

public sealed class FarmResourceConfigManager() : ConfigTable<int, FarmResourceConfig, FarmResourceConfigManager>("cfg_farm_resource");
