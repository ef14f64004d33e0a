namespace ServerCommon;

/// <summary>The sweeps of the world trip, as client and server both count them.</summary>
public static class TripRules
{
    public const int SWEEPS_A_DAY = 5, MONTH_CARD_SWEEPS = 2;

    public static int Sweeps(bool has_month_card) => SWEEPS_A_DAY + (has_month_card ? MONTH_CARD_SWEEPS : 0);

    /// <summary>How often the next sweep costs the base price: 0, 1, 2, 4, and 8 from then on.</summary>
    public static int PriceFactor(int swept) => swept < 1 ? 0 : 1 << int.Min(swept - 1, SWEEPS_A_DAY - 2);
}

/// <summary>The board of the treasure hunt, and its bread.</summary>
public static class TreasureRules
{
    public const int STONES = 20, START = 0, FIRST_QUESTION = 4, NEST = 10, SECOND_QUESTION = 14;
    public const int FULL_BREAD = 30, BREAD_A_ROLL = 10, RECOVERY_SECONDS = 600, VIDEOS_A_DAY = 3;

    /// <summary>The start and a beaten nest each pay so many stones.</summary>
    public const int LIT_STONES = 3;

    /// <summary>The prize id of a stone that has none.</summary>
    public const int NO_PRIZE = -1;

    public static TreasureExplorationSlotType TypeOf(int stone) => stone switch
    {
        START => TreasureExplorationSlotType.STARTING_POINT,
        FIRST_QUESTION or SECOND_QUESTION => TreasureExplorationSlotType.QUESTION_MARK,
        NEST => TreasureExplorationSlotType.NEST,
        _ => TreasureExplorationSlotType.NORMAL,
    };
}
