using ServerCommon;

public static class FightUnitFactory
{
    // AWAITS(bounty): its player and its boss
    public static FightUnit Create(FightUnitType unit_type) => unit_type switch
    {
        FightUnitType.BOSS => new FightUnitSpaceRift(),
        FightUnitType.PARTNER_ASSIST => new FightAssistUnit(unit_type),
        _ => new FightUnit(unit_type),
    };
}
