/*
 * Assigns a scroll view's particle effects to one of four layers and moves a marker object beside
 * the list. SetGameObjectTemplate and Show first pick a slot, which sets cur_layer, and then write
 * that layer to the collected effect roots. The slots are static and shared by all instances: a
 * list already known to a slot keeps it, and any other list takes the next in turn.
 */
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>
/// The values serve as layer numbers, 15 to 18, and are cast to int when the layer is set.
/// </summary>
public enum UiEffectLyaerMask { Scroll0 = 15, Scroll1, Scroll2, Scroll3 }

/// <summary>
/// Gives the particle effects of a scroll view one of four layers, handed out in turn. Particles on a canvas scroll and are clipped
/// with their list by themselves, so a layer's display object only marks the list that holds it.
/// </summary>
public sealed class UIEffectScrollViewCamera
{
    const int render_texture_max = 4;

    static readonly UiEffectLyaerMask[] layer_mask_list =
        [UiEffectLyaerMask.Scroll0, UiEffectLyaerMask.Scroll1, UiEffectLyaerMask.Scroll2, UiEffectLyaerMask.Scroll3];
    static readonly Dictionary<int, Data> s_cache_dict = [];
    /// <summary>
    /// Index of the next slot to hand out, from 0 to 3; it is also the key in s_cache_dict and the
    /// number in the marker's resource name.
    /// </summary>
    static int _counter;

    readonly List<ParticleSystem> _effect_root_list = [];
    Data? _cur_data;

    static UIEffectScrollViewCamera() => FreshStart.Join(() =>
    {
        s_cache_dict.Clear();
        _counter = 0;
    });

    public UIEffectScrollViewCamera() { }

    public UIEffectScrollViewCamera(GameObject template) => SetTemplatePrefab(template);

    public UiEffectLyaerMask cur_layer { get; private set; }

    public void SetTemplatePrefab(GameObject gameObject)
    {
        _effect_root_list.Clear();
        _FindEffectRoot(gameObject.Transform);
    }

    public void SetGameObjectTemplate(GameObject template, Transform scroll_content)
    {
        SetTemplatePrefab(template);
        _AllocLayerMask(scroll_content);
        _SetEffectRenderLayer();
    }

    public void Show(Transform scroll_content, bool recurrence_content, bool is_dirty_data)
    {
        // Forgets the old roots so that the search below runs again; without this, roots found
        // earlier are kept and newer rows are not looked at.
        if (is_dirty_data) _effect_root_list.Clear();
        _AllocLayerMask(scroll_content);
        if (recurrence_content && _effect_root_list.Count == 0) _FindEffectRoot(scroll_content);
        _SetEffectRenderLayer();
        Show();
    }

    public void Show() => _cur_data?.image_game_object.OrNull()?.Active = true;

    public void Hide() => _cur_data?.image_game_object.OrNull()?.Active = false;

    /// <summary>
    /// Searches the rows anew but picks no slot, so it relies on a layer set by an earlier Show or
    /// SetGameObjectTemplate.
    /// </summary>
    public void Refrash(Transform scroll_content)
    {
        SetTemplatePrefab(scroll_content.GameObject);
        _SetEffectRenderLayer();
    }

    void _FindEffectRoot(Transform t)
    {
        foreach (var child in t.Children)
        {
            // The search ends at the first particle system on each branch, because SetLayerBelow
            // covers what hangs under it. The starting object itself is not examined, only its
            // descendants.
            if (child.Get<ParticleSystem>() is { } particles) _effect_root_list.Add(particles);
            else _FindEffectRoot(child);
        }
    }

    void _SetEffectRenderLayer()
    {
        foreach (var root in _effect_root_list) root.GameObject.SetLayerBelow((int)cur_layer);
    }

    void _AllocLayerMask(Transform scroll_content)
    {
        // Looking for the list's own slot first keeps its layer the same over repeated calls and
        // does not use up a turn.
        _cur_data = SlotOf(scroll_content) ?? _GetImageGameObject();
        _cur_data.scroll_content = scroll_content;
        _cur_data.image_game_object?.Transform.SetParent(scroll_content.Parent);
        cur_layer = _cur_data.layer_mask;
    }

    static Data? SlotOf(Transform scroll_content)
    {
        foreach (var slot in s_cache_dict.Values)
            if (slot.scroll_content == scroll_content) return slot;
        return null;
    }

    static Data _GetImageGameObject()
    {
        if (!s_cache_dict.TryGetValue(_counter, out var slot)) s_cache_dict[_counter] = slot = new Data(layer_mask_list[_counter]);
        // It is destroyed with the screen beside whose list it stood.
        if (!slot.image_game_object.IsAlive()) slot.image_game_object = BuiltIn.Load<GameObject>($"UIEffect/UIEffectPrefabScroll{_counter}")?.Clone();
        // Wraps from 3 to 0, so a fifth list gets layer 15 again, and the first slot's marker
        // moves over to it.
        _counter = (_counter + 1) % render_texture_max;
        return slot;
    }

    sealed class Data(UiEffectLyaerMask layer)
    {
        public readonly UiEffectLyaerMask layer_mask = layer;
        public GameObject? image_game_object;
        public Transform? scroll_content;
    }
}
