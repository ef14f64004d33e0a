using UIBinderGenerator;

public sealed partial class FishWeatherHelpInfoUIDialog : FishWeatherHelpInfoUIDialogGen;
