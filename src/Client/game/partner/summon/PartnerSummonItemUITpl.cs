/*
 * Draws one thing from a summon on a card: partner experience, a partner's fragment or a whole
 * partner. UpdateView is the way in; it starts the card's animation, picks the face by the thing's
 * type and leaves the quality for last. The effect root that ShowQuality switches is read again by
 * OnClipEvent to choose the sound, and the thing kept in _thing feeds the info tip on a tap.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>One answer to a letter: a card that lands on its face and turns over.</summary>
public sealed class PartnerSummonItemUITpl : PartnerSummonItemUITplGen, IClipEvents
{
    const string ANIM_STATE_NAME = "fx_UI_partner";
    /// <summary>
    /// Lowest quality with rays, and the offset into the rays array: quality 4 lights the first, 5
    /// the second.
    /// </summary>
    const int FIRST_WITH_RAYS = 4;

    ThingBase? _thing;

    public void UpdateView(ThingBase? thing)
    {
        // Without a thing the card keeps its last face, and a tap still speaks of the last thing.
        if (thing is null) return;
        _thing = thing;
        Get<Animator>()?.Play(ANIM_STATE_NAME);
        var is_carrots = thing is { Type: ThingType.MONEY, Id: (int)MoneyType.PartnerExp };
        c_item_exp.GameObject.SetActiveIfNeeded(is_carrots);
        c_item_frag.GameObject.SetActiveIfNeeded(thing.Type == ThingType.PARTNER_FRAGMENT);
        // A fragment turns on this node as well as its own, because it shows the same partner with
        // a count.
        c_item_partner.GameObject.SetActiveIfNeeded(!is_carrots);
        var partner = is_carrots ? null : PartnerConfig.Get(thing.Id);
        if (is_carrots) ShowCarrots(thing);
        else ShowPartner(partner);
        // Fragments and unknown ids are not whole, so they get quality 0 below: no rarity word and
        // no rays.
        var is_whole = partner is not null && thing.Type != ThingType.PARTNER_FRAGMENT;
        if (partner is not null && !is_whole) ShowFootprints(partner, thing.Count);
        ShowQuality(is_whole ? partner!.quality : 0);
    }

    /// <summary>The face of the card comes into sight.</summary>
    public void OnClipEvent(string name, string text, int number) =>
        SoundManager.Instance.PlaySound(c_fx_root.GameObject.Active ? "summon_rare.opus" : "page_turn.opus", false, 1, 0);

    protected override void _OnClickButton_click()
    {
        if (_thing is null) return;
        PlayClick();
        CommonItemInfoUITpl.Instance?.ShowInfoTips(_thing, c_button_click, true);
    }

    void ShowCarrots(ThingBase carrots)
    {
        c_exp_number.Text = NumberText.Of(carrots.Count);
        c_image_frame.SetImage(IconManager.Instance.GetPartnerShotFrameQuality(MoneyConfig.Get(carrots.Id)?.quality ?? 1));
    }

    /// <param name="partner">None: an empty frame.</param>
    void ShowPartner(PartnerConfig? partner)
    {
        c_text_name.Text = partner?.name ?? "";
        c_image_frame_partner.SetImage(IconManager.Instance.GetPartnerShotFrameQuality(partner?.quality ?? 1));
        c_image_halfshot_partner.SetImage(partner is null ? null : IconManager.Instance.GetPartnerHalfShot(partner.icon));
        // An id without a config lights neither row mark, since null equals no row.
        c_image_front_partner.GameObject.SetActiveIfNeeded(partner?.battle_pos == PartnerConfig.FRONT_ROW);
        c_image_back_partner.GameObject.SetActiveIfNeeded(partner?.battle_pos == PartnerConfig.BACK_ROW);
    }

    void ShowFootprints(PartnerConfig partner, long count)
    {
        c_image_piece.SetImage(IconManager.Instance.GetPartnerFragmentQuality(partner.quality));
        c_piece_number.Text = NumberText.Of(count);
    }

    /// <param name="quality">0 for all but a whole partner.</param>
    void ShowQuality(int quality)
    {
        // The words and colours of equipment count otherwise: there the fourth quality is still blue.
        c_text_quality.Text = quality > 0 ? Lang.Get($"PARTNER_RARITY_{quality}") : "";
        c_text_quality.Color = ColorUtils.GetColor((QualityType)quality);
        c_fx_root.GameObject.SetActiveIfNeeded(quality >= FIRST_WITH_RAYS);
        if (quality >= FIRST_WITH_RAYS) Transform.Index = 0; // the rays shine behind the other cards
        Transform[] rays = [c_fx_ui_partner_4, c_fx_ui_partner_5, c_fx_ui_partner_6, c_fx_ui_partner_7];
        // At most one of them lights: quality 6 gives i = 2 and so c_fx_ui_partner_6; below 4 none
        // does.
        for (var i = 0; i < rays.Length; i++) rays[i].GameObject.SetActiveIfNeeded(quality == FIRST_WITH_RAYS + i);
    }
}
