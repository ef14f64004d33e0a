/*
 * Shows the picture and name of the pass that was bought, gold or silver, and on closing hands
 * over to the award popup with that pass's purchase rewards. The type stored on opening links the
 * two steps.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A bought pass rises in a burst of leaves. What came with it shows afterwards.</summary>
public sealed partial class BattlePassUnlockUIDialog : BattlePassUnlockUIDialogGen
{
    BattlePassType _buy_type;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A null or foreign param becomes FREE, for which the picture and name are left alone.
        _buy_type = param as BattlePassType? ?? BattlePassType.FREE;
        if (_buy_type is not (BattlePassType.SILVER or BattlePassType.GOLD)) return;
        var is_gold = _buy_type == BattlePassType.GOLD;
        c_img_gold.GameObject.SetActiveIfNeeded(is_gold);
        c_img_silver.GameObject.SetActiveIfNeeded(!is_gold);
        c_text_name.Text = is_gold ? Lang.Get("BATTLE_PASS_GOLD") : Lang.Get("BATTLE_PASS_SILVER");
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        if (BattlePassThingDetailConfig.Get((int)_buy_type) is { } pass) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, pass.Buy_Rewards);
    }
}
