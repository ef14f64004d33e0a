/*
 * Stores the finished lesson steps of each player as plain numbers and gives them back to the
 * client joined by "|". Numbers come in from the client through Add, from server code through
 * Finish, and from Grow, which marks the lessons of functions that a grown player already has.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Keeps which steps of the lessons a player has taken. What they mean is the client's business.</summary>
public static class Guide
{
    /// <summary>
    /// A step's number is its lesson's type times 100 plus the step within it. Finish writes step
    /// 99, so the lesson of type 3 is stored as 399.
    /// </summary>
    const int STEPS = 100, FINISHED = 99;

    sealed class GuideState
    {
        /// <summary>
        /// A set, so a step that is reported twice is kept once.
        /// </summary>
        public SortedSet<int> Steps { get; set; } = [];
    }

    public static void Finish(Player player, GuideType type) => player.State<GuideState>().Steps.Add((int)type * STEPS + FINISHED);

    [Answers(ServerApi.SERVER_API_GUIDE_PULL_DATA)]
    static MsgUserCompleteGuide Pull(Player player) => new() { complete_guides = string.Join('|', player.State<GuideState>().Steps) };

    /// <summary>Never refuses: the client would repeat it for ever.</summary>
    [Answers(ServerApi.SERVER_API_GUIDE_ADD_COMPLETED_GUIDE)]
    static void Add(Player player, Form form)
    {
        // A missing number or one outside the known lessons is dropped without an error. The upper
        // bound also keeps the cast to int from overflowing.
        if (form.Id("guide_id") is long id and >= STEPS and < (int)GuideType.COUNT * STEPS) player.State<GuideState>().Steps.Add((int)id);
    }

    [Grows]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk) return;
        // Relies on the enum's values running without gaps from Guide_Adventure up to COUNT, which
        // itself is no lesson.
        for (var type = GuideType.Guide_Adventure; type < GuideType.COUNT; type++)
            if (player.Has(SubjectOf(type))) Finish(player, type);
    }

    /// <summary>
    /// A lesson that is not named here falls to HERO, so Grow finishes it for whoever has that
    /// function. A new lesson for a later function needs its own arm.
    /// </summary>
    static FunctionType SubjectOf(GuideType type) => type switch
    {
        GuideType.Guide_Adventure or GuideType.Guide_FightFail => FunctionType.ADVENTURE,
        GuideType.Guide_BoxDelegate => FunctionType.CHEST_DELEGATE,
        GuideType.Guide_Wing => FunctionType.WINGS,
        GuideType.Guide_Arena => FunctionType.PK,
        GuideType.Guide_Farm or GuideType.Guide_FarmSprite or GuideType.Guide_FarmNeighbor => FunctionType.FARM,
        GuideType.Guide_Mount => FunctionType.MOUNT,
        GuideType.Guide_WorldAdventure => FunctionType.WORLD_ADVENTURE,
        GuideType.Guide_Partner => FunctionType.PARTNER,
        GuideType.Guide_Gem => FunctionType.GEM,
        GuideType.Guide_Goddess => FunctionType.GODDESS,
        GuideType.Guide_SpaceRift => FunctionType.SPACE_RIFT,
        GuideType.Guide_Guild => FunctionType.GUILD,
        GuideType.Guide_SkyTower => FunctionType.SKY_TOWER,
        GuideType.Guide_DayAdventure => FunctionType.DAY_ADVENTURE,
        _ => FunctionType.HERO,
    };
}
