/*
 * Runs the summon page with its two pools. Each letterbox gets two callbacks, for one call and for
 * PartnerSummonManager.MANY; both lead to SendBird, which notes pool and count, plays sound and
 * effect and hands StartExtract to the effect as its callback. Answers return as events, and
 * UpdateView and UpdateMoney pass them on to both letterboxes. The listeners live from
 * OnShowToggle to OnHideToggle or destruction.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The garden gate with its two letterboxes. The request leaves when the paper bird has flown.</summary>
public sealed class PartnerSummonUITpl : PartnerSummonUITplGen
{
    PartnerSpecificSummonUITpl _normal_summon = null!, _advance_summon = null!;
    int _summon_id, _summon_count;

    protected override void OnAwake()
    {
        base.OnAwake();
        _normal_summon = AddLetterbox(c_summon_normal, ExtractID.PARTNER_NORMAL, ParticleEffectName.PartnerNormalSummon);
        _advance_summon = AddLetterbox(c_summon_advance, ExtractID.PARTNER_ADVANCE, ParticleEffectName.PartnerAdvanceSummon);
    }

    public void OnShowToggle()
    {
        // Taken off first, so that showing the page twice in a row does not attach each handler
        // twice.
        UnRegisterEvent();
        ClientEventManager.Instance.Attach(ClientEventDef.PARTNER_GET_EXTRACT_INFO_SUCCESS, UpdateView);
        ClientEventManager.Instance.Attach(ClientEventDef.PARTNER_EXTRACT_SUCCESS, UpdateView);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, UpdateMoney);
        UpdateMoney(null);
        // Last, because with counters already held the manager raises its event inside this call,
        // and UpdateView must be attached by then.
        PartnerSummonManager.Instance.PullPartnerSummonInfo();
    }

    public void OnHideToggle() => UnRegisterEvent();

    public void UnRegisterEvent()
    {
        ClientEventManager.Instance.Detach(ClientEventDef.PARTNER_GET_EXTRACT_INFO_SUCCESS, UpdateView);
        ClientEventManager.Instance.Detach(ClientEventDef.PARTNER_EXTRACT_SUCCESS, UpdateView);
        ClientEventManager.Instance.Detach(ClientEventDef.UPDATE_USER_MONEY, UpdateMoney);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // If the page is destroyed while shown, its handlers would otherwise stay attached to
        // ClientEventManager.
        UnRegisterEvent();
    }

    protected override void _OnClickbutton_shop()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerShopMainUIDialog.Instance);
    }

    PartnerSpecificSummonUITpl AddLetterbox(Component place, ExtractID pool, ParticleEffectName bird)
    {
        var box = place.GameObject.AddComponentIfNeeded<PartnerSpecificSummonUITpl>();
        box.InitView((int)pool, id => SendBird(box, bird, id, 1), id => SendBird(box, bird, id, PartnerSummonManager.MANY));
        return box;
    }

    void SendBird(PartnerSpecificSummonUITpl box, ParticleEffectName bird, int summon_id, int count)
    {
        // With no camera there is no point to fly from, so nothing is sent.
        if (PopUpManager.Instance.GetTopCamera() is not { } camera) return;
        (_summon_id, _summon_count) = (summon_id, count);
        SoundManager.Instance.PlaySound("summon.opus", false, 1, 0);
        ParticleEffectManager.Instance.PlayOnEffectLayer(bird, box.GetEggViewportPoint(camera), StartExtract);
    }

    void StartExtract() => PartnerSummonManager.Instance.Extract(_summon_id, _summon_count);

    void UpdateView(object? data)
    {
        UpdateMoney(data);
        _normal_summon.UpdateProgress();
        _advance_summon.UpdateProgress();
    }

    void UpdateMoney(object? data)
    {
        _normal_summon.UpdateMoney();
        _advance_summon.UpdateMoney();
        // The advanced box is asked first and its answer turned round: when it returns true, the
        // normal one gets false.
        _normal_summon.Invite(!_advance_summon.Invite(true));
    }
}
