/*
 * Holds the player's wings state and sends the requests that change it. Each reply carries the
 * whole state and goes through Take, which overwrites what is known and then raises events for the
 * dialogs to redraw. Initialize must run first with the login data; it clears the old state.
 * Failed requests are handed Refresh, which pulls the state again because the server may have
 * acted although its reply was lost.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The hero's wings as the server last told them: one rank and level, and the pairs that he owns.</summary>
public sealed class UserWingsManager : GameSingleton<UserWingsManager>, IGameSingleton
{
    /// <summary>What <see cref="ClientEventDef.WINGS_ATTRIBUTE_UPDATE"/> carries.</summary>
    public const string LEVEL = "level", STAGE = "stage";

    /// <summary>
    /// Its count also picks the next price: with two pairs owned, Next_Price reads row 2 of
    /// WingsCostConfig, and it is null when there is no such row.
    /// </summary>
    readonly List<GameProperty> _unlocked_wings_list = [];

    public int Level { get; private set; }
    public int Stage { get; private set; }

    /// <summary>Wings are named by the resistance that they raise. NONE: without wings.</summary>
    public GameProperty Now_Equipped { get; internal set; }
    public bool Is_Initialized { get; private set; }

    /// <summary>Diamonds for any pair that he lacks.</summary>
    public int? Next_Price => WingsCostConfig.Get(_unlocked_wings_list.Count)?.diamond_cost;

    static WingsAdvanceConfigManager Steps => WingsAdvanceConfigManager.Instance;

    public void Initialize(MsgUserWings? msg_user_wings)
    {
        // Cleared first, so that a null message leaves an empty state and nothing of an earlier
        // one. It still counts as initialized.
        Clear();
        UnpackWingsMessage(msg_user_wings);
        Is_Initialized = true;
    }

    public void Clear()
    {
        _unlocked_wings_list.Clear();
        (Level, Stage, Now_Equipped, Is_Initialized) = (0, 0, GameProperty.NONE, false);
    }

    public void UnpackWingsMessage(MsgUserWings? msg)
    {
        // A null reply keeps the known state.
        if (msg is null) return;
        _InitUnlockedList(msg.unlocked_wings);
        (Stage, Level, Now_Equipped) = (msg.stage, msg.level, (GameProperty)msg.now_equipped);
    }

    /// <summary>
    /// This is the live list, not a copy. A caller that changes it changes ownership and the next
    /// price.
    /// </summary>
    public List<GameProperty> GetUnlockedWingsList() => _unlocked_wings_list;

    public bool WingsAlreadyUnlocked(GameProperty type) => _unlocked_wings_list.Contains(type);

    public bool IsMaxStage() => Stage >= Steps.GetWingsMaxStage();

    public bool IsLastLevelInThisStage() => Level == Steps.GetStageLastLevel(Stage);

    public WingsAdvanceConfig? GetCurrentWingsConfig() => Steps.GetWingsAdvanceConfig(Stage, Level);

    public WingsAdvanceConfig? GetWinAdvanceConfig() => GetCurrentWingsConfig();

    /// <summary>
    /// Both costs of the current row must be covered, whichever kind of step comes next. The red
    /// dot asks this too.
    /// </summary>
    public bool CanWingsGetPromoted() => FuncUnlockManager.Instance.IsOpen(FunctionType.WINGS) && !IsMaxStage() && GetCurrentWingsConfig() is { } row
        && UserMoneyManager.Instance.IsEnough(MoneyType.Dust, row.cost_dust) && UserMoneyManager.Instance.IsEnough(MoneyType.Feature, row.cost_feature);

    public void OpenSwitchWingUIDialog()
    {
        if (FuncUnlockManager.Instance.IsOpen(FunctionType.WINGS)) PopUpManager.Instance.AddPopUp(WingsSwitchUIDialog.Instance);
        else Prompt.AutoAlert(FuncUnlockManager.Instance.GetFunctionOpenCondition(FunctionType.WINGS));
    }

    public void PullData(Action? success_callback) => GameService.ServerPost<MsgUserWings?>(ServerApi.SERVER_API_WINGS_PULL_DATA, null, reply =>
    {
        // Nothing was asked for here, so events go out only for what has really changed. The
        // callback runs after the new state is in place.
        Take(reply, null, null);
        success_callback?.Invoke();
    });

    public void WingsLevelUp() => GameService.PostOnce<MsgUserWings?>(ServerApi.SERVER_API_WINGS_LEVEL_UP, null, _LevelUpSuccess, OnFailure.CatchUp(Refresh));

    public void WingsStageUp() => GameService.PostOnce<MsgUserWings?>(ServerApi.SERVER_API_WINGS_STAGE_UP, null, _StageUpSuccess, OnFailure.CatchUp(Refresh));

    public void UnlockWings(int wings_type) =>
        GameService.PostOnce<MsgUserWings?>(ServerApi.SERVER_API_WINGS_BUY, new() { ["wings_type"] = wings_type }, reply =>
        {
            _BuyWingsSuccess(reply);
            TADataSubmitUtils.SendBuyWings(wings_type);
        }, OnFailure.CatchUp(Refresh));

    public void ChangeWings(int wings_type) =>
        GameService.PostOnce<MsgUserWings?>(ServerApi.SERVER_API_WINGS_CHANGE, new() { ["wings_type"] = wings_type }, _ChangeWingsSuccess, OnFailure.CatchUp(Refresh));

    void Refresh() => PullData(null);

    void _LevelUpSuccess(MsgUserWings? reply)
    {
        // Must come before the report, which sends the level just taken over.
        Take(reply, LEVEL, null);
        TADataSubmitUtils.SendWingsLevelUp(Level);
    }

    void _StageUpSuccess(MsgUserWings? reply)
    {
        Take(reply, STAGE, null);
        TADataSubmitUtils.SendWingsRankUp(Stage);
    }

    void _BuyWingsSuccess(MsgUserWings? reply) => Take(reply, null, ClientEventDef.WINGS_UNLOCK);

    void _ChangeWingsSuccess(MsgUserWings? reply) => Take(reply, null, ClientEventDef.WINGS_TYPE_CHANGE);

    /// <summary>Tells what was asked for, and also what only this reply reveals because an earlier one was lost.</summary>
    /// <param name="reply">The whole state.</param>
    /// <param name="step">The kind of step that was asked for, if any.</param>
    /// <param name="pair_event">The event of the change of pairs that was asked for, if any.</param>
    void Take(MsgUserWings? reply, string? step, string? pair_event)
    {
        // Remembered before unpacking overwrites it. If level 5 is known and the reply to a change
        // of wings says 6, the attribute event goes out as well, with a null step, so that the
        // dialogs redraw without celebrating.
        var (known_step, known_pair) = ((Stage, Level), Now_Equipped);
        UnpackWingsMessage(reply);
        if (step is not null || (Stage, Level) != known_step) ClientEventManager.Instance.Update(ClientEventDef.WINGS_ATTRIBUTE_UPDATE, step);
        // At most one pair event is sent: a purchase that also changes the worn pair raises only
        // WINGS_UNLOCK.
        if (pair_event is not null || Now_Equipped != known_pair) ClientEventManager.Instance.Update(pair_event ?? ClientEventDef.WINGS_TYPE_CHANGE);
    }

    void _InitUnlockedList(string? names)
    {
        // Names are joined by '#'. TryParse also accepts bare numbers, hence the IsDefined check;
        // empty, unknown and repeated names are skipped, as a repeat would raise the count behind
        // the price.
        _unlocked_wings_list.Clear();
        foreach (var name in (names ?? "").Split('#'))
            if (Enum.TryParse<GameProperty>(name, out var type) && Enum.IsDefined(type) && !WingsAlreadyUnlocked(type)) _unlocked_wings_list.Add(type);
    }
}
