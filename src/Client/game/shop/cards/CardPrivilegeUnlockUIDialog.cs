/*
 * Presents a newly bought card and, when hidden, queues the popup of its purchase rewards, which
 * is why OnShowDialog keeps the row in _card.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A new card flips in and is stamped. What came with it shows afterwards.</summary>
public sealed partial class CardPrivilegeUnlockUIDialog : CardPrivilegeUnlockUIDialogGen
{
    CardPrivilegeConfig? _card;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Set before the close below, so that closing on a null parameter finds no card and queues
        // no rewards.
        _card = param is int type ? CardPrivilegeConfig.Get(type) : null;
        if (param is null) CloseDialog();
        if (_card is null) return;
        c_text_name.Text = _card.name;
        c_img_card_month.GameObject.SetActiveIfNeeded(_card.id == (int)CardPrivilegeType.MONTH_CARD);
        // An id other than the month card's shows the year picture.
        c_img_card_year.GameObject.SetActiveIfNeeded(_card.id != (int)CardPrivilegeType.MONTH_CARD);
        c_ui_gongxihuodei.GameObject.SetActiveIfNeeded(true);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        if (_card is not null) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, _card.Purchase_Rewards);
        c_ui_gongxihuodei.GameObject.SetActiveIfNeeded(false);
    }
}
