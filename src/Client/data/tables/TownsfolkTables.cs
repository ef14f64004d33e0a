using System.Linq;
using Corvel;

/// <summary>Somebody whom the server plays. No player may take his name.</summary>
public sealed class TownsfolkConfig : ConfigRow<int, TownsfolkConfig, TownsfolkConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public string face { get; set; } = "";
}

public sealed class TownsfolkConfigManager() : ConfigTable<int, TownsfolkConfig, TownsfolkConfigManager>("cfg_townsfolk")
{
    /// <summary>The number of a portrait; empty for a player, who has the usual one.</summary>
    public string GetFace(string name) => TownsfolkConfig.ConfigMap.Values.FirstOrDefault(x => x.name == name)?.face ?? "";
}
