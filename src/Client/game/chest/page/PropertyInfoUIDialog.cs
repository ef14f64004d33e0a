/*
 * Lists explanations of the attributes in a scroll view. OnAwake gathers the rows that already
 * stand in the content, and OnShowDialog measures them anew at each opening.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>Explains the attributes.</summary>
public sealed partial class PropertyInfoUIDialog : PropertyInfoUIDialogGen
{
    readonly List<MainPropertyInfoUITpl> _property_info_list = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var row in c_scrollview_property.Content.Children) _property_info_list.Add(row.GameObject.AddComponentIfNeeded<MainPropertyInfoUITpl>());
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Only rows present when OnAwake ran are measured; one added later would be left out.
        foreach (var row in _property_info_list) row.RecalculateSize();
    }
}
