/*
 * Shows the bait in use and the four pieces of gear, and leads to the dialog that changes the
 * bait. It keeps no state of its own: each event redraws one half from the managers, UpdateBait
 * for bait and power, UpdateEquip for gear and money.
 */
using System.Linq;
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The tackle box: rod, line, float and hook, and the bait in use.</summary>
public sealed partial class FishEquipUIDialog : FishEquipUIDialogGen
{
    static FishManager Fishing => FishManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_CHANGE_BAIT, _ => UpdateBait());
        ListenWhileShown(ClientEventDef.FISH_UPDATE_POWER, _ => UpdateBait()); // a rod that fishes by itself uses it up
        ListenWhileShown(ClientEventDef.FISH_UPDATE_FISH_EQUIP, _ => UpdateEquip());
        // UpdateEquip also draws the pearls that upgrades cost, so a change of money must reach
        // it.
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateEquip());
        UpdateBait();
        UpdateEquip();
    }

    protected override void _OnClickButton_change_bait()
    {
        PlayClick();
        // The bait dialog opens only from the callback, once the bait data has been fetched.
        Fishing.FetchBaitData(() => PopUpManager.Instance.LeadTo(FishChangeBaitUIDialog.Instance), null);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishEquipHelpInfoUIDialog.Instance);
    }

    void UpdateBait()
    {
        if (FishBaitConfig.Get(Fishing.Fish_Info.Bait_ID) is not { } bait) return;
        c_text_bait_name.Text = bait.name;
        t_bait_item.UpdateView(bait.id);
        // No sign here, so 2500 ten-thousandths would not get the "+" that the bait's own panel
        // puts before it.
        FishBaitInfoUITpl.ShowBonuses(FishBaitInfoUITpl.LuresOf(bait), "", c_node_bait_add1, c_node_bait_add2);
    }

    void UpdateEquip()
    {
        t_node_pearls.InitView(MoneyType.FishPearl, UserMoneyManager.Instance.GetMoney(MoneyType.FishPearl), true, false);
        // Entries are tied to gear ids by place: the first shows id 1, the fourth id 4. A missing
        // row leaves its entry as it was.
        foreach (var (i, entry) in new[] { t_node_equip1, t_node_equip2, t_node_equip3, t_node_equip4 }.Index())
            if (FishEquipConfig.Get(i + 1) is { } row) entry.UpdateView(row);
    }
}
