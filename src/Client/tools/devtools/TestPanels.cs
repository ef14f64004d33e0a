using UIBinderGenerator;

// Panels for developers. Their buttons only click; the dark beside them closes them.

public sealed partial class TestUIDialog : TestUIDialogGen;

public sealed partial class TestSkyTowerRuneUIDialog : TestSkyTowerRuneUIDialogGen;

public sealed partial class TestRelicUIDialog : TestRelicUIDialogGen;

public sealed partial class TestDirtyWordUIDialog : TestDirtyWordUIDialogGen;

public sealed partial class FishTestUIDialog : FishTestUIDialogGen;
