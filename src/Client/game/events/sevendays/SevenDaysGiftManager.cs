/*
 * Tracks which of the seven daily gifts are picked and how many days are open, and sends the picks
 * to the server. Unpack takes in each reply, stores the picked count on the machine and tells the
 * dialog to redraw. On entering the main scene that stored count decides whether the server is
 * asked at all. Greet and SevenDaysGiftNode together open the dialog unasked, through the
 * automatic pop-up queue.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A gift for each of the first seven days. Once all are taken, the server is asked no more.</summary>
public sealed class SevenDaysGiftManager : GameSingleton<SevenDaysGiftManager>, IGameSingleton, IEnterSceneAction
{
    public const int DAYS = 7;

    bool _is_initialize, _wants_to_greet;
    List<int> _already_pick_list = [];
    int _total_count;

    /// <summary>As this machine remembered it when the main scene was entered.</summary>
    public int All_Picked_Count { get; private set; }

    /// <summary>The gift opens by itself once, when it is new.</summary>
    public bool Has_Greeted { get; set; }

    public bool IsGreetingDue => _wants_to_greet && !Has_Greeted;

    static string SaveKey => User.Instance.Uid + "_SignIn_SevenDays";

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.SEVEN_DAYS_GIFT, 3, 0);

    public void SceneAction()
    {
        All_Picked_Count = EncryptLocalSave.GetInt(SaveKey, 0);
        // With all seven remembered no reply will come, so readiness is set here; otherwise
        // IsReady would stay false.
        if (All_Picked_Count == DAYS) _is_initialize = true;
        else PullSignInSevenDaysInfo(null);
    }

    public bool IsReady() => _is_initialize;

    public void PullSignInSevenDaysInfo(Action? action)
    {
        // The action is dropped, not run, when all gifts were remembered as picked; a caller can't
        // count on its callback.
        if (All_Picked_Count == DAYS) return;
        GameService.ServerPost<MsgUserSevenDaysGift>(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_PULL_INFO, null, reply =>
        {
            _is_initialize = true;
            Unpack(reply);
            action?.Invoke();
        });
    }

    public void PickGift(int day_id) => GameService.PostOnce<MsgUserSevenDaysGift>(ServerApi.SERVER_API_SEVEN_DAYS_GIFT_GET_AWARD, new() { ["day_id"] = day_id }, reply =>
    {
        // Unpack raises its own event first, so the dialog has redrawn the day as picked before
        // the award pops up.
        Unpack(reply);
        ClientEventManager.Instance.Update(ClientEventDef.SEVEN_DAYS_GIFT_PICK_SUCCESS, day_id);
    }, OnFailure.CatchUp(() => PullSignInSevenDaysInfo(null), ReasonId.SEVEN_DAYS_GIFT));

    /// <summary>What a tap on a day does.</summary>
    public void Tap(int day_id)
    {
        if (IsAlreadyPicked(day_id)) Prompt.AutoAlert(Lang.Get("SEVEN_DAYS_AWARD_ALREADY_PICKED"));
        else PickGift(day_id);
    }

    /// <summary>It comes with the first title, so it waits its turn behind that and its lesson.</summary>
    public void Greet(object? opened_function)
    {
        if (opened_function is not FunctionType.SEVEN_DAYS_GIFT) return;
        PullSignInSevenDaysInfo(() =>
        {
            _wants_to_greet = true;
            // Asked again after the reply, because the dialog may have greeted already in this
            // session.
            if (IsGreetingDue) AutoPopUpManager.Instance.CheckPopNode();
        });
    }

    public bool IsAlreadyPicked(int day_id) => _already_pick_list.Contains(day_id);

    /// <summary>
    /// A total of 3 opens days 1 to 3, whether picked or not.
    /// </summary>
    public bool CanBePicked(int day_id) => _total_count >= day_id;

    public bool MainPageRedDot() => All_Picked_Count != DAYS && _already_pick_list.Count < _total_count;

    /// <summary>
    /// Both tests are needed. When the stored count is 7 the list is never pulled and stays empty;
    /// when the last gift is picked in this session, All_Picked_Count still holds the older number.
    /// </summary>
    public bool IsAllGiftPicked() => All_Picked_Count == DAYS || _already_pick_list.Count >= DAYS;

    public void Clear() => (_is_initialize, _wants_to_greet, Has_Greeted, _already_pick_list, _total_count, All_Picked_Count) = (false, false, false, [], 1, 0);

    void Unpack(MsgUserSevenDaysGift msg)
    {
        (_already_pick_list, _total_count) = (Utils.SplitInt(msg.already_picked, '|'), msg.total_count);
        // All_Picked_Count is left alone here and takes up the new number at the next SceneAction.
        EncryptLocalSave.SetInt(SaveKey, _already_pick_list.Count);
        ClientEventManager.Instance.Update(ClientEventDef.SEVEN_DAYS_GIFT_PULL_INFO_SUCCESS);
    }
}

public sealed class SevenDaysGiftNode : PopupBase
{
    public override void Check() => Check(SevenDaysGiftManager.Instance.IsGreetingDue);

    public override void OnPop()
    {
        // Marked before the dialog is added, so IsGreetingDue is false from here on and the queue
        // won't open it twice.
        SevenDaysGiftManager.Instance.Has_Greeted = true;
        PopUpManager.Instance.AddPopUp(SevenDaysGiftUIDialog.Instance);
    }
}
