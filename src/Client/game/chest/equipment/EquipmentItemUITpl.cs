/*
 * Shows a piece with its frame, stars, effect and level, or a placeholder picture for an empty
 * slot. The short UpdateView fetches the worn piece from UserEquipmentManager and hands it to the
 * long one, which stores it before calling ShowEffect and ShowPrompt. A tap opens
 * EquipmentDetailUIDialog with the piece stored last.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One piece of equipment in its frame, or the picture of an empty slot.</summary>
public sealed class EquipmentItemUITpl : EquipmentItemUITplGen
{
    const int STARS = 5;

    readonly Dictionary<string, GameObject> _particle_dictionary = [];
    EquipType _equip_type;
    Equipment? _equip;
    bool _need_trans;

    /// <summary>What the player wears in a slot.</summary>
    /// <param name="equip_type"></param>
    /// <param name="need_trans">A tap also offers other looks.</param>
    /// <param name="show_desc"></param>
    /// <param name="show_level"></param>
    public void UpdateView(EquipType equip_type, bool need_trans, bool show_desc, bool show_level)
    {
        _equip_type = equip_type;
        UpdateView(UserEquipmentManager.Instance.GetWearingEquipment(equip_type), equip_type, need_trans, true, show_desc, show_level);
    }

    public void UpdateView(Equipment? equip, EquipType equip_type, bool need_trans, bool show_star, bool show_desc, bool show_level)
    {
        (_equip, _need_trans) = (equip, need_trans);
        // Null for an empty slot and also for a quality without a config row; either way there are
        // no stars and no effect.
        var quality = equip is null ? null : EquipmentQualityConfig.Get((int)equip.Quality);
        var stars = show_star ? quality?.star_number ?? 0 : 0;
        c_root_star.GameObject.SetActiveIfNeeded(stars > 0);
        // A count above zero can only come from a config row, so quality is not null here.
        if (stars > 0) t_root_star.UpdateView(stars, STARS, true, quality!.star_image_path);
        ShowEffect(quality);
        ShowPrompt();

        c_image_icon.GameObject.SetActiveIfNeeded(equip is not null);
        // An empty slot has no details to open, so its button is switched off.
        c_button_bg.Enabled = equip is not null;
        var frame = c_button_bg.Get<Image>();
        if (equip is null)
        {
            c_text_desc.Text = "";
            // The picture is named after the slot in lower case: MAIN_WEAPON asks for
            // "main_weapon".
            frame.SetImage(IconManager.Instance.GetMainIcon(equip_type.ToString().ToLowerInvariant()));
            return;
        }
        frame.SetImage(equip.Background);
        c_image_icon.SetImage(equip.Icon);
        c_text_desc.GameObject.SetActiveIfNeeded(show_desc);
        c_text_level.GameObject.SetActiveIfNeeded(show_level);
        // Both labels get the same text; the two flags above decide which of them is seen.
        c_text_desc.Text = c_text_level.Text = equip.Desc;
    }

    public void SetNew(bool is_new) => c_image_new.GameObject.SetActiveIfNeeded(is_new);

    protected override void _OnClickButton_bg()
    {
        base._OnClickButton_bg();
        if (_equip is not null) PopUpManager.Instance.AddPopUp(EquipmentDetailUIDialog.Instance, new EquipmentDetailParam(_equip, _need_trans));
    }

    /// <summary>Each effect is made once and hidden while another one shows.</summary>
    void ShowEffect(EquipmentQualityConfig? quality)
    {
        c_particle_equipment.GameObject.SetActiveIfNeeded(quality is not null);
        var name = quality?.equip_particle ?? "";
        // An empty name is never stored as a key, so a piece without an effect hides them all.
        foreach (var (own, made) in _particle_dictionary) made.SetActiveIfNeeded(own == name);
        if (name.Length == 0 || _particle_dictionary.ContainsKey(name)) return;
        // If there is no template, nothing is stored, and the next update asks for it again.
        if (EquipmentQualityConfigManager.Instance.GetEquipQualityEffect((Vantrel.QualityType)quality!.quality) is { } template)
            _particle_dictionary[name] = template.Clone(c_particle_equipment.Transform);
    }

    /// <summary>Whether the piece wears another look; grey when it could.</summary>
    void ShowPrompt()
    {
        // The manager's HaveTrans asks whether the slot can take other looks; the piece's own,
        // below, whether it wears one.
        var shown = _equip is not null && UserEquipmentManager.Instance.HaveTrans(_equip_type);
        c_image_prompt.GameObject.SetActiveIfNeeded(shown);
        if (shown) c_image_prompt.Material = _equip!.HaveTrans() ? null : Material.Grey;
    }
}
