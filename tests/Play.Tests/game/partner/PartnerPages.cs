/*
 * Plays the partner screens by taps and drags: the lesson, the team, the book, a partner's page
 * and the recycling of footprints. Most tests begin with OpenTeam, which writes a known team into
 * the server's state and opens the dialog. They then act on the screen and compare Team, a short
 * text read from PartnerManager. The lesson runs in a Game of its own and so has its own tapping
 * helper.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine.Headless;
using Server;
using ServerCommon;
using Testing;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Lesson, team, book and a partner's page, by taps.</summary>
public sealed class PartnerPages : Adventuring
{
    const int SKYLARK = 6, LILYFROG = 7, LAMPMOLE = 8, BUMBLEPOT = 9, SUNPLUME = 16;

    static PartnerManager Friends => PartnerManager.Instance;
    /// <summary>
    /// The leader, a colon, then the helpers in the order of their places, with 0 for an empty one.
    /// After OpenTeam it reads "6: 7 8 0 0".
    /// </summary>
    static string Team => $"{Friends.Main_Battle_Pos_Partner_id}: {string.Join(' ', Friends.Slave_Pos_Info_Dic.Values.Select(x => x.Partner_Id))}";
    static long Power => FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!);

    /// <summary>Three places are open. Skylark leads, Lilyfrog and Lampmole help, Bumblepot waits; Sunplume has left twenty footprints.</summary>
    PartnerUIDialog OpenTeam()
    {
        Start(grown: 3);
        Game.OnServer(player =>
        {
            var state = player.State<PartnerState>();
            // Cleared first, so that the four partners given next are the only ones known and the
            // counts in the book and on the pages are fixed.
            state.Known.Clear();
            // Each entry is a type, an id and a count: 7#16#20 is Sunplume's twenty footprints.
            player.GiveSilently($"8#{SKYLARK}#1|8#{LILYFROG}#1|8#{LAMPMOLE}#1|8#{BUMBLEPOT}#1|7#{SKYLARK}#25|7#{SUNPLUME}#20");
            return (state.Leader, state.Helpers) = (SKYLARK, [LILYFROG, LAMPMOLE, 0, 0]);
        });
        Rest(1);
        Tap(Scene, "PageFunction_partner");
        return Game.WaitFor<PartnerUIDialog>();
    }

    /// <summary>
    /// Looks the cell up anew at each call, and needs the partner dialog to be open. Places count
    /// from 0 to 3.
    /// </summary>
    static PartnerItemSlaveUITpl Place(int pos) => PartnerUIDialog.Instance!.GameObject.GetBelow<PartnerFightUITpl>()!.GetSlaveItemTpl(pos)!;

    /// <summary>
    /// Drags the cell from its middle to a point in nine moves, an eighth of the way apart, with a
    /// frame after each so that the screen sees the whole path. The optional action runs half way,
    /// at i = 4. Until then nothing may cover the dragged cell.
    /// </summary>
    void Drag(int from, Vector2 to, Action? midway = null)
    {
        Rest(0.5f);
        var dragged = Place(from);
        var start = HeadlessApp.MiddleOf(dragged.GameObject);
        Game.Screen.Press(start);
        for (var i = 0; i <= 8; i++)
        {
            Game.Screen.Move(Vector2.Lerp(start, to, i / 8f));
            Game.Screen.Step();
            if (i == 4) midway?.Invoke();
            else if (i < 4) Assert.True(Sight.Cover(dragged.Transform) is null, "A dragged cell lies on top");
        }
        Game.Screen.Release();
        Game.Screen.Step();
        Rest(0.5f);
    }

    static Vector2 Middle(int pos) => HeadlessApp.MiddleOf(Place(pos).GameObject);

    /// <summary>
    /// Only cells active in the tree count, and Single fails if the partner is missing or shown
    /// twice.
    /// </summary>
    void Pick(PartnerSelectUIDialog selection, int partner_id)
    {
        Rest(0.5f);
        List<PartnerSelectItemUITpl> cells = [];
        selection.GameObject.GetAllBelow(cells);
        Tap(cells.Single(x => x.GameObject.ActiveInTree && x.Partner_Id == partner_id), "Button_click");
    }

    [Fact]
    public void The_lesson_makes_Skylark_the_leader_and_the_gift_pays_three_meals_and_a_star()
    {
        using var game = new Game().EnterFor(GuideType.Guide_Partner);
        game.Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send(game.OnServer(player => LevelCost.UpTo(player, 12)));
        game.WaitFor<CommonFunctionOpenUIDialog>();
        // Waits through at most 40 rounds for the lesson to light something up, tapping away any
        // dialog that stands in its way.
        for (var i = 0; i < 40 && Schooling.Highlight == 0; i++)
        {
            game.Screen.Run(2);
            if (Game.Dialogs.IsAnyDialogDisplaying()) game.TapDark();
        }
        game.Follow(901, 902, 903);
        game.AssertLessonOver();
        game.Until(() => Team == "6: 0 0 0 0", what: "The leader");

        var team = game.WaitFor<PartnerUIDialog>();
        for (var meal = 0; meal < 3; meal++)
        {
            // Taken anew for each meal, so every one of the three has to raise the power by
            // itself.
            var before = Power;
            Press(team, "btn_Levelup");
            Assert.True(Power > before);
        }
        Press(team, "Partner");
        var page = game.WaitFor<PartnerInfoUIDialog>();
        Assert.True(IsOn(page, "Node_skill2/Image_locked"));
        Press(page, "Button_up_star");
        // Three meals bring the level to 4, and the first star takes the lock off the second
        // skill.
        Assert.Equal((4, 1, false), (Friends.Partner_Info_Level, Friends.GetPartnerStar(SKYLARK), IsOn(page, "Node_skill2/Image_locked")));

        void Press(UITemplate screen, string name)
        {
            game.Screen.Run(1);
            game.Tap(screen, name);
            game.WaitForAnswers();
            game.Screen.Run(1);
        }
    }

    [Fact]
    public void Dragged_helpers_change_places_or_come_back()
    {
        OpenTeam();
        Rest(1);
        // Measured before the first drag: these points serve as targets, and every cell has to be
        // back on its own point after each move.
        var homes = Enumerable.Range(0, 4).Select(Middle).ToList();
        // Helpers 7 and 8 change places. The server's fighting side is read as well, to show that
        // the move went beyond the screen.
        Drag(0, homes[1]);
        AssertTeam("6: 8 7 0 0");
        Assert.Equal(PartnerConfig.Get(LAMPMOLE)!.model_prefab, Game.OnServer(Fighting.SideOf).Helpers[0]!.Look);

        // Four drags that must change nothing: onto the locked place, from the locked place, far
        // off the cells, and one to an open place that an event interrupts half way.
        Drag(0, homes[3]);
        Drag(3, homes[0]);
        Drag(1, homes[1] + new Vector2(30, 900));
        Drag(0, homes[2], () => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_COMBINE));
        AssertTeam("6: 8 7 0 0");

        Game.Expect(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_EXCHANGE_POS);
        Wire.Lose(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_EXCHANGE_POS);
        // The same drag as the interrupted one, now let through. The answer is lost but the server
        // has made the move, so the team still ends with helper 8 in place 2.
        Drag(0, homes[2]);
        Game.Until(() => Game.Toast != "");
        Rest(1);
        AssertTeam("6: 0 7 8 0");

        void AssertTeam(string team)
        {
            Assert.Equal((team, nameof(PartnerUIDialog)), (Team, Top));
            // Compares places, not partners: each cell has to lie within 1 of its home, whoever it
            // shows.
            Assert.All(homes.Index(), x => Assert.InRange(Vector2.Distance(x.Item, Middle(x.Index)), 0, 1));
        }
    }

    [Fact]
    public void The_selection_changes_helpers_and_leader_and_a_page_takes_somebody_along()
    {
        var team = OpenTeam();
        // Place 3 is still locked, so the tap brings only a notice that names 45.
        Tap(Place(3), "Button_click");
        Assert.Contains("45", Game.Toast);
        Tap(Place(2), "Button_click");
        var selection = Game.WaitFor<PartnerSelectUIDialog>();
        // Picking Lilyfrog, who already helps, takes her out; Bumblepot then fills the place she
        // left. The team changes from "6: 7 8 0 0" to "6: 9 8 0 0".
        foreach (var id in new[] { LILYFROG, BUMBLEPOT }) Pick(selection, id);
        Tap(selection, "Button_ok");
        Assert.Equal("6: 9 8 0 0", Team);

        Tap(team, "PartnerItemMainUITpl/Button_click");
        Pick(selection, LILYFROG);
        Tap(selection, "Button_ok");
        Assert.Equal("7: 9 8 0 0", Team);

        Tap(team, "loop_scroll_rect/Partner");
        var page = Game.WaitFor<PartnerInfoUIDialog>();
        Assert.Equal((false, true), (IsOn(page, "Btn_left"), IsOn(page, "Button_down")));
        // Four partners are known and the page opens on the first, so three steps reach the last,
        // Skylark. She then takes the first free place.
        for (var i = 0; i < 3; i++) Tap(page, "Btn_right");
        Assert.False(IsOn(page, "Btn_right"));
        Tap(page, "Button_up");
        Assert.Equal("7: 9 8 6 0", Team);

        Tap(team, "PartnerItemMainUITpl/Button_click");
        // Confirming without a pick leaves the leader's place empty.
        Tap(selection, "Button_ok");
        Assert.Equal("0: 9 8 6 0", Team);
    }

    [Fact]
    public void A_friend_joins_from_the_book_and_spare_footprints_become_carrots()
    {
        var team = OpenTeam();
        Tap(team, "PartnerToggle_Book");
        Assert.True(IsOn(team, "NotHaveItem-11/Image_red_dot"));
        var before = Power;
        // The pointer has to be over the list before the wheel turns. With 4 of 16 partners known,
        // twelve are missing, and item 11 is the last of them.
        Game.Screen.Move(HeadlessApp.MiddleOf(Find(team, "NotHaveItem-0").GameObject));
        Game.Screen.Platform.Next.Wheel = -20;
        Rest(1);
        Tap(team, "NotHaveItem-11");
        var page = Game.WaitFor<PartnerInfoUIDialog>();
        Tap(page, "Button_combine");
        Game.Until(() => Power > before, what: "The book's bonus");
        Assert.Equal(("5/16", true), (Game.TextOf(team, "Text_unlock_book"), IsOn(page, "Button_up_star")));
        Tap(page, "Button_close");

        Tap(team, "Button_recycle");
        var recycling = Game.WaitFor<PartnerRecycleUIDialog>();
        // These taps choose and unchoose until nobody is left chosen, so the last one brings only
        // the notice.
        foreach (var name in new[] { "Toggle_tip", "Partner_0", "Toggle_tip", "Toggle_tip", "Button_recycle" }) Tap(recycling, name);
        Assert.Equal(Lang.Get("PARTNER_RECYCLE_NO_CHOOSE"), Game.Toast);
        Tap(recycling, "Partner_0");
        // Worked out before the request, since recycling uses the footprints up: the present
        // carrots plus the footprints times the rate for Skylark's quality.
        var carrots = Money(MoneyType.PartnerExp) + Friends.GetSpecificFragmentCount(SKYLARK) * PartnerFragmentRecycleConfig.Get(PartnerConfig.Get(SKYLARK)!.quality)!.exp;
        Game.Expect(ServerApi.SERVER_API_PARTNER_RECYCLE_FRAGMENT);
        Wire.Lose(ServerApi.SERVER_API_PARTNER_RECYCLE_FRAGMENT);
        Tap(recycling, "Button_recycle");
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(3);
        Game.TapDark();
        Rest(1);
        Assert.Equal((carrots, 0, true), (Money(MoneyType.PartnerExp), Friends.GetSpecificFragmentCount(SKYLARK), IsOn(recycling, "Text_empty")));
    }

    [Fact]
    public void A_places_medallion_shows_the_helpers_skill_of_the_same_number_once_he_has_it()
    {
        var team = OpenTeam();
        var cell = PartnerSlaveSkillUITplPool.Instance.Spawn(team.Transform)!;
        // Place 0 has a helper with his first skill, place 1 a helper still without his second,
        // place 2 is empty and place 3 locked. Joining the names of all visible nodes also catches
        // two showing at once.
        foreach (var (pos, shown) in new[] { (0, "Image_skill_icon"), (1, ""), (2, "text_number"), (3, "Node_not_have") })
        {
            cell.UpdateView(Friends.Slave_Pos_Info_Dic[pos], null);
            Assert.Equal(shown, string.Concat(new[] { "Image_skill_icon", "text_number", "Node_not_have" }.Where(x => IsOn(cell, x))));
        }
    }

    [Theory]
    [InlineData(9, "Root_Fight")]
    [InlineData(45, "Root_summon")]
    public void Links_lead_to_their_tab(int link, string page)
    {
        Start(grown: 3);
        UINavigationManager.Instance.Navigation(link, true);
        Assert.True(IsOn(Game.WaitFor<PartnerUIDialog>(), page));
    }
}
