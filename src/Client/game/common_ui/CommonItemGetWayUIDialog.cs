using UIBinderGenerator;

/// <summary>Where an item can be found, and the way there.</summary>
public sealed class CommonItemGetWayUIDialog : CommonItemGetWayUIDialogGen
{
    public static CommonItemGetWayUIDialog? Instance => Single<CommonItemGetWayUIDialog>();

    protected override void _OnClickclose_btn()
    {
        base._OnClickclose_btn();
        CloseDialog();
    }
}
