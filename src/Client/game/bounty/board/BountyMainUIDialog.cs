/*
 * Shows one poster for each boss the manager knows, a clock for the hunt and the number of
 * challenges left. Three events drive the redrawing while the dialog is shown: one for everything,
 * one for the posters and one for the challenges. EachFrame does its work once for each new
 * second, and also asks the server for a new board when the shown one has run out. Posters come
 * from a pool and go back through TakePostersDown, both before a redraw and on hiding.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The board of wanted posters, with the hours of the hunt and the challenges that are left.</summary>
public sealed partial class BountyMainUIDialog : BountyMainUIDialogGen
{
    const int SECONDS_BETWEEN_PULLS = 30;

    readonly List<BountyBossContainerUITpl> _bounty_boss_ui_tpls = [];
    /// <summary>
    /// _shown_time is the second last drawn, and _pull_time the moment of the last request, whether
    /// made by hand or by the clock.
    /// </summary>
    int _shown_time, _pull_time;

    static BountyManager Bounty => BountyManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_boss.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, SoundNameConfig.Instance.FIGHT_Boss_BGM);
        ListenWhileShown(ClientEventDef.REFRESH_BOSS_MAIN_VIEW, Draw);
        ListenWhileShown(ClientEventDef.REFRESH_BOSS_VIEW, DrawPosters);
        ListenWhileShown(ClientEventDef.REFRESH_BOUNTY_INFO_VIEW, DrawChallenges);
        Draw(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Pairs with PlaceTune.Enter in OnShowDialog; both take this dialog as the key.
        PlaceTune.Leave(this);
        TakePostersDown();
        ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOUNTY_INFO_VIEW);
    }

    protected override void EachFrame()
    {
        // Frames within a second already drawn end here, which also limits the pull check below to
        // once a second.
        if (!IsShow() || _shown_time == TimeUtil.Now) return;
        var now = _shown_time = TimeUtil.Now;
        if (Bounty.Is_Hunting_Time) c_text_time.Text = Lang.Format("BOUNTY_FINISH_TIME", TimeUtil.GetTimeStrHHMMSS(Bounty.Finish_Time - now));
        else if (now < Bounty.Start_Time) c_text_time.Text = Lang.Format("BOUNTY_START_TIME", TimeUtil.GetTimeStrHHMMSS(Bounty.Start_Time - now));
        DrawChallenges(null); // news of the guild bring them too
        // the board is open over the end of its hours, or over midnight, when there are new challenges
        if ((now >= Bounty.Finish_Time || now > Bounty.Refresh_Time) && now - _pull_time >= SECONDS_BETWEEN_PULLS && FightManager.Instance.FightField is null) Pull();
    }

    protected override void _OnClickbtn_add()
    {
        PlayClick();
        if (Bounty.Left_To_Buy > 0) PopUpManager.Instance.AddPopUp(BountyBuyChallengeUIDialog.Instance);
        else Prompt.AutoAlert(Lang.Get("BOUNTY_BUY_CHALLENGE_NUM_MAX"));
    }

    protected override void _OnClickbtn_refresh()
    {
        PlayClick();
        Pull();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(BountyHelpInfoUIDialog.Instance);
    }

    void Pull()
    {
        // Set when asking, not when the answer comes, so a slow answer does not cause a request
        // each second. After a pull at 100 the clock asks again at 130 at the earliest.
        _pull_time = TimeUtil.Now;
        Bounty.PullBoard();
    }

    void Draw(object? _)
    {
        // Makes the next frame draw the clock at once, even within the same second.
        _shown_time = 0;
        DrawPosters(null);
        DrawChallenges(null);
    }

    void DrawPosters(object? _)
    {
        // Fill gets an empty list this way, and the old cells are back in the pool before new ones
        // are taken.
        TakePostersDown();
        BountyBossContainerUITplPool.Instance.Fill(_bounty_boss_ui_tpls, c_content_boss.Transform, Bounty.Bounty_Boss_Info_Dic.Values, (cell, boss) => cell.UpdateView(boss));
    }

    void DrawChallenges(object? _) => c_text_number.Text = $"{Bounty.Challenge_Num}/{GameConst.BOUNTY_FREE_CHALLENGE_NUM}";

    void TakePostersDown()
    {
        // Stopped before the cells go back, or a countdown would run on for a poster that is no
        // longer on the board.
        foreach (var poster in _bounty_boss_ui_tpls) poster.StopTimer();
        BountyBossContainerUITplPool.Instance.Despawn(_bounty_boss_ui_tpls);
    }
}

public sealed partial class BountyHelpInfoUIDialog : BountyHelpInfoUIDialogGen;
