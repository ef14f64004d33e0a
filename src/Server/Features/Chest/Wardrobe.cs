using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Every design that a chest has brought stays. A chosen look belongs to its slot, and outlives the piece.</summary>
public static class Wardrobe
{
    static readonly EquipType[] _slots = [EquipType.MAIN_WEAPON, EquipType.VICE_WEAPON, EquipType.CLOTHES, EquipType.GLOVES, EquipType.SHOES];

    sealed class WardrobeState
    {
        public SortedSet<int> Unlocked { get; set; } = [];

        /// <summary>By slot.</summary>
        public SortedDictionary<int, int> Chosen { get; set; } = [];
    }

    /// <summary>0: the piece looks like itself.</summary>
    public static int LookOf(Player player, EquipType slot) => player.State<WardrobeState>().Chosen.GetValueOrDefault((int)slot);

    /// <param name="player">Who has opened the chests.</param>
    /// <param name="pieces">What they held, whether it will be worn or not.</param>
    /// <param name="wears_at_once">The client then puts a new look on without asking.</param>
    public static void Discover(Player player, IEnumerable<Piece> pieces, bool wears_at_once)
    {
        var wardrobe = Present(player);
        foreach (var piece in pieces)
        {
            if (!_slots.Contains(piece.Type) || !wardrobe.Unlocked.Add(piece.Icon)) continue;
            player.Push(ProcDefination.EquipmentNewTrans, new MsgUserEquipmentNewTrans { equip_type = piece.Type, equip_id = piece.Icon });
            if (wears_at_once && WornIn(player, piece.Type) != null) wardrobe.Chosen[(int)piece.Type] = piece.Icon;
        }
    }

    /// <summary>Before he can put on a piece that no chest has brought.</summary>
    [AtSignIn]
    static void Begin(Player player, MsgUserGetResult reply) => Present(player);

    [Answers(ServerApi.SERVER_API_EQUIPMENT_GET_SPECIFIC_TRANS_INFO)]
    static MsgUserEquipmentTrans List(Player player, Form form)
    {
        var slot = Slot(form);
        return new() { equip_type = slot, unlocked = string.Join('|', UnlockedOf(Present(player), slot).Select(x => Thing.Text(x))) };
    }

    [Answers(ServerApi.SERVER_API_EQUIPMENT_CHANGE_TRANS)]
    static MsgUserEquipment Choose(Player player, Form form)
    {
        var (wardrobe, slot, look) = (Present(player), Slot(form), form.Int("icon_id"));
        if (WornIn(player, slot) is not { } piece || !UnlockedOf(wardrobe, slot).Contains(look)) throw new ResultCodeException(ResultCode.InvalidParam);
        wardrobe.Chosen[(int)slot] = look;
        return Equipment.Worn(player, piece);
    }

    /// <summary>After the pieces. One in three of the townsfolk has chosen older looks.</summary>
    [Grows(Order = 1)]
    static void Grow(Player player, Age age)
    {
        var wardrobe = player.State<WardrobeState>();
        (wardrobe.Unlocked, wardrobe.Chosen) = ([.. UpToWorn(player)], []);
        if (!player.IsTownsfolk || player.Folk % 3 != 0) return;
        foreach (var slot in _slots)
            if (UnlockedOf(wardrobe, slot).SkipLast(1).ToList() is { Count: > 0 } older) wardrobe.Chosen[(int)slot] = Dice.OneOf(older);
    }

    static WardrobeState Present(Player player)
    {
        var wardrobe = player.State<WardrobeState>();
        if (wardrobe.Unlocked.Count == 0) wardrobe.Unlocked = [.. UpToWorn(player)];
        return wardrobe;
    }

    /// <summary>At least each slot's first look, so that no toast falls into the first lesson.</summary>
    static IEnumerable<int> UpToWorn(Player player) => _slots.SelectMany(slot =>
    {
        var worn = PieceIconRow.Find(WornIn(player, slot)?.Icon ?? 0)?.quality ?? 1;
        return PieceIconRow.Of_Slot[slot].Where(x => x.quality <= worn).Select(x => x.id);
    });

    static IEnumerable<int> UnlockedOf(WardrobeState wardrobe, EquipType slot) => PieceIconRow.Of_Slot[slot].Select(x => x.id).Where(wardrobe.Unlocked.Contains);

    static Piece? WornIn(Player player, EquipType slot) => Equipment.WornBy(player).FirstOrDefault(x => x.Type == slot);

    static EquipType Slot(Form form) =>
        form.Enum<EquipType>("equip_type") is var slot && _slots.Contains(slot) ? slot : throw new ResultCodeException(ResultCode.InvalidParam);
}
