/*
 * Main menu entry that pulls the boards and then opens their dialog.
 */
using ServerCommon;

public sealed class RankMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_rank;

    public override void Open(object? param) => RankManager.Instance.OpenUIDialog();
}
