/*
 * Draws the current stage and starts its fight. A tap on challenge only sends the request: the
 * result arrives as ADVENTURE_FIGHT_RESULT, on which OnFought redraws the dialog and lays the
 * replay over it. Draw reads everything from AdventureManager and the configs, so it can be run at
 * any time, and it is, after showing, resuming, a fight and a claimed chapter reward.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The next stage: who waits there, what there is to win, and the way into the fight.</summary>
public sealed partial class AdventureChallengeUIDialog : AdventureChallengeUIDialogGen
{
    /// <summary>
    /// The cells now on screen, kept so that they can be given back or filled again.
    /// </summary>
    readonly List<CommonItemUITpl> _common_item_list = [];
    readonly List<AdventureRewardItemUITpl> _chpter_item_list = [];
    AdventureChallengeAvatar? _challenge_avatar;
    StageOutlook _outlook = null!;

    static AdventureManager Adventure => AdventureManager.Instance;
    /// <summary>
    /// Looked up at each use, so it follows Cur_Adventure. Null when that has no config.
    /// </summary>
    static AdventureConfig? Stage => AdventureConfig.Get(Adventure.Cur_Adventure);

    protected override void OnAwake()
    {
        base.OnAwake();
        _outlook = Get<StageOutlook>()!;
        // These three listen from OnAwake for as long as the dialog lives, not just while it is
        // shown.
        ListenWhileAlive(ClientEventDef.ADVENTURE_FIGHT_RESULT, x => OnFought((MsgAdventureFightResult)x!));
        ListenWhileAlive(ClientEventDef.ADVENTURE_AFK_REWARD_CHECK, _ => PopUpManager.Instance.AddPopUp(AdventureAFKRewardUIDialog.Instance));
        ListenWhileAlive(ClientEventDef.ADVENTURE_GET_CHAPTER_REWARD, _ => Draw());
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        Draw();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_item_list);
    }

    /// <summary>The basket may have been emptied, or other wings put on: the server knows what they are worth.</summary>
    protected override void _OnResume() => Adventure.GetAdventureInfo(() =>
    {
        // The answer may come after the dialog was closed.
        if (IsShow()) Draw();
    });

    protected override void EachFrame()
    {
        if (IsShow()) _challenge_avatar?.Advance();
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        Adventure.AdventureFight();
    }

    protected override void _OnClickButton_afk_reward()
    {
        PlayClick();
        // Before the first win nothing gathers in the basket, so a notice takes the place of the
        // dialog.
        if (Adventure.Is_At_First_Stage) Prompt.AutoAlert(Lang.Get("ADVENTURE_AFK_NOT_VALID"));
        else PopUpManager.Instance.AddPopUp(AdventureAFKRewardUIDialog.Instance);
    }

    protected override void _OnClickButton_switch_wings()
    {
        PlayClick();
        UserWingsManager.Instance.OpenSwitchWingUIDialog();
    }

    protected override void _OnClickButton_detail()
    {
        // Stands before the click sound, so a tap without a monster to show stays silent.
        if (Stage?.GetMonsterConfig() is not { } monster) return;
        PlayClick();
        PopUpManager.Instance.AddPopUp(AdventureMonsterPropertyDetailUIDialog.Instance, monster);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(AdventureHelpInfoUIDialog.Instance);
    }

    /// <summary>The answer says which stage was fought: after a lost answer the server is one ahead of what the dialog showed.</summary>
    void OnFought(MsgAdventureFightResult result)
    {
        // Comes first, so the dialog under the replay already shows the stage that is next.
        // Without a report it is all that happens.
        Draw();
        if (result.msg_fight_report is not { } report) return;
        // A win has already moved Cur_Adventure on, so the stage just fought is Last_Adventure.
        // After a defeat it is still the current one. Title, land and reward of the replay all
        // hang on this choice.
        var fought = AdventureConfig.Get(report.result == FightResult.WIN ? Adventure.Last_Adventure : Adventure.Cur_Adventure);
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam
        {
            Title = fought?.name ?? "", Chapter = AdventureChapterConfig.Get(fought?.chapter_id ?? 0), Report = report, Reward = fought?.Reward_List,
        });
    }

    void Draw()
    {
        var is_all_passed = Adventure.AlreadyPassedAllAdventure();
        c_button_challenge.GameObject.SetActiveIfNeeded(!is_all_passed);
        c_panel_all_passed.GameObject.SetActiveIfNeeded(is_all_passed);
        DrawChapterReward();
        // The fight button, the panel for all stages passed and the chapter reward are drawn
        // before this, so they are right even when the current stage has no config.
        if (Stage is not { } stage) return;
        // the first fight in a new land opens like any other
        if (AdventureChapterConfig.Get(stage.chapter_id) is { } chapter && LoadAsset<GameObject>(chapter.Scene_Path) is { } scene) PicturesAhead.Prepare(scene);
        c_text_adventure_title.Text = Lang.Get("ADVENTURE_GROUND_NAME", "{param}", stage.name);
        AwardGrid.Fill(c_panel_reward, _common_item_list, stage.Reward_List);
        if (stage.GetMonsterConfig() is { } monster) DrawMonster(monster);
    }

    void DrawMonster(AdventureMonsterConfig monster)
    {
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(FightPowerUtil.CalcFightPower(monster), 2, false);
        _outlook.Show(monster);
        // Power and outlook are already drawn here; a monster without an avatar config only leaves
        // the figure as it was.
        if (AvatarConfig.Get(monster.monster_avatar) is not { } avatar) return;
        // Made at the first monster and used again for later ones. UpdateAvatar then loads a model
        // only if the template differs.
        _challenge_avatar ??= new(c_avatar_root, avatar);
        _challenge_avatar.UpdateAvatar(c_avatar_root, avatar);
    }

    /// <summary>
    /// Shows what the chapter in Reward_Chapter gives. If that has no config, the text says claimed
    /// and no cells are drawn.
    /// </summary>
    void DrawChapterReward()
    {
        var chapter = AdventureChapterConfig.Get(Adventure.Reward_Chapter);
        c_text_condition.Text = chapter is null ? Lang.Get("UI_CLAIMED") : Lang.Get("ADVENTURE_REWARD_CONDITION", "{param}", chapter.name);
        // The old cells go back to the pool first, or each redraw would add to them.
        AdventureRewardItemUITplPool.Instance.Despawn(_chpter_item_list);
        foreach (var thing in chapter?.Reward_List ?? [])
        {
            // If the pool gives no cell, the rest of the rewards are left out.
            if (AdventureRewardItemUITplPool.Instance.Spawn(c_panel_chapter_reward) is not { } cell) return;
            // A cell from the pool may stand anywhere among its siblings; moving each to the end
            // keeps them in the order of Reward_List.
            cell.Transform.ToLast();
            // The count is read before the cell is added, so from an empty list the names run
            // ChatperReward0, ChatperReward1 and so on.
            cell.GameObject.Name = "ChatperReward" + _chpter_item_list.Count;
            cell.UpdateView(thing);
            _chpter_item_list.Add(cell);
        }
    }
}
