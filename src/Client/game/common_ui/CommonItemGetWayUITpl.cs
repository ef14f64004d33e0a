using UIBinderGenerator;

/// <summary>One way to an item.</summary>
public sealed class CommonItemGetWayUITpl : CommonItemGetWayUITplGen;
