using UIBinderGenerator;

// AWAITS(gift-packs): only what others need of it so far
/// <summary>The gift packs on offer, one a page.</summary>
public sealed class CustomGiftUIDialog : CustomGiftUIDialogGen
{
    public static CustomGiftUIDialog? Instance => Single<CustomGiftUIDialog>();

    protected override void _OnClickButton_close()
    {
        base._OnClickButton_close();
        CloseDialog();
    }
}
