/*
 * A cell that shows one of two buttons, depending on whether its group is 0. A click goes to the
 * dialog's OnSwitchGroupId, which raises SWITCH_SERVER_GROUP, and the enabled cells then set their
 * marks by comparing ids.
 */
using System.Globalization;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A group of servers in the list at the left.</summary>
public sealed class ServerGroupUITpl : ServerGroupUITplGen, ICell<int>
{
    int _group_id;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.SWITCH_SERVER_GROUP, OnSwitchGroup);
    }

    public void ScrollCellContent(int group_id)
    {
        _group_id = group_id;
        c_button_last_login.GameObject.Active = group_id == 0;
        c_button_normal.GameObject.Active = group_id != 0;
        c_text_normal_name.Text = group_id.ToString(CultureInfo.InvariantCulture);
        // A cell given another group gets no event for it, so it asks the dialog; without one,
        // null clears the mark.
        OnSwitchGroup(Standing<SwitchServerUIDialog>()?._group_id);
    }

    protected override void _OnClickButton_last_login() => Choose();

    protected override void _OnClickButton_normal() => Choose();

    void Choose()
    {
        PlayClick();
        Standing<SwitchServerUIDialog>()?.OnSwitchGroupId(_group_id);
    }

    void OnSwitchGroup(object? group_id) => c_node_select.GameObject.Active = group_id is int chosen && chosen == _group_id;
}
