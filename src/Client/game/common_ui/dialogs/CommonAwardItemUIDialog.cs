using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What the player has just got, as it was sent. Opened with a list of items.</summary>
public sealed partial class CommonAwardItemUIDialog : CommonAwardItemUIDialogGen
{
    readonly List<CommonItemUITpl> _common_item_list = [];

    /// <summary>In place of what may be shown already.</summary>
    public void ShowOneReward(ThingBase thing)
    {
        PopUpManager.Instance.AddPopUp(this);
        AwardGrid.Fill(c_panel_award, _common_item_list, [thing]);
        if (_common_item_list is [var cell]) cell.GameObject.Name = "Reward";
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        AwardGrid.Fill(c_panel_award, _common_item_list, param as List<ThingBase>);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.GIVE_REWARD_DIALOG, false, 1, 0);
    }

    public override void OnHideDialog()
    {
        AwardGrid.Clear(_common_item_list);
        base.OnHideDialog();
        ClientEventManager.Instance.Update(ClientEventDef.GET_REWARD_FINSH);
    }
}
