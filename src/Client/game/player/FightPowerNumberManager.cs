using System;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;

/// <summary>
/// Shows how the player's fight power changes. One number is on the screen at a time: a new change takes it over.
/// It keeps clear of dialogs: over an open one it rolls at the top, and one that opens ends it, with the attributes that rise over the hero.
/// </summary>
public sealed class FightPowerNumberManager : GameSingleton<FightPowerNumberManager>, IGameSingleton
{
    /// <summary>Positions this close to the origin mean: the usual place.</summary>
    const float NOWHERE = 1e-10f;
    /// <summary>Taller screens have bars above and below.</summary>
    const float TALLEST = 1440;
    const float POWER_BELOW_TOP = 52;

    /// <summary>Where attributes begin to rise: at the hero's feet, so that they leave his face free.</summary>
    const float ATTRIBUTES_ABOVE_MIDDLE = 40, ATTRIBUTE_SCALE = 0.85f;

    Vector3 _world_position;
    bool _is_position_initialized, _is_over_dialog;
    FightPowerUITpl? _fight_power_ui_tpl;
    Transform? _attribute_place;

    static bool IsDialogOpen => PopUpManager.Instance.IsAnyDialogDisplaying();

    public void ScrollNumber(long origin_num, long target_num, float duration, int scroll_count, bool show_symbol, Vector3 world_position)
    {
        if (origin_num == target_num) return;
        _fight_power_ui_tpl = _fight_power_ui_tpl.OrNull() ?? FightPowerUITplPool.Instance.Spawn();
        var usual = world_position.LengthSquared() < NOWHERE;
        _is_over_dialog = usual && !PopUpManager.Instance.IsClear;
        if (usual) world_position = IsDialogOpen ? AtTheTop() : _GetNumberPosition();
        WatchDialogs();
        _fight_power_ui_tpl?.Transform.LocalScale = Vector3.One;
        _fight_power_ui_tpl?.ScrollNumber(origin_num, target_num, duration, scroll_count, show_symbol, world_position, _ClearFightPowerTpl);
        FollowDialogs();
        ScreenGate.Instance.Hold(FightPowerUITpl.DELAY_MOVE_TO_HIDE_TIME + duration);
    }

    /// <summary>The parent for the attributes that rise with the change; null without the layer.</summary>
    public Transform? GetAttributePlace()
    {
        if (LayerManager.Instance.GetLayer(LayerType.EFFECT) is not { } layer) return null;
        _attribute_place = _attribute_place.OrNull() ?? new GameObject("Attributes", layer, ui: true).Transform;
        _attribute_place.LocalPosition = new Vector3(0, ATTRIBUTES_ABOVE_MIDDLE, 0);
        ShowAttributes(_attribute_place);
        _attribute_place.GameObject.Active = true;
        WatchDialogs();
        return _attribute_place;
    }

    /// <summary>Late in each frame of a roll: the change that began it has often closed the dialog, too. Nothing is seen until that is gone.</summary>
    internal void FollowDialogs()
    {
        if (!_is_over_dialog || IsDialogOpen) return;
        _is_over_dialog = !PopUpManager.Instance.IsClear;
        _fight_power_ui_tpl?.Transform.LocalScale = new(_is_over_dialog ? 0 : 1);
        if (_is_over_dialog) return;
        _fight_power_ui_tpl?.Transform.Position = _GetNumberPosition();
        if (_attribute_place.IsAlive()) ShowAttributes(_attribute_place);
    }

    /// <summary>The pool's objects go with the restart.</summary>
    public void Clear() => (_fight_power_ui_tpl, _attribute_place, _is_position_initialized) = (null, null, false);

    void WatchDialogs() => ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, MakeRoom, is_once: true);

    /// <summary>Numbers go home when their parent is switched off, also those that were still to come.</summary>
    void MakeRoom(object? dialog)
    {
        _ClearFightPowerTpl();
        _attribute_place.OrNull()?.GameObject.Active = false;
    }

    /// <summary>A dialog tells them itself.</summary>
    static void ShowAttributes(Transform place) => place.LocalScale = new Vector3(PopUpManager.Instance.IsClear ? ATTRIBUTE_SCALE : 0);

    static Vector3 AtTheTop() => LayerManager.Instance.GetLayer(LayerType.EFFECT) is { } layer
        ? layer.ToWorld(new Vector3(0, Math.Min(((RectTransform)layer).Rect.Height, TALLEST) / 2 - POWER_BELOW_TOP, 0)) : Vector3.Zero;

    /// <summary>Over the fight power of the hero page, which another camera shows.</summary>
    Vector3 _GetNumberPosition()
    {
        if (_is_position_initialized || UITemplate.Standing<MainUIScene>() is not { } scene) return _world_position;
        if (LayerManager.Instance.GetCamera(LayerType.SCENE) is not { } from || LayerManager.Instance.GetCamera(LayerType.EFFECT) is not { } to) return _world_position;
        _is_position_initialized = true;
        return _world_position = to.ScreenToWorld(from.WorldToScreen(scene.GetFightPowerPosition()));
    }

    void _ClearFightPowerTpl()
    {
        if (_fight_power_ui_tpl is not { } shown) return;
        _fight_power_ui_tpl = null;
        shown.Clear();
        FightPowerUITplPool.Instance.Despawn(shown);
    }
}
