/// <summary>
/// Opens the bag from its main menu button, after a pull.
/// </summary>
public sealed class BagMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_bag;

    public override void Open(object? param) => BagManager.Instance.OpenUIDialog();
}
