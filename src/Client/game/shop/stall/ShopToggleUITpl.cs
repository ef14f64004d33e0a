/*
 * Shows one of two panels, depending on whether the tab is selected. A click changes this tab
 * alone; the others are left to the callback.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A tab of the shop: a hanging sign.</summary>
public sealed class ShopToggleUITpl : CommonFrameToggleUITplGen
{
    ShopProductType _shop_product_type;
    Action<ShopProductType>? _action_type;
    bool _is_select;

    public void Initialize(ShopProductType type, Action<ShopProductType> action)
    {
        (_shop_product_type, _action_type, _is_select) = (type, action, type == ShopProductType.ITEM);
        UpdateView();
    }

    /// <summary>
    /// Shows nothing by itself: UpdateView must follow.
    /// </summary>
    public void SetSelect(bool is_select) => _is_select = is_select;

    public void UpdateView()
    {
        c_panel_selected.GameObject.SetActiveIfNeeded(_is_select);
        c_panel_unselected.GameObject.SetActiveIfNeeded(!_is_select);
    }

    protected override void _OnClickButton_select()
    {
        PlayClick();
        if (_is_select) return;
        // Called before this tab is marked, so a callback that unselects all tabs still leaves
        // this one selected.
        _action_type?.Invoke(_shop_product_type);
        SetSelect(true);
        UpdateView();
    }
}
