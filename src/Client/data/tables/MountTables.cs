using Corvel;

public sealed class MountConfig : ConfigRow<int, MountConfig, MountConfigManager>, IThingRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    /// <summary>Not 0: comes from somewhere else than the book.</summary>
    [Col(2)] public int cant_request_unlock { get; set; }
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public string icon_big { get; set; } = "";
    [Col(5)] public int quality { get; set; }
    [Col(6)] public int unlock_id { get; set; }
    [Col(7)] public string unlock_cost_thing { get; set; } = "";
    [Col(8)] public int crit { get; set; }
    [Col(9)] public int dodge { get; set; }
    [Col(10)] public int continues_hit { get; set; }
    [Col(11)] public int hit_back { get; set; }
    [Col(12)] public int stun { get; set; }
    [Col(13)] public int suck_blood { get; set; }

    string IThingRow.intro => name;
}

public sealed class MountConfigManager() : ConfigTable<int, MountConfig, MountConfigManager>("Mount/cfg_mount");
