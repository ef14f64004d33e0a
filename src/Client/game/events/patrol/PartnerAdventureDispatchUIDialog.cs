/*
 * Lets the player pick partners for a patrol, forecasts their score and sends them off for one
 * token. The selection lives in two places that must change together: _pos_2_partner_dic says who
 * stands in which slot, and _current_select_partners is the list that is sent. Taps on the list
 * arrive as events in OnSelectPartner, taps on a slot through Unselect, and both end in
 * DrawSelection, which passes the ticks on to the partner records and redraws. Hiding the dialog
 * clears the selection.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Who goes after a troublemaker, and what they will bring. Opens with his position.</summary>
public sealed partial class PartnerAdventureDispatchUIDialog : PartnerAdventureDispatchUIDialogGen
{
    const MoneyType TOKEN = MoneyType.PartnerAdventureToken;

    /// <summary>In the order of the taps.</summary>
    readonly List<int> _current_select_partners = [];
    List<CommonItemUITpl> _rewards = [];
    List<PartnerAdventureSelectUITpl> _pos_views = [];

    /// <summary>By slot; 0 for nobody.</summary>
    int[] _pos_2_partner_dic = [];
    /// <summary>
    /// Null when the monster has no row; dispatching and drawing the selection then do nothing.
    /// </summary>
    PartnerAdventureMonsterConfig? _config;
    int _pos_id;

    static PartnerAdventureManager Manager => PartnerAdventureManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // The param must be an int; null or another type throws.
        var monster_id = Manager.GetPosMonster(_pos_id = (int)param!);
        PartnerAdventureMonsterUITpl.ShowFigure(c_ige_monster, monster_id);
        if ((_config = PartnerAdventureMonsterConfig.Get(monster_id)) is not { } row) return;
        ListenWhileShown(ClientEventDef.PARTNER_ADVENTURE_SELECT_PARTNER, OnSelectPartner);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, DrawMoney);
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => _OnResume()); // all partners are rested again
        // The cells are fixed in number: spare ones are hidden, and rewards beyond the last cell
        // are not shown.
        foreach (var (i, cell) in _rewards.Index())
        {
            cell.GameObject.SetActiveIfNeeded(i < row.Rewards.Count);
            if (i < row.Rewards.Count) cell.UpdateView(row.Rewards[i]);
        }
        // Bounded by the slots that exist, so an index into this array is also good for
        // _pos_views: a pos_count of 5 with 3 views gives 3. A new array is all zeros, which means
        // every slot is free.
        _pos_2_partner_dic = new int[int.Min(row.pos_count, _pos_views.Count)];
        foreach (var (i, slot) in _pos_views.Index())
        {
            slot.GameObject.SetActiveIfNeeded(i < row.pos_count);
            slot.UpdateView(i, Unselect);
        }
        c_loop_scroll_rect.Show(Manager.GetSortHadPartners(), ScrollCellSourcePool.Get(nameof(PartnerAdventureBattleItemUITpl), c_loop_scroll_rect.PoolSize));
        DrawSelection();
        DrawMoney(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The ticks sit on the manager's records, which outlast this dialog, so they are taken off
        // here, before the list that names them is cleared.
        foreach (var id in _current_select_partners) Manager.SetPartnerSelectState(id, false);
        _current_select_partners.Clear();
        c_loop_scroll_rect.Clear();
    }

    public void OnSelectPartner(object? obj)
    {
        var id = (int)obj!;
        // A second tap drops the partner, otherwise the first free slot is taken. From slots 7, 0,
        // 9 a tap on 4 gives 7, 4, 9, and a tap on 7 then gives 0, 4, 9. With no slot free the tap
        // does nothing.
        if (Array.IndexOf(_pos_2_partner_dic, id) is >= 0 and var held) Unselect(held);
        else if (Array.IndexOf(_pos_2_partner_dic, 0) is >= 0 and var free)
        {
            // Fills the slot and the list in one step, so that they cannot disagree.
            _current_select_partners.Add(_pos_2_partner_dic[free] = id);
            _pos_views[free].SetPartner(id);
            DrawSelection();
        }
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _rewards = c_panel_award.CellsBelow<CommonItemUITpl>();
        _pos_views = c_partnerselect_area.ChildCells<PartnerAdventureSelectUITpl>();
    }

    protected override void _OnResume() => Manager.PullAdventureData(() =>
    {
        // The reply may come after the dialog has been closed.
        if (!IsShow()) return;
        DrawSelection();
        DrawMoney(null);
    });

    protected override void _OnClickButton_dispatch()
    {
        PlayClick();
        if (_config is null) return;
        // The token is checked before the team, so a player short of both hears of the token.
        if (!UserMoneyManager.Instance.IsEnough(TOKEN, 1)) UserMoneyManager.Instance.NotEnoughAlert(TOKEN);
        else if (_current_select_partners.Count == 0) Prompt.AutoAlert(Lang.Get("PARTNER_ADVENTURE_NEED_PARTNER"));
        else
        {
            // Must come before CloseDialog, since hiding empties the very list that is passed
            // here.
            Manager.DispelMonster(_pos_id, _config.id, _current_select_partners);
            CloseDialog();
        }
    }

    protected override void _OnClickBtn_GetPartner()
    {
        PlayClick();
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Partner_Extract, true);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerAdventureHelpUIDialog.Instance);
    }

    void Unselect(int slot)
    {
        // A tap on an empty slot tries to remove 0, which is not in the list, and so changes
        // nothing.
        _current_select_partners.Remove(_pos_2_partner_dic[slot]);
        _pos_2_partner_dic[slot] = 0;
        _pos_views[slot].SetEmptey();
        DrawSelection();
    }

    /// <summary>Every pull brings new records of the partners, so the list takes them and the ticks anew.</summary>
    void DrawSelection()
    {
        if (_config is null) return;
        var partners = Manager.GetSortHadPartners();
        // Both ends start from the monster's base and grow with each chosen partner. A base of 100
        // to 200, a partner worth 10 to 30 and stars worth 20 give 130 to 250.
        var (low, high) = (_config.min_base_score, _config.max_base_score);
        foreach (var partner in partners)
        {
            partner.Is_Select = _current_select_partners.Contains(partner.Partner_Id);
            // The tick is set or taken off for each partner before this check; one without a
            // config row keeps its tick but adds no score.
            if (partner is not { Is_Select: true, Config: { } row }) continue;
            // Stars raise both ends by the same amount, so they shift the range without widening
            // it.
            var stars = PartnerAdventureConst.PARTNER_STAR_SCORE * partner.Star_Level;
            (low, high) = (low + row.adventure_score_min + stars, high + row.adventure_score_max + stars);
        }
        (c_loop_scroll_rect.Records, c_loop_scroll_rect.Count) = (partners, partners.Count);
        c_loop_scroll_rect.Refresh();
        c_text_score_forecast.Text = $"{NumberText.Of(low)}-{NumberText.Of(high)}";
    }

    /// <summary>
    /// The argument is ignored; it is there so that the method can listen to UPDATE_USER_MONEY.
    /// </summary>
    void DrawMoney(object? _)
    {
        c_ui_reddot.GameObject.SetActiveIfNeeded(Manager.Show_Adventure_Red_Dot);
        // Tokens held against the one that a dispatch needs, such as "3/1".
        t_commonitemcostuitpl.InitView($"{UserMoneyManager.Instance.GetMoney(TOKEN)}/1");
    }
}

public sealed partial class PartnerAdventureHelpUIDialog : PartnerAdventureHelpUIDialogGen;
