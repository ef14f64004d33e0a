using UIBinderGenerator;

// AWAITS(adventure): answers constants
/// <summary>What the hero gathered while the player was away.</summary>
public sealed class AdventureAFKRewardUIDialog : AdventureAFKRewardUIDialogGen
{
    public static AdventureAFKRewardUIDialog? Instance => Single<AdventureAFKRewardUIDialog>();

    protected override void _OnClickbutton_close() => CloseDialog();
}
