using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

public enum MountPageType { Train = 0, Book = 1 }

/// <summary>The paddock: training on one tab, the stable on the other.</summary>
public sealed class MountUIDialog : MountUIDialogGen
{
    const MountPageType INIT_PAGE_TYPE = MountPageType.Train;

    CommonItemCostUITpl _coin_cost_ui_tpl = null!, _horn_cost_ui_tpl = null!;
    MountPageTrainUITpl _mount_page_train_ui_tpl = null!;
    MountPageBookUITpl _mount_page_book_ui_tpl = null!;

    public static MountUIDialog? Instance => Single<MountUIDialog>();

    protected override void OnAwake()
    {
        base.OnAwake();
        _coin_cost_ui_tpl = c_materialcoinuitpl.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
        _horn_cost_ui_tpl = c_materialhornuitpl.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
        _mount_page_train_ui_tpl = c_mountpagetrainuitpl.GameObject.AddComponentIfNeeded<MountPageTrainUITpl>();
        _mount_page_book_ui_tpl = c_mountpagebookuitpl.GameObject.AddComponentIfNeeded<MountPageBookUITpl>();
        c_mounttoggle_trainuitpl.GameObject.AddComponentIfNeeded<MountToggleUITpl>().InitView(MountPageType.Train, _ChangeShowPage);
        c_mounttoggle_bookuitpl.GameObject.AddComponentIfNeeded<MountToggleUITpl>().InitView(MountPageType.Book, _ChangeShowPage);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _UpdateMoneyView);
        _UpdateMoneyView(null);
        _ChangeShowPage(INIT_PAGE_TYPE);
        ClientEventManager.Instance.Update(ClientEventDef.MOUNT_TOGGLE_CLICK, new { type = INIT_PAGE_TYPE });
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _mount_page_train_ui_tpl.SetVisible(false);
        _mount_page_book_ui_tpl.SetVisible(false);
    }

    protected override void _OnClickbutton_close()
    {
        _mount_page_train_ui_tpl._StopAutoTrain();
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
        _coin_cost_ui_tpl.InitView(MoneyType.MountFeed, UserMoneyManager.Instance.GetMoney(MoneyType.MountFeed), true, false);
        _horn_cost_ui_tpl.InitView(MoneyType.Horn, UserMoneyManager.Instance.GetMoney(MoneyType.Horn), true, false);
    }

    void _ChangeShowPage(MountPageType type)
    {
        _mount_page_train_ui_tpl.SetVisible(type == MountPageType.Train);
        _mount_page_book_ui_tpl.SetVisible(type == MountPageType.Book);
        if (type == MountPageType.Train) _mount_page_train_ui_tpl.UpdateView();
        else _mount_page_book_ui_tpl.UpdateView();
    }
}
