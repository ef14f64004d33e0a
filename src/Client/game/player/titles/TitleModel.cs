/*
 * Holds the server's account of the title and answers questions on single conditions from it.
 * Unpack takes a full answer and UnpackConditionProgress a partial one; the state, text and fill
 * of a condition are worked out from the two collections on each call.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public readonly record struct TitleCondition(int Progress, int RequireProgress);

/// <summary>The title that the player holds and how far he is from the next, as the server last told it.</summary>
public sealed class TitleModel
{
    /// <summary>A row of <see cref="TitleConfig"/>; 0 until the server has answered.</summary>
    public int Current_Title { get; internal set; }

    /// <summary>The conditions whose reward is claimed.</summary>
    public List<int> Reward_Condition_List { get; private set; } = [];
    /// <summary>
    /// Keyed by condition id.
    /// </summary>
    public Dictionary<int, TitleCondition> Condition_Map { get; } = [];

    public void Unpack(MsgUserTitleNewMain? msg)
    {
        if (msg is null) return;
        // An answer without msg_title keeps the title and the claimed list.
        if (msg.msg_title is { } title) (Current_Title, Reward_Condition_List) = (title.current_title, Utils.SplitInt(title.reward_condition, '#'));
        // A full answer replaces all progress, whereas a notice only overwrites the entries it
        // names.
        Condition_Map.Clear();
        UnpackConditionProgress(msg.msg_condition);
    }

    public void UnpackConditionProgress(MsgUserTitleConditionProgress? msg)
    {
        // "7#3#10" sets condition 7 to 3 of 10. Entries with fewer than three numbers are skipped.
        foreach (var entry in msg?.condition_progress_list ?? [])
            if (Utils.SplitInt(entry, '#') is [var id, var progress, var required, ..]) Condition_Map[id] = new(progress, required);
    }

    public TitleConditionState GetConditionState(int condition_id)
    {
        // Claimed comes first, whatever the progress says. A condition without progress counts as
        // not finished.
        if (Reward_Condition_List.Contains(condition_id)) return TitleConditionState.Rewarded;
        var is_met = Condition_Map.TryGetValue(condition_id, out var x) && x.Progress >= x.RequireProgress;
        return is_met ? TitleConditionState.Finished : TitleConditionState.Not_Finish;
    }

    public string GetConditionProgressString(int condition_id) =>
        Condition_Map.TryGetValue(condition_id, out var x) ? $"{NumberText.Of(x.Progress)}/{NumberText.Of(x.RequireProgress)}" : "";

    /// <summary>
    /// 3 of 10 gives 0.3, a requirement of 0 gives 1, and unknown progress gives 0. The result is
    /// not capped: 12 of 10 gives 1.2.
    /// </summary>
    public float GetConditionProgressPercent(int condition_id) =>
        !Condition_Map.TryGetValue(condition_id, out var x) ? 0 : x.RequireProgress > 0 ? (float)x.Progress / x.RequireProgress : 1;
}
