/*
 * Builds the list of comparison rows for one player and leaves the reading and formatting of both
 * values to CheckUserInfoCompareData. The scroll view is filled on showing and emptied on hiding.
 */
using System.Collections.Generic;
using System.Linq;
using UIBinderGenerator;
using static ServerCommon.GameProperty;

/// <summary>Another hero's attributes above one's own.</summary>
public sealed partial class CheckUserInfoCompareUIDialog : CheckUserInfoCompareUIDialogGen
{
    /// <summary>
    /// The order here is the order on the screen.
    /// </summary>
    static readonly ServerCommon.GameProperty[] _basics = [ATTACK, DEFENSE, SPEED, HP], _rates =
    [
        CRIT, DODGE, HIT_BACK, CONTINUES_HIT, STUN, SUCK_BLOOD, IGNORE_CRIT, IGNORE_DODGE, IGNORE_HIT_BACK, IGNORE_CONTINUES_HIT, IGNORE_STUN, IGNORE_SUCK_BLOOD,
        ATTACK_ENHANCE, ATTACK_REDUCE, CRIT_ENHANCE, CRIT_REDUCE, PARTNER_ATTACK_ENHANCE, PARTNER_ATTACK_REDUCE,
    ];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CheckUserData user) return;
        c_text_other.Text = user.Name;
        // The basic attributes come twice, first as amounts and at the end as percentages: 4 + 18
        // + 4 gives 26 rows.
        c_scrollview_list.Show(new List<CheckUserInfoCompareData>(
            [.. _basics.Concat(_rates).Select(x => new CheckUserInfoCompareData(x, user, false)), .. _basics.Select(x => new CheckUserInfoCompareData(x, user, true))]));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_list.Clear();
    }
}
