/*
 * Opens the mount screen with its two tabs and the amounts of feed and horns. The tabs call
 * _ChangeShowPage, which shows one page, hides the other and redraws the shown one. Each opening
 * starts on the training tab.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

public enum MountPageType { Train = 0, Book = 1 }

/// <summary>The paddock: training on one tab, the stable on the other.</summary>
public sealed partial class MountUIDialog : MountUIDialogGen
{
    const MountPageType INIT_PAGE_TYPE = MountPageType.Train;

    protected override void OnAwake()
    {
        base.OnAwake();
        t_mounttoggle_trainuitpl.InitView(MountPageType.Train, _ChangeShowPage);
        t_mounttoggle_bookuitpl.InitView(MountPageType.Book, _ChangeShowPage);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _UpdateMoneyView);
        // The event tells only of later changes, so the first amounts are fetched here.
        _UpdateMoneyView(null);
        _ChangeShowPage(INIT_PAGE_TYPE);
        // Opening involves no click, so the tabs are told here which of them to light.
        ClientEventManager.Instance.Update(ClientEventDef.MOUNT_TOGGLE_CLICK, new { type = INIT_PAGE_TYPE });
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Both pages are hidden with the dialog; the next opening shows the first one again.
        t_mountpagetrainuitpl.SetVisible(false);
        t_mountpagebookuitpl.SetVisible(false);
    }

    protected override void _OnClickbutton_close()
    {
        // Ends a training run before the dialog closes, so that no further request is sent.
        t_mountpagetrainuitpl._StopAutoTrain();
        CloseDialog();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(MountHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickbutton_Book()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(MountBookAttrUIDialog.Instance);
    }

    void _UpdateMoneyView(object? _)
    {
        t_materialcoinuitpl.InitView(MoneyType.MountFeed, UserMoneyManager.Instance.GetMoney(MoneyType.MountFeed), true, false);
        t_materialhornuitpl.InitView(MoneyType.Horn, UserMoneyManager.Instance.GetMoney(MoneyType.Horn), true, false);
    }

    void _ChangeShowPage(MountPageType type)
    {
        // Visibility comes before the redraw: the training page's UpdateView returns at once while
        // hidden, and the stable starts its selection routine only when active.
        t_mountpagetrainuitpl.SetVisible(type == MountPageType.Train);
        t_mountpagebookuitpl.SetVisible(type == MountPageType.Book);
        if (type == MountPageType.Train) t_mountpagetrainuitpl.UpdateView();
        else t_mountpagebookuitpl.UpdateView();
    }
}
