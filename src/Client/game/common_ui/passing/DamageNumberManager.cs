/*
 * Spawns floating numbers from templates that a config asset holds for each kind. Most public
 * methods go through Pop, which spawns the number, adapts its font and places it; PopThing spawns
 * and places its own. They then overwrite the parts of the template that the caller has given. The
 * property methods run as coroutines on CoroutineRunner and space their numbers out. When the
 * config or a template can't be had, nothing is shown and nothing is thrown.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>Lets numbers and words rise over a figure or a button. Each kind has a template; they go home by themselves.</summary>
public sealed class DamageNumberManager : GameSingleton<DamageNumberManager>, IGameSingleton
{
    const string PATH = "Assets/Res/BundleRes/SerializeConfig/DamageNumberConfig.asset";

    static readonly Wait _wait_batch_numbers_pop_delta_time = Wait.Seconds(0.15f);

    /// <summary>
    /// Converted fonts by the name of the font they replace.
    /// </summary>
    readonly Dictionary<string, Font> _font_dictionary = [];
    DamageNumberConfig? _config;

    /// <summary>
    /// Loaded on first use, and again if the asset has been destroyed since. A failed load leaves
    /// null, so the next call tries once more.
    /// </summary>
    public DamageNumberConfig? GetConfig() => _config.IsAlive() ? _config : _config = AssetManager.Instance?.loadSync<DamageNumberConfig>(PATH);

    public SingleDamageNumberConfig? GetSingleConfig(DamageNumberType type) => GetConfig()?.Damage_Number_Map.GetValueOrDefault(type);

    /// <summary>Where on a figure numbers of this kind begin.</summary>
    public BindPointType GetBindPointType(DamageNumberType type) => GetSingleConfig(type)?.Bind_Type ?? BindPointType.NONE;

    /// <summary>As its template is.</summary>
    public void PopDamageNumber(DamageNumberType type, Transform parent) => Pop(type, parent, Vector2.Zero);

    /// <summary>0 and empty texts leave what the template shows.</summary>
    public void PopDamageNumber(DamageNumberType type, Transform parent, float number, string left_text = "", string right_text = "", string top_text = "", string bottom_text = "", Vector2 anchored_position = default)
    {
        if (Pop(type, parent, anchored_position) is not { } shown) return;
        if (number != 0) shown.Number = number;
        if (left_text.Length > 0) shown.Left = left_text;
        if (right_text.Length > 0) shown.Right = right_text;
        if (top_text.Length > 0) shown.Top = top_text;
        if (bottom_text.Length > 0) shown.Bottom = bottom_text;
    }

    /// <param name="text">A text key.</param>
    /// <param name="extend">Follows the text as it is.</param>
    public void PopTextWithNumber(DamageNumberType type, Transform parent, string text, float number, string extend, Vector2 anchored_position)
    {
        if (Pop(type, parent, anchored_position) is not { } shown) return;
        // Here the text is translated and the extension is not, whereas PopDamageNumber takes all
        // its texts ready to show.
        shown.Left = Lang.Get(text) + extend;
        if (number != 0) shown.Number = number;
    }

    /// <summary>The template's own words, with a number of one's own.</summary>
    public void PopNumber(DamageNumberType type, Transform parent, bool use_number, int number, Vector2 anchored_position)
    {
        if (Pop(type, parent, anchored_position) is not { } shown) return;
        if (use_number) shown.Number = number;
    }

    public void PopThing(ThingBase thing, Transform parent)
    {
        if (Spawn(DamageNumberType.THING) is not { } shown) return;
        shown.Place(parent, Vector2.Zero);
        // A template without a DamageNumberThing still shows the count, only without a picture.
        shown.Get<DamageNumberThing>()?.image.SetImage(thing.GetIcon());
        shown.Number = thing.Count;
    }

    /// <summary>One after the other, also when the caller's dialog closes meanwhile.</summary>
    public void PopPropertyNumbers(List<PropertyUpdateModel> property_list, Transform? parent, Vector2 anchored_position)
    {
        // The list is read while the numbers appear, not copied. The caller must not change it
        // until the last one is out, or the enumeration throws.
        if (parent is not null) CoroutineRunner.Instance?.StartRoutine(PopAll(property_list, parent, anchored_position));
    }

    public void PopPropertyNumbers(PropertyDamageNumberData change_data, Transform? parent)
    {
        if (parent is not null) CoroutineRunner.Instance?.StartRoutine(PopAll(change_data, parent));
    }

    /// <summary>Templates and fonts serve the next player too.</summary>
    public void Clear() { }

    /// <summary>
    /// Pops the first change at once and each further one 0.15 s later, so the fourth comes after
    /// 0.45 s.
    /// </summary>
    IEnumerator PopAll(List<PropertyUpdateModel> changes, Transform parent, Vector2 anchored_position)
    {
        foreach (var change in changes)
        {
            PopDamageNumber(change.Is_Up ? DamageNumberType.PROP_ADD : DamageNumberType.PROP_DOWN, parent, change.Value, change.GetLeftText(), change.GetRightText(), anchored_position: anchored_position);
            yield return _wait_batch_numbers_pop_delta_time;
        }
    }

    /// <summary>
    /// Goes through attack, defense, speed and HP in that order, using the name of each property as
    /// its text key. With Attack 5, Speed -2 and the others 0, attack appears at once with " +"
    /// before the 5, and speed follows after 0.15 s.
    /// </summary>
    IEnumerator PopAll(PropertyDamageNumberData data, Transform parent)
    {
        (GameProperty, int)[] changes = [(GameProperty.ATTACK, data.Attack), (GameProperty.DEFENSE, data.Defense), (GameProperty.SPEED, data.Speed), (GameProperty.HP, data.HP)];
        foreach (var (property, change) in changes)
        {
            // Skipped before the wait, so an unchanged property leaves no gap in the sequence.
            if (change == 0) continue;
            // Only a gain needs its sign added; a negative number brings its own minus.
            PopTextWithNumber(change > 0 ? DamageNumberType.PROP_ADD : DamageNumberType.PROP_DOWN, parent, property.ToString(), change, change > 0 ? " +" : " ", Vector2.Zero);
            yield return _wait_batch_numbers_pop_delta_time;
        }
    }

    FloatingNumber? Pop(DamageNumberType type, Transform parent, Vector2 anchored_position)
    {
        if (Spawn(type) is not { } shown) return null;
        ConvertFont(shown);
        shown.Place(parent, anchored_position);
        return shown;
    }

    /// <summary>Templates name their words by text keys.</summary>
    FloatingNumber? Spawn(DamageNumberType type)
    {
        if (GetSingleConfig(type)?.Damage_Number is not { } template || FloatingNumber.Spawn(template) is not { } shown) return null;
        // Translated right after spawning, so callers that set Left later replace the finished
        // words and not a key.
        shown.Left = Lang.Get(shown.Left);
        return shown;
    }

    /// <summary>Some languages need other letters. Each font is converted once.</summary>
    void ConvertFont(FloatingNumber shown)
    {
        // A font without a replacement for the current language stays as it is.
        if (shown.Font is not { } font || MultiLanguageFontManager.Instance.GetSdfTextFontConfig(font.Name) is not { } other) return;
        if (!_font_dictionary.TryGetValue(font.Name, out var converted))
        {
            // A failed load is not remembered, so the next number with this font tries again.
            if (AssetManager.Instance?.loadSync<Font>(other.target_asset_path) is not { } loaded) return;
            // The engine adds "(Instance)" to the name of a copied look. It is cut off to find the
            // config row: "Gold (Instance)" is looked up as "Gold". Without a row or a look, the
            // loaded font is used with its own.
            var look = shown.Look is { } own && MultiLanguageFontManager.Instance.GetSdfTextFontMatConfig(own.Name.Replace("(Instance)", "").Trim()) is { } material
                ? AssetManager.Instance.loadSync<TextLook>(material.target_mat_path) : null;
            _font_dictionary[font.Name] = converted = look is null ? loaded : loaded.With(look);
        }
        shown.Font = converted;
    }
}
