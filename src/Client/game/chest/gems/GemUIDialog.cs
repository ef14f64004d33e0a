/*
 * Runs the gem window as a table of tabs, of which Select shows one and hides the rest, switching
 * the lit and unlit headings along with them. Wearing and merging open at the tap. Polishing first
 * asks the server and opens when the answer arrives as an event, with _awaits_stones carrying the
 * wish from tap to answer. The badge on the polish heading is redrawn from the manager's flag on
 * opening and on money and polish events.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The gem window: wearing, merging and polishing, one tab each.</summary>
public sealed partial class GemUIDialog : GemUIDialogGen
{
    (UITemplate Tab, Transform Selected, Transform Unselected)[] _tabs = [];
    /// <summary>
    /// Polish data is also pulled on entering the scene, on a new day and after a failed knock;
    /// without this flag those answers would switch the tab under the player's hand.
    /// </summary>
    bool _awaits_stones;

    protected override void OnAwake()
    {
        base.OnAwake();
        _tabs =
        [
            (t_geminsetuitpl, c_insert_selected, c_insert_unselected), (t_gemsynthesisuitpl, c_synthesis_selected, c_synthesis_unselected),
            (t_gempolishuitpl, c_polish_selected, c_polish_unselected),
        ];
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.GEM_PULL_POLISH_DATA_SUCCESS, OnStones);
        ListenWhileShown(ClientEventDef.GEM_POLISH_SUCCESS, UpdateBadge);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, UpdateBadge);
        UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Hides the tabs as well, so that each can run its own clean-up, such as the merging tab
        // giving back its cells.
        Select(null);
    }

    public void UpdateView()
    {
        // A wish left from an earlier opening must not pull the player away from the first tab.
        _awaits_stones = false;
        Select(t_geminsetuitpl);
        UpdateBadge(null);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GemHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickbtn_insert()
    {
        PlayClick();
        Select(t_geminsetuitpl);
    }

    protected override void _OnClickbtn_synthesis()
    {
        PlayClick();
        Select(t_gemsynthesisuitpl);
    }

    /// <summary>The answer selects the tab, so it always opens on fresh numbers.</summary>
    protected override void _OnClickbtn_polish()
    {
        PlayClick();
        _awaits_stones = true;
        UserGemManager.Instance.PullPolishData();
    }

    /// <summary>They also come at midnight.</summary>
    void OnStones(object? _)
    {
        if (_awaits_stones) Select(t_gempolishuitpl);
        _awaits_stones = false;
    }

    /// <summary>Hides first: the next tab takes the cells that the last one gives back.</summary>
    void Select(UITemplate? chosen)
    {
        foreach (var (tab, selected, unselected) in _tabs)
        {
            if (tab != chosen) tab.SetVisible(false);
            (selected.GameObject.Active, unselected.GameObject.Active) = (tab == chosen, tab != chosen);
        }
        chosen?.SetVisible(true);
    }

    /// <summary>
    /// Takes no number from the event; UserGemManager has worked the flag out from stones, free
    /// knocks and hammers.
    /// </summary>
    void UpdateBadge(object? _) => c_polish_red_dot.GameObject.SetActiveIfNeeded(UserGemManager.Instance.Show_Polish_Reddot);
}
