/*
 * Draws the team page, raises the common level and exchanges helpers. UpdateView redraws
 * everything from PartnerManager and PartnerShowManager, and runs again on
 * PARTNER_REFRESH_FIGHT_UI; a change of money redraws only the leader and level part. A helper's
 * cell reports the end of a drag to ExchangeSlavePos, which either asks PartnerManager for the
 * exchange or raises the event that sends the cell home. The cells are borrowed from a pool and go
 * back on hiding and before each redraw.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The team page: the leader, the helpers' places, the level of all, and everybody who has joined.</summary>
public sealed class PartnerFightUITpl : PartnerFightUITplGen
{
    /// <summary>Below it there is room for a picture.</summary>
    const int ONE_ROW = 4;

    readonly List<PartnerItemSlaveUITpl> _partner_item_slave_ui_tpls = [];

    static PartnerManager Partners => PartnerManager.Instance;

    protected override void OnShow()
    {
        ListenWhileShown(ClientEventDef.PARTNER_REFRESH_FIGHT_UI, _ => UpdateView());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateParterInfoView());
    }

    /// <summary>
    /// A level-up leaves the effect switched on, so it is put out before the page is seen again.
    /// </summary>
    protected override void WhenEnabled() => c_fx_ui_exp.GameObject.SetActiveIfNeeded(false);

    protected override void OnHide()
    {
        c_loop_scroll_rect.Clear();
        PartnerItemSlaveUITplPool.Instance.Despawn(_partner_item_slave_ui_tpls);
    }

    public void UpdateView()
    {
        UpdateParterInfoView();
        // Builds the list that the next lines read, so it comes first.
        PartnerShowManager.Instance.UpdateFightPartnerList();
        c_loop_scroll_rect.Show(PartnerShowManager.Instance.Fight_Partner_List, ScrollCellSourcePool.Get(nameof(PartnerBattleItemUITpl), 12));
        c_panel_ground.GameObject.SetActiveIfNeeded(PartnerShowManager.Instance.Fight_Partner_List.Count <= ONE_ROW);
        UpdateSlavePartnerView();
    }

    public PartnerItemSlaveUITpl? GetSlaveItemTpl(int pos) => _partner_item_slave_ui_tpls.Find(x => x.Partner_Slave_Pos_Info?.Pos_Id == pos);

    /// <summary>A place was let go at <paramref name="x"/>. Two empty ones have nothing to exchange.</summary>
    public void ExchangeSlavePos(int pos, float x)
    {
        var is_taken = GetSlaveItemTpl(pos)?.have_partner ?? false;
        // The dragged cell must be left out, as its own distance to x is 0. Of the rest, a drop
        // counts within half a width: a cell 100 wide at 200 takes 151 to 249, but not 150 or 250.
        var target = _partner_item_slave_ui_tpls.Find(cell => cell.Partner_Slave_Pos_Info is { Unlock: true } place && place.Pos_Id != pos
            && (is_taken || place.HavePartner) && Math.Abs(cell.Transform.LocalPosition.X - x) < cell.Rect_Transform.Width / 2);
        // RefreshView is passed for both callbacks, so either way the cells are drawn anew in
        // their places.
        if (target?.Partner_Slave_Pos_Info is { } other) Partners.PartnerSlaveBattleExchange(pos, other.Pos_Id, RefreshView, RefreshView);
        else ClientEventManager.Instance.Update(ClientEventDef.PARTNER_SLAVE_EXCHANGE_FAIL, pos);
    }

    protected override void _OnClickbtn_Levelup()
    {
        PlayClick();
        Partners.UpPartnerLevel(() =>
        {
            // Off and on again, so the effect starts anew even when the last one is still switched
            // on.
            c_fx_ui_exp.GameObject.SetActiveIfNeeded(false);
            c_fx_ui_exp.GameObject.SetActiveIfNeeded(true);
            SoundManager.Instance.PlaySound(SoundNameConfig.Instance.COMMON_LEVEL_UP, false, 1, 0);
        });
    }

    static void RefreshView() => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_REFRESH_FIGHT_UI);

    void UpdateParterInfoView()
    {
        t_partneritemmainuitpl.UpdateView();
        var level = Partners.Partner_Info_Level;
        var can_rise = level < PartnerLevelConfig.Manager.Max_Level;
        c_text_level.Text = NumberText.Of(level);
        c_btn_levelup.GameObject.SetActiveIfNeeded(can_rise);
        c_ui_reddot.GameObject.SetActiveIfNeeded(Partners.CheckUpdateLevelReddot());
        if (!can_rise) (c_text_progress.Text, c_image_progresscover.FillAmount) = (Lang.Get("PARTER_LEVEL_MAX"), 1);
        else if (PartnerLevelConfig.Get(level)?.Cost_Thing is { } price)
        {
            // The bar is held over cost and stops at full: 150 of 200 give 0.75, 300 of 200 give
            // 1. The float cast keeps the division from being cut to a whole number.
            var held = UserMoneyManager.Instance.GetMoney(MoneyType.PartnerExp);
            (c_text_progress.Text, c_image_progresscover.FillAmount) = ($"{NumberText.Of(held)}/{NumberText.Of(price.Count)}", Math.Min(1, held / (float)price.Count));
            UIGray.SetUsable(c_btn_levelup, held >= price.Count);
        }
        foreach (var (property, bar) in new[] { (GameProperty.ATTACK, t_attack_add_tpl), (GameProperty.DEFENSE, t_defense_add_tpl), (GameProperty.HP, t_hp_add_tpl) })
            bar.UpdateViewString(PartnerStarPictureRateConfigManager.FormatPercent(Partners.GetPartnerLevelPercentAdd(property)));
    }

    void UpdateSlavePartnerView()
    {
        PartnerItemSlaveUITplPool.Instance.Despawn(_partner_item_slave_ui_tpls);
        foreach (var place in Partners.Slave_Pos_Info_Dic.Values)
        {
            if (PartnerItemSlaveUITplPool.Instance.Spawn(c_content_slave_partner.Transform) is not { } cell) continue;
            cell.UpdateView(place, ExchangeSlavePos, true, true);
            _partner_item_slave_ui_tpls.Add(cell);
        }
        // Cells get their positions from the layout, so it must be rebuilt before each one notes
        // where it rests for drags.
        c_content_slave_partner.RectTransform.RebuildNow();
        foreach (var cell in _partner_item_slave_ui_tpls) cell.UpdateInitPos();
    }
}
