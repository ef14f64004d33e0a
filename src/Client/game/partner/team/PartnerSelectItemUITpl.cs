/*
 * Draws a partner in the selection and turns a tap into a change of PartnerSelectManager's draft,
 * without asking the server.
 */
using Corvel;

/// <summary>A partner in the selection: a tap gives him the crown or the next place, or takes it away.</summary>
public sealed class PartnerSelectItemUITpl : PartnerBattleItemUITpl
{
    static PartnerSelectManager Choice => PartnerSelectManager.Instance;

    protected override void _UpdateRewarded() => c_image_rewarded.GameObject.SetActiveIfNeeded(Choice.Picks_Leader && Choice.Main_Partner_Id == Partner_Id);

    protected override void _UpdatePosInfo() => ShowPlace(Choice.Picks_Leader ? -1 : Choice.GetSlavePartnerPos(Partner_Id));

    protected override void _OnClick()
    {
        PlayClick();
        if (Choice.Picks_Leader)
        {
            Choice.UpdateMainPartner(Partner_Id);
            // The whole list is refreshed, because the former leader's cell must lose its mark
            // too.
            ClientEventManager.Instance.Update(ClientEventDef.PARTNER_REFRESH_SELECT_ITEM);
            return;
        }
        // A partner with a place loses it; only otherwise is the first empty one sought, and with
        // none left, -1, the tap changes nothing.
        if (!Choice.CancelPartnerSelect(Partner_Id) && Choice.GetCanSelectSlavePos() is >= 0 and var pos)
        {
            if (PartnerManager.Instance.IsSlavePosUnlock(pos)) Choice.UpdateSlavePartner(pos, Partner_Id);
            else PartnerSlavePosInfo.AlertLocked(pos);
        }
        _UpdateView();
    }
}
