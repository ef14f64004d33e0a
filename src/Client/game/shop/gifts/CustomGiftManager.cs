/*
 * Keeps the list of timed gift offers that the server makes to the player and runs their purchase.
 * Offers arrive by the login check, by a server push or with a refused buy check, and each way
 * ends in Unpack, which replaces the list, sets one timer for its end and raises
 * CUSTOM_GIFT_UPDATE. A purchase goes from BuyGift through the server check to BuyManager, whose
 * outcome comes back through the OnBuy methods. A trigger id above 0 makes CustomGiftNode pop the
 * dialog up once.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>Gift packs that the server offers to this player, each for a while.</summary>
[Buys(PayType.PAY_TYPE_CUSTOM_GIFT)]
public sealed class CustomGiftManager : GameSingleton<CustomGiftManager>, IGameSingleton, IEnterSceneAction, IMainuiMenuGetTime, IBuyManager
{
    public const string CUSTOM_GIFT_END_TIME = "CUSTOM_GIFT_END_TIME";

    readonly PurchaseGuard _buying_gifts = new();
    /// <summary>
    /// Set by the first login reply and cleared by Clear, so an empty list before it can be told
    /// from a server that offers nothing.
    /// </summary>
    bool _initialized;

    /// <summary>In the server's order. One that has ended stays until the latest has.</summary>
    public List<CustomGiftConfig> Config_List { get; } = [];

    /// <summary>Above 0 while an offer waits to be shown.</summary>
    public long Trigger_id { get; internal set; }

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.NONE, 3, 0);

    public void Clear()
    {
        Scheduler.Instance?.Remove(CUSTOM_GIFT_END_TIME);
        (_initialized, Trigger_id) = (false, 0);
        Config_List.Clear();
        _buying_gifts.Clear();
    }

    public void SceneAction() => GameService.ServerPost<MsgCustomGiftTrigger>(ServerApi.SERVER_API_CUSTOM_GIFT_LOGIN_CHECK, null, OnLoginCheck);

    public bool IsReady() => _initialized;

    public bool IsShow() => Config_List.Count > 0;

    /// <summary>
    /// Seconds left for the last offer in the list, the one the dialog opens on by default, or 0
    /// with no offers.
    /// </summary>
    public int GetTime() => IsShow() ? Config_List[^1].End_Time - TimeUtil.Now : 0;

    public void ResetTriggerId() => Trigger_id = 0;

    public bool IsBuying(long gift_id) => _buying_gifts.IsBusy($"{gift_id}");

    public void OnTrigger(MsgCustomGiftTrigger? message)
    {
        if (message is null) return;
        Trigger_id = message.trigger_id;
        Unpack(message.config);
    }

    /// <summary>The till opens only for an offer that the server still makes.</summary>
    public void BuyGift(CustomGiftConfig config) =>
        GameService.PostOnce<MsgCustomGiftBuyCheck>(ServerApi.SERVER_API_CUSTOM_GIFT_BUY_CHECK, new() { ["gift_id"] = config.Gift_Id }, reply =>
        {
            if (reply.can_buy)
            {
                BuyManager.Instance.buy(config.Iap_Id, false, config.Gift_Id);
                return;
            }
            Prompt.AutoAlert(Lang.Get("SpecialGiftNotExist"));
            Unpack(reply.config);
        });

    public bool OnBuyStart(IapProductConfig config, string gift_id)
    {
        var id = IdOf(gift_id);
        // The key is built from the parsed number, as in IsBuying, so both agree even if the text
        // is written differently: "007" and 7 both give "7". A second start for the same gift
        // returns false and raises no event.
        if (!_buying_gifts.TryStart($"{id}")) return false;
        ClientEventManager.Instance.Update(ClientEventDef.CUSTOM_GIFT_BUY_STATE_CHANGE, id);
        return true;
    }

    public void OnBuySucc(MsgBuyResult result)
    {
        var id = IdOf(result.param);
        // The gift is freed before the update is raised, because listeners redraw at once and ask
        // IsBuying. The update redraws the whole dialog, so no separate buy state event is needed
        // here.
        _buying_gifts.End($"{id}");
        if (Config_List.Find(x => x.Gift_Id == id) is { } bought) Config_List.Remove(bought);
        TellChange();
    }

    public void OnBuyFail(IapProductConfig config, string gift_id)
    {
        var id = IdOf(gift_id);
        _buying_gifts.End($"{id}");
        ClientEventManager.Instance.Update(ClientEventDef.CUSTOM_GIFT_BUY_STATE_CHANGE, id);
    }

    /// <summary>
    /// Text that is no number becomes 0.
    /// </summary>
    static long IdOf(string text) => long.TryParse(text, out var id) ? id : 0;

    static void TellChange() => ClientEventManager.Instance.Update(ClientEventDef.CUSTOM_GIFT_UPDATE);

    void OnLoginCheck(MsgCustomGiftTrigger reply)
    {
        _initialized = true;
        // A reply without a trigger leaves alone an id that a push may have set before it;
        // OnTrigger, in contrast, takes over whatever id it gets.
        if (reply.trigger_id > 0) Trigger_id = reply.trigger_id;
        Unpack(reply.config);
    }

    void Unpack(MsgCustomGifts? offers)
    {
        // Null offers empty the list as well, and listeners are still told.
        Config_List.Clear();
        if (offers is not null)
        {
            Config_List.AddRange(offers.custom_gifts.Select(x => new CustomGiftConfig(x)));
            SetEndTimer();
        }
        TellChange();
    }

    void SetEndTimer()
    {
        Scheduler.Instance?.Remove(CUSTOM_GIFT_END_TIME);
        while (Config_List is [.., { Has_Ended: true }]) Config_List.RemoveAt(Config_List.Count - 1);
        // One timer serves the whole list and is set for the latest end. With ends at 100 and 160
        // and the time at 90, the delay is 160 - 90 + 1 = 71, so DropEnded runs at 161, when
        // Has_Ended is true for both. An empty list gets no timer.
        if (IsShow()) Scheduler.Instance?.RegisterOnce(CUSTOM_GIFT_END_TIME, DropEnded, Config_List.Max(x => x.End_Time) - TimeUtil.Now + 1);
    }

    void DropEnded()
    {
        // Ended offers must go before SetEndTimer looks for the latest end among those that are
        // left.
        Config_List.RemoveAll(x => x.Has_Ended);
        SetEndTimer();
        TellChange();
    }
}

namespace Corvel
{
    public sealed class CustomGiftNode : PopupBase
    {
        public override void Check() => Check(CustomGiftManager.Instance.Trigger_id > 0 && CustomGiftManager.Instance.IsShow());

        public override void OnPop()
        {
            PopUpManager.Instance.AddPopUp(CustomGiftUIDialog.Instance);
            // Reset once the dialog is queued, or the next Check would pass again for the same
            // trigger.
            CustomGiftManager.Instance.ResetTriggerId();
        }

        /// <summary>Greets the player on any page.</summary>
        public override bool CanPop() => ScreenGate.Instance.IsFree;
    }
}
