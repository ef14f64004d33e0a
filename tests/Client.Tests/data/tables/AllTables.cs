/*
 * Holds the shipped tables against the classes that read them. Reflection collects the table
 * classes in the assembly of IGameConfig together with their row types, so a new table is covered
 * without a change here. Two tests walk that list: one compares column numbers alone, the other
 * starts a ClientApp on the shipped files, loads the tables and reads the properties of their
 * rows. The last test follows references between particular tables and has to be extended by hand.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Corvel;
using Xunit;

namespace Client.Tests.data.tables;

/// <summary>What holds for every table, also for those of features to come.</summary>
public sealed class AllTables
{
    /// <summary>
    /// Only classes whose direct base is generic are taken. A keyed table descends from ConfigTable
    /// with three type arguments, the second being its row; a singleton has a single argument and
    /// is its own row.
    /// </summary>
    static readonly List<(Type Table, Type Row)> Tables =
        [.. from type in typeof(IGameConfig).Assembly.GetTypes()
            where !type.IsAbstract && type.BaseType is { IsGenericType: true }
            let owner = Ancestor(type, typeof(ConfigTable<,,>)) ?? Ancestor(type, typeof(SingletonGameConfig<>))
            where owner is not null
            select (type, owner.GetGenericArguments() is [_, var row, _] ? row : type)];

    [Fact]
    public void Columns_follow_each_other_without_a_gap()
    {
        // Without this, a search that finds no table would let the loop pass with nothing checked.
        Assert.NotEmpty(Tables);
        foreach (var (_, row) in Tables)
        {
            // A column starts where the one before it ended: after index 4 with a Count of 3 comes
            // 7. A repeated index fails as well, since sorting puts both side by side.
            var next = 0;
            foreach (var (_, column) in Columns(row))
            {
                Assert.True(column.Index == next, $"{row.Name}: column {next} is missing or there twice");
                next += column.Count;
            }
        }
    }

    [Fact]
    public void Every_file_loads_with_all_that_is_read_later()
    {
        using var app = new ClientApp(assets: Shipped.All());
        var read = new HashSet<string>();
        foreach (var (table, row) in Tables)
        {
            // FlattenHierarchy is needed to find a static Instance that is declared on a base
            // class.
            var instance = table.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!.GetValue(null)!;
            var name = (string)Field(instance.GetType(), "_cfg_path").GetValue(instance)!;
            // A class without a shipped file is allowed. The opposite, a file that no class reads,
            // fails at the comparison after the loop.
            if (!Shipped.Tables.Contains(name)) continue;
            read.Add(name);

            var header = Shipped.Header(name);
            // A property spanning several columns has no single header cell to match, so only
            // those with a Count of 1 are compared by name.
            foreach (var (property, column) in Columns(row).Where(x => x.Column.Count == 1))
                Assert.True(header[column.Index] == property.Name, $"{name}: column {column.Index} is {header[column.Index]} instead of {property.Name}");

            // A singleton has no ConfigMap and stands as its own only row.
            var rows = instance.GetType().GetProperty("ConfigMap") is { } map ? ((IDictionary)map.GetValue(instance)!).Values : new[] { instance };
            foreach (var each in rows)
                foreach (var property in row.GetProperties().Where(x => x.GetMethod is { IsStatic: false }))
                    Read(property.GetValue(each));
        }
        Assert.Equal(Shipped.Tables, read.Order(StringComparer.Ordinal));
        Assert.DoesNotContain(app.Said, x => x.Contains("No text for"));
    }

    [Fact]
    public void Rows_name_only_rows_that_exist()
    {
        using var app = new ClientApp(assets: Shipped.All());
        // The row's id must be the number of the enum member named in dialog_type; an unknown name
        // throws.
        Assert.All(GameUiNavigationConfig.ConfigMap.Values, x => Assert.True(x.Menu_Type != 0 && (int)Enum.Parse<UINavigationType>(x.dialog_type) == x.id));
        Assert.All(MoneyConfig.ConfigMap.Values.SelectMany(x => x.GetNavigation()).Concat(ThingGetwayConfig.ConfigMap.Values.SelectMany(x => x.GetNavigation())),
            x => Assert.NotNull(GameUiNavigationConfig.Get(x)));
        Assert.All(TitleConfig.ConfigMap.Values, x => Assert.All(x.Title_Condition_Cfgs,
            c => Assert.True(x.GetConditionReward(c.id) is not null && GameUiNavigationConfig.Get(x.GetConditionNavigation(c.id)) is not null)));
        // The exact count matters because unreadable ids in the list are dropped silently, and the
        // check above would pass on a shorter list.
        Assert.All(TitleConfig.ConfigMap.Values, x => Assert.Equal(x.id == 1 ? 0 : 3, x.Title_Condition_Cfgs.Count));
        Assert.All(AdventureConfig.ConfigMap.Values, x => Assert.True(AvatarConfig.Get(x.GetMonsterConfig()!.monster_avatar) is not null
            && AdventureChapterConfig.Get(x.chapter_id) is not null && (x.next_adventure_id == 0 || AdventureConfig.Get(x.next_adventure_id) is not null)));
        Assert.All(EquipmentSpecialConfig.ConfigMap.Values, x => Assert.Equal((x.equip_type, true),
            (EquipmentIconConfig.Get(x.icon_id)!.equip_type, EquipmentIconConfig.Get(x.icon_id)!.quality <= x.quality
                || GiftNewbieConfig.ConfigMap.Values.Any(y => y.show_avtar == EquipmentIconConfig.Get(x.icon_id)!.avatar_path))));
        // A gem without a next level ends its chain and is left out.
        Assert.All(GemConfig.ConfigMap.Values.Where(x => x.next_level_id > 0), x => Assert.Equal(x.level + 1, GemConfig.Get(x.next_level_id)!.level));
        Assert.All(BountyBossConfig.ConfigMap.Values, x => Assert.True(BountyBossAttrConfig.Get(x.id) is not null && x.Skill_List.TrueForAll(s => BountyBossSkillConfig.Get(s) is not null)));
        // GetDelegateMinLevel answers 0 when no chest level allows that many, so a 0 here means a
        // gap in the counts.
        Assert.All(Enumerable.Range(1, ChestConfigManager.Instance.GetDelegateMaxCount()), x => Assert.NotEqual(0, ChestConfigManager.Instance.GetDelegateMinLevel(x)));
        Assert.All(MainTaskConfig.ConfigMap.Values, x => Assert.True(x.Function_Cursor != 0 && MainTaskText.Of(x) != "" && x.GetRewards().Count > 0));
    }

    /// <summary>Items word themselves out of further tables.</summary>
    static void Read(object? value)
    {
        // Takes a single item or a list of them; null and other values yield nothing to check.
        foreach (var thing in value is ThingBase one ? [one] : value as IEnumerable<ThingBase> ?? [])
        {
            Assert.NotEqual("", thing.GetName());
            Assert.NotEqual("", thing.GetDesc());
            Assert.True(thing.Count > 0, thing.ToPackString());
        }
    }

    /// <summary>
    /// Sorted by index, as reflection promises no order of properties.
    /// </summary>
    static List<(PropertyInfo Property, ColAttribute Column)> Columns(Type row) =>
        [.. from p in row.GetProperties() let c = p.GetCustomAttribute<ColAttribute>() where c is not null orderby c.Index select (p, c)];

    static Type? Ancestor(Type type, Type generic)
    {
        // The search starts above the type itself and returns the closed type, from which the
        // caller reads the type arguments.
        for (var at = type.BaseType; at is not null; at = at.BaseType)
            if (at.IsGenericType && at.GetGenericTypeDefinition() == generic) return at;
        return null;
    }

    /// <summary>
    /// GetField does not return private fields of base classes, so each base is asked in turn. The
    /// name must exist somewhere: beyond object the type is null and the call throws.
    /// </summary>
    static FieldInfo Field(Type? type, string name) =>
        type!.GetField(name, BindingFlags.NonPublic | BindingFlags.Instance) ?? Field(type.BaseType, name);
}
