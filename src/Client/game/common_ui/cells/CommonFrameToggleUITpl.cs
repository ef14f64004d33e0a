using UIBinderGenerator;

/// <summary>A framed tab for others to derive from.</summary>
[Spare]
public class CommonFrameToggleUITpl : CommonFrameToggleUITplGen;
