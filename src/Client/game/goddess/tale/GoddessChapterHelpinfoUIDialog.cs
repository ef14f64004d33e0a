using UIBinderGenerator;

/// <summary>How a chapter of her tale is passed.</summary>
public sealed class GoddessChapterHelpinfoUIDialog : GoddessChapterHelpinfoUIDialogGen
{
    public static GoddessChapterHelpinfoUIDialog? Instance => Single<GoddessChapterHelpinfoUIDialog>();
}
