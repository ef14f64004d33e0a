/*
 * Gives monsters whose fighting values come from the server the same reading side as other
 * fighters. FromProtocol copies the values of a message into the row, and the IPropertyProvider
 * methods read them from there: speed, hp, attack and defense as they are, the chances and their
 * counterparts divided by the scale of their property. The values live on the row itself, so a
 * later message for the same row replaces the former, and FromProtocol has to run before the
 * getters say anything useful.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A monster whose table holds only its look. What it can do is 0 until the server has told it.</summary>
public abstract class ServerMonsterRow<TRow, TTable> : ConfigRow<int, TRow, TTable>, IPropertyProvider
    where TRow : ServerMonsterRow<TRow, TTable>, new() where TTable : ConfigTable<int, TRow, TTable>, new()
{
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
    /// <summary>
    /// Stays a raw number: none of the getters below passes it on, so a reader takes the property
    /// itself.
    /// </summary>
    public int immune_kill { get; set; }

    /// <summary>Takes over what the monster can do, not who it is.</summary>
    public void FromProtocol(MsgMonsterPropertys monster_config)
    {
        // Every value is overwritten, also with 0, so nothing of an earlier message remains. A
        // property added above needs its own line here, else it never follows the server.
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
    /// <summary>
    /// The row and the message say double_hit where the interface and GameProperty say continues
    /// hit; it is one value.
    /// </summary>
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
    /// <summary>
    /// Neither the row nor FromProtocol has a value for these six, so such a monster neither gains
    /// nor takes away anything by them.
    /// </summary>
    public float GetAttackEnhance() => 0;
    public float GetAttackReduce() => 0;
    public float GetCritEnhance() => 0;
    public float GetCritReduce() => 0;
    public float GetPartnerAttackEnhance() => 0;
    public float GetPartnerAttackReduce() => 0;

    /// <summary>
    /// The cast keeps the fraction: if a scale were 100, a value of 25 would give 0.25, where
    /// dividing whole numbers would give 0.
    /// </summary>
    static float Rate(int value, GameProperty property) => value / (float)GameConst.GetScale(property);
}
