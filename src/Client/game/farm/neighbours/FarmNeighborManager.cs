/*
 * Fetches the farms on offer and the one to visit, and keeps both for the windows. The list goes
 * from the server into Neighbor_Result and on to the visit window; a visit goes through
 * FetchNeighborData, which unpacks the farm into Visit_Neighbor before VisitNeighbor opens its
 * screen. Callers learn of a failure through fail_callback, if they pass one.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The other farms: who is offered, and the one that is being visited. Its failures are silent.</summary>
public sealed class FarmNeighborManager : Vantrel.GameSingleton<FarmNeighborManager>, Vantrel.IGameSingleton
{
    /// <summary>One object serves every visit.</summary>
    public FarmNeighbor Visit_Neighbor { get; } = new();

    public FarmCenterNeighborResult? Neighbor_Result { get; private set; }

    public void OpenNeighborVisitUIDialog() => GetFarmNeighborList(x => PopUpManager.Instance.LeadTo(FarmNeighborVisitUIDialog.Instance, x), null);

    public void GetFarmNeighborList(Action<FarmCenterNeighborResult>? succ_callback, Action? fail_callback) =>
        GameService.PostOnce<MsgFarmCenterNeighborResult>(ServerApi.SERVER_API_FARM_GET_NEIGHBOR_LIST, null, reply =>
        {
            Neighbor_Result = new(reply);
            succ_callback?.Invoke(Neighbor_Result);
        }, OnFailure.Quietly(fail_callback));

    /// <summary>
    /// Leaves Neighbor_Result alone: the caller gets the new neighbours and has to write them in.
    /// </summary>
    public void RefreshNeighborList(Action<FarmCenterNeighborList>? succ_callback, Action? fail_callback) => GameService.PostOnce<MsgFarmCenterNeighborList>(
        ServerApi.SERVER_API_FARM_REFRESH_NEIGHBOR_LIST, null, reply => succ_callback?.Invoke(new(reply)), OnFailure.Quietly(fail_callback));

    public void VisitNeighbor(string target_uid, string name = "") => FetchNeighborData(target_uid, () =>
    {
        // Unpack does not set the name, so it is set here, before a screen reads it. The event
        // must come before LeadTo, since the neighbour screen closes on it too and would otherwise
        // shut just after opening.
        Visit_Neighbor.Name = name;
        ClientEventManager.Instance.Update(ClientEventDef.FARM_VISIT_NEIGHBOR);
        PopUpManager.Instance.LeadTo(FarmMainNeigborUIDialog.Instance);
    }, null);

    public void FetchNeighborData(string neighbor_uid, Action? succ_callback, Action? fail_callback) =>
        FarmManager.Instance.PullFarm(ServerApi.SERVER_API_VISIT_OTHER_FARM, new() { ["target_uid"] = neighbor_uid }, (_, _) => fail_callback?.Invoke(), reply =>
        {
            // When the player no longer waits, the reply is dropped: the farm visited before stays
            // in place and neither callback runs.
            if (!PopUpManager.Instance.Is_Awaited) return;
            Visit_Neighbor.Unpack(neighbor_uid, reply);
            succ_callback?.Invoke();
        });

    public void CompleteMainTaskVisitNeighbor() => GameService.ServerPost(ServerApi.SERVER_API_MAIN_TASK_VISIT_NEIGHBOR);

    /// <summary>
    /// Forgets the offered list; Visit_Neighbor keeps its last farm.
    /// </summary>
    public void Clear() => Neighbor_Result = null;
}
