using System.Collections.Generic;

namespace ServerCommon;

/// <summary>How far above the hero's level a rolled piece may lie.</summary>
public struct ExtractEquipLevelWeight
{
    public List<int>? level_list;
    public List<int>? weight_list;
}

public static class ExtractEquipmentLevel
{
    static readonly List<int> _bounds = [int.MinValue, 0, 30, 100, int.MaxValue];

    static readonly Dictionary<int, ExtractEquipLevelWeight> _drop_level_dictionary = new()
    {
        [1] = new() { level_list = [0, 1, 2], weight_list = [100, 0, 0] },
        [2] = new() { level_list = [0, 1, 2], weight_list = [70, 10, 20] },
        [3] = new() { level_list = [0, 1, 2], weight_list = [85, 5, 10] },
    };

    /// <summary>Both lists are missing for levels below 1.</summary>
    public static ExtractEquipLevelWeight GetExtractLevelList(int level) =>
        _drop_level_dictionary.GetValueOrDefault(_bounds.FindLastIndex(x => x < level));
}
