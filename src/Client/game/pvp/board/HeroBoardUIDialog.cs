/*
 * Shows the running season to the player and leads on to rivals, ranking, awards and help.
 * OnShowDialog draws once, then draws again on each HEROBOARD_UPDATE_FIGHT_INFO, which
 * HeroboardManager raises after a fight and after reloading the board. The music and the countdown
 * start on show and have to be ended on hide.
 */
using System.Numerics;
using Corvel;
using UIBinderGenerator;

/// <summary>The player's league, place and points, and how long the season lasts.</summary>
public sealed partial class HeroBoardUIDialog : HeroBoardUIDialogGen
{
    /// <summary>Half the angle between two stars of the arc: an even number of them is turned by it to stand in the middle.</summary>
    const float HALF_STEP = 0.23f;

    static HeroboardManager Board => HeroboardManager.Instance;

    /// <summary>
    /// Built at the first use and kept in the backing field, so later shows restart the same
    /// countdown.
    /// </summary>
    Countdown Time_Left => field ??= new(nameof(HeroBoardUIDialog), c_txt_lefttime, x => Lang.Get("REFRESH_TIME", "{time}", TimeUtil.FormatTimeToLocalDDHHMMSS(x)));

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, SoundNameConfig.Instance.FIGHT_PVP_BGM);
        UpdateView();
        ListenWhileShown(ClientEventDef.HEROBOARD_UPDATE_FIGHT_INFO, _ => UpdateView());
        Time_Left.Start(Board.Season_End_Time);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        Time_Left.Stop();
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        Board.ShowRivals();
    }

    protected override void _OnClickButton_rank()
    {
        PlayClick();
        Board.ShowRank();
    }

    protected override void _OnClickButton_reward()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(HeroBoardAwardUIDialog.Instance);
    }

    protected override void _OnClickhelp_btn()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(HeroboardHelpInfoUIDialog.Instance);
    }

    void UpdateView()
    {
        // Without a config row for My_Section nothing is redrawn, and the rank and score texts
        // keep what they had.
        if (HeroboardSectionConfig.Get(Board.My_Section) is not { } row) return;
        HeroboardUtils.ShowMedal(row, c_stage_icon_img, c_chest_star_0, c_chest_star_1, c_chest_star_2, c_chest_star_3, c_chest_star_4);
        // The angle is in radians. With 4 stars, 4 % 2 is 0 and the arc turns by -0.23 about Z;
        // with 3 it stands at 0.
        c_stage_star_img.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, row.star_num % 2 == 0 ? -HALF_STEP : 0);
        (c_stage_name.Text, c_txt_rank.Text) = (row.Des, HeroboardUtils.GetMyRankText());
        c_txt_score.Text = Lang.Get("HEROBOARD_MY_SCORE", "{score}", Board.My_Score);
        c_txt_section.Text = Lang.Get("HEROBOARD_MY_SECTION", "{section}", row.Des);
    }
}
