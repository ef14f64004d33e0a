/*
 * Numbers equipment, polishing and gem stones; EQUIP_TYPE_MAX and GEM_STONE_COUNT are one past the
 * last kind, so equipment runs from 1 to 10.
 */
namespace ServerCommon;

public enum EquipType
{
    NONE = 0,
    MAIN_WEAPON = 1,
    VICE_WEAPON = 2,
    HELMET = 3,
    GLOVES = 4,
    CLOTHES = 5,
    NECKLACE = 6,
    BELT = 7,
    EARRINGS = 8,
    SHOES = 9,
    RING = 10,
    EQUIP_TYPE_MAX = 11,
}

public enum GamPolishType { FREE = 1, NORMAL = 2, ADVANCED = 3 }

public enum GemStoneType
{
    NONE = 0,
    GEM_STONE_LITTLE = 1,
    GEM_STONE_MIDDLE = 2,
    GEM_STONE_BIG = 3,
    GEM_STONE_MASS = 4,
    GEM_STONE_COUNT = 5,
}
