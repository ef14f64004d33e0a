/*
 * Holds one leaderboard entry and words its score, for list rows and podium alike.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <param name="Rank">From 1; 0 for somebody who is not on the list.</param>
public sealed record RankUser(RankEntryType Rank_Type, int Rank, string Uid, string Name, int Level, long Score, long Fight_Power)
{
    public RankEntryConfig? Config => RankEntryConfig.Get((int)Rank_Type);

    /// <summary>
    /// The board decides how Score is written, as it means something else on each. Without a config
    /// row the text is empty.
    /// </summary>
    public string GetRankInfo() => Config?.progress_desc.Replace("{param}", Rank_Type switch
    {
        RankEntryType.FIGHT_POWER => FightPowerUtil.FormatFightPower(Score, 2, false),
        RankEntryType.ADVENTURE => $"{Score}", // a stage's number, not an amount
        _ => NumberText.Of(Score),
    }) ?? "";
}

/// <summary>
/// Pairs an entry with its look for the podium, and leaves text and icon to the entry.
/// </summary>
public sealed class RankUserProvider(RankUser user, MsgProvideRankData look) : PodiumHero(user.Uid, user.Name, user.Level, user.Rank, look)
{
    public override string GetRankInfo() => user.GetRankInfo();
    public override string GetProgressIcon() => user.Config?.progress_icon ?? "";
}
