using Corvel;

/// <summary>A leaderboard, by its <see cref="ServerCommon.RankEntryType"/>.</summary>
public sealed class RankEntryConfig : ConfigRow<int, RankEntryConfig, RankEntryConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    /// <summary>The score goes into "{param}".</summary>
    [Col(2)] public string progress_desc { get => Localised(ref field, 2); set; } = "";
    /// <summary>In the main atlas, or empty.</summary>
    [Col(3)] public string progress_icon { get; set; } = "";
}

public sealed class RankEntryConfigManager() : ConfigTable<int, RankEntryConfig, RankEntryConfigManager>("Rank/cfg_rank_entry");
