/*
 * Main menu entries for the two level funds. The base class holds a fund type and the navigation
 * link that belongs to it; Open, and Follow when the link matches, both end in
 * LevelFundManager.OpenDialog. The subclasses add only their constants, button and function.
 */
using Engine;
using ServerCommon;

public abstract class LevelFundMenu(LevelFundType type, UINavigationType own_link) : MenuEntry
{
    public override void Open(object? param) => LevelFundManager.Instance.OpenDialog(type, true);

    public override void Follow(UINavigationType link)
    {
        if (link == own_link) Open(null);
    }
}

public sealed class RoleFundMenu() : LevelFundMenu(LevelFundType.Role_Level, UINavigationType.Nav_Role_Level)
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_level_fund_role;
    public override FunctionType Function => FunctionType.ROLE_LEVEL_FUND;
}

public sealed class ChestFundMenu() : LevelFundMenu(LevelFundType.Box_Level, UINavigationType.Nav_Chest_Level)
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_level_fund_box;
    public override FunctionType Function => FunctionType.BOX_LEVEL_FUND;
}
