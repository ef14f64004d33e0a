/*
 * Gathers the names of sound files in one config object, one property for each moment, and does
 * not load or play anything itself. Properties start as an empty string, or an empty array for
 * MAIN_BGM, so a name that was not filled in reads as empty rather than null.
 */
using Corvel;

/// <summary>Which sound or tune belongs to which moment, by the names of their files.</summary>
public sealed class SoundNameConfig() : SingletonGameConfig<SoundNameConfig>("cfg_sound_name")
{
    [Col(0)] public string LOADING_BGM { get; set; } = "";
    /// <summary>One of them at a time.</summary>
    [Col(1)] public string[] MAIN_BGM { get; set; } = [];
    /// <summary>
    /// One name, unlike MAIN_BGM, so a reader can use it directly and has nothing to pick from.
    /// </summary>
    [Col(2)] public string FIGHT_BGM { get; set; } = "";
    [Col(3)] public string HOME_BGM { get; set; } = "";
    [Col(4)] public string FIGHT_PVP_BGM { get; set; } = "";
    [Col(5)] public string FIGHT_Boss_BGM { get; set; } = "";
    [Col(6)] public string CLICK_BTN { get; set; } = "";
    [Col(7)] public string MAIN_UI_OPEN { get; set; } = "";
    [Col(8)] public string MAIN_UI_CLOSE { get; set; } = "";
    [Col(9)] public string ROLE_LEVEL_UP { get; set; } = "";
    [Col(10)] public string UI_WINDOW_CLOSE { get; set; } = "";
    [Col(11)] public string CHEST_CLICK { get; set; } = "";
    [Col(12)] public string EQUIP_SELL { get; set; } = "";
    [Col(13)] public string CHEST_LEVEL_UP { get; set; } = "";
    [Col(14)] public string EQUIP_CHANGE { get; set; } = "";
    [Col(15)] public string FIGHT_WIN { get; set; } = "";
    [Col(16)] public string FIGHT_LOSE { get; set; } = "";
    [Col(17)] public string FUNC_UNLOCK_DIALOG { get; set; } = "";
    [Col(18)] public string GIVE_REWARD_DIALOG { get; set; } = "";
    [Col(19)] public string WING_LEVEL_UP { get; set; } = "";
    [Col(20)] public string WING_RANK_UP { get; set; } = "";
    [Col(21)] public string FARM_LEVEL_UP { get; set; } = "";
    [Col(22)] public string FARM_LAND_LEVEL_UP { get; set; } = "";
    [Col(23)] public string COMMON_LEVEL_UP { get; set; } = "";
    [Col(24)] public string TREASURE_EXPLORATION_MOVE { get; set; } = "";
    /// <summary>
    /// The Col numbers run from 0 to 25 without a gap or a repeat; a new sound has to keep them
    /// distinct.
    /// </summary>
    [Col(25)] public string TREASURE_EXPLORATION_TROWN { get; set; } = "";
}
