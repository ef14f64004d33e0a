/// <summary>A second layout for opening boxes, without behaviour. The bag has <see cref="BagItemUseUIDialog"/>.</summary>
public sealed partial class CommonItemUseUIDialog : UIBinderGenerator.CommonItemUseUIDialogGen;
