/*
 * Keeps the equipment of a player: one worn piece for each slot, the numbered candidates from the
 * chest, and a queue of special pieces. Chest.Open fills the candidates through Offer and opens
 * nothing new while a candidate or a special piece waits. Requests then wear or sell them, and a
 * piece that is replaced goes back to where the new one came from. All three collections live in
 * EquipmentState. WornBy is the way to the worn pieces for measures, strength, fights and the
 * wardrobe.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Serialization;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>One piece of equipment. Attributes are texts as the client reads them: "property#value", joined by "|".</summary>
public sealed class Piece
{
    public EquipType Type { get; set; }
    public int Quality { get; set; }
    public int Level { get; set; }
    public int Icon { get; set; }
    public string Basic { get; set; } = "";
    /// <summary>
    /// Empty when the quality earns no extra attribute.
    /// </summary>
    public string Extra { get; set; } = "";

    /// <summary>Where it waits, it is no find.</summary>
    public bool WasWorn { get; set; }

    /// <summary>Four basic attributes, and nothing twice.</summary>
    internal bool IsReadable => Basic.Split('|').Length == 4 && Holds(Basic) && (Extra == "" || Holds(Extra));

    /// <summary>
    /// Each part needs two whole numbers around one "#", and no property may come twice: "1#20|2#5"
    /// passes, "1#20|1#5" does not. An empty text fails too, which is why IsReadable tests for an
    /// empty Extra before it asks.
    /// </summary>
    static bool Holds(string attributes)
    {
        var seen = new HashSet<int>();
        return attributes.Split('|').All(x => x.Split('#') is [var property, var value] && int.TryParse(property, out var id) && int.TryParse(value, out _) && seen.Add(id));
    }
}

/// <summary>What a player wears, and what waits for a decision.</summary>
static class Equipment
{
    sealed class EquipmentState : IJsonOnDeserialized
    {
        /// <summary>
        /// The key is the number of the piece's EquipType, so a slot can hold only one.
        /// </summary>
        public SortedDictionary<int, Piece> Worn { get; set; } = [];
        /// <summary>
        /// The key is the id that the client sends back to wear or sell the piece.
        /// </summary>
        public SortedDictionary<int, Piece> Candidates { get; set; } = [];

        /// <summary>The client knows the first one only.</summary>
        public List<Piece> Special { get; set; } = [];

        /// <summary>A damaged piece would wait for ever, since no client can show it.</summary>
        void IJsonOnDeserialized.OnDeserialized()
        {
            var damaged = Special.RemoveAll(x => !x.IsReadable);
            // ToList collects the damaged places first, because a SortedDictionary must not change
            // while it is being enumerated.
            foreach (var pieces in new[] { Worn, Candidates })
                foreach (var (place, _) in pieces.Where(x => !x.Value.IsReadable).ToList())
                    if (pieces.Remove(place)) damaged++;
            if (damaged > 0) Running.Now.Server.LogOnce($"Dropped damaged equipment: {damaged}");
        }
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.equip_result = PullAll(player);

    [Answers(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL)]
    static MsgUserAllEquipment PullAll(Player player)
    {
        var owned = player.State<EquipmentState>();
        return new()
        {
            equip_list = [.. owned.Worn.Values.Select(x => Worn(player, x))],
            special_equip = Special(owned),
            candidate_equip_list = Candidates(player),
        };
    }

    [Answers(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE)]
    static MsgUserCandidateEquipmentChange Wear(Player player, Form form)
    {
        var owned = player.State<EquipmentState>();
        var id = form.Int("candidate_id");
        // Remove tests the id and takes the piece in one step; an unknown id is refused with
        // nothing changed.
        if (!owned.Candidates.Remove(id, out var piece)) throw new ResultCodeException(ResultCode.InvalidParam);
        var replaced = PutOn(player, piece);
        // The old piece takes over the id just freed, so the exchange happens in one place:
        // wearing candidate 3 leaves the old piece as candidate 3. If the slot was empty, the id
        // stays free.
        if (replaced != null) owned.Candidates.Add(id, replaced);
        return new() { equip_wear = Worn(player, piece), equip_candidate = replaced == null ? null : Candidate(id, replaced), candidate_equip_id = id };
    }

    [Answers(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_CHANGE)]
    static MsgUserSpecialEquipmentChange WearSpecial(Player player)
    {
        var owned = player.State<EquipmentState>();
        var piece = TakeSpecial(owned);
        // To the front, not the end: the replaced piece is the next one shown, and can be sold or
        // put on again before the others.
        if (PutOn(player, piece) is { } replaced) owned.Special.Insert(0, replaced);
        return new() { equip_wear = Worn(player, piece), equip_special = Special(owned) };
    }

    [Answers(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL)]
    static MsgUserSellEquipmentSuccess Sell(Player player, Form form)
    {
        var candidates = player.State<EquipmentState>().Candidates;
        // Repeated ids count once and unknown ones fall away: 2, 2 and 9 with candidates 1 to 3
        // sell only piece 2. ToList fixes the result, since the filter reads the dictionary that
        // shrinks below.
        var ids = form.Ids("id_list_str").Distinct().Where(candidates.ContainsKey).ToList();
        if (ids.Count == 0) throw new ResultCodeException(ResultCode.InvalidParam);
        Sell(player, [.. ids.Select(x => candidates[x])]);
        foreach (var id in ids) candidates.Remove(id);
        return new() { sell_list = ids };
    }

    [Answers(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL)]
    static MsgUserSpecialEquipment SellSpecial(Player player)
    {
        var owned = player.State<EquipmentState>();
        // With an empty queue TakeSpecial throws before anything is sold.
        Sell(player, [TakeSpecial(owned)]);
        return Special(owned);
    }

    [Takes(ThingType.SPECIAL_EQUIPMENT)]
    static void Receive(Player player, int id, long count)
    {
        if (SpecialPieceRow.Find(id) is not { } row) return;
        var owned = player.State<EquipmentState>();
        owned.Special.Add(new()
        {
            Type = row.equip_type,
            Quality = row.quality,
            Level = row.level,
            Icon = row.icon_id,
            Basic = Attributes((GameProperty.SPEED, row.speed), (GameProperty.HP, row.hp),
                (GameProperty.ATTACK, row.attack), (GameProperty.DEFENSE, row.defense)),
            Extra = row.extra_attribute,
        });
        // Only a piece that comes to the front is announced. A later one stays behind it and
        // appears in the answer once the first has left.
        if (owned.Special.Count == 1) player.Push(ProcDefination.EquipmentSpecial, Special(owned));
    }

    /// <summary>
    /// Writes the form that Holds reads, such as "1#20|2#5". Without values the text is empty,
    /// which is allowed for Extra but not for Basic.
    /// </summary>
    public static string Attributes(params IEnumerable<(GameProperty Property, int Value)> values) =>
        string.Join('|', values.Select(x => $"{Thing.Text((int)x.Property)}#{Thing.Text(x.Value)}"));

    /// <summary>
    /// The quality is a lower bound: with 3, 5 and 6 worn, asking for 5 counts two.
    /// </summary>
    [Measures(Deed.WornPieces)]
    static long CountWorn(Player player, int quality) => WornBy(player).Count(x => x.Quality >= quality);

    [Strengthens(PropertyAddSystem.Equip)]
    static void Strengthen(Player player, Share share)
    {
        foreach (var piece in WornBy(player)) share.Add($"{piece.Basic}|{piece.Extra}");
    }

    [Shows]
    static void Show(Player player, MsgProvideData view) => view.equip_data = new() { equip_list = [.. WornBy(player).Select(x => Worn(player, x))] };

    /// <summary>Fills every slot, with pieces that together have the attack that "Bench days" finds at this age.</summary>
    public static void Grow(Player player, Age age, ChestRow chest)
    {
        // The attack of the whole set, shared evenly among the slots: a set of 9500 over 10 slots
        // asks 950 of each piece. Kept turns this share into a quality.
        var attack = age.Care * age.Along(150, 1300, 3200, 6000, 9500, 17500, 65000, 128000, 165000) / Rolls.Slots.Count;
        foreach (var slot in Rolls.Slots)
        {
            // The indexer overwrites whatever the slot held, where Add would throw on a filled
            // one.
            var piece = player.State<EquipmentState>().Worn[(int)slot] = Rolls.Kept(slot, chest, player.Level, attack);
            // townsfolk are fond of older things, or all of one age would look alike
            if (player.IsTownsfolk) piece.Icon = Rolls.Icon(slot, Dice.Roll(1 + piece.Quality / 3, piece.Quality));
        }
    }

    /// <summary>
    /// A live view, not a copy: whoever walks through it must not change the worn pieces meanwhile.
    /// </summary>
    public static IEnumerable<Piece> WornBy(Player player) => player.State<EquipmentState>().Worn.Values;

    /// <summary>
    /// Brings only slot and picture into the fight; the attributes count through Strengthen.
    /// </summary>
    [Arms]
    static Team Arm(Player player, Team side) =>
        side.WithHero(hero => hero with { Worn = [.. WornBy(player).Select(x => new MsgFightEquipment { equip_type = x.Type, icon_id = Seen(player, x) })] });

    public static List<MsgUserEquipmentCandidateData> Candidates(Player player) =>
        [.. player.State<EquipmentState>().Candidates.Select(x => Candidate(x.Key, x.Value))];

    /// <summary>Every batch is numbered from 1: the client uses the ids as places.</summary>
    public static void Offer(Player player, IEnumerable<Piece> pieces)
    {
        var candidates = player.State<EquipmentState>().Candidates;
        foreach (var piece in pieces)
        {
            // Count + 1 gives 1, 2, 3 only if the list starts empty. With ids 1 and 3 left over
            // the next would be 3 again, and Add would throw; Chest.Open therefore answers waiting
            // pieces before it rolls new ones.
            candidates.Add(candidates.Count + 1, piece);
            player.Did(Deed.FindPiece, of: piece.Quality);
        }
    }

    /// <summary>The special piece that waits; shown before any candidate.</summary>
    public static MsgUserSpecialEquipment? Waiting(Player player) => Special(player.State<EquipmentState>()) is { is_exists: not 0 } special ? special : null;

    /// <summary>
    /// Returns the piece that had the slot, or null if it was empty. The caller has to store it,
    /// because it is no longer among the worn ones.
    /// </summary>
    static Piece? PutOn(Player player, Piece piece)
    {
        var owned = player.State<EquipmentState>();
        player.Did(Deed.WearPiece);
        player.Did(Deed.WornPieces);
        owned.Worn.Remove((int)piece.Type, out var replaced);
        owned.Worn.Add((int)piece.Type, piece);
        // Nothing here takes the mark back, so a piece that is put on again keeps it.
        replaced?.WasWorn = true;
        return replaced;
    }

    /// <summary>
    /// On return the piece has already left the queue, so the caller must wear or sell it, or it is
    /// gone.
    /// </summary>
    static Piece TakeSpecial(EquipmentState owned)
    {
        if (owned.Special.Count == 0) throw new ResultCodeException(ResultCode.InvalidParam);
        var piece = owned.Special[0];
        owned.Special.RemoveAt(0);
        return piece;
    }

    /// <summary>
    /// Pays for the pieces but removes none; the callers take them out of their collections.
    /// </summary>
    static void Sell(Player player, IReadOnlyList<Piece> pieces)
    {
        long coins = 0, exp = 0;
        foreach (var piece in pieces)
        {
            // A piece without a price brings neither coins nor exp. The rest of the sale goes on,
            // and it still counts as sold: three pieces, one of them without a price, report 3.
            if (SaleRow.Find(piece.Quality) is not { } row)
            {
                Running.Now.Server.LogOnce($"Equipment of quality {piece.Quality} has no price.");
                continue;
            }
            coins += EquipmentSale.Coins(row.money, Titles.Of(player).equip_sell_factor);
            exp += row.exp;
        }
        player.Did(Deed.SellPiece, pieces.Count);
        player.Did(Deed.EarnCoinsBySelling, coins);
        player.Give([Thing.Of(MoneyType.Coin, coins), new(ThingType.EXP, 0, exp)], ReasonId.SELL_EQUIPMENT);
    }

    /// <summary>
    /// A look of 0 means none was chosen: look 0 with icon 12 shows 12, look 7 shows 7.
    /// </summary>
    static int Seen(Player player, Piece piece) => Wardrobe.LookOf(player, piece.Type) is > 0 and var look ? look : piece.Icon;

    /// <summary>
    /// Look and own picture go out separately here, while Seen settles on one of them for fights.
    /// </summary>
    public static MsgUserEquipment Worn(Player player, Piece piece) => new()
    {
        icon_trans = Wardrobe.LookOf(player, piece.Type),
        equip_type = piece.Type,
        quality = (QualityType)piece.Quality,
        level = piece.Level,
        icon = piece.Icon,
        basic_attribute = piece.Basic,
        extra_attribute = piece.Extra,
    };

    static MsgUserEquipmentCandidateData Candidate(int id, Piece piece) => new()
    {
        candidate_id = id,
        equip_type = piece.Type,
        quality = (QualityType)piece.Quality,
        level = piece.Level,
        icon = piece.Icon,
        basic_attribute = piece.Basic,
        extra_attribute = piece.Extra,
        was_worn = piece.WasWorn,
    };

    /// <summary>
    /// Never null: an empty queue gives a message with is_exists at 0, which Waiting turns into
    /// null for its callers.
    /// </summary>
    static MsgUserSpecialEquipment Special(EquipmentState owned) => owned.Special.FirstOrDefault() is not { } piece ? new() : new()
    {
        equip_type = piece.Type,
        quality = (QualityType)piece.Quality,
        level = piece.Level,
        icon = piece.Icon,
        basic_attribute = piece.Basic,
        extra_attribute = piece.Extra,
        is_exists = 1,
        was_worn = piece.WasWorn,
    };
}
