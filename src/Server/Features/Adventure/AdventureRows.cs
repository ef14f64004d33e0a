using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>The stages, in the order in which they are played.</summary>
[Table("cfg_adventure")]
sealed class StageRow : Row<StageRow>
{
    [Col(0)] public int adventure_id { get; set; }
    [Col(1)] public int chapter_id { get; set; }
    /// <summary>The last one names itself.</summary>
    [Col(2)] public int next_adventure_id { get; set; }
    [Col(3)] public int monster_ids { get; set; }
    [Col(4)] public string adventure_rewards { get; set; } = "";
    [Col(5)] public string name { get; set; } = "";
}

[Table("cfg_adventure_chapter")]
sealed class ChapterRow : Row<ChapterRow>
{
    [Col(0)] public int chapter_id { get; set; }
    [Col(1)] public string chapter_rewards { get; set; } = "";

    public int Last_Stage => StageRow.All.Last(x => x.chapter_id == chapter_id).adventure_id;
}

[Table("cfg_adventure_monster")]
sealed class MonsterLookRow : Row<MonsterLookRow>
{
    [Col(1)] public int monster_avatar { get; set; }
}

/// <summary>What the monster of a stage can do. Rates are ten-thousandths.</summary>
[Table("server/stage_monster")]
public sealed class StageMonsterRow : Row<StageMonsterRow>
{
    [Col(0)] public int adventure_id { get; set; }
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

    StageRow Stage => StageRow.Get(adventure_id);
    int Avatar => MonsterLookRow.Get(Stage.monster_ids).monster_avatar;

    /// <summary>Bosses too are MONSTERs: the replay lets no blow fell a BOSS.</summary>
    public Team ToTeam() => new(Stage.name, new Fighter(FightUnitType.MONSTER, Avatar, new Dictionary<GameProperty, int>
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
        monster_id = Stage.monster_ids,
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

[Table("server/idle")]
sealed class IdleRow : Row<IdleRow>
{
    [Col(0)] public int chests_per_hour { get; set; }
    /// <summary>Coins, counted in what a piece sells for.</summary>
    [Col(1)] public int sale_prices_per_hour { get; set; }
    [Col(2)] public int most_hours { get; set; }
    [Col(3)] public int most_hours_with_year_card { get; set; }
}
