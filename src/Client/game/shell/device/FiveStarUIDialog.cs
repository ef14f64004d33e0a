/*
 * Asks for a rating: both buttons play the click, close the dialog and report the choice, but only
 * go_Btn opens the rating page.
 */
using UIBinderGenerator;

/// <summary>The question for a rating.</summary>
public sealed partial class FiveStarUIDialog : FiveStarUIDialogGen
{
    protected override void _OnClickgo_Btn()
    {
        PlayClick();
        PlatformHelper.GotoRatingAndReview();
        CloseDialog();
        TADataSubmitUtils.SendClickFiveStarDialog();
    }

    protected override void _OnClickclose_Btn()
    {
        PlayClick();
        CloseDialog();
        TADataSubmitUtils.SendCloseFiveStarDialog();
    }
}
