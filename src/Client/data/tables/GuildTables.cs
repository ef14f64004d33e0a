using Corvel;

// AWAITS(guild): its rows, and the rights of a post
/// <summary>A post in a guild.</summary>
public sealed class GuildRoleConfig : ConfigRow<int, GuildRoleConfig, GuildRoleConfigManager>
{
    [Col(0)] public int role { get; set; }
    [Col(1)] public string power { get; set; } = "";
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public int quality { get; set; }
}

public sealed class GuildRoleConfigManager() : ConfigTable<int, GuildRoleConfig, GuildRoleConfigManager>("Guild/cfg_guild_role");
