/*
 * Holds the state of the goddess and sends the player's steps to the server. An answer with her
 * full data goes through _UnpackGoddessData, which overwrites the state, sets the time of the next
 * pull and raises GODDESS_PROPERTY_CHANGE; the step then raises its own event, on which the
 * dialogs redraw. Skill steps change only the local entry they concern. CatchUp, given to each
 * step for its failure, pulls the data and works out from the differences which event to raise.
 * The IfCan methods combine this state with config rows and the player's money.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The goddess as the server reports her: first her chains, then ranks with their stars, and her skills.</summary>
public sealed class GoddessManager : GameSingleton<GoddessManager>, IGameSingleton, IEnterSceneAction
{
    /// <summary>From ten-thousandths to percents.</summary>
    public const float EXTRA_PROPERTY_MUL = 100;

    /// <summary>
    /// Key of the scheduled pull; _UnpackGoddessData sets it and Clear removes it.
    /// </summary>
    const string GODDESS_UNSEAL = "GODDESS_UNSEAL";

    /// <summary>
    /// Level by skill id. Being in here is what makes a skill unsealed, so a chained skill must not
    /// be added.
    /// </summary>
    readonly Dictionary<int, int> _skill_2_level_dic = [];
    readonly Dictionary<int, GoddessChapterTaskData> _id_2_godpower_task_data_dic = [];
    /// <summary>
    /// True once the server has answered a pull. Until then the IfCan checks for chain, rank and
    /// star answer false, and entering a scene pulls again.
    /// </summary>
    internal bool _initialize;

    /// <summary>Chains that have burst.</summary>
    public int Unseal_Progress { get; private set; }
    /// <summary>When the next one bursts; 0 while none is being worked.</summary>
    public int Unseal_Finish_Time { get; private set; }
    public GoddessGodhoodType Godhood { get; internal set; }
    /// <summary>Stars of this rank.</summary>
    public int GodPower { get; internal set; }
    /// <summary>The conditions of the next star hold.</summary>
    public bool Can_Upgrade_Power { get; private set; }
    /// <summary>0: none.</summary>
    public int Current_Use_Skill { get; private set; }
    public bool Is_Unsealed { get; private set; }
    /// <summary>A chain has burst, and the player has not seen it yet.</summary>
    public bool Show_Unseal_Effect { get; private set; }

    public bool Is_Awake => Godhood != GoddessGodhoodType.GODHOODTYPE_NONE;
    /// <summary>
    /// Rows count from 1, so with 2 chains burst this is row 3; null when there is no such row.
    /// </summary>
    public GoddessUnsealConfig? Next_Chain => GoddessUnsealConfig.Get(Unseal_Progress + 1);
    public GoddessGodhoodConfig? Rank => GoddessGodhoodConfig.Get((int)Godhood);
    public GoddessGodhoodConfig? Next_Rank => GoddessGodhoodConfig.Get((int)Godhood + 1);
    public GoddessActivePowerConfig? Star => GoddessActivePowerConfig.Manager.GetActiveConfigByGoodhoodAndPower(Godhood, GodPower);
    /// <summary>
    /// Looks within the present rank only; the way to a higher rank is Next_Rank.
    /// </summary>
    public GoddessActivePowerConfig? Next_Star => GoddessActivePowerConfig.Manager.GetActiveConfigByGoodhoodAndPower(Godhood, GodPower + 1);

    /// <summary>An awakening is the next step, whatever it costs.</summary>
    public bool Is_Ripe => (int)Godhood < GoddessGodhoodConfig.Manager.GetMaxGodhood() && (Is_Awake ? ArriveFullPower() : Is_Unsealed);

    public void Initialize() => this.RegisterEnterSceneAction(FunctionType.GODDESS, 3, 0);

    public void SceneAction()
    {
        if (!_initialize) PullData(null);
    }

    public bool IsReady() => _initialize;

    /// <summary>
    /// Each field that a message fills has to be reset here, or the next player to log in would
    /// start with the old values. The scheduled pull goes too, as it would otherwise still fire.
    /// </summary>
    public void Clear()
    {
        (Unseal_Progress, Unseal_Finish_Time, Godhood, GodPower, Current_Use_Skill) = (0, 0, GoddessGodhoodType.GODHOODTYPE_NONE, 0, 0);
        Can_Upgrade_Power = Is_Unsealed = Show_Unseal_Effect = _initialize = false;
        _skill_2_level_dic.Clear();
        _id_2_godpower_task_data_dic.Clear();
        Scheduler.Instance?.Remove(GODDESS_UNSEAL);
    }

    public void OpenUIDialog(bool pull_data)
    {
        // The second call, made from the answer, passes false, so it opens the screen instead of
        // pulling again.
        if (pull_data) PullData(() => OpenUIDialog(false));
        else GoddessDialogs.BringUp(GoddessUIDialog.Instance);
    }

    public void PullData(Action? success_callback) => GameService.ServerPost<MsgGoddess>(ServerApi.SERVER_API_GODDESS_PULL_DATA, null, msg =>
    {
        // Set before unpacking, because unpacking raises an event and listeners that ask the IfCan
        // methods would otherwise be told no.
        _initialize = true;
        _UnpackGoddessData(msg);
        success_callback?.Invoke();
    });

    public void UnsealGoddess() => GameService.PostOnce<MsgGoddess>(ServerApi.SERVER_API_GODDESS_UNSEAL, null, msg =>
    {
        if (_UnpackGoddessData(msg)) TADataSubmitUtils.SendGoddessUnseal(Unseal_Progress);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_UNSEAL_SUCCESS);
    }, OnFailure.CatchUp(CatchUp));

    public void AwakingGoddessGodhood() => GameService.PostOnce<MsgGoddess>(ServerApi.SERVER_API_GODDESS_AWAKING_GODDESSHOOD, null, msg =>
    {
        // Without a message the state is unchanged, so there is nothing to report or celebrate.
        if (!_UnpackGoddessData(msg)) return;
        TADataSubmitUtils.SendGoddessAwake((int)Godhood);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_AWAKING_GODDESS_SUCCESS);
    }, OnFailure.CatchUp(CatchUp));

    public void ActiveGoddessPower() => GameService.PostOnce<MsgGoddess>(ServerApi.SERVER_API_GODDESS_ACTIVE_GODPOWER, null, msg =>
    {
        if (!_UnpackGoddessData(msg)) return;
        TADataSubmitUtils.SendGoddessActive(GodPower);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_ACTIVE_GODDESS_POWER_SUCCESS);
    }, OnFailure.CatchUp(CatchUp));

    /// <summary>
    /// The event inside _OnPullGoddessGodpowerSuccess comes before the callback. An answer without
    /// a message skips the event but still runs the callback.
    /// </summary>
    public void PullGoddessGodpowerTask(Action? success_callback) =>
        GameService.ServerPost<MsgGoddessGodpowerTask>(ServerApi.SERVER_API_GODDESS_PULL_GODPOWER_TASK_DATA, null, msg =>
        {
            _OnPullGoddessGodpowerSuccess(msg);
            success_callback?.Invoke();
        });

    public void GoddessSkillUpgrade(int skill_id) =>
        GameService.PostOnce<MsgGoddessSkillUpgrade>(ServerApi.SERVER_API_GODDESS_SKILL_UPGRADE, new() { ["skill_id"] = skill_id }, _OnSkillUpgrade, OnFailure.CatchUp(CatchUp));

    public void GoddessChangeSkill(int skill_id, bool is_unwear) =>
        GameService.PostOnce(ServerApi.SERVER_API_GODDESS_CHANGE_SKILL, new() { ["skill_id"] = skill_id, ["unwear"] = is_unwear ? 1 : 0 }, () =>
        {
            // The answer carries no data, so the new choice is taken from the request: 0 after
            // taking a skill off, otherwise its id.
            Current_Use_Skill = is_unwear ? 0 : skill_id;
            ClientEventManager.Instance.Update(ClientEventDef.GODDESS_CHANGE_USE_SKILL);
        }, OnFailure.CatchUp(CatchUp));

    /// <summary>
    /// Stays true until the next goddess message overwrites it or Clear resets it.
    /// </summary>
    public void UserGoddessCanActivePower() => Can_Upgrade_Power = true;

    public void ResetShowUnsealEffect() => Show_Unseal_Effect = false;

    public GoddessChapterTaskData? GetGodpowerTaskData(int id) => _id_2_godpower_task_data_dic.GetValueOrDefault(id);

    public bool IfUnsealSkill(int skill_id) => _skill_2_level_dic.ContainsKey(skill_id);

    /// <summary>1 for a skill that is still chained.</summary>
    public int GetSkillLevel(int skill_id) => _skill_2_level_dic.GetValueOrDefault(skill_id, 1);

    public GoddessSkillLevelConfig? GetSkillRow(int skill_id) => GoddessSkillLevelConfig.Manager.GetSkillLevelConfig(skill_id, GetSkillLevel(skill_id));

    public bool IsWearSkill(int skill_id) => skill_id == Current_Use_Skill;

    public bool IsSkillAtTop(int skill_id) => GetSkillLevel(skill_id) >= GoddessSkillUpgradeConfig.Manager.GetMaxSkillLevel();

    /// <summary>
    /// Counts against the present rank's maximum, so the answer can turn false again after an
    /// awakening.
    /// </summary>
    public bool ArriveFullPower() => GodPower >= GoddessActivePowerConfig.Manager.GetGodhoodMaxPowerStar(Godhood);

    /// <summary>
    /// Rank outweighs stars. For a requirement of rank 2 with 3 stars, rank 3 with 0 stars passes
    /// and rank 2 with 2 stars does not.
    /// </summary>
    public bool HasRankFor(GoddessSkillUpgradeConfig upgrade) =>
        (int)Godhood > upgrade.require_godhood || ((int)Godhood == upgrade.require_godhood && GodPower >= upgrade.require_godhood_power);

    /// <summary>
    /// A finish time of 0 passes the time check, while one still ahead blocks it, so only one chain
    /// is worked at a time. The chain's chapter must be passed and its stones at hand.
    /// </summary>
    public bool IfCanUnseal() =>
        _initialize && !Is_Unsealed && Unseal_Finish_Time < TimeUtil.Now && Next_Chain is { } chain
        && GoddessChapterManager.Instance.IsChapterPass(chain.require_pass_chapter) && Holds(MoneyType.GoddessFlyStone, chain.consume_stone_count);

    public bool IfCanAwaking() => _initialize && Is_Ripe && Next_Rank is { } rank && Holds(MoneyType.GoddessGodhoodFragment, rank.consume_fragment_count);

    public bool IfCanActivePower() =>
        _initialize && Is_Awake && Can_Upgrade_Power && !ArriveFullPower() && Next_Star is { } star && Holds(MoneyType.GoddessFlyStone, star.consume_fly_stone);

    /// <summary>
    /// The upgrade row is that of the level to be reached: a skill at level 4 needs row 5. Without
    /// such a row the skill cannot grow.
    /// </summary>
    public bool IfSkillCanUpgrade(int skill_id) =>
        IfUnsealSkill(skill_id) && GoddessSkillUpgradeConfig.Get(GetSkillLevel(skill_id) + 1) is { } upgrade
        && HasRankFor(upgrade) && Holds(MoneyType.GoddessGodhoodFragment, upgrade.consume_fragment_count);

    /// <summary>Skills that can grow light their own pictures only.</summary>
    public bool ShowRedDot() => IfCanUnseal() || Show_Unseal_Effect || IfCanAwaking() || IfCanActivePower() || GoddessChapterManager.Instance.ShowRedDot();

    /// <summary>False without a message.</summary>
    internal bool _UnpackGoddessData(MsgGoddess? msg)
    {
        if (msg is null) return false;
        (Unseal_Progress, Unseal_Finish_Time, Is_Unsealed) = (msg.unseal_progress, msg.unseal_finish_time, msg.is_unsealed != 0);
        (Godhood, GodPower, Can_Upgrade_Power) = ((GoddessGodhoodType)msg.godhood, msg.god_power, msg.can_upgrade_power != 0);
        Current_Use_Skill = msg.current_use_skill;
        // Added to the flag rather than assigned, so a later message without it does not wipe out
        // a burst the player has still to see. ResetShowUnsealEffect takes it back once the burst
        // is played.
        Show_Unseal_Effect |= msg.is_unseal_finish != 0;
        UnpackSkills(msg.god_skills_data);
        // Passes the finish time of the chain being worked, or 0 once she is unsealed, so that the
        // burst is learned from the server and not assumed by the local clock.
        GameService.InsistAt(GODDESS_UNSEAL, Is_Unsealed ? 0 : Unseal_Finish_Time, () => PullData(null));
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_PROPERTY_CHANGE);
        return true;
    }

    /// <summary>A step that counted although its answer was lost is celebrated now.</summary>
    void CatchUp()
    {
        // Taken before the pull, because the answer overwrites these fields. The sum of levels
        // moves both when a skill grows and when a new one is unsealed.
        var (rank, stars, due, levels) = (Godhood, GodPower, Unseal_Finish_Time, _skill_2_level_dic.Values.Sum());
        // The first difference wins, and rank is asked before stars because an awakening can
        // change both: rank 1 with 5 stars turning into rank 2 with 0 is told as an awakening, not
        // as a star.
        PullData(() => ClientEventManager.Instance.Update(
            Godhood != rank ? ClientEventDef.GODDESS_AWAKING_GODDESS_SUCCESS
            : GodPower != stars ? ClientEventDef.GODDESS_ACTIVE_GODDESS_POWER_SUCCESS
            : Unseal_Finish_Time != due ? ClientEventDef.GODDESS_UNSEAL_SUCCESS
            : _skill_2_level_dic.Values.Sum() != levels ? ClientEventDef.GODDESS_SKILL_LEVEL_UP
            : ClientEventDef.GODDESS_CHANGE_USE_SKILL));
    }

    static bool Holds(MoneyType money, int count) => UserMoneyManager.Instance.IsEnough(money, count);

    /// <summary>
    /// Reads id#level pieces parted by bars: 3#2|5#1 gives skill 3 level 2 and skill 5 level 1.
    /// Pieces without two whole numbers are skipped, further fields are ignored, and of a repeated
    /// id the last one counts.
    /// </summary>
    void UnpackSkills(string skills)
    {
        _skill_2_level_dic.Clear();
        foreach (var piece in skills.Split('|'))
            if (piece.Split('#') is [var first, var second, ..] && Read(first, out var id) && Read(second, out var level)) _skill_2_level_dic[id] = level;

        static bool Read(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
    }

    void _OnSkillUpgrade(MsgGoddessSkillUpgrade? msg)
    {
        if (msg is null) return;
        // A skill that is still chained is not entered, since an entry would make it count as
        // unsealed.
        if (IfUnsealSkill(msg.skill_id)) _skill_2_level_dic[msg.skill_id] = msg.skill_level;
        TADataSubmitUtils.SendGoddessSkillLevelUp(msg.skill_id, msg.skill_level);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_SKILL_LEVEL_UP);
    }

    void _OnPullGoddessGodpowerSuccess(MsgGoddessGodpowerTask? msg)
    {
        if (msg is null) return;
        // The check that follows also asks for at least one task, so an empty set is not taken for
        // finished conditions.
        GoddessChapterTaskData.Unpack(msg.datas, _id_2_godpower_task_data_dic);
        // the push that says so may have been missed
        Can_Upgrade_Power |= _id_2_godpower_task_data_dic.Count > 0 && GoddessChapterTaskData.AreFinished(_id_2_godpower_task_data_dic);
        ClientEventManager.Instance.Update(ClientEventDef.GODDESS_PULL_GODPOWER_TASKS_DATA_SUCCESS);
    }
}
