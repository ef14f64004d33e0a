/*
 * Lets the player look through the six pairs, buy a missing one or put on an owned one.
 * WingsChoice keeps the chosen pair and calls _UpdateBtnView on each tap; the buttons send
 * requests through UserWingsManager, whose events lead back to _UpdateView.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>Other wings for the next fight, without leaving its dialog.</summary>
public sealed partial class WingsSwitchUIDialog : WingsSwitchUIDialogGen
{
    WingsChoice _choice = null!;

    Price Price => field ??= Price.On(c_button_unlock, t_material_cost, CommonColor.COLOR_NOT_ENOUGH);

    static UserWingsManager Mine => UserWingsManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        // The tiles must stay in this order, since WingsChoice gives each one its GameProperty by
        // counting up from IGNORE_SUCK_BLOOD.
        _choice = new(c_text_wings_name, c_image_wings, _UpdateBtnView, c_wing_suck_blood, c_wing_hit_back, c_wing_continue_hit, c_wing_dodge, c_wing_crit, c_wing_stun);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WINGS_UNLOCK, _UnlockSuccess);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _UpdateBtnView());
        ListenWhileShown(ClientEventDef.WINGS_TYPE_CHANGE, _ => _UpdateView());
        _UpdateView();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WingsHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickbutton_unlock()
    {
        PlayClick();
        // Without a next price there is nothing to pay, so the tap ends here.
        if (Mine.Next_Price is not null) _choice.Buy(Price);
    }

    protected override void _OnClickbutton_change()
    {
        PlayClick();
        Mine.ChangeWings((int)_choice.Chosen);
    }

    void _UpdateView()
    {
        // Comes first because it sets the chosen pair back to the worn one, which the buttons
        // below depend on.
        _choice.ChooseWorn();
        c_text_wings_level.Text = WingsChoice.Standing;
        _UpdateBtnView();
    }

    void _UnlockSuccess(object? _)
    {
        // The tiles have to show the new ownership before the bought one celebrates.
        _UpdateView();
        _choice.Celebrate();
    }

    void _UpdateBtnView()
    {
        var owned = _choice.Is_Owned;
        c_material_cost.GameObject.Active = c_button_unlock.GameObject.Active = !owned;
        c_attribute_specific.GameObject.Active = owned;
        c_button_change.GameObject.Active = owned && !_choice.Is_Worn;
        c_text_wearing.GameObject.Active = _choice.Is_Worn;
        c_text_name.Text = Lang.Get(_choice.Chosen.ToString());
        c_text_current.Text = "+" + WingsAttributeUITpl.Percent(Mine.GetCurrentWingsConfig()?.specific ?? 0);
        // The price depends on how many pairs are owned, not on which one is chosen.
        if (!owned && Mine.Next_Price is { } price) Price.ShowOwn(MoneyType.Diamond, price);
    }
}
