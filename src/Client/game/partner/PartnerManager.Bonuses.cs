/*
 * Sums the bonuses that partners give the hero and keeps them in tables that are rebuilt only when
 * read after a change. A change marks a PropertyDirtyType; the next getter asks TakeDirty, which
 * clears the mark and lets it rebuild its table from Have_Partner_Dic or Slave_Pos_Info_Dic. Those
 * must be up to date before the mark and its PARTNER_COMBINE event, since a listener may read at
 * once. The level bonus has no table and is read from its config row on each call.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

// What book, level and helpers add to the hero. Rates and percentages are ten-thousandths; all is 0 until the first list.
public sealed partial class PartnerManager
{
    /// <summary>
    /// FRAGMENT guards the two fragment lists and is taken off by _UpdateRecycleFragment; the other
    /// three go through TakeDirty.
    /// </summary>
    public enum PropertyDirtyType { BOOK = 0, BOOK_PERCENT = 1, PASSIVE = 2, FRAGMENT = 3 }

    readonly Dictionary<GameProperty, int> _book_add_map = [], _book_add_percent_map = [], _passive_skill_add_map = [];
    internal readonly Dictionary<GameProperty, int> _passive_skill_percent_add_map = [];
    readonly Dictionary<PropertyDirtyType, bool> _dirty_map = [];

    /// <summary>
    /// A type without an entry counts as dirty, so a table that was never built is built on its
    /// first read.
    /// </summary>
    public bool IsDirty(PropertyDirtyType type) => _dirty_map.GetValueOrDefault(type, true);

    public void AddDirty(PropertyDirtyType type)
    {
        _dirty_map[type] = true;
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_COMBINE);
    }

    public void RemoveDirty(PropertyDirtyType type) => _dirty_map[type] = false;

    public void NewPartnerAddDirty()
    {
        AddDirty(PropertyDirtyType.BOOK);
        AddDirty(PropertyDirtyType.BOOK_PERCENT);
    }

    public int GetBookAdd(GameProperty type)
    {
        if (TakeDirty(PropertyDirtyType.BOOK))
        {
            _book_add_map[GameProperty.ATTACK] = Have_Partner_Dic.Values.Sum(x => x.GetBookAddAttack());
            _book_add_map[GameProperty.DEFENSE] = Have_Partner_Dic.Values.Sum(x => x.GetBookAddDefense());
            _book_add_map[GameProperty.HP] = Have_Partner_Dic.Values.Sum(x => x.GetBookAddHp());
            _book_add_map[GameProperty.SPEED] = Have_Partner_Dic.Values.Sum(x => x.GetBookAddSpeed());
        }
        return _book_add_map.GetValueOrDefault(type);
    }

    /// <summary>
    /// SPEED has no percentage in this table and comes out as 0.
    /// </summary>
    public int GetBookPercentAdd(GameProperty type)
    {
        if (TakeDirty(PropertyDirtyType.BOOK_PERCENT))
        {
            _book_add_percent_map[GameProperty.ATTACK] = Have_Partner_Dic.Values.Sum(x => x.GetBookPercentAddAttack());
            _book_add_percent_map[GameProperty.DEFENSE] = Have_Partner_Dic.Values.Sum(x => x.GetBookPercentAddDefense());
            _book_add_percent_map[GameProperty.HP] = Have_Partner_Dic.Values.Sum(x => x.GetBookPercentAddHp());
        }
        return _book_add_percent_map.GetValueOrDefault(type);
    }

    public string FormatPartnerBookPercentAdd(GameProperty property) => PartnerStarPictureRateConfigManager.FormatPercent(GetBookPercentAdd(property));

    public int GetPartnerLevelPercentAdd(GameProperty type) => !_is_initialized || PartnerLevelConfig.Get(Partner_Info_Level) is not { } row ? 0 : type switch
    {
        GameProperty.ATTACK => row.attack_percent,
        GameProperty.DEFENSE => row.defense_percent,
        GameProperty.HP => row.hp_percent,
        _ => 0,
    };

    public int GetPassiveSkillAdd(GameProperty type)
    {
        // One PASSIVE mark covers both passive tables: whichever of the two getters comes first
        // rebuilds both, and the other finds them ready.
        if (TakeDirty(PropertyDirtyType.PASSIVE)) _CalculatePassiveSkillAdd();
        return _passive_skill_add_map.GetValueOrDefault(type);
    }

    public int GetPassiveSkillPercentAdd(GameProperty type)
    {
        if (TakeDirty(PropertyDirtyType.PASSIVE)) _CalculatePassiveSkillAdd();
        return _passive_skill_percent_add_map.GetValueOrDefault(type);
    }

    /// <summary>True when the caller is to rebuild his table now.</summary>
    bool TakeDirty(PropertyDirtyType type)
    {
        // Before the first list the mark stays on, so the first read after Replace still rebuilds
        // the table.
        if (!_is_initialized || !IsDirty(type)) return false;
        RemoveDirty(type);
        return true;
    }

    void _CalculatePassiveSkillAdd()
    {
        var rows = _GetFightPassiveSkillConfigFromSlavePos().ToList();
        foreach (var property in Enum.GetValues<GameProperty>())
        {
            _passive_skill_add_map[property] = Quarter(rows.Sum(x => x.GetProperty(property)));
            _passive_skill_percent_add_map[property] = Quarter(rows.Sum(x => x.GetPercentProperty(property)));
        }

        // Rounds down once, after the skills are summed: two skills worth 0.5 each after scaling
        // give 1, where rounding each would give 0. A negative sum goes down too, -0.5 to -1.
        static int Quarter(float sum) => (int)MathF.Floor(sum * GameConst.PARTNER_PASSIVE_ADD_SCALE);
    }

    IEnumerable<FightPassiveSkillConfig> _GetFightPassiveSkillConfigFromSlavePos()
    {
        foreach (var place in Slave_Pos_Info_Dic.Values)
        {
            // The place's own Unlock counts here, not the hero's level. A place whose partner is
            // not in Have_Partner_Dic is passed over, and so is a partner without a config row.
            if (!place.Unlock || Have_Partner_Dic.GetValueOrDefault(place.Partner_Id) is not { Config: { } row } helper) continue;
            foreach (var skill_id in row.Skill_List)
                if (PartnerSkillConfig.Get(skill_id) is { skill_type: not (int)PartnerSkillType.Active }
                    && PartnerSkillLevelConfig.Manager.GetSkillLevelConfig(skill_id, helper.Star_Level) is { } level
                    && FightPassiveSkillConfig.Get(level.id) is { } passive)
                    yield return passive;
        }
    }

    void _InitDirtyMap()
    {
        foreach (var type in Enum.GetValues<PropertyDirtyType>()) _dirty_map[type] = true;
    }

    void _ResetDirty()
    {
        _InitDirtyMap();
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_COMBINE);
    }

    /// <summary>
    /// The tables are emptied as well as marked: Clear has set _is_initialized to false, so the
    /// getters no longer rebuild and would go on returning the old sums.
    /// </summary>
    void ClearBonuses()
    {
        _book_add_map.Clear();
        _book_add_percent_map.Clear();
        _passive_skill_add_map.Clear();
        _passive_skill_percent_add_map.Clear();
        _InitDirtyMap();
    }
}
