/*
 * Keeps the count of each festival coin by id. The whole set is loaded on entering the scene, and
 * single coins are replaced when the server pushes a change. Both paths then have
 * ActivityChallengeManager check its exchange badge, which must come after the store so that it
 * sees the new counts.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The festivals' coins, as the server last told.</summary>
public sealed class FestivityCoinManager : GameSingleton<FestivityCoinManager>, IGameSingleton, IEnterSceneAction
{
    readonly Dictionary<int, MsgUserFestivityCoin> _coin_dictionary = [];
    bool _is_initialized;

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.NONE, 5, 0);

    public void SceneAction() => GameService.ServerPost<List<MsgUserFestivityCoin>>(ServerApi.SERVER_API_GET_FESTIVITY_COIN_DATA, null, coins =>
    {
        // Emptied first, so a coin that the reply no longer lists does not linger.
        _coin_dictionary.Clear();
        foreach (var coin in coins) _coin_dictionary[coin.id] = coin;
        ActivityChallengeManager.Instance.CheckExchangeReddot();
        // IsReady stays false until this reply has been taken in.
        _is_initialized = true;
    });

    public bool IsReady() => _is_initialized;

    public void Clear()
    {
        _coin_dictionary.Clear();
        _is_initialized = false;
    }

    public void UpdateCoin(MsgUserFestivityCoin record)
    {
        // The record replaces the old one whole; its count is the new total and is not added.
        _coin_dictionary[record.id] = record;
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_FESTIVITY_COIN);
        ActivityChallengeManager.Instance.CheckExchangeReddot();
    }

    public MsgUserFestivityCoin? GetMsgUserFestivityCoin(int coin_id) => _coin_dictionary.GetValueOrDefault(coin_id);

    /// <summary>
    /// A coin without a record counts as 0.
    /// </summary>
    public long GetCount(int coin_id) => GetMsgUserFestivityCoin(coin_id)?.count ?? 0;

    public bool CheckEnough(int coin_id, long count, bool show_alert)
    {
        // A coin missing from the config is refused without an alert, even when show_alert is set.
        if (FestivityCoinConfig.Get(coin_id) is not { } coin) return false;
        // Without a record the left side is null and the comparison is false, so the check falls
        // through to the alert.
        if (GetMsgUserFestivityCoin(coin_id)?.count >= count) return true;
        if (show_alert) Prompt.AutoAlert(Lang.Format("FESTIVITY_COIN_NOT_ENOUGH", coin.name));
        return false;
    }

    /// <summary>Draws the coin that a stall takes, and how many of it the player has.</summary>
    public void ShowPurse(int sub_festivity_id, Image icon, TextGraphic count)
    {
        // Takes the first coin listed for the stall. With no coin listed, the icon and text stay
        // as they were.
        if (FestivityCoinConfig.Manager.GetFestivityCoinIdListBySubFestivityId(sub_festivity_id) is not [var id, ..]) return;
        // The 1 only serves to build a thing that can name its icon; the real count is drawn
        // below.
        icon.SetImage(new ThingFestivityCoin(id, 1).GetIcon());
        count.Text = NumberText.Of(GetCount(id));
    }
}
