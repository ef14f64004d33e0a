/*
 * Shows one partner's fragment count with a mark that a tap flips, and reports the tap by partner
 * id to the callback from InitView.
 */
using System;
using Corvel;
using UIBinderGenerator;

/// <summary>A partner's spare footprints, to be picked.</summary>
public sealed class PartnerRecycleItemUITpl : PartnerRecycleItemUITplGen
{
    int _partner_id;
    Action<int>? _action;
    bool _select;

    public void InitView(int partner_id, Action<int> action)
    {
        (_partner_id, _action) = (partner_id, action);
        t_partner_item.UpdateView(partner_id, false, false, false, PartnerInfoEnterType.Other);
        // A pooled cell may still carry the mark of its last use, while the dialog starts without
        // picks.
        c_image_select.GameObject.SetActiveIfNeeded(_select = false);
        c_text_count.Text = NumberText.Of(PartnerManager.Instance.GetSpecificFragmentCount(partner_id));
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        // The mark flips here and the callback flips the pick, so one call per tap keeps the two
        // equal.
        c_image_select.GameObject.SetActiveIfNeeded(_select = !_select);
        _action?.Invoke(_partner_id);
    }
}

public sealed class PartnerRecycleItemUITplPool : CellPool<PartnerRecycleItemUITpl, PartnerRecycleItemUITplPool>;
