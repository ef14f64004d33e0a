/*
 * Keeps the arena week's chances in the counters inherited from FightChances, and sends the
 * purchase of more.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The player's week. Its win chances are counted, but tickets alone decide who may fight.</summary>
public sealed class ArenaSeason : FightChances
{
    public int Season_Id { get; private set; }
    public int Group_Id { get; private set; }

    public int GetWinChance() => GetAllChance();

    public void Unpack(MsgUserArenaSeason msg)
    {
        (Season_Id, Group_Id) = (msg.season_id, msg.group_id);
        (Free_Chance, Buy_Chance, Today_Buy_Times, Last_Refresh_Time) = (msg.free_win_chance, msg.buy_win_chance, msg.today_buy_times, msg.last_refresh_time);
    }

    protected override void PostPurchase(int buy_times) =>
        GameService.PostOnce<MsgUserArenaSeason>(ServerApi.SERVER_API_ARENA_BUY_FIGHT_CHANCE, new() { ["buy_times"] = buy_times }, msg =>
        {
            // The counters are taken from the answer, not added up here, and must be in place
            // before listeners read them.
            Unpack(msg);
            ClientEventManager.Instance.Update(ClientEventDef.ARENA_USER_SEASON_UPDATE);
            // Closes only on success; a refused purchase goes to ThenAnew instead.
            PopUpManager.Instance.RemovePopUp(typeof(ArenaBuyTimesUIDialog));
        }, ArenaManager.ThenAnew);
}
