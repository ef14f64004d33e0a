namespace Server;

/// <summary>
/// All that tasks and conditions can ask for. Verbs are counted by <see cref="Player.Did"/>. Nouns are present values: a method with
/// <see cref="MeasuresAttribute"/> tells them, and <see cref="Player.Did"/> only says that they have changed. Stored by name.
/// </summary>
public enum Deed
{
    // the hero
    HeroLevel,
    PlayDay,
    EarnCoins,
    SpendDiamonds,

    // the chest
    OpenChest,
    FindPiece,
    WearPiece,
    /// <summary>Of a quality or a better one.</summary>
    WornPieces,
    SellPiece,
    EarnCoinsBySelling,
    LightChestStar,
    ChestLevel,

    // the road
    FightStage,
    PassStage,
    Stage,
    MainTask,
    Title,

    // the shop
    Purchase,
    EarnPurchasePoints,
    PayDay,

    // partners
    SummonPartner,
    RaisePartnerStar,
    PartnerLevel,
    Partners,

    // gems
    PolishStone,
    MergeGem,
    WornGems,
    Gems,
    GemHarmony,

    // wings, mounts, relics
    RaiseWings,
    RaiseWingsRank,
    WingsLevel,
    WingsRank,
    Wings,
    TrainMount,
    ChangeMount,
    MountLevel,
    MountRank,
    Mounts,
    SummonRelic,
    Relics,

    // other roads
    TravelWorld,
    WinTrip,
    WorldStage,
    TowerFloor,
    RollForTreasure,
    FightRift,

    // against each other
    FightArena,
    WinArena,
    ArenaPlace,
    DaysFirstInArena,
    FightHeroBoard,
    RefreshRivals,
    BestLeague,

    // with each other
    AskGuild,
    EarnContribution,
    AskForHelp,
    Help,
    HuntBoss,
    BeatBoss,
    Share,

    // the farm
    PickCrop,
    PickOwnCrop,
    PickNeighboursCrop,
    DefendCrop,
    Sow,
    VisitNeighbour,
    RefreshNeighbours,
    FarmLevel,
    Sprites,

    // fishing
    Cast,
    CatchFish,
    CatchFiveStarFish,
    FeedFish,
    FinishFishingTask,
    SwapFishingTask,
    AquariumLevel,

    // events
    Wish,
}
