/*
 * Lets the player choose the leader or the helpers and sends the choice when he confirms.
 * OnShowDialog sets the kind and loads the draft in PartnerSelectManager, the cells change it, and
 * _OnClickButton_ok turns it into a request; leaving without ok sends nothing. The answer redraws
 * the team page through Redraw.
 */
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>Chooses the leader, or all helpers at once. Opens with a <see cref="PartnerSelectType"/>.</summary>
public sealed partial class PartnerSelectUIDialog : PartnerSelectUIDialogGen
{
    static PartnerSelectManager Choice => PartnerSelectManager.Instance;
    static PartnerManager Partners => PartnerManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        Choice.Select_Type = param as PartnerSelectType? ?? PartnerSelectType.Main_Partner;
        // Before the list below, whose filter and order read the draft.
        Choice.Initialize();
        ListenWhileShown(ClientEventDef.PARTNER_REFRESH_SELECT_ITEM, _ => c_loop_scroll_rect.Refresh());
        c_text_tip.Text = Choice.Picks_Leader ? Lang.Get("SELECT_MAIN_PARTNER_TIP") : Lang.Get("SELECT_SLAVE_PARTNER_TIP");
        // Keeps a partner from holding two posts: helpers are not offered as leader, nor the
        // leader as helper.
        var free = Partners.Have_Partner_Dic.Values.Where(x => Choice.Picks_Leader ? !Choice.IsSlavePartnerSelected(x.Partner_Id) : x.Partner_Id != Choice.Main_Partner_Id);
        c_loop_scroll_rect.Show(PartnerShowManager.InOrder(free, [Choice.Main_Partner_Id, .. Choice.Slave_Partner_Id_Map.Values]).ToList(),
            ScrollCellSourcePool.Get(nameof(PartnerSelectItemUITpl), 16));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loop_scroll_rect.Clear();
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        if (Choice.Picks_Leader) SendLeader(Partners.Main_Battle_Pos_Partner_id, Choice.Main_Partner_Id);
        else if (Choice.IsSlavePartnerChanged()) Partners.PartnerSlaveBattleBantchUpDown(Choice.PackSlavePartnerPos(), Redraw);
        CloseDialog();
    }

    /// <summary>Confirming the present leader takes him out, as the tip says.</summary>
    static void SendLeader(int present, int chosen)
    {
        // With 5 as leader, choosing 5 takes him down and 7 replaces him; with none, 7 goes up and
        // 0 sends nothing.
        if (present != 0 && chosen == present) Partners.PartnerMainBattleDown(chosen, Redraw);
        else if (present != 0) Partners.PartnerMainBattleReplace(chosen, Redraw);
        else if (chosen > 0) Partners.PartnerMainBattleUp(chosen, Redraw);
    }

    static void Redraw() => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_REFRESH_FIGHT_UI);
}
