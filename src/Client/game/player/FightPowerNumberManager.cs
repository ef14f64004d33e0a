using System;
using System.Numerics;
using Corvel;
using Engine;
using Vantrel;

/// <summary>Shows how the player's fight power changes. One number is on the screen at a time: a new change takes it over.</summary>
public sealed class FightPowerNumberManager : GameSingleton<FightPowerNumberManager>, IGameSingleton
{
    /// <summary>Positions this close to the origin mean: the usual place.</summary>
    const float NOWHERE = 1e-10f;

    Vector3 _world_position;
    bool _is_position_initialized;
    FightPowerUITpl? _fight_power_ui_tpl;

    public void ScrollNumber(long origin_num, long target_num, float duration, int scroll_count, bool show_symbol, Vector3 world_position)
    {
        if (origin_num == target_num) return;
        _fight_power_ui_tpl = _fight_power_ui_tpl.OrNull() ?? FightPowerUITplPool.Instance.Spawn();
        if (world_position.LengthSquared() < NOWHERE) world_position = _GetNumberPosition();
        _fight_power_ui_tpl?.ScrollNumber(origin_num, target_num, duration, scroll_count, show_symbol, world_position, _ClearFightPowerTpl);
    }

    /// <summary>Makes room for something larger in the same place.</summary>
    public void Hide() => _ClearFightPowerTpl();

    /// <summary>The pool's objects go with the restart.</summary>
    public void Clear() => (_fight_power_ui_tpl, _is_position_initialized) = (null, false);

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
