using UIBinderGenerator;

// Panels for developers. Their buttons only click; the dark beside them closes them.

public sealed class TestUIDialog : TestUIDialogGen
{
    public static TestUIDialog? Instance => Single<TestUIDialog>();
}

public sealed class TestSkyTowerRuneUIDialog : TestSkyTowerRuneUIDialogGen
{
    public static TestSkyTowerRuneUIDialog? Instance => Single<TestSkyTowerRuneUIDialog>();
}

public sealed class TestRelicUIDialog : TestRelicUIDialogGen
{
    public static TestRelicUIDialog? Instance => Single<TestRelicUIDialog>();
}

public sealed class TestDirtyWordUIDialog : TestDirtyWordUIDialogGen
{
    public static TestDirtyWordUIDialog? Instance => Single<TestDirtyWordUIDialog>();
}

public sealed class FishTestUIDialog : FishTestUIDialogGen
{
    public static FishTestUIDialog? Instance => Single<FishTestUIDialog>();
}
