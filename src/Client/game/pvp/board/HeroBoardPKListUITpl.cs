/*
 * Draws one rival of the hero board and starts the fight against him. ScrollCellContent fills the
 * row from the rival's data and his section's config. The button asks the season for chances
 * first, and HeroboardManager sends the fight.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A rival, with the points that he would bring.</summary>
public sealed class HeroBoardPKListUITpl : HeroBoardPKListUITplGen, ICell<HeroboardRankUser>
{
    /// <summary>
    /// The rival now in this row. Rows are reused, so it has to change together with the texts, or
    /// a click would fight the former one.
    /// </summary>
    HeroboardRankUser? _rank_user;

    public void ScrollCellContent(HeroboardRankUser user)
    {
        (_rank_user, GameObject.Name) = (user, $"{nameof(HeroBoardPKListUITpl)}_{user.Uid}");
        // May be null for a section without config; the section text is then empty.
        var league = HeroboardSectionConfig.Get(user.Section);
        HeroboardUtils.ShowMedal(league, c_image_medal);
        var head = t_player_head;
        head.UpdateView(user.Uid, user.Level, NpcType.HEROBOARD_NPC);
        head.ShowFace(user.Name);
        (c_text_name.Text, c_text_fight_power.Text) = (user.Name, FightPowerUtil.FormatFightPower(user.Fight_Power, 2, false));
        c_text_rank.Text = Lang.Get("HEROBOARD_RANK", "{rank}", user.Rank);
        c_text_score.Text = Lang.Get("HEROBOARD_SCORE", "{score}", user.Score);
        c_text_section.Text = league is null ? "" : Lang.Get("HEROBOARD_SECTION", "{section}", league.Des);
        // Depends on the player's section as well as the rival's, and is worked out when the row
        // is filled. A win score of 12 reads "+12".
        c_text_awardcredit.Text = $"+{HeroboardSectionConfig.Manager.GetWinScore(HeroboardManager.Instance.My_Section, user.Section)}";
    }

    protected override void _OnClickButton_fight()
    {
        PlayClick();
        if (_rank_user is null) return;
        // A missing season compares as false, so it ends in the same notice as having no chances
        // left.
        if (HeroboardManager.Instance.Heroboard_Season?.GetAllChance() > 0) HeroboardManager.Instance.FightUser(_rank_user.Uid);
        else Prompt.AutoAlert(Lang.Get("HEROBOARD_FIGHT_CHANGE_LIMIT"));
    }
}

public sealed class HeroBoardPKListUITplPool : CellPool<HeroBoardPKListUITpl, HeroBoardPKListUITplPool>;

public sealed class HeroBoardPKListUITplPoolPrefabSource : CellSource<HeroBoardPKListUITpl, HeroBoardPKListUITplPool, HeroBoardPKListUITplPoolPrefabSource>;
