/*
 * Drives the guild hall and its windows against a running test server, with a Neighbour as second
 * player where one is needed. xUnit builds the class anew for each test, so the constructor enters
 * a fresh game and Dispose ends it. Tests change the server's side through OnServer, act on the
 * client by taps, and wait until the client's GuildManager or the screen agrees. The Wire between
 * client and server counts requests and can lose or hold their answers, and it has to be told so
 * before the request goes out.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Play.Tests;

/// <summary>The hall and its windows, alone and with a second player.</summary>
public sealed class Guilds : IDisposable
{
    /// <summary>
    /// Handed to the game as its clock.
    /// </summary>
    readonly ManualTime _time = new();
    /// <summary>
    /// Its Carry passes the client's requests on, so what a test tells this object applies to the
    /// running game.
    /// </summary>
    readonly Wire _wire = new();
    readonly Game _game;

    public Guilds()
    {
        _game = new Game(time: _time, grown: 7, answering: _wire.Carry).Enter();
        // The guild's news comes over the notify channel, so a test may begin only when that is
        // signed in and the guild data is there.
        _game.Until(() => NotifyService.Instance.IsSignedIn && Mine.IsReady());
    }

    /// <summary>
    /// A property and not a stored field, so each use reads the current instance.
    /// </summary>
    static GuildManager Mine => GuildManager.Instance;
    static MainUIScene Scene => UITemplate.Standing<MainUIScene>()!;
    static MainPageGuildUITpl Hall => Scene.GetPage<MainPageGuildUITpl>(FunctionType.GUILD)!;
    static long Diamonds => UserMoneyManager.Instance.GetMoney(MoneyType.Diamond);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Sets the text directly without key presses, so whatever depends on focus or Enter has to be
    /// triggered separately.
    /// </summary>
    static void Write(Component screen, string name, string text) => Game.Element(screen, name).Get<TextInput>()!.Text = text;

    /// <summary>
    /// Names the menu's visible entries in their order on the screen. ActiveInTree also takes the
    /// parents into account, so a closed menu gives an empty array even if its entries are switched
    /// on.
    /// </summary>
    static string[] Entries(Component screen, string menu) =>
        [.. Enumerable.Range(0, Game.Element(screen, menu).ChildCount).Select(i => Game.Element(screen, menu).Child(i).GameObject).Where(x => x.ActiveInTree).Select(x => x.Name)];

    /// <summary>
    /// The player must be in a guild, since the result of Guild.Of is used without a check.
    /// </summary>
    static void SendAway(Player player) => Guild.Of(player)!.Release(player, "GUILD_MSG_DISMISSED");

    /// <summary>
    /// Taps the buttons in order on the same screen and then waits for the window. With
    /// "Btn_Manage" and "Button_Announce", the first tap opens the menu and the second picks from
    /// it.
    /// </summary>
    T Open<T>(Component screen, params string[] buttons) where T : UITemplate
    {
        foreach (var button in buttons) _game.Tap(screen, button);
        return _game.WaitFor<T>();
    }

    void Close(UIDialog dialog)
    {
        dialog.CloseDialog();
        _game.Until(() => !dialog.IsShow());
    }

    /// <summary>
    /// Pop-ups are cleared before the tap, and the wait ends when the hall counts as shown.
    /// </summary>
    void GoIn()
    {
        Game.Dialogs.RemoveAllPopUp();
        _game.Tap(Scene, "MainToggle_guild");
        _game.Until(Hall.IsShow);
    }

    /// <summary>
    /// Leaves the guild first, because without one the same toggle leads to the list of guilds,
    /// where founding begins. The form comes back filled but not sent, so a caller can still read
    /// his diamonds or arrange a lost answer.
    /// </summary>
    GuildCreateUIDialog FillFoundingForm()
    {
        OnServer(SendAway);
        Game.Dialogs.RemoveAllPopUp();
        var form = Open<GuildCreateUIDialog>(Open<GuildJoinUIDialog>(Scene, "MainToggle_guild"), "Btn_Create");
        // Markup and a placeholder in the name show whether it is displayed as typed or
        // interpreted.
        Write(form, "Input_Name", "<b>{param1}");
        // Moves the icon one on; the founding test finds icon 1 on the server.
        _game.Tap(form, "Btn_right");
        return form;
    }

    /// <summary>
    /// Without a uid it works on the signed-in player. The work runs on a pool thread and Wait
    /// blocks until it is done, so the next line can count on the change. A failure in it surfaces
    /// as an AggregateException.
    /// </summary>
    void OnServer(Action<Player> work, string? uid = null) => Task.Run(() => _game.Server.Act(uid ?? User.Instance.Uid, player =>
    {
        work(player);
        return true;
    })).Wait();

    /// <summary>
    /// The operate button is looked up in the member's row, but the entry in the whole window, so
    /// the row's menu has to be opened first.
    /// </summary>
    void Choose(GuildMembersUIDialog members, string uid, string entry)
    {
        _game.Tap(Game.Element(members, $"GuildMemberListUITpl_{uid}"), "Button_Operate");
        _game.Tap(members, entry);
    }

    [Fact]
    public void Two_players_found_apply_talk_promote_and_part()
    {
        var friend = new Neighbour(() => _game);
        // The second player must be without a guild too before he can apply.
        OnServer(SendAway, friend.Uid);
        friend.Ask<MsgUserReName>(SERVER_API_USER_CHANGE_NAME, ("name", "<i>{param2}"));
        _game.Tap(FillFoundingForm(), "Btn_Create");
        _game.Until(() => Hall.IsShow() && !Game.Dialogs.IsAnyDialogDisplaying());
        var door = Open<GuildJoinConditionUIDialog>(Hall, "Btn_Manage", "Button_JoinCondition");
        _game.Tap(door, "Toggle_Apply");
        _game.Tap(door, "Button_Save");
        _game.Until(() => !door.IsShow());

        // "<B>" finds "<b>{param1}", so the search ignores case and accepts part of a name. Single
        // also demands that no other guild matches.
        var guild = friend.Ask<MsgGuildList>(SERVER_API_GUILD_SEARCH, ("name_or_idx", "<B>")).list.Single();
        Assert.Equal((1, "<b>{param1}"), (guild.icon, Game.TextOf(Hall, "Txt_GuildName")));
        // Opened before the friend applies, so the wait below shows that the request appears in a
        // window already standing open.
        var requests = Open<GuildRequestUIDialog>(Hall, "Btn_Manage", "Button_HandleApply");
        friend.Ask<MsgGuildJoin>(SERVER_API_GUILD_JOIN, ("guild_id", guild.guild_id));
        _game.Until(() => Game.Element(Hall, "Ige_RedDotManage").Get<Image>()!.Enabled && requests.c_scroll_request.Count == 1);
        _game.Tap(requests, "Button_Operate");
        _game.Tap(requests, "Button_AgreeApply");
        // The count in the hall, the number of requests and their list must all follow the one
        // approval.
        _game.Until(() => Game.TextOf(Hall, "Text_number").EndsWith("2/20") && Mine.Guild_Be_Requested_Count == 0 && Mine.Guild_Be_Requested_List.Count == 0);
        Close(requests);

        var chat = Open<GuildChatUIDialog>(Hall, "Btn_Message");
        Write(chat, "Input_Chat", "<size=900>Welcome");
        // The tap gives the field the focus, so that Enter reaches it.
        _game.Tap(chat, "Input_Chat");
        _game.Screen.Press(Key.Enter);
        _game.Until(() => Mine.GetLastChatMsg()?.Content == "<size=900>Welcome");
        // The server keeps a line with a leading 1 for text, while the client's Content is without
        // it.
        Assert.Equal("1<size=900>Welcome", friend.Ask<MsgUserGuildBaseInfo>(SERVER_API_GUILD_PULL_DATA).channel_info!.last_message!.content);
        // The leading 2 marks an emote and the rest is its index: "218" arrives as 18.
        friend.Ask<int>(SERVER_API_CHAT_MESSAGE_SEND, ("channel_id", guild.guild_id), ("type", 3), ("message", "218"));
        _game.Until(() => Mine.GetLastChatMsg()?.Emote_Index == 18);
        Close(chat);

        var members = Open<GuildMembersUIDialog>(Hall, "Btn_Member");
        Choose(members, friend.Uid, "Button_ChangePosts");
        var posts = _game.WaitFor<GuildChangePostsUIDialog>();
        _game.Tap(posts, "Btn_Change");
        _game.Until(() => !posts.IsShow() && Game.TextOf(Hall, "Txt_Message") == "Member <i>{param2} has a new post: Right hand");
        // A leader with another member left may not quit and gets a toast. Only after the post is
        // handed over does the same button work.
        Choose(members, User.Instance.Uid, "Button_Quit");
        Assert.Equal(Lang.Get("GUILDE_CHAIRMAN_EXIT"), Game.Toast);
        Choose(members, friend.Uid, "Button_ChangeLeader");
        _game.Tap(_game.WaitFor<CommonConfirmUIDialog>(), "Button_confirm");
        _game.Until(() => Mine.Role == GuildRole.MEMBER);
        Choose(members, User.Instance.Uid, "Button_Quit");
        _game.Tap(_game.WaitFor<CommonConfirmUIDialog>(), "Button_confirm");
        _game.Until(() => Scene.IsShowPage(FunctionType.HERO));
        // The friend now leads, the leaver has to wait before he may join again, and no chat lines
        // of the old guild remain.
        Assert.Equal((GuildRole.CHAIRMAN, true, 0), (friend.Ask<MsgUserGuildBaseInfo>(SERVER_API_GUILD_PULL_DATA).role, Mine.IsJoinCd(false), Mine.All_Chat_Datas_List.Count));
    }

    [Fact]
    public void Who_joins_behind_a_door_that_was_closed_meanwhile_has_applied()
    {
        OnServer(SendAway);
        Game.Dialogs.RemoveAllPopUp();
        var list = Open<GuildJoinUIDialog>(Scene, "MainToggle_guild");
        // The row is picked while its join button still shows, and the doors are closed only
        // afterwards, so the client acts on an outdated list.
        var row = list.c_group_content.CellsBelow<GuildRecommendListUITpl>().First(x => x.c_btn_join.GameObject.Active);
        OnServer(x => Guild.All(x).ForEach(guild => guild.SetDoor(GuildJoinStrategy.NEED_APPLY, 0)));
        _game.Tap(row, "Btn_Join");
        // The tap on join must end as an application, with the button replaced by the notice.
        _game.Until(() => row.c_text_hasapplication.GameObject.Active && !row.c_btn_join.GameObject.Active);
    }

    [Fact]
    public void Who_applies_meanwhile_is_asked_for_once_and_moves_nothing_under_an_open_menu()
    {
        // Members of another guild serve as applicants, since the server needs real players for
        // that.
        var folk = _game.OnServer(x => Guild.All(x).First(guild => guild != Guild.Of(x)).Members);
        OnServer(x => Guild.Of(x)!.Appoint(x, GuildRole.CHAIRMAN));
        OnServer(x => Guild.Of(x)!.TakeApplication(folk[0]));
        GoIn();
        var requests = Open<GuildRequestUIDialog>(Hall, "Btn_Manage", "Button_HandleApply");
        // Leaves the row's menu open while the second application arrives.
        _game.Tap(requests, "Button_Operate");
        OnServer(x => Guild.Of(x)!.TakeApplication(folk[1]));
        _game.Screen.Run(3);
        // The menu must still be there, and the list must have been asked for just once so far.
        Assert.Equal((true, 1), (requests.c_button_agreeapply.GameObject.ActiveInTree, _wire.Asked(SERVER_API_GUILD_GET_ALL_BE_REQUESTED_INFO)));

        var answer = new TaskCompletionSource();
        // Keeps back the answer to the next list request until SetResult is called.
        _wire.Hold(SERVER_API_GUILD_GET_ALL_BE_REQUESTED_INFO, answer.Task);
        _game.Tap(requests, "Button_RefuseApply");
        _game.Screen.Run(5);
        // The refusal causes one new request. While its answer is held back, time passing must not
        // cause another, so the count stays at 2.
        Assert.Equal(2, _wire.Asked(SERVER_API_GUILD_GET_ALL_BE_REQUESTED_INFO));
        answer.SetResult();
        // Both changes arrive with the one answer: the first applicant is gone and the second is
        // now in the list.
        _game.Until(() => requests.c_scroll_request.Count == 1 && Mine.Guild_Be_Requested_List[0].Uid == folk[1].Uid);
    }

    [Fact]
    public void A_second_player_helps_and_the_chest_is_done_ten_minutes_sooner()
    {
        var (friend, guild) = (new Neighbour(() => _game), Mine.User_Guild!.Guild_Id);
        friend.Ask<MsgGuildJoin>(SERVER_API_GUILD_JOIN, ("guild_id", guild));
        OnServer(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.Start(x, 5 * 3600));
        Mine.RequestAccelerateEachother(GuildAccelerateType.BOX_UPGRADE);
        _game.Until(() => Mine.IfUserTodayHadAccelerateType(GuildAccelerateType.BOX_UPGRADE));
        // The object is kept and read again after the help, so the manager has to update it in
        // place rather than replace it.
        var request = Mine.Guild_Accelerate_Set.Single(x => x.IsSelf());
        var end = request.Level_Up_Finsh_Time;
        friend.Ask<MsgGuildAccelerateEachother>(SERVER_API_GUILD_HANDLE_ACCELERATE_EACHOTHER, ("request_uid", User.Instance.Uid), ("accelerate_type", 1));
        // One help takes 600 seconds, ten minutes, off the end of a growth of 18000.
        _game.Until(() => request.Level_Up_Finsh_Time == end - 600);
    }

    [Fact]
    public void Links_lead_into_the_hall_and_without_a_guild_to_the_list()
    {
        Follow<GuildAccelerateUIDialog>(UINavigationType.Nav_Guild_Accelerate);
        Follow<BountyMainUIDialog>(UINavigationType.Nav_Bounty);
        Follow<GuildShopUIDialog>(UINavigationType.Nav_Guild_Shop);
        Assert.True(Hall.IsShow() && Mine.GuildTogglerRedDot());
        Mine.ExitGuild();
        _game.Tap(_game.WaitFor<CommonConfirmUIDialog>(), "Button_confirm");
        _game.Until(() => Scene.IsShowPage(FunctionType.HERO));
        Assert.False(Mine.GuildTogglerRedDot());
        // The shop link that opened the stall above leads to the list of guilds once he has none.
        Follow<GuildJoinUIDialog>(UINavigationType.Nav_Guild_Shop);

        // The window type alone decides success: the wait fails if the link leads elsewhere.
        void Follow<T>(UINavigationType link) where T : UITemplate
        {
            UINavigationManager.Instance.Navigation((int)link, true);
            _game.WaitFor<T>();
        }
    }

    [Fact]
    public void He_takes_the_night_owls_over_from_their_absent_leader()
    {
        OnServer(SendAway);
        OnServer(x => Guild.All(x).Single(guild => guild.Name == "Night Owls").Admit(x));
        // Adds 200 diamonds, as many as the impeachment costs at the end.
        OnServer(x => x.Give("1#2#200", ReasonId.GUILD_SHOP_BUY));
        GoIn();
        var members = Open<GuildMembersUIDialog>(Hall, "Btn_Member");
        // The leader is looked up now and the object kept, because afterwards the role no longer
        // finds him.
        var (leader, before) = (Mine.User_Guild_Members_List.Single(x => x.Role == GuildRole.CHAIRMAN), Diamonds);
        _game.Tap(Open<GuildImpeachUIDialog>(Game.Element(members, $"GuildMemberListUITpl_{leader.Uid}"), "Button_Impeach"), "btn_Impeach");
        // Both posts must have changed and the price been taken once.
        _game.Until(() => Game.TextOf(Hall, "Text_rank") == "Post: Leader" && leader.Role == GuildRole.MEMBER && Diamonds == before - 200);
    }

    [Fact]
    public void After_a_lost_answer_the_next_tap_leads_into_the_new_guild_paid_once()
    {
        // The tuple is evaluated from left to right, so the diamonds are read with the form filled
        // but nothing paid.
        var (form, before) = (FillFoundingForm(), Diamonds);
        _wire.Lose(SERVER_API_GUILD_CREATE);
        _game.Tap(form, "Btn_Create");
        // Lets the first attempt run into its lost answer before the second tap.
        _game.Screen.Run(1);
        _game.Tap(form, "Btn_Create");
        _game.Until(Hall.IsShow);
        // One price of 500 for two taps: the second must find the guild already founded and not
        // pay again.
        Assert.Equal((GuildRole.CHAIRMAN, before - 500), (Mine.Role, Diamonds));
    }

    [Fact]
    public void The_menu_grows_with_the_post_and_who_is_sent_away_is_told_and_finds_out_of_the_hall()
    {
        GoIn();
        _game.Tap(Hall, "Btn_Manage");
        // A plain member sees nothing in the menu but the way out.
        Assert.Equal(["Button_Quit"], Entries(Hall, "Obj_ManageBg"));
        OnServer(x => Guild.Of(x)!.Appoint(x, GuildRole.ELDER));
        _game.Until(() => Game.TextOf(Hall, "Text_rank") == "Post: Elder");
        _game.Tap(Hall, "Btn_Manage");
        Assert.Equal(["Button_HandleApply", "Button_Quit"], Entries(Hall, "Obj_ManageBg"));

        OnServer(SendAway);
        // The client has not caught up with the dismissal yet, so this tap is what gets the
        // refusal from the server.
        _game.Tap(Hall, "Btn_Member");
        _game.Until(() => Game.Toast == Lang.Get("GUILD_NOT_MEMBER"));
        Assert.Empty(Entries(Hall, "Obj_ManageBg"));
        // The pull brings the news that he has no guild, and the client leaves the hall for the
        // hero page.
        Mine.PullUserGuildData(null);
        _game.Until(() => Scene.IsShowPage(FunctionType.HERO));
    }

    [Fact]
    public void The_pull_at_midnight_leaves_what_is_being_written_alone()
    {
        GoIn();
        OnServer(x => Guild.Of(x)!.Appoint(x, GuildRole.SECOND_MAN));
        _game.Until(() => Mine.Role == GuildRole.SECOND_MAN);
        var line = Open<GuildAnnounceUIDialog>(Hall, "Btn_Manage", "Button_Announce");
        Write(line, "Input_Announce", "We meet at noon");
        // Set by the callback, so the text is compared only after the pulled data has been taken
        // in.
        var pulled = false;
        Mine.PullUserGuildData(() => pulled = true);
        _game.Until(() => pulled);
        // The announcement being written must survive the pull, and then be the one that is saved.
        Assert.Equal("We meet at noon", Game.Element(line, "Input_Announce").Get<TextInput>()!.Text);
        _game.Tap(line, "Button_Change");
        _game.Until(() => !line.IsShow() && Mine.User_Guild!.Announcement == "We meet at noon");
    }

    [Fact]
    public void The_doors_shut_once_and_the_last_tab_wins()
    {
        GoIn();
        _game.Tap(Scene, "MainToggle_hero");
        // Right after the tap the hall is still shown, because it closes over time. The next tap
        // falls into that span.
        Assert.True(Hall.IsShow());
        // Goes straight to the screen while the hall is still closing.
        _game.Screen.Tap(Game.Element(Scene, "MainToggle_fb").GameObject);
        _game.Until(() => !Hall.IsShow());
        Assert.True(Scene.IsShowPage(FunctionType.ADVENTURE));
    }

    [Fact]
    public void Scrolling_up_fetches_older_lines_until_a_hundred_and_keeps_the_place()
    {
        OnServer(x => Enumerable.Range(1, 150).ToList().ForEach(i => Guild.Of(x)!.Say(x, $"1Line {i}")));
        _game.Until(() => Mine.GetLastChatMsg()?.Content == "Line 150");
        Mine.Clear(); // as if they were said before he came
        GoIn();
        var list = Game.Element(Open<GuildChatUIDialog>(Hall, "Btn_Message"), "Scroll_Chat").Get<RecyclingList>()!;
        _game.Screen.Run(1);
        // The window begins with the newest 20 lines and stands at the end: the last one shown has
        // index 19.
        Assert.Equal((20, 19), (list.Count, list.LastShown));
        list.Position = new(0, 0);
        _game.Until(() => list.Count == 40);
        // Twenty older lines were put in front, so what was at index 0 is now at 20 and the
        // reader's place is kept.
        Assert.Equal(20, list.FirstShown);
        for (var i = 0; i < 6; i++)
        {
            list.Position = new(0, 0);
            _game.Screen.Run(0.1f);
            _game.WaitForAnswers();
        }
        Assert.Equal((0, "Line 50"), (Mine.Old_Chat_Get_Count, Mine.All_Chat_Datas_List[0].Content));
    }

    [Fact]
    public void An_open_chat_reads_on_after_an_outage()
    {
        GoIn();
        Open<GuildChatUIDialog>(Hall, "Btn_Message");
        _game.RestartServer();
        OnServer(x => Array.ForEach(["1Rain", "1Sun"], line => Guild.Of(x)!.Say(x, line))); // nobody hears them before this server ends, too
        _game.RestartServer();
        // Checks the order too: both lines said between the restarts must end the list as they
        // were spoken.
        _game.Until(() => Mine.All_Chat_Datas_List.TakeLast(2).Select(x => x.Content).SequenceEqual(["Rain", "Sun"]));
    }

    [Fact]
    public void Lines_that_an_outage_swallowed_come_when_the_window_opens_again()
    {
        GoIn();
        // The chat has been open once, so the client already holds lines when the outage begins.
        Close(Open<GuildChatUIDialog>(Hall, "Btn_Message"));
        Lose(NotifyService.Instance);
        Say(1);
        Say(2);
        // The channel was set up anew, so it is given nodes to connect to before Connect.
        NotifyService.Instance.UnpackNotdes(new Neighbour(() => _game).Nodes);
        NotifyService.Instance.Connect();
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        Say(3);
        _game.Until(() => Mine.GetLastChatMsg()?.Content == "Line 3");
        Open<GuildChatUIDialog>(Hall, "Btn_Message");
        Assert.Equal(["Line 1", "Line 2", "Line 3"], Mine.All_Chat_Datas_List.TakeLast(3).Select(x => x.Content));

        void Say(int line) => OnServer(x => Guild.Of(x)!.Say(x, $"1Line {line}"));

        // Cuts the channel and then asks the server until it no longer counts the player as
        // online. Without that wait, the next lines could still be sent to him.
        void Lose(NotifyService channel)
        {
            channel.Destroy();
            channel.Initialize();
            var online = true;
            while (online) OnServer(x => online = x.IsOnline);
        }
    }
}
