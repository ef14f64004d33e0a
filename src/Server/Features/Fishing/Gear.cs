/*
 * Reads and raises the levels of a player's fishing gear, which are kept by piece in AnglerState.
 * Of gives the row that applies now and Next the row that a rise would lead to and whose cost it
 * takes; Raise pays for that row before it stores the level.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Rod, line, float and hook.</summary>
static class Gear
{
    public static readonly FishEquipType[] Pieces = Enum.GetValues<FishEquipType>();

    public static FishGearRow Of(Player player, FishEquipType piece) => FishGearRow.Of(piece, LevelOf(player, piece))!;

    public static FishGearRow? Next(Player player, FishEquipType piece) => FishGearRow.Of(piece, LevelOf(player, piece) + 1);

    /// <summary>
    /// Min skips pieces that have no next level. When none has one it is null, and the comparison
    /// is false.
    /// </summary>
    public static bool CanRise(Player player) => Pieces.Min(x => Next(player, x)?.cost) <= player.Money(MoneyType.FishPearl);

    [Answers(ServerApi.SERVER_API_FISH_FETCH_EQUIP_DATA)]
    static MsgUserFishEquipResult Fetch(Player player) =>
        new() { equip_list = [.. Pieces.Select(x => Describe(player, x))], fish_bait = Baits.Describe(player, player.State<AnglerState>().Bait) };

    [Answers(ServerApi.SERVER_API_FISH_UPGRADE_EQUIP, Needs = FunctionType.FISH)]
    static MsgUserFishEquip Raise(Player player, Form form)
    {
        var piece = (FishEquipType)form.Int("equip_id");
        // The cast accepts any number, so an unknown piece has to be turned away here, before its
        // level is looked up.
        if (!Pieces.Contains(piece)) throw new ResultCodeException(ResultCode.FishEquipNotExist);
        var next = Next(player, piece) ?? throw new ResultCodeException(ResultCode.FishEquipLevelError);
        player.Spend(MoneyType.FishPearl, next.cost);
        player.State<AnglerState>().Gear[piece] = next.level;
        return Describe(player, piece);
    }

    /// <summary>
    /// A piece without an entry counts as level 1, so the table needs a row for that level of each
    /// piece.
    /// </summary>
    static int LevelOf(Player player, FishEquipType piece) => player.State<AnglerState>().Gear.GetValueOrDefault(piece, 1);

    static MsgUserFishEquip Describe(Player player, FishEquipType piece) => new() { id = (int)piece, level = LevelOf(player, piece) };
}
