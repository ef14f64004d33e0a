using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <summary>Somebody as he walks onto the field. A fight never changes him.</summary>
/// <param name="Look">A hero's attire; for all others a row of cfg_avatar.</param>
/// <param name="Attributes">As reports carry them: rates in ten-thousandths.</param>
public sealed record Fighter(FightUnitType Kind, int Look, IReadOnlyDictionary<GameProperty, int> Attributes)
{
    public IReadOnlyList<MsgFightEquipment> Worn { get; init; } = [];
    public GameProperty Wings { get; init; }

    /// <summary>How much of a victim's defence his blows meet. A partner would do next to nothing against all of it.</summary>
    public double DefenceMet { get; init; } = 1;

    /// <summary>A factor on all his damage that no attribute shows.</summary>
    public double Force { get; init; } = 1;

    /// <summary>A BOSS cannot fall: a blow that would fell him takes him to the next of these. The first is his own, the last repeats.</summary>
    public IReadOnlyList<IReadOnlyDictionary<GameProperty, int>> Levels { get; init; } = [];

    public bool IsPartner => Kind is FightUnitType.PARTNER or FightUnitType.PARTNER_ASSIST;

    /// <summary>The first one that is due takes his turn.</summary>
    public IReadOnlyList<Skill> Skills { get; init; } = [];

    /// <summary>Skills that take no turn.</summary>
    public IReadOnlyList<Charm> Charms { get; init; } = [];
}

/// <summary>Up to three who stand on one side together, from the front to the back. The foremost takes the blows.</summary>
public sealed record Team(string Name, params IReadOnlyList<Fighter> Fighters)
{
    public const int PLACES = 4;

    /// <summary>By place. Each steps in for every fourth round, and nothing is ever aimed at him.</summary>
    public IReadOnlyList<Fighter?> Helpers { get; init; } = [];

    /// <summary>Shown above the field before the first round. What they do is among the hero's charms.</summary>
    public MsgFightRelic? Relics { get; init; }

    public Team WithHero(Func<Fighter, Fighter> change) => this with { Fighters = [.. Fighters.Select(x => x.Kind == FightUnitType.HERO ? change(x) : x)] };
}
