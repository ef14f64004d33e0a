/*
 * Opens the battle pass dialog, either straight through Open or when a followed navigation link is
 * the battle pass one, and ignores the param.
 */
using Corvel;
using Engine;
using ServerCommon;

public sealed class BattlePassMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_BattlePass;
    public override FunctionType Function => FunctionType.BATTLE_PASS;

    public override void Open(object? param) => PopUpManager.Instance.AddPopUp(BattlePassUIDialog.Instance);

    public override void Follow(UINavigationType link)
    {
        if (link == UINavigationType.Nav_BattlePass) Open(null);
    }
}
