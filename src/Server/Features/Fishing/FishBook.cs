using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Every kind that was ever caught outside the match: how often, and how heavy at most.</summary>
public static class FishBook
{
    [Answers(ServerApi.SERVER_API_FISH_FETCH_FISH_BOOK_LIST)]
    public static List<MsgUserFishBook> Describe(Player player) => [.. player.State<AnglerState>().Book.Keys.Select(x => Describe(player, x))];

    /// <summary>Empty for a fish that was never caught.</summary>
    public static MsgUserFishBook Describe(Player player, int fish) => !player.State<AnglerState>().Book.TryGetValue(fish, out var entry) ? new() : new()
    {
        id = fish,
        gain_num = entry.Catches,
        record_max_weight = FishRow.Get(fish).WeightAt(entry.Percent),
        record_max_weight_percent = entry.Percent,
        is_unlock_rewarded = entry.Rewarded ? 1 : 0,
    };

    public static bool PrizeWaits(Player player) => player.State<AnglerState>().Book.Values.Any(x => !x.Rewarded);

    /// <summary>The first of a kind is new, not a record.</summary>
    public static void Enter(Player player, FishingLine line)
    {
        var book = player.State<AnglerState>().Book;
        line.Is_New = book.TryAdd(line.Fish, new());
        var entry = book[line.Fish];
        line.Is_Record = !line.Is_New && line.Weight > FishRow.Get(line.Fish).WeightAt(entry.Percent);
        entry.Percent = float.Max(entry.Percent, line.Percent);
        entry.Catches++;
    }

    /// <summary>A repeated claim, after a lost answer, gets the entry and pays nothing.</summary>
    [Answers(ServerApi.SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, Needs = FunctionType.FISH)]
    static MsgUserFishBook Claim(Player player, Form form)
    {
        var fish = form.Int("fish_id");
        var entry = player.State<AnglerState>().Book.GetValueOrDefault(fish) ?? throw new ResultCodeException(ResultCode.FishNotExist);
        if (!entry.Rewarded) player.Give(FishRow.Get(fish).unlock_reward_list, ReasonId.FISH_UNLOCK_REWARD);
        entry.Rewarded = true;
        return Describe(player, fish);
    }
}
