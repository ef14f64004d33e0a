/*
 * Takes in the server's pushes about festival tasks and coins. The ProcHandler attribute ties each
 * class to one message kind. The task handlers light a stall's badge in its manager and then raise
 * the view event with the stall's id, while the coin handler leaves both storing and announcing to
 * FestivityCoinManager.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.Activity_Challlenge_Task_Complete)]
public sealed class UserActivityChallengeHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        var id = NetUtils.ReadMessage<MsgActivityChallengeAsync>(packet).sub_festivity_id;
        // Before the event, so that a listener redrawing on it finds the badge lit.
        ActivityChallengeManager.Instance.AddReddot(id);
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_ACTIVITY_CHALLENGE_VIEW, new FestivityParam(id));
    }
}

[ProcHandler(ProcDefination.Festivity_Coin_Update)]
public sealed class UserFestivityCoinHandler : IProcHandler
{
    public void Handle(NetData packet) => FestivityCoinManager.Instance.UpdateCoin(NetUtils.ReadMessage<MsgUserFestivityCoin>(packet));
}

[ProcHandler(ProcDefination.New_Activity_Challlenge_Task_Complete)]
public sealed class UserNewActivityChallengeHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        // A packet that yields no message is dropped without touching badge or view.
        if (NetUtils.ReadMessage<MsgActivityChallengeAsync>(packet) is not { } msg) return;
        NewActivityChallengeManager.Instance.AddReddot(msg.sub_festivity_id);
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_NEW_ACTIVITY_CHALLENGE_VIEW, new FestivityParam(msg.sub_festivity_id));
    }
}
