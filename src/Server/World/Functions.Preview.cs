/*
 * Hands out a one-time gift for each function that has opened to a player, either one row at a
 * time or all that are due at once. Both claims check that the function is open, record it in the
 * player's PreviewState and answer through DescribeGifts with the whole claimed list. GrowGifts
 * fills the same record for grown characters without giving anything.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

// Each function on the list of what comes next brings one gift, once it is open.
public static partial class Functions
{
    [Table("cfg_function_preview")]
    sealed class PreviewRow : Row<PreviewRow>
    {
        [Col(0)] public int id { get; set; }
        [Col(1)] public FunctionType function_type { get; set; }
        [Col(2)] public string reward { get; set; } = "";
    }

    sealed class PreviewState
    {
        /// <summary>
        /// Holds function type numbers, not row ids; being sorted, it reaches the client in
        /// ascending order.
        /// </summary>
        public SortedSet<int> Claimed { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD_SINGLE)]
    static MsgUserFuncOpenInfo ClaimGift(Player player, Form form)
    {
        var row = PreviewRow.Find(form.Int("id")) ?? throw new ResultCodeException(ResultCode.FuncPreviewCanNotGet);
        if (!player.Has(row.function_type)) throw new ResultCodeException(ResultCode.FuncPreviewUnlock);
        // Add both tests and records the claim, so it has to follow the check above: otherwise a
        // closed function would count as claimed.
        if (!Claimed(player).Add((int)row.function_type)) throw new ResultCodeException(ResultCode.FuncPreviewRewarded);
        player.Give(row.reward, ReasonId.FUNC_OPEN_REWARD);
        return DescribeGifts(player, []);
    }

    [Answers(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD)]
    static MsgUserFuncOpenInfo ClaimGifts(Player player)
    {
        var gifts = new List<Thing>();
        // The && keeps Add from running for closed functions, whose gifts stay claimable for
        // later.
        foreach (var row in PreviewRow.All)
            if (player.Has(row.function_type) && Claimed(player).Add((int)row.function_type)) gifts.AddRange(Thing.ParseList(row.reward));
        if (gifts.Count > 0) player.Give(Thing.Merge(gifts), ReasonId.FUNC_OPEN_REWARD);
        return DescribeGifts(player, []);
    }

    /// <summary>The newest gift still waits.</summary>
    [Grows(FunctionType.FUNC_PREVIEW)]
    static void GrowGifts(Player player, Age age)
    {
        if (player.IsTownsfolk) return;
        var open = PreviewRow.All.Select(x => x.function_type).Where(player.Has).OrderBy(x => UnlockRow.Find((int)x)?.preview_level);
        // With functions open at preview levels 5, 12 and 20, the first two are marked as claimed
        // and the one at 20 is left.
        Claimed(player).UnionWith(open.SkipLast(1).Select(x => (int)x));
    }

    static SortedSet<int> Claimed(Player player) => player.State<PreviewState>().Claimed;

    /// <summary>A claim names no states: word of a celebration may still be on its way here.</summary>
    static MsgUserFuncOpenInfo DescribeGifts(Player player, List<int[]> states)
    {
        var message = Describe(states);
        message.func_open_reward = string.Join('|', Claimed(player));
        return message;
    }
}
