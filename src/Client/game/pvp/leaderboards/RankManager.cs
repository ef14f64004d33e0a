/*
 * Keeps the last snapshot of each leaderboard and fetches new ones. Opening the dialog pulls all
 * boards first; a tab later calls PullRank, which answers from the store while the board is fresh.
 * Callbacks carry no data, so callers read the result with GetRank, which may be null.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The four leaderboards of the game server.</summary>
public sealed class RankManager : GameSingleton<RankManager>, IGameSingleton
{
    readonly Dictionary<RankEntryType, RankBase> _rank_models = [];

    public void Initialize() => Clear();

    public void Clear() => _rank_models.Clear();

    public RankBase? GetRank(RankEntryType rank_type) => _rank_models.GetValueOrDefault(rank_type);

    public void OpenUIDialog() => PullAll(() => PopUpManager.Instance.LeadTo(RankMainUIDialog.Instance));

    public void PullAll(Action? callback) => GameService.PostOnce<MsgRankEntryAllList?>(ServerApi.SERVER_API_RANK_ENTRY_PULL_ALL, null, reply =>
    {
        // The old boards go only when a reply has come; without one they stay, and the callback
        // still runs.
        if (reply is not null) Clear();
        reply?.rank_list.ForEach(Take);
        callback?.Invoke();
    });

    /// <summary>Asks only for a board that is missing or old.</summary>
    public void PullRank(RankEntryType rank_type, Action? callback)
    {
        if (GetRank(rank_type) is { Is_Fresh: true }) callback?.Invoke();
        else
            GameService.ServerPost<MsgRankEntryRankList?>(ServerApi.SERVER_API_RANK_ENTRY_PULL_RANK, new() { ["rank_type"] = rank_type.ToString() }, reply =>
            {
                Take(reply);
                callback?.Invoke();
            });
    }

    void Take(MsgRankEntryRankList? msg)
    {
        // A null message or a type outside the four boards is dropped, which leaves any older
        // snapshot in place.
        if (msg?.rank_type is >= RankEntryType.ADVENTURE and <= RankEntryType.FIGHT_POWER) _rank_models[msg.rank_type] = new(msg);
    }
}
