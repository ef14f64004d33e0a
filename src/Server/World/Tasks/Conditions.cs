/*
 * Turns the conditions of config tables into Goals, which a TaskBook then measures against the
 * player's ledger. There is one GoalOf for each of the two condition enums, and each finds its
 * deed through the DeedOf overload of the same enum. The first parses its target and kind out of a
 * text and marks the goal In_Total; the second takes a ready target and leaves the goal to the
 * period of its book. Nothing is stored here, and a type without a deed throws as soon as its goal
 * is built.
 */
using System;
using System.Globalization;
using System.Linq;
using Vantrel;
using static Vantrel.CheckConditionType;

namespace Server;

/// <summary>Which deed a table means by the type of a condition.</summary>
public static class Conditions
{
    /// <param name="id">Of the row.</param>
    /// <param name="type">What is asked for, in a lifetime.</param>
    /// <param name="param">The last number is the target. One before it is the kind, such as a gem's level.</param>
    public static Goal GoalOf(int id, CheckConditionType type, string param)
    {
        // Either separator will do: "3|5" and "3#5" both give 3 and 5, in that order. A part that
        // is not a number throws a FormatException, so a malformed row yields no goal at all.
        var numbers = param.Split('|', '#').Select(x => long.Parse(x, CultureInfo.InvariantCulture)).ToList();
        // The "or" joins patterns inside the "is", so the count test applies to all four types. A
        // lone "4" becomes 4 and 1, that is kind 4 and target 1; without the added 1 the 4 would
        // be read as the target and the kind would be 0. A param that already has two numbers is
        // left alone.
        if (type is Condition_Get_Quality_Partner or Condition_Arena_Rank or Condition_Have_Fight_Bounty_Boss or Condition_Have_Win_Bounty_Boss && numbers.Count == 1)
            numbers.Add(1); // it names only the quality, the place or the boss
        // "3|5" gives target 5 of kind 3, and a lone "10" gives target 10 of kind 0, which is the
        // deed as a whole. In_Total makes TaskBook.Progress read the ledger's total before it
        // considers when the task was taken or when the period began, so deeds done earlier count
        // too.
        return new(id, DeedOf(type), numbers[^1], numbers.Count > 1 ? (int)numbers[0] : 0) { In_Total = true };
    }

    /// <summary>A count runs in the period of its book.</summary>
    public static Goal GoalOf(int id, CheckSingleConditionType type, long target) => new(id, DeedOf(type), target);

    /// <summary>
    /// Some types share a deed, and then only the kind and the target tell their goals apart. The
    /// ledger keeps its counts under the deed's name, so pointing an arm at another deed makes that
    /// condition read another total, for players with progress as well.
    /// </summary>
    static Deed DeedOf(CheckConditionType type) => type switch
    {
        Condition_Player_Level => Deed.HeroLevel,
        Condition_Get_Title => Deed.Title,
        Condition_Title_Open_Chest_Time or Condition_Open_Chest_Time => Deed.OpenChest,
        Condition_Arena_Fight_Times => Deed.FightArena,
        Condition_Arena_Win_Times => Deed.WinArena,
        Condition_Arena_Rank => Deed.ArenaPlace,
        Condition_Arena_Continuous_First_Num => Deed.DaysFirstInArena,
        Condition_Sell_Equipment => Deed.SellPiece,
        Condition_Adventure_Pass => Deed.Stage,
        Condition_Upgrade_Box => Deed.ChestLevel,
        Condition_Wing_Classx => Deed.WingsRank,
        Condition_Wing_Classx_And_Level => Deed.WingsLevel,
        Condition_Wing_Level_Up_Time => Deed.RaiseWings,
        Condition_Have_Unlock_Wing => Deed.Wings,
        Condition_Mount_Classx => Deed.MountRank,
        Condition_Mount_Level or Condition_Mount_Classx_And_Level => Deed.MountLevel,
        Condition_Mount_Train_Time => Deed.TrainMount,
        Condition_Have_Unlock_Mount_Num => Deed.Mounts,
        Condition_Relics_Count => Deed.Relics,
        Condition_Farm_Collection_All_Times => Deed.PickCrop,
        Condition_Farm_Collection_Neighbour => Deed.PickNeighboursCrop,
        Condition_Farm_Level => Deed.FarmLevel,
        Condition_Have_Fight_Bounty_Boss => Deed.HuntBoss,
        Condition_Have_Win_Bounty_Boss => Deed.BeatBoss,
        Condition_Partner_Level => Deed.PartnerLevel,
        Condition_Partner_Star_Time => Deed.RaisePartnerStar,
        Condition_Get_Quality_Partner => Deed.Partners,
        Condition_Compose_Gem_Level => Deed.MergeGem,
        Condition_Gem_Level_Num => Deed.Gems,
        Condition_Gem_Interact_Level => Deed.GemHarmony,
        Condition_Relics_Count or Condition_Relics_Level_Num => Deed.Relics,
        Condition_Relic_Bless_Time => Deed.SummonRelic,
        _ => throw new InvalidOperationException($"No deed belongs to conditions of the type {type}."),
    };

    /// <summary>
    /// The enum is written out because the static import covers only CheckConditionType, and a name
    /// such as Condition_Arena_Fight_Times exists in both. Goals from here have kind 0 and are not
    /// In_Total: if the total was 30 when the period began and is 42 now, a task that was not taken
    /// separately stands at 12.
    /// </summary>
    static Deed DeedOf(CheckSingleConditionType type) => type switch
    {
        CheckSingleConditionType.Open_Chest_Time => Deed.OpenChest,
        CheckSingleConditionType.Adventure_Battle_Time => Deed.FightStage,
        CheckSingleConditionType.World_Adventure_Battle_Sweep_Time => Deed.TravelWorld,
        CheckSingleConditionType.Spatiotemporal_Rift_Challenge_Time => Deed.FightRift,
        CheckSingleConditionType.Arena_Win_Time => Deed.WinArena,
        CheckSingleConditionType.Upgrade_Chest_Star_Time => Deed.LightChestStar,
        CheckSingleConditionType.Farm_Collect_Time or CheckSingleConditionType.Farm_Collect_Specific_Level_Times => Deed.PickCrop,
        CheckSingleConditionType.Partner_Summon_Time => Deed.SummonPartner,
        CheckSingleConditionType.Polish_Gem_Time => Deed.PolishStone,
        CheckSingleConditionType.Relic_Bless_Time => Deed.SummonRelic,
        CheckSingleConditionType.Help_Speed_Up_Time => Deed.Help,
        CheckSingleConditionType.Spend_Diamond_Num => Deed.SpendDiamonds,
        CheckSingleConditionType.Mount_Train_Time => Deed.TrainMount,
        CheckSingleConditionType.Treasure_Exploration_Time => Deed.RollForTreasure,
        CheckSingleConditionType.Fishing_Times => Deed.Cast,
        CheckSingleConditionType.Fishing_Complete_Task_Count => Deed.FinishFishingTask,
        CheckSingleConditionType.Fishing_Feed_Times => Deed.FeedFish,
        CheckSingleConditionType.Fishing_Refresh_Task_Times => Deed.SwapFishingTask,
        CheckSingleConditionType.Fishing_Hook_Five_Stars_Fish_Times => Deed.CatchFiveStarFish,
        CheckSingleConditionType.Condition_Arena_Fight_Times => Deed.FightArena,
        CheckSingleConditionType.Hero_Board_Fight_Times => Deed.FightHeroBoard,
        CheckSingleConditionType.Hero_Board_Refresh_Rival_Times => Deed.RefreshRivals,
        CheckSingleConditionType.Hero_Board_Section => Deed.BestLeague,
        CheckSingleConditionType.Farm_Collecte_Neighbour_Times => Deed.PickNeighboursCrop,
        CheckSingleConditionType.Farm_Refresh_Crop_Times => Deed.Sow,
        CheckSingleConditionType.Farm_Collect_Self_From_Start_Times => Deed.PickOwnCrop,
        CheckSingleConditionType.Daily_Share_Game => Deed.Share,
        _ => throw new InvalidOperationException($"No deed belongs to counts of the type {type}."),
    };
}
