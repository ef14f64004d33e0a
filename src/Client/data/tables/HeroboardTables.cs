/*
 * Keeps the ladder of the hero board and the prizes for places on it. The section table turns a
 * score into a section and works out the points for a win. The two prize tables share a generic
 * pair of base classes, which finds the band for a place, and add only their path and extra
 * columns. Both kinds of search take the first row that fits, so they rely on the rows coming in
 * ascending order of score or rank.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Vantrel;

public sealed class HeroboardSectionConfig : ConfigRow<int, HeroboardSectionConfig, HeroboardSectionConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string des { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public int star_num { get; set; }
    [Col(4)] public string _rise_reward { get; set; } = "";
    [Col(5)] public string _day_reward { get; set; } = "";
    /// <summary>
    /// The score at which this section begins; a score equal to it is already inside.
    /// </summary>
    [Col(6)] public int upgrade_score { get; set; }
    [Col(7)] public int win_score { get; set; }
    /// <summary>
    /// Added to win_score against a higher section and taken off against a lower one. With 20 and 5
    /// in the opponent's row, a win gives 25, 20 or 15 for a higher, equal or lower opponent. An
    /// opponent's section without a row gives 0.
    /// </summary>
    [Col(8)] public int correct { get; set; }

    /// <summary>The name with its stars.</summary>
    public string Des => des.Replace("{star}", NumberText.Of(star_num));

    public List<ThingBase> RiseReward => field ??= ThingFactory.ParseList(_rise_reward);
    [Spare] public List<ThingBase> DayReward => field ??= ThingFactory.ParseList(_day_reward);
}

public sealed class HeroboardSectionConfigManager() : ConfigTable<int, HeroboardSectionConfig, HeroboardSectionConfigManager>("Heroboard/cfg_heroboard_section")
{
    /// <summary>The points for beating somebody of the other section: more when it is the higher one.</summary>
    public int GetWinScore(int self_section, int other_section) =>
        HeroboardSectionConfig.Get(other_section) is { } row ? row.win_score + other_section.CompareTo(self_section) * row.correct : 0;

    /// <summary>
    /// Takes the first section that begins above the score and steps back one id, so ids must be
    /// consecutive. With sections 1, 2, 3 beginning at 0, 100, 200, a score of 150 finds 3 and
    /// returns 2. At 250 nothing is found, and the highest id, 3, is returned; an empty table gives
    /// 0.
    /// </summary>
    public int GetIdByScore(int score) => ConfigMap.Values.FirstOrDefault(x => x.upgrade_score > score)?.id - 1 ?? ConfigMap.Keys.DefaultIfEmpty().Max();

    /// <summary>
    /// All sections reached so far, not just the current one. The query runs anew on each
    /// enumeration.
    /// </summary>
    public IEnumerable<int> GetCanRewardSection(int score) => ConfigMap.Values.Where(x => x.upgrade_score <= score).Select(x => x.id);
}

/// <summary>A band of places, which ends with its own rank.</summary>
public abstract class HeroboardRewardConfig<TRow, TTable> : ConfigRow<int, TRow, TTable>
    where TRow : HeroboardRewardConfig<TRow, TTable>, new() where TTable : HeroboardRewardConfigManager<TRow, TTable>, new()
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string _reward { get; set; } = "";

    public List<ThingBase> Reward => field ??= ThingFactory.ParseList(_reward);
}

/// <summary>
/// With bands ending at 1, 3 and 10, place 2 gets the prize of band 3 and place 50 that of band 10.
/// Only an empty table gives null.
/// </summary>
public abstract class HeroboardRewardConfigManager<TRow, TTable>(string cfg_path) : ConfigTable<int, TRow, TTable>(cfg_path)
    where TRow : HeroboardRewardConfig<TRow, TTable>, new() where TTable : HeroboardRewardConfigManager<TRow, TTable>, new()
{
    /// <summary>Whom no band takes gets the prize of the last one.</summary>
    public List<ThingBase>? GetRewardByRank(int rank) => (ConfigMap.Values.FirstOrDefault(x => x.rank >= rank) ?? ConfigMap.Values.MaxBy(x => x.rank))?.Reward;
}

[Spare]
public sealed class HeroboardFightRewardConfig : HeroboardRewardConfig<HeroboardFightRewardConfig, HeroboardFightRewardConfigManager>;

[Spare]
public sealed class HeroboardFightRewardConfigManager()
    : HeroboardRewardConfigManager<HeroboardFightRewardConfig, HeroboardFightRewardConfigManager>("Heroboard/cfg_heroboard_fight_reward");

public sealed class HeroboardRankRewardConfig : HeroboardRewardConfig<HeroboardRankRewardConfig, HeroboardRankRewardConfigManager>
{
    /// <summary>
    /// Column 2 follows the two that the base class declares. GetRewardByRank returns the inherited
    /// Reward, so this prize has to be read from the row.
    /// </summary>
    [Col(2)] public string daily_rank_reward { get; set; } = "";

    public List<ThingBase> Daily_Reward => field ??= ThingFactory.ParseList(daily_rank_reward);
}

public sealed class HeroboardRankRewardConfigManager()
    : HeroboardRewardConfigManager<HeroboardRankRewardConfig, HeroboardRankRewardConfigManager>("Heroboard/cfg_heroboard_rank_reward");
