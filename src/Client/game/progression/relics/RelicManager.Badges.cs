using System.Collections.Generic;
using Vantrel;

// What there is to do with relics.
public sealed partial class RelicManager
{
    /// <summary>Those that their own shards can raise. The cells of the shelf keep it right while they draw.</summary>
    readonly HashSet<int> _level_up_set = [];
    bool _level_up_dirty = true, _data_dirty;

    /// <summary>The next look at a badge fetches the relics anew.</summary>
    public void SetDataDirty() => _data_dirty = true;

    public bool SummonRedDot()
    {
        PullIfStale();
        return _is_initialized && (UserMoneyManager.Instance.GetMoney(MoneyType.RelicHolyWater) > 0 || Free_Summons_Left > 0);
    }

    public bool BookToggleRedDot()
    {
        PullIfStale();
        if (_level_up_dirty) _UpdateLevelUpSet();
        return _level_up_set.Count > 0;
    }

    public bool IfRelicCanLevelUp(int relic_id) => RelicInfoConfig.Get(relic_id) is { } row && GetCost(row) is { } cost && GetRelicFragmentCount(relic_id) >= cost;

    /// <summary>The shards for its next level. Null at the top.</summary>
    public int? GetCost(RelicInfoConfig row)
    {
        var (costs, level) = (RelicLevelConfigManager.Instance, GetRelicLevel(row.relic_id));
        return level < costs.GetMaxLevel(row.quality) ? costs.GetCost(row.quality, level) : null;
    }

    public void AddInLevelUpSet(int relic_id) => _level_up_set.Add(relic_id);

    public void RemoveLevelUpSet(int relic_id) => _level_up_set.Remove(relic_id);

    void _UpdateLevelUpSet()
    {
        _level_up_set.Clear();
        foreach (var id in Relic_Fragment_Dictionary.Keys)
            if (IfRelicCanLevelUp(id)) _level_up_set.Add(id);
        _level_up_dirty = false;
    }

    void PullIfStale()
    {
        if (!_data_dirty) return;
        _data_dirty = false;
        Refresh();
    }
}
