/*
 * Keeps a counter for each summon pool and sends the summon requests. PullPartnerSummonInfo fills
 * the counters and raises an event when they are known; Extract posts a call, and TakeResult turns
 * its answer into things, shows the result dialog and tells the listeners. The flag
 * _have_summon_value ties them: while it is false the next pull asks the server, so Extract lowers
 * it until its answer is there.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Posts the letters, and knows how far each letterbox has come towards its sure partner.</summary>
public sealed class PartnerSummonManager : GameSingleton<PartnerSummonManager>, IGameSingleton
{
    public const int MANY = 10;
    const int PARTNERS = 1;

    readonly Dictionary<int, int> _partner_summon_dictionary = [];
    bool _have_summon_value;

    /// <summary>The cards are on their way, and perhaps paid already: a second tap means the same call.</summary>
    public static bool Is_Calling => GameService.IsUnderWay(ServerApi.SERVER_API_EXTRACT);

    public int GetCount(int extract_id) => _partner_summon_dictionary.GetValueOrDefault(extract_id);

    public void PullPartnerSummonInfo()
    {
        // The event is raised at once when the counters are held, so whoever pulls must be
        // listening before.
        if (_have_summon_value) ClientEventManager.Instance.Update(ClientEventDef.PARTNER_GET_EXTRACT_INFO_SUCCESS);
        else GameService.ServerPost<MsgUserExtracts?>(ServerApi.SERVER_API_PULL_EXTRACT_INFO, new() { ["extract_type"] = PARTNERS }, TakeCounters);
    }

    public void Extract(int summon_id, int count)
    {
        // A call whose answer is lost may have counted: without the answer, the next showing asks again.
        var was_known = _have_summon_value;
        _have_summon_value = false;
        GameService.PostOnce<MsgUserExtractResult?>(ServerApi.SERVER_API_EXTRACT, new() { ["extract_id"] = summon_id, ["count"] = count }, result =>
        {
            // Or-ed rather than set: if a pull came back in between and raised the flag, a false
            // was_known must not lower it again.
            _have_summon_value |= was_known;
            TakeResult(result);
            PartnerManager.Instance.CheckReddot();
        }, OnFailure.CatchUp(() => PartnerManager.Instance.GetPartnerList(null), ReasonId.EXTRACT));
    }

    public void Clear()
    {
        // Both go together: a raised flag over an empty dictionary would stop the next pull from
        // asking, and GetCount would say 0.
        _partner_summon_dictionary.Clear();
        _have_summon_value = false;
    }

    void TakeCounters(MsgUserExtracts? pools)
    {
        foreach (var pool in pools?.extract_list ?? []) _partner_summon_dictionary[pool.extract_id] = pool.count;
        _have_summon_value = true;
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_GET_EXTRACT_INFO_SUCCESS);
    }

    void TakeResult(MsgUserExtractResult? result)
    {
        if (result is not { extract_info: { } pool, extract_things.Count: > 0 }) return;
        _partner_summon_dictionary[pool.extract_id] = pool.count;
        var texts = result.extract_things.Select(x => ExtractThingsLibConfig.Get(x)?.extract_thing).OfType<string>().ToList();
        // One id without a config text drops the whole show, say nine texts for ten ids; the
        // counter above is taken already.
        if (texts.Count < result.extract_things.Count) return;
        var things = ThingFactory.ParseList(texts);
        TADataSubmitUtils.SendPartnerSummon($"{pool.extract_id}", things.Count, pool.count, texts);
        PopUpManager.Instance.AddPopUp(PartnerSummonResultUIDialog.Instance, (pool.extract_id, things));
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_EXTRACT_SUCCESS, things);
    }
}
