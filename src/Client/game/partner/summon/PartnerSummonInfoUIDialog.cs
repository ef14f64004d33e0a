using UIBinderGenerator;

/// <summary>The chances of both letterboxes. They stand in the layout, and a test holds them to the table.</summary>
public sealed partial class PartnerSummonInfoUIDialog : PartnerSummonInfoUIDialogGen;
