/*
 * Shows how many relics have a level out of all in the table, with one row for each summed
 * property. The rows are taken from a pool on show and given back on hide.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What all restored relics give to the hero together.</summary>
public sealed partial class RelicBookAttributeUIDialog : RelicBookAttributeUIDialogGen
{
    readonly List<RelicBookAttrUITpl> _attr_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var relics = RelicManager.Instance;
        c_text_unlock_num.Text = Lang.Get("RELIC_BOOK_UNLOCK_NUM", "{0}", $"{relics.Relic_Level_Dictionary.Count}/{RelicInfoConfig.ConfigMap.Count}");
        // This is the manager's own dictionary and not a copy, so it must only be read here.
        RelicBookAttrUITplPool.Instance.Fill(_attr_ui_tpls, c_content_property.Transform, relics.GetPropertyDictionary(), (row, entry) => row.UpdateView(entry));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        RelicBookAttrUITplPool.Instance.Despawn(_attr_ui_tpls);
    }
}
