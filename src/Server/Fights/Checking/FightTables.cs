using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Corvel;
using ServerCommon;

namespace Server.Fights;

/// <summary>What the replay will look up, as far as it decides whether a report can be played.</summary>
/// <param name="Models">The avatars that have one.</param>
/// <param name="Attires">The avatar of each.</param>
/// <param name="BossHp">Of the space rift's boss, from level 1 on.</param>
public sealed record FightTables(IReadOnlySet<int> Models, IReadOnlyDictionary<int, int> Attires, IReadOnlyDictionary<int, FightTables.SkillRow> Skills,
    IReadOnlyDictionary<int, FightTables.EffectRow> Effects, IReadOnlyList<int> BossHp)
{
    /// <param name="Trigger">What it waits for when it stands outside the rounds.</param>
    public sealed record SkillRow(FightEventType Trigger, bool IsAnimated);

    public sealed record EffectRow(float Lifetime, string Events)
    {
        public bool Raises(string name) => Events.Split('|').Any(x => x.EndsWith('#' + name, StringComparison.Ordinal));
    }

    public static FightTables Shipped => field ??= new(
        Rows("cfg_avatar").Where(x => x.getString("prefab") != "").Select(Key).ToHashSet(),
        Rows("cfg_fashion_attire").ToDictionary(Key, x => x.getInt32("avatar_id")),
        Rows("cfg_fight_skill").ToDictionary(Key, x => new SkillRow(
            (FightEventType)x.getInt32(x.getInt32("game_event") > 0 ? "game_event" : "event_type"), x.getString("animation") != "")),
        Rows("cfg_fight_effect").ToDictionary(Key, x => new EffectRow(x.getFloat32("recycle_time"), x.getString("trigger_events"))),
        [.. Rows("cfg_space_rift_boss").Select(x => x.getInt32("hp"))]);

    public bool HasModel(FightUnitType kind, int look) =>
        Models.Contains(kind is not FightUnitType.HERO ? look : look == 0 ? 0 : Attires.GetValueOrDefault(look));

    static int Key(DataRow row) => row.getInt32(0);

    static IEnumerable<DataRow> Rows(string name)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "config", name + ".csv");
        var table = File.Exists(file) ? CsvText.Read(File.ReadAllText(file), name) : new DataTable();
        return Enumerable.Range(0, table.getRowCount()).Select(table.getDataRow);
    }
}
