/*
 * Covers the road from the start to the main scene: the sign-in, its failures and notices, the
 * change of server, and restarts on the way. Enter goes the whole road, while tests that must stop
 * in the middle call GameRunner.Begin and wait for the dialog in question. Replies are changed,
 * lost or delayed through the answering hook, often that of a Wire, and settings come from the
 * server's file or the constructor. A restart builds a new main scene, so tests keep the old page
 * to tell that it is gone.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>From the first picture to the main scene, and back again after a restart.</summary>
public sealed class Arrival
{
    /// <summary>
    /// Looked up on each use, because a restart replaces the scene; null while none stands.
    /// </summary>
    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;

    /// <summary>
    /// The Uid stands first, so Split()[0] yields it below.
    /// </summary>
    static string Hero => $"{User.Instance.Uid} {Game.TextOf(Page, "Text_name")} {Game.TextOf(Page, "Text_level")} {Game.TextOf(Page, "Text_server")}";

    /// <param name="ahead">How many years the machine's clock is wrong by at the first start.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_player_comes_back_to_the_same_hero(int ahead)
    {
        using var folder = new TempFolder();
        var time = new ManualTime();
        var met = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            // With 20 the first start runs 7300 days ahead and the second 7300 days behind, so the
            // clock leaps back between them.
            time.Set(ahead * (i == 0 ? 365.0 : -365) * GameConst.DAY_SECONDS);
            // The folder is shared by both rounds and is what the hero comes back from.
            using var game = new Game(folder.Path, time);
            // The listener has to be attached before Enter, or the first steps would be missed.
            var percents = new List<float>();
            ClientEventManager.Instance.Attach(ClientEventDef.APP_LOADING_UPDATE_PROGRESS, _ => percents.Add(LoadingDataManager.Instance.Progress_Data.percent));
            game.Enter();
            met.Add(Hero);
            Assert.Equal(i == 0, LoginManager.Instance.Is_New_User);
            // Progress may report values in between. The filter keeps the five milestones, which
            // must all occur in this order, and the next line checks that the bar never runs back.
            Assert.Equal([0.1f, 0.7f, 0.8f, 0.9f, 1], percents.Where(x => x is 0.1f or 0.7f or 0.8f or 0.9f or 1).Distinct());
            Assert.Equal(percents.Order(), percents);
        }
        Assert.Equal(met[0], met[1]);
        Assert.EndsWith("Lv.1 Honeybrook", met[0]);
    }

    [Fact]
    public void Another_server_has_another_hero_and_the_first_one_waits()
    {
        using var game = new Game().Enter();
        var first = Hero;
        // After the move the name of the server and the Uid must both be different; moving back
        // must restore the whole line, Uid included.
        Move(game, 1, "Thistledown");
        var second = Hero;
        Assert.EndsWith("Thistledown", second);
        Assert.NotEqual(first.Split()[0], second.Split()[0]);
        Move(game, 0, "Honeybrook");
        Assert.Equal(first, Hero);
    }

    [Fact]
    public void The_server_list_knows_where_the_player_is()
    {
        using var game = new Game().Enter();
        Move(game, 2, "Fernhollow");
        var dialog = OpenServers(game);
        var rows = Rows(dialog);
        Assert.Equal(["Fernhollow", "Honeybrook"], rows.Select(x => x.c_text_server_name.Text));
        // The texts may hold no-break spaces, which would make equal-looking words differ.
        Assert.Equal(["Playing now", "1 min ago"], rows.Select(x => x.c_text_login_time.Text.Replace('\u00A0', ' ')));
        Assert.Equal([(true, false), (false, true)], rows.Select(x => (x.c_node_hot.GameObject.Active, x.c_node_new.GameObject.Active)));

        game.Screen.Tap(rows[0].c_button_click.GameObject);
        Assert.Equal("You are already here.", Game.Toast);
        var settings = JsonNode.Parse(File.ReadAllText(game.Folder + "/server.json"))!;
        // The list is changed on the disk while the game runs. The dialog is closed and opened
        // again so that its rows are built from the new state.
        settings["servers"]![3]!["state"] = "Stop";
        SettingsOnDisk.Replace(game.Folder, settings.ToJsonString());
        dialog.CloseDialog();
        game.Screen.Run(1);
        rows = Rows(OpenServers(game));
        game.Screen.Tap(rows[1].c_button_click.GameObject);
        Assert.Equal((true, "This server is resting."), (rows[1].c_node_stop.GameObject.Active, Game.Toast));
    }

    /// <summary>Less than ten minutes away only set the clock again.</summary>
    [Theory]
    [InlineData(599, 1, false)]
    [InlineData(600, 0, true)]
    public void Whoever_was_away_for_long_begins_anew(int seconds, int clock_requests, bool restarts)
    {
        var (time, wire) = (new ManualTime(), new Wire());
        using var game = new Game(time: time, answering: wire.Carry).Enter();
        // Counted after the arrival, so that only what the focus causes is compared. Coming back
        // without having left must add nothing to it.
        var asked = wire.Asked(ServerApi.SERVER_API_GET_SERVER_TIME);
        GameRunner.Instance!.OnFocus(true); // nobody had left
        GameRunner.Instance.OnFocus(false);
        time.Advance(seconds);
        GameRunner.Instance.OnFocus(true);
        // Kept before time runs on: if this page is no longer alive afterwards, the game has
        // restarted. The condition below is never true, so the full 1.5 are run.
        var page = Page;
        game.Screen.RunUntil(() => false, 1.5f);
        Assert.Equal((clock_requests, restarts), (wire.Asked(ServerApi.SERVER_API_GET_SERVER_TIME) - asked, !page.IsAlive()));
        game.WaitFor<MainUIScene>();
    }

    /// <summary>Before the sign-in the server would refuse the question for its clock, and the player would read that.</summary>
    [Fact]
    public void Whoever_looks_away_while_the_game_loads_asks_nothing_in_vain()
    {
        var (wire, refused) = (new Wire(), 0);
        wire.Change(ServerApi.SERVER_API_GET_SERVER_TIME, reply =>
        {
            // The first byte of a reply is its result code. The reply itself goes on unchanged;
            // only refusals are counted.
            if (reply[0] != (byte)ResultCode.Success) refused++;
            return reply;
        }, Wire.ALWAYS);
        using var game = new Game(answering: wire.Carry).Enter();
        GameRunner.Instance!.RestartGame();
        // The focus is lost and won back at every step of the loading. Page is null while no scene
        // stands, and the comparison with true lets the loop go on then.
        while (Page?.IsShow() != true)
        {
            GameRunner.Instance.OnFocus(false);
            GameRunner.Instance.OnFocus(true);
            game.Screen.Step();
        }
        // Without this the zero below would prove nothing, as it would also hold if the clock had
        // never been asked for.
        Assert.True(wire.Asked(ServerApi.SERVER_API_GET_SERVER_TIME) > 0);
        Assert.Equal(0, refused);
    }

    /// <summary>Whoever closed the message would stay before an empty road.</summary>
    [Fact]
    public void A_sign_in_that_fails_for_good_wants_an_answer()
    {
        var wire = new Wire();
        wire.Lose(ServerApi.SERVER_API_USER_LOGIN, Wire.ALWAYS);
        using var game = new Game(answering: wire.Carry);
        // Begin only starts the loading. Enter leads to the main scene, which cannot be reached
        // here.
        GameRunner.Begin();
        var alert = game.WaitFor<CommonAlertUIDialog>(60);
        // Escape must not close the alert either; the button that starts anew is the only way out.
        game.Screen.Press(Key.Escape);
        game.Screen.Run(1);
        Assert.Equal((true, false), (alert.IsShow(), alert.c_button_close.GameObject.Active));
        game.Tap(alert, "Button_ok");
        Assert.Equal(Leave.ToStartAgain, PlatformHelper.Leaving);
    }

    /// <summary>A restart in the middle of loading comes to the main scene as well.</summary>
    [Fact]
    public void Loading_can_be_restarted()
    {
        using var game = new Game();
        GameRunner.Begin();
        // Far enough for loading to be under way, and short of the main scene.
        game.Until(() => LoadingDataManager.Instance.Progress_Data.percent >= 0.7f);
        EventStopLayerManager.Instance.SwitchState(true); // whoever did that ends with the restart
        GameRunner.Instance!.RestartGame();
        game.WaitFor<MainUIScene>();
        Assert.False(EventStopLayerManager.Instance.IsOn);
        Assert.DoesNotContain(game.Said, x => x.StartsWith("Exception", StringComparison.Ordinal));
    }

    [Fact]
    public void A_feature_that_fails_takes_no_other_with_it()
    {
        using var game = new Game();
        // Both texts are announced beforehand, because the failure is wanted here.
        game.Expect("PlatformHelper could not take the sign-in", nameof(ObjectDisposedException));
        PlatformHelper.Listener = (_, text) => ObjectDisposedException.ThrowIf(text.Contains("af_login"), game);
        game.Enter();
        Assert.Contains("Error: PlatformHelper could not take the sign-in", game.Said);
        // The purse is filled after the sign-in all the same, which shows that the failing
        // listener did not stop the rest.
        Assert.Equal("200", Game.TextOf(Game.Element(Page, "CurrencyBar_diamond"), "Text_count"));
    }

    /// <summary>Texts show their keys, the game is silent, and no message can be shown.</summary>
    [Fact]
    public void What_a_damaged_installation_lacks_keeps_nobody_out()
    {
        using var packs = new TempFolder();
        // Packs whose path contains one of these are left out; links to all the others make up a
        // folder that lacks just them.
        string[] lacking = ["config_lang", "audio_", "uiprefabs_common."];
        foreach (var pack in Directory.GetFiles(Packs.Folder()).Where(x => !lacking.Any(x.Contains)))
            File.CreateSymbolicLink(packs.Path + "/" + Path.GetFileName(pack), pack);
        using var game = new Game(packs: packs.Path).Expect("The asset pack", "No text for", "cannot be built", "There is no");
        game.Enter();
        Assert.Equal("ITEM_NAME_COIN", Lang.Get("ITEM_NAME_COIN"));
        // Neither call can show its message now. They have to leave a line in the log and return.
        Prompt.AutoAlert("unseen");
        CommonAlertUIDialog.ShowAlert("unseen");
        Assert.Contains(game.Said, x => x.Contains("CommonAlertUIDialog"));
    }

    [Theory]
    [InlineData("Button_ok")]
    [InlineData("Button_close")]
    [InlineData("")]
    [InlineData("restart")]
    public void News_are_read_before_the_sign_in_goes_on_once(string way_out)
    {
        var wire = new Wire();
        using var game = new Game(settings: """{ "notice": "The harvest feast begins." }""", answering: wire.Carry);
        GameRunner.Begin();
        var news = game.WaitFor<CommonAnncUIDialog>();
        game.Screen.Run(1);
        if (way_out == "restart")
        {
            // A restart before the news are closed must bring them again, and still without a
            // sign-in.
            GameRunner.Instance!.RestartGame();
            news = game.WaitFor<CommonAnncUIDialog>();
            game.Screen.Run(1);
        }
        Assert.Equal(0, wire.Asked(ServerApi.SERVER_API_USER_LOGIN));
        // Both the empty way out and the restart end with a tap beside the dialog.
        if (way_out.StartsWith("Button", StringComparison.Ordinal)) game.Tap(news, way_out);
        else game.TapDark();
        game.WaitFor<MainUIScene>();
        // The count of 1 rules out that closing the news starts the sign-in twice.
        Assert.Equal((1, "The harvest feast begins."), (wire.Asked(ServerApi.SERVER_API_USER_LOGIN), GameGlobal.Annc_Text));
    }

    [Fact]
    public void A_closed_game_says_so_and_goes_no_further()
    {
        using var game = new Game(settings: """{ "closed": true, "tips": "Back at noon." }""");
        GameRunner.Begin();
        var notice = game.WaitFor<CommonMaintainUIDialog>();
        Assert.Equal("Back at noon.", Game.TextOf(notice, "Text_content"));
        game.Tap(notice, "Button_ok");
        Assert.Equal("The gardeners are at work. Please come back a little later.", Game.Toast);
        // The button only answers with a toast. After this wait the notice still stands, and no
        // player has been signed in.
        game.Screen.RunUntil(() => false, 3);
        Assert.Equal((true, ""), (notice.IsShow(), User.Instance.Uid));
    }

    [Fact]
    public void A_banned_player_learns_until_when()
    {
        using var folder = new TempFolder();
        // The first game creates the player in the folder and is closed again before the ban is
        // written for the next start to read.
        using (new Game(folder.Path).Enter()) { }
        File.WriteAllText(folder.Path + "/server.json", """{ "bans": [{ "uid": 100001, "from": "2026-01-01", "until": "2036-01-01", "remark": "Unkind words." }] }""");
        using var game = new Game(folder.Path);
        GameRunner.Begin();
        Assert.Equal("Unkind words.", Game.TextOf(game.WaitFor<CommonBanUIDialog>(), "Text_content"));
    }

    /// <summary>Three failures pass unseen; the fourth offers to start the program anew.</summary>
    [Fact]
    public void A_sign_in_that_fails_is_tried_again()
    {
        const string SIGN_IN = ServerApi.SERVER_API_PASSPORT_SIGN_IN;
        var wire = new Wire();
        // An empty reply counts as a failure. After three of them the fourth try succeeds and no
        // alert is seen; with four, further down, the alert comes up.
        wire.Change(SIGN_IN, _ => [], 3);
        using var game = new Game(answering: wire.Carry).Enter();
        Assert.Null(UITemplate.Standing<CommonAlertUIDialog>());
        wire.Change(SIGN_IN, _ => [], 4);
        PlatformHelper.RestartGame();
        game.Tap(game.WaitFor<CommonAlertUIDialog>(), "Button_ok");
        Assert.Equal(Leave.ToStartAgain, PlatformHelper.Leaving);
    }

    /// <summary>The answer to the sign-in is on its way, the push channel does not stand yet, and somebody sends a gift.</summary>
    [Fact]
    public void A_gift_in_the_middle_of_the_sign_in_arrives()
    {
        // Declared ahead of the game, since the function that handles the replies needs the game's
        // address while it is being made part of that game.
        Game? game = null;
        MsgPassport account = new();
        using var mail = new HttpClient();
        using (game = new Game(answering: async (path, reply) =>
        {
            // The passport comes before the login, so pid and token are known when the gift is
            // posted. The login's reply is returned only after the post has been answered, which
            // puts the gift right in the middle.
            if (path == ServerApi.SERVER_API_PASSPORT_SIGN_IN) account = Read<MsgPassportSignInResult>(reply).passport!;
            if (path != ServerApi.SERVER_API_USER_LOGIN) return reply;
            using var gift = new FormUrlEncodedContent(new Dictionary<string, string>
            {
                ["pid"] = account.pid,
                ["token"] = account.token,
                ["uid"] = Read<MsgUserGetResult>(reply).user!.uid,
                ["things"] = "1#2#40",
                ["reason"] = $"{(int)ReasonId.MAIL}",
            });
            using var sent = await mail.PostAsync(game!.Server.Address + ServerApi.SERVER_API_DEV_TEST_ADD_THING, gift);
            return reply;
        }))
        {
            game.Enter();
            // A new player has 200 diamonds, and the gift adds 40.
            game.Until(() => UserMoneyManager.Instance.GetMoney(MoneyType.Diamond) >= 240, 5, "the gift"); // on a busy machine he signs in twice, and gets two
            game.WaitFor<CommonAwardItemUIDialog>();
        }

        static T Read<T>(byte[] reply)
        {
            // A reply begins with its result code, 0 for success, and the message follows. The
            // code must be read first, or the message would be read from the wrong spot.
            var stream = new CodedInputStream(reply);
            Assert.Equal(0u, stream.Read<uint>());
            return stream.Read<T>();
        }
    }

    static SwitchServerUIDialog OpenServers(Game game)
    {
        // When the list of servers is closed, the player's own dialog may still be open; then the
        // portrait is not tapped again.
        if (!Game.Dialogs.IsShow(typeof(UserInfoUIDialog))) game.Tap(Page, "Button_portrait");
        game.Tap(game.WaitFor<UserInfoUIDialog>(), "btn_switch_server");
        var dialog = game.WaitFor<SwitchServerUIDialog>();
        game.Screen.Run(0.5f);
        return dialog;
    }

    static List<ServerUITpl> Rows(SwitchServerUIDialog dialog)
    {
        var rows = new List<ServerUITpl>();
        dialog.GameObject.GetAllBelow(rows);
        return rows;
    }

    static void Move(Game game, int group, string server)
    {
        var dialog = OpenServers(game);
        dialog.OnSwitchGroupId(group);
        game.Screen.Run(0.2f);
        // Single throws if the group has no server of that name, or two.
        game.Screen.Tap(Rows(dialog).Single(x => x.c_text_server_name.Text == server).c_button_click.GameObject);
        // Kept before the confirmation. Without waiting for this page to go, the last line could
        // be content with the old scene.
        var page = Page;
        game.Tap(game.WaitFor<CommonAlertUIDialog>(), "Button_ok");
        game.Until(() => !page.IsAlive(), what: "the restart");
        game.WaitFor<MainUIScene>();
    }
}
