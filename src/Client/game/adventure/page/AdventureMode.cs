/*
 * Describes each mode of the adventure page as data: how to open it, which number and red dot its
 * card shows, which events redraw the card and which links lead to it. AdventureChapterUITpl finds
 * its mode through Of and calls the delegates, while MainPageAdventureUITpl matches links against
 * Links. The managers are reached only inside the delegates, so building the table touches none of
 * them, and each call reads their state of that moment.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

/// <summary>What the card of a mode shows and does. A mode joins the adventure page by its line in <see cref="_all"/>.</summary>
/// <param name="Number">Null leaves the card's text as it is.</param>
public sealed record AdventureMode(FunctionType Function, Action Open, Func<string?> Number)
{
    /// <summary>
    /// The modes are properties that build a new record at each read, and this array keeps one of
    /// each. As static fields declared further down they would still be null when this line runs.
    /// </summary>
    static readonly AdventureMode[] _all = [MainStages, WorldTrip, TreasureHunt, DailyBurrow, SkyTower, StarRift];

    /// <summary>Null leaves the dot as it is.</summary>
    public Func<bool?> Red_Dot { get; init; } = () => null;

    /// <summary>After each of them the card is drawn again.</summary>
    public IReadOnlyList<string> Events { get; init; } = [];

    /// <summary>The links that open it.</summary>
    public IReadOnlyList<UINavigationType> Links { get; init; } = [];

    /// <summary>Its red dot is a badge of the layout.</summary>
    static AdventureMode MainStages => new(FunctionType.ADVENTURE,
        () => AdventureManager.Instance.GetAdventureInfo(() => PopUpManager.Instance.LeadTo(AdventureChallengeUIDialog.Instance)),
        () => AdventureConfig.Get(AdventureManager.Instance.Cur_Adventure)?.name)
    {
        // Red_Dot is not set here, so it gives null and a redraw never touches the dot.
        Events = [ClientEventDef.ADVENTURE_UPDATE],
        Links = [UINavigationType.Nav_Adventure, UINavigationType.Nav_Chapter_Reward],
    };

    static AdventureMode WorldTrip => new(FunctionType.WORLD_ADVENTURE,
        () => PopUpManager.Instance.AddPopUp(WorldAdventureMainUIDialog.Instance), () => $"{AdventureManager.Instance.GetLeftSweepCount()}")
    {
        Red_Dot = () => AdventureManager.Instance.ShowWorldAdventureReddot(),
        Events = [ClientEventDef.WORLD_ADVENTURE_INFO_GET, ClientEventDef.WORLD_ADVENTURE_SWEEP, ClientEventDef.WORLD_ADVENTURE_FIGHT_RESULT],
        Links = [UINavigationType.Nav_World_Adventure],
    };

    static AdventureMode TreasureHunt => new(FunctionType.TREASURE_EXPLORATION,
        () => PopUpManager.Instance.AddPopUp(TreasureExplorationMainUIDialog.Instance), () => $"{UserTreasureExplorationManager.Instance.GetStamina()}")
    {
        Red_Dot = () => UserTreasureExplorationManager.Instance.CheckStaminaEnough(),
        Events = [ClientEventDef.TREASURE_EXPLORATION_ROLL_DICE_SUCCESS, ClientEventDef.TREASURE_EXPLORATION_PULL_INFO_SUCCESS],
        Links = [UINavigationType.Nav_Treasure_Exploration],
    };

    /// <summary>
    /// The dialog is opened from the callback of the pull, so it does not come up before the day's
    /// data is there.
    /// </summary>
    static AdventureMode DailyBurrow => new(FunctionType.DAY_ADVENTURE,
        () => DayAdventureManager.Instance.PullAdventureData(() => PopUpManager.Instance.LeadTo(DayAdventureUIDialog.Instance)),
        () => $"{DayAdventureManager.Instance.GetAllTypeAdventureTimes()}")
    {
        Red_Dot = () => DayAdventureManager.Instance.ShowDayAdventureReddot(),
        Events =
        [
            ClientEventDef.DAY_ADVENTURE_AD_ADD_TIMES, ClientEventDef.DAY_ADVENTURE_SWEEP, ClientEventDef.DAY_ADVENTURE_FIGHT_RESULT, ClientEventDef.DAY_ADVENTURE_INFO_GET,
        ],
        Links = [UINavigationType.Nav_Day_Adventure],
    };

    static AdventureMode SkyTower => new(FunctionType.SKY_TOWER, () => SkyTowerManager.Instance.PopUIDialog(), () => $"{SkyTowerManager.Instance.Floor_This_Week}")
    {
        Red_Dot = () => SkyTowerManager.Instance.ShowReddot(),
        Events = [ClientEventDef.SKY_TOWER_UPDATE_INFO, ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, ClientEventDef.NEXT_DAY],
        Links = [UINavigationType.Nav_Sky_Tower, UINavigationType.Nav_Sky_Tower_Rank],
    };

    /// <summary>
    /// The number changes at midnight without a fight, hence NEXT_DAY among the events: with 2 free
    /// tries and 1 by video, 2 of them used, it shows 1, and on the next day 3. The dot is also lit
    /// by an unclaimed prize, even when no try is left.
    /// </summary>
    static AdventureMode StarRift => new(FunctionType.SPACE_RIFT, () => SpaceRiftManager.Instance.ShowMain(), () => $"{SpaceRiftManager.Instance.GetLeftChallengeTime()}")
    {
        Red_Dot = () => SpaceRiftManager.Instance.HasRedDot(),
        Events = [ClientEventDef.SPACE_RIFT_CHALLENGE, ClientEventDef.SPACE_RIFT_UPDATE_INFO, ClientEventDef.NEXT_DAY],
        Links = [UINavigationType.Nav_Space_Rift, UINavigationType.Nav_Space_Rift_Rank],
    };

    /// <summary>
    /// Null for a function that has no mode in the table; callers then treat the card as locked or
    /// pass over it.
    /// </summary>
    public static AdventureMode? Of(FunctionType function) => Array.Find(_all, x => x.Function == function);
}
