using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Fights;

/// <summary>A fighter in the middle of a fight.</summary>
public sealed class Combatant(int id, Fighter fighter, bool is_attacker)
{
    readonly List<(Buff Buff, int Rounds)> _buffs = [];
    readonly Dictionary<Skill, int> _last_casts = new(ReferenceEqualityComparer.Instance);

    public int Id => id;
    public Fighter Fighter => fighter;
    public bool IsAttacker => is_attacker;

    /// <summary>Falls below 0 as it does in the replay.</summary>
    public int Hp { get; set; } = fighter.Attributes.GetValueOrDefault(GameProperty.HP);

    /// <summary>His position in the formation, or a helper's place.</summary>
    public int Place { get; init; }

    /// <summary>May still give him hit points before he falls.</summary>
    public Action<Combatant>? WhenFelled { get; init; }

    public bool IsHelper => fighter.Kind == FightUnitType.PARTNER_ASSIST;
    public bool IsAlive => IsHelper || Hp > 0;

    /// <summary>What a heal can give him.</summary>
    public int Wounds => this[GameProperty.HP] - Hp;

    /// <summary>How many of his <see cref="Fighter.Levels"/> he has left behind.</summary>
    public int Levels_Left { get; private set; }

    /// <summary>Hears of each blow that raises his level.</summary>
    public Action<Combatant>? Rises { get; init; }

    /// <summary>The sum of all blows that he has taken.</summary>
    public long Suffered { get; private set; }

    public int Level => int.Clamp(fighter.Levels.Count, 1, Levels_Left + 1);

    IReadOnlyDictionary<GameProperty, int> Own => Levels_Left == 0 ? fighter.Attributes : fighter.Levels[Level - 1];

    public bool IsStunned { get; set; }

    /// <summary>The turns that he has had, with the present one and without the lost ones.</summary>
    public int Turns { get; set; }

    /// <summary>With his buffs. Read anew for every blow and every round, so a buff counts at once.</summary>
    public int this[GameProperty property]
    {
        get
        {
            var own = Own.GetValueOrDefault(property);
            var sum = (long)own;
            foreach (var (buff, _) in _buffs)
                if (buff.Property == property) sum += buff.Change(own);
            return int.CreateSaturating(sum);
        }
    }

    public double Rate(GameProperty property) => this[property] / (double)GameConst.PROPERTY_SCALE;

    /// <summary>In which of his turns he last used it. Null: not yet in this fight.</summary>
    public int? LastCast(Skill skill) => _last_casts.TryGetValue(skill, out var turn) ? turn : null;

    public void NoteCast(Skill skill) => _last_casts[skill] = Turns;

    /// <summary>Who falls loses his buffs, as in the replay.</summary>
    public void Suffer(int damage)
    {
        Hp -= damage;
        Suffered += damage;
        if (Hp <= 0 && fighter.Levels.Count > 0) Rise();
        if (!IsAlive) WhenFelled?.Invoke(this);
        if (!IsAlive) _buffs.Clear();
    }

    /// <summary>One that he has already begins anew.</summary>
    public void Receive(Buff buff)
    {
        _buffs.RemoveAll(x => x.Buff.Row == buff.Row);
        _buffs.Add((buff, buff.Rounds));
    }

    public void EndRound()
    {
        for (var i = 0; i < _buffs.Count; i++) _buffs[i] = (_buffs[i].Buff, _buffs[i].Rounds - 1);
        _buffs.RemoveAll(x => x.Rounds == 0);
    }

    public MsgFightUnit ToMessage(int group_id) => new()
    {
        unit_id = id,
        unit_type = fighter.Kind,
        group_id = group_id,
        template_id = fighter.Look,
        position = IsHelper ? 0 : Place,
        assist_pos = IsHelper ? Place : 0,
        properties = [.. fighter.Attributes.Where(x => x.Value != 0).OrderBy(x => x.Key).Select(x => new MsgGameProperty { property = x.Key, value = x.Value })],
        equipments = [.. fighter.Worn],
        wings_type = fighter.Wings,
    };

    /// <summary>What is left of the blow goes into the next levels.</summary>
    void Rise()
    {
        while (Hp <= 0)
        {
            Levels_Left++;
            Hp += Own[GameProperty.HP];
        }
        Rises?.Invoke(this);
    }
}
