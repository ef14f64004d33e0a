/*
 * Gives the kinds and states of player property fixed numbers. Most of these enums have a member
 * for 0, which a default value then means.
 */
namespace ServerCommon;

public enum PropertyAddSystem
{
    User = 0,
    Farm = 1,
    Wing = 2,
    Mount = 3,
    Title = 4,
    Gem = 5,
    YearCard = 6,
    Partner = 7,
    Equip = 8,
    Fish = 9,
    Relic = 10,
    FashionAttire = 11,
    FashionScene = 12,
    Goddess = 13,
    FishTech = 14,
}

public enum StagePropertyDeadlineType { NONE = 0, AFTER_TIME = 1, SPECIFIC_TIME = 2 }

public enum StagePropertyType { NONE = 0, RANDOM_THINGS_BOX = 1, SELF_SELECT_BOX = 2 }

/// <summary>
/// Starts at 1, so a default value of 0 is none of the three states and has to be handled apart.
/// </summary>
public enum TitleConditionState { Not_Finish = 1, Finished = 2, Rewarded = 3 }

public enum TreasureExplorationSlotType { NORMAL = 0, STARTING_POINT = 1, QUESTION_MARK = 2, NEST = 3 }
