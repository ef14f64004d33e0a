/*
 * Keeps a player's gems, lets him wear and merge them, and turns the worn ones into strength.
 * Owned and Worn live together in GemState, and a worn gem still counts as owned. Add is the usual
 * way to change a count, for merges and gifts alike, while Wear puts a gem in place and may
 * thereby open more places. Change and Merge check first and alter the state afterwards. The
 * levels worn add up to a harmony level, which gives both places and strength.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Gems: owned by the count, worn in six places, merged three into one.</summary>
static class Gems
{
    const int PLACES = 6, FIRST_PLACES = 2, IN_A_MERGE = 3;
    const string OPENING_GIFT = "6#101#4|6#301#1|9#1#6|9#2#1|1#24#6|1#25#1";

    sealed class GemState
    {
        /// <summary>By gem, the worn one included.</summary>
        public SortedDictionary<int, long> Owned { get; set; } = [];

        /// <summary>By place, from 1.</summary>
        public SortedDictionary<int, int> Worn { get; set; } = [];

        /// <summary>An opened place stays open.</summary>
        public int Places { get; set; } = FIRST_PLACES;

        /// <summary>
        /// A worn id that has no row is left out, so it adds neither strength nor harmony.
        /// </summary>
        public IEnumerable<GemRow> WornRows() => Worn.Values.Select(x => GemRow.Find(x)).OfType<GemRow>();

        /// <summary>
        /// At most one is taken off, since PutIn never lets the same gem into two places.
        /// </summary>
        public long Unworn(int id) => Owned.GetValueOrDefault(id) - (Worn.ContainsValue(id) ? 1 : 0);

        public int Harmony()
        {
            // If level 1 needs a sum of 6 and level 2 one of 12, a sum of 9 gives 1, and a sum
            // below 6 gives 0.
            var sum = WornRows().Sum(x => x.level);
            return HarmonyStepRow.All.LastOrDefault(x => x.level_sum <= sum)?.level ?? 0;
        }

        public void Wear(int place, int id)
        {
            // The gem goes in before Harmony is asked, so that its own level helps to open places.
            // The larger number wins, so taking gems off later closes none.
            Worn[place] = id;
            Places = int.Max(Places, HarmonyRow.Find(Harmony())?.unlock_slot_num ?? 0);
        }
    }

    [AtOpening(FunctionType.GEM)]
    static void Open(Player player) => player.GiveSilently(OPENING_GIFT);

    /// <summary>Never refused: the client's fight power waits for it.</summary>
    [Answers(ServerApi.SERVER_API_GEM_PULL_GEM_DATA)]
    static MsgUserGemInfo Pull(Player player)
    {
        var gems = player.State<GemState>();
        return new()
        {
            base_info = Describe(gems),
            gems = new() { User_Gems = [.. gems.Owned.Select(x => new MsgUserGem { gem_id = x.Key, count = x.Value })] },
            Show_Polish_Reddot = Stones.CanKnock(player) ? 1 : 0,
        };
    }

    /// <summary>What is so already is no fault: the first answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_GEM_CHANGE, Needs = FunctionType.GEM)]
    static MsgUserGemBaseInfo Change(Player player, Form form)
    {
        var gems = player.State<GemState>();
        var (wears, gem, place) = (form.Int("is_wear", 0, 1) == 1, GemRow.Get(form.Int("gem_id")), form.Int("pos", 1, PLACES));
        // True when a gem to be worn sits there already, or one to be taken off does not; nothing
        // is changed or reported then.
        if (wears == (gems.Worn.GetValueOrDefault(place) == gem.id)) return Describe(gems);
        if (wears) PutIn(gems, gem, place);
        else gems.Worn.Remove(place);
        // Both measures depend on what is worn, so both are reported after putting in and taking
        // out.
        player.Did(Deed.WornGems);
        player.Did(Deed.GemHarmony);
        return Describe(gems);
    }

    [Answers(ServerApi.SERVER_API_GEM_COMPOUND, Needs = FunctionType.GEM)]
    static MsgUserGemCompound Merge(Player player, Form form)
    {
        var (gem, merges) = (GemRow.Get(form.Int("gem_id")), form.Long("compound_count", 1));
        var better = GemRow.Find(gem.next_level_id) ?? throw new ResultCodeException(ResultCode.Reject, "GEM_ARRIVE_MAX_LEVEL");
        // Dividing the stock avoids the overflow that a huge count times three could cause. With
        // 10 owned and one of them worn, 9 / 3 allows 3 merges, and the worn gem is never used up.
        if (merges > player.State<GemState>().Unworn(gem.id) / IN_A_MERGE) throw new ResultCodeException(ResultCode.Reject, "GEM_UNENOUGH");
        // The price goes by the better gem's level, once for each merge, and is paid before any
        // gem changes hands.
        player.Spend(Thing.Of(MoneyType.Coin, GemMergeRow.Get(better.level).consume).Times(merges));
        player.Did(Deed.MergeGem, merges, of: better.level);
        return new() { old_gem = Add(player, gem.id, -IN_A_MERGE * merges), new_gem = Add(player, better.id, merges) };
    }

    /// <summary>Gives the new total, and tells the client nothing.</summary>
    public static MsgUserGem Add(Player player, int id, long count)
    {
        var owned = player.State<GemState>().Owned;
        // An overflow throws before the new total is stored.
        var total = owned[id] = checked(owned.GetValueOrDefault(id) + count);
        // No entry is kept at zero, so that a key in Owned means at least one gem, which PutIn
        // relies on. The client is still told the total of 0.
        if (total <= 0) owned.Remove(id);
        player.Did(Deed.Gems);
        return new() { gem_id = id, count = total };
    }

    /// <summary>What he wears, for others to see.</summary>
    public static MsgUserGemBaseInfo ViewOf(Player player) => Describe(player.Has(FunctionType.GEM) ? player.State<GemState>() : new());

    [Takes(ThingType.GEM)]
    static void Receive(Player player, int id, long count)
    {
        // An id without a row is passed over without an error.
        if (GemRow.Find(id) != null) player.Sync(Add(player, id, count));
    }

    [Takes(ThingType.GEM_PACKET)]
    static void OpenPouches(Player player, int level, long count)
    {
        var found = new Dictionary<int, long>();
        // A level that no gem has ends the loop at once and the pouches give nothing. Finds are
        // gathered first, so the client gets one message for each kind of gem and not for each
        // pouch.
        for (var i = 0L; i < count && GemRow.Draw(level) is { } gem; i++) found[gem.id] = found.GetValueOrDefault(gem.id) + 1;
        foreach (var (id, number) in found) Receive(player, id, number);
    }

    [Strengthens(PropertyAddSystem.Gem)]
    static void Strengthen(Player player, Share share)
    {
        var gems = player.State<GemState>();
        foreach (var gem in gems.WornRows()) share.Add(gem.Property, gem.addition_num);
        // A harmony without a row adds nothing more; the worn gems have been counted by then.
        if (HarmonyRow.Find(gems.Harmony()) is not { } harmony) return;
        share.Add(hp: harmony.hp, attack: harmony.attack, defense: harmony.defense);
        foreach (var resistance in GameConst.Ignore_Property_Map) share.Add(resistance, harmony.all_ignore);
    }

    [Measures(Deed.WornGems)]
    static long WornCount(Player player, int least_level) => player.State<GemState>().WornRows().Count(x => x.level >= least_level);

    /// <summary>
    /// Worn gems are included, and an id without a row is not counted.
    /// </summary>
    [Measures(Deed.Gems)]
    static long OwnedCount(Player player, int least_level) =>
        player.State<GemState>().Owned.Where(x => GemRow.Find(x.Key)?.level >= least_level).Sum(x => x.Value);

    [Measures(Deed.GemHarmony)]
    static long Harmony(Player player, int of) => player.State<GemState>().Harmony();

    /// <summary>Every place that opens is filled, the first ones a little better. A player also has something to merge.</summary>
    [Grows(FunctionType.GEM)]
    static void Grow(Player player, Age age)
    {
        var gems = player.State<GemState>();
        (gems.Owned, gems.Worn, gems.Places) = ([], [], FIRST_PLACES);
        var mean = age.Along(1, 1, 1, 2, 3.5, 5.4, 7, 8.3);
        // The bound is read anew each time round, because Wear may open further places, and these
        // are filled in the same run.
        for (var place = 1; place <= gems.Places; place++)
        {
            // The first place adds 5/6 to the mean and the sixth nothing. A mean of 3.5 gives
            // level 4 in places 1 to 3 and level 3 from place 4 on.
            var level = (int)(mean + (PLACES - place) / (double)PLACES);
            // Each place takes the next gem of its level. This goes round the checks of PutIn, so
            // that no property is worn twice rests on the table listing the kinds in the same
            // order at each level.
            var gem = GemRow.Of_Level[level].ElementAt(place - 1);
            gems.Owned[gem.id] = 1;
            gems.Wear(place, gem.id);
        }
        if (player.IsTownsfolk) return;
        // Comes on top of the worn gems. At least three of each gem of level 1 are added, enough
        // for a merge.
        for (var level = 1; level <= mean; level++)
            foreach (var gem in GemRow.Of_Level[level]) Add(player, gem.id, level == 1 ? Dice.Roll(3, 7) : Dice.Roll(0, 2));
        // Past merges are only credited to the deed, not played out: half of Stones.A_DAY for each
        // day since the opening level.
        player.Deeds.Recall(Deed.MergeGem, (long)(Stones.A_DAY / 2 * age.DaysSince(Stones.OPENING_LEVEL)));
    }

    static void PutIn(GemState gems, GemRow gem, int place)
    {
        // Owning and an open place come first, then a free place, then the property. A taken place
        // must be emptied by a request of its own.
        if (!gems.Owned.ContainsKey(gem.id) || place > gems.Places) throw new ResultCodeException(ResultCode.InvalidParam);
        if (gems.Worn.ContainsKey(place)) throw new ResultCodeException(ResultCode.Reject, "GEM_PLACE_TAKEN");
        // This also stops a gem worn elsewhere from being put in again, since it shares its own
        // property.
        if (gems.WornRows().Any(x => x.Property == gem.Property))
            throw new ResultCodeException(ResultCode.Reject, "GEM_WEAR_REPEAT");
        gems.Wear(place, gem.id);
    }

    /// <summary>Names the empty places too: the client keeps what it is not told.</summary>
    static MsgUserGemBaseInfo Describe(GemState gems) => new()
    {
        wear_gems = string.Join('|', Enumerable.Range(1, PLACES).Select(x => $"{Thing.Text(x)}#{Thing.Text(gems.Worn.GetValueOrDefault(x))}")),
        gem_interact_level = gems.Harmony(),
        unlock_slot_num = gems.Places,
    };
}
