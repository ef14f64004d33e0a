/*
 * Draws one kind of fish and lets the player claim its first-catch prize. ScrollCellContent sets
 * the kind and draws the whole cell; when a prize is claimed, the event redraws only the reward.
 * Everything depends on Entry, which is null until the kind is caught.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A kind of fish in the book: its record, and the prize for the first one. Unknown ones are shadows.</summary>
public sealed class FishBookPoolFishUITpl : FishBookPoolFishUITplGen, ICell<int>
{
    readonly List<CommonItemUITpl> _award_items = [];
    FishConfig? _fish_config;

    /// <summary>
    /// Looked up again at each read, so a redraw after an event sees the current entry.
    /// </summary>
    FishBookModel? Entry => FishManager.Instance.GetFishBook(_fish_config?.id ?? 0);

    public void ScrollCellContent(int fish_id)
    {
        if ((_fish_config = FishConfig.Get(fish_id)) is null) return;
        var is_known = Entry is not null;
        GameObject.Name = $"FishBookPoolFishUITpl-{fish_id}";
        t_fishitemuitpl.UpdateView(_fish_config, is_known, true);
        FishUtils.ShowName(c_text_fish_name, _fish_config);
        c_text_fish_name.GameObject.Active = is_known;
        c_text_fish_name_doubt.GameObject.Active = c_panel_lock.GameObject.Active = !is_known;
        c_text_weight.Text = FishBookModel.GetWeightDesc(Entry?.Record_Max_Weight ?? 0, 2);
        // With 3 stars, indexes 0, 1 and 2 are lit and the last two are hidden.
        foreach (var (i, star) in new[] { c_image_star1, c_image_star2, c_image_star3, c_image_star4, c_image_star5 }.Index()) star.GameObject.Active = i < _fish_config.star;
        c_list_di.Color = is_known ? new Color(1, 1, 1) : CommonColor.Common_Unlock_Gray;
        UpdateReward();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.FISH_BOOK_GET_UNLOCK_REWARD, _ => UpdateReward());
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // The reward cells are borrowed from a shared pool, and go back whenever this cell is
        // disabled.
        CommonItemUITplPool.Instance.Despawn(_award_items);
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        if (Entry is null) Prompt.AutoAlert(Lang.Get("FISH_BOOK_NOT_UNLOCK"));
        else if (Entry.Can_Get_Unlock_Reward) FishManager.Instance.GetFishUnlockReward(Entry.Id, null, null);
    }

    /// <summary>
    /// Three states: not caught, the items are grey; caught with a prize waiting, they swing and
    /// the dot is lit; claimed, they carry the rewarded mark.
    /// </summary>
    void UpdateReward()
    {
        var can_claim = Entry is { Can_Get_Unlock_Reward: true };
        c_image_red_dot.GameObject.Active = c_button_click.GameObject.Active = can_claim;
        CommonItemUITplPool.Instance.Fill(_award_items, c_panel_reward.Transform, _fish_config?.Unlock_Reward_List ?? [], (cell, thing) =>
        {
            cell.UpdateView(thing);
            cell.SetRewardedState(Entry is not null && !can_claim, false);
            cell.SetGray(Entry is null);
            if (can_claim) cell.StartSwing();
            else cell.StopSwing();
        });
    }
}
