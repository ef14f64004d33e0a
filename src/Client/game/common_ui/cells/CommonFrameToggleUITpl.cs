using UIBinderGenerator;

/// <summary>A framed tab for others to derive from.</summary>
public class CommonFrameToggleUITpl : CommonFrameToggleUITplGen;
