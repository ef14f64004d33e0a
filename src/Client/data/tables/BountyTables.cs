using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public enum BossSkillType { ATTACK = 1, REPEL = 2 }

public enum BossSkillDirectionType { FORWARD = 1, PLAYER = 2 }

public sealed class BountyBossConfig : ConfigRow<int, BountyBossConfig, BountyBossConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    /// <summary>In hundredths.</summary>
    [Col(3)] public int scale { get; set; }
    /// <summary>How far above the boss his health bar stands.</summary>
    [Col(4)] public int hp_height { get; set; }
    /// <summary>Joined by "#"; 0 for none.</summary>
    [Col(5)] public string unlock_id { get; set; } = "";
    [Col(6)] public int level { get; set; }
    [Col(7)] public string scene_name { get; set; } = "";
    /// <summary>Joined by "#".</summary>
    [Col(8)] public string skill_id { get; set; } = "";

    public List<int> Unlock_List => field ??= ConditionCheckConfigManager.ReadParams(unlock_id);
    public List<int> Skill_List => field ??= ConditionCheckConfigManager.ReadParams(skill_id);
    public float Scale => scale / 100f;

    public string GetPrefabPath() => PathUtils.GetPrefabPath("Fight/Scene/" + scene_name);
}

public sealed class BountyBossConfigManager() : ConfigTable<int, BountyBossConfig, BountyBossConfigManager>("Bounty/cfg_bounty_boss")
{
    protected override void OnConfigLoaded(int key, BountyBossConfig row) => _ = (row.Unlock_List, row.Skill_List);
}

/// <summary>What a boss can do, by the boss's id.</summary>
public sealed class BountyBossAttrConfig : ConfigRow<int, BountyBossAttrConfig, BountyBossAttrConfigManager>
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public int monster_avatar { get; set; }
    /// <summary>In thousands.</summary>
    [Col(2)] public int hp { get; set; }
    [Col(3)] public int attack { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(5)] public int speed { get; set; }
    [Col(6)] public int crit { get; set; }
    [Col(7)] public int dodge { get; set; }
    [Col(8)] public int double_hit { get; set; }
    [Col(9)] public int hit_back { get; set; }
    [Col(10)] public int stun { get; set; }
    [Col(11)] public int suck_blood { get; set; }
    [Col(12)] public int ignore_crit { get; set; }
    [Col(13)] public int ignore_dodge { get; set; }
    [Col(14)] public int ignore_double_hit { get; set; }
    [Col(15)] public int ignore_hit_back { get; set; }
    [Col(16)] public int ignore_stun { get; set; }
    [Col(17)] public int ignore_suck_blood { get; set; }
    [Col(18)] public int ignore_continue_hit { get; set; }

    /// <summary>A boss never chains his hits.</summary>
    public List<MsgGameProperty> Property_List => field ??=
    [
        Of(GameProperty.HP, hp * 1000),
        Of(GameProperty.SPEED, speed),
        Of(GameProperty.ATTACK, attack),
        Of(GameProperty.DEFENSE, defense),
        Of(GameProperty.SUCK_BLOOD, suck_blood),
        Of(GameProperty.HIT_BACK, hit_back),
        Of(GameProperty.DODGE, dodge),
        Of(GameProperty.CRIT, crit),
        Of(GameProperty.STUN, stun),
        Of(GameProperty.IGNORE_SUCK_BLOOD, ignore_suck_blood),
        Of(GameProperty.IGNORE_HIT_BACK, ignore_hit_back),
        Of(GameProperty.IGNORE_CONTINUES_HIT, ignore_continue_hit),
        Of(GameProperty.IGNORE_DODGE, ignore_dodge),
        Of(GameProperty.IGNORE_CRIT, ignore_crit),
        Of(GameProperty.IGNORE_STUN, ignore_stun),
    ];

    static MsgGameProperty Of(GameProperty property, int value) => new() { property = property, value = value };
}

public sealed class BountyBossAttrConfigManager() : ConfigTable<int, BountyBossAttrConfig, BountyBossAttrConfigManager>("Bounty/cfg_bounty_boss_attr");

public sealed class BountyBossSkillConfig : ConfigRow<int, BountyBossSkillConfig, BountyBossSkillConfigManager>
{
    static readonly AnimationState[] _animation_states = [AnimationState.SKILL, AnimationState.ATTACK];

    [Col(0)] public int id { get; set; }
    [Col(1)] public int type { get; set; }
    /// <summary>An <see cref="AnimationState"/>; 0: now this one, now that.</summary>
    [Col(2)] public int ani { get; set; }
    /// <summary>The smallest of those that are ready comes first.</summary>
    [Col(3)] public int priority { get; set; }
    /// <summary>Seconds of the fight.</summary>
    [Col(4)] public int cd { get; set; }
    [Col(5)] public int direction { get; set; }
    /// <summary>Effects on the boss, joined by "#". Sounds and delays go by place.</summary>
    [Col(6)] public string attack_effect { get; set; } = "";
    [Col(7)] public string attack_sound { get; set; } = "";
    [Col(8)] public int hit_effect { get; set; }
    [Col(9)] public string hit_sound { get; set; } = "";
    /// <summary>In hundredths of a second.</summary>
    [Col(10)] public int delay_hit_effect_time { get; set; }
    /// <summary>In hundredths of a second.</summary>
    [Col(11)] public string delay_attack_effect_time { get; set; } = "";
    /// <summary>In hundredths.</summary>
    [Col(12)] public int damage_rate { get; set; }

    public BossSkillType SkillType => (BossSkillType)type;
    public BossSkillDirectionType DirectionType => (BossSkillDirectionType)direction;
    public float DelayHitEffectTime => delay_hit_effect_time / 100f;
    public float DamageRate => damage_rate / 100f;

    /// <summary>New ones for each use of the skill; null for a skill without effects.</summary>
    public List<BountyPlayAttackSkill>? GetBountyPlayAttackSkillList()
    {
        if (attack_effect == "") return null;
        var delays = delay_attack_effect_time.Split('#', StringSplitOptions.RemoveEmptyEntries);
        var sounds = attack_sound.Split('#');
        return [.. attack_effect.Split('#').Select((x, i) => new BountyPlayAttackSkill(Number(x), i < delays.Length ? Number(delays[i]) : 0, sounds.ElementAtOrDefault(i) ?? ""))];
    }

    public AnimationState GetAnimationState() => ani != 0 ? (AnimationState)ani : _animation_states[Rng.Dice.Next(_animation_states.Length)];

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

public sealed class BountyBossSkillConfigManager() : ConfigTable<int, BountyBossSkillConfig, BountyBossSkillConfigManager>("Bounty/cfg_bounty_boss_skill");

public sealed class BountyBossRewardConfig : ConfigRow<int, BountyBossRewardConfig, BountyBossRewardConfigManager>, IRankReward
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int boss_id { get; set; }
    /// <summary>The last that the row serves.</summary>
    [Col(2)] public int rank { get; set; }
    [Col(3)] public string reward { get; set; } = "";

    /// <summary>New items at each read: their counts may be changed.</summary>
    public List<ThingBase> Reward_List => ThingFactory.ParseList(reward);

    public List<ThingBase> GetThings() => Reward_List;
}

public sealed class BountyBossRewardConfigManager() : ConfigTable<int, BountyBossRewardConfig, BountyBossRewardConfigManager>("Bounty/cfg_bounty_boss_reward")
{
    readonly UnOrderMultiMap<int, BountyBossRewardConfig> _reward_dictionary = new();

    public List<BountyBossRewardConfig>? GetBossAllReward(int boss_id) => _reward_dictionary.GetValueOrDefault(boss_id);

    /// <summary>Who stands behind the last row gets the last row's reward, too.</summary>
    public BountyBossRewardConfig? GetBountyBossRewardConfig(int boss_id, int rank) =>
        rank < 1 || GetBossAllReward(boss_id) is not { } rows ? null : RankBands.Find(rows, rank, x => x.rank) ?? rows[^1];

    protected override void OnConfigLoaded(int key, BountyBossRewardConfig row) => _reward_dictionary.Add(row.boss_id, row);
}

/// <summary>The price of one more challenge: the first row for the first of a day, and so on.</summary>
public sealed class BountyChallengeCostConfig : ConfigRow<int, BountyChallengeCostConfig, BountyChallengeCostConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string cost_thing { get; set; } = "";

    /// <summary>A new item each time: its count may be changed.</summary>
    public ThingBase? GetCostThings() => ThingFactory.Parse(cost_thing);
}

public sealed class BountyChallengeCostConfigManager() : ConfigTable<int, BountyChallengeCostConfig, BountyChallengeCostConfigManager>("Bounty/cfg_bounty_challenge_cost")
{
    public int Max_Buy_Num => ConfigMap.Count;

    /// <summary>Null when so many cannot be bought any more.</summary>
    public ThingBase? GetCostThing(int buy_challenge_num, int buy_num)
    {
        if (buy_num <= 0 || buy_challenge_num + buy_num > Max_Buy_Num) return null;
        var cost = ConfigMap.GetAt(buy_challenge_num).Value.GetCostThings();
        for (var i = 1; i < buy_num; i++)
            if (ConfigMap.GetAt(buy_challenge_num + i).Value.GetCostThings() is { } more) cost?.Merge(more);
        return cost;
    }
}

public sealed class BountyUnlockConfig : ConfigRow<int, BountyUnlockConfig, BountyUnlockConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="CheckConditionType"/>.</summary>
    [Col(1)] public int check_type { get; set; }
    /// <summary>Numbers joined by "#".</summary>
    [Col(2)] public string param { get; set; } = "";
    [Col(3)] public string des { get => Localised(ref field, 3); set; } = "";

    public string desc => field ??= ConditionCheckConfigManager.GetConditonDes((CheckConditionType)check_type, des, ConditionCheckConfigManager.ReadParams(param));
}

public sealed class BountyUnlockConfigManager() : ConfigTable<int, BountyUnlockConfig, BountyUnlockConfigManager>("Bounty/cfg_bounty_unlock")
{
    protected override void OnConfigLoaded(int key, BountyUnlockConfig row) => _ = row.desc;
}
