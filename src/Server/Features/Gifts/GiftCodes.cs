/*
 * Exchanges a typed code for its rewards; each player's state remembers by kind which code he
 * used.
 */
using System.Collections.Generic;
using ServerCommon;

namespace Server;

/// <summary>Words that everybody can hand in once.</summary>
static class GiftCodes
{
    sealed class GiftCodeState
    {
        /// <summary>By kind, the code that he used.</summary>
        public Dictionary<int, string> Used { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_GIFT_CODE_EXCHANGE)]
    static void Exchange(Player player, Form form)
    {
        var row = GiftCodeRow.Find(form.Text("code").Trim().ToUpperInvariant()) ?? throw new ResultCodeException(ResultCode.Reject, "GIFT_CODE_UNKNOWN");
        var used = player.State<GiftCodeState>().Used;
        // TryAdd tests and records in one step; on failure the stored code tells a repeated code
        // from another one of that kind.
        if (!used.TryAdd(row.kind, row.code)) throw new ResultCodeException(used[row.kind] == row.code ? ResultCode.GiftCodeUsed : ResultCode.GiftTypeExchanged);
        player.Give(row.rewards, ReasonId.GIFT_CODE);
    }
}
