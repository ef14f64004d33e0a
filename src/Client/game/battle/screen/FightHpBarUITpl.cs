using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The bar over a unit's head, in the colour of its side, with the signs of its buffs.</summary>
public sealed class FightHpBarUITpl : FightHpBarUITplGen, IFightUnitHpBar
{
    /// <summary>His bar lies over the hero behind him.</summary>
    const float PARTNER_SCALE = 0.7f;

    /// <summary>For a bar that bears a name: a boss's, and those of two heroes who fight each other.</summary>
    static readonly Vector2 _named = new(236, 44), _plain = new(148, 30);

    readonly List<FightBuffUITpl> _buff_list = [];
    FightUnit? _fight_unit;

    public int Unit_Id => _fight_unit?.Unit_Id ?? 0;
    public FightUnitType Unit_Type => _fight_unit?.Unit_Type ?? default;

    RectTransform Track => (RectTransform)c_image_attacker.Transform.Parent!;

    public void Attach(FightUnit unit)
    {
        _fight_unit = unit;
        (c_image_attacker.Enabled, c_image_defender.Enabled) = (unit.Is_Attacker, !unit.Is_Attacker);
        Transform.LocalScale = Vector3.One * (unit.Unit_Type == FightUnitType.PARTNER ? PARTNER_SCALE : 1);
        var name = unit.Is_Boss || Is_In_Duel(unit) ? unit.Name : "";
        (Track.Width, Track.Height) = name == "" ? (_plain.X, _plain.Y) : (_named.X, _named.Y);
        Track.GameObject.GetBelow<TextGraphic>()!.Text = name;
        UpdateHp();
        UpdateBuff();
        Follow();
        FightManager.Instance.AddListener(FightEventType.BUFF_CHANGE, OnBuffChange);
    }

    public void UpdateHp()
    {
        if (_fight_unit is { } unit) (unit.Is_Attacker ? c_image_attacker : c_image_defender).FillAmount = unit.Hp_Share;
    }

    public void UpdateBuff()
    {
        FightBuffUITplPool.Instance.Despawn(_buff_list);
        if (_fight_unit is null) return;
        foreach (var (id, buff) in _fight_unit.Buff_Map)
        {
            if (buff.Config.icon == "" || FightBuffUITplPool.Instance.Spawn(c_panel_buff.Transform) is not { } cell) continue;
            cell.Transform.ToLast();
            cell.GameObject.Name = $"FightBuffUITpl_{id}";
            cell.UpdateView(buff);
            _buff_list.Add(cell);
        }
    }

    /// <summary>A bar in its pool still hears, until the fight is exited.</summary>
    public void OnBuffChange(FightEvent e)
    {
        if (e.Unit_Id == Unit_Id && IsOn) UpdateBuff();
    }

    /// <summary>Late, or it would trail its unit by a frame.</summary>
    protected override void LateFrame() => Follow();

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        FightBuffUITplPool.Instance.Despawn(_buff_list);
    }

    static bool Is_In_Duel(FightUnit unit) => unit.Unit_Type == FightUnitType.HERO && FightManager.Instance.FightField?.GetAllUnits().Values
        .Any(x => x.Unit_Type == FightUnitType.HERO && x.Is_Attacker != unit.Is_Attacker) == true;

    void Follow()
    {
        if (_fight_unit is not null && Standing<FightUIDialog>() is { } screen)
            Transform.LocalPosition = new Vector3(screen.WorldPointToAnchoredPosition(_fight_unit.GetPosition(BindPointType.HEAD)), 0);
    }
}

public sealed class FightHpBarUITplPool : CellPool<FightHpBarUITpl, FightHpBarUITplPool>;
