/*
 * Chooses which component drives a menu button and decides what a tap on it does. AddComponent
 * picks the component from the type and initialises it. OpenMenuUI then either toggles a panel
 * button or opens the entry behind a plain one.
 */
using Engine;
using static MainuiBtnDefine.Type;

/// <summary>Makes the buttons of the main menu and answers their taps.</summary>
public static class MainuiBtnHelper
{
    /// <summary>These wait until their feature shows them.</summary>
    public static bool IsDefaultHide(MainuiBtnDefine.Type type) => type is MainMenu_survey or MainMenu_welfare or MainMenu_seven_day_task or MainMenu_task;

    public static MainMenuUITpl AddComponent(MainuiBtnDefine.Type type, GameObject element)
    {
        // The first matching arm wins, so IsParent is asked only about types that no arm above has
        // taken.
        MainMenuUITpl button = type switch
        {
            MainMenu_newbie or MainMenu_custom_gift => Corvel.GameObjectEx.AddComponentIfNeeded<MainuiMenuTimeTpl>(element),
            MainMenu_newserver_adventure => Corvel.GameObjectEx.AddComponentIfNeeded<MainMenuNsActTpl>(element),
            >= MainMenu_festivity_1 and <= MainMenu_festivity_4 => Corvel.GameObjectEx.AddComponentIfNeeded<MainMenuFestivityTpl>(element),
            _ when MainuiBtnConfig.Manager.IsParent(type) => Corvel.GameObjectEx.AddComponentIfNeeded<MainuiMenuIconAnimTpl>(element),
            _ => Corvel.GameObjectEx.AddComponentIfNeeded<MainMenuUITpl>(element),
        };
        // Init runs on each call and empties a panel's child list or a countdown's Getter, so set
        // those afterwards.
        button.Init(type);
        return button;
    }

    /// <param name="param">What the dialog opens with.</param>
    public static void OpenMenuUI(MainMenuUITpl button, object? param)
    {
        if (button is IMainuiParent panel)
        {
            if (panel.IsShowing) panel.Close();
            else panel.Open();
            return;
        }
        // The panel around the button folds up before the entry opens.
        button.Parent?.Close();
        button.Entry?.Open(param);
    }
}
