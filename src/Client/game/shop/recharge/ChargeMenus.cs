/*
 * Opens the purchase bonus through its manager, which pulls first and then shows the dialog.
 */
using ServerCommon;

public sealed class ChargeAdditionMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_charge_addition;
    public override FunctionType Function => FunctionType.CHARGE_ADDITION;

    public override void Open(object? param) => ChargeAdditionManager.Instance.OpenUIDialog();
}
