/*
 * Shows the leader of the team, or an empty node when the id is 0, and opens the selection for him
 * on a tap. UpdateView reads the id afresh from PartnerManager; the figure it makes is kept and
 * moved on by EachFrame.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The leader on his meadow. His cell opens his page, the rest the selection.</summary>
public sealed class PartnerItemMainUITpl : PartnerItemMainUITplGen
{
    AdventureChallengeAvatar? _figure;

    public static int partner_id => PartnerManager.Instance.Main_Battle_Pos_Partner_id;
    public static bool have_partner => partner_id > 0;

    public void UpdateView()
    {
        c_node_not_have.GameObject.SetActiveIfNeeded(!have_partner);
        c_node_have.GameObject.SetActiveIfNeeded(have_partner);
        if (PartnerConfig.Get(partner_id) is not { } leader) return;
        c_text_name.Text = leader.name;
        t_partneritemuitpl.UpdateView(partner_id, true, false, false, PartnerInfoEnterType.Battle_Main);
        if (AvatarConfig.Get(leader.model_prefab) is not { } avatar) return;
        // One figure serves all leaders: it is made for the first and given a new avatar
        // afterwards.
        if (_figure is not null) _figure.UpdateAvatar(c_avatar_root, avatar);
        else _figure = new(c_avatar_root, avatar);
    }

    protected override void EachFrame() => _figure?.Advance();

    protected override void _OnClickButton_click()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerSelectUIDialog.Instance, PartnerSelectType.Main_Partner);
    }
}
