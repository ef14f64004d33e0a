/*
 * Answers letters in calls of one or ten. Call checks the count, lets Pay take the price, draws
 * the answers one by one, and gives them together with the fixed reward. Each draw moves the
 * pool's counter in the player's state, which decides between the usual and the guaranteed group,
 * so counters of different pools never mix.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The letterboxes. Every tenth letter is answered from a better group, whatever the nine before have brought.</summary>
static class Summons
{
    const int MANY = 10;

    sealed class SummonCounters
    {
        /// <summary>Draws since the last sure one, by pool.</summary>
        public Dictionary<int, int> Draws { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_PULL_EXTRACT_INFO, Needs = FunctionType.PARTNER)]
    static MsgUserExtracts Pull(Player player) => new() { extract_list = [.. SummonPoolRow.All.Select(x => Describe(player, x))] };

    [Answers(ServerApi.SERVER_API_EXTRACT, Needs = FunctionType.PARTNER)]
    static MsgUserExtractResult Call(Player player, Form form)
    {
        var (pool, count) = (SummonPoolRow.Get(form.Int("extract_id")), form.Int("count"));
        if (count is not (1 or MANY)) throw new ResultCodeException(ResultCode.InvalidParam);
        Pay(player, pool, count);
        // The list is needed: answers is read twice below, and a lazy sequence would draw again
        // and move the counters again.
        var answers = Enumerable.Range(0, count).Select(_ => Draw(player, pool)).ToList();
        // The fixed reward is multiplied by the count once, for both the payment and the answer.
        var dust = Thing.ParseList(pool.fixed_reward).ConvertAll(x => x.Times(count));
        player.Give(Thing.Merge([.. answers.Select(x => Thing.Parse(x.extract_thing)), .. dust]), ReasonId.EXTRACT);
        player.Did(Deed.SummonPartner, count);
        return new() { extract_info = Describe(player, pool), extract_things = answers.ConvertAll(x => x.id), fixed_reward = string.Join('|', dust) };
    }

    /// <summary>The request names no currency, and a call is never paid in two.</summary>
    static void Pay(Player player, SummonPoolRow pool, int count)
    {
        // The price of the whole call is compared, not that of one letter: at 1 apiece, a call of
        // 10 with 9 in hand is paid wholly in the alternative. A pool without an alternative goes
        // to Spend with the preferred price, however little the player has.
        var letters = Thing.Parse(pool.perferred_cost).Times(count);
        if (pool.alternative_cost == "" || player.Money((MoneyType)letters.Id) >= letters.Count) player.Spend(letters);
        else player.Spend(pool.alternative_cost, count);
    }

    static SummonAnswerRow Draw(Player player, SummonPoolRow pool)
    {
        var draws = player.State<SummonCounters>().Draws;
        var count = draws.GetValueOrDefault(pool.extract_id) + 1;
        // The present draw is counted in: with a need of 10, a stored 9 makes this the sure tenth
        // and the counter returns to 0. A need of 1 or less makes all draws sure.
        var is_sure = count >= pool.guarantee_need_count;
        draws[pool.extract_id] = is_sure ? 0 : count;
        return Draws.One(SummonAnswerRow.Groups[is_sure ? pool.guarantee_group : pool.contain_group], x => x.weight);
    }

    static MsgUserSpecificExtract Describe(Player player, SummonPoolRow pool) => new()
    {
        extract_id = pool.extract_id,
        extract_type = pool.extract_type,
        count = player.State<SummonCounters>().Draws.GetValueOrDefault(pool.extract_id),
    };
}
