using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>Leader and helpers go into every fight with their hero, on their shares of his attributes.</summary>
public static class PartnerArms
{
    /// <summary>Last: they inherit from the hero as he goes in.</summary>
    [Arms(Order = int.MaxValue)]
    static Team Arm(Player player, Team side)
    {
        if (!player.Has(FunctionType.PARTNER)) return side;
        var state = player.State<PartnerState>();
        return side.WithPartners(state.Leader, state.Helpers, state.StarsOf);
    }

    /// <param name="leader">An id, or 0 for nobody, as in the helpers' places.</param>
    public static Team WithPartners(this Team side, int leader, IEnumerable<int> helpers, Func<int, int> stars_of)
    {
        var hero = side.Fighters.First(x => x.Kind == FightUnitType.HERO);
        side = side with { Helpers = [.. helpers.Select(id => Enlist(hero, id, stars_of(id), FightUnitType.PARTNER_ASSIST))] };
        if (Enlist(hero, leader, stars_of(leader), FightUnitType.PARTNER) is not { } fighter) return side;
        return side with { Fighters = PartnerRow.Get(leader).IsInFront ? [fighter, .. side.Fighters] : [.. side.Fighters, fighter] };
    }

    static Fighter? Enlist(Fighter hero, int id, int stars, FightUnitType kind)
    {
        if (PartnerRow.Find(id) is not { } row || row.SkillsAt(stars).FirstOrDefault() is not { } level) return null;
        var shares = PartnerShareRow.Get(id);
        return new(kind, row.model_prefab, shares.Of(hero))
        {
            DefenceMet = shares.Shares[GameProperty.ATTACK] / (double)GameConst.PROPERTY_SCALE,
            Skills = PartnerSkillRow.Get(level.skill_id).At(level, is_helper: kind == FightUnitType.PARTNER_ASSIST),
        };
    }
}

/// <summary>What a partner's skill does. How much, its description says: the first number is for the hits, the last for the knack.</summary>
[Table("server/partner_skills")]
sealed class PartnerSkillRow : Row<PartnerSkillRow>
{
    [Col(1)] public int hits { get; set; }
    [Col(2)] public bool hits_all { get; set; }
    [Col(3)] public string knack { get; set; } = "";
    [Col(4)] public int buff { get; set; }
    [Col(5)] public string property { get; set; } = "";
    [Col(6)] public int effect { get; set; }

    public Skill[] At(PartnerSkillLevelRow level, bool is_helper)
    {
        var numbers = level.skill_desc_param1.Split('#').Select(x => double.Parse(x, CultureInfo.InvariantCulture) / (is_helper ? 2 : 1)).ToList();
        var skill = new PartnerSkill(level.id)
        {
            Hits = hits,
            HitsAll = hits_all,
            Strength = numbers[0],
            Knack = Enum.Parse<Knack>(knack),
            Amount = numbers[^1],
            Buff = buff == 0 ? null : new(buff, Enum.Parse<GameProperty>(property), numbers[^1]),
            Effect = effect,
        };
        return skill.Knack == Knack.REVIVE && !is_helper ? [new Raising(level.id, numbers[^1], effect), skill] : [skill];
    }
}

/// <summary>What a partner has of each of the hero's attributes, in ten-thousandths.</summary>
[Table("partner/cfg_partner_inherit_attribute")]
sealed class PartnerShareRow : Row<PartnerShareRow>
{
    [Col(1, 16)] public Dictionary<GameProperty, int> Shares { get; set; } = [];

    /// <summary>Rounded down in single precision, as his page shows them. What makes partners hit harder he has whole.</summary>
    public Dictionary<GameProperty, int> Of(Fighter hero)
    {
        var attributes = new Dictionary<GameProperty, int>();
        foreach (var (property, share) in Shares) attributes[property] = (int)MathF.Floor(share / (float)GameConst.PROPERTY_SCALE * Own(property));
        attributes[GameProperty.PARTNER_ATTACK_ENHANCE] = Own(GameProperty.PARTNER_ATTACK_ENHANCE);
        return attributes;

        int Own(GameProperty property) => hero.Attributes.GetValueOrDefault(property);
    }
}
