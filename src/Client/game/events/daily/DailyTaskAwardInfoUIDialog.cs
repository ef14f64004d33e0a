/*
 * Shows the contents of a reward text in a small bubble. Show wraps the text in a Param and queues
 * the shared instance without a mask; OnShowDialog parses it, fills pooled cells and places the
 * bubble; OnHideDialog hands the cells back.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A bubble beside the button just tapped, with the items that it will give.</summary>
public sealed partial class DailyTaskAwardInfoUIDialog : DailyTaskAwardInfoUIDialogGen
{
    /// <param name="reward">An item list.</param>
    public sealed record Param(string reward);

    readonly List<CommonItemUITpl> _daily_item_ui_tpls = [];

    public static void Show(string reward) => PopUpManager.Instance.AddPopUp(Instance, new Param(reward), show_mask: false);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A param that is null or of another type counts as an empty reward text instead of
        // throwing.
        var things = ThingFactory.ParseList((param as Param)?.reward ?? "");
        CommonItemUITplPool.Instance.Fill(_daily_item_ui_tpls, c_btn_contentbg.Transform, things, (cell, thing) => cell.UpdateView(thing));
        ShowInfoTips(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Must name the same pool that filled the list in OnShowDialog.
        CommonItemUITplPool.Instance.Despawn(_daily_item_ui_tpls);
    }

    public void ShowInfoTips(Button? button) => BubblePlace.Beside(c_btn_contentbg.RectTransform, c_tail.RectTransform, button, PopUpManager.Instance.GetCamera(this));
}
