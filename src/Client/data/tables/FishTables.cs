/*
 * Holds the fish themselves, their types and the attributes that the fish book gives to the hero.
 * FishConfigManager tracks the highest quality while rows load, and a fish compares itself with
 * that. A book row stores whole figures for the full weight; GetBaseProperty and GetExtraProperty
 * take the share for the actual weight and then divide by the scale of the property. The two split
 * the properties at GameProperty.DEFENSE, so for any property at least one of them returns 0, and
 * the order of that enum matters.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

public sealed class FishConfig : ConfigRow<int, FishConfig, FishConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string icon { get; set; } = "";
    [Col(3)] public string model_prefab { get; set; } = "";
    [Col(4)] public int quality { get; set; }
    [Col(5)] public int star { get; set; }
    /// <summary>Feedings until it is full.</summary>
    [Col(6)] public int feed_num { get; set; }
    /// <summary>
    /// This, food and water_temperature are type ids that IsBelongType compares with one number, so
    /// the three groups must not share an id.
    /// </summary>
    [Col(7)] public int body { get; set; }
    [Col(8)] public int food { get; set; }
    [Col(9)] public int water_temperature { get; set; }
    /// <summary>The least and the most, in grams.</summary>
    [Col(10)] public int[] weight_range { get; set; } = [];
    [Col(11)] public int sensitivity { get; set; }
    [Col(12)] public int strong { get; set; }
    [Col(13)] public int shell { get; set; }
    [Col(14)] public string unlock_reward_list { get; set; } = "";
    /// <summary>Of the model on the hook.</summary>
    [Col(15)] public float[] adjust_pos { get; set; } = [];

    /// <summary>
    /// Parsed on the first read and then kept, so later changes to unlock_reward_list have no
    /// effect.
    /// </summary>
    public List<ThingBase> Unlock_Reward_List => field ??= ThingFactory.ParseList(unlock_reward_list);

    /// <summary>
    /// A match in any of the three groups is enough; the caller does not learn which one it was.
    /// </summary>
    public bool IsBelongType(int type) => type == body || type == food || type == water_temperature;

    /// <summary>
    /// Measured against the best quality in the table, not a fixed number, so adding a better fish
    /// changes the answer for the others. Several fish can share the top.
    /// </summary>
    public bool IsMaxQuality() => quality == Manager.Max_Fish_Quality;
}

public sealed class FishConfigManager() : ConfigTable<int, FishConfig, FishConfigManager>("Fish/cfg_fish")
{
    /// <summary>
    /// Final only once all rows are loaded; during loading it is the highest so far.
    /// </summary>
    public int Max_Fish_Quality { get; private set; }

    /// <summary>
    /// A running maximum that starts at 0: qualities 2, 5 and 3 leave 5.
    /// </summary>
    protected override void OnConfigLoaded(int key, FishConfig row) => Max_Fish_Quality = Math.Max(Max_Fish_Quality, row.quality);
}

/// <summary>A body, a food or a water.</summary>
public sealed class FishTypeConfig : ConfigRow<int, FishTypeConfig, FishTypeConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
}

public sealed class FishTypeConfigManager() : ConfigTable<int, FishTypeConfig, FishTypeConfigManager>("Fish/cfg_fish_type");

/// <summary>What the heaviest fish of a kind gives to the hero; a lighter one gives its share.</summary>
public sealed class FishBookAttributeConfig : ConfigRow<int, FishBookAttributeConfig, FishBookAttributeConfigManager>, IPropertyLoader
{
    [Col(0)] public int id { get; set; }
    /// <summary>
    /// From here on the columns hold figures for the full weight. A figure of 0 or less is left out
    /// of Book_Config_Add.
    /// </summary>
    [Col(1)] public int attack { get; set; }
    [Col(2)] public int defense { get; set; }
    [Col(3)] public int hp { get; set; }
    [Col(4)] public int speed { get; set; }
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
    [Col(17)] public int attack_enhance { get; set; }
    [Col(18)] public int attack_reduce { get; set; }
    [Col(19)] public int crit_enhance { get; set; }
    [Col(20)] public int crit_reduce { get; set; }
    [Col(21)] public int partner_attack_enhance { get; set; }
    [Col(22)] public int partner_attack_reduce { get; set; }

    /// <summary>The attributes that it has, in their own order.</summary>
    public OrderedDictionary<GameProperty, int> Book_Config_Add =>
        field ??= new(Enum.GetValues<GameProperty>().Select(x => KeyValuePair.Create(x, this.GetProperty(x))).Where(x => x.Value > 0));

    /// <summary>
    /// The share is a fraction, with 1 for the full figure. Rounding down comes before the scale:
    /// 105 at 0.5 is 52.5 and becomes 52. With a scale of 10, for example, GetBaseProperty would
    /// make that 5, dropping the rest again, while GetExtraProperty would keep 5.2.
    /// </summary>
    public static int WeightModifyBookAdd(int book_add, float weight_percent) => (int)MathF.Floor(book_add * weight_percent);

    /// <summary>0 for a rate.</summary>
    public int GetBaseProperty(GameProperty property, float weight_percent) =>
        property <= GameProperty.DEFENSE ? WeightModifyBookAdd(this.GetProperty(property), weight_percent) / GameConst.GetScale(property) : 0;

    /// <summary>A rate as a fraction; 0 for a basic attribute.</summary>
    public float GetExtraProperty(GameProperty property, float weight_percent) =>
        property > GameProperty.DEFENSE ? WeightModifyBookAdd(this.GetProperty(property), weight_percent) / (float)GameConst.GetScale(property) : 0;

    /// <summary>
    /// The getters from here on return the plain column, without weight share or scale. Applying
    /// either here would make it count twice in GetBaseProperty and GetExtraProperty.
    /// </summary>
    public int GetAttack() => attack;
    public int GetDefense() => defense;
    public int GetHp() => hp;
    public int GetSpeed() => speed;
    /// <summary>
    /// Rates are whole numbers here too; they become fractions only in GetExtraProperty, which
    /// divides as float.
    /// </summary>
    public int GetCrit() => crit;
    public int GetDodge() => dodge;
    public int GetContinuesHit() => continues_hit;
    public int GetHitBack() => hit_back;
    public int GetStun() => stun;
    public int GetSuckBlood() => suck_blood;
    public int GetIgnoreCrit() => ignore_crit;
    public int GetIgnoreDodge() => ignore_dodge;
    public int GetIgnoreContinuesHit() => ignore_continues_hit;
    public int GetIgnoreHitBack() => ignore_hit_back;
    public int GetIgnoreStun() => ignore_stun;
    public int GetIgnoreSuckBlood() => ignore_suck_blood;
    public int GetAttackEnhance() => attack_enhance;
    public int GetAttackReduce() => attack_reduce;
    public int GetCritEnhance() => crit_enhance;
    public int GetCritReduce() => crit_reduce;
    public int GetPartnerAttackEnhance() => partner_attack_enhance;
    public int GetPartnerAttackReduce() => partner_attack_reduce;
}

/// <summary>
/// Does no work while loading, so each row builds its Book_Config_Add when it is first asked for.
/// </summary>
public sealed class FishBookAttributeConfigManager() : ConfigTable<int, FishBookAttributeConfig, FishBookAttributeConfigManager>("Fish/cfg_fish_book_attribute");
