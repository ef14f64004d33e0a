/*
 * Gives access to the one award item dialog, or null.
 */
using UIBinderGenerator;

public sealed class CommonAwardItemUIDialog : CommonAwardItemUIDialogGen
{
    public static CommonAwardItemUIDialog? Instance => Single<CommonAwardItemUIDialog>();
}
