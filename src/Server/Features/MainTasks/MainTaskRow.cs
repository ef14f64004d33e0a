/*
 * Turns each row of the main task table into the Goal by which MainTasks measures progress. DeedOf
 * picks the deed from the task type, and the two parameters become the target and, for worn
 * pieces, the quality. Marks and quality tasks read these parameters differently from the rest,
 * which is settled in Goal alone.
 */
using System;
using Corvel;
using Vantrel;
using static Vantrel.MainTaskType;

namespace Server;

/// <summary>In the order of the line.</summary>
[Table("cfg_main_task")]
public sealed class MainTaskRow : Row<MainTaskRow>
{
    /// <summary>
    /// MainTasks goes on to the first row with a greater id, so ids have to rise along the table.
    /// </summary>
    [Col(0)] public int task_id { get; set; }
    [Col(2)] public MainTaskType task_type { get; set; }
    /// <summary>
    /// The target, except for a mark: there it is the number shown as progress once the mark is
    /// reached.
    /// </summary>
    [Col(3)] public long target_param1 { get; set; }
    /// <summary>
    /// The target of a mark, or the quality of worn pieces when above 1.
    /// </summary>
    [Col(4)] public int target_param2 { get; set; }
    [Col(5)] public int target_is_total { get; set; }
    [Col(6)] public string task_rewards { get; set; } = "";

    /// <summary>Asks for a certain stage, title or floor: reached or not, with nothing between.</summary>
    public bool IsMark => task_type is MainTask_Adventure_Pass or MainTask_World_Adventure_Pass or MainTask_Title or MainTask_Pass_SkyTower;

    /// <summary>Asks for worn pieces of a quality.</summary>
    bool IsQuality => task_type == MainTask_Wear_Equipment && target_param2 > 1;

    /// <summary>
    /// Built at first use and then kept. A wearing task with parameters 4 and 3 asks for
    /// WornPieces, target 4, quality 3; with 4 and 1 it asks for WearPiece, target 4. A mark with 1
    /// and 205 has the target 205.
    /// </summary>
    public Goal Goal => field ??= new(task_id, IsQuality ? Deed.WornPieces : DeedOf(task_type), IsMark ? target_param2 : target_param1, IsQuality ? target_param2 : 0)
    {
        In_Total = target_is_total == 1 || task_type == MainTask_Farm_Collect_Self_From_Start_Times,
    };

    /// <summary>
    /// A type without a line here throws as soon as its goal is asked for, so a new type in the
    /// table needs one. The two crop types share a deed and differ in how Goal sets In_Total.
    /// </summary>
    static Deed DeedOf(MainTaskType type) => type switch
    {
        MainTask_Open_Box => Deed.OpenChest,
        MainTask_Wear_Equipment => Deed.WearPiece,
        MainTask_Sell_Equipment => Deed.SellPiece,
        MainTask_Get_Coin_By_Sell_Equipment => Deed.EarnCoinsBySelling,
        MainTask_Upgrade_User => Deed.HeroLevel,
        MainTask_Upgrade_Box => Deed.ChestLevel,
        MainTask_Adventure_Pass_Count => Deed.PassStage,
        MainTask_Adventure_Pass => Deed.Stage,
        MainTask_Box_StarUp => Deed.LightChestStar,
        MainTask_Arena_Fight => Deed.FightArena,
        MainTask_Wings_Level_Up => Deed.RaiseWings,
        MainTask_Collect_Self_Crop or MainTask_Farm_Collect_Self_From_Start_Times => Deed.PickOwnCrop,
        MainTask_Upgrade_Farm_Level => Deed.FarmLevel,
        MainTask_Has_Elf => Deed.Sprites,
        MainTask_Refresh_Crop => Deed.Sow,
        MainTask_Refresh_Neighbor => Deed.RefreshNeighbours,
        MainTask_Train_Mount_Times => Deed.TrainMount,
        MainTask_Mount_Level_Reached => Deed.MountLevel,
        MainTask_World_Adventure_Pass => Deed.WorldStage,
        MainTask_Partner_Level_Reached => Deed.PartnerLevel,
        MainTask_Summon_Partner => Deed.SummonPartner,
        MainTask_Wear_Gem => Deed.WornGems,
        MainTask_Compound_Gem => Deed.MergeGem,
        MainTask_Gem_Interact_Level_Reached => Deed.GemHarmony,
        MainTask_Gem_Polish_Times => Deed.PolishStone,
        MainTask_Title => Deed.Title,
        MainTask_SpaceRift => Deed.FightRift,
        MainTask_Visit_Neighbor => Deed.VisitNeighbour,
        MainTask_Guild_Request => Deed.AskGuild,
        MainTask_Pass_SkyTower => Deed.TowerFloor,
        _ => throw new InvalidOperationException($"No deed belongs to main tasks of the type {type}."),
    };
}
