/*
 * Gives typed rows to the tables of the adventure: stages, chapters, monsters and idle rewards.
 * Col ties each property to a column by its place, so moving a column in a table means changing
 * the number here. A stage monster's own row is joined to its stage, from which it takes its id
 * and name, and through that id its avatar.
 */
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

    /// <summary>
    /// Takes the last match in table order, so the stages must stand in playing order. A chapter
    /// without stages throws.
    /// </summary>
    public int Last_Stage => StageRow.All.Last(x => x.chapter_id == chapter_id).adventure_id;
}

[Table("cfg_adventure_monster")]
sealed class MonsterLookRow : Row<MonsterLookRow>
{
    [Col(1)] public int monster_avatar { get; set; }
}

/// <summary>What the monster of a stage can do.</summary>
[Table("server/stage_monster")]
public sealed class StageMonsterRow : MonsterRow<StageMonsterRow>
{
    [Col(0)] public int adventure_id { get; set; }

    protected override int Id => Stage.monster_ids;
    protected override int Avatar => MonsterLookRow.Get(Id).monster_avatar;
    protected override string Name => Stage.name;

    StageRow Stage => StageRow.Get(adventure_id);
}

[Table("server/idle")]
sealed class IdleRow : Row<IdleRow>
{
    [Col(0)] public int chests_per_hour { get; set; }
    /// <summary>Coins, counted in what a piece sells for.</summary>
    [Col(1)] public int sale_prices_per_hour { get; set; }
    /// <summary>
    /// Must not exceed the year card's hours: both are the bounds of an int.Clamp in Basket, which
    /// throws when they cross.
    /// </summary>
    [Col(2)] public int most_hours { get; set; }
    [Col(3)] public int most_hours_with_year_card { get; set; }
}
