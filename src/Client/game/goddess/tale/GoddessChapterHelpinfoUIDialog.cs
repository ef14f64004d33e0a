using UIBinderGenerator;

/// <summary>How a chapter of her tale is passed.</summary>
public sealed partial class GoddessChapterHelpinfoUIDialog : GoddessChapterHelpinfoUIDialogGen;
