/*
 * Plays the arena and the hero board through the cards on the versus page, with fights, prizes and
 * the ends of their seasons. Start signs the player in, Open reaches a dialog through its card,
 * and Dismiss waits for a result and taps it away. Time is moved by hand and the server's state is
 * set through OnServer, after which a new Start often lets the client read it afresh. Some tests
 * lose an answer to prove that nothing is paid or given twice, and one brings a second player, who
 * asks the server directly.
 */
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The arena and the hero board, from their cards to their prizes. The game begins on a Monday.</summary>
public sealed class Rivalries : Adventuring
{
    const string ARENA_FIGHT = ServerApi.SERVER_API_ARENA_FIGHT_USER, BOARD_FIGHT = ServerApi.SERVER_API_HEROBOARD_FIGHT_USER;
    const int DAY = GameConst.DAY_SECONDS;

    static ArenaManager Arena => ArenaManager.Instance;
    static HeroboardManager Board => HeroboardManager.Instance;
    static MainPagePKUITpl Versus => Scene.GetPage<MainPagePKUITpl>(FunctionType.PK)!;

    /// <summary>
    /// Places count from 1 and the list from 0. The Uid is looked up at the moment of the call, so
    /// after a fight the same place may name another row. The arena's list must have been loaded.
    /// </summary>
    static string RowOf(int place) => $"ArenaRankUITpl_{Arena.Arena_Rank!.Rank_List[place - 1].Uid}";

    /// <summary>
    /// The page is switched only when it is not on show. T is the dialog that the card should lead
    /// to, and this changes with the season: the arena's card opens its reward after the week's
    /// end.
    /// </summary>
    T Open<T>(string card) where T : UIDialog
    {
        if (!Scene.IsShowPage(FunctionType.PK)) Tap(Scene, "MainToggle_pk/Button_unselected");
        Tap(Versus, card + "/Button_enter");
        return Game.WaitFor<T>();
    }

    /// <summary>
    /// The long limit leaves room for a fight to be played out before its result appears. The rests
    /// let the dialog take the tap and then be gone.
    /// </summary>
    void Dismiss<T>() where T : UIDialog
    {
        Game.WaitFor<T>(150);
        Rest(2);
        Game.TapDark();
        Rest(2);
    }

    /// <summary>
    /// Makes somebody as strong as a player of that many days. It happens on the server alone, so a
    /// client that is signed in needs a new Start to see it.
    /// </summary>
    void Grow(string uid, double days) => Game.OnServer(x =>
    {
        Growing.To(People.Named(x, uid), new(days));
        return 0;
    });

    /// <summary>What somebody else is told of the player reads as his own attributes do.</summary>
    void AssertSheet(MsgProvideData view)
    {
        // His own values are complete only when the property manager is initialized; compared
        // earlier, they would differ without cause.
        Game.Until(() => User.Instance.Property_Manager!.Is_Initialized);
        var seen = new CheckUserData(User.Instance.Uid);
        seen.Unpack(view);
        var rows = seen.Property.DataRevertToDic().Keys.Select(x => new CheckUserInfoCompareData(x, seen, false)).ToList();
        // The count of 22 comes first, because two empty lists would be equal as well.
        Assert.Equal((22, User.Instance.Fight_Power), (rows.Count, seen.Fight_Power));
        Assert.Equal(rows.Select(x => x.GetMyValue()), rows.Select(x => x.GetCheckValue()));
    }

    /// <summary>On the second day of a season.</summary>
    void StartOnBoard()
    {
        Start(grown: 7);
        // From now to the start of the next season, then one day and nine hours more. The second
        // Start signs in at that hour.
        Time.Advance(Game.OnServer(x => LeagueBoard.NextStart(x) - Server.Clock.Now) + DAY + 9 * 3600);
        Start();
    }

    [Fact]
    public void Heads_show_the_portraits_that_the_server_knows_and_his_own_the_usual_one()
    {
        Start(grown: 0.5);
        var arena = Open<ArenaUIDialog>("Module_Arena");
        // The last of these places is the player's own; the three before it belong to others.
        int[] places = [27, 28, 29, 30];
        var uids = places.Select(x => Arena.Arena_Rank!.Rank_List[x - 1].Uid).ToList();
        var faces = Game.OnServer(x => uids.ConvertAll(uid => People.Named(x, uid).Face));
        Assert.Equal([false, false, false, true], faces.Select(x => x == ""));
        // The picture in each row must be the very one that the icon manager gives for the
        // server's face.
        Assert.Equal(faces.Select(IconManager.Instance.GetFace), places.Select(x => Find(arena, RowOf(x) + "/ige_face").Get<Image>()!.Sprite));
        Assert.All(TownsfolkRow.All, x => Assert.NotNull(IconManager.Instance.GetFaceByName(x.name)));
    }

    [Fact]
    public void He_climbs_two_places_and_a_grey_button_or_a_lost_answer_cost_nothing_twice()
    {
        Start(grown: 0.5);
        var arena = Open<ArenaUIDialog>("Module_Arena");
        Assert.Equal(("Your place: 30", "3 / 4"), (Game.TextOf(arena, "Text_rank"), Game.TextOf(arena, "text_amount")));
        Assert.Equal((true, false), (IsOn(Versus, "Module_Heroboard/panel_locked"), IsOn(Versus, "Module_Heroboard/text_info")));
        // Place 27 is three above his 30, one too many. The button only explains this, and the
        // tickets stay at 3.
        Tap(arena, RowOf(27) + "/Button_fight");
        Assert.Equal((Lang.Get("ArenaFightRankLimit"), 3), (Game.Toast, Arena.GetArenaTicket()));

        // Place 28 is two above and allowed. The win costs one ticket, which the card behind the
        // dialog shows too.
        Tap(arena, RowOf(28) + "/Button_fight");
        Dismiss<FightResultUIDialog>();
        Assert.Equal(("Your place: 28", "2 / 4"), (Game.TextOf(arena, "Text_rank"), Game.TextOf(Versus, "text_info")));

        // The server counts this fight although its answer is lost. No result is shown, but the
        // dialog has the new place, and one ticket is gone, not two.
        Wire.Lose(ARENA_FIGHT);
        Tap(arena, RowOf(26) + "/Button_fight");
        Assert.Equal((nameof(ArenaUIDialog), "Your place: 26", 1), (Top, Game.TextOf(arena, "Text_rank"), Arena.GetArenaTicket()));
        Tap(arena, RowOf(26) + "/Button_log");
        Assert.EndsWith("place 26.", Game.TextOf(Game.WaitFor<ArenaRankLogUIDialog>(), "Text_win"));
    }

    [Fact]
    public void The_week_ends_under_the_dialog_and_its_prize_outlasts_a_lost_answer()
    {
        Start(grown: 0.5);
        // Twenty seconds before the end he signs in and opens the arena. The 60 seconds below then
        // carry him 40 past the end with the dialog open, and it has to close by itself.
        Time.Advance(Arena.GetSeasonLeftTime() - 20);
        Start();
        Open<ArenaUIDialog>("Module_Arena");
        Time.Advance(60);
        Game.Until(() => Arena.Arena_Reward is not null, 120);
        Rest(1);
        Assert.Equal("", Top);

        var prize = Open<ArenaRewardUIDialog>("Module_Arena");
        Tap(prize, "Button_view_rank");
        var final = Game.WaitFor<ArenaUIDialog>();
        // The final list is there to be read only, without tickets or fights.
        Assert.Equal((false, false), (IsOn(final, "ticket_tpl"), IsOn(final, "Button_fight")));
        Tap(final, "Button_close");
        // Counted before the first claim. The answer to that claim is lost and the button is used
        // once more, yet the prize of 50 comes once.
        var diamonds = Money(MoneyType.Diamond);
        Wire.Lose(ServerApi.SERVER_API_ARENA_GET_RANK_REWARD);
        Tap(prize, "Button_get");
        Dismiss<CommonAwardItemUIDialog>();
        Tap(prize, "Button_get");
        Assert.Equal(diamonds + 50, Money(MoneyType.Diamond));
        Open<ArenaUIDialog>("Module_Arena");
    }

    [Fact]
    public void Two_players_meet_in_one_group_take_each_others_place_and_are_rivals_on_the_board()
    {
        Start(grown: Age.Of(10).Days);
        var arena = Open<ArenaUIDialog>("Module_Arena");
        // The neighbour is given a way to look the game up, not the game that runs now, as the
        // player signs in again further down.
        var (own, other) = (User.Instance.Uid, new Neighbour(() => Game));
        // The neighbour comes in last: the player holds 29 and the neighbour 30. Each fight below
        // swaps the two, to 30, back to 29 and to 30 again.
        Assert.Equal([own, other.Uid], other.Ask<MsgUserArenaInfo>(ServerApi.SERVER_API_ARENA_GET_INFO).arena_group[^2..].Select(x => x.uid));
        AssertSheet(other.Ask<MsgProvideData>(ServerApi.SERVER_API_CHECK_USER_BASIC_INFO, ("check_uid", own)));
        // One day makes the neighbour strong enough to win. Later seven days do the same for the
        // player, and then 60 for the neighbour.
        Grow(other.Uid, 1);
        other.Ask<MsgArenaFight>(ARENA_FIGHT, ("defender_uid", own));

        Tap(arena, RowOf(30) + "/Button_log");
        var log = Game.WaitFor<ArenaRankLogUIDialog>();
        Assert.EndsWith("beat you. You now hold place 30.", Game.TextOf(log, "Text_lose"));
        Tap(log, "Button_close");
        Tap(arena, RowOf(29) + "/Btn_head");
        Game.WaitFor<CheckUserInfoUIDialog>();

        Grow(own, 7);
        Start();
        AssertSheet(other.Ask<MsgProvideData>(ServerApi.SERVER_API_CHECK_USER_BASIC_INFO, ("check_uid", own)));
        Tap(Open<ArenaUIDialog>("Module_Arena"), RowOf(29) + "/Button_fight");
        Dismiss<FightResultUIDialog>();
        Assert.Equal(29, Arena.Arena_Rank!.My_Rank);

        // he hears of the third fight when he is back
        Grow(other.Uid, 60);
        other.Ask<MsgArenaFight>(ARENA_FIGHT, ("defender_uid", own));
        Start();
        Open<ArenaUIDialog>("Module_Arena");
        Assert.Equal(30, Arena.Arena_Rank!.My_Rank);

        Game.Dialogs.RemoveAllPopUp();
        // The neighbour has to be on the board before the player opens it, or he could not be
        // among the rivals drawn there.
        other.Ask<MsgUserHeroboardInfo>(ServerApi.SERVER_API_HEROBOARD_GET_INFO);
        Open<HeroBoardUIDialog>("Module_Heroboard");
        Assert.Contains(Board.Heroboard_Rivals!.Rival_List, x => x.Uid == other.Uid);
        Assert.Contains(other.Ask<MsgRefreshRivals>(ServerApi.SERVER_API_HEROBOARD_REFRESH_RIVALS).user_rivals, x => x.uid == own);
    }

    [Fact]
    public void A_ticket_out_of_a_chest_holds_the_automatic_opening_until_one_is_used()
    {
        Start(grown: 0.5);
        Game.OnServer(x =>
        {
            // One chest short of a ticket, so the very next one brings it and fills the tickets
            // from 3 to 4.
            x.Did(Deed.OpenChest, ArenaTickets.CHESTS_A_TICKET - 1);
            x.TopUp(MoneyType.Box, 500);
            return 0;
        });
        Rest(1);
        void StartAuto() => UserChestManager.Instance.StartDelegate(99, false, false, false, false, false, 0, 0, true, false, 1, false);
        StartAuto();
        Game.Until(() => Game.Toast == Lang.Get("ARENA_TICKET_UP_TO_LIMIT"));
        Rest(10);
        // The one request is the chest with the ticket. Ten seconds later no second one has gone
        // out, as the tickets are full.
        Assert.Equal((1, 4), (Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT), Arena.GetArenaTicket()));

        Tap(Open<ArenaUIDialog>("Module_Arena"), RowOf(29) + "/Button_fight");
        Dismiss<FightResultUIDialog>();
        Game.Dialogs.RemoveAllPopUp();
        // With a ticket used the opening may run again, and more than two requests in all prove
        // that it does not stop at once.
        Tap(Scene, "MainToggle_hero/Button_unselected");
        StartAuto();
        Game.Until(() => Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT) > 2);
    }

    [Fact]
    public void A_win_on_the_board_promotes_him_and_a_dot_leads_to_the_prize()
    {
        StartOnBoard();
        var board = Open<HeroBoardUIDialog>("Module_Heroboard");
        Assert.Equal("Iron 1", Game.TextOf(board, "stage_name"));
        Game.OnServer(x =>
        {
            // Points are set on the server so that the promotion falls within the two fights
            // below.
            LeagueBoard.Present(x).Set(x, 1115);
            return 0;
        });
        Tap(board, "Button_challenge");
        var rivals = Game.WaitFor<HeroBoardPKUIDialog>();
        // The weakest is picked anew on each call, as the list of rivals may have changed after a
        // fight.
        void FightWeakest() => Tap(rivals, $"HeroBoardPKListUITpl_{Board.Heroboard_Rivals!.Rival_List.MinBy(x => x.Fight_Power)!.Uid}/Button_fight");
        // The lost fight still uses up a chance, so 10 becomes 9 and the second fight makes it 8.
        Wire.Lose(BOARD_FIGHT);
        FightWeakest();
        Assert.Equal("9/10", Game.TextOf(rivals, "Text_fight_chance"));
        FightWeakest();
        var result = Game.WaitFor<FightResultUIDialog>(150);
        Assert.True(IsOn(result, "Panel_upgrade"));
        Rest(4);
        Assert.False(IsOn(result, "Panel_upgrade"));
        Dismiss<FightResultUIDialog>();
        Assert.Equal("8/10", Game.TextOf(rivals, "Text_fight_chance"));
        // One second past midnight, when the chances are full again.
        Time.Advance(TimeUtil.GetTimeOfTomorrow() - TimeUtil.Now + 1);
        Rest(2);
        Assert.Equal("10/10", Game.TextOf(rivals, "Text_fight_chance"));

        Tap(rivals, "Button_add");
        var buy = Game.WaitFor<HeroboardBuyTimesUIDialog>();
        // The plus raises the purchase from one to two, hence 10 + 2 = 12 below. The answer is
        // lost, so the new number has to reach the window by another way.
        Tap(buy, "Button_plus");
        Wire.Lose(ServerApi.SERVER_API_HEROBOARD_BUY_FIGHT_CHANGE);
        Tap(buy, "Button_confirm");
        Assert.False(buy.IsShow());
        Tap(rivals, "Button_refresh");
        Assert.Equal(("12/10", true), (Game.TextOf(rivals, "Text_fight_chance"), IsOn(rivals, "Button_cd")));
        Tap(rivals, "Button_close");
        Assert.Equal(("Iron 2", true), (Game.TextOf(board, "stage_name"), IsLit(board, "Image_red_dot")));

        Tap(board, "Button_reward");
        var prizes = Game.WaitFor<HeroBoardAwardUIDialog>();
        // The promotion has earned the prizes of both leagues, and the dot goes out only when both
        // are taken.
        foreach (var league in new[] { 1, 2 })
        {
            Tap(prizes, $"HeroBoardAwardSectionUITpl_{league}/Button_get");
            Dismiss<CommonAwardItemUIDialog>();
        }
        Assert.Equal((true, false), (IsOn(prizes, "HeroBoardAwardSectionUITpl_2/Txt_RewardedSign"), Board.HasRedDot()));
    }

    [Fact]
    public void On_the_closed_day_he_collects_the_season_and_the_card_counts_down_to_the_next()
    {
        StartOnBoard();
        Open<HeroBoardUIDialog>("Module_Heroboard");
        // From the second day of the season this leads to the day on which the board is closed.
        // The dot has to appear without a new sign-in.
        Time.Advance(12 * DAY);
        Game.Until(Board.HasRedDot, what: "The dot over the open game");
        Start();
        var settlement = Open<HeroBoardSettlementUIDialog>("Module_Heroboard");
        Tap(settlement, "Button_view_rank");
        Tap(Game.WaitFor<HeroBoardRankUIDialog>(), "Button_close");
        // One button gives both prizes: when the first is taken, the line of the second comes up.
        foreach (var line in new[] { "text_section_award", "text_rank_award" })
        {
            Assert.True(IsOn(settlement, line));
            // of the second, the answer is lost
            Wire.Lose(ServerApi.SERVER_API_HEROBOARD_GET_RANK_REWARD);
            Tap(settlement, "Button_get");
            Dismiss<CommonAwardItemUIDialog>();
        }
        Tap(settlement, "Button_close");
        // Tapped directly, as Open would wait for a dialog and the closed card has none to show.
        Tap(Versus, "Module_Heroboard/Button_enter");
        Assert.StartsWith("Opens in 1", Find(Versus, "Module_Heroboard/text_time").Get<TextGraphic>()!.Text);
        Assert.False(Board.HasRedDot());
        Tap(Versus, "Module_Heroboard/Button_enter");
        Assert.StartsWith("The hero board opens in 1", Game.Toast);
    }
}
