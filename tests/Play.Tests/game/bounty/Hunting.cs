/*
 * Plays the bounty hunt through the screen while the tests rule the clock and decide which answers
 * get lost. OpenBoard starts a game and walks to the board, Challenge leads from a poster into the
 * fight, Pass moves clock and screen together, and CloseResult waits for the end and leaves.
 * Folder, clock and wire belong to the test and not to the game, so a second OpenBoard goes on
 * with the same account at the same hour.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The bounty hunt by taps: from the hero page to the prize, with a friend, and with answers that never come.</summary>
public sealed class Hunting : IDisposable
{
    const int WEEK = 7, BEAR = 1;

    readonly TempFolder _folder = new();
    readonly ManualTime _time = new();
    readonly Wire _wire = new();
    /// <summary>
    /// Null until OpenBoard has run, so every test calls that first. A second call only replaces
    /// the reference: the old game must have been disposed of by then.
    /// </summary>
    Game _game = null!;

    static BountyManager Bounty => BountyManager.Instance;
    /// <summary>
    /// Looked up at each use, since every hunt has a field of its own and a kept reference would
    /// point to the last one.
    /// </summary>
    static BountyFightFieldManger Field => BountyFightFieldManger.Current!;
    static BountyFightPlayerUnit Hero => Field.Players[0];
    static long Contribution => UserMoneyManager.Instance.GetMoney(MoneyType.GuildCtr);

    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }

    static bool IsShown<T>() => Game.Dialogs.IsShow(typeof(T));

    static Transform Poster(int boss) => Game.Element(UITemplate.Standing<BountyMainUIDialog>()!, $"Boss{boss}");

    /// <summary>
    /// Gives the active buttons in the order of this list, so the state of a poster can be matched
    /// as a whole: a pattern with one name also says that the other three are hidden.
    /// </summary>
    static string[] ButtonsOf(int boss) =>
        [.. new[] { "Button_unlock", "Button_challenge", "Button_in_challenge", "btn_in_refresh" }.Where(x => Game.Element(Poster(boss), x).GameObject.Active)];

    BountyMainUIDialog OpenBoard(double grown = WEEK)
    {
        _game = new Game(_folder.Path, _time, _wire.Carry, grown: grown).Enter();
        // Some tests wait for things the server tells unasked, so the channel for them has to
        // stand before anything happens.
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        var scene = UITemplate.Standing<MainUIScene>()!;
        // Whatever greets the player at the start would lie over the toggle and catch the tap.
        Game.Dialogs.RemoveAllPopUp();
        _game.Tap(scene, "MainToggle_guild");
        var hall = scene.GetPage<MainPageGuildUITpl>(FunctionType.GUILD)!;
        _game.Until(hall.IsShow);
        _game.Screen.Run(1);
        _game.Tap(hall, "Btn_GuildBoss");
        return _game.WaitFor<BountyMainUIDialog>();
    }

    /// <summary>
    /// Needs a poster that shows its challenge button. The button of the same name in the second
    /// dialog is the one that enters the hunt.
    /// </summary>
    BountyFightUIDialog Challenge(int boss)
    {
        _game.Tap(Poster(boss), "Button_challenge");
        _game.Tap(_game.WaitFor<BountyReadyToFightUIDialog>(), "Button_challenge");
        return _game.WaitFor<BountyFightUIDialog>();
    }

    /// <summary>On the screen and on the clock alike.</summary>
    void Pass(int seconds, Func<bool>? until = null)
    {
        // The condition is asked before each second, so one that holds already costs no time.
        // Running out of seconds is no failure: the callers have to check for themselves what they
        // waited for.
        for (var i = 0; i < seconds && until?.Invoke() != true; i++)
        {
            _time.Advance(1);
            _game.Screen.Run(1);
        }
    }

    /// <summary>Not while the hero is down: his count lies over the screen.</summary>
    void TapInHunt(BountyFightUIDialog screen, string button)
    {
        _game.Until(() => !IsShown<BountyRebirthUIDialog>());
        _game.Screen.Tap(Game.Element(screen, button).GameObject);
    }

    void CloseResult()
    {
        // Pass gives up silently after 80 seconds; it is the wait after it that fails the test
        // when no result appears.
        Pass(80, IsShown<BountyFightResultUIDialog>);
        _game.WaitFor<BountyFightResultUIDialog>(600);
        _game.Screen.Run(1.1f);
        _game.TapDark();
        _game.Until(() => !IsShown<BountyFightUIDialog>());
    }

    [Fact]
    public void A_new_hunter_unlocks_the_bear_beats_him_with_a_friend_and_wakes_him()
    {
        var board = OpenBoard(Age.Of(35).Days);
        var friend = new Neighbour(() => _game);
        // The friend asks the server directly and has no screen, so his side of the hunt is just
        // the answers he gets.
        friend.Ask<MsgBountyBossInfo>(ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS, ("boss_id", BEAR));
        var before = Contribution;
        Assert.True(Bounty.ShowRedDot());
        _game.Tap(Poster(BEAR), "Button_unlock");
        // Lost answers make the game complain, and a complaint with this word in it is then no
        // failure.
        _game.Expect("bounty");
        // The server unlocks the boss and only its answer is lost, so the poster has to change
        // without it.
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_UNLOCK_BOSS);
        _game.Tap(_game.WaitFor<BountyBossUnlockUIDialog>(), "Button_unlock");
        _game.Until(() => ButtonsOf(BEAR) is ["Button_challenge"]);

        var screen = Challenge(BEAR);
        _game.TapDark();
        friend.Ask<MsgBountyBossFightData>(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT, ("boss_id", BEAR));
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_EXTRA_DAMAGE);
        _game.Tap(screen, "Button_x2");
        _game.Tap(_game.WaitFor<BountyExtraDamageUIDialog>(), "Button_use_diamond");
        _game.Until(() => Bounty.Extra_Damage);
        Pass(22);
        var his = friend.Ask<MsgBountyBossFightData>(ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA);
        // The screen may learn of the blows later than the friend does, so his percentage is
        // waited for and not asserted at once.
        _game.Until(() => Game.TextOf(screen, "Text_hp_percent") == FightBountyBossHpBarUITpl.Percent(his.boss_hp_percent), limit: 600, what: "The friend's health");
        Assert.Equal((5, Lang.Get("BOUNTY_HAVE_EXTRA_DAMAGE")), (Field.Players.Count, Game.TextOf(screen, "Text_x2_state")));
        _game.Until(() => _game.Screen.Drawn.Any(x => x.Name == "Text_teammatename" && x.Get<TextGraphic>()!.Text == his.fight_player_list[0].name));

        // Ends as soon as the bear is gone from sight. The result must not be up at that moment,
        // or it would cover his fall.
        Pass(80, () => Field.GetFightUnit(BountyFightUtils.BOUNTY_BOSS_ID) is { Is_Shown: false });
        Assert.False(IsShown<BountyFightResultUIDialog>(), "The bear falls first");
        CloseResult();
        _game.WaitFor<CommonAwardItemUIDialog>();
        _game.Until(() => Contribution == before + 15);
        Assert.Equal(1, friend.Ask<MsgUserBounty>(ServerApi.SERVER_API_BOUNTY_DATA).finish_data!.rank);
        // One of the three challenges is spent, though the unlocking and the doubled damage each
        // lost an answer on the way.
        Assert.Equal("2/3", Game.TextOf(board, "text_number"));
        Game.Dialogs.RemovePopUp(typeof(CommonAwardItemUIDialog));
        _game.Tap(Poster(BEAR), "btn_in_refresh");
        _game.Tap(_game.WaitFor<BountyAccelerateUIDialog>(), "Button_Diamond_Speed");
        _game.Until(() => ButtonsOf(BEAR) is ["Button_challenge"]);
    }

    [Fact]
    public void Every_boss_strikes_and_stomps_in_his_own_land_and_the_fallen_come_back()
    {
        OpenBoard(grown: 31);
        // Each hunt in the loop costs a challenge, so two more are bought before it starts.
        Bounty.BuyChallengeNum(2, null);
        foreach (var boss in BountyBossConfig.ConfigMap.Values)
        {
            // Goes straight into the hunt, past the poster and the dialog that asks whether he is
            // ready.
            BountyFightUIDialog.Enter(boss.id);
            _game.WaitFor<BountyFightUIDialog>();
            _game.Screen.Step();
            // Single also proves that the land of the boss before has been cleared away.
            Assert.StartsWith(boss.scene_name, Assert.Single(BountyFightFieldManger.ChildrenOf(Field.Scene_Root)).GameObject.Name);
            // Declared inside the loop, so the listeners of each boss count into variables of
            // their own and start from zero.
            var (blows, stomps, hits) = (0, 0, 0);
            FightManager.Instance.AddListener(FightEventType.REPEL, _ => stomps++);
            FightManager.Instance.AddListener(FightEventType.CAUSE_DAMAGE, e => _ = e.Unit_Id == BountyFightUtils.BOUNTY_BOSS_ID ? blows++ : hits++);
            // With one hit point left the next damage fells him, so the test need not wait for a
            // whole health bar to run out.
            Hero.Fight_Unit.Current_Hp = 1;
            _game.WaitFor<BountyRebirthUIDialog>();
            Assert.True(Field.Camera.Grey && stomps == 0);
            // The stomp must throw him back: his place has to lie to the left of where attackers
            // enter the field.
            _game.Until(() => stomps > 0 && Hero.Place.Position.X < Field.Birth_Attacker.X, what: "The flight");
            // Hits from before the flight do not count; two new ones must show that the fight goes
            // on after it.
            hits = 0;
            _game.Until(() => hits > 1, what: "His next blows");
            Assert.True(!Field.Camera.Grey && Hero.Fight_Unit.Is_Shown && blows > 1);
            BountyFightUIDialog.Leave();
            // Leaving does not end the hunt on the server, which refuses a second one meanwhile. A
            // minute lets it run out before the next boss is entered.
            _time.Advance(60);
            _game.Screen.Run(0.5f);
        }
    }

    [Fact]
    public void Lost_answers_neither_hold_the_player_nor_cost_him_his_prize()
    {
        var board = OpenBoard();
        _game.Expect("bounty");
        var before = Contribution;
        // The server takes the player into the hunt but he never hears of it. The board then shows
        // him as being in it, while the dialog is still open.
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT);
        _game.Tap(Poster(BEAR), "Button_challenge");
        var ready = _game.WaitFor<BountyReadyToFightUIDialog>();
        _game.Tap(ready, "Button_challenge");
        _game.Until(() => ButtonsOf(BEAR) is ["Button_in_challenge"]);
        _wire.Mend();
        // Asking again for a hunt he is already in must let him in and not be refused.
        _game.Tap(ready, "Button_challenge");
        var screen = _game.WaitFor<BountyFightUIDialog>();

        // Without any news of the fight, and with the answer to his leaving lost as well, the way
        // out still has to work.
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_GET_FIGHT_DATA, Wire.ALWAYS);
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_EXIT_FIGHT);
        Pass(4);
        TapInHunt(screen, "Button_back");
        _game.Tap(_game.WaitFor<BountyExitFightUIDialog>(), "Button_confirm");
        _game.Until(() => FightManager.Instance.FightField is null);

        Challenge(BEAR);
        Pass(4);
        _wire.Mend();
        // The hunt ends but its result cannot arrive, so for 40 seconds none may be shown.
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_FINISH_FIGHT, Wire.ALWAYS);
        Pass(40);
        Assert.False(IsShown<BountyFightResultUIDialog>());
        _wire.Mend();
        // Now the result comes through and the data of the board does not. The prize must be paid
        // all the same, and the board closes, which is why it is opened afresh below.
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_DATA, Wire.ALWAYS);
        CloseResult();
        _game.Until(() => !board.IsShow() && Contribution > before);
        _wire.Mend();
        Bounty.ShowDialog();
        board = _game.WaitFor<BountyMainUIDialog>();
        // All the entries above, the lost one and the return included, have cost one challenge
        // together.
        Assert.Equal("2/3", Game.TextOf(board, "text_number"));

        _wire.Lose(ServerApi.SERVER_API_BOUNTY_BUY_CHALLENGE_NUM);
        _game.Screen.Run(1);
        _game.Tap(board, "btn_add");
        var offer = _game.WaitFor<BountyBuyChallengeUIDialog>();
        _game.Tap(offer, "Button_confirm");
        // The lost purchase counts as well, from 2/3 to 3/3. The two texts are compared as one
        // pair, so both have to be right at the same moment.
        _game.Until(() => (Game.TextOf(offer, "text_amount"), Game.TextOf(board, "text_number")) == ("40", "3/3"));
    }

    [Fact]
    public void A_game_that_was_closed_in_a_hunt_finds_the_way_back_and_later_the_prize()
    {
        OpenBoard();
        Challenge(BEAR);
        // The game is closed without leaving the hunt, and on the server it goes on.
        _game.Dispose();
        OpenBoard();
        _game.Tap(Poster(BEAR), "Button_in_challenge");
        _time.Advance(10);
        TapInHunt(_game.WaitFor<BountyFightUIDialog>(), "Button_back");
        _game.Tap(_game.WaitFor<BountyExitFightUIDialog>(), "Button_confirm");
        _game.Until(() => !IsShown<BountyFightUIDialog>());

        // He has left the bear's screen but not the hunt, so another boss is refused until it is
        // over.
        _game.Tap(Poster(2), "Button_challenge");
        var ready = _game.WaitFor<BountyReadyToFightUIDialog>();
        _game.Tap(ready, "Button_challenge");
        _game.Until(() => Game.Toast == Lang.Get("BountyPlayerAlreadyInFight"));
        _game.Tap(ready, "Button_close");

        // The hunt ends without him and the prize still finds him at the board. The bear then
        // rests for the 600 seconds waited below.
        _time.Advance(60);
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.Equal(["btn_in_refresh"], ButtonsOf(BEAR));
        _time.Advance(600);
        _game.Until(() => ButtonsOf(BEAR) is ["Button_challenge"]);

        Game.Dialogs.RemovePopUp(typeof(CommonAwardItemUIDialog));
        Challenge(BEAR);
        BountyFightUIDialog.Leave();
        Game.Dialogs.RemoveAllPopUp();
        _time.Advance(60);
        BountyFightUIDialog.Enter(2); // no pull has collected the prize
        _game.WaitFor<CommonAwardItemUIDialog>();
        Assert.True(IsShown<BountyFightUIDialog>());

        BountyFightUIDialog.Leave();
        Game.Dialogs.RemoveAllPopUp();
        // A minute for the hunt with boss 2 to end and ten more for the bear's rest, so that he
        // can be entered again.
        _time.Advance(660);
        _game.Expect("bounty");
        // The entry itself gets no answer, and the prize of the last hunt must come up
        // nevertheless.
        _wire.Lose(ServerApi.SERVER_API_BOUNTY_ENTER_FIGHT);
        BountyFightUIDialog.Enter(BEAR);
        _game.WaitFor<CommonAwardItemUIDialog>();
    }

    [Fact]
    public void The_dot_in_the_hall_keeps_the_hours_of_the_hunt()
    {
        OpenBoard();
        Game.Dialogs.RemoveAllPopUp();
        var dot = Game.Element(UITemplate.Standing<MainUIScene>()!, "Ige_ReddotBounty").GameObject;
        // The waits add up, with three seconds of Pass after each. The dot is looked at about 293
        // seconds before half a day is over, then 10 and 313 seconds after it: out at the first
        // two, lit again at the third.
        foreach (var (wait, is_on) in new[] { (0, true), (GameConst.DAY_SECONDS / 2 - 299, false), (300, false), (300, true) })
        {
            _time.Advance(wait);
            Pass(3);
            _game.Until(() => dot.Active == is_on, what: $"The dot at {_time.GetUtcNow():HH:mm}");
        }
    }

    [Fact]
    public void Bought_challenges_show_and_a_dismissal_ends_the_hunt()
    {
        var board = OpenBoard();
        _game.Tap(board, "btn_add");
        var offer = _game.WaitFor<BountyBuyChallengeUIDialog>();
        // Five taps, but the count stops at 4, and with the three of the day that makes the 7/3
        // below.
        for (var i = 0; i < 5; i++) _game.Tap(offer, "Button_plus");
        Assert.Equal(("4", "300"), (Game.TextOf(offer, "text_count"), Game.TextOf(offer, "text_amount")));
        _game.Tap(offer, "Button_confirm");
        _game.Until(() => Game.TextOf(board, "text_number") == "7/3");

        // the board rests around midnight
        foreach (var (wait, time, challenges) in new[] { (GameConst.DAY_SECONDS / 2 - 200, "Starts in 00:08", "7/3"), (190, "Starts in 00:04", "3/3"), (400, "23:4", "3/3") })
        {
            // With the 12 seconds of Pass the looks fall 188 seconds before midnight, then 14 and
            // 426 seconds after it. Counted to five past, 488 seconds remain at the first, which
            // is 00:08, and 286 at the second, which is 00:04. The bought challenges end with the
            // day, hence 7/3 and then 3/3.
            _time.Advance(wait);
            Pass(12);
            _game.WaitForAnswers();
            _game.Until(() => Game.TextOf(board, "text_time").StartsWith(time));
            Assert.Equal(challenges, Game.TextOf(board, "text_number"));
        }

        Challenge(BEAR);
        _game.OnServer(x =>
        {
            // Done behind the player's back while he fights: the game must tell him why and then
            // close the hunt and every dialog by itself.
            Server.Guild.Of(x)!.Release(x, "GUILD_MSG_DISMISSED");
            return 0;
        });
        _game.Until(() => Game.Toast == Lang.Get("BOUNTY_EXIT_FIGHT_NOTICE"));
        _game.Until(() => Game.Dialogs.GetPopCount() == 0 && FightManager.Instance.FightField is null);
    }
}
