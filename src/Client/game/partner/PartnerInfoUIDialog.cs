using UIBinderGenerator;

/// <summary>A partner as he comes, or as the player has raised him.</summary>
public sealed class PartnerInfoUIDialog : PartnerInfoUIDialogGen
{
    public static PartnerInfoUIDialog? Instance => Single<PartnerInfoUIDialog>();
}
