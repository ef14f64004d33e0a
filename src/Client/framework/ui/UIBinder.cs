using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// The named elements of a layout. Wakes before all other classes, so that they find it complete, with its labels in the
/// player's language.
/// </summary>
[WakeOrder(-100)]
public sealed class UIBinder : Component
{
    public const string NAMESPACE = "UIBinderGenerator";

    [Stored] public Dictionary<string, Component> item_map = [];
    [Stored] public List<Label> default_text_list = [];
    [Stored] public List<Label> do_not_translate_text_list = [];
    [Stored] public List<RichLabel> sdf_text_list = [];
    [Stored] public List<RichLabel> do_not_translate_sdf_text_list = [];
    [Stored] public bool isForbidTranslate;
    /// <summary>A copy of a woken layout is translated already: its texts are no keys any more.</summary>
    [Stored] bool _translated;

    /// <summary>Null for a missing element and for one of another kind.</summary>
    public T? GetUIComponent<T>(string key, bool need_debug) where T : class => item_map.GetValueOrDefault(key) as T;

    public bool HasComponent<T>()
    {
        foreach (var component in item_map.Values)
            if (component is T) return true;
        return false;
    }

    public Dictionary<string, Component> GetItemMap() => item_map;
    public List<Label> GetDefaultTextList() => default_text_list;

    protected override void WhenWoken()
    {
        if (isForbidTranslate || _translated) return;
        _translated = true;
        foreach (var label in default_text_list) MultiLanguageFontManager.Instance.Dress(label);
        foreach (var label in sdf_text_list) MultiLanguageFontManager.Instance.Dress(label);
        Translate(default_text_list, do_not_translate_text_list);
        Translate(sdf_text_list, do_not_translate_sdf_text_list);
    }

    static void Translate<T>(List<T> labels, List<T> as_typed) where T : TextGraphic
    {
        foreach (var label in labels)
            if (!as_typed.Contains(label)) label.Text = Lang.Get(Common.FixLineBreakSymbol(label.Text));
    }
}
