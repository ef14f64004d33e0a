/*
 * Ties main menu buttons to their events. ActMenu holds the logic: a button is shown while its
 * event is open, and a press goes to OpenUIDialog, which checks again. The sealed classes only
 * supply the button and the event.
 */
using ServerCommon;

public sealed class MainMenuNsActTpl : MainMenuUITpl;

/// <summary>There while its event is open.</summary>
public abstract class ActMenu(MainuiBtnDefine.Type button, NewServerActId act) : MenuEntry
{
    public override MainuiBtnDefine.Type Button => button;
    public override bool IsShown => NewServerActManager.Instance.IsActOpen(act);
    /// <summary>
    /// Sent when the calendar arrives and when the timer sees an event open or close.
    /// </summary>
    public override string[] Events => [ClientEventDef.NEW_SERVER_ACT_REFRESH];

    public override void Open(object? param) => NewServerActManager.Instance.OpenUIDialog((int)act);
}

public sealed class BalloonRaceMenu() : ActMenu(MainuiBtnDefine.Type.MainMenu_newserver_adventure, NewServerActId.ADVENTURE);

public sealed class PatrolMenu() : ActMenu(MainuiBtnDefine.Type.MainMenu_patner_adventure, NewServerActId.PARTNER_ADVENTURE_RANK);

public sealed class WishingWellMenu() : ActMenu(MainuiBtnDefine.Type.MainMenu_relicwish, NewServerActId.RELIC_WISH);
