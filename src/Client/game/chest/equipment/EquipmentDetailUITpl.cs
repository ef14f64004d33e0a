/*
 * Fills a card with the details of one piece. Initiate comes first: it writes name, picture and
 * attributes and hides the fight power text, so calling it after UpdateFightPower would wipe out
 * the gain. OnAwake ties the rows to their properties, and both Initiate and Compare walk those
 * rows.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>All about one piece: name, picture, attributes, price, and what it would change.</summary>
public sealed class EquipmentDetailUITpl : EquipmentDetailUITplGen
{
    /// <summary>
    /// Turns ten-thousandths into percent: 1250 / 100 gives 12.5. Being a float, it keeps the
    /// fraction.
    /// </summary>
    const float ATTRIBUTE_MULTIPLY = 100;

    readonly OrderedDictionary<GameProperty, CommonAttributeUITpl> _basic_attribute_dic = [];
    readonly List<CommonAttributeUITpl> _extra_attribute_list = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        _basic_attribute_dic[GameProperty.ATTACK] = t_attribute_attack;
        _basic_attribute_dic[GameProperty.HP] = t_attribute_health;
        _basic_attribute_dic[GameProperty.DEFENSE] = t_attribute_defence;
        _basic_attribute_dic[GameProperty.SPEED] = t_attribute_speed;
        _extra_attribute_list.AddRange([t_attribute_extra, t_attribute_ignore]);
    }

    public void Initiate(Equipment piece)
    {
        c_text_fight_power.GameObject.SetActiveIfNeeded(false);
        c_text_fight_power.Text = "";
        c_text_equipment_name.Text = $"{Lang.Get("[")}{Lang.Get(piece.Quality.ToString())}{Lang.Get("]")} {Lang.Get(piece.Equip_Type.ToString())}";
        EquipmentFontManager.Instance.SetEquipFont(piece.Quality, c_text_equipment_name);
        t_equipmentitemuitpl.UpdateView(piece, piece.Equip_Type, false, true, true, false);
        var is_compared = UserEquipmentManager.Instance.HaveThisTypeEquipment(piece.Equip_Type);
        foreach (var (property, row) in _basic_attribute_dic)
        {
            row.InitView(property, piece.GetBaseProperty(property));
            // Clears the marks left by an earlier piece, because Compare does not have to follow.
            if (!is_compared) row.UpdateCompare(0, 0);
        }
        // There are two rows for extras: a piece with one extra hides the second row, and a third
        // extra would not be shown.
        for (var i = 0; i < _extra_attribute_list.Count; i++)
        {
            var row = _extra_attribute_list[i];
            row.GameObject.SetActiveIfNeeded(i < piece.Extra_Dictionary.Count);
            if (i >= piece.Extra_Dictionary.Count) continue;
            var (property, value) = piece.Extra_Dictionary.GetAt(i);
            row.InitView(property, value / ATTRIBUTE_MULTIPLY);
        }
    }

    /// <summary>Shows where the piece is better or worse than another one; without one it is better everywhere.</summary>
    public void Compare(Equipment piece, Equipment? worn)
    {
        foreach (var (property, row) in _basic_attribute_dic)
        {
            // The subtraction binds tighter than ??, so without a worn piece the whole difference
            // is null and becomes 1. Otherwise 120 against 100 gives 20, and 80 against 100 gives
            // -20.
            var change = piece.GetBaseProperty(property) - worn?.GetBaseProperty(property) ?? 1;
            row.UpdateCompare(0, change);
        }
    }

    public void ShowSellMoney(int money) => c_text_sell_price.Text = NumberText.Of(money);

    public void UpdateFightPower(long gain)
    {
        c_image_fight_power.GameObject.SetActiveIfNeeded(gain != 0);
        if (gain == 0) return;
        c_text_fight_power.GameObject.SetActiveIfNeeded(true);
        // The sign is chosen here and the amount made positive, so -350 becomes "-" followed by
        // the text for 350.
        c_text_fight_power.Text = (gain < 0 ? "-" : "+") + NumberText.Of(Math.Abs(gain));
        c_text_fight_power.Color = gain < 0 ? CommonColor.Common_Red : CommonColor.Common_Green;
        c_image_fight_power_icon.GameObject.SetActiveIfNeeded(gain > 0);
        c_image_fight_power_loss.GameObject.SetActiveIfNeeded(gain < 0);
    }
}
