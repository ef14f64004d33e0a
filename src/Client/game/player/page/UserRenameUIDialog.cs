/*
 * Shows the old name, an empty input and the price of the next rename, and sends the new name
 * through Price.Pay. Price and free mark both follow from User.Rename_Times.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Asks for a new name. The first one is free.</summary>
public sealed partial class UserRenameUIDialog : UserRenameUIDialogGen
{
    /// <summary>
    /// Built on first use and kept, so drawing and paying share one object.
    /// </summary>
    Price Price => field ??= Price.On(c_btn_rename, t_cost_tpl);

    static bool IsFree => User.Instance.Rename_Times < 1;

    /// <summary>The last price of the list holds for all later names.</summary>
    public static ThingBase? _GetRenameThing() =>
        !IsFree && GameGlobal.ACCOUNT_RENAME_COST_THING_LIST is { Count: > 0 } prices ? prices[Math.Min(prices.Count, User.Instance.Rename_Times) - 1] : null;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        (c_txt_old_name.Text, c_input_newname.Text) = (User.Instance.Name, "");
        // Null if the rename is free or no prices are listed. With three prices, the second name
        // costs prices[0] and the sixth prices[2].
        var price = _GetRenameThing();
        (c_txt_free.GameObject.Active, t_cost_tpl.GameObject.Active) = (IsFree, price is not null);
        if (price is not null) Price.Show(price);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // A typed character that would make the name too long is replaced by '\0'.
        c_input_newname.Filter = (text, typed) => GameEngineUtils.GetTextLength(text + typed) <= GameConst.USER_NAME_MAX_CHAR_LENGTH ? typed : '\0';
    }

    protected override void _OnClickbtn_Rename()
    {
        PlayClick();
        // A blank name is turned away before any payment.
        if (string.IsNullOrWhiteSpace(c_input_newname.Text)) Prompt.AutoAlert(Lang.Get("NAME_EMPTY"));
        else Price.Pay(() => User.Instance.Rename(c_input_newname.Text, CloseDialog));
    }
}
