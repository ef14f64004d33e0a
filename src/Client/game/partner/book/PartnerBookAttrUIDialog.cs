/*
 * Lists the book's summed bonuses, first the plain ones and then the percentages, each in the
 * order of _order. The sums come from PartnerManager when the dialog is shown; rows are borrowed
 * from a pool and handed back when it hides.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What all partners of the book give to the hero together.</summary>
public sealed partial class PartnerBookAttrUIDialog : PartnerBookAttrUIDialogGen
{
    static readonly GameProperty[] _order = [GameProperty.ATTACK, GameProperty.DEFENSE, GameProperty.HP, GameProperty.SPEED];

    readonly List<MountBookAttrUITpl> _attr_item_list = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var partners = PartnerManager.Instance;
        var owned = partners.Have_Partner_Dic.Count;
        // The total is counted from both sides: 12 joined and 30 not yet joined show as "12/42".
        c_text_unlock_num.Text = Lang.Get("MOUNT_BOOK_UNLOCK_NUM", "{0}", $"{owned}/{owned + PartnerConfig.Manager.GetNotHaveSortedList().Count}");
        foreach (var property in _order)
            if (partners.GetBookAdd(property) is > 0 and var sum) AddRow()?.UpdateView(KeyValuePair.Create(property, sum));
        // SPEED gets no row here, since its percentage is 0.
        foreach (var property in _order)
            if (partners.GetBookPercentAdd(property) > 0) AddRow()?.UpdatePercentView(new(property, partners.FormatPartnerBookPercentAdd(property)));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        MountBookAttrUITplPool.Instance.Despawn(_attr_item_list);
    }

    MountBookAttrUITpl? AddRow()
    {
        var row = MountBookAttrUITplPool.Instance.Spawn(c_content_property.Transform);
        // Remembered so that OnHideDialog can return it; when the pool gives none, the callers
        // skip that attribute.
        if (row is not null) _attr_item_list.Add(row);
        return row;
    }
}
