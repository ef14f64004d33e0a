using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The card of a catch: sell it, hand it in or keep it. It closes when the fish has left the hook.</summary>
public class FishingAwardUITpl : FishingAwardUITplGen, IClipEvents
{
    FishingOprUITpl? _fishing_opr_ui_tpl;

    protected FishInfoUITpl Fish_Info_UI => t_info_fish;

    static FishHook Hook => FishManager.Instance.Hook_Info;

    public void Init(FishingOprUITpl panel)
    {
        _fishing_opr_ui_tpl = panel;
        SetActive(false);
    }

    public void SetActive(bool is_shown)
    {
        GameObject.Active = is_shown;
        if (is_shown) _UpdateView();
    }

    /// <summary>The card comes late, and its rows forget their arrows when they are switched on.</summary>
    public void OnClipEvent(string name, string text, int number) => _UpdateView();

    /// <summary>The match shows its own fish, and its one button.</summary>
    protected virtual void _UpdateView()
    {
        Fish_Info_UI.UpdateView(Hook, true);
        c_button_feed.GameObject.Active = true;
        c_button_commit.GameObject.Active = Hook.Task_Commit;
        c_button_sell.GameObject.Active = !Hook.Task_Commit;
        c_button_match_commit.GameObject.Active = false;
        c_fx_ui_buhuochenggong.GameObject.Active = Hook.Is_New || Hook.Is_New_Weight_Record;
        ShowPrice(c_commonitemcostuitpl, Hook.Price);
        ShowPrice(c_commitcostuitpl, Hook.Price);
    }

    protected static void ShowPrice(UIBinder cell, int shells) => cell.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>().InitView(shells);

    protected override void _OnClickButton_sell()
    {
        PlayClick();
        FishManager.Instance.SellHookFish(null, null);
    }

    protected override void _OnClickButton_commit()
    {
        PlayClick();
        FishManager.Instance.CommitHookFish(null, null);
    }

    /// <summary>Without a place for it, the list of kept fish opens, where one can be sold.</summary>
    protected override void _OnClickButton_feed()
    {
        PlayClick();
        var fishing = FishManager.Instance;
        if (fishing.GetValidFish(Hook.Fish_ID) is null && !fishing.Fish_Tank.IsFull()) fishing.BreedHookFish(null, null);
        else PopUpManager.Instance.AddPopUp(FishTankDetailUIDialog.Instance);
    }

    protected override void _OnClickButton_close()
    {
        PlayClick();
        _fishing_opr_ui_tpl?.OnShowButtonAward(true);
        SetActive(false);
    }
}
