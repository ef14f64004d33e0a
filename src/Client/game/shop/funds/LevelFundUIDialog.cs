/*
 * Dialogs for the two level funds, which share one base and differ only in the fund type they pass
 * to it. Showing the dialog fills the price and bonus texts, names the fund as current in
 * LevelFundManager, and then builds the step list. While it is shown, a picked award or an
 * unlocked advance half redraws the rows and the buttons. Hiding it undoes the current type and
 * empties the list.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The fund that pays for levels of the chest.</summary>
public sealed partial class FundChestLevelUIDialog() : LevelFundUIDialog(LevelFundType.Box_Level);

/// <summary>The fund that pays for levels of the hero.</summary>
public sealed partial class FundRoleLevelUIDialog() : LevelFundUIDialog(LevelFundType.Role_Level);

/// <summary>The steps of a fund, and the button that buys its better half.</summary>
public abstract class LevelFundUIDialog(LevelFundType type) : FundChestLevelUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.LEVEL_FUND_PICKED_AWARD, Refresh);
        ListenWhileShown(ClientEventDef.LEVEL_FUND_UNLOCK_ADVANCE, Refresh);
        // A fund without a pay entry leaves both texts as they were.
        if (LevelFundPayConfig.Get((int)type) is { } pay)
        {
            c_txt_purcharse_reward_count.Text = $"+{NumberText.Of(ThingFactory.Parse(pay.buy_reward)?.Count)}";
            c_price_txt.Text = IapProductConfig.Get(pay.iap_id)?.GetPriceText() ?? "";
        }
        LevelFundManager.Instance.SetCurrentType(type);
        var list = c_scrollview_list;
        list.Source = ScrollCellSourcePool.Get(list.CellName, list.PoolSize);
        // The row count has to be set before Refill; a fund type without steps gives 0 rows.
        list.Count = LevelFundConfig.Manager.GetCfgsByType(type)?.Count ?? 0;
        list.Refill();
        list.ShowRow(LevelFundConfig.Manager.GetMaxCanRewardPos(type));
        ShowButtons();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        LevelFundManager.Instance.SetCurrentType(LevelFundType.None);
        c_scrollview_list.Clear();
    }

    protected override void _OnClickButton_Purcharse()
    {
        PlayClick();
        LevelFundManager.Instance.UnlockAdvance(type);
    }

    void Refresh(object? _)
    {
        c_scrollview_list.Refresh();
        ShowButtons();
    }

    void ShowButtons()
    {
        // Both buttons follow the same flag, so exactly one of them shows: buy before the unlock,
        // already bought after it.
        c_button_purcharse.GameObject.SetActiveIfNeeded(!LevelFundManager.Instance.IsUnlockAdvance(type));
        c_button_alreadypurcharse.GameObject.SetActiveIfNeeded(LevelFundManager.Instance.IsUnlockAdvance(type));
    }
}
