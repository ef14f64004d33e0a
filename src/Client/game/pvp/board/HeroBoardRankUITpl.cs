/*
 * Draws one row of a board list from the HeroboardRankUser handed to ScrollCellContent. The pool
 * and the prefab source tie this cell type to the generic cell classes. HeroBoardRankUIDialog
 * passes the source to Ladder.Show.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Somebody on the board, with his league and points.</summary>
public sealed class HeroBoardRankUITpl : HeroBoardRankUITplGen, ICell<HeroboardRankUser>
{
    public void ScrollCellContent(HeroboardRankUser user)
    {
        GameObject.Name = $"{nameof(HeroBoardRankUITpl)}_{user.Uid}";
        // Null is allowed for: ShowMedal then switches the medal off and the league text stays
        // empty.
        var league = HeroboardSectionConfig.Get(user.Section);
        HeroboardUtils.ShowMedal(league, c_image_medal);
        t_rank_base.UpdateView(user.Uid, user.Rank);
        var head = t_player_head;
        head.UpdateView(user.Uid, user.Level);
        head.ShowFace(user.Name);
        (c_text_name.Text, c_text_stage.Text, c_text_credit.Text) = (user.Name, league?.Des ?? "", Lang.Get("HEROBOARD_SCORE", "{score}", user.Score));
    }
}

public sealed class HeroBoardRankUITplPool : CellPool<HeroBoardRankUITpl, HeroBoardRankUITplPool>;

public sealed class HeroBoardRankUITplPrefabSource : CellSource<HeroBoardRankUITpl, HeroBoardRankUITplPool, HeroBoardRankUITplPrefabSource>;
