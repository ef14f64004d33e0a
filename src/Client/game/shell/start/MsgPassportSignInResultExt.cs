/*
 * Turns a sign-in result into what the server screens show: which groups and servers to list, in
 * what order, and which server to suggest. InitData has to run first, since it fills the two
 * dictionaries that the lookups by entry_id read; the group list and the suggestion go over
 * entry_list itself. GetServerList takes group 0 through the visited servers and CompareVisited,
 * and filters entry_list for other groups.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;

/// <summary>The server list and where the player has been. Group 0 holds the servers that the player has visited.</summary>
public static class MsgPassportSignInResultExt
{
    public static void InitData(this MsgPassportSignInResult result)
    {
        // Emptying both first lets the same result be indexed again. The indexer lets the last of
        // two records with one entry_id win, where Add would throw.
        result.visitied_entry_dic.Clear();
        result.entry_dic.Clear();
        foreach (var player in result.visitied_entiry_list) result.visitied_entry_dic[player.entry_id] = player;
        foreach (var entry in result.entry_list) result.entry_dic[entry.entry_id] = entry;
    }

    public static MsgPassportUser? GetPassPortUser(this MsgPassportSignInResult result, int entry_id) => result.visitied_entry_dic.GetValueOrDefault(entry_id);

    /// <summary>
    /// Without a passport, or with an id of 0, the choice falls to GetRecommendEntryId.
    /// </summary>
    public static int GetLastEntryId(this MsgPassportSignInResult result) =>
        result.passport?.last_entry_id is { } last and not 0 ? last : result.GetRecommendEntryId();

    /// <summary>The youngest server that is open; 0 when none is.</summary>
    public static int GetRecommendEntryId(this MsgPassportSignInResult result)
    {
        // An empty list gives 1, unlike a list in which no server can be entered, which gives 0.
        if (result.entry_list.Count == 0) return 1;
        var (recommended, open_time) = (0, 0);
        // Only a strictly later open_time replaces the choice, so the first of equals stays: times
        // 100, 300, 300 pick the second server.
        foreach (var entry in result.entry_list)
            if (entry.CanEnter() && entry.open_time > open_time) (recommended, open_time) = (entry.entry_id, entry.open_time);
        return recommended;
    }

    public static string GetEntryName(this MsgPassportSignInResult result, int entry_id) => result.entry_dic.GetValueOrDefault(entry_id)?.entry_name ?? "";

    public static int GetEntryServerId(this MsgPassportSignInResult result, int entry_id) => result.entry_dic.GetValueOrDefault(entry_id)?.server_id ?? 0;

    /// <summary>
    /// Groups 3, 1, 3 become 0, 1, 3. A group without a server that can be entered is left out.
    /// </summary>
    public static List<int>? GetGroupList(this MsgPassportSignInResult result) => result.entry_list.Count == 0
        ? null
        : [0, .. result.entry_list.Where(x => x.CanEnter()).Select(x => x.group_id).Distinct().Order()];

    /// <summary>A server that is no longer listed is left out.</summary>
    public static List<MsgEntry>? GetVisitedServerList(this MsgPassportSignInResult result) => result.entry_list.Count == 0 || result.visitied_entiry_list.Count == 0
        ? null
        : [.. result.visitied_entiry_list.Select(x => result.entry_dic.GetValueOrDefault(x.entry_id)).OfType<MsgEntry>()];

    public static List<MsgEntry>? GetServerList(this MsgPassportSignInResult result, int group_id)
    {
        if (group_id == 0)
        {
            // This list is built anew on each call, so sorting it in place leaves the result's own
            // order alone. CanEnter is not asked here, so a stopped server the player has visited
            // still shows.
            var visited = result.GetVisitedServerList();
            visited?.Sort((x, y) => CompareVisited(result, x, y));
            return visited;
        }
        return result.entry_list.Count == 0
            ? null
            : [.. result.entry_list.Where(x => x.group_id == group_id && x.CanEnter()).OrderByDescending(x => x.open_time)];
    }

    /// <summary>The present server first, then those where the player was last.</summary>
    static int CompareVisited(MsgPassportSignInResult result, MsgEntry x, MsgEntry y)
    {
        var here = User.Instance.Entry_Id;
        // False sorts before true: if only x is the present server, false.CompareTo(true) is
        // negative and x goes first.
        if (x.entry_id == here || y.entry_id == here) return (y.entry_id == here).CompareTo(x.entry_id == here);
        return (result.GetPassPortUser(x.entry_id), result.GetPassPortUser(y.entry_id)) switch
        {
            (null, null) => y.entry_id.CompareTo(x.entry_id),
            (null, _) => 1,
            (_, null) => -1,
            var (a, b) => b.GetLastOfflineTime().CompareTo(a.GetLastOfflineTime()),
        };
    }
}
