/*
 * Tests the client's PartnerManager against the server's state, mostly by calling the manager
 * directly instead of tapping. Open brings a new player to the level where partners are available
 * and clears away the windows that come with it. Step sends one request, waits for its callback
 * and then lets AssertSameHero compare the hero's values on both sides. The remaining tests cover
 * partners received too early, the parsing of lists and places, and failed requests.
 */
using System;
using System.Linq;
using Corvel;
using Server;
using ServerCommon;
using Testing;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The partners' manager against the server.</summary>
public sealed class Befriending
{
    static PartnerManager Partners => PartnerManager.Instance;

    /// <summary>
    /// Needs an entered game. The cost up to level 12 is worked out on the server from the player's
    /// present state and then sent as a gift; a higher player is left as he is.
    /// </summary>
    static void Open(Game game)
    {
        game.Until(() => NotifyService.Instance.IsSignedIn);
        if (User.Instance.Level < 12) Give(game, game.OnServer(player => LevelCost.UpTo(player, 12)));
        // the announcements and offers of those levels
        for (var i = 0; i < 8; i++)
        {
            // Windows come one after another with pauses, so it looks again in each round and taps
            // only if one is open.
            game.Screen.Run(3);
            if (Game.Dialogs.IsAnyDialogDisplaying()) game.TapDark();
        }
        // the titles that came with them were given behind the client's back
        UserTitleNewManager.Instance.SceneAction();
        // The titles must have arrived before the property is marked dirty, or the hero would be
        // summed up without them.
        game.WaitForAnswers();
        User.Instance.Property_Manager!.AddDirty(UserPropertyManager.PropertyDirtyType.TITLE);
        game.Until(() => Partners.IsHavePartner(6), what: "Skylark");
    }

    static void Give(Game game, string things)
    {
        Gifts.Send(things);
        game.Screen.Run(1);
        game.WaitForAnswers();
    }

    /// <summary>
    /// Waits for the fight power to match first, as the client catches up with a delay, and then
    /// compares the single properties, because different values could give the same total.
    /// </summary>
    static void AssertSameHero(Game game)
    {
        var shown = User.Instance.Property_Manager!;
        var strength = game.OnServer(Strength.Of);
        game.Until(() => shown.Is_Initialized && FightPowerUtil.CalcFightPower(shown) == strength.Fight_Power, 10, "The server's fight power");
        var properties = Enum.GetValues<GameProperty>().Where(x => x is not (GameProperty.NONE or GameProperty.GAME_PROPERTY_MAX)).ToList();
        // Properties up to DEFENSE are read as base values and the later ones as extra values.
        // Pairing each value with its property makes a failure name the one that differs.
        Assert.Equal(properties.Select(x => (x, strength.GetProperty(x))), properties.Select(x => (x, x <= GameProperty.DEFENSE ? shown.GetBaseProperty(x) : shown.GetExtraProperty(x))));
    }

    /// <summary>
    /// The request is handed the callback to pass on. If it is never called, the wait fails, so a
    /// step counts only when it was answered.
    /// </summary>
    static void Step(Game game, Action<Action> request)
    {
        var is_done = false;
        request(() => is_done = true);
        game.Until(() => is_done, what: "The answer");
        AssertSameHero(game);
    }

    [Fact]
    public void After_every_step_client_and_server_sum_up_the_same_hero()
    {
        using var game = new Game(grown: 30).Enter();
        // Runs before Open, so partner 6 and the fragments for 13, 15 and 7 are the known starting
        // point.
        game.OnServer(player =>
        {
            player.State<PartnerState>().Known.Clear();
            (player.State<PartnerState>().Leader, player.State<PartnerState>().Helpers) = (0, new int[PartnerState.PLACES]);
            player.GiveSilently("8#6#1|7#13#400|7#15#400|7#7#400|1#11#5000");
            return true;
        });
        Open(game);
        Step(game, done => Partners.GetPartnerList(done));
        Step(game, done => Partners.UpPartnerLevel(done));
        // Index pairs the ids with places: 13 goes to 0, 15 to 1 and 7 to 2.
        foreach (var (place, id) in new[] { 13, 15, 7 }.Index())
        {
            Step(game, done => Partners.CombinePartner(id, done));
            Step(game, done => Partners.PartnerSlaveBattleUp(id, place, done));
            for (var star = 0; star < 10; star++) Step(game, done => Partners.UpPartnerStar(id, done));
        }
        // After this, 7 stands at place 0 and 13 at place 2. Then 15 leaves place 1, which frees
        // him to lead.
        Step(game, done => Partners.PartnerSlaveBattleExchange(0, 2, done));
        Step(game, done => Partners.PartnerSlaveBattleDown(15, 1, done));
        Step(game, done => Partners.PartnerMainBattleUp(15, done));
        // One id for each place in order, with 0 for an empty one: 6 goes to place 0 and 13 to
        // place 1, which the last line checks.
        Step(game, done => Partners.PartnerSlaveBattleBantchUpDown("6|13|0|0", done));
        Step(game, done => Partners.RecycleFragment([.. Partners.GetMaxLevelFragmentList()], 0, done));
        Assert.Equal((0, 15, 1), (Partners.GetSpecificFragmentCount(13), Partners.Main_Battle_Pos_Partner_id, Partners.GePartnerSlavePosInfo(13)!.Pos_Id));
    }

    [Fact]
    public void Partners_who_come_early_count_from_the_opening_on()
    {
        using var game = new Game().Enter();
        // Given below the opening level, so the partner is owned while the feature is still
        // closed: no dot yet, but the same hero on both sides.
        Give(game, "8#6#1|8#16#1|7#2#25");
        game.Until(() => Partners.IsHavePartner(16), what: "Sunplume");
        AssertSameHero(game);
        Assert.False(Partners.ShowRedDot);
        foreach (var thing in new[] { "7#2#25", "1#9#2", "8#16#1" })
        {
            CommonItemInfoUITpl.Instance!.ShowInfoTips(ThingFactory.Parse(thing), null, true);
            game.Screen.Run(0.3f);
        }
        // The last of the three tips was for partner 16, and it must lead to his info window.
        Assert.Equal(PartnerConfig.Get(16)!.name, game.WaitFor<PartnerInfoUIDialog>().c_text_name.Text);

        Open(game);
        game.Until(() => Partners.GetSpecificFragmentCount(6) == 30, what: "The opening gift");
        AssertSameHero(game);
        Assert.True(Partners.ShowRedDot);
    }

    [Fact]
    public void Lists_and_places_are_read_with_care_and_forgotten_for_the_next_account()
    {
        using var game = new Game().Enter();
        game.OnServer(player =>
        {
            player.GiveSilently("8#11#1|7#11#1|7#9#3|8#10#1|7#10#2|7#8#12|8#1#1|7#1#4|8#2#1");
            var known = player.State<PartnerState>().Known;
            (known[11].Stars, known[1].Stars) = (3, 5);
            return true;
        });
        Step(game, done => Partners.GetPartnerList(done));
        // Partner 2 is owned but has no fragments, so he is not listed.
        Assert.Equal([1, 8, 9, 11, 10], Partners.GetFragmentList());
        // Partner 1 was set to 5 stars and counts as finished, while 11 with 3 stars does not.
        Assert.Equal([1], Partners.GetMaxLevelFragmentList());

        // "2#5" is too short, "x#1#1" has no number for its place, and the end is empty, so they
        // are skipped. Place 0 comes twice and the first entry, partner 10, stays. Place 1 is open
        // but empty, and place 2 is locked.
        Partners.UnpackBattlePosInfo(new() { main_battle_pos = 1, slave_battle_pos = "2#5|x#1#1|0#10#1|0#11#1|1#0#1|2#0#0|" });
        Assert.Equal([(0, 10, true), (1, 0, true), (2, 0, false)], Partners.Slave_Pos_Info_Dic.Values.Select(x => (x.Pos_Id, x.Partner_Id, x.Unlock)));
        // the badge goes by the server's word, a full team by the hero's level
        Assert.Equal((true, true, false), (Partners.CheckPartnerSlavePosReddot(), Partners.IsBattlePosFull(), Partners.CanSetPartnerGuide()));

        // After clearing, the next account must find no list, no fragments and no bonus from the
        // last one.
        Partners.Clear();
        Assert.Equal((false, 0, 0), (Partners.IsReady(), Partners.GetFragmentList().Count, Partners.GetBookAdd(GameProperty.ATTACK)));
    }

    [Fact]
    public void A_lost_answer_is_told_a_refusal_is_not_and_the_next_list_has_the_truth()
    {
        var wire = new Wire();
        // Set before the game starts and used up only by the star request further down.
        wire.Lose(ServerApi.SERVER_API_PARTNER_UP_STAR);
        using var game = new Game(answering: wire.Carry).Enter();
        Open(game);
        var redrawn = 0; // at once, and again with the new list
        // The refused request calls fail twice, and the count of 2 shows that the new list has
        // come as well.
        Partners.CombinePartner(1, fail: () => redrawn++);
        game.Until(() => redrawn == 2, what: "The refusal");
        Assert.Equal("", Game.Toast);

        // Here the answer is lost instead of refused. The player gets a toast after a longer wait,
        // and fail again runs twice, from 2 to 4.
        Partners.UpPartnerStar(6, fail: () => redrawn++);
        game.Until(() => Game.Toast != "", 60, "The toast");
        game.Until(() => redrawn == 4, what: "The truth");
        // Read after the new list has arrived, since the lost answer itself could not tell the
        // star.
        Assert.Equal(1, Partners.GetPartnerStar(6));
    }
}
