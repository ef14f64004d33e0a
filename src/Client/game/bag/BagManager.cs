/*
 * Keeps the player's stacks by sign and tells the rest of the client what to show of them. Full
 * pulls, pushed syncs and the answer to UseItem all end in SyncBagItem, which replaces the stacks
 * it is given and then recomputes the red dot. UseItem raises BAG_USE_ITEM once its answer is
 * merged; its catch-up pulls the bag first and raises the event without a stack.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The boxes that the player holds, as the server reports them.</summary>
public sealed class BagManager : GameSingleton<BagManager>, IGameSingleton, IEnterSceneAction
{
    bool _initialized;

    /// <summary>By sign. A stack that is used up stays, and so keeps its place when it is filled again.</summary>
    public OrderedDictionary<string, BagItemData> Id_2_Bag_Data_Dic { get; } = [];

    public bool Show_Reddot { get; private set; }

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.NONE, 3, 0);

    public void SceneAction() => PullData(null);

    public bool IsReady() => _initialized;

    public void Clear()
    {
        Id_2_Bag_Data_Dic.Clear();
        _initialized = Show_Reddot = false;
    }

    /// <summary>
    /// IsOverdate also holds for items without a table row, so each stack returned here has a Row;
    /// _UpdateReddot relies on that.
    /// </summary>
    public List<BagItemData> GetDisplayItemDatas() => [.. Id_2_Bag_Data_Dic.Values.Where(x => x.Count >= 1 && !x.IsOverdate())];

    public void OpenUIDialog() => PullData(() => PopUpManager.Instance.LeadTo(BagUIDialog.Instance));

    public void PullData(Action? success_callback) => GameService.ServerPost<List<MsgBagItem>>(ServerApi.SERVER_API_BAG_PULL_DATA, null, stacks =>
    {
        // Set even if the answer is null, so the scene entry does not wait on an empty bag.
        _initialized = true;
        SyncBagItem(stacks);
        success_callback?.Invoke();
    });

    public void SyncBagItem(List<MsgBagItem>? msg_list)
    {
        if (msg_list is null) return;
        // Only the signs in the message are touched; stacks it leaves out stay as they are.
        foreach (var msg in msg_list) Id_2_Bag_Data_Dic[msg.sign] = new BagItemData(msg);
        _UpdateReddot();
    }

    /// <param name="sign">The stack.</param>
    /// <param name="count">How many boxes.</param>
    /// <param name="datas">The choice, or "NONE".</param>
    public void UseItem(string sign, int count, string datas) =>
        GameService.PostOnce<MsgBagItem>(ServerApi.SERVER_API_BAG_USE_ITEM, new() { ["sign"] = sign, ["count"] = count, ["datas"] = datas }, OnUsed,
            OnFailure.CatchUp(() => PullData(() => ClientEventManager.Instance.Update(ClientEventDef.BAG_USE_ITEM))));

    void OnUsed(MsgBagItem? stack)
    {
        if (stack is null) return;
        SyncBagItem([stack]);
        // The lookup cannot miss, because SyncBagItem has just stored this sign.
        ClientEventManager.Instance.Update(ClientEventDef.BAG_USE_ITEM, Id_2_Bag_Data_Dic[stack.sign]);
    }

    void _UpdateReddot() => Show_Reddot = GetDisplayItemDatas().Exists(x => x.Row!.IsReddotStageProperty());
}
