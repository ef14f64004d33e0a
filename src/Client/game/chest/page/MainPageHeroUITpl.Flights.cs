/*
 * Animates a newly worn piece from the chest to its slot and redraws the slot when it lands.
 * MakeFlyingImages prepares one image per key, FlyEquipment starts a Fly routine under the
 * change's key, and StopFlights ends the routines when the page hides.
 * _fly_to_target_coroutine_dic keeps a routine even after it has landed, while _is_flying_dic
 * drops its key on landing, so the latter tells whether a flight was cut short.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A piece that is put on flies from the chest to its slot.</summary>
public sealed partial class MainPageHeroUITpl
{
    static readonly float FLYING_DURATION = 0.5f, FLYING_END_SCALE = 0.5f;

    readonly Dictionary<int, Image> _fly_image_obj_dic = [];
    readonly Dictionary<int, Routine> _fly_to_target_coroutine_dic = [];
    /// <summary>The slot that each picture in the air is bound for.</summary>
    readonly Dictionary<int, EquipType> _is_flying_dic = [];
    /// <summary>From the middle of the page; found with the first flight.</summary>
    Vector3? _fly_initial_position, _equip_position;

    /// <summary>One picture for each piece that a chest can give at once.</summary>
    void MakeFlyingImages()
    {
        for (var key = 1; key <= ChestConfigManager.Instance.GetDelegateMaxCount(); key++)
        {
            // Keys count from 1, children from 0. With a maximum of 3 and one laid-out child, key
            // 1 takes that child and keys 2 and 3 get clones of it.
            if (c_fly_equip_root.ChildCount < key)
            {
                var made = c_fly_equip_root.Child(0).GameObject.Clone(c_fly_equip_root);
                made.Name = $"image_fly_equipment_{key}";
                made.Transform.LocalPosition = Vector3.Zero;
            }
            _fly_image_obj_dic[key] = c_fly_equip_root.Child(key - 1).Get<Image>()!;
        }
    }

    void FlyEquipment(object? data)
    {
        if (data is not EquipmentChange { type: not EquipType.NONE } change) return;
        // A negative candidate_id shares image 1 and so replaces a flight of candidate 1.
        var key = change.candidate_id < 0 ? 1 : change.candidate_id;
        if (_fly_to_target_coroutine_dic.Remove(key, out var flight))
        {
            // A slot is otherwise redrawn on landing, so without this the slot of a flight cut
            // short would go on showing the old piece.
            if (_is_flying_dic.TryGetValue(key, out var never_reached))
            {
                UpdateEquipmentView(never_reached);
                UpdateEquipmentView(change.type);
            }
            flight.Stop();
        }
        if (_fly_image_obj_dic.TryGetValue(key, out var image)) _fly_to_target_coroutine_dic[key] = StartRoutine(Fly(key, image, change.type));
        else UpdateEquipmentView(change.type);
    }

    IEnumerator Fly(int key, Image image, EquipType slot)
    {
        // Measured with the first flight, after any shifting by FitScreen in OnAwake, and then
        // kept.
        var start = _fly_initial_position ??= c_fly_equipment_start.LocalPosition + c_bottom_view.LocalPosition;
        var slots = _equip_position ??= c_canvas_function.LocalPosition + c_panel_equip.LocalPosition;
        var end = slots + _equipment_map[slot].Transform.LocalPosition;
        _is_flying_dic[key] = slot;
        image.SetImage(UserEquipmentManager.Instance.GetSpecificEquipment(slot)?.Icon);
        image.GameObject.Active = true;
        for (var elapsed = 0f; elapsed < FLYING_DURATION; elapsed += Clock.Delta)
        {
            var way = elapsed / FLYING_DURATION;
            image.Transform.LocalPosition = Vector3.Lerp(start, end, way);
            // Halfway, at 0.25 s, way is 0.5 and the scale 1 - 0.5 * 0.5 = 0.75.
            image.Transform.LocalScale = new Vector3(1 + (FLYING_END_SCALE - 1) * way);
            yield return null;
        }
        image.GameObject.Active = false;
        image.Transform.LocalPosition = start;
        _is_flying_dic.Remove(key);
        UpdateEquipmentView(slot);
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.EquipChange, _equipment_map[slot].Transform, Vector3.Zero);
        UpdateProperties();
    }

    void StopFlights()
    {
        // _is_flying_dic keeps its entries here; WhenEnabled clears them, and OnShow redraws the
        // slots.
        foreach (var (key, flight) in _fly_to_target_coroutine_dic)
        {
            flight.Stop();
            _fly_image_obj_dic[key].GameObject.Active = false;
        }
    }
}
