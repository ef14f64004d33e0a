/*
 * Follows a stage fight from the challenge dialog through the server's answer and the replay to
 * the result, for wins, losses, lost or altered answers and restarts. Reach prepares a hero of
 * chosen experience, restarts the game and opens the stage; a tap then starts the fight, and Watch
 * sees it to the end, compares the replay with its report and returns whether it was won. The
 * server settles a stage when it answers, not when the replay ends, so titles and money can be
 * ahead of what is on the screen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using Server.Fights;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>From the challenge button through the replay to the result, and all that can go wrong on the way.</summary>
public sealed class StageFights : Adventuring
{
    const string FIGHT = ServerApi.SERVER_API_ADVENTURE_FIGHT;

    /// <summary>Bare-handed, he loses the first stage.</summary>
    const int WEAK = 20;

    /// <summary>Bare-handed, he wins the first few.</summary>
    const int STRONG = 2_000_000;

    static FightUIDialog Replay => FightUIDialog.Instance!;

    AdventureChallengeUIDialog Reach(int experience)
    {
        Start();
        // The experience is given on the server without telling the client, and promotions are
        // granted for as long as a title holds the hero back. The second Start below is what
        // brings the client up to date.
        Game.OnServer(player =>
        {
            player.GiveSilently($"{(int)ThingType.EXP}#0#{experience}");
            while (Titles.IsHeldBack(player)) Titles.Promote(player);
            return 0;
        });
        // the openings are celebrated elsewhere
        foreach (var function in FunctionUnlockConfig.Manager.ConfigMap.Keys)
            GameService.ServerPost(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC, new() { ["func"] = function });
        // Gives the posts time to reach the server, since the restart would otherwise bring back
        // openings that are not yet marked as shown.
        Rest(1);
        Start();
        return OpenStage();
    }

    /// <summary>Watches to the end, and closes the result.</summary>
    bool Watch(Action<FightResultUIDialog>? look = null)
    {
        var result = Game.WaitFor<FightResultUIDialog>(60);
        Rest(2);
        // The checker works out the hit points from the report and the shipped tables,
        // independently of the screen. The field must end with the same number for each unit, or
        // the replay has skipped or doubled a blow.
        Assert.Equal(ReportChecker.Check(result.Fight!.Report, FightTables.Shipped).HitPoints, Replay.Fight_Field!.GetAllUnits().ToDictionary(x => x.Key, x => x.Value.Current_Hp));
        // Read while the result is still open, as the tap below closes it; look is called before
        // that tap for the same reason.
        var is_won = IsOn(result, "Panel_win");
        look?.Invoke(result);
        Game.TapDark();
        Rest(1);
        // A defeat brings up the gift offer, which would otherwise cover the challenge dialog
        // expected next.
        if (!is_won) Tap(Game.WaitFor<NewbieGiftUIDialog>(), "Button_close");
        Assert.Equal(nameof(AdventureChallengeUIDialog), Top);
        return is_won;
    }

    [Fact]
    public void A_won_stage_is_paid_and_the_dialog_shows_the_next_one()
    {
        var stage = Reach(STRONG);
        var button = Find(stage, "Button_challenge").GameObject;
        Rest(1);
        // Tapped directly on the screen, so that the call below comes while the first request is
        // still open. The single FIGHT request counted further down shows that it was ignored.
        Game.Screen.Tap(button);
        Adventure.AdventureFight(); // a second tap before the first is answered
        Game.WaitFor<FightUIDialog>();
        // The replay of 1-1 is still running, yet the dialog behind it has already moved on.
        Assert.Equal("Stage 1-2", Game.TextOf(stage, "text_adventure_title"));
        Game.Until(() => Adventure.Last_Pick_Afk_Reward_Time > 0, what: "The basket's first look"); // it fills from now on, and nothing opens for that
        Assert.True(Watch(result => Assert.Equal(("1-1", "10 60"), (result.Fight!.Title, string.Join(' ', Counts(result, "Panel_reward"))))));
        Assert.False(AvatarFieldManager.Standing!.GameObject.Active); // behind the page
        Assert.Equal((1, 110, "1-2"), (Asked(FIGHT), Money(MoneyType.Box), Game.TextOf(Find(Page, "Proving_Ground"), "text_now_chapter")));

        // killed in the middle of the next replay
        Tap(stage, "Button_challenge");
        Assert.Equal(nameof(FightUIDialog), Top);
        Start();
        // Each win adds 10 to the first 100. The second is paid although its replay was cut short,
        // and 103 stands for stage 1-3.
        Assert.Equal((120, 103), (Money(MoneyType.Box), Adventure.Cur_Adventure));
    }

    [Fact]
    public void A_lost_stage_stays_and_pays_nothing()
    {
        var stage = Reach(WEAK);
        Tap(stage, "Button_challenge");
        // A tap beside the replay must not close it.
        Game.TapDark();
        Assert.Equal(nameof(FightUIDialog), Top);
        Assert.False(Watch());
        Assert.Equal(("Stage 1-1", 100), (Game.TextOf(stage, "text_adventure_title"), Money(MoneyType.Box)));
    }

    [Fact]
    public void Double_speed_names_its_stage_and_then_outlives_a_restart()
    {
        var stage = Reach(STRONG);
        Tap(stage, "Button_challenge");
        Tap(Replay, "Button_x1");
        Assert.Equal(("Double speed comes with stage 1-3.", 1), (Game.Toast, Replay.Fight_Field!.Time_Scale));
        // Watches 1-1 and starts 1-2, then watches 1-2 and starts 1-3, so the loop leaves the
        // replay of 1-3 running. There the speed is 2 without another tap on the button.
        for (var i = 0; i < 2 && Watch(); i++) Tap(stage, "Button_challenge");
        Assert.Equal((103, 2), (Adventure.Last_Adventure, Replay.Fight_Field.Time_Scale));
        Start();
        Tap(OpenStage(), "Button_challenge");
        Assert.Equal(2, Replay.Fight_Field!.Time_Scale);
    }

    [Fact]
    public void Without_an_answer_nothing_opens_and_the_next_fight_knows_its_stage()
    {
        var stage = Reach(STRONG);
        Game.Expect(FIGHT);
        // The server wins 1-1 all the same, so the client is now one stage behind.
        Wire.Lose(FIGHT);
        Tap(stage, "Button_challenge");
        Assert.Equal((nameof(AdventureChallengeUIDialog), "Stage 1-1", true), (Top, Game.TextOf(stage, "text_adventure_title"), Game.Toast != ""));

        Tap(stage, "Button_challenge");
        // The title has to come from the answer: the dialog still said 1-1 when this fight was
        // asked for. Both wins are paid, hence the 120 below.
        Assert.True(Watch(result => Assert.Equal("1-2", result.Fight!.Title)));
        Assert.Equal(("Stage 1-3", 120), (Game.TextOf(stage, "text_adventure_title"), Money(MoneyType.Box)));
    }

    [Fact]
    public void The_land_of_a_fight_is_ready_while_its_dialog_stands_open()
    {
        Start(grown: 1 / 96.0);
        Game.Screen.Platform.Shows = true;
        OpenStage();
        // Dividing by the unit leaves the chapter, as 103 gives 1. The loaded land itself is
        // examined, including its inactive parts, while no fight has been started.
        var land = AssetManager.Instance!.loadSync<GameObject>(AdventureChapterConfig.Get(Adventure.Cur_Adventure / AdventureManager.ADVENTURE_UNIT)!.Scene_Path)!;
        var pictures = new List<SpriteRenderer>();
        land.GetAllBelow(pictures, inactive: true);
        Assert.NotEmpty(pictures);
        Game.Until(() => !pictures.Exists(x => x.Sprite!.Texture.IsWaiting));
    }

    [Fact]
    public void An_answer_without_a_report_moves_on_without_a_replay()
    {
        var stage = Reach(STRONG);
        // Unpacks the real reply, whose first number precedes the message, and packs it again with
        // the progress alone. The server has therefore counted the win, but the client gets
        // nothing to replay.
        Wire.Change(FIGHT, reply =>
        {
            var input = new CodedInputStream(reply);
            input.Read<uint>();
            return ServerReply.Success(new MsgAdventureFightResult { msg_adventure = input.Read<MsgAdventureFightResult>().msg_adventure });
        });
        Tap(stage, "Button_challenge");
        Assert.Equal((nameof(AdventureChallengeUIDialog), "Stage 1-2"), (Top, Game.TextOf(stage, "text_adventure_title")));
    }

    [Fact]
    public void A_grown_hero_s_replay_plays_to_its_end_while_the_server_is_gone()
    {
        Start(grown: 7);
        Tap(OpenStage(), "Button_challenge");
        // The report has arrived before the server stops, so the replay must need nothing more
        // from it. Winning or losing is left open, since the test is about reaching the end.
        Game.RestartServer(() => Game.WaitFor<FightResultUIDialog>(60));
        Assert.Contains(FightResultUIDialog.Instance!.Fight!.Report.result, new[] { FightResult.WIN, FightResult.FAIL });
    }
}
