using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>The unworn gems in a grid. A redraw keeps the cells that stand.</summary>
/// <param name="grid">The parent of the cells.</param>
/// <param name="empty_tips">Shown in place of none.</param>
/// <param name="is_inset">A tap wears the gem; else it is chosen for merging.</param>
sealed class GemBag(Transform grid, Transform empty_tips, bool is_inset)
{
    readonly List<GemUITpl> _all_gem_tpls = [];

    public void Show(List<UserGem> gems)
    {
        var used = 0;
        foreach (var gem in gems)
        {
            if (gem.GetShowCount() < 1 || (used == _all_gem_tpls.Count && !AddCell())) continue;
            _all_gem_tpls[used++].UpdateView(gem, is_inset);
        }
        KeepOnly(used);
        empty_tips.GameObject.SetActiveIfNeeded(used == 0);
    }

    public void Clear() => KeepOnly(0);

    bool AddCell()
    {
        if (GemUITplPool.Instance.Spawn(grid) is not { } cell) return false;
        _all_gem_tpls.Add(cell);
        return true;
    }

    void KeepOnly(int count)
    {
        for (var i = count; i < _all_gem_tpls.Count; i++) GemUITplPool.Instance.Despawn(_all_gem_tpls[i]);
        _all_gem_tpls.RemoveRange(count, _all_gem_tpls.Count - count);
    }
}
