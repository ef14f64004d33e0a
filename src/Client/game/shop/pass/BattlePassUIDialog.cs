/*
 * Shows the stages of the battle pass and sells its silver and gold tracks. Opening it registers
 * the listeners and then asks BattlePassManager for its data; the tracks and stages are drawn when
 * the pull's event arrives. The reward event opens the award popup and refreshes the rows.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The road of stages, running down past the three columns of prizes.</summary>
public sealed partial class BattlePassUIDialog : BattlePassUIDialogGen
{
    /// <summary>
    /// Tells the first drawing of an opening, which fills the list and scrolls, from later ones,
    /// which refresh it in place.
    /// </summary>
    bool _is_filled;

    static BattlePassManager Pass => BattlePassManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Hiding clears the list, so a new opening has to fill it again.
        _is_filled = false;
        ListenWhileShown(ClientEventDef.BATTLE_PASS_PULL_INFO_SUCCESS, _ => UpdateView());
        ListenWhileShown(ClientEventDef.BATTLE_PASS_GET_REWARD, ShowAward);
        Pass.PullInfo(false);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_list.Clear();
    }

    protected override void _OnClickbutton_silver()
    {
        PlayClick();
        Pass.UnlockSilver();
    }

    protected override void _OnClickbutton_gold()
    {
        PlayClick();
        Pass.UnlockGold();
    }

    static void ShowTrack(BattlePassType track, bool is_bought, Component button, TextGraphic price, Component bought)
    {
        // A missing pass row falls back to product id 0, and a missing product leaves the price
        // empty.
        price.Text = IapProductConfig.Get(IapBattlePassConfig.Get((int)track)?.iap_id ?? 0)?.GetPriceText() ?? "";
        button.GameObject.SetActiveIfNeeded(!is_bought);
        bought.GameObject.SetActiveIfNeeded(is_bought);
    }

    void UpdateView()
    {
        ShowTrack(BattlePassType.SILVER, Pass.Silver_Unlocked, c_button_silver, c_text_silver_price, c_text_silver_unlock);
        ShowTrack(BattlePassType.GOLD, Pass.Gold_Unlocked, c_button_gold, c_text_gold_price, c_text_gold_unlock);
        ShowSteps();
    }

    /// <summary>Once it is open, the player moves it and nobody else.</summary>
    void ShowSteps()
    {
        var list = c_scrollview_list;
        if (_is_filled) list.Refresh();
        else
        {
            list.Show(BattlePassConfig.Manager.GetIdList(), BattlePassAwardListUITplPrefabSource.Instance);
            // The row is the due id less one, so id 5 asks for row 4; the ids must stay
            // consecutive for this to hit the right stage.
            list.ShowRow(Pass.GetDueId() - 1);
        }
        _is_filled = true;
    }

    void ShowAward(object? items)
    {
        if (items is string { Length: > 0 } text) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, ThingFactory.ParseList(text));
        c_scrollview_list.Refresh();
    }
}
