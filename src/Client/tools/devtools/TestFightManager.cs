/*
 * Holds the two sides of a test fight as stored fields of a component on a prefab, and writes a
 * side as JSON. GetInstance gives the component that has woken, or else loads the prefab and gets
 * or adds it there. A group's ToString packs its own fields and asks each unit for the rest.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>Two sides of a fight, written down in a template.</summary>
public sealed class TestFightManager : Component
{
    const string PATH = "Assets/Res/BundleRes/Prefabs/Fight/TestFight.prefab";

    static TestFightManager? _instance;

    [Stored] public TestFightUnitGroup attacker = new(), defender = new();

    static TestFightManager() => FreshStart.Join(() => _instance = null);

    public static TestFightManager? GetInstance() => _instance.OrNull() ?? PrefabLoadManager.Instance.LoadSync(PATH, null)?.GetOrAdd<TestFightManager>();

    protected override void WhenWoken() => (_instance, GameObject.Name) = (this, "TestFight");
}

public sealed class TestFightUnitGroup : StoredRecord
{
    static readonly JsonSerializerOptions _indented = new() { WriteIndented = true };

    public string name = "";
    public int relic_id, relic_level;
    public List<TestFightUnit> fight_units = [];

    /// <summary>
    /// The keys are the names of the fields, so renaming a field changes the text.
    /// </summary>
    public override string ToString() => new JsonObject
    {
        [nameof(name)] = name,
        [nameof(relic_id)] = relic_id,
        [nameof(relic_level)] = relic_level,
        [nameof(fight_units)] = new JsonArray([.. fight_units.Select(x => x.PackJson())]),
    }.ToJsonString(_indented);
}

/// <summary>
/// PackJson reads the public fields by reflection and unboxes each as an int unless it is a list of
/// ints. A new public field must therefore be an int, an enum based on int or such a list; a string
/// or a long would throw.
/// </summary>
public sealed class TestFightUnit : StoredRecord
{
    public FightUnitType unit_type;
    public FightStanceType stance_type;
    public int template_id, speed, hp, attack, defense, suck_blood, hit_back, continues_hit, dodge, crit, stun;
    public int ignore_suck_blood, ignore_hit_back, ignore_continues_hit, ignore_dodge, ignore_crit, ignore_stun, immune_kill;
    /// <summary>
    /// Written as one string: 3 and 7 become "3|7", an empty list "".
    /// </summary>
    public List<int> skill_list = [];
    public int skill_trigger_rate = 10000;

    /// <summary>Every field under its name, in their order.</summary>
    public JsonObject PackJson() => new(typeof(TestFightUnit).GetFields().Select(x =>
        KeyValuePair.Create(x.Name, x.GetValue(this) is List<int> ids ? (JsonNode?)string.Join('|', ids) : (int)x.GetValue(this)!)));
}
