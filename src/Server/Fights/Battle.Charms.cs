using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;

namespace Server.Fights;

// Skills that stand in no round: the replay starts them at the first fitting event after the action whose id they carry.
public sealed partial class Battle
{
    List<(Combatant Owner, Charm Charm)> _round_charms = [];

    /// <summary>Heals come last. The replay plays the two sides side by side, and nobody may fall there for want of a heal that is late.</summary>
    void GatherCharms() => _round_charms =
    [
        .. _attackers.Concat(_defenders).SelectMany(unit => unit.Fighter.Charms.Select(charm => (unit, charm)))
            .Where(x => x.charm.Kind != CharmKind.RESCUE).OrderBy(x => x.charm.Kind == CharmKind.HEAL),
    ];

    void BeginRound()
    {
        foreach (var (owner, charm) in _round_charms)
            if (owner.IsAlive && charm.IsDue(owner, this)) Trigger(owner, charm, event_unit: 0);
    }

    void Rescue(Combatant felled)
    {
        if (felled.Fighter.Charms.FirstOrDefault(x => x.Kind == CharmKind.RESCUE && felled.LastCast(x) is null) is { } charm) Trigger(felled, charm, felled.Id);
    }

    void Trigger(Combatant owner, Charm charm, int event_unit)
    {
        var cast = new MsgSkillAction { action_id = _action_id, skill_id = charm.RowOf(owner), caster_id = owner.Id, event_unit = event_unit };
        charm.Cast(owner, this, new() { skill_action = cast });
        if (cast.extra_actions.Count == 0) return;
        owner.NoteCast(charm);
        _report.skill_actions.Add(cast);
    }
}
