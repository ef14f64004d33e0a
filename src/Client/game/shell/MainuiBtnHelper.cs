/*
 * Picks the component that drives a main menu button and carries out its click. AddComponent
 * chooses the class by type and initialises it. OpenMenuUI then tells buttons by that class: a
 * parent toggles its own panel, and any other closes the panel it sits in and goes on to Open.
 */
using Engine;
using static MainuiBtnDefine.Type;

/// <summary>Makes the buttons of the main menu and knows what opens behind each.</summary>
public static class MainuiBtnHelper
{
    /// <summary>These wait until their feature shows them.</summary>
    public static bool IsDefaultHide(MainuiBtnDefine.Type type) => type is MainMenu_survey or MainMenu_welfare or MainMenu_seven_day_task or MainMenu_task;

    public static MainMenuUITpl AddComponent(MainuiBtnDefine.Type type, GameObject element)
    {
        // The order of the arms matters: the two timed types are matched first, so they stay timed
        // buttons even if the configuration calls them parents.
        MainMenuUITpl button = type switch
        {
            MainMenu_newbie or MainMenu_custom_gift => Corvel.GameObjectEx.AddComponentIfNeeded<MainuiMenuTimeTpl>(element),
            _ when MainuiBtnConfig.Manager.IsParent(type) => Corvel.GameObjectEx.AddComponentIfNeeded<MainuiMenuParentTpl>(element),
            _ => Corvel.GameObjectEx.AddComponentIfNeeded<MainMenuUITpl>(element),
        };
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
        // A button outside any panel has no parent, and the close is skipped.
        button.Parent?.Close();
        Open(button.Menu_Type);
    }

    /// <summary>Each feature adds its line.</summary>
    static void Open(MainuiBtnDefine.Type type)
    {
        // A type without a case does nothing, and so does the announcement while its text is
        // blank.
        switch (type)
        {
            case MainMenu_announce when !string.IsNullOrWhiteSpace(GameGlobal.Annc_Text):
                CommonAnncUIDialog.Show(GameGlobal.Annc_Text);
                break;
            case MainMenu_survey:
                PlatformHelper.OpenUserSurveyActivity();
                break;
            case MainMenu_fb:
                Device.OpenAddress(GameGlobal.FB_URL);
                break;
        }
    }
}
