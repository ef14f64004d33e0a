using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>A figure of fights and portraits: hero, monster or partner.</summary>
public sealed class AvatarConfig : ConfigRow<int, AvatarConfig, AvatarConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public string prefab { get; set; } = "";
    /// <summary>Above 0: fights from afar, with a bullet.</summary>
    [Col(3)] public int is_long_hand { get; set; }
    [Col(4)] public int bullet_id { get; set; }
    [Col(5)] public string attack_sound { get; set; } = "";
    [Col(6)] public string hit_sound { get; set; } = "";
    [Col(7)] public string die_sound { get; set; } = "";
    /// <summary>Shown on whom it hits.</summary>
    [Col(8)] public int hit_effect { get; set; }
    [Col(9)] public float portrait_scale { get; set; }

    public string Prefab => prefab;
    public bool Is_Long_Hand => is_long_hand > 0;
    public BulletConfig? Bullet_Config => field ??= BulletConfig.Get(bullet_id);
}

public sealed class AvatarConfigManager() : ConfigTable<int, AvatarConfig, AvatarConfigManager>("cfg_avatar");

public enum BulletMoveType { UNIFORM_LINEAR = 0, UNIFORM_LINEAR_IGNORE_Z = 1, UNIFORM_LINEAR_IGNORE_YZ = 2 }

public sealed class BulletConfig : ConfigRow<int, BulletConfig, BulletConfigManager>
{
    Vector3? _offset;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string prefab { get; set; } = "";
    [Col(3)] public int bind_point { get; set; }
    [Col(4)] public int move_type { get; set; }
    /// <summary>In a second.</summary>
    [Col(5)] public float move_speed { get; set; }
    /// <summary>Whole numbers x, y and z, joined by "|".</summary>
    [Col(6)] public string offset { get; set; } = "";

    public BindPointType Bind_Point => (BindPointType)bind_point;
    public BulletMoveType Move_Type => (BulletMoveType)move_type;

    public Vector3 GetOffset() => _offset ??= Utils.SplitInt(offset, '|') is [var x, var y, var z, ..] ? new(x, y, z) : Vector3.Zero;
}

public sealed class BulletConfigManager() : ConfigTable<int, BulletConfig, BulletConfigManager>("cfg_bullet");

public sealed class FightBuffConfig : ConfigRow<int, FightBuffConfig, FightBuffConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sign { get; set; }
    /// <summary>Below 0: until the end of the fight.</summary>
    [Col(2)] public int valid_rounds { get; set; }
    [Col(3)] public int max_superposition_count { get; set; }
    /// <summary>Nothing: the bar of buffs leaves it out.</summary>
    [Col(4)] public string icon { get; set; } = "";
}

public sealed class FightBuffConfigManager() : ConfigTable<int, FightBuffConfig, FightBuffConfigManager>("cfg_fight_buff");

public sealed class FightStateConfig : ConfigRow<int, FightStateConfig, FightStateConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>Below 1: none.</summary>
    [Col(1)] public int effect_id { get; set; }
}

public sealed class FightStateConfigManager() : ConfigTable<int, FightStateConfig, FightStateConfigManager>("cfg_fight_state");

[Spare]
public sealed class FightSkillResultConfig : ConfigRow<int, FightSkillResultConfig, FightSkillResultConfigManager>
{
    [Col(0)] public int id { get; set; }
}

[Spare]
public sealed class FightSkillResultConfigManager() : ConfigTable<int, FightSkillResultConfig, FightSkillResultConfigManager>("cfg_fight_skill_result");

public sealed class FightSkillConfig : ConfigRow<int, FightSkillConfig, FightSkillConfigManager>
{
    const int OF_PARTNER = 1, OF_GODDESS = 2;

    AnimationState? _animation_state;
    AnimatorEventType? _animator_event;

    [Col(0)] public int id { get; set; }
    /// <summary>Who lends the skill its name: 1 a partner, 2 the goddess.</summary>
    [Col(1)] public int source { get; set; }
    /// <summary>What a skill waits for that answers to something.</summary>
    [Col(2)] public int event_type { get; set; }
    [Col(3)] public int hit_effect { get; set; }
    /// <summary>Name of an <see cref="AnimationState"/>. Nothing: works at once.</summary>
    [Col(4)] public string animation { get; set; } = "";
    [Col(5)] public int bullet_id { get; set; }
    /// <summary>Waited for instead of event_type when it is 1 or more.</summary>
    [Col(6)] public int game_event { get; set; }
    /// <summary>Name of the <see cref="AnimatorEventType"/> at which the skill works.</summary>
    [Col(7)] public string animator_event { get; set; } = "";
    [Col(8)] public float delay_time { get; set; }
    /// <summary><see cref="BlockActionType"/> flags.</summary>
    [Col(9)] public int block_action { get; set; }
    [Col(10)] public string attacker_effect { get; set; } = "";
    [Col(11)] public string defender_effect { get; set; } = "";
    [Col(12)] public int need_pause_fight { get; set; }
    [Col(13)] public float pause_duration_time { get; set; }

    public bool Is_Long_Hand => bullet_id > 0;
    public FightEventType Event_Type => (FightEventType)(game_event >= 1 ? game_event : event_type);
    public bool Need_Pause_Fight => need_pause_fight > 0;
    public BulletConfig? Bullet_Config => field ??= BulletConfig.Get(bullet_id);

    /// <summary>An unknown name is the common one.</summary>
    public AnimationState Animation_State => _animation_state ??= EnumUtils.TryGetEnum<AnimationState>(animation, out var state) ? state : AnimationState.SKILL;

    public AnimatorEventType Animator_Event =>
        _animator_event ??= EnumUtils.TryGetEnum<AnimatorEventType>(animator_event, out var type) ? type : AnimatorEventType.ATTACK_HURT;

    public bool TryGetAnimationState(out AnimationState state)
    {
        state = Animation_State;
        return animation != "";
    }

    public AnimationType GetAnimationType() =>
        TryGetAnimationState(out var state) ? AnimationConst.Animation_Types.GetValueOrDefault(state) : AnimationType.NONE;

    public string GetSkillName() => source switch
    {
        OF_GODDESS => GoddessSkillLevelConfig.Manager.GetSkillName(id),
        OF_PARTNER => PartnerSkillLevelConfig.Manager.GetSkillName(id),
        _ => "",
    };

    /// <summary>The picture that the player knows it by; null when it has none.</summary>
    public Sprite? GetSkillIcon() => source == OF_PARTNER && PartnerSkillLevelConfig.Get(id) is { } level && PartnerSkillConfig.Get(level.skill_id) is { } skill
        ? IconManager.Instance.GetSkillIcon(skill.icon) : null;
}

public sealed class FightSkillConfigManager() : ConfigTable<int, FightSkillConfig, FightSkillConfigManager>("cfg_fight_skill");

public enum BindType { WORLD = 0, UNIT = 1 }

public sealed class FightEffectConfig : ConfigRow<int, FightEffectConfig, FightEffectConfigManager>
{
    Vector3? _offset;

    [Col(0)] public int id { get; set; }
    /// <summary>On whom it plays, seen from the unit that plays it.</summary>
    [Col(1)] public int target_type { get; set; }
    [Col(2)] public int bind_type { get; set; }
    [Col(3)] public int bind_point { get; set; }
    [Col(4)] public string prefab_path { get; set; } = "";
    /// <summary>Numbers x, y and z, joined by "|".</summary>
    [Col(5)] public string offset { get; set; } = "";
    /// <summary>Seconds until it is gone.</summary>
    [Col(6)] public float recycle_time { get; set; }
    /// <summary>Second and name of an <see cref="AnimatorEventType"/> joined by "#", several of them by "|".</summary>
    [Col(7)] public string trigger_events { get; set; } = "";

    public FightTargetType Target_Type => (FightTargetType)target_type;
    public BindType Bind_Type => (BindType)bind_type;
    public BindPointType Bind_Point => (BindPointType)bind_point;

    public Vector3 GetOffset() => _offset ??= Utils.SplitFloat(offset, '|') is [var x, var y, var z, ..] ? new(x, y, z) : Vector3.Zero;
}

public sealed class FightEffectConfigManager() : ConfigTable<int, FightEffectConfig, FightEffectConfigManager>("cfg_fight_effect");

/// <summary>What a partner's passive skill gives to the hero.</summary>
public sealed class FightPassiveSkillConfig : ConfigRow<int, FightPassiveSkillConfig, FightPassiveSkillConfigManager>, IPropertyProvider
{
    /// <summary>Of the skill's level.</summary>
    [Col(0)] public int id { get; set; }
    /// <summary>In ten-thousandths, as all percentages.</summary>
    [Col(1)] public int attack_percent { get; set; }
    [Col(2)] public int defense_percent { get; set; }
    [Col(3)] public int hp_percent { get; set; }
    [Col(4)] public int speed_percent { get; set; }
    [Col(5)] public int crit { get; set; }
    [Col(6)] public int dodge { get; set; }
    [Col(7)] public int continues_hit { get; set; }
    [Col(8)] public int hit_back { get; set; }
    [Col(9)] public int stun { get; set; }
    [Col(10)] public int suck_blood { get; set; }
    [Col(11)] public int ignore_crit { get; set; }
    [Col(12)] public int ignore_dodge { get; set; }
    [Col(13)] public int ignore_continues_hit { get; set; }
    [Col(14)] public int ignore_hit_back { get; set; }
    [Col(15)] public int ignore_stun { get; set; }
    [Col(16)] public int ignore_suck_blood { get; set; }
    [Col(17)] public int attack { get; set; }
    [Col(18)] public int defense { get; set; }
    [Col(19)] public int hp { get; set; }
    [Col(20)] public int speed { get; set; }

    public int GetPercentProperty(GameProperty property) => property switch
    {
        GameProperty.SPEED => speed_percent,
        GameProperty.HP => hp_percent,
        GameProperty.ATTACK => attack_percent,
        GameProperty.DEFENSE => defense_percent,
        _ => 0,
    };

    // rates stay in ten-thousandths here: who sums them up scales the sum
    public int GetSpeed() => speed;
    public int GetHp() => hp;
    public int GetAttack() => attack;
    public int GetDefense() => defense;
    public float GetSuckBlood() => suck_blood;
    public float GetHitBack() => hit_back;
    public float GetContinuesHit() => continues_hit;
    public float GetDodge() => dodge;
    public float GetCrit() => crit;
    public float GetStun() => stun;
    public float GetIgnoreSuckBlood() => ignore_suck_blood;
    public float GetIgnoreHitBack() => ignore_hit_back;
    public float GetIgnoreContinuesHit() => ignore_continues_hit;
    public float GetIgnoreDodge() => ignore_dodge;
    public float GetIgnoreCrit() => ignore_crit;
    public float GetIgnoreStun() => ignore_stun;
    public float GetAttackEnhance() => 0;
    public float GetAttackReduce() => 0;
    public float GetCritEnhance() => 0;
    public float GetCritReduce() => 0;
    public float GetPartnerAttackEnhance() => 0;
    public float GetPartnerAttackReduce() => 0;
}

public sealed class FightPassiveSkillConfigManager() : ConfigTable<int, FightPassiveSkillConfig, FightPassiveSkillConfigManager>("cfg_fight_passive_skill");

/// <summary>The place where a mode fights. Row 0 serves all modes without one.</summary>
public sealed class FightSceneConfig : ConfigRow<int, FightSceneConfig, FightSceneConfigManager>
{
    [Col(0)] public int module_type { get; set; }
    [Col(1)] public string scene_name { get; set; } = "";
    /// <summary>Above 0: copies stand side by side, and the fight moves on with each wave.</summary>
    [Col(2)] public int is_parallel { get; set; }
    [Col(3)] public int scene_width { get; set; }
    /// <summary>Waves on one copy.</summary>
    [Col(4)] public int screen_count { get; set; }

    public string GetPrefabPath() => FightSceneConfigManager.PathOf(scene_name);
}

public sealed class FightSceneConfigManager() : ConfigTable<int, FightSceneConfig, FightSceneConfigManager>("cfg_fight_scene")
{
    [Spare] public string GetScenePath(ModuleType module_type) => GetConfig((int)module_type)?.GetPrefabPath() ?? PathOf("SceneField");

    internal static string PathOf(string scene_name) => PathUtils.GetPrefabPath("Fight/Scene/" + scene_name);
}
