/*
 * Boils the configuration tables down to the few facts a report check asks for, mostly keyed by
 * row id. Shipped fills the record from the private row classes below, and the checker then reads
 * only the record's sets, dictionaries and list, not the rows themselves.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server.Fights;

/// <summary>What the replay will look up, as far as it decides whether a report can be played.</summary>
/// <param name="Models">The avatars that have one.</param>
/// <param name="Attires">The avatar of each.</param>
/// <param name="BossHp">Of the space rift's boss, from level 1 on.</param>
public sealed record FightTables(IReadOnlySet<int> Models, IReadOnlyDictionary<int, int> Attires, IReadOnlyDictionary<int, FightTables.SkillRow> Skills,
    IReadOnlyDictionary<int, FightTables.EffectRow> Effects, IReadOnlyList<int> BossHp, IReadOnlySet<int> Buffs)
{
    /// <param name="Trigger">What it waits for when it stands outside the rounds.</param>
    public sealed record SkillRow(FightEventType Trigger, bool IsAnimated, bool IsOfPartner = false);

    public sealed record EffectRow(float Lifetime, string Events)
    {
        /// <summary>
        /// Events are split at '|', and the name must follow a '#' at the end of a part:
        /// "0#ATTACK_HURT|1#OTHER" raises ATTACK_HURT, a bare "ATTACK_HURT" does not. Case counts.
        /// </summary>
        public bool Raises(string name) => Events.Split('|').Any(x => x.EndsWith('#' + name, StringComparison.Ordinal));
    }

    /// <summary>
    /// Built on first use and then kept. A game_event above 0 takes precedence over event_type as
    /// the trigger. A duplicate id in a table read by ToDictionary makes this throw.
    /// </summary>
    public static FightTables Shipped => field ??= new(
        AvatarRow.All.Where(x => x.prefab != "").Select(x => x.id).ToHashSet(),
        AttireRow.All.ToDictionary(x => x.id, x => x.avatar_id),
        FightSkillRow.All.ToDictionary(x => x.id,
            x => new SkillRow((FightEventType)(x.game_event > 0 ? x.game_event : x.event_type), x.animation != "", x.source == 1)),
        FightEffectRow.All.ToDictionary(x => x.id, x => new EffectRow(x.recycle_time, x.trigger_events)),
        [.. RiftBossRow.All.Select(x => x.hp)],
        FightBuffRow.All.Select(x => x.id).ToHashSet());

    /// <summary>
    /// For a hero, look is an attire that leads to an avatar; for the others it is the avatar
    /// itself. Look 0 and an attire without a row both come down to avatar 0.
    /// </summary>
    public bool HasModel(FightUnitType kind, int look) =>
        Models.Contains(kind is not FightUnitType.HERO ? look : look == 0 ? 0 : Attires.GetValueOrDefault(look));

    [Table("cfg_avatar")]
    sealed class AvatarRow : Row<AvatarRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(2)] public string prefab { get; set; } = "";
    }

    [Table("cfg_fashion_attire")]
    sealed class AttireRow : Row<AttireRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(6)] public int avatar_id { get; set; }
    }

    [Table("cfg_fight_skill")]
    sealed class FightSkillRow : Row<FightSkillRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(1)] public int source { get; set; }
        [Col(2)] public int event_type { get; set; }
        [Col(4)] public string animation { get; set; } = "";
        [Col(6)] public int game_event { get; set; }
    }

    [Table("cfg_fight_effect")]
    sealed class FightEffectRow : Row<FightEffectRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(6)] public float recycle_time { get; set; }
        [Col(7)] public string trigger_events { get; set; } = "";
    }

    /// <summary>
    /// Read without an id: the order of the rows alone gives the level, the first being level 1.
    /// </summary>
    [Table("cfg_space_rift_boss")]
    sealed class RiftBossRow : Row<RiftBossRow>
    {
        [Col(2)] public int hp { get; set; }
    }
}
