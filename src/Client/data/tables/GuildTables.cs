/*
 * Keeps the guild tables for levels, posts, tasks and welfare gifts, and the rewards of the social
 * centre. While rows load, the hooks work out what callers need later: the highest level, the
 * permission bits of a post and the parsed rewards of tasks and gifts. Permission checks go from
 * the table to the row of the role and then to its bits, so they depend on the hook having run.
 * The social rewards have no hook and are parsed on first read.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using Vantrel;

public sealed class GuildLevelConfig : ConfigRow<int, GuildLevelConfig, GuildLevelConfigManager>
{
    [Col(0)] public int level { get; set; }
    [Col(1)] public int max_member { get; set; }
    /// <summary>What it takes to come here from the level below.</summary>
    [Col(2)] public int exp { get; set; }
}

public sealed class GuildLevelConfigManager() : ConfigTable<int, GuildLevelConfig, GuildLevelConfigManager>("Guild/cfg_guild_level")
{
    /// <summary>
    /// The highest level loaded, which stops GetLevelProgressConfig from asking for a row past the
    /// end. With 10 levels, a guild at 4 gets row 5, and one at 10 gets row 10 again.
    /// </summary>
    int _max_level;

    /// <summary>The level that a guild works towards; at the top its own.</summary>
    [Spare] public GuildLevelConfig? GetLevelProgressConfig(int current_level) => GetConfig(current_level < _max_level ? current_level + 1 : current_level);

    protected override void OnConfigLoaded(int key, GuildLevelConfig row) => _max_level = Math.Max(_max_level, row.level);
}

/// <summary>A post in a guild.</summary>
public sealed class GuildRoleConfig : ConfigRow<int, GuildRoleConfig, GuildRoleConfigManager>
{
    [Col(0)] public int role { get; set; }
    /// <summary>The bits of <see cref="GuildPower"/>, written out.</summary>
    [Col(1)] public string power { get; set; } = "";
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public int quality { get; set; }

    /// <summary>
    /// Set from the text in power when the row loads. Until then it has no bits, and HasPower
    /// answers false to everything.
    /// </summary>
    public GuildPower Power { get; set; }

    /// <summary>Any of them.</summary>
    public bool HasPower(GuildPower check_power) => (Power & check_power) != 0;
}

public sealed class GuildRoleConfigManager() : ConfigTable<int, GuildRoleConfig, GuildRoleConfigManager>("Guild/cfg_guild_role")
{
    /// <summary>
    /// A role without a row has no powers. When check_power combines several bits, one match is
    /// enough; a caller that needs all of them must ask for each in turn.
    /// </summary>
    public bool CheckRoleHasPower(GuildRole role, GuildPower check_power) => GetConfig((int)role)?.HasPower(check_power) ?? false;

    /// <summary>
    /// Base 2 reads the text as binary digits with the lowest bit last: "101" becomes 5, which sets
    /// bits 1 and 4. A character other than 0 or 1 makes the conversion throw while the table
    /// loads.
    /// </summary>
    protected override void OnConfigLoaded(int key, GuildRoleConfig row) => row.Power = (GuildPower)Convert.ToInt32(row.power, 2);
}

public sealed class GuildTaskConfig : ConfigRow<int, GuildTaskConfig, GuildTaskConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>The target.</summary>
    [Col(1)] public int param { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    [Col(3)] public string desc { get => Localised(ref field, 3); set; } = "";
    /// <summary>Where Go leads; no button below 1.</summary>
    [Col(4)] public int nav_id { get; set; }
    [Col(5)] public int add_guild_exp { get; set; }

    /// <summary>
    /// A parsed reward is kept, but null is not: when Parse finds nothing, each read parses again.
    /// </summary>
    public ThingBase? Reward_Thing => field ??= ThingFactory.Parse(rewards);
    /// <summary>
    /// Differs from desc only in case: desc holds the pattern, this the finished text. The number
    /// goes in before Inflect runs, so that Inflect sees the whole sentence. The result is kept, so
    /// later changes to desc or param don't show.
    /// </summary>
    public string Desc => field ??= Lang.Inflect(desc.Replace("{param}", NumberText.Of(param)));
}

public sealed class GuildTaskConfigManager() : ConfigTable<int, GuildTaskConfig, GuildTaskConfigManager>("Guild/cfg_guild_task")
{
    /// <summary>
    /// The value is thrown away on purpose. Reading the property parses the reward during loading
    /// instead of when a window first shows it.
    /// </summary>
    protected override void OnConfigLoaded(int key, GuildTaskConfig row) => _ = row.Reward_Thing;
}

/// <summary>A gift that all members get for what one of them has done.</summary>
public sealed class GuildWelfareConfig : ConfigRow<int, GuildWelfareConfig, GuildWelfareConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="GuildWelfareType"/>.</summary>
    [Col(1)] public int type { get; set; }
    [Col(2)] public int param { get; set; }
    [Col(3)] public string rewards { get; set; } = "";
    /// <summary>A text key: each gift fills it in for itself.</summary>
    [Col(4)] public string desc { get; set; } = "";

    /// <summary>
    /// Parsed once; callers share the same list, so adding to it or sorting it would change the
    /// gift for everyone.
    /// </summary>
    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
}

public sealed class GuildWelfareConfigManager() : ConfigTable<int, GuildWelfareConfig, GuildWelfareConfigManager>("Guild/cfg_guild_welfare")
{
    /// <summary>
    /// Reads the list only to have it parsed and kept while the table loads.
    /// </summary>
    protected override void OnConfigLoaded(int key, GuildWelfareConfig row) => _ = row.Rewards;
}

/// <summary>What the social centre gives.</summary>
public sealed class SocialConfig : ConfigRow<int, SocialConfig, SocialConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string bind_rewards { get; set; } = "";
    [Col(2)] public string daily_share_rewards { get; set; } = "";
    [Col(3)] public string praise_rewards { get; set; } = "";

    /// <summary>
    /// This list and the two after it are parsed separately, each on its first read, so one that
    /// nobody shows costs nothing.
    /// </summary>
    public List<ThingBase> Bind_Reward_List => field ??= ThingFactory.ParseList(bind_rewards);
    public List<ThingBase> Daily_Share_Reward_List => field ??= ThingFactory.ParseList(daily_share_rewards);
    public List<ThingBase> Praise_Reward_List => field ??= ThingFactory.ParseList(praise_rewards);
}

public sealed class SocialConfigManager() : ConfigTable<int, SocialConfig, SocialConfigManager>("Social/cfg_social")
{
    /// <summary>
    /// The row is fixed at id 1. Without that row the result is null.
    /// </summary>
    public SocialConfig? GetFbConfig() => GetConfig(1);
}

/// <summary>What a help pays. The server alone reads it.</summary>
[Spare]
public sealed class GuildAwardConfig : ConfigRow<int, GuildAwardConfig, GuildAwardConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int trigger_type { get; set; }
    [Col(2)] public int param { get; set; }
    [Col(3)] public string reward { get; set; } = "";
}

[Spare]
public sealed class GuildAwardConfigManager() : ConfigTable<int, GuildAwardConfig, GuildAwardConfigManager>("Guild/cfg_guild_award");
