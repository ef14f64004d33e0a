using System;
using System.Collections.Generic;
using System.Globalization;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A stage of the main adventure: one monster, one fight.</summary>
public sealed class AdventureConfig : ConfigRow<int, AdventureConfig, AdventureConfigManager>
{
    int _monster_id;

    /// <summary>Chapter times 100 and the place in it.</summary>
    [Col(0)] public int adventure_id { get; set; }
    [Col(1)] public int chapter_id { get; set; }
    [Col(2)] public int next_adventure_id { get; set; }
    /// <summary>One monster.</summary>
    [Col(3)] public string monster_ids { get; set; } = "";
    [Col(4)] public string adventure_rewards { get; set; } = "";
    /// <summary>As it stands, in every language.</summary>
    [Col(5)] public string name { get; set; } = "";

    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(adventure_rewards);

    /// <summary>0 when the cell is no number.</summary>
    public int GetMonsterId() =>
        _monster_id > 0 ? _monster_id : int.TryParse(monster_ids, CultureInfo.InvariantCulture, out _monster_id) ? _monster_id : 0;

    public AdventureMonsterConfig? GetMonsterConfig() => AdventureMonsterConfig.Get(GetMonsterId());
}

public sealed class AdventureConfigManager() : ConfigTable<int, AdventureConfig, AdventureConfigManager>("cfg_adventure")
{
    int _the_last_adventure_id, _first_adventure_id = 99999999;

    [Spare] public List<ThingBase>? GetRewardList(int adventure_id) => GetConfig(adventure_id)?.Reward_List;

    [Spare] public bool IsAdventureIdExist(int id) => ConfigMap.ContainsKey(id);

    public int GetTheLastAdventureId() => _the_last_adventure_id;

    public int GetFirstAdventureId() => _first_adventure_id;

    protected override void OnConfigLoaded(int key, AdventureConfig row)
    {
        _ = row.Reward_List;
        AdventureChapterConfigManager.Instance.UpdateLastAdventure(row.chapter_id, row.adventure_id);
        _the_last_adventure_id = Math.Max(_the_last_adventure_id, row.adventure_id);
        _first_adventure_id = Math.Min(_first_adventure_id, row.adventure_id);
    }
}

public sealed class AdventureChapterConfig : ConfigRow<int, AdventureChapterConfig, AdventureChapterConfigManager>
{
    [Col(0)] public int chapter_id { get; set; }
    [Col(1)] public string chapter_rewards { get; set; } = "";
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
    /// <summary>The land in which it lies: the name of its two pictures, and of the background of its fights.</summary>
    [Col(3)] public string land { get; set; } = "";

    /// <summary>"forest" is fought in "ForestField".</summary>
    public string Scene_Path => FightSceneConfigManager.PathOf($"{char.ToUpperInvariant(land[0])}{land[1..]}Field");
    public List<ThingBase> Reward_List => field ??= ThingFactory.ParseList(chapter_rewards);
}

public sealed class AdventureChapterConfigManager() : ConfigTable<int, AdventureChapterConfig, AdventureChapterConfigManager>("cfg_adventure_chapter")
{
    readonly Dictionary<int, int> _chapter_last_adventure = [];
    int _the_last_chapter_id;

    /// <summary>Empty for a chapter that does not exist.</summary>
    [Spare] public List<ThingBase> GetRewardList(int chapter_id) => GetConfig(chapter_id)?.Reward_List ?? [];

    public void UpdateLastAdventure(int chapter_id, int adventure_id) =>
        _chapter_last_adventure[chapter_id] = Math.Max(adventure_id, _chapter_last_adventure.GetValueOrDefault(chapter_id));

    /// <summary>0 for a chapter without stages.</summary>
    public int GetLastAdventureInChapter(int chapter_id)
    {
        _ = AdventureConfigManager.Instance; // whose rows report here
        return _chapter_last_adventure.GetValueOrDefault(chapter_id);
    }

    public int GetTheLastChapterId() => _the_last_chapter_id;

    protected override void OnConfigLoaded(int key, AdventureChapterConfig row)
    {
        _ = row.Reward_List;
        _the_last_chapter_id = Math.Max(_the_last_chapter_id, row.chapter_id);
    }
}

/// <summary>The look of a stage's monster. What it can do comes from the server with the stage; it is 0 until then.</summary>
public sealed class AdventureMonsterConfig : ServerMonsterRow<AdventureMonsterConfig, AdventureMonsterConfigManager>
{
    [Col(0)] public int monster_id { get; set; }
    [Col(1)] public int monster_avatar { get; set; }
}

public sealed class AdventureMonsterConfigManager() : ConfigTable<int, AdventureMonsterConfig, AdventureMonsterConfigManager>("cfg_adventure_monster");
