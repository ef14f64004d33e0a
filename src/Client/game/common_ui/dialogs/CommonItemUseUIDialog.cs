/// <summary>A second layout for opening boxes, without behaviour. The bag has <see cref="BagItemUseUIDialog"/>.</summary>
[Spare]
public sealed partial class CommonItemUseUIDialog : UIBinderGenerator.CommonItemUseUIDialogGen;
