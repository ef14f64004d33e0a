using System;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The bar of a levelling boss. Five layers drain in turn, one for each level.</summary>
public sealed class FightBossHpBarUITpl : FightBossHpBarUITplGen, IFightUnitHpBar
{
    /// <summary>Seconds for one layer, and the bounds for one drain.</summary>
    const float HP_BAR_TIME = 0.1f, MIN_PLAY_TIME = 0.5f, MAX_PLAY_TIME = 0.9f;
    /// <summary>Layers that are jumped at a time while the bar is far behind.</summary>
    const int MAX_ROUND = 2;

    Image[] _hp_bars = [];
    FightUnit _fight_unit = null!;
    /// <summary>In layers lost. What is shown never goes back.</summary>
    float _current_amount, _target_amount, _hp_speed;

    public int Unit_Id => _fight_unit.Unit_Id;

    protected override void OnAwake()
    {
        base.OnAwake();
        _hp_bars = [c_image_hp_bar_0, c_image_hp_bar_1, c_image_hp_bar_2, c_image_hp_bar_3, c_image_hp_bar_4];
    }

    public void Attach(FightUnit unit)
    {
        (_fight_unit, _current_amount) = (unit, 0);
        UpdateHpBar();
        UpdateHp();
    }

    public void UpdateBuff() { }

    public void UpdateHp()
    {
        _target_amount = _fight_unit.Level - _fight_unit.Hp_Share;
        while (_target_amount - _current_amount > MAX_ROUND * _hp_bars.Length) _current_amount += MAX_ROUND;
        var gap = _target_amount - _current_amount;
        _hp_speed = gap / Math.Clamp(MathF.Ceiling(gap) * HP_BAR_TIME, MIN_PLAY_TIME, MAX_PLAY_TIME);
        c_text_level.Text = $"Lv.{NumberText.Of(_fight_unit.Level)}";
        c_text_value.Text = $"{NumberText.Of(_fight_unit.Current_Hp)}/{NumberText.Of(_fight_unit.GetHp())}";
    }

    public void UpdateHpBar()
    {
        var lost = (int)_current_amount;
        var draining = lost % _hp_bars.Length;
        for (var i = 0; i < _hp_bars.Length; i++) _hp_bars[i].FillAmount = i < draining ? 0 : i > draining ? 1 : lost + 1 - _current_amount;
    }

    protected override void EachFrame()
    {
        if (_current_amount >= _target_amount) return;
        _current_amount = Math.Min(_target_amount, _current_amount + Clock.Delta * _hp_speed);
        UpdateHpBar();
    }
}

public sealed class FightBossHpBarUITplPool : CellPool<FightBossHpBarUITpl, FightBossHpBarUITplPool>;
