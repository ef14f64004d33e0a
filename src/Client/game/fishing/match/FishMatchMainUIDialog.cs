/*
 * Runs the screen on which the player fishes in the match. OnAwake builds the menu signs and the
 * casting panel once; OnShowDialog draws them, listens to match events, starts a timer and opens
 * the match scene, and OnHideDialog stops the timer and closes the scene. The data stays in
 * FishMatchManager: events tell when to draw it, and the timer finds what no event tells, such as
 * the passing second.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The jetty of the match: its lake behind, the cast in front, and the player's standing above.</summary>
public sealed partial class FishMatchMainUIDialog : FishMatchMainUIDialogGen
{
    const string FISH_MATCH_MAIN_UI_DIALOG_TIMER = "FISH_MATCH_MAIN_UI_DIALOG_TIMER";
    const float REFRESH_SECONDS = 0.3f;

    /// <summary>
    /// Filled in OnAwake with the five signs of the match; indexing it with another type would
    /// throw.
    /// </summary>
    readonly Dictionary<FishMenuType, FishMenuUITpl> _menu_map = [];
    FishMatchOprUITpl _fishing_opr_ui_tpl = null!;
    CloudCurtain _clouds = null!;
    int _shown_seconds, _shown_rank;

    static FishMatchManager Match => FishMatchManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _clouds.Part();
        PlaceTune.Enter(this, FishingMainUIDialog.TUNE);
        (_shown_seconds, _shown_rank) = (-1, 0);
        // Follow also draws at once, so the shown values must be reset before it. With a shown
        // rank of 0 no rank can be smaller, and opening the dialog plays no rank-up effect.
        Follow(_UpdateMenu, ClientEventDef.FISH_MATCH_UPDATE_CANNOT_AUTO_FISH);
        Follow(_UpdatePower, ClientEventDef.FISH_MATCH_UPDATE_POWER);
        Follow(() => _menu_map[FishMenuType.WEATHER].ShowWeather(Match.Match_Weather), ClientEventDef.FISH_MATCH_UPDATE_FISH_WEATHER);
        Follow(_UpdateMatchInfo, ClientEventDef.FISH_MATCH_COMMIT_FISH);
        ListenWhileShown(ClientEventDef.FISH_MATCH_UPDATE_POWER, _ => _UpdateMatchInfo()); // the next match may have begun
        Scheduler.Instance?.CreateScheduler(FISH_MATCH_MAIN_UI_DIALOG_TIMER, _OnTimer, 0, 0, REFRESH_SECONDS);
        // Draws clock and red dot without waiting for the scheduler; the shown seconds of -1 make
        // sure that the first time is written.
        _OnTimer();
        _fishing_opr_ui_tpl.GameObject.Active = true;
        _fishing_opr_ui_tpl.UpdateButton();
        FishFieldManager.OpenBehind(this, FishSceneType.FishMatch);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        Scheduler.Instance?.Remove(FISH_MATCH_MAIN_UI_DIALOG_TIMER);
        FishFieldManager.Standing?.Close(FishSceneType.FishMatch);
        _fishing_opr_ui_tpl.GameObject.Active = false;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_frame_top.Enabled = false;
        _clouds = new(this, c_fx_ui_cloud_open);
        _fishing_opr_ui_tpl = c_fishingopruitpl.GameObject.AddComponentIfNeeded<FishMatchOprUITpl>();
        _fishing_opr_ui_tpl.GameObject.Active = false;
        (FishMenuType, UIBinder)[] signs =
        [
            (FishMenuType.EQUIP, c_menu_fish_equip), (FishMenuType.SETTING, c_menu_fish_setting), (FishMenuType.WEATHER, c_menu_fish_weather),
            (FishMenuType.SHOP, c_menu_fish_shop), (FishMenuType.MATCH_RANK, c_menu_fish_rank),
        ];
        // The map holds the base type, but the components are FishMatchMenuUITpl, whose overrides
        // send the clicks to the match.
        foreach (var (type, sign) in signs) (_menu_map[type] = sign.GameObject.AddComponentIfNeeded<FishMatchMenuUITpl>()).Init(type, FishSceneType.FishMatch);
    }

    protected override void _OnClickButton_back()
    {
        PlayClick();
        _clouds.Leave();
    }

    /// <summary>
    /// For drawing that needs nothing from the event: the same action serves the first view and
    /// each later update.
    /// </summary>
    void Follow(Action draw, string event_key)
    {
        ListenWhileShown(event_key, _ => draw());
        draw();
    }

    void _UpdateMenu()
    {
        _menu_map[FishMenuType.SETTING].CheckAutoFishAction();
        _menu_map[FishMenuType.SETTING].SetGray(!FishManager.Instance.IsAutoFishOpen());
    }

    void _UpdatePower() => t_node_energy.InitView(Match.Match_Model.Power);

    void _UpdateMatchInfo()
    {
        c_marquee_tpl.GameObject.AddComponentIfNeeded<MarqueeController>().UpdateView(Match.Project_Desc);
        (c_text_my_score.Text, c_text_my_rank.Text) = (Match.My_Score_Desc, Match.My_Rank_Desc);
        // Switched off first, so that the effect starts again if it is still on from the last
        // climb. From place 5 to 3 it plays; from 3 to 5, or from no place to 3, it does not.
        c_fx_rank_up.GameObject.Active = false;
        c_fx_rank_up.GameObject.Active = Match.My_Rank > 0 && Match.My_Rank < _shown_rank;
        _shown_rank = Match.My_Rank;
    }

    void _OnTimer()
    {
        _menu_map[FishMenuType.EQUIP].ShowReddot();
        // GetRankList sets My_Rank without raising an event, so the change has to be found by
        // comparing.
        if (Match.My_Rank != _shown_rank) _UpdateMatchInfo(); // the ranking knows it first
        var seconds = Match.Match_Season.Is_Sesason_Open ? Match.Match_Season.End_Time - TimeUtil.Now : 0;
        // The timer runs about three times a second; the texts are written only when the second
        // changes.
        if (seconds == _shown_seconds) return;
        // The slices below need two digits for each part: "01:02:03" gives 01, 02 and 03.
        var time = TimeUtil.GetTimeStrHHMMSS(_shown_seconds = seconds);
        (c_text_left_hh.Text, c_text_left_mm.Text, c_text_left_ss.Text) = (time[..2], time[3..5], time[6..8]);
    }
}
