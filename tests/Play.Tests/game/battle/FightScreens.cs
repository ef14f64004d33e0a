using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;
using static ServerCommon.FightEventType;
using static Testing.FightScript;
using static Testing.SampleFights;

namespace Play.Tests;

/// <summary>The player's hand in a replay: speed, skipping, closing, and the result.</summary>
public sealed class FightScreens
{
    static bool Is_Highlighted => Replay.Field.Camera_HighLight!.GameObject.Active;

    [Fact]
    public void Skipping_opens_in_the_third_round_and_no_tap_closes_the_fight_before()
    {
        using var game = new Game().Enter();
        var replay = new Replay(game, All["duel"]()).Until(ROUND_START);
        Assert.Equal(("3-7", "Round 1/15"), (Game.TextOf(Replay.Screen, "Text_title"), Game.TextOf(Replay.Screen, "Text_round")));
        Assert.Equal("Rounds until you can skip: 2", Game.TextOf(Replay.Screen, "Text_SkipTips"));
        game.TapDark();
        game.Tap(Replay.Screen, "Button_skip");
        Assert.Equal(("You can skip from round 3 on.", 1), (Game.Toast, Game.Dialogs.GetPopCount()));

        replay.Until(ROUND_START, 3);
        game.TapDark();
        var result = game.WaitFor<FightResultUIDialog>();
        Assert.Equal((true, 3), (Game.Element(result, "Panel_win").GameObject.Active, Replay.Field.Round_Id));
        game.TapDark(); // the second of two quick taps
        Assert.True(Replay.Is_Over);
        game.Screen.Run(1);
        game.TapDark();
        game.Until(() => !Replay.Screen.IsShow());
    }

    [Fact]
    public void Skipping_and_closing_at_awkward_moments_leaves_nothing_behind()
    {
        using var game = new Game(server: false).Home();
        (string Sample, Func<Replay, bool> Moment)[] moments =
        [
            ("assists", _ => true),
            ("relics", _ => Replay.Field.GameObject.GetBelow<FightEffectRelic>() is not null),
            ("ranged", _ => Replay.Field.GameObject.GetBelow<BulletView>() is not null),
            ("highlight", _ => Is_Highlighted),
            ("stun", x => x.Count(STUN) > 0),
            ("buffs", x => x.Count(BUFF_CHANGE) > 3),
            ("rescues", x => x.Count(PRE_DIE) > 0),
            ("rift", x => x.Count(LEVEL_UP) > 0),
            ("lost", x => x.Count(DIE) > 0),
            ("waves", _ => Replay.Field.Wave_Id == 2),
        ];
        foreach (var (sample, moment) in moments)
        {
            foreach (var skips in (bool[])[true, false])
            {
                var replay = new Replay(game, All[sample](), 2);
                replay.Until(() => moment(replay));
                if (skips) SkipAndWatch(replay);
                replay.Close();
                Assert.False(Is_Highlighted);
            }
        }
        new Replay(game, All["ranged"]()).ToEnd();
        Assert.Equal([700, -100], Replay.HitPoints.Values);

        void SkipAndWatch(Replay replay)
        {
            Replay.Screen.Skip();
            var events = replay.Events.Count;
            game.Screen.Run(2);
            Assert.Equal((true, events, false), (Replay.Is_Over, replay.Events.Count, Is_Highlighted));
            Assert.Equal(Layers.Number("Fight"), Replay.Unit(1).Fight_View!.GameObject.Layer);
        }
    }

    [Fact]
    public void A_fight_that_is_skipped_or_closed_while_it_loads_never_begins()
    {
        using var game = new Game(server: false).Home();
        Show("three");
        Game.Dialogs.RemoveAllPopUp();
        Show("lost");
        Replay.Screen.Skip();
        game.Until(() => !game.Screen.IsWaiting);
        game.Screen.Run(6);
        Assert.Equal((true, 0), (Replay.Is_Over, Replay.Field.Wave_Id));
    }

    [Fact]
    public void After_a_restart_in_mid_fight_the_next_one_plays()
    {
        using var game = new Game().Enter();
        new Replay(game, All["highlight"]()).Until(() => Is_Highlighted && Replay.Field.Round_Id == 3);
        GameRunner.Instance!.RestartGame();
        game.WaitFor<LoadingUIScene>();
        game.WaitFor<MainUIScene>();
        game.WaitForAnswers();
        foreach (var sample in (string[])["stun", "highlight"]) new Replay(game, All[sample](), 2).ToEnd().Close();
    }

    [Fact]
    public void A_pausing_skill_holds_the_field_as_long_at_double_speed_but_only_for_the_player()
    {
        using var game = new Game(server: false).Home();
        var replay = new Replay(game, All["highlight"](), 2).Until(PLAY_SKILL);
        var (began, events) = (Clock.Time, replay.Events.Count);
        Assert.Equal("Feather Rain", Replay.Screen.GameObject.GetBelow<SkillNameEffect>()!.GameObject.GetBelow<TextGraphic>()!.Text);
        Assert.Equal((1, Layers.Number("FightHighLight")), (Game.Element(Replay.Screen, "Panel_highlight").ChildCount, Replay.Unit(1).Fight_View!.GameObject.Layer));
        replay.Until(() => !Is_Highlighted);
        Assert.Equal(1.2, Clock.Time - began, 0.05);
        Assert.Equal(events, replay.Events.Count);
        replay.Until(PLAY_SKILL, 2);
        Assert.Equal((false, null), (Is_Highlighted, Replay.Screen.GameObject.GetBelow<SkillNameEffect>()));
    }

    [Fact]
    public void Double_speed_names_its_stage_and_is_remembered_once_that_is_passed()
    {
        using var folder = new TempFolder();
        using (var beginner = new Game().Enter())
        {
            Show("duel");
            beginner.Tap(Replay.Screen, "Button_x1");
            Assert.Equal(("Double speed comes with stage 1-3.", 1), (Game.Toast, Replay.Field.Time_Scale));
        }
        foreach (var (speed, button) in new[] { (1, "Button_x1"), (2, "Button_x2"), (1, "Button_x1") })
        {
            using var game = new Game(folder.Path, grown: 1).Enter();
            Show("duel");
            Assert.Equal(speed, Replay.Field.Time_Scale);
            game.Tap(Replay.Screen, button);
            Assert.Equal(3 - speed, Replay.Field.Time_Scale);
        }
    }

    [Fact]
    public void A_stuck_fight_is_reported_once_and_can_be_skipped_at_once()
    {
        var wire = new Wire();
        using var game = new Game(answering: wire.Carry).Enter().Expect("stuck");
        FightSkillConfig.Get(RAM)!.animator_event = "SKILL_EFFECT"; // which no clip raises
        var replay = new Replay(game, Duel().Round(Cast(1, 2, RAM)).Lost(), 2).Until(Replay.Field.IsGetStuck);
        Assert.Equal(4, Clock.Time - replay.Events.Find(x => x.Type == ACTION).Time, 0.05);
        game.Screen.Run(10);
        game.Until(() => !game.Screen.IsWaiting);
        game.Tap(Replay.Screen, "Button_skip");
        Assert.Equal((1, true), (wire.Asked(ServerApi.SERVER_API_USER_SAVE_STUCK_FIGHT), Replay.Is_Over));
    }

    [Fact]
    public void A_stage_is_fought_in_the_land_of_its_chapter_on_every_copy_of_the_field_and_in_its_light()
    {
        using var game = new Game(server: false).Home();
        foreach (var chapter in new[] { 6, 7, 1 }.Select(x => AdventureChapterConfig.Get(x)!))
        {
            Game.Dialogs.AddPopUp(FightUIDialog.Instance, new FightParam { Chapter = chapter, Report = All["waves"]() });
            game.Until(() => Replay.Field.Wave_Id > 0);
            var pictures = new List<SpriteRenderer>();
            Replay.Field.Scene_Root.GameObject.GetAllBelow(pictures);
            pictures.RemoveAll(x => x.Sprite!.Name == "effect/plain");
            Assert.Equal(12, pictures.Count); // two copies of three layers, each drawn twice
            Assert.All(pictures, x => Assert.StartsWith($"landscape/{chapter.land}-", x.Sprite!.Name));
            Assert.Equal(chapter.land == "meadow", Replay.Unit(1).Fight_View!.GameObject.GetBelow<FigureSkin>()!.Color == Color.White);
            Game.Dialogs.RemoveAllPopUp();
        }
    }

    [Fact]
    public void Equal_rewards_are_shown_as_one_and_stay_what_they_were()
    {
        using var game = new Game(server: false).Home();
        var rewards = ThingFactory.ParseList("1#1#60|1#3#10|1#1#40");
        for (var i = 0; i < 2; i++)
        {
            Game.Dialogs.AddPopUp(FightUIDialog.Instance, new FightParam { Report = All["empty"](), Reward = rewards });
            var cells = new List<CommonItemUITpl>();
            FightResultUIDialog.Instance!.GameObject.GetAllBelow(cells);
            Assert.Equal(["100", "10"], cells.Select(x => Game.TextOf(x, "Text_desc")));
            Game.Dialogs.RemoveAllPopUp();
        }
    }

    [Fact]
    public void A_defeat_pays_nothing_and_offers_the_gift_five_times_but_never_on_the_way_to_the_chest()
    {
        using var game = new Game().Enter();
        for (var i = -1; i < 7; i++)
        {
            CustomGiftManager.Instance.Trigger_id = i is -1 or 2 ? 7 : 0; // a pack that waits for its turn comes alone
            Show(new FightScript().Lost());
            var result = FightResultUIDialog.Instance!;
            Assert.Null(result.GameObject.GetBelow<CommonItemUITpl>());
            game.Screen.Run(1);
            if (i == 2) game.Tap(result, "PageFunction_chest");
            else game.TapDark();
            game.Until(() => !FightManager.Instance.Is_Fighting);
            game.WaitForAnswers();
            Assert.Equal((i is >= 0 and < 6 and not 2, i < 0 ? 7 : 0), (Game.Dialogs.IsShow(typeof(NewbieGiftUIDialog)), CustomGiftManager.Instance.Trigger_id));
            Game.Dialogs.RemoveAllPopUp();
        }
    }

    [Fact]
    public void After_a_defeat_the_way_behind_which_something_waits_stands_in_the_light()
    {
        using var game = new Game(grown: 1).Enter();
        Show(new FightScript().Lost());
        game.Screen.Run(1);
        var result = FightResultUIDialog.Instance!;
        var ways = new List<HeroPageFunctionUITpl>();
        result.GameObject.GetAllBelow(ways);
        var lit = ways.First(x => x.Is_Open && x.GameObject.GetBelow<RedDot>() is { Is_Lit: true });
        Assert.Equal(lit.Transform.Position.X, Game.Element(result, "way_light").Position.X, 0.001f);
    }

    [Fact]
    public void The_ways_to_grow_after_a_defeat_lead_out_of_the_fight()
    {
        using var game = new Game(grown: 30).Enter();
        User.Instance.Level = 60; // a defeat would still bring an offer
        (string Button, Type Dialog)[] ways =
        [
            ("wings", typeof(WingsUIDialog)), ("mount", typeof(MountUIDialog)), ("pet", typeof(PartnerUIDialog)), ("gem", typeof(GemUIDialog)),
            ("relics", typeof(RelicUIDialog)), ("goddess", typeof(GoddessUIDialog)),
        ];
        foreach (var (button, dialog) in ways)
        {
            Show(new FightScript().Lost());
            game.Screen.Run(1);
            game.Tap(FightResultUIDialog.Instance!, "PageFunction_" + button);
            game.WaitForAnswers();
            game.Until(() => !FightManager.Instance.Is_Fighting, what: button);
            Assert.Equal((button, true, false), (button, Game.Dialogs.IsShow(dialog), Replay.Is_Over));
            Assert.False(Game.Dialogs.IsShow(typeof(NewbieGiftUIDialog)));
            Game.Dialogs.RemoveAllPopUp();
        }
    }

    [Fact]
    public void After_a_fight_the_place_where_it_began_has_its_tune_again()
    {
        using var game = new Game(server: false).Home();
        var names = SoundNameConfig.Instance;
        PlaceTune.Enter(NewbieGiftUIDialog.Instance!, names.HOME_BGM);
        Show("duel");
        game.Until(() => AudioManager.Instance!.IsMusicPlaying(names.FIGHT_BGM));
        Replay.Screen.Skip();
        game.Until(() => AudioManager.Instance!.IsMusicPlaying(names.HOME_BGM));
    }

    [Fact]
    public void Home_has_a_tune_of_its_own_and_the_hero_page_gets_its_one_back()
    {
        using var game = new Game().Enter();
        var ours = SoundNameConfig.Instance.MAIN_BGM.Single(AudioManager.Instance!.IsMusicPlaying);
        foreach (var (page, tune) in new[] { (FunctionType.HOME, PlaceTune.PORCH), (FunctionType.HERO, ours) })
        {
            MainUIScene.Instance!.ShowPage(page);
            game.Until(() => AudioManager.Instance!.IsMusicPlaying(tune), what: tune);
        }
    }

    [Fact]
    public void The_hero_board_shows_score_and_rank_with_their_arrows()
    {
        using var game = new Game(server: false).Home();
        HeroboardManager.Instance.Recent_Fight = new() { Score = 110, Before_Score = 125, Rank = 7, Before_Rank = 9 };
        Show(new FightScript(ModuleType.HEROBOARD).Won());
        var result = FightResultUIDialog.Instance!;
        string[] marks = ["Image_score_up", "Image_score_down", "Image_rank_up", "Image_rank_down", "Panel_upgrade", "Panel_spacerift"];
        Assert.Equal(["Image_score_down", "Image_rank_up"], marks.Where(x => Game.Element(result, x).GameObject.ActiveInTree));
        Assert.Equal(("15", "2"), (Game.TextOf(result, "Text_score_value"), Game.TextOf(result, "Text_rank_value")));
    }
}
