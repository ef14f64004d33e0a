/*
 * Shows one level of a burrow and turns clicks into requests to DayAdventureManager, whose events
 * bring the answers back here. OnShowDialog fixes _type; _current_id is the deepest level that may
 * be fought and _select_level_id the one on display. _UpdateView draws the whole level and ends in
 * _UpdateAdventureView, which draws just the buttons and counts and also serves alone when only
 * the tries have changed. When neither tries nor a video are left, the dialog closes.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The levels of one burrow, one at a time: fight the deepest, or sweep one that is won. Takes the id of the burrow.</summary>
public sealed partial class DayAdventureChallengeUIDialog : DayAdventureChallengeUIDialogGen
{
    readonly List<CommonItemUITpl> _rewards_views = [];
    int _type, _current_id, _select_level_id;

    static DayAdventureManager Burrows => DayAdventureManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.DAY_ADVENTURE_FIGHT_RESULT, _OnGetFightResult);
        ListenWhileShown(ClientEventDef.DAY_ADVENTURE_SWEEP, _OnSweepSucc);
        ListenWhileShown(ClientEventDef.DAY_ADVENTURE_AD_ADD_TIMES, _OnAddTimesSucc);
        ListenWhileShown(ClientEventDef.DAY_ADVENTURE_INFO_GET, OnPulled);
        _type = param as int? ?? 0;
        SelectCurrent();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_rewards_views);
    }

    protected override void _OnClickButton_prev() => Browse(DayAdventureConfig.Manager.GetPreId(_type, _select_level_id));

    protected override void _OnClickButton_next()
    {
        // Browsing stops at the deepest level reached: with _current_id 7, a click on 6 leads on
        // to its next level, while a click on 7 does nothing.
        if (_select_level_id < _current_id) Browse(DayAdventureConfig.Get(_select_level_id)?.next_id ?? 0);
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        Burrows.DayAdventureFight(_type);
    }

    protected override void _OnClickButton_sweep()
    {
        PlayClick();
        Burrows.DayAdventureSweep(_type, _select_level_id);
    }

    protected override void _OnClickButton_ad()
    {
        PlayClick();
        // The extra try is asked for in the callback handed to ShowAd, not by the click itself.
        GameAdManager.Instance.ShowAd(GameConst.AD_DAY_ADVENTURE, () => Burrows.AdAddTimes(_type), null);
    }

    protected override void _OnClickButton_switch_wings()
    {
        PlayClick();
        UserWingsManager.Instance.OpenSwitchWingUIDialog();
    }

    void Browse(int level_id)
    {
        // An id without a config ends the click here: no sound, and the level on display stays.
        if (DayAdventureConfig.Get(level_id) is null) return;
        PlayClick();
        _select_level_id = level_id;
        _UpdateView();
    }

    void SelectCurrent()
    {
        _current_id = _select_level_id = Burrows.GetCurrentAdventureId(_type);
        _UpdateView();
    }

    void _OnGetFightResult(object? obj)
    {
        // The manager has already stored the new progress, but _current_id still names the level
        // that was fought, because it is renewed only by _OnRefreshView below. Refreshing first
        // would show the name, scene and prize of the next level after a win.
        if (obj is not MsgFightReport report || DayAdventureConfig.Get(_current_id) is not { } fought) return;
        var prize = report.result == FightResult.WIN ? fought.Pass_Rewards_List : null;
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = fought.name, Report = report, Scene_Id = fought.fight_bg, Reward = prize });
        _OnRefreshView();
    }

    void _OnRefreshView()
    {
        if (Burrows.IsDone(_type)) CloseDialog();
        else SelectCurrent();
    }

    void _OnSweepSucc(object? _)
    {
        // Keeps the selected level, so that it can be swept again; only the counts and buttons
        // have changed.
        if (Burrows.IsDone(_type)) CloseDialog();
        else _UpdateAdventureView();
    }

    void _OnAddTimesSucc(object? _) => _UpdateAdventureView();

    /// <summary>A new day has come, or an answer was lost. The level on display stays, unless another has been won.</summary>
    void OnPulled(object? _)
    {
        if (Burrows.IsDone(_type) || _current_id != Burrows.GetCurrentAdventureId(_type)) _OnRefreshView();
        else _UpdateView();
    }

    void _UpdateView()
    {
        if (DayAdventureConfig.Get(_select_level_id) is not { } level) return;
        var is_passed = Burrows.IsPass(_type, level.id);
        c_fuben_image.SetImage(IconManager.Instance.GetDayAdventureIcon(level.preview_bg));
        c_text_name.Text = level.name;
        c_text_level.Text = level.level;
        c_text_reward.Text = Lang.Get(is_passed ? "UI_SWEEP_BRINGS" : "UI_FIRST_WIN_BRINGS");
        AwardGrid.Fill(c_panel_reward, _rewards_views, is_passed ? level.Sweep_Rewards_List : level.Pass_Rewards_List);
        if (DayAdventureMonsterConfig.Get(level.Monster_Dictionary[1][0]) is { } monster) c_avatar_root.GameObject.GetOrAdd<WaitingMonster>().Show(monster.monster_avatar);
        // The same bounds that the clicks obey: not past the deepest level reached, not before the
        // burrow's first.
        UIGray.SetUsable(c_button_next, level.id < _current_id);
        UIGray.SetUsable(c_button_prev, level.id > DayAdventureConfig.Manager.GetFirstId(_type));
        _UpdateAdventureView();
    }

    void _UpdateAdventureView()
    {
        // Exactly one of the three buttons shows. A video that is due hides the other two;
        // otherwise a won level offers the sweep and an unwon one the fight. Since CanAd requires
        // that no tries are left, the two count texts never show together.
        var (needs_video, is_passed) = (Burrows.CanAd(_type), Burrows.IsPass(_type, _select_level_id));
        c_button_challenge.GameObject.SetActiveIfNeeded(!needs_video && !is_passed);
        c_button_sweep.GameObject.SetActiveIfNeeded(!needs_video && is_passed);
        c_button_ad.GameObject.SetActiveIfNeeded(needs_video);
        c_text_fight_num.GameObject.SetActiveIfNeeded(Burrows.CanAdventure(_type));
        c_text_ad_num.GameObject.SetActiveIfNeeded(needs_video);
        c_text_fight_num.Text = Burrows.TriesText(_type);
        c_text_ad_num.Text = Burrows.VideosText(_type);
    }
}
