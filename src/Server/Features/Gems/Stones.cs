using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Rough stones of four sizes, knocked until a gem falls out.</summary>
static class Stones
{
    /// <summary>What an ordinary player finds, and from which level on.</summary>
    public const int A_DAY = 12, OPENING_LEVEL = 22;

    const int SIZES = (int)GemStoneType.GEM_STONE_MASS, FREE_KNOCKS = 3;

    /// <summary>The stones of one size, and how far the top one is.</summary>
    sealed class Heap
    {
        public long Count { get; set; }
        public int Row { get; set; }
        public int Knocks { get; set; }
    }

    sealed class StoneState
    {
        public SortedDictionary<int, Heap> Heaps { get; set; } = [];

        public Heap Of(int size) => Heaps.TryGetValue(size, out var heap) ? heap : Heaps[size] = new();
    }

    sealed class KnockDay : PeriodState
    {
        public int Plain { get; set; }
        public int Golden { get; set; }
    }

    /// <summary>Never refused, and with the empty sizes too: the client keeps what it is not told.</summary>
    [Answers(ServerApi.SERVER_API_GEM_PULL_POLISH_DATA)]
    static MsgUserGemAllPolishInfo Pull(Player player)
    {
        var (stones, sizes) = (player.State<StoneState>(), Enumerable.Range(1, SIZES).ToList());
        return new()
        {
            User_Gem_Stones = sizes.ConvertAll(x => Stock(x, stones.Of(x))),
            User_Gem_Polishing_Stones = sizes.ConvertAll(x => Progress(x, stones.Of(x))),
            User_Gem_Polish_Info = Today(player),
        };
    }

    [Answers(ServerApi.SERVER_API_GEM_POLISH, Needs = FunctionType.GEM)]
    static MsgUserGemPolishResult Knock(Player player, Form form)
    {
        var size = form.Int("stone_type", 1, SIZES);
        var type = (GamPolishType)form.Int("polish_type", (int)GamPolishType.FREE, (int)GamPolishType.ADVANCED);
        var heap = player.State<StoneState>().Of(size);
        if (heap.Count < 1) throw new ResultCodeException(ResultCode.Reject, "GEM_NO_STONE");
        Pay(player, type);
        player.Did(Deed.PolishStone);

        var row = StoneRow.Find(heap.Row) ?? StoneRow.Draw(size);
        var is_golden = type == GamPolishType.ADVANCED;
        (heap.Row, heap.Knocks) = (row.id, is_golden ? row.polish_times : heap.Knocks + 1);
        var reply = new MsgUserGemPolishResult { Polishing_Item = Progress(size, heap), User_Gem_Polish_Info = Today(player), Polish_Type = (int)type };
        if (heap.Knocks >= row.polish_times) reply.Polish_Rewards.Add(Split(player, heap, row.Gem_Level + (is_golden ? 1 : 0)));
        reply.Polish_Stone = Stock(size, heap);
        return reply;
    }

    /// <summary>The client's rule for its badge.</summary>
    public static bool CanKnock(Player player) =>
        player.State<StoneState>().Heaps.Values.Any(x => x.Count > 0)
        && (player.State<KnockDay>(Period.Today).Plain < FREE_KNOCKS || player.Money(MoneyType.GemHammer) > 0 || player.Money(MoneyType.AdvancedGemHammer) > 0);

    [Takes(ThingType.GEM_STONE)]
    static void Receive(Player player, int size, long count)
    {
        if (size is < 1 or > SIZES) return;
        var heap = player.State<StoneState>().Of(size);
        heap.Count = checked(heap.Count + count);
        player.Sync(Stock(size, heap));
    }

    /// <summary>A day's stones and hammers lie ready.</summary>
    [Grows(FunctionType.GEM)]
    static void Grow(Player player, Age age)
    {
        if (player.IsTownsfolk) return;
        var days = age.DaysSince(OPENING_LEVEL);
        int[] counts = [8, 3, 1, days < 5 ? 0 : 1];
        foreach (var (index, count) in counts.Index()) player.State<StoneState>().Heaps[index + 1] = new() { Count = count };
        player.TopUp(MoneyType.GemHammer, A_DAY);
        player.TopUp(MoneyType.AdvancedGemHammer, 2);
        player.Deeds.Recall(Deed.PolishStone, (long)((A_DAY + FREE_KNOCKS) * days));
    }

    /// <summary>A plain knock is free while free ones are left: the day may have turned under the player's screen.</summary>
    static void Pay(Player player, GamPolishType type)
    {
        var today = player.State<KnockDay>(Period.Today);
        if (type == GamPolishType.ADVANCED)
        {
            player.Spend(MoneyType.AdvancedGemHammer, 1);
            today.Golden++;
        }
        else if (++today.Plain > FREE_KNOCKS)
        {
            if (type == GamPolishType.FREE) throw new ResultCodeException(ResultCode.GemPolishNumUnenough);
            player.Spend(MoneyType.GemHammer, 1);
        }
    }

    /// <summary>
    /// Only now is the stone taken, or a half-cracked last one could not be selected. The client adds the gem from the reply:
    /// a push would count it twice.
    /// </summary>
    static MsgUserGem Split(Player player, Heap heap, int level)
    {
        (heap.Count, heap.Row, heap.Knocks) = (heap.Count - 1, 0, 0);
        var gem = GemRow.Draw(level)!;
        Gems.Add(player, gem.id, 1);
        return new() { gem_id = gem.id, count = 1 };
    }

    static MsgUserGemStone Stock(int size, Heap heap) => new() { stone_type = size, count = heap.Count };

    static MsgUserGemPolishingItem Progress(int size, Heap heap) =>
        new() { polish_stone_type = size, current_progress = heap.Knocks, polish_cfg_id = heap.Row, is_polishing = heap.Knocks > 0 ? 1 : 0 };

    static MsgUserGemPolishInfo Today(Player player)
    {
        var today = player.State<KnockDay>(Period.Today);
        return new() { today_normal_polish_num = today.Plain, today_advance_polish_num = today.Golden };
    }
}
