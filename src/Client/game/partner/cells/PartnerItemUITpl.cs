/*
 * Draws a partner's portrait from his config and model, and is the base for cells that draw or
 * answer a tap differently. UpdateView looks both up by id, stores the flags and calls the virtual
 * _UpdateView; UpdateCheckView goes straight to Draw with the star level it is given. Draw reads
 * the stored flags, so they must be set first. A tap runs through _OnClick, which subclasses can
 * replace, to OpenPage.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A partner's portrait in his frame, with his row and his stars. A tap opens his page.</summary>
public class PartnerItemUITpl : PartnerItemUITplGen
{
    protected PartnerModel? _model;
    protected PartnerConfig? _config;
    protected PartnerInfoEnterType _enter_type = PartnerInfoEnterType.Other;

    bool _can_click = true, _show_reddot = true, _set_unlock_gray;

    /// <param name="set_unlock_gray">The portrait is grey until he has joined.</param>
    public void UpdateView(int partner_id, bool can_click, bool set_unlock_gray, bool show_reddot, PartnerInfoEnterType enter_type)
    {
        (_config, _model) = (PartnerConfig.Get(partner_id), PartnerManager.Instance.GetPartnerModel(partner_id));
        (_can_click, _set_unlock_gray, _show_reddot, _enter_type) = (can_click, set_unlock_gray, show_reddot, enter_type);
        _UpdateView();
    }

    /// <summary>Another player's partner.</summary>
    public void UpdateCheckView(int partner_id, int star_level)
    {
        _config = PartnerConfig.Get(partner_id);
        (_can_click, _set_unlock_gray, _show_reddot, _enter_type) = (false, false, false, PartnerInfoEnterType.Other);
        // Not through _UpdateView, which would take the stars from the player's own model.
        Draw(star_level);
    }

    /// <summary>He has joined: the grey of his portrait gives way to colour, from the feet up.</summary>
    public void FloodWithColour()
    {
        // The icon must already be in colour: a grey copy of it is laid over it, and the copy's
        // fill runs from 1 to 0 in 0.9 seconds.
        c_image_grey.SetImage(c_image_icon.Sprite);
        UIGray.SetUIGray(c_image_grey);
        c_image_grey.FillAmount = 1;
        c_image_grey.GameObject.SetActiveIfNeeded(true);
        Tween.Fill(c_image_grey, 0, 0.9f).With(Ease.InOutSine);
    }

    protected virtual void _UpdateView() => Draw(_model?.Star_Level ?? 0);

    /// <summary>
    /// The "or" joins two patterns, so _show_reddot governs both; a null model matches neither.
    /// </summary>
    protected virtual void _UpdateReddotView() =>
        c_image_red_dot.GameObject.SetActiveIfNeeded(_show_reddot && _model is { CanCombine: true } or { CanUpStar: true });

    protected virtual void _OnClick()
    {
        PlayClick();
        if (_can_click) OpenPage();
    }

    protected void OpenPage()
    {
        // Does not ask _can_click; that is left to _OnClick, so a subclass can open the page by
        // another way.
        if (_config is not null) PopUpManager.Instance.AddPopUp(PartnerInfoUIDialog.Instance, new PartnerInfoParam(false, _config, _enter_type));
    }

    protected sealed override void _OnClickButton_click() => _OnClick();

    void Draw(int stars)
    {
        // Without a config the cell keeps what it last showed.
        if (_config is null) return;
        c_image_grey.GameObject.SetActiveIfNeeded(false);
        c_image_frame.SetImage(IconManager.Instance.GetPartnerQuality((QualityType)_config.quality));
        c_image_front.GameObject.SetActiveIfNeeded(_config.battle_pos == PartnerConfig.FRONT_ROW);
        c_image_back.GameObject.SetActiveIfNeeded(_config.battle_pos == PartnerConfig.BACK_ROW);
        c_image_icon.SetImage(IconManager.Instance.GetMonsterIcon(_config.icon));
        // The recovery matters as much as the grey, since a reused cell may still be grey from the
        // partner before.
        if (_set_unlock_gray && !PartnerManager.Instance.IsHavePartner(_config.part_id)) UIGray.SetUIGray(c_image_icon);
        else UIGray.Recovery(c_image_icon);
        _UpdateReddotView();
        t_root_star.UpdateView(stars, PartnerStarRowDir.Center, false);
    }
}

public sealed class PartnerItemUITplPool : CellPool<PartnerItemUITpl, PartnerItemUITplPool>;
