using UIBinderGenerator;

/// <summary>The chances of both letterboxes. They stand in the layout, and a test holds them to the table.</summary>
public sealed class PartnerSummonInfoUIDialog : PartnerSummonInfoUIDialogGen
{
    public static PartnerSummonInfoUIDialog? Instance => Single<PartnerSummonInfoUIDialog>();
}
