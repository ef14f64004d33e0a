/*
 * Turns the server's board messages into rows and keeps the running season's list and the rivals
 * on offer. HeroboardRankUser.Unpack is the shared step: it sorts by place and brings the player's
 * own row up to date. HeroboardRank decides whether its list is fresh enough to show or has to be
 * fetched first. The fight log is not kept; it is fetched on each request and handed straight to
 * its dialog.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>
/// A row from GenerateSelf has an empty Face and a Fight_Power of 0, so a reader of these rows must
/// allow for both.
/// </summary>
public sealed record HeroboardRankUser(string Uid, string Face, string Name, int Level, int Section, int Score, int Rank, long Fight_Power)
{
    public bool IsOwn => Uid == User.Instance.Uid;

    /// <summary>By place. The player's own row is as he is now.</summary>
    public static List<HeroboardRankUser> Unpack(List<MsgHeroboardRankUser>? rows) =>
    [
        .. (rows ?? []).OrderBy(x => x.rank)
            .Select(x => new HeroboardRankUser(x.uid, x.face, x.name, x.level, x.section, x.score, x.rank, x.fight_power))
            .Select(x => x.IsOwn ? x with { Name = User.Instance.Name, Fight_Power = User.Instance.Fight_Power } : x),
    ];

    /// <summary>For a player whom the list does not reach.</summary>
    public static HeroboardRankUser GenerateSelf(int score, int rank) =>
        new(User.Instance.Uid, "", User.Instance.Name, User.Instance.Level, HeroboardSectionConfig.Manager.GetIdByScore(score), score, rank, 0);
}

/// <param name="Win">The attacker has won.</param>
public sealed record HeroboardRankLog(
    string Attacker_Uid, string Attacker_Name, int Attacker_Rank, string Defender_Uid, string Defender_Name, int Defender_Rank,
    int Time, bool Win, int Add_Score, int Reduce_Score);

/// <summary>The list of the running season, and the player's place on it.</summary>
public sealed class HeroboardRank
{
    /// <summary>
    /// The time of the last Unpack, set even when the message was null. It is what ShowRank tests
    /// for freshness.
    /// </summary>
    int _last_refresh_time;

    public List<HeroboardRankUser> Rank_List { get; private set; } = [];

    /// <summary>0 without one.</summary>
    public int My_Rank { get; set; }

    public void Unpack(MsgHeroboardRank? msg)
    {
        (Rank_List, _last_refresh_time) = (HeroboardRankUser.Unpack(msg?.rank_list), TimeUtil.Now);
        // The player's own row decides. Without one the former rank stays: at 120, a list that
        // lacks him leaves 120 and does not fall to 0.
        My_Rank = Rank_List.Find(x => x.IsOwn)?.Rank ?? My_Rank;
    }

    public void ShowRank()
    {
        if (WeekRank.IsFresh(_last_refresh_time)) PopUpManager.Instance.LeadTo(HeroBoardRankUIDialog.Instance);
        else GameService.PostOnce<MsgHeroboardRank>(ServerApi.SERVER_API_HEROBOARD_VIEW_RANK, null, msg =>
        {
            // Stamps the refresh time, on which the second ShowRank relies. Without the stamp that
            // call would find the list as old as before and ask the server again.
            Unpack(msg);
            ShowRank();
        });
    }

    public void ViewRankLog() => GameService.PostOnce<MsgHeroboardRankLogs>(
        ServerApi.SERVER_API_HEROBOARD_VIEW_RANK_LOG, new() { ["has_reward"] = false }, OnViewRankLog, HeroboardManager.OnHeroboardIsClosed);

    /// <summary>
    /// Newest fight first. ToList gives the dialog a finished list instead of a query that would
    /// run at each reading.
    /// </summary>
    static void OnViewRankLog(MsgHeroboardRankLogs msg) => PopUpManager.Instance.LeadTo(HeroBoardLogUIDialog.Instance, msg.log_list
        .OrderByDescending(x => x.time)
        .Select(x => new HeroboardRankLog(
            x.attacker_uid, x.attacker_name, x.attacker_rank, x.defender_uid, x.defender_name, x.defender_rank, x.time, x.win, x.add_score, x.reduce_score))
        .ToList());
}

/// <summary>Those whom the server offers for the next fight.</summary>
public sealed class HeroboardRivals
{
    public List<HeroboardRankUser> Rival_List { get; private set; } = [];

    /// <summary>
    /// Decides in ShowHeroboard between the main board and the dialog for too few players.
    /// </summary>
    public bool HasRivals => Rival_List.Count > 0;

    /// <summary>
    /// Replaces the whole list, so no rival of an earlier offer remains. A null list becomes an
    /// empty one.
    /// </summary>
    public void Unpack(List<MsgHeroboardRankUser> rivals) => Rival_List = HeroboardRankUser.Unpack(rivals);

    public void ShowRivals() => PopUpManager.Instance.LeadTo(HeroBoardPKUIDialog.Instance);
}
