/*
 * Ties two main menu buttons to the card dialogs, both of which open after their manager has
 * pulled fresh data.
 */
using Engine;
using ServerCommon;

public sealed class CardMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_card;
    public override FunctionType Function => FunctionType.MONTH_CARD;

    public override void Open(object? param) => CardPrivilegeManager.Instance.OpenDialog(true);

    public override void Follow(UINavigationType link)
    {
        // Other navigation links are ignored, so Follow can be given links meant for another
        // entry.
        if (link == UINavigationType.Nav_Month_Card) Open(null);
    }
}

public sealed class SmithCardMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_blacksmith_card;
    public override FunctionType Function => FunctionType.CARD_IRONSMITH;

    public override void Open(object? param) => CardIronsmithWeeklyManager.Instance.OpenUIDialog();
}
