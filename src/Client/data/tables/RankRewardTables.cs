using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>A row of a table of prizes by place. Its band begins behind the row before it, and ends with its own rank.</summary>
public interface IRankReward
{
    int rank { get; }

    List<ThingBase> GetThings();
}

public abstract class RankRewardConfig<TRow, TTable> : ConfigRow<int, TRow, TTable>, IRankReward
    where TRow : RankRewardConfig<TRow, TTable>, new() where TTable : RankRewardConfigManager<TRow, TTable>, new()
{
    List<ThingBase>? _thing_list;

    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";

    public List<ThingBase> GetThings() => _thing_list ??= ThingFactory.ParseList(reward);
}

public abstract class RankRewardConfigManager<TRow, TTable>(string cfg_path) : ConfigTable<int, TRow, TTable>(cfg_path)
    where TRow : RankRewardConfig<TRow, TTable>, new() where TTable : RankRewardConfigManager<TRow, TTable>, new()
{
    const int LAST_LOOKED_UP = 299;

    /// <summary>In the order of the file.</summary>
    public IReadOnlyList<IRankReward> Bands => [.. ConfigMap.Values];

    /// <summary>Whom no band takes gets the prize of the last one.</summary>
    public virtual List<ThingBase>? GetRewardsByRank(int rank) =>
        ((rank <= LAST_LOOKED_UP ? RankBands.Find(ConfigMap.Values, rank, x => x.rank) : null) ?? ConfigMap.Values.MaxBy(x => x.rank))?.GetThings();
}
