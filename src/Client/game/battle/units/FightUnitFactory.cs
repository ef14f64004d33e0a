/*
 * Chooses the class of a unit by its type in a single switch; types without their own arm become a
 * plain FightUnit that is handed the type.
 */
using ServerCommon;

public static class FightUnitFactory
{
    public static FightUnit Create(FightUnitType unit_type) => unit_type switch
    {
        FightUnitType.BOSS => new FightUnitSpaceRift(),
        FightUnitType.PARTNER_ASSIST => new FightAssistUnit(unit_type),
        FightUnitType.BOUNTY_FIGHT_PLAYER => new BountyFightUnit(),
        FightUnitType.BOUNTY_BOSS => new BountyBossFightUnit(),
        _ => new FightUnit(unit_type),
    };
}
