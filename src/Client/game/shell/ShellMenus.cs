/*
 * Describes three main menu entries by their button, the condition for showing it and what a click
 * opens. The announcement and the fan page look at GameGlobal each time they are asked, so they
 * follow its values without an event. The survey instead remembers what its last event said.
 */
using Engine;

public sealed class AnnounceMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_announce;
    public override bool IsShown => !string.IsNullOrWhiteSpace(GameGlobal.Annc_Text);

    public override void Open(object? param)
    {
        // Asked again because the text may have been emptied since the button was shown.
        if (IsShown) CommonAnncUIDialog.Show(GameGlobal.Annc_Text);
    }
}

/// <summary>There while the platform has questions for the player.</summary>
public sealed class SurveyMenu : MenuEntry
{
    bool _is_offered;

    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_survey;
    public override bool IsShown => _is_offered;
    public override string[] Events => [ClientEventDef.REFRESH_USER_SURVEY_STATE];

    /// <summary>
    /// Only the string "1" offers the survey; null, "0" or the number 1 withdraws it.
    /// </summary>
    public override void Hear(string event_key, object? data) => _is_offered = data is "1";

    public override void Open(object? param) => PlatformHelper.OpenUserSurveyActivity();
}

/// <summary>There when the settings name a fan page.</summary>
public sealed class FanPageMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_fb;
    public override bool IsShown => !string.IsNullOrWhiteSpace(GameGlobal.FB_URL);

    public override void Open(object? param) => Device.OpenAddress(GameGlobal.FB_URL);
}
