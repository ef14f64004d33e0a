using UIBinderGenerator;

// AWAITS(cards): only what others need of it so far
/// <summary>The month and the year card.</summary>
public sealed class CardPrivilegeUIDialog : CardPrivilegeUIDialogGen
{
    public static CardPrivilegeUIDialog? Instance => Single<CardPrivilegeUIDialog>();

    protected override void _OnClickbtn_close() => CloseDialog();
}
