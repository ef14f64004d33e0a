using Corvel;
using Engine;

/// <summary>A partner in the list of the team page: the leader wears the crown, a helper the number of his place.</summary>
public class PartnerBattleItemUITpl : PartnerItemUITpl, ICell<PartnerModel>
{
    public int Partner_Id => _model?.Partner_Id ?? 0;

    public void ScrollCellContent(PartnerModel partner_model)
    {
        GameObject.Name = "Partner";
        (_model, _config) = (partner_model, partner_model.Config);
        _UpdateView();
    }

    protected override void _UpdateView()
    {
        _enter_type = PartnerInfoEnterType.Battle;
        base._UpdateView();
        _UpdateRewarded();
        _UpdatePosInfo();
    }

    protected virtual void _UpdateRewarded() => c_image_rewarded.GameObject.SetActiveIfNeeded(PartnerManager.Instance.Main_Battle_Pos_Partner_id == Partner_Id);

    protected virtual void _UpdatePosInfo() => ShowPlace(PartnerManager.Instance.GePartnerSlavePosInfo(Partner_Id)?.Pos_Id ?? -1);

    /// <summary>Opens his page even where a tap means something else.</summary>
    protected void _OnPress()
    {
        PlayClick();
        OpenPage();
    }

    protected static void _SuccessEvent() => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_REFRESH_FIGHT_UI);

    /// <param name="pos">Below 0 for none.</param>
    protected void ShowPlace(int pos)
    {
        c_text_slave_pos.GameObject.SetActiveIfNeeded(pos >= 0);
        c_image_place.GameObject.SetActiveIfNeeded(pos >= 0);
        c_text_slave_pos.Text = NumberText.Of(pos + 1);
    }
}
