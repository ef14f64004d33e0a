using UIBinderGenerator;

public sealed class FishEquipHelpInfoUIDialog : FishEquipHelpInfoUIDialogGen
{
    public static FishEquipHelpInfoUIDialog? Instance => Single<FishEquipHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}

public sealed class FishChangeBaitHelpInfoUIDialog : FishChangeBaitHelpInfoUIDialogGen
{
    public static FishChangeBaitHelpInfoUIDialog? Instance => Single<FishChangeBaitHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}
