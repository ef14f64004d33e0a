/*
 * Ties the four festival buttons of the main menu to the festivals that fill them. A button's type
 * minus MainMenu_festivity_1 is a zero-based slot, so MainMenu_festivity_3 asks FestivityManager
 * for index 2; this needs the four enum values to follow one another. Visibility, opening and the
 * look of the button go through the same sum, and the two events named in the base entry go with
 * changes in it.
 */
using ServerCommon;
using static MainuiBtnDefine.Type;

/// <summary>Wears the name and picture of the festival in its slot.</summary>
public sealed class MainMenuFestivityTpl : MainMenuUITpl
{
    public void ShowFestival()
    {
        // With no festival in the slot, or no config row for it, the button keeps the name and
        // icon it had.
        if (FestivityManager.Instance.GetMsgActivityByIndex(Menu_Type - MainMenu_festivity_1) is not { } festival || FestivityConfig.Get(festival.id) is not { } row) return;
        SetName(row.name);
        SetIcon(IconManager.Instance.GetMainIcon(row.icon));
    }
}

/// <summary>There while a stall of the festival in its slot is open to the player.</summary>
public abstract class FestivalMenu(MainuiBtnDefine.Type button) : MenuEntry
{
    public override MainuiBtnDefine.Type Button => button;
    public override bool IsShown => FestivityManager.Instance.IsOpen(button - MainMenu_festivity_1);
    public override string[] Events => [ClientEventDef.FESTIVITY_MAIN_PAGE_UPDATE, ClientEventDef.FESTIVITY_ICON_UPDATE];

    public override void Open(object? param) => FestivityManager.Instance.OpenFestivityDialogByIndex(button - MainMenu_festivity_1);

    /// <summary>
    /// A button of another template is left undressed, as the cast gives null.
    /// </summary>
    public override void Dress(MainMenuUITpl button) => (button as MainMenuFestivityTpl)?.ShowFestival();
}

public sealed class FirstFestivalMenu() : FestivalMenu(MainMenu_festivity_1)
{
    public override void Follow(UINavigationType link)
    {
        // Goes by the kind of stall and not by this entry's slot; other links do nothing here.
        if (link == UINavigationType.Nav_Festivity_Gift) FestivityManager.Instance.OpenFestivityDialogByNav(FestivityType.Gift);
    }
}

public sealed class SecondFestivalMenu() : FestivalMenu(MainMenu_festivity_2);

public sealed class ThirdFestivalMenu() : FestivalMenu(MainMenu_festivity_3);

public sealed class FourthFestivalMenu() : FestivalMenu(MainMenu_festivity_4);
