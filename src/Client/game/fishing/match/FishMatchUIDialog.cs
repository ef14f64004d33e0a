/*
 * Shows the current match before the player goes in, with a countdown that depends on the state of
 * the season. _UpdateView draws all of it from FishMatchManager, once on showing and then at each
 * tick, so a change of state appears without an event.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The poster of the day's match: what counts, how the player stands, and the way in.</summary>
public sealed partial class FishMatchUIDialog : FishMatchUIDialogGen
{
    static FishMatchManager Match => FishMatchManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        TickWhileShown(_OnSecond);
        _UpdateView();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishMatchHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_rank()
    {
        PlayClick();
        Match.OpenRankUIDialog();
    }

    protected override void _OnClickButton_enter()
    {
        _OnClickbutton_close();
        // May have to fetch data first, so the match can appear a moment after this dialog has
        // closed.
        Match.OpenMainUIDialog();
    }

    static string TimeUntil(int time) => TimeUtil.GetTimeStrHHMMSS(int.Max(0, time - TimeUtil.Now));

    void _OnSecond()
    {
        _UpdateView();
        // From the ranking time on there is nothing left to count down to.
        if (TimeUtil.Now >= Match.Match_Season.Calc_Time) CloseDialog();
    }

    void _UpdateView()
    {
        var (season, state) = (Match.Match_Season, Match.Match_Season.Season_State);
        (c_text_rank.Text, c_text_project.Text, c_text_score.Text) = (Match.My_Rank_Desc, Match.Project_Desc, Match.My_Score_Desc);
        c_button_enter.GameObject.SetActiveIfNeeded(state == FishMatchStateType.OPEN);
        // The two times exclude each other: while ranks are calculated only the countdown to
        // Calc_Time shows, otherwise only this one.
        c_info_time.GameObject.SetActiveIfNeeded(state != FishMatchStateType.CALC_RANK);
        c_text_left_time.GameObject.SetActiveIfNeeded(state == FishMatchStateType.CALC_RANK);
        c_text_left_time.Text = Lang.Get("FISH_MATCH_CALC", "{time}", TimeUntil(season.Calc_Time));
        // Counts to the end while the match is open, and to the start in the other states.
        c_text_time.Text = state == FishMatchStateType.OPEN
            ? Lang.Format("BOUNTY_FINISH_TIME", TimeUntil(season.End_Time))
            : Lang.Format("BOUNTY_START_TIME", TimeUntil(season.Start_Time));
    }
}
