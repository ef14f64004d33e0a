/*
 * Lists partners whose fragments can be traded, keeps the picked ids and sends them to
 * PartnerManager with their worth. InitView builds the list anew on showing, on a flip of the
 * toggle and as the callback of a trade. A tap on a cell comes back through UpdateSelectList,
 * which changes _select_list and redraws the sum.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Trades spare footprints for carrots. Picks and their marks only ever go together.</summary>
public sealed partial class PartnerRecycleUIDialog : PartnerRecycleUIDialogGen
{
    readonly List<int> _select_list = [];
    readonly List<PartnerRecycleItemUITpl> _item_list = [];
    bool _max_level_select;

    static PartnerManager Partners => PartnerManager.Instance;

    /// <summary>
    /// Worked out anew at every read. The product is a long, and a missing model or recycle config
    /// makes it null, which counts as 0: 30 fragments at 10 each give 300.
    /// </summary>
    long Carrots => _select_list.Select(Partners.GetPartnerModel).Sum(x => (long?)x?.Fragment * PartnerFragmentRecycleConfig.Get(x?.Quality ?? 0)?.exp ?? 0);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _UpdateMoney);
        _max_level_select = true;
        InitView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PartnerRecycleItemUITplPool.Instance.Despawn(_item_list);
    }

    public void InitView()
    {
        // The picks have to go with the old cells: new ones come up unmarked, and a pick left here
        // would be traded unseen.
        _select_list.Clear();
        PartnerRecycleItemUITplPool.Instance.Despawn(_item_list);
        c_image_checkmark.GameObject.SetActiveIfNeeded(_max_level_select);
        foreach (var id in _max_level_select ? Partners.GetMaxLevelFragmentList() : Partners.GetFragmentList())
        {
            if (PartnerRecycleItemUITplPool.Instance.Spawn(c_node_list.Transform) is not { } cell) continue;
            cell.GameObject.Name = $"Partner_{_item_list.Count}";
            cell.InitView(id, UpdateSelectList);
            _item_list.Add(cell);
        }
        c_text_empty.GameObject.SetActiveIfNeeded(_item_list.Count == 0);
        _UpdateMoney(null);
        _UpdateRecycleAmount();
    }

    public void UpdateSelectList(int partner_id)
    {
        // Remove answers false for an id that was not picked, so a second tap takes back the
        // first.
        if (!_select_list.Remove(partner_id)) _select_list.Add(partner_id);
        _UpdateRecycleAmount();
    }

    protected override void _OnClickToggle_tip()
    {
        PlayClick();
        _max_level_select = !_max_level_select;
        InitView();
    }

    protected override void _OnClickButton_recycle()
    {
        PlayClick();
        if (_select_list.Count == 0) Prompt.AutoAlert(Lang.Get("PARTNER_RECYCLE_NO_CHOOSE"));
        else Partners.RecycleFragment(_select_list, Carrots, InitView);
    }

    void _UpdateRecycleAmount()
    {
        c_text_exp.Text = Lang.Get("PARTNER_RECYCLE_EXP", "{value}", Carrots);
        if (_select_list.Count > 0) UIGray.RecoveryAll(c_button_recycle.Transform);
        else UIGray.SetUIGrayAll(c_button_recycle.Transform); // a tap says why
    }

    /// <summary>
    /// Ignores what the event carries, so InitView can call it with null.
    /// </summary>
    void _UpdateMoney(object? _) => t_partner_exp
        .InitView(MoneyType.PartnerExp, UserMoneyManager.Instance.GetMoney(MoneyType.PartnerExp), false, false);
}
