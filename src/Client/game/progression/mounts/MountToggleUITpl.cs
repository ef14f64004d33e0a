/*
 * Draws one of the two tabs of MountUIDialog. A click first switches the page through the callback
 * from InitView, then raises an event by which both tabs learn which one is chosen.
 */
using System;
using Corvel;
using UIBinderGenerator;

/// <summary>A tab of the paddock.</summary>
public sealed class MountToggleUITpl : MountToggleUITplGen
{
    /// <summary>
    /// Set by InitView, which has to run before a click can switch a page.
    /// </summary>
    MountPageType _type;
    Action<MountPageType>? _toggle_action;

    public void InitView(MountPageType type, Action<MountPageType> toggle_action)
    {
        (_type, _toggle_action) = (type, toggle_action);
        c_text_selected.Text = c_text_unselected.Text = type == MountPageType.Train ? Lang.Get("MOUNT_TRAIN") : Lang.Get("MOUNT_BOOK");
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ListenWhileAlive(ClientEventDef.MOUNT_TOGGLE_CLICK, _OnClick);
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        _toggle_action?.Invoke(_type);
        ClientEventManager.Instance.Update(ClientEventDef.MOUNT_TOGGLE_CLICK, new { type = _type });
    }

    void _OnClick(object? obj)
    {
        // A payload without a matching type counts as not chosen, so the tab shows itself
        // unselected.
        var is_chosen = _type.Equals(Utils.GetObjectValue(obj, "type"));
        (c_pane_lselected.GameObject.Active, c_panel_unselected.GameObject.Active) = (is_chosen, !is_chosen);
    }
}
