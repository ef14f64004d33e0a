using System;
using System.Collections;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The welcome gift: a ladder of packs, each on offer once the one before is bought.</summary>
[Buys(PayType.PAY_TYPE_NEWBIE_GIFT)]
public sealed class NewbieGiftManager : GameSingleton<NewbieGiftManager>, IGameSingleton, IBuyManager, IMainuiMenuGetTime
{
    const int LIMIT_DAY = 7, EXTARAL_DAY = 1;
    /// <summary>Seconds.</summary>
    const float CLOSING = 0.4f;

    readonly PurchaseGuard _guard = new();

    /// <summary>The last pack that was bought.</summary>
    public int Gift_Id { get; private set; }
    public bool Can_Buy_Newbie => !_guard.IsBusy();
    public int Max_Gift_Id { get; private set; } = int.MaxValue;
    public int Min_Gift_Id { get; private set; }

    /// <summary>The dialog was seen since the start.</summary>
    public bool Is_Reddot_Showed { get; set; }

    public bool Niewbie_Gift_Buy_Over => Gift_Id >= Max_Gift_Id;

    /// <summary>The lowest pack does not count: after it a lost fight still offers the next.</summary>
    public bool Has_Bought => Min_Gift_Id < Gift_Id;

    static int _all_day => LIMIT_DAY + EXTARAL_DAY;
    static int Limit_Time => User.Instance.Create_Time + _all_day * TimeUtil.DAY_SECOND;

    public void Initialize(MsgNewbieGiftLogin? msg)
    {
        Clear();
        if (msg?.gift_info is { } bought) (Gift_Id, Min_Gift_Id, Max_Gift_Id) = (bought.gift_id, msg.Min_Gift_Id, msg.Max_Gift_Id);
    }

    public void Clear()
    {
        (Gift_Id, Min_Gift_Id, Max_Gift_Id, Is_Reddot_Showed) = (0, 0, int.MaxValue, false);
        _guard.Clear();
    }

    public bool IsInLimitTime() => User.Instance.Create_Time < TimeUtil.Now && TimeUtil.Now < Limit_Time;

    public int GetTime() => TimeUtil.Now < User.Instance.Create_Time || Limit_Time < TimeUtil.Now ? -1 : Limit_Time - TimeUtil.Now;

    public void FetchNewbieGiftInfo(Action? callback) => GameService.ServerPost<MsgNewbieGiftResult>(
        ServerApi.SERVER_API_GIFT_GET_NEWBIE_INFO, new() { ["need_config"] = !GiftNewbieConfig.Manager.Is_Loaded }, reply =>
        {
            Gift_Id = reply.gift_info?.gift_id ?? Gift_Id;
            GiftNewbieConfig.Manager.UnpackConfigMap(reply.config_list);
            callback?.Invoke();
        });

    public void OpenUIDialog(bool need_request)
    {
        if (need_request) FetchNewbieGiftInfo(() => OpenUIDialog(false));
        else PopUpManager.Instance.LeadTo(NewbieGiftUIDialog.Instance);
    }

    /// <summary>The gift shows itself when its function opens, after the cheer for his level. Where the screen is taken then, also by what began during the request, its dot is enough.</summary>
    public void Greet(object? opened_function)
    {
        if (opened_function is FunctionType.NEWBIE_GIFT) CoroutineRunner.Instance?.StartRoutine(Greet());
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id)
    {
        if (!_guard.TryStart()) return false;
        ClientEventManager.Instance.Update(ClientEventDef.BUY_NEWBIE_START);
        return true;
    }

    public void OnBuySucc(MsgBuyResult result)
    {
        Gift_Id = Math.Max(Gift_Id, int.TryParse(result.param, out var bought) ? bought : 0);
        _guard.End();
        ClientEventManager.Instance.Update(ClientEventDef.BUY_NEWBIE_SUCC);
    }

    public void OnBuyFail(IapProductConfig config, string gift_id)
    {
        _guard.End();
        ClientEventManager.Instance.Update(ClientEventDef.BUY_NEWBIE_FAIL);
    }

    /// <summary>The sale that has brought the level closes its dialog first.</summary>
    IEnumerator Greet()
    {
        yield return Wait.Seconds(CLOSING);
        while (ScreenGate.Instance.IsHeld) yield return null;
        if (!ScreenGate.Instance.IsFree) yield break;
        FetchNewbieGiftInfo(() =>
        {
            if (ScreenGate.Instance.IsFree) OpenUIDialog(false);
        });
    }
}
