using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using UIBinderGenerator;

public enum PartnerStarRowDir { Center = 1, Left_To_Right = 2 }

/// <summary>A partner's stars in five places: those of his present tier, then what still shows of the tier below.</summary>
public sealed class PartnerStarRowUITpl : PartnerStarRowUITplGen
{
    const float STAR_WIDTH = 28;

    List<PartnerStarNumConfig> _show_last_list = [], _show_cur_list = [];
    PartnerStarUITpl[] _star_items = [];

    public int _star_num { get; set; }
    public PartnerStarRowDir _star_dir { get; set; } = PartnerStarRowDir.Center;

    /// <summary>In the first tier, stars that he has not yet are grey instead of left out.</summary>
    public bool _show_first_quality_empty { get; set; }

    /// <summary>The star that he got last; the first place while he has none.</summary>
    public PartnerStarUITpl Newest => _star_items[Math.Clamp(_show_cur_list.Count - 1, 0, _star_items.Length - 1)];

    protected override void OnAwake()
    {
        base.OnAwake();
        _star_items = [t_star_tpl1, t_star_tpl2, t_star_tpl3, t_star_tpl4, t_star_tpl5];
    }

    public void UpdateView(int star_num, PartnerStarRowDir dir, bool show_first_quality_empty)
    {
        (_star_num, _star_dir, _show_first_quality_empty) = (star_num, dir, show_first_quality_empty);
        _UpdateData();
        _UpdateView();
    }

    public Vector3 GetUpStarPosition() => Newest.Transform.Position;

    public void _UpdateData()
    {
        var stars = PartnerStarNumConfig.Manager;
        _show_last_list = stars.GetQualityStarList(stars.GetLastQuality(_star_num)) ?? [];
        _show_cur_list = stars.GetCurQualityShowList(_star_num);
    }

    public void _UpdateView()
    {
        var is_first = PartnerStarNumConfig.Manager.IsFirstQuality(_star_num);
        var lit = _show_cur_list.Count;
        var slots = Math.Min(_star_items.Length, Math.Max(lit, is_first && !_show_first_quality_empty ? 0 : _show_last_list.Count));
        var start = _star_dir == PartnerStarRowDir.Center ? (1 - slots) / 2f : 0.5f;
        for (var i = 0; i < _star_items.Length; i++)
        {
            _star_items[i].GameObject.SetActiveIfNeeded(i < slots);
            if (i < slots) _star_items[i].UpdateView(i >= lit && is_first, (start + i) * STAR_WIDTH, "star_gray", (i < lit ? _show_cur_list : _show_last_list)[i].icon);
        }
    }
}
