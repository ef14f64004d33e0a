/*
 * Shows the ranking of the match as a scroll list. The server's message comes in as the dialog's
 * parameter; RowsOf numbers its users by their position and may add the player below them. The
 * player's own rank, score and project come from FishMatchManager, not from the message.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

public sealed record FishMatchRankUserTplData(MsgFishMatchRankUser User, int Rank) : RankRow(User.uid, Rank, User.name, User.level)
{
    /// <summary>
    /// Worded by the project of the match that the manager holds now, so the same score can read
    /// differently in another match.
    /// </summary>
    public override string Score_Text => Lang.Get("FISH_MATCH_RANK", "{score}", FishMatchManager.Instance.ScoreToWeightDesc(User.score));
}

/// <summary>The places of a match, opened at the player's own. Takes a <see cref="MsgFishMatchRank"/>.</summary>
public sealed partial class FishMatchRankUIDialog : FishMatchRankUIDialogGen
{
    static FishMatchManager Match => FishMatchManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Null, or a parameter of another type, gives an empty list.
        var rows = RowsOf(param as MsgFishMatchRank);
        c_text_rank.Text = Match.My_Rank_Desc;
        (c_scrollview_rank.Source, c_scrollview_rank.Count, c_scrollview_rank.Records) = (RankRowUITplPrefabSource.Instance, rows.Count, rows);
        // Without a rank, the place just past the limit stands in for it when the start is chosen.
        c_scrollview_rank.Refill(WeekRankUIDialog.GetStartIndex(rows.Count, Match.My_Rank >= 1 ? Match.My_Rank : FishMatchConst.FISH_MATCH_RANK_LIMIT + 1));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_rank.Clear();
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishMatchHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_award()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishMatchRankAwardUIDialog.Instance);
    }

    /// <summary>Whoever has fished and is not listed stands last.</summary>
    static List<FishMatchRankUserTplData> RowsOf(MsgFishMatchRank? msg)
    {
        if (msg is null) return [];
        var (rows, me) = (msg.rank_list.Select((x, i) => new FishMatchRankUserTplData(x, i + 1)).ToList(), User.Instance);
        // A rank of 120 with 100 rows adds the player as number 101; a rank of 40 adds nothing, as
        // that row is already there. Without having joined, no row is added either.
        if ((Match.My_Rank <= 0 || Match.My_Rank > rows.Count) && Match.Match_Model.HadJoinMatch())
            rows.Add(new(new() { uid = me.Uid, name = me.Name, level = me.Level, score = Match.Match_Model.Score }, rows.Count + 1));
        return rows;
    }
}
