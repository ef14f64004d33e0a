/*
 * Draws the cells that show a league beside the first items of a prize. The shared base fills in
 * name, medal, score and two item slots. One cell hands it the season reward and adds the claim
 * state; the other hands it the daily reward and has nothing to claim. The season cell remembers
 * the id of the row it last drew, and its claim button sends that id.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A league with the first two items of a prize.</summary>
public abstract class LeaguePrizeUITpl : LeaguePrizeUITplGen
{
    protected void UpdateView(HeroboardSectionConfig row, List<ThingBase> prize)
    {
        GameObject.Name = $"{GetType().Name}_{row.id}";
        HeroboardUtils.ShowMedal(row, c_stage_icon_img, c_chest_star_0, c_chest_star_1, c_chest_star_2, c_chest_star_3, c_chest_star_4);
        (c_text_name.Text, c_text_score.Text) = (row.Des, Lang.Get("HEROBOARD_SCORE", "{score}", row.upgrade_score));
        UIBinder[] cells = [c_commonitemuitpl, c_commonitemuitpl1];
        for (var i = 0; i < cells.Length; i++)
        {
            // A prize of one item fills slot 0 and hides slot 1; an empty one hides both. The
            // count is tested again before indexing, since prize[1] would throw for a single item.
            cells[i].GameObject.SetActiveIfNeeded(i < prize.Count);
            if (i < prize.Count) cells[i].GameObject.AddComponentIfNeeded<CommonItemUITpl>().UpdateView(prize[i]);
        }
    }
}

/// <summary>What a league pays once a season, to be claimed when it is reached.</summary>
public sealed class HeroBoardAwardSectionUITpl : LeaguePrizeUITpl, ICell<HeroboardSectionConfig>
{
    /// <summary>
    /// Set anew with each row, so that a reused cell claims the league it shows now.
    /// </summary>
    int _section;

    public void ScrollCellContent(HeroboardSectionConfig row)
    {
        _section = row.id;
        UpdateView(row, row.RiseReward);
        // With My_Section at 4, ids up to 4 are reached. Without a season, null == true gives
        // false, so nothing counts as claimed.
        var (is_reached, is_claimed) = (HeroboardManager.Instance.My_Section >= row.id, HeroboardManager.Instance.Heroboard_Season?.IsRewarded(row.id) == true);
        c_panel_action.GameObject.SetActiveIfNeeded(true);
        // Exactly one of these three shows; a league not yet reached never shows the claimed sign.
        c_button_unachieve.GameObject.SetActiveIfNeeded(!is_reached);
        c_button_get.GameObject.SetActiveIfNeeded(is_reached && !is_claimed);
        c_txt_rewardedsign.GameObject.SetActiveIfNeeded(is_reached && is_claimed);
    }

    protected override void _OnClickButton_get()
    {
        PlayClick();
        HeroboardManager.Instance.Heroboard_Season?.GetSectionReward(_section);
    }
}

public sealed class HeroBoardAwardSectionUITplPool : CellPool<HeroBoardAwardSectionUITpl, HeroBoardAwardSectionUITplPool>;

public sealed class HeroBoardAwardSectionUITplPrefabSource : CellSource<HeroBoardAwardSectionUITpl, HeroBoardAwardSectionUITplPool, HeroBoardAwardSectionUITplPrefabSource>;

/// <summary>A league's prize for a day. No page lists it: days are paid by place.</summary>
[Spare]
public sealed class HeroBoardAwardDayUITpl : LeaguePrizeUITpl, ICell<HeroboardSectionConfig>
{
    public void ScrollCellContent(HeroboardSectionConfig row) => UpdateView(row, row.DayReward);
}

[Spare]
public sealed class HeroBoardAwardDayUITplPool : CellPool<HeroBoardAwardDayUITpl, HeroBoardAwardDayUITplPool>;

[Spare]
public sealed class HeroBoardAwardDayUITplPrefabSource : CellSource<HeroBoardAwardDayUITpl, HeroBoardAwardDayUITplPool, HeroBoardAwardDayUITplPrefabSource>;
