/*
 * Plays the excursions of the adventure page as a player would, by tapping a running game and then
 * comparing labels, managers and server state. A test first builds the game through Enter, Open
 * or, for the lessons, directly, since the helpers and Dispose use _game. Open goes from the tab
 * through a card to its dialog, while WatchFight and TakeAward carry a test past the replays and
 * awards that follow a tap. The shared _wire loses chosen answers and _time moves the clock, which
 * lets the tests see whether the client recovers the server's state.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Play.Tests;

/// <summary>The world trip, the burrows and the treasure hunt, from their cards on the adventure page.</summary>
public sealed class Excursions : IDisposable
{
    const string ROLL = SERVER_API_TREASURE_EXPLORATION_ROLL_THE_DICE, HUNT = SERVER_API_TREASURE_EXPLORATION_GET_INFO;

    readonly ManualTime _time = new();
    /// <summary>
    /// Lose drops the answer to a request that the server still carries out, which is why awards
    /// turn up after lost sweeps. It covers one answer, so the test of unanswered rolls has to name
    /// the path again before each roll.
    /// </summary>
    readonly Wire _wire = new();
    Game _game = null!;

    static AdventureManager Trip => AdventureManager.Instance;
    static UserTreasureExplorationManager Hunt => UserTreasureExplorationManager.Instance;
    static TreasureExplorationMainUIDialog Board => TreasureExplorationMainUIDialog.Instance!;

    public void Dispose() => _game.Dispose();

    static long Money(MoneyType type) => UserMoneyManager.Instance.GetMoney(type);

    static Transform OnCard(string card, string name) => Game.Element(Game.Element(MainUIScene.Instance!, card), name);

    /// <summary>
    /// Returns with the login settled: without the wait for answers, a test could take its first
    /// money or stage reading before the managers are filled.
    /// </summary>
    void Enter(double days)
    {
        _game = new Game(time: _time, grown: days, answering: _wire.Carry).Enter();
        _game.Screen.Run(2);
        _game.WaitForAnswers();
    }

    T Open<T>(string card, double days = 7) where T : UITemplate
    {
        Enter(days);
        _game.Tap(MainUIScene.Instance!, "MainToggle_fb");
        _game.Screen.Run(1);
        _game.Tap(Game.Element(MainUIScene.Instance!, card), "Button_adventure");
        return _game.WaitFor<T>();
    }

    /// <summary>Behind the back of the managers.</summary>
    T Ask<T>(string path) where T : class
    {
        T? answer = null;
        // The reply goes to this callback and not to a manager, so what the client shows stays as
        // it was until it pulls for itself.
        GameService.ServerPost<T>(path, null, x => answer = x);
        _game.Until(() => answer != null);
        return answer!;
    }

    /// <summary>
    /// Looks among the things drawn, because a page can hold several elements of one name. The
    /// check against the screen's transform keeps out namesakes in other dialogs.
    /// </summary>
    void TapShown(Component screen, string name) => _game.Screen.Tap(_game.Screen.Drawn.First(x => x.Name == name && x.Transform.IsBelow(screen.Transform)));

    /// <summary>
    /// Waits for the dialog to be gone before it returns, as a tap made too early would land on the
    /// award and not on the screen below.
    /// </summary>
    void TakeAward()
    {
        var award = _game.WaitFor<CommonAwardItemUIDialog>();
        _game.Screen.Run(1);
        _game.TapDark();
        _game.Until(() => !award.IsShow());
        _game.Screen.Run(0.5f);
    }

    /// <summary>The seconds that the replay took.</summary>
    double WatchFight()
    {
        var (fight, begun) = (_game.WaitFor<FightUIDialog>(), Engine.Clock.Time);
        // The limit is far above the 45 seconds that the marches test allows, so a slow replay is
        // measured and reported there instead of timing out here.
        _game.WaitFor<FightResultUIDialog>(180);
        var seconds = Engine.Clock.Time - begun;
        _game.Screen.Run(3);
        _game.TapDark();
        _game.Until(() => !fight.IsShow());
        _game.Screen.Run(0.5f);
        _game.WaitForAnswers();
        // a young hero is offered it after a defeat
        if (Game.Dialogs.IsShow(typeof(NewbieGiftUIDialog))) NewbieGiftUIDialog.Instance!.CloseDialog();
        _game.Screen.Run(0.5f);
        return seconds;
    }

    [Theory]
    [InlineData(0.035)]
    [InlineData(7)]
    [InlineData(30)]
    public void A_stage_is_marched_through_and_then_swept(double days)
    {
        var album = Open<WorldAdventureMainUIDialog>("World_Adventure", days);
        // Read before the fight, because a win moves the current stage on while the sweep and its
        // rewards belong to this one.
        var stage = WorldAdventureConfig.Get(Trip.World_Adventure_Current_ID)!;
        var feathers = Money(MoneyType.Feature);
        Assert.Equal(Trip.Sweep_Stage_Id > 0, Trip.ShowWorldAdventureReddot());
        TapShown(album, "Button_fight");
        var dialog = _game.WaitFor<WorldAdventureChallengeUIDialog>();
        // One fight may not finish the stage, and the wins add up from try to try, as the progress
        // label shows. The loop ends when the stage has become the one to sweep, or after ten
        // tries.
        for (var tries = 0; tries < 10 && Trip.Sweep_Stage_Id != stage.id; tries++)
        {
            Assert.Equal($"Won: {Trip.World_Adventure_History_Progress}/{stage.Monster_Dictionary.Count}", Game.TextOf(dialog, "text_adventure_progress"));
            _game.Tap(dialog, "Button_challenge");
            WatchFight();
        }
        Assert.False(dialog.IsShow(), "The next stage needs a higher level.");

        TapShown(album, "Button_sweep");
        var sweep = _game.WaitFor<WorldAdventureSweepUIDialog>();
        _game.Tap(sweep, "button_sweep");
        TakeAward();
        Assert.Equal((stage.name, "Left today: 4", "20"), (Game.TextOf(sweep, "text_name"), Game.TextOf(sweep, "text_left_time"), Game.TextOf(sweep, "text_amount")));
        Assert.Equal("4", OnCard("World_Adventure", "text_now_chapter").Get<Label>()!.Text);
        // The stage pays twice, once for passing it and once for the sweep, so both first rewards
        // are added to the amount read at the start. Until allows for the money arriving after the
        // dialogs.
        _game.Until(() => Money(MoneyType.Feature) == feathers + stage.GetPassRewardList()[0].Count + stage.GetSweepRewardList()[0].Count);
    }

    [Theory]
    [InlineData(1, 20)]
    [InlineData(4, 26)]
    [InlineData(14, 55)]
    [InlineData(29, 119)]
    public void Even_the_longest_of_twenty_marches_is_over_in_45_seconds(int id, int level)
    {
        // The small addition puts the hero's age just past the moment of the level instead of
        // exactly on it, where rounding could leave him one level short.
        Enter(Age.Of(level).Days + 1e-4);
        // Fights with seeds 0 to 19 on the server and keeps the report with the most actions over
        // its waves and rounds. That count stands in for the length of the replay, so one replay
        // is watched instead of twenty.
        var longest = _game.OnServer(player => Enumerable.Range(0, 20)
            .Select(seed => Server.Fights.Battle.Fight(ModuleType.WORLD_ADVENTURE, Fighting.SideOf(player), TripRow.Get(id).Waves, seed).Report)
            .MaxBy(x => x.wave_list.Sum(wave => wave.round_list.Sum(round => round.action_list.Count))));
        Game.Dialogs.AddPopUp(FightUIDialog.Instance, new FightParam { Title = "", Report = longest!, Scene_Id = WorldAdventureConfig.Get(id)!.fight_bg });
        // The lower bound catches a replay that ends at once without showing the fight.
        Assert.InRange(WatchFight(), 1, 45);
    }

    [Fact]
    public void After_a_lost_answer_the_sweep_is_no_longer_called_free()
    {
        TapShown(Open<WorldAdventureMainUIDialog>("World_Adventure"), "Button_sweep");
        var sweep = _game.WaitFor<WorldAdventureSweepUIDialog>();
        _wire.Lose(SERVER_API_WORLD_ADVENTURE_SWEEP);
        _game.Tap(sweep, "button_sweep");
        // The label has to go although no answer said so: the client must find out by itself that
        // the sweep was counted.
        _game.Until(() => !Game.Element(sweep, "text_free").GameObject.Active);
        Assert.NotEqual("", Game.Toast);
        _game.WaitFor<CommonAwardItemUIDialog>();
    }

    [Fact]
    public void A_burrow_is_fought_swept_and_entered_once_more_for_a_video()
    {
        var hill = Open<DayAdventureUIDialog>("Day_Adventrue");
        var card = Game.Element(hill, "DayAdventureUITpl2");
        _game.Tap(card, "Button_challenge");
        var burrow = _game.WaitFor<DayAdventureChallengeUIDialog>();
        _game.Tap(burrow, "Button_challenge");
        WatchFight();

        // Goes back to the burrow just won, since a sweep needs one that has been beaten.
        _game.Tap(burrow, "Button_prev");
        _wire.Lose(SERVER_API_DAY_ADVENTURE_SWEEP);
        // Uses up the tries that are left, the first of them with its answer lost. Waiting for
        // answers before the next check matters, as CanAdventure would otherwise judge by the old
        // count and the loop would tap once too often.
        while (DayAdventureManager.Instance.CanAdventure(2))
        {
            _game.Tap(burrow, "Button_sweep");
            TakeAward();
            _game.WaitForAnswers();
        }
        _game.Tap(burrow, "Button_ad");
        _game.Until(() => DayAdventureManager.Instance.CanAdventure(2), 60);
        _game.Screen.Run(1);
        Assert.Equal("Tries: 1/4", Game.TextOf(burrow, "text_fight_num"));
        _game.Tap(burrow, "Button_sweep");
        TakeAward();
        // The try won by the video was the last one, so sweeping it closes the dialog by itself
        // and the card says that the day is done.
        Assert.Equal((false, "Done for today"), (burrow.IsShow(), Game.TextOf(card, "text_fight_num")));
        Assert.Equal("6", OnCard("Day_Adventrue", "text_now_chapter").Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(GuideType.Guide_WorldAdventure, 20, typeof(WorldAdventureChallengeUIDialog))]
    [InlineData(GuideType.Guide_DayAdventure, 30, typeof(DayAdventureChallengeUIDialog))]
    public void The_lesson_leads_to_the_first_fight(GuideType lesson, int level, Type dialog)
    {
        // He starts one level short, so that the level which opens the lesson is reached while the
        // game is running.
        _game = new Game(grown: Age.Of(level - 1).Days).EnterFor(lesson);
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send(_game.OnServer(player => LevelCost.UpTo(player, level)));
        for (var i = 0; i < 60 && Schooling.Highlight == 0; i++)
        {
            _game.Screen.Run(2);
            // The lesson can begin during the two seconds above, so the highlight is checked again
            // before a dialog is tapped away; that tap would otherwise disturb the first step.
            if (Schooling.Highlight == 0 && Game.Dialogs.IsAnyDialogDisplaying()) _game.TapDark();
        }
        // The steps are numbered from the lesson: lesson 7 would have the steps 701, 702 and 703.
        _game.Follow([.. Enumerable.Range((int)lesson * 100 + 1, 3)]);
        _game.AssertLessonOver();
        Assert.True(Game.Dialogs.IsShow(dialog));
    }

    /// <summary>
    /// Gives slot numbers in ascending order, which is why the expected rewards are sorted before
    /// they are compared with it.
    /// </summary>
    static List<int> Marked(string mark) => [.. Enumerable.Range(0, 20).Where(x => Game.Element(Game.Element(Board, $"slot_{x}"), mark).GameObject.Active)];

    void BoardIsTheServers()
    {
        // Asks the server afresh instead of reading the manager, so that a client which is wrong
        // in both its data and its drawing is still caught.
        var stones = Ask<MsgUserTreasureExploration>(HUNT);
        Assert.Equal(Game.Element(Board, $"slot_{stones.current_location}").Position, Game.Element(Board, "player_pos").Position);
        // Stones are parted by | and their fields by #. The first field is the slot and the third
        // the reward, so 3#0#12 means that slot_3 must show the count of reward 12; stones with -1
        // have no prize to compare.
        foreach (var stone in stones.item_list.Split('|').Select(x => x.Split('#')).Where(x => x[2] != "-1"))
            Assert.Equal(NumberText.Of(TreasureExplorationRewardConfig.Get(int.Parse(stone[2]))!.GetReward()!.Count), Game.TextOf(Game.Element(Board, $"slot_{stone[0]}"), "Text_desc"));
    }

    void OpenBoardWithBread()
    {
        Open<TreasureExplorationMainUIDialog>("Treasure_Exploration");
        Gifts.Send("17#0#5000");
        _game.Screen.Run(1);
        _game.WaitForAnswers();
        // Clears whatever the gift has opened, and the board with it, which is then put back on an
        // empty screen. The pull that follows brings the new bread into the manager.
        Game.Dialogs.RemoveAllPopUp();
        _game.Screen.Run(1);
        Game.Dialogs.AddPopUp(Board);
        Hunt.PullTreasureExplorationMsg();
        _game.Until(() => Hunt.GetStamina() > 30);
        _game.Screen.Run(1);
    }

    void FightNest()
    {
        _game.Tap(_game.WaitFor<TreasureExplorationMonsterNestUIDialog>(), "Button_challenge");
        WatchFight();
    }

    [Fact]
    public void Every_kind_of_landing_shows_its_prizes_and_frees_the_die()
    {
        OpenBoardWithBread();
        var kinds = new HashSet<TreasureExplorationSlotType>();
        // Landings are random, so it rolls until each of the four kinds has paid once; 150 rolls
        // are the limit, and the count after the loop tells whether they sufficed.
        for (var i = 0; i < 150 && kinds.Count < 4; i++)
        {
            var from = Hunt.GetLocation();
            _game.Tap(Board, "button_dice");
            // The location changes with the answer, before the pawn has arrived, and the taps
            // below are made in that gap.
            _game.Until(() => Hunt.GetLocation() != from);
            var stone = Hunt.GetLocation();
            if (Hunt.IsMonsterNest())
            {
                _game.Tap(Board, "button_challenge");
                Assert.False(Game.Dialogs.IsShow(typeof(TreasureExplorationMonsterNestUIDialog)), "The pawn is still on its way.");
                FightNest();
            }
            else _game.Tap(Board, "button_dice"); // the gate is closed
            // A landing without rewards, such as a lost nest fight, opens no award and does not
            // count as a kind seen.
            if (Hunt.GetRewardList().Count == 0) continue;

            _game.WaitFor<CommonAwardItemUIDialog>();
            // Had the second tap on the die been taken, the pawn would be on another stone by now.
            Assert.Equal(stone, Hunt.GetLocation());
            // The reward list holds slot numbers and may repeat one. A single prize is marked by
            // image_arrived, several by image_gold.
            Assert.Equal(Hunt.GetRewardList().Distinct().Order(), Marked(Hunt.GetRewardList().Count == 1 ? "image_arrived" : "image_gold"));
            TakeAward();
            Assert.Empty(Marked("image_gold"));
            BoardIsTheServers();
            kinds.Add(TreasureRules.TypeOf(stone));
        }
        Assert.Equal(4, kinds.Count);
    }

    [Fact]
    public void A_roll_without_an_answer_leaves_the_true_board_even_when_it_dealt_a_new_one()
    {
        OpenBoardWithBread();
        // The pawn may already stand on 0 at the start, so the first roll is made regardless;
        // after that, being on 0 means that a new board was dealt.
        for (var i = 0; i < 150 && (i == 0 || Hunt.GetLocation() != 0); i++)
        {
            var from = Hunt.GetLocation();
            _wire.Lose(ROLL);
            _game.Tap(Board, "button_dice");
            _game.Until(() => Hunt.GetLocation() != from);
            BoardIsTheServers();
            if (!Hunt.IsMonsterNest()) continue;
            _game.Tap(Board, "button_challenge");
            FightNest();
            if (Hunt.GetRewardList().Count > 0) TakeAward();
        }
        Assert.Equal(0, Hunt.GetLocation());
    }

    [Fact]
    public void A_board_whose_first_answer_was_lost_is_filled_when_it_opens()
    {
        // Set before the game exists, because the first request for the board goes out on the way
        // in.
        _wire.Lose(HUNT);
        Open<TreasureExplorationMainUIDialog>("Treasure_Exploration");
        _game.WaitForAnswers();
        BoardIsTheServers();
    }

    [Fact]
    public void Bread_keeps_coming_after_a_pull_has_failed()
    {
        Enter(7);
        // Spends the bread on the server alone, down to less than a roll needs. A nest is fought
        // as soon as it is landed on, before the next roll.
        while (Ask<MsgUserTreasureExploration>(HUNT).stamina >= 10)
            if (Ask<MsgTreasureExplorationRollDiceResult>(ROLL).user_msg!.nest_qualification == 1)
                Ask<MsgTreasureExplorationMonsterNestResult>(SERVER_API_TREASURE_EXPLORATION_MONSTER_NEST);
        Hunt.PullTreasureExplorationMsg();
        _game.Until(() => Hunt.GetStamina() == 0);

        var asked = _wire.Asked(HUNT);
        _wire.Lose(HUNT);
        _time.Advance(601);
        // Nobody taps here: the client has to ask by itself once the time has passed.
        _game.Until(() => _wire.Asked(HUNT) > asked);
        _game.WaitForAnswers();
        // A failed pull in the background changes nothing and shows no message. The two bread
        // earned meanwhile come with a later pull, which the client again has to start itself.
        Assert.Equal((0, ""), (Hunt.GetStamina(), Game.Toast));
        _game.Until(() => Hunt.GetStamina() == 2, 60);

        _game.OnServer(x =>
        {
            x.Give("17#0#20", ReasonId.GUILD_SHOP_BUY);
            return 0;
        });
        // The 2 that grew and the 20 given on the server make 22.
        _game.Until(() => Hunt.GetStamina() == 22);
    }
}
