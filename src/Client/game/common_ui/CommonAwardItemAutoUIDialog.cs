/*
 * Gives access to the one award dialog of this type, or null.
 */
using UIBinderGenerator;

public sealed class CommonAwardItemAutoUIDialog : CommonAwardItemAutoUIDialogGen
{
    public static CommonAwardItemAutoUIDialog? Instance => Single<CommonAwardItemAutoUIDialog>();
}
