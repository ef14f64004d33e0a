using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>The named elements of a layout. Wakes before all other classes, so that they find it complete.</summary>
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

    public T? GetUIComponent<T>(string key, bool need_debug) where T : class => item_map.GetValueOrDefault(key) as T;

    public Dictionary<string, Component> GetItemMap() => item_map;
    public List<Label> GetDefaultTextList() => default_text_list;
}
