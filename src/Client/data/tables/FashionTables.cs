/*
 * Holds the attires and scenes of the wardrobe and what each of their levels gives the hero. Both
 * kinds of row implement IFashionRow, and both kinds of level share FashionLevelRow and
 * FashionLevelTable, where a subclass supplies only its owner's id and its extra attributes.
 * During loading the level tables index rows by owner and level, so GetConfigByLevel finds a row
 * directly. The row works out its attributes when first asked and keeps them. Pictures, animators
 * and prefabs are also loaded on demand and kept in their row.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>An attire or a scene, as the wardrobe shows it.</summary>
public interface IFashionRow
{
    string name { get; }
    string desc { get; }
    int navigation { get; }
    Sprite? Icon { get; }
}

/// <summary>
/// Lets callers handle levels of attires and scenes alike, without the type parameters of
/// FashionLevelRow.
/// </summary>
public interface IFashionLevel
{
    int level_up_consume { get; }
    /// <summary>On top for each of six attributes.</summary>
    int Group_Value { get; }
    OrderedDictionary<GameProperty, int>? GetBasePropertyDictionary();
    OrderedDictionary<GameProperty, int>? GetPropertyDictionary();
}

/// <summary>A costume: another figure for the hero. Row 0 is the hero as he is.</summary>
public sealed class FashionAttireConfig : ConfigRow<int, FashionAttireConfig, FashionAttireConfigManager>, IThingRow, IFashionRow
{
    const string ANIMATORS = "Assets/Res/BundleRes/Anim/Avatar/";

    Sprite? _icon;
    AnimatorController? _idle_animator, _fight_animator, _bounty_hunter_animator;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string desc { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string icon { get; set; } = "";
    [Col(4)] public int quality { get; set; }
    /// <summary>Link to the place where one gets it.</summary>
    [Col(5)] public int navigation { get; set; }
    /// <summary>Its figure, a row of <see cref="AvatarConfig"/>.</summary>
    [Col(6)] public int avatar_id { get; set; }
    /// <summary>Size of the figure in fights.</summary>
    [Col(7)] public int fight_scale { get; set; }
    [Col(8)] public string idle_anim { get; set; } = "";
    [Col(9)] public string fight_anim { get; set; } = "";
    [Col(10)] public string bounty_hunter_anim { get; set; } = "";

    /// <summary>
    /// The table calls this text desc while IThingRow wants intro, so the interface member is
    /// mapped by hand.
    /// </summary>
    string IThingRow.intro => desc;
    Sprite? IFashionRow.Icon => GetIcon();

    /// <summary>
    /// The kept sprite goes through OrNull instead of a plain ??=, so a reference that OrNull turns
    /// into null is loaded anew. A load that gave null is tried again at the next call.
    /// </summary>
    public Sprite? GetIcon() => _icon.OrNull() ?? (_icon = IconManager.Instance.GetFashionIcon(icon));

    /// <summary>
    /// Each figure type has its own column and its own kept animator; a type without a case here
    /// gets the idle one.
    /// </summary>
    public AnimatorController? GetAnimatorController(AvatarType type) => type switch
    {
        AvatarType.BOUNTY_HUNTER => Load(ref _bounty_hunter_animator, bounty_hunter_anim),
        AvatarType.FIGHT => Load(ref _fight_animator, fight_anim),
        _ => Load(ref _idle_animator, idle_anim),
    };

    /// <summary>
    /// The ref parameter lets one method fill any of the three fields. Only the folder is put in
    /// front, so the column must hold the rest of the path, including any extension, unlike scene
    /// prefabs, which get theirs from PREFAB_PATH_END.
    /// </summary>
    static AnimatorController? Load(ref AnimatorController? animator, string name) =>
        animator.OrNull() ?? (animator = AssetManager.Instance?.loadSync<AnimatorController>(ANIMATORS + name));
}

public sealed class FashionAttireConfigManager() : ConfigTable<int, FashionAttireConfig, FashionAttireConfigManager>("cfg_fashion_attire")
{
    public const int DEFAULT_FIGHT_SCALE = 3;

    /// <summary>
    /// Ids in the order the rows load, row 0 included if the table has it. GetAllFashionList
    /// returns this very list, so a caller that sorts or changes it does so for everyone.
    /// </summary>
    readonly List<int> _all_fashion_list = [];

    public List<int> GetAllFashionList() => _all_fashion_list;

    /// <summary>
    /// The default covers only an id without a row; a 0 in the row's own column is returned as it
    /// is.
    /// </summary>
    public int GetFightScale(int fashion_id) => GetConfig(fashion_id)?.fight_scale ?? DEFAULT_FIGHT_SCALE;

    protected override void OnConfigLoaded(int key, FashionAttireConfig row) => _all_fashion_list.Add(row.id);
}

/// <summary>A place for the hero to stand in. Row 0 is the meadow.</summary>
public sealed class FashionSceneConfig : ConfigRow<int, FashionSceneConfig, FashionSceneConfigManager>, IThingRow, IFashionRow
{
    public const string PREFAB_PATH_START = "Assets/Res/BundleRes/Prefabs/FashionScene/", PREFAB_PATH_END = ".prefab";

    Sprite? _small_icon, _back_ground_image;
    GameObject? _object;

    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public string desc { get => Localised(ref field, 2); set; } = "";
    [Col(3)] public string small_icon { get; set; } = "";
    [Col(4)] public string back_ground_image { get; set; } = "";
    [Col(5)] public string scene_prefab_name { get; set; } = "";
    [Col(6)] public int quality { get; set; }
    /// <summary>Link to the place where one gets it.</summary>
    [Col(7)] public int navigation { get; set; }

    /// <summary>
    /// The scene's column is called small_icon, so the icon of IThingRow has to be mapped to it.
    /// </summary>
    string IThingRow.icon => small_icon;
    string IThingRow.intro => desc;
    Sprite? IFashionRow.Icon => GetSmallIcon();

    public Sprite? GetSmallIcon() => _small_icon.OrNull() ?? (_small_icon = IconManager.Instance.GetFashionIcon(small_icon));

    public Sprite? GetBackGroundImage() => _back_ground_image.OrNull() ?? (_back_ground_image = IconManager.Instance.GetFashionSceneIcon(back_ground_image));

    /// <summary>
    /// The column holds the bare name: folder and ending are added here. Without an AssetManager
    /// the result is null, and the next call tries again.
    /// </summary>
    public GameObject? GetScenePrefab() =>
        _object.OrNull() ?? (_object = AssetManager.Instance?.loadSync<GameObject>(PREFAB_PATH_START + scene_prefab_name + PREFAB_PATH_END));
}

public sealed class FashionSceneConfigManager() : ConfigTable<int, FashionSceneConfig, FashionSceneConfigManager>("cfg_fashion_scene")
{
    readonly List<int> _all_fashion_list = [];

    /// <summary>
    /// Returns the table's own list, not a copy.
    /// </summary>
    public List<int> GetAllSceneList() => _all_fashion_list;

    protected override void OnConfigLoaded(int key, FashionSceneConfig row) => _all_fashion_list.Add(row.id);
}

/// <summary>What an attire or a scene gives at one of its levels.</summary>
public abstract class FashionLevelRow<TRow, TTable> : ConfigRow<int, TRow, TTable>, IFashionLevel
    where TRow : FashionLevelRow<TRow, TTable>, new() where TTable : FashionLevelTable<TRow, TTable>, new()
{
    /// <summary>
    /// What Read works out. Null is a valid result in both, and both may hold the same dictionary
    /// when the level has no extra amount.
    /// </summary>
    OrderedDictionary<GameProperty, int>? _base_property_dictionary, _property_dictionary;
    /// <summary>
    /// Tells "not read yet" from "read, and there is nothing", which null alone could not.
    /// </summary>
    bool _read;

    [Col(0)] public int id { get; set; }
    /// <summary>
    /// Columns 1 and 5 are left out here because the subclasses declare them under names of their
    /// own; a new shared column must not take those numbers.
    /// </summary>
    [Col(2)] public int level { get; set; }
    /// <summary>Pieces for the next level.</summary>
    [Col(3)] public int level_up_consume { get; set; }
    /// <summary>Attribute and amount joined by "#", several of them by "|".</summary>
    [Col(4)] public string book_attribute { get; set; } = "";

    /// <summary>
    /// Id of the attire or scene the level belongs to. The table reads it while loading, so it may
    /// depend only on the row's own columns.
    /// </summary>
    internal abstract int Owner { get; }
    int IFashionLevel.Group_Value => Extra.Amount;

    /// <summary>An amount on top for each of six attributes.</summary>
    private protected abstract (int Amount, IEnumerable<GameProperty> Properties) Extra { get; }

    /// <summary>The level's own attributes, as dialogs show them; null without any.</summary>
    public OrderedDictionary<GameProperty, int>? GetBasePropertyDictionary()
    {
        Read();
        return _base_property_dictionary;
    }

    /// <summary>All that the hero gains; null when that is nothing.</summary>
    public OrderedDictionary<GameProperty, int>? GetPropertyDictionary()
    {
        Read();
        return _property_dictionary;
    }

    /// <summary>
    /// Fills both dictionaries at the first question; each getter calls it before it looks at its
    /// field.
    /// </summary>
    void Read()
    {
        if (_read) return;
        // Set before the parsing, so a row that ends early below is not parsed again.
        _read = true;
        // "1#50|2#30" becomes the pairs 1, 50 and 2, 30; an empty column becomes no pairs, not one
        // broken pair.
        var entries = book_attribute == "" ? [] : book_attribute.Split('|').Select(x => Utils.SplitInt(x, '#')).ToList();
        // One entry without exactly two numbers drops the whole row: both dictionaries stay null,
        // even if there is an extra amount.
        if (entries.Exists(x => x.Count != 2)) return;
        // Left null without entries, since callers take null, not an empty dictionary, as "no
        // attributes".
        if (entries.Count > 0) _base_property_dictionary = Sum(entries.Select(x => ((GameProperty)x[0], x[1])));
        var (amount, properties) = Extra;
        // With "1#50" and an extra amount of 10 on attributes 1 and 2, the total is 60 for 1 and
        // 10 for 2, while the base dictionary still says 50 for 1. With amount 0 both getters
        // return the same object.
        _property_dictionary = amount == 0 ? _base_property_dictionary : Sum([.. entries.Select(x => ((GameProperty)x[0], x[1])), .. properties.Select(x => (x, amount))]);
    }

    static OrderedDictionary<GameProperty, int> Sum(IEnumerable<(GameProperty, int)> entries)
    {
        // An attribute that comes up twice is added together and keeps its first place, so the
        // level's own attributes stand before those that only the extra brings.
        var sum = new OrderedDictionary<GameProperty, int>();
        foreach (var (property, amount) in entries) sum[property] = amount + (sum.TryGetValue(property, out var there) ? there : 0);
        return sum;
    }
}

public abstract class FashionLevelTable<TRow, TTable>(string cfg_path) : ConfigTable<int, TRow, TTable>(cfg_path)
    where TRow : FashionLevelRow<TRow, TTable>, new() where TTable : FashionLevelTable<TRow, TTable>, new()
{
    readonly Dictionary<(int Owner, int Level), TRow> _id_2_level_2_cfg_dic = [];
    /// <summary>
    /// Owners without a level above 0 have no entry and count as 0, which is why IsMaxLevel is true
    /// for them at level 0.
    /// </summary>
    readonly Dictionary<int, int> _id_2_max_level_dic = [];

    /// <summary>
    /// Null when the owner has no row for that level, so asking for the level after the highest one
    /// gives null.
    /// </summary>
    public TRow? GetConfigByLevel(int id, int level) => _id_2_level_2_cfg_dic.GetValueOrDefault((id, level));

    /// <summary>True for what has no levels at all.</summary>
    public bool IsMaxLevel(int id, int level) => level >= _id_2_max_level_dic.GetValueOrDefault(id);

    protected override void OnConfigLoaded(int key, TRow row)
    {
        // Add throws when an owner has two rows for one level.
        _id_2_level_2_cfg_dic.Add((row.Owner, row.level), row);
        // Rows may come in any order: 2, 3, 1 ends at 3, so IsMaxLevel is false for 2 and true
        // from 3 on.
        if (row.level > _id_2_max_level_dic.GetValueOrDefault(row.Owner)) _id_2_max_level_dic[row.Owner] = row.level;
    }
}

public sealed class FashionLevelConfig : FashionLevelRow<FashionLevelConfig, FashionLevelConfigManager>
{
    /// <summary>
    /// The owner's id, in the column that the base class leaves free.
    /// </summary>
    [Col(1)] public int fashion_attire_id { get; set; }
    [Col(5)] public int all_extra_property { get; set; }

    internal override int Owner => fashion_attire_id;
    /// <summary>
    /// The amount goes to every attribute in Extra_Property_Map; this choice and the owner column
    /// are all that sets attire levels apart from scene levels.
    /// </summary>
    private protected override (int, IEnumerable<GameProperty>) Extra => (all_extra_property, GameConst.Extra_Property_Map);
}

public sealed class FashionLevelConfigManager() : FashionLevelTable<FashionLevelConfig, FashionLevelConfigManager>("cfg_fashion_level");

public sealed class FashionSceneLevelConfig : FashionLevelRow<FashionSceneLevelConfig, FashionSceneLevelConfigManager>
{
    [Col(1)] public int fashion_scene_id { get; set; }
    [Col(5)] public int all_ignore_property { get; set; }

    internal override int Owner => fashion_scene_id;
    /// <summary>
    /// Works as for attires, but the amount goes to the attributes in Ignore_Property_Map.
    /// </summary>
    private protected override (int, IEnumerable<GameProperty>) Extra => (all_ignore_property, GameConst.Ignore_Property_Map);
}

public sealed class FashionSceneLevelConfigManager() : FashionLevelTable<FashionSceneLevelConfig, FashionSceneLevelConfigManager>("cfg_fashion_scene_level");
