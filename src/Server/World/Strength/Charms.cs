using System;
using System.Globalization;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>Lends a hero the skills of relics and of the goddess. How much each does, its description says, so that text and effect cannot differ.</summary>
public static class Charms
{
    /// <summary>A skill or level without a row changes nothing.</summary>
    public static Team WithGoddessSkill(this Team side, int skill, int level) => side.With(GoddessCharmRow.Find(RowOf(skill, level))?.Charm);

    public static Team WithRelicSkill(this Team side, int skill, int level) => side.With(RelicCharmRow.Find(RowOf(skill, level))?.Charm);

    static int RowOf(int skill, int level) => 100 * skill + level;

    static Team With(this Team side, Charm? charm) => charm switch
    {
        null => side,
        { Kind: CharmKind.SMITE } => side.WithHero(x => x with { Skills = [.. x.Skills, charm] }),
        _ => side.WithHero(x => x with { Charms = [.. x.Charms, charm] }),
    };

    /// <param name="fight_skill_ids">The plain row, and perhaps the one that stops the fight.</param>
    static Charm Make(string fight_skill_ids, string number)
    {
        var rows = fight_skill_ids.Split('|').Select(x => int.Parse(x, CultureInfo.InvariantCulture)).ToList();
        return CharmRow.Get(rows[0]).At(double.Parse(number, CultureInfo.InvariantCulture)) with { GrandRow = rows.ElementAtOrDefault(1) };
    }

    [Table("cfg_relic_skill_level")]
    sealed class RelicCharmRow : Row<RelicCharmRow>
    {
        [Col(1)] public string fight_skill_ids { get; set; } = "";
        [Col(5)] public string skill_desc_param { get; set; } = "";

        public Charm Charm => field ??= Make(fight_skill_ids, skill_desc_param);
    }

    [Table("Goddess/cfg_goddess_skill_level")]
    sealed class GoddessCharmRow : Row<GoddessCharmRow>
    {
        [Col(1)] public string fight_skill_ids { get; set; } = "";
        [Col(5)] public string skill_desc_param { get; set; } = "";

        public Charm Charm => field ??= Make(fight_skill_ids, skill_desc_param);
    }

    /// <summary>When and on whom a skill acts, by its row of cfg_fight_skill.</summary>
    [Table("server/charms")]
    sealed class CharmRow : Row<CharmRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(1)] public string kind { get; set; } = "";
        [Col(2)] public string aim { get; set; } = "";
        [Col(3)] public int first_round { get; set; }
        [Col(4)] public int every { get; set; }
        [Col(5)] public bool once { get; set; }
        [Col(6)] public bool in_need { get; set; }
        [Col(7)] public int buff { get; set; }
        [Col(8)] public string property { get; set; } = "";
        [Col(9)] public int omen { get; set; }
        [Col(10)] public int effect { get; set; }

        public Charm At(double hundredths) => new(id, Enum.Parse<CharmKind>(kind), Enum.Parse<Aim>(aim), new(first_round, every, once, in_need), hundredths)
        {
            Buff = buff == 0 ? null : new(buff, Enum.Parse<GameProperty>(property), hundredths),
            Omen = omen,
            Effect = effect,
        };
    }
}
