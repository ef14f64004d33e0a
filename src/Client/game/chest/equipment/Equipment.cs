using System.Collections.Generic;
using System.Globalization;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>One piece of equipment: worn, rolled by a chest, or given as a reward. Filled again in place when it changes.</summary>
public sealed class Equipment : IItem
{
    public EquipType Equip_Type { get; private set; }
    public QualityType Quality { get; private set; }
    public int Level { get; private set; }
    public int Icon_Id { get; private set; }
    /// <summary>The look chosen for the piece; 0: its own.</summary>
    public int Trans_Icon_Id { get; private set; }
    public Dictionary<GameProperty, int> Basic_Dictionary { get; } = [];
    /// <summary>In the order in which the piece lists them; rates are ten-thousandths.</summary>
    public OrderedDictionary<GameProperty, int> Extra_Dictionary { get; } = [];

    /// <summary>It was taken off, and waits in the place of the piece that was put on.</summary>
    public bool Was_Worn { get; private set; }

    public ThingType Type => ThingType.EQUIP;
    public int Id => 0;
    public string Name => "";
    public long Count => 0;
    public Sprite? Background => IconManager.Instance.GetQualityEquipmentIcon(Quality);
    public Sprite? Icon => EquipmentIconConfigManager.Instance.GetEquipmentIcon(Icon_Id);
    public Sprite? Trans_Icon => Trans_Icon_Id == 0 ? null : EquipmentIconConfigManager.Instance.GetEquipmentIcon(Trans_Icon_Id);
    public string Desc => string.Create(CultureInfo.InvariantCulture, $"Lv.{Level}");

    /// <summary>Null for a record that cannot be read.</summary>
    public Equipment? Initialize(MsgUserEquipment msg)
    {
        Trans_Icon_Id = msg.icon_trans;
        return Fill(msg.equip_type, msg.quality, msg.level, msg.icon, msg.basic_attribute, msg.extra_attribute);
    }

    /// <inheritdoc cref="Initialize(MsgUserEquipment)"/>
    public Equipment? Initialize(MsgUserEquipmentCandidateData msg)
    {
        Was_Worn = msg.was_worn;
        return Fill(msg.equip_type, msg.quality, msg.level, msg.icon, msg.basic_attribute, msg.extra_attribute);
    }

    /// <inheritdoc cref="Initialize(MsgUserEquipment)"/>
    public Equipment? Initialize(MsgUserSpecialEquipment msg)
    {
        Was_Worn = msg.was_worn;
        return Fill(msg.equip_type, msg.quality, msg.level, msg.icon, msg.basic_attribute, msg.extra_attribute);
    }

    public void Initialize(EquipmentSpecialConfig row)
    {
        Begin((EquipType)row.equip_type, (QualityType)row.quality, row.level, row.icon_id);
        Basic_Dictionary.Add(GameProperty.HP, row.hp);
        Basic_Dictionary.Add(GameProperty.DEFENSE, row.defense);
        Basic_Dictionary.Add(GameProperty.SPEED, row.speed);
        Basic_Dictionary.Add(GameProperty.ATTACK, row.attack);
        Read(row.extra_attribute, Extra_Dictionary);
    }

    public int GetBaseProperty(GameProperty property) => Basic_Dictionary.GetValueOrDefault(property);

    /// <summary>Rates as fractions.</summary>
    public float GetExtraProperty(GameProperty property) => Extra_Dictionary.TryGetValue(property, out var value) ? value / (float)GameConst.GetScale(property) : 0;

    /// <summary>The look that the piece shows. Its model is what the hero wears.</summary>
    public EquipmentIconConfig? GetIconConfig() => EquipmentIconConfig.Get(HaveTrans() ? Trans_Icon_Id : Icon_Id);

    public bool HaveTrans() => Trans_Icon_Id != 0;

    public void ChangeIconTrans(int icon_id) => Trans_Icon_Id = icon_id;

    Equipment? Fill(EquipType type, QualityType quality, int level, int icon, string? basic, string? extra)
    {
        Begin(type, quality, level, icon);
        if (basic?.Split('|').Length == 4 && Read(basic, Basic_Dictionary) && Read(extra, Extra_Dictionary)) return this;
        Basic_Dictionary.Clear();
        Extra_Dictionary.Clear();
        return null;
    }

    void Begin(EquipType type, QualityType quality, int level, int icon)
    {
        (Equip_Type, Quality, Level, Icon_Id) = (type, quality, level, icon);
        Basic_Dictionary.Clear();
        Extra_Dictionary.Clear();
    }

    /// <summary>"property#value" joined by "|". What is no pair is passed over; what is no number or stands twice spoils the text.</summary>
    static bool Read(string? text, IDictionary<GameProperty, int> into)
    {
        if (string.IsNullOrEmpty(text)) return true;
        foreach (var entry in text.Split('|'))
        {
            if (entry.Split('#') is not [var property, var value]) continue;
            if (!int.TryParse(property, CultureInfo.InvariantCulture, out var id) || !int.TryParse(value, CultureInfo.InvariantCulture, out var amount)) return false;
            if (!into.TryAdd((GameProperty)id, amount)) return false;
        }
        return true;
    }
}
