/*
 * Shows the group list with the player's rank and tickets, reading it all from ArenaManager.
 * OnShowDialog picks the mode: a running week follows fights, places and season, while a waiting
 * prize follows only money. A fight's answer redraws the list at once, but the winner's hop waits
 * until the fight field is left.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The group, opened at the player's own row. While a prize waits it shows the final list of that week.</summary>
public sealed partial class ArenaUIDialog : ArenaUIDialogGen
{
    /// <summary>
    /// Carries a win from the fight's answer to the end of the replay, where Celebrate uses it up.
    /// </summary>
    bool _has_won;

    static ArenaManager Arena => ArenaManager.Instance;
    /// <summary>
    /// The final rank of a waiting prize goes first, then the running week's, then 0 when neither
    /// is held.
    /// </summary>
    static int My_Rank => Arena.Arena_Reward?.Rank ?? Arena.Arena_Rank?.My_Rank ?? 0;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, SoundNameConfig.Instance.FIGHT_PVP_BGM);
        // With neither season nor prize there is nothing to draw or follow. The tune has already
        // started by then, and OnHideDialog ends it in any case.
        if (Arena is { Arena_Season: null, Arena_Reward: null }) return;
        // A win left over from an earlier showing must not make the row hop.
        _has_won = false;
        // Tickets are money too, so a change there redraws them. It moves nobody, hence in_place.
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateView(in_place: true));
        if (Arena.Arena_Reward is null)
        {
            ListenWhileShown(ClientEventDef.ARENA_WIN_USER, _ => OnFight(has_won: true));
            ListenWhileShown(ClientEventDef.ARENA_FAIL_USER, _ => OnFight(has_won: false));
            ListenWhileShown(ClientEventDef.ARENA_RANK_UPDATE, _ => UpdateRank(in_place: false));
            ListenWhileShown(ClientEventDef.ARENA_USER_SEASON_UPDATE, _ => UpdateTicket());
            ListenWhileShown(ClientEventDef.CHECK_USER_DATA, _ => UpdateRank(in_place: true));
            ListenWhileShown(ClientEventDef.EXIT_FIGHT_FIELD, _ => Celebrate());
        }
        UpdateView(in_place: false);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        c_scrollview_rank.Clear();
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(ArenaHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_award()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(ArenaRankAwardUIDialog.Instance);
    }

    protected override void _OnClickButton_switch_wings()
    {
        PlayClick();
        UserWingsManager.Instance.OpenSwitchWingUIDialog();
    }

    protected override void _OnClickButton_add()
    {
        PlayClick();
        // Without a season the comparison with null is false, and nothing opens.
        if (Arena.Arena_Season?.GetBuyChanceLimit() > 0) PopUpManager.Instance.AddPopUp(ArenaBuyTimesUIDialog.Instance);
    }

    void OnFight(bool has_won)
    {
        _has_won = has_won;
        UpdateView(in_place: false);
    }

    void Celebrate()
    {
        // Ranks start at 1 and cells at 0, so rank 3 is cell 2. If that cell is not found, the hop
        // is skipped.
        if (_has_won) c_scrollview_rank.CellOf(My_Rank - 1)?.Get<ArenaRankUITpl>()?.Hop();
        _has_won = false;
    }

    void UpdateView(bool in_place)
    {
        c_panel_chance.GameObject.SetActiveIfNeeded(false);
        UpdateTicket();
        // A past week allows no more fights, so its tickets are hidden.
        t_ticket_tpl.GameObject.SetActiveIfNeeded(Arena.Arena_Reward is null);
        UpdateRank(in_place);
    }

    void UpdateTicket()
    {
        t_ticket_tpl.InitView(new ThingMoney(MoneyType.ArenaTicket, Arena.GetArenaTicket()), click_show_tips: true, () => ThingUtils.ShowGetWay(MoneyType.ArenaTicket));
        // Follows the call with the ticket itself and gives the text as held and most, such as "2
        // / 4".
        t_ticket_tpl.InitView(Arena.GetTicketText());
    }

    void UpdateRank(bool in_place)
    {
        c_text_rank.Text = Lang.Get("ARENA_MY_RANK", "{rank}", My_Rank);
        // With a prize waiting, a past list not yet fetched shows as empty; the running week's
        // list never takes its place.
        var rows = Arena.Arena_Reward is { } past ? past.Rank_List : Arena.Arena_Rank?.Rank_List;
        Ladder.Show(c_scrollview_rank, ArenaRankUITplPrefabSource.Instance, rows ?? [], My_Rank, in_place);
    }
}
