using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>What a monster can do, behind the key of its table. Rates are ten-thousandths.</summary>
public abstract class MonsterRow<TSelf> : Row<TSelf> where TSelf : MonsterRow<TSelf>, new()
{
    [Col(1)] public int hp { get; set; }
    [Col(2)] public int attack { get; set; }
    [Col(3)] public int defense { get; set; }
    [Col(4)] public int speed { get; set; }
    [Col(5)] public int crit { get; set; }
    [Col(6)] public int dodge { get; set; }
    [Col(7)] public int double_hit { get; set; }
    [Col(8)] public int hit_back { get; set; }
    [Col(9)] public int stun { get; set; }
    /// <summary>In hundredths of a blow; 0 for all but bosses.</summary>
    [Col(10)] public int stomp { get; set; }

    /// <summary>As the client's table of monsters has it.</summary>
    protected abstract int Id { get; }
    protected abstract int Avatar { get; }
    protected abstract string Name { get; }

    /// <summary>Bosses too are MONSTERs: the replay lets no blow fell a BOSS.</summary>
    public Team ToTeam() => new(Name, new Fighter(FightUnitType.MONSTER, Avatar, new Dictionary<GameProperty, int>
    {
        [GameProperty.HP] = hp,
        [GameProperty.ATTACK] = attack,
        [GameProperty.DEFENSE] = defense,
        [GameProperty.SPEED] = speed,
        [GameProperty.CRIT] = crit,
        [GameProperty.DODGE] = dodge,
        [GameProperty.CONTINUES_HIT] = double_hit,
        [GameProperty.HIT_BACK] = hit_back,
        [GameProperty.STUN] = stun,
    })
    { Skills = stomp > 0 ? [new Stomp(stomp)] : [] });

    public MsgMonsterPropertys ToMessage() => new()
    {
        monster_id = Id,
        monster_avatar = Avatar,
        hp = hp,
        attack = attack,
        defense = defense,
        speed = speed,
        crit = crit,
        dodge = dodge,
        double_hit = double_hit,
        hit_back = hit_back,
        stun = stun,
    };
}
