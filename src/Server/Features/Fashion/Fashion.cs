/*
 * Serves the two halves of a player's fashion, attires and scenes, which are both FashionRails
 * with their own state. Each request passes a change to Attires or Scenes, which applies it and
 * answers with the whole rail as it then stands. Pieces given as things go straight to the rail
 * through the Takes methods. What is worn shows in the player's view, while both rails add to his
 * attributes. Grow fills the rails of a player or townsperson of a given age.
 */
using System;
using System.Linq;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Attires and scenes. They are open from the start, and every answer holds the whole half.</summary>
static class Fashion
{
    /// <summary>
    /// The weekly round has ten pieces, so it starts over after 70 days.
    /// </summary>
    const int DAYS_FOR_A_PIECE = 7;

    /// <summary>What the main road and the goddess's tale give, and the hero's level by then.</summary>
    static readonly (int Level, bool IsAttire, int Id)[] _milestones = [(20, true, 1), (52, false, 2), (82, false, 6), (187, true, 8)];

    /// <summary>From the guild's shop, the hero board and the festivals, over and over.</summary>
    static readonly (bool IsAttire, int Id)[] _weekly = [(true, 2), (true, 4), (false, 3), (true, 5), (true, 3), (false, 4), (true, 6), (false, 1), (true, 7), (false, 5)];

    /// <summary>
    /// An empty change makes this a plain read.
    /// </summary>
    [Answers(ServerApi.SERVER_API_FASHION_ATTIRE_PULL_INFO)]
    static MsgFashionAttire PullAttires(Player player) => Attires(player, _ => { });

    /// <summary>
    /// The result code goes along because both halves share Unlock but report with codes of their
    /// own.
    /// </summary>
    [Answers(ServerApi.SERVER_API_FASHION_ATTIRE_UNLOCK)]
    static MsgFashionAttire UnlockAttire(Player player, Form form) => Attires(player, x => x.Unlock(form.Int("id"), ResultCode.FashionAttireUnlocked));

    [Answers(ServerApi.SERVER_API_FASHION_ATTIRE_LEVLE_UP)]
    static MsgFashionAttire RaiseAttire(Player player, Form form) => Attires(player, x => x.LevelUp(form.Int("id")));

    [Answers(ServerApi.SERVER_API_FASHION_ATTIRE_EQUIP)]
    static MsgFashionAttire WearAttire(Player player, Form form) => Attires(player, x => x.Wear(form.Int("id")));

    [Answers(ServerApi.SERVER_API_FASHION_SCENE_PULL_INFO)]
    static MsgFashionScene PullScenes(Player player) => Scenes(player, _ => { });

    [Answers(ServerApi.SERVER_API_FASHION_SCENE_UNLOCK)]
    static MsgFashionScene UnlockScene(Player player, Form form) => Scenes(player, x => x.Unlock(form.Int("id"), ResultCode.FashionSceneUnlocked));

    [Answers(ServerApi.SERVER_API_FASHION_SCENE_LEVLE_UP)]
    static MsgFashionScene RaiseScene(Player player, Form form) => Scenes(player, x => x.LevelUp(form.Int("id")));

    [Answers(ServerApi.SERVER_API_FASHION_SCENE_EQUIP)]
    static MsgFashionScene EnterScene(Player player, Form form) => Scenes(player, x => x.Wear(form.Int("id")));

    [Takes(ThingType.FASHION_ATTIRE)]
    static void ReceiveAttire(Player player, int id, long count) => player.State<AttireState>().Receive(id, count);

    [Takes(ThingType.FASHION_SCENE)]
    static void ReceiveScene(Player player, int id, long count) => player.State<SceneState>().Receive(id, count);

    /// <summary>
    /// Attires and scenes use different property maps, so the two are not interchangeable here.
    /// </summary>
    [Strengthens(PropertyAddSystem.FashionAttire)]
    static void AddAttires(Player player, Share share) => player.State<AttireState>().Strengthen(share, GameConst.Extra_Property_Map);

    [Strengthens(PropertyAddSystem.FashionScene)]
    static void AddScenes(Player player, Share share) => player.State<SceneState>().Strengthen(share, GameConst.Ignore_Property_Map);

    [Shows]
    static void Show(Player player, MsgProvideData view) =>
        (view.fashion_attire_data, view.fashion_scene_data) = (player.State<AttireState>().Worn, player.State<SceneState>().Worn);

    /// <summary>
    /// Only the attire changes the hero's look in a fight; the worn scene does not.
    /// </summary>
    [Arms]
    static Team Arm(Player player, Team side) => side.WithHero(hero => hero with { Look = player.State<AttireState>().Worn });

    /// <summary>Each townsperson begins the weekly round somewhere else, and every third dresses up. A player finds his last piece unused.</summary>
    [Grows]
    static void Grow(Player player, Age age)
    {
        FashionRail attires = player.State<AttireState>(), scenes = player.State<SceneState>();
        // Emptied first, so that growing again does not add the same pieces twice.
        foreach (var rail in new[] { attires, scenes }) (rail.Levels, rail.Pieces, rail.Worn) = ([], [], 0);
        var first = player.IsTownsfolk ? Dice.Roll(0, _weekly.Length - 1) : 0;
        // Milestones reached come first, then one weekly piece for each full week. At hero level
        // 60 and 30 days that is attire 1 and scene 2, then 4 weekly pieces. A townsperson who
        // starts at 8 wraps round the end and gets attire 7, scene 5, attire 2 and attire 4.
        var pieces = _milestones.Where(x => x.Level <= age.Level).Select(x => (x.IsAttire, x.Id))
            .Concat(Enumerable.Range(first, (int)(age.Days / DAYS_FOR_A_PIECE)).Select(x => _weekly[x % _weekly.Length])).ToList();
        foreach (var (place, (is_attire, id)) in pieces.Index())
        {
            var rail = is_attire ? attires : scenes;
            // For a player the last piece in the list is only received and lies unused, so he has
            // something to unlock or raise himself. In the example above, starting at 0, that is
            // the sixth piece, attire 5.
            if (player.IsTownsfolk || place < pieces.Count - 1) rail.Sew(id);
            else rail.Receive(id);
        }
        if (!player.IsTownsfolk) return;
        // Needs at least one attire, as there would be nothing to choose from. Players get here
        // never, so their Worn stays 0.
        if (player.Folk % 3 == 0 && attires.Levels.Count > 0) attires.Worn = Dice.OneOf([.. attires.Levels.Keys]);
        // The 0 in the list gives a chance of no scene, and keeps the choice from being empty.
        scenes.Worn = Dice.OneOf([0, .. scenes.Levels.Keys]);
    }

    /// <summary>
    /// The change runs before the rail is described, so the answer holds its result. If it throws,
    /// no answer is built.
    /// </summary>
    static MsgFashionAttire Attires(Player player, Action<FashionRail> change)
    {
        var rail = player.State<AttireState>();
        change(rail);
        var (unlocked, pieces) = rail.Describe();
        return new() { unlock_info = unlocked, equipped_id = rail.Worn, fashion_counts = pieces };
    }

    static MsgFashionScene Scenes(Player player, Action<FashionRail> change)
    {
        var rail = player.State<SceneState>();
        change(rail);
        var (unlocked, pieces) = rail.Describe();
        return new() { unlock_info = unlocked, equipped_id = rail.Worn, fashion_counts = pieces };
    }
}
