using UIBinderGenerator;

/// <summary>The question for a rating.</summary>
public sealed class FiveStarUIDialog : FiveStarUIDialogGen
{
    public static FiveStarUIDialog? Instance => Single<FiveStarUIDialog>();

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
