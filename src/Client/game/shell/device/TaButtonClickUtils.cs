/*
 * Turns the opening of a part of the game into a button_click event, by translating its
 * FunctionType into a TAButtonClickType and handing that to TADataSubmitUtils, unless the player's
 * level is too high or the part has no counterpart.
 */
using ServerCommon;

/// <summary>Reports which parts of the game younger players look at.</summary>
public static class TaButtonClickUtils
{
    /// <summary>
    /// Still included: a player of level 100 is reported, one of level 101 is not.
    /// </summary>
    const int HIGHEST_LEVEL = 100;

    public static void SubmitTaButtonClick(FunctionType function_type)
    {
        if (User.Instance.Level > HIGHEST_LEVEL) return;
        if (_GetTAButtonClickType(function_type) is not TAButtonClickType.NONE and var click_type) TADataSubmitUtils.SendButtonClick(click_type);
    }

    /// <summary>
    /// A part without a line here gives NONE and is silently not reported, so a new one needs its
    /// own line.
    /// </summary>
    static TAButtonClickType _GetTAButtonClickType(FunctionType function_type) => function_type switch
    {
        FunctionType.HOME => TAButtonClickType.HOME,
        FunctionType.ADVENTURE => TAButtonClickType.ADVEN,
        FunctionType.HERO => TAButtonClickType.HERO,
        FunctionType.PK => TAButtonClickType.PK,
        FunctionType.GUILD => TAButtonClickType.GUILD,
        FunctionType.TITLE => TAButtonClickType.title,
        FunctionType.WINGS => TAButtonClickType.wing,
        FunctionType.MOUNT => TAButtonClickType.mount,
        FunctionType.PARTNER => TAButtonClickType.partner,
        FunctionType.GEM => TAButtonClickType.gem,
        FunctionType.RELICS => TAButtonClickType.relic,
        FunctionType.GODDESS => TAButtonClickType.goddess,
        _ => TAButtonClickType.NONE,
    };
}
