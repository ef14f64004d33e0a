/*
 * Keeps the counts of a player's baits and the kind he has chosen. Things of type FISH_BAIT come
 * in through Take and go out through Spend, while a cast takes its bait by UseOne. Bread stands
 * outside the counts and is what the choice falls back to.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

public static class Baits
{
    /// <summary>It never runs out.</summary>
    public const int BREAD = 0;
    /// <summary>
    /// The count shown for bread; being above 0, it lets Choose accept bread.
    /// </summary>
    const int PLENTY = 999;

    public static MsgUserFishBait Describe(Player player, int id) => new() { id = id, count = Held(player, id) };

    /// <summary>Takes one of the chosen kind and names it. After the last one the choice is bread.</summary>
    public static int UseOne(Player player)
    {
        // Read before spending, because Spend may change the choice.
        var id = player.State<AnglerState>().Bait;
        return Spend(player, id, 1) ? id : BREAD;
    }

    [Takes(ThingType.FISH_BAIT)]
    static void Take(Player player, int id, long count)
    {
        // The sum is made in long and capped, so a large gift cannot wrap to a negative count.
        if (id != BREAD && count > 0) player.State<AnglerState>().Baits[id] = (int)long.Min(int.MaxValue, Held(player, id) + count);
    }

    [Spends(ThingType.FISH_BAIT)]
    static bool Spend(Player player, int id, long count)
    {
        var angler = player.State<AnglerState>();
        // Bread cannot be spent; UseOne takes the false as leave to use it freely.
        if (id == BREAD || Held(player, id) < count) return false;
        if ((angler.Baits[id] -= (int)count) > 0) return true;
        angler.Baits.Remove(id);
        if (angler.Bait == id) angler.Bait = BREAD;
        return true;
    }

    [Answers(ServerApi.SERVER_API_FISH_FETCH_BAIT_DATA)]
    static List<MsgUserFishBait> Fetch(Player player) => [.. BaitRow.All.Select(x => Describe(player, x.id)).Where(x => x.count > 0)];

    [Answers(ServerApi.SERVER_API_FISH_CHANGE_BAIT, Needs = FunctionType.FISH)]
    static MsgUserFishCurBait Choose(Player player, Form form)
    {
        var id = form.Int("bait_id");
        if (Held(player, id) < 1) throw new ResultCodeException(ResultCode.FishBaitNotEnough);
        return new() { bait_id = player.State<AnglerState>().Bait = id };
    }

    static int Held(Player player, int id) => id == BREAD ? PLENTY : player.State<AnglerState>().Baits.GetValueOrDefault(id);
}
