using UIBinderGenerator;

/// <summary>Hours, minutes and seconds that others fill.</summary>
public class CommonTimeMarkerUITpl : CommonTimeMarkerUITplGen;
