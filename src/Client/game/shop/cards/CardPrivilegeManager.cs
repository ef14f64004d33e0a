/*
 * Keeps the remaining days and daily reward flags of the month and the year card, and runs their
 * claims and purchases. Server records come in through the Mirror, by pull or sync, and Unpack
 * spreads them over four properties that the dialogs and red dots read. One purchase guard serves
 * both cards: OnBuyStart takes it, and OnBuySucc, OnBuyFail or Clear lets it go.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The month and the year card. The server counts the days; this is what it last said.</summary>
[Buys(PayType.PAY_TYPE_MONTHLY_CARD)]
public sealed class CardPrivilegeManager : GameSingleton<CardPrivilegeManager>, IGameSingleton, IEnterSceneAction, IBuyManager
{
    readonly PurchaseGuard _guard = new();

    /// <summary>
    /// Built on first use, because a field initializer could not pass the instance method Unpack.
    /// </summary>
    Mirror<MsgUserCardPrivilegeInfoV104> Record => field ??= new(ServerApi.SERVER_API_CARD_PRIVILEGE_PULL_DATA_V104, ClientEventDef.YEAR_CARD_CHARGE, Unpack);

    public bool Can_Get_Month_Card_Reward { get; set; }
    public bool Can_Get_Year_Card_Reward { get; set; }
    public int Year_Card_Remain_Day { get; set; }
    public int Month_Card_Remain_Day { get; set; }

    /// <summary>The dialog has been asked for in this run.</summary>
    public bool Once_Showed_Tips_Reddot { get; set; }

    /// <summary>Whatever is not the month card is the year card.</summary>
    public static CardPrivilegeConfig? RowOf(bool is_month) => CardPrivilegeConfig.Get((int)(is_month ? CardPrivilegeType.MONTH_CARD : CardPrivilegeType.YEAR_CARD));

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.MONTH_CARD, 5, 0);
        Record.RenewDaily();
    }

    public void SceneAction() => PullData(null);

    public bool IsReady() => Record.Is_Known;

    public bool IsYearCard() => Year_Card_Remain_Day > 0;

    public bool IsMonthCard() => Month_Card_Remain_Day > 0;

    /// <summary>
    /// The flag counts only while days remain, so a lapsed card offers no claim.
    /// </summary>
    public bool CanClaimMonthEverydayReward() => IsMonthCard() && Can_Get_Month_Card_Reward;

    public bool CanClaimYearEverydayReward() => IsYearCard() && Can_Get_Year_Card_Reward;

    public int GetYearCardRemainDay() => int.Max(0, Year_Card_Remain_Day);

    public int GetMonthCardRemainDay() => Month_Card_Remain_Day;

    public void PullData(Action? success_callback) => Record.Pull(success_callback);

    public void GetEverydayReward(bool is_month) => Record.Ask(ServerApi.SERVER_API_CARD_PRIVILEGE_GET_EVERYDAY_REWARD_V104, new() { ["is_month"] = is_month ? 1 : 0 }, () =>
    {
        // The popup lists the rewards from the config row, not from the server's answer; without a
        // row the event below still goes out.
        if (RowOf(is_month) is { } row) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, row.Everyday_Rewards);
        ClientEventManager.Instance.Update(ClientEventDef.CARD_PRIVILEGE_GET_REWARD, is_month);
    }, is_month ? ReasonId.CARD_PRIVILEGE_MONTH_EVERYDAY_REWARD : ReasonId.CARD_PRIVILEGE_YEAR_EVERYDAY_REWARD);

    public void SyncData(List<MsgUserCardPrivilegeInfoV104> msg_list)
    {
        if (msg_list is [var first, ..]) Record.Take(first);
    }

    public void OpenDialog(bool pull_data)
    {
        // Set before the pull, so the invitation dot goes out whether or not the pull succeeds.
        Once_Showed_Tips_Reddot = true;
        if (pull_data) PullData(Pop);
        else Pop();

        static void Pop() => PopUpManager.Instance.LeadTo(CardPrivilegeUIDialog.Instance);
    }

    public bool OnBuyStart(IapProductConfig config, string gift_id) => _guard.TryStart();

    public void OnBuyFail(IapProductConfig config, string gift_id) => _guard.End();

    public void OnBuySucc(MsgBuyResult result)
    {
        _guard.End();
        // The result names the card type as text. With a number, the unlock popup waits for the
        // pull and gets the type as its parameter; with other text nothing follows but the end of
        // the guard.
        if (int.TryParse(result.param, out var type)) PullData(() =>
        {
            PopUpManager.Instance.AddPopUp(CardPrivilegeUnlockUIDialog.Instance, type);
            ClientEventManager.Instance.Update(ClientEventDef.CARD_PRIVILEGE_CHARGE, type == (int)CardPrivilegeType.MONTH_CARD);
        });
    }

    public void Clear()
    {
        // An empty message sets both day counts to 0 and both flags to false.
        Unpack(new());
        _guard.Clear();
        Once_Showed_Tips_Reddot = false;
        Record.Forget();
    }

    void Unpack(MsgUserCardPrivilegeInfoV104 msg)
    {
        (Month_Card_Remain_Day, Can_Get_Month_Card_Reward) = (msg.month_card_remain_day, msg.can_get_month_card_reward != 0);
        (Year_Card_Remain_Day, Can_Get_Year_Card_Reward) = (msg.year_card_remain_day, msg.can_get_year_card_reward != 0);
    }
}
