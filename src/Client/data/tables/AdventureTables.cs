using System;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A stage of the main adventure: one monster, one fight.</summary>
public sealed class AdventureConfig : ConfigRow<int, AdventureConfig, AdventureConfigManager>
{
    int _monster_id;

    /// <summary>Chapter times 100 and the place in it.</summary>
    [Col(0)] public int adventure_id { get; set; }
    [Col(1)] public int chapter_id { get; set; }
    [Col(2)] public int next_adventure_id { get; set; }
    /// <summary>One monster.</summary>
    [Col(3)] public string monster_ids { get; set; } = "";
    [Col(4)] public string adventure_rewards { get; set; } = "";
    /// <summary>As it stands, in every language.</summary>
    [Col(5)] public string name { get; set; } = "";

    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(adventure_rewards);

    /// <summary>0 when the cell is no number.</summary>
    public int GetMonsterId() =>
        _monster_id > 0 ? _monster_id : int.TryParse(monster_ids, CultureInfo.InvariantCulture, out _monster_id) ? _monster_id : 0;

    public AdventureMonsterConfig? GetMonsterConfig() => AdventureMonsterConfig.Get(GetMonsterId());
}

public sealed class AdventureConfigManager() : ConfigTable<int, AdventureConfig, AdventureConfigManager>("cfg_adventure")
{
    int _the_last_adventure_id, _first_adventure_id = 99999999;

    public List<ThingBase>? GetRewardList(int adventure_id) => GetConfig(adventure_id)?.Reward_List;

    public bool IsAdventureIdExist(int id) => ConfigMap.ContainsKey(id);

    public int GetTheLastAdventureId() => _the_last_adventure_id;

    public int GetFirstAdventureId() => _first_adventure_id;

    protected override void OnConfigLoaded(int key, AdventureConfig row)
    {
        _ = row.Reward_List;
        AdventureChapterConfigManager.Instance.UpdateLastAdventure(row.chapter_id, row.adventure_id);
        _the_last_adventure_id = Math.Max(_the_last_adventure_id, row.adventure_id);
        _first_adventure_id = Math.Min(_first_adventure_id, row.adventure_id);
    }
}

public sealed class AdventureChapterConfig : ConfigRow<int, AdventureChapterConfig, AdventureChapterConfigManager>
{
    [Col(0)] public int chapter_id { get; set; }
    [Col(1)] public string chapter_rewards { get; set; } = "";
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";

    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(chapter_rewards);
}

public sealed class AdventureChapterConfigManager() : ConfigTable<int, AdventureChapterConfig, AdventureChapterConfigManager>("cfg_adventure_chapter")
{
    readonly Dictionary<int, int> _chapter_last_adventure = [];
    int _the_last_chapter_id;

    /// <summary>Empty for a chapter that does not exist.</summary>
    public List<ThingBase> GetRewardList(int chapter_id) => GetConfig(chapter_id)?.Reward_List ?? [];

    public void UpdateLastAdventure(int chapter_id, int adventure_id) =>
        _chapter_last_adventure[chapter_id] = Math.Max(adventure_id, _chapter_last_adventure.GetValueOrDefault(chapter_id));

    /// <summary>0 for a chapter without stages.</summary>
    public int GetLastAdventureInChapter(int chapter_id)
    {
        _ = AdventureConfigManager.Instance; // whose rows report here
        return _chapter_last_adventure.GetValueOrDefault(chapter_id);
    }

    public int GetTheLastChapterId() => _the_last_chapter_id;

    protected override void OnConfigLoaded(int key, AdventureChapterConfig row)
    {
        _ = row.Reward_List;
        _the_last_chapter_id = Math.Max(_the_last_chapter_id, row.chapter_id);
    }
}

/// <summary>The look of a stage's monster. What it can do comes from the server with the stage; it is 0 until then.</summary>
public sealed class AdventureMonsterConfig : ConfigRow<int, AdventureMonsterConfig, AdventureMonsterConfigManager>, IPropertyProvider
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public int monster_avatar { get; set; }

    public int hp { get; set; }
    public int attack { get; set; }
    public int defense { get; set; }
    public int speed { get; set; }
    public int crit { get; set; }
    public int dodge { get; set; }
    public int double_hit { get; set; }
    public int hit_back { get; set; }
    public int stun { get; set; }
    public int suck_blood { get; set; }
    public int ignore_crit { get; set; }
    public int ignore_dodge { get; set; }
    public int ignore_double_hit { get; set; }
    public int ignore_hit_back { get; set; }
    public int ignore_stun { get; set; }
    public int ignore_suck_blood { get; set; }
    public int immune_kill { get; set; }

    /// <summary>Takes over what the monster can do, not who it is.</summary>
    public void FromProtocol(MsgMonsterPropertys monster_config)
    {
        hp = monster_config.hp;
        attack = monster_config.attack;
        defense = monster_config.defense;
        speed = monster_config.speed;
        crit = monster_config.crit;
        dodge = monster_config.dodge;
        double_hit = monster_config.double_hit;
        hit_back = monster_config.hit_back;
        stun = monster_config.stun;
        suck_blood = monster_config.suck_blood;
        ignore_crit = monster_config.ignore_crit;
        ignore_dodge = monster_config.ignore_dodge;
        ignore_double_hit = monster_config.ignore_double_hit;
        ignore_hit_back = monster_config.ignore_hit_back;
        ignore_stun = monster_config.ignore_stun;
        ignore_suck_blood = monster_config.ignore_suck_blood;
        immune_kill = monster_config.immune_kill;
    }

    public int GetSpeed() => speed;
    public int GetHp() => hp;
    public int GetAttack() => attack;
    public int GetDefense() => defense;
    public float GetSuckBlood() => Rate(suck_blood, GameProperty.SUCK_BLOOD);
    public float GetHitBack() => Rate(hit_back, GameProperty.HIT_BACK);
    public float GetContinuesHit() => Rate(double_hit, GameProperty.CONTINUES_HIT);
    public float GetDodge() => Rate(dodge, GameProperty.DODGE);
    public float GetCrit() => Rate(crit, GameProperty.CRIT);
    public float GetStun() => Rate(stun, GameProperty.STUN);
    public float GetIgnoreSuckBlood() => Rate(ignore_suck_blood, GameProperty.IGNORE_SUCK_BLOOD);
    public float GetIgnoreHitBack() => Rate(ignore_hit_back, GameProperty.IGNORE_HIT_BACK);
    public float GetIgnoreContinuesHit() => Rate(ignore_double_hit, GameProperty.IGNORE_CONTINUES_HIT);
    public float GetIgnoreDodge() => Rate(ignore_dodge, GameProperty.IGNORE_DODGE);
    public float GetIgnoreCrit() => Rate(ignore_crit, GameProperty.IGNORE_CRIT);
    public float GetIgnoreStun() => Rate(ignore_stun, GameProperty.IGNORE_STUN);
    public float GetAttackEnhance() => 0;
    public float GetAttackReduce() => 0;
    public float GetCritEnhance() => 0;
    public float GetCritReduce() => 0;
    public float GetPartnerAttackEnhance() => 0;
    public float GetPartnerAttackReduce() => 0;

    static float Rate(int value, GameProperty property) => value / (float)GameConst.GetScale(property);
}

public sealed class AdventureMonsterConfigManager() : ConfigTable<int, AdventureMonsterConfig, AdventureMonsterConfigManager>("cfg_adventure_monster");
