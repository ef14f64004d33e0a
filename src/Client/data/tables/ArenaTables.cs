using System.Collections.Generic;
using System.Linq;
using Vantrel;

/// <summary>A table whose last band is the end of a group: behind it there is nothing to win.</summary>
public abstract class ArenaRewardConfigManager<TRow, TTable>(string cfg_path) : RankRewardConfigManager<TRow, TTable>(cfg_path)
    where TRow : RankRewardConfig<TRow, TTable>, new() where TTable : ArenaRewardConfigManager<TRow, TTable>, new()
{
    public override List<ThingBase>? GetRewardsByRank(int rank) => ConfigMap.Values.FirstOrDefault(x => x.rank >= rank)?.GetThings();
}

/// <summary>What a win pays, by the place of the beaten.</summary>
public sealed class ArenaFightRewardConfig : RankRewardConfig<ArenaFightRewardConfig, ArenaFightRewardConfigManager>;

public sealed class ArenaFightRewardConfigManager() : ArenaRewardConfigManager<ArenaFightRewardConfig, ArenaFightRewardConfigManager>("cfg_arena_fight_reward");

public sealed class ArenaRankRewardConfig : RankRewardConfig<ArenaRankRewardConfig, ArenaRankRewardConfigManager>;

public sealed class ArenaRankRewardConfigManager() : ArenaRewardConfigManager<ArenaRankRewardConfig, ArenaRankRewardConfigManager>("cfg_arena_rank_reward");

public sealed class ArenaDailyRankRewardConfig : RankRewardConfig<ArenaDailyRankRewardConfig, ArenaDailyRankRewardConfigManager>;

public sealed class ArenaDailyRankRewardConfigManager()
    : RankRewardConfigManager<ArenaDailyRankRewardConfig, ArenaDailyRankRewardConfigManager>("DailyRank/cfg_arena_daily_rank_reward");
