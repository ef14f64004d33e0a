/*
 * Two config tables: how many members each guild level holds and what it costs, and which powers
 * each role has.
 */
using System;
using Corvel;
using ServerCommon;

namespace Server;

[Table("Guild/cfg_guild_level")]
sealed class GuildLevelRow : Row<GuildLevelRow>
{
    [Col(1)] public int max_member { get; set; }
    /// <summary>What it takes to come here from the level below.</summary>
    [Col(2)] public int exp { get; set; }
}

[Table("Guild/cfg_guild_role")]
sealed class GuildRoleRow : Row<GuildRoleRow>
{
    [Col(1)] public string power { get; set; } = "";

    /// <summary>
    /// The text is read as binary: "110" is 6, which shares a bit with 2 or 4. A role without a row
    /// is allowed nothing.
    /// </summary>
    public static bool Allows(GuildRole role, GuildPower power) => Find((int)role) is { } row && ((GuildPower)Convert.ToInt32(row.power, 2) & power) != 0;
}
