/// <summary>The buttons of the main menu and where they can stand.</summary>
public static class MainuiBtnDefine
{
    /// <summary>
    /// Both names and numbers count here. A panel button finds its table row by the name of its
    /// type, so renaming a member changes the key that is looked up.
    /// </summary>
    public enum Type
    {
        None = 0,
        MainMenu_system = 1,
        MainMenu_announce = 2,
        MainMenu_mail = 3,
        MainMenu_survey = 4,
        MainMenu_mall = 5,
        MainMenu_welfare_parent = 6,
        MainMenu_activity_parent = 7,
        MainMenu_special_gift = 8,
        MainMenu_BattlePass = 9,
        MainMenu_card = 10,
        MainMenu_newbie_welfare = 11,
        MainMenu_welfare = 12,
        MainMenu_seven_day_task = 13,
        MainMenu_fb = 14,
        /// <summary>
        /// The four festivity values must stay consecutive, because MainuiBtnHelper.AddComponent
        /// matches them as a range, 22 to 25. A value put between them would get the festivity
        /// component too.
        /// </summary>
        MainMenu_task = 15,
        MainMenu_daily_task = 16,
        MainMenu_newbie = 17,
        MainMenu_level_fund_role = 18,
        MainMenu_level_fund_box = 19,
        MainMenu_custom_gift = 20,
        MainMenu_weekly_task = 21,
        MainMenu_festivity_1 = 22,
        MainMenu_festivity_2 = 23,
        MainMenu_festivity_3 = 24,
        MainMenu_festivity_4 = 25,
        MainMenu_goddess_chapter = 26,
        MainMenu_charge_addition = 27,
        MainMenu_newserver_adventure = 28,
        MainMenu_patner_adventure = 29,
        MainMenu_bag = 30,
        MainMenu_rank = 31,
        MainMenu_blacksmith_card = 32,
        MainMenu_relicwish = 33,
        MainMenu_socialcenter = 34,
    }

    public enum Locate { None = 0, RightTop = 1, Top = 2, LeftBottom = 3, RightBottom = 4 }

    /// <summary>
    /// The side to which a panel unfolds. Left and Bottom count negative on their axes; None gives
    /// a zero step, so children stay on one spot.
    /// </summary>
    public enum Dir { None = 0, Left = 1, Right = 2, Top = 3, Bottom = 4 }
}
