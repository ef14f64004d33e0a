/*
 * Turns a server reply into a snapshot: numbered rows, a podium and the player's own row. Its
 * contents are set once, in the constructor. RankManager replaces it on request when Is_Fresh has
 * run out.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>One leaderboard as it was when the server told it.</summary>
public sealed class RankBase
{
    /// <summary>Seconds.</summary>
    const int REQ_REFRESH_DURATION = 180;

    readonly int _req_refresh_time = TimeUtil.Now;

    public RankBase(MsgRankEntryRankList msg)
    {
        var me = User.Instance;
        Rank_Type = msg.rank_type;
        Rank_User_List = [.. msg.user_list.Select((x, i) => new RankUser(Rank_Type, i + 1, x.uid, x.name, x.level, x.score, x.fight_power))];
        // Zip stops at the shorter list, so five users with two looks give a podium of two.
        Top_Third_User = [.. Rank_User_List.Zip(msg.provide_data, (user, look) => new RankUserProvider(user, look)).Take(3)];
        // A player who is not listed gets rank 0 and a score from local data; _GetMyScore reads
        // Rank_Type, which must be set before.
        My_Rank = Rank_User_List.Find(x => x.Uid == me.Uid) ?? new(Rank_Type, 0, me.Uid, me.Name, me.Level, _GetMyScore(), me.Fight_Power);
    }

    public RankEntryType Rank_Type { get; }
    public RankUser My_Rank { get; }
    public List<RankUser> Rank_User_List { get; }
    public List<RankUserProvider> Top_Third_User { get; }
    public bool Is_Fresh => TimeUtil.Now - _req_refresh_time < REQ_REFRESH_DURATION;

    long _GetMyScore() => Rank_Type switch
    {
        RankEntryType.ADVENTURE => AdventureManager.Instance.Last_Adventure,
        RankEntryType.CHEST_LEVEL => UserChestManager.Instance.GetChestLevel(),
        RankEntryType.ROLE_LEVEL => User.Instance.Level,
        _ => User.Instance.Fight_Power,
    };
}
