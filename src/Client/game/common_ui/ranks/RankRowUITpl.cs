using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Somebody on a list, from place 1 on. Each mode words its score.</summary>
public abstract record RankRow(string Uid, int Rank, string Name, int Level)
{
    public const int LIMIT = GameConst.SKY_TOWER_RANK_LIMIT;

    public abstract string Score_Text { get; }

    /// <summary>A place in words, also where there is none or the list does not reach it.</summary>
    public static string GetRankText(int rank) => rank < 1 ? Lang.Get("NOT_IN_RANK") : rank <= LIMIT ? $"{rank}" : $"{LIMIT}+";
}

/// <summary>A row of any ranking: medal or number, head, name and score.</summary>
public sealed class RankRowUITpl : RankRowUITplGen, ICell<RankRow>
{
    public void ScrollCellContent(RankRow row)
    {
        GameObject.Name = $"{nameof(RankRowUITpl)}_{row.Uid}";
        t_rank_base.UpdateView(row.Uid, row.Rank);
        t_player_head.UpdateView(row.Uid, row.Level);
        t_player_head.ShowFace(row.Name);
        (c_text_name.Text, c_text_score.Text) = (row.Name, row.Score_Text);
    }
}

public sealed class RankRowUITplPool : CellPool<RankRowUITpl, RankRowUITplPool>;

public sealed class RankRowUITplPrefabSource : CellSource<RankRowUITpl, RankRowUITplPool, RankRowUITplPrefabSource>;
