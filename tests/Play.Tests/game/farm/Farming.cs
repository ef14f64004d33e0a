/*
 * Plays the farm with one or two players on the same server, from the task that opens it to
 * harvests, visits and upgrades. Settle makes a fresh account with an open farm, Enter walks to
 * it, Send puts sprites on a bed, and Pass moves the clock and lets the game catch up. Starting
 * with another device name changes the signed-in player while the first one's sprites go on
 * working. The static properties then show the new player, so names, ids and balances must be
 * noted before the change. Many tests lose or hold an answer and check that work and pay still
 * come out once.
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

namespace Play.Tests;

/// <summary>The farm, from the task that opens it.</summary>
public sealed class Farming() : Strengthening(PropertyAddSystem.Farm)
{
    /// <summary>
    /// Server paths that several tests lose, hold or count.
    /// </summary>
    const string CLAIM = ServerApi.SERVER_API_GET_FARM_CROP_COLLECT_REWARD, PULL = ServerApi.SERVER_API_GET_FARM_INFO;
    /// <summary>
    /// With one sprite the wood bed takes 60 seconds and gives 15 wood, the chest bed takes 120 and
    /// gives 20 chests. The times and awards in the tests follow from this.
    /// </summary>
    const int WOOD_BED = 1, CHEST_BED = 2, OPENING_TASK = 103070;

    static FarmManager Mine => FarmManager.Instance;
    /// <summary>
    /// These three windows are taken as present, so they are for use after the step that opens
    /// them.
    /// </summary>
    static FarmMainUIDialog Farm => FarmMainUIDialog.Instance!;
    static FarmMainNeigborUIDialog Visited => FarmMainNeigborUIDialog.Instance!;
    static FarmCropHarvestUIDialog Harvest => FarmCropHarvestUIDialog.Instance!;
    static long Wood => UserFarmResourceManager.Instance.GetFarmResource(FarmResourceType.FARM_RESOURCE_WOOD);
    static bool IsFarmTune => AudioManager.Instance!.IsMusicPlaying(SoundNameConfig.Instance.HOME_BGM);

    /// <summary>
    /// Reads the text as it stands at this moment. An element without a text fails here rather than
    /// giving an empty string.
    /// </summary>
    static string TextAt(Component screen, string path) => Find(screen, path).Get<TextGraphic>()!.Text;

    /// <summary>With a farm as it opens, and nothing to celebrate.</summary>
    void Settle(string device = "")
    {
        // The device decides who plays: an empty name is the usual player, \"visitor\" a second
        // one beside him.
        Start(device: device);
        Game.OnServer(player =>
        {
            player.Open(FunctionType.HOME);
            player.Open(FunctionType.FARM);
            return true;
        });
        Game.WaitFor<CommonFunctionOpenUIDialog>();
        // The opening of home and farm brings its own dialogs, which would cover the page in the
        // steps that follow.
        Game.Celebrate();
        Game.Until(() => Mine.Is_Initialize);
    }

    void Enter()
    {
        // The farm's entry is on the home page. On a later visit that page may already be shown,
        // and then its tab has no unselected button to tap.
        if (!Scene.IsShowPage(FunctionType.HOME)) Tap(Scene, "MainToggle_home/Button_unselected");
        Tap(Scene, "farm_Entry/Button_icon");
        Game.WaitFor<FarmMainUIDialog>();
        Rest(1);
    }

    /// <summary>
    /// Works for the own farm and a visited one, whose beds bear the same names. Without a choice
    /// the window's default goes, one sprite; \"button_max\" sends as many as can go.
    /// </summary>
    void Send(UIDialog farm, int bed, params string[] choice)
    {
        Tap(farm, $"FarmLand_{bed}/Button_click");
        foreach (var button in choice) Tap(Harvest, button);
        Tap(Harvest, "Button_crop");
    }

    /// <summary>On the server's clock and the game's.</summary>
    void Pass(int seconds)
    {
        Time.Advance(seconds);
        // After the jump the game needs some time of its own to notice what has fallen due.
        Rest(1.2f);
    }

    /// <summary>A server that is still busy with its last tick passes over the next.</summary>
    void AwaitWake(Func<bool> test, string what) => Game.Until(() =>
    {
        // The tick belongs inside the probe: each failed look is followed by another tick, so one
        // that was passed over does no harm.
        Time.Tick();
        return test();
    }, what: what);

    /// <summary>
    /// Claims the current task through its manager and clears what the reward opens. It waits for
    /// the task to be finished but does not finish it, so the steps before must have done so.
    /// </summary>
    void ClaimTask()
    {
        var task = MainTaskManager.Instance.Task_Id;
        Game.Until(() => MainTaskManager.Instance.State == MainTaskState.TASK_FINISH, what: $"Task {task}");
        // Clears dialogs and leaves the home page, so that the claim and a lesson it may start
        // begin from the same place each time.
        PopUpManager.Instance.RemoveAllPopUp();
        Scene.ShowPage(FunctionType.HERO);
        MainTaskManager.Instance.GetMainTaskReward();
        // Ids rise from one task to the next, so a greater one means that the claim has gone
        // through.
        Game.Until(() => MainTaskManager.Instance.Task_Id > task);
        // Taps dialogs away until none is left or a lesson highlights something. From then on the
        // lesson has to be followed, and a blind tap would get in its way.
        for (Rest(2); Game.Dialogs.IsAnyDialogDisplaying() && Schooling.Highlight == 0; Rest(2)) Game.TapDark();
    }

    /// <summary>
    /// The long way through the farm's three lessons, with the real tasks as triggers. The order is
    /// strict: a claim opens the next lesson, and the two jumps of 30 seconds together ripen the
    /// bed that the first lesson sowed.
    /// </summary>
    [Fact]
    public void Tasks_and_lessons_lead_through_the_first_visit()
    {
        Start();
        for (var tasks = MainTaskManager.Instance; ; Rest(0))
        {
            Game.OnServer(player =>
            {
                // The server fulfils the current task and the client claims it, again and again.
                // The loop ends after the opening task is fulfilled but before it is claimed,
                // since that claim is what the test wants to watch.
                MainTasks.Grant(player);
                return true;
            });
            if (tasks.Task_Id == OPENING_TASK) break;
            var task = tasks.Task_Id;
            tasks.GetMainTaskReward();
            Game.Until(() => tasks.Task_Id > task);
        }
        // A fresh start with the opening task finished and unclaimed: home must still be closed.
        Start();
        Assert.False(FuncUnlockManager.Instance.IsOpen(FunctionType.HOME));
        AwaitLesson(GuideType.Guide_Farm);
        ClaimTask();
        Game.Follow(501, 502, 503, 504);
        Game.AssertLessonOver();
        Rest(0.5f);
        Assert.Equal(("01:00", "1", true), (TextAt(Farm, "FarmLand_1/FarmSprite_left/Text_time"), TextAt(Farm, "Text_idle_sprite"), IsFarmTune));

        // Bed 4 is shut until the farm has level 2, so the tap gives a toast instead of the
        // harvest window.
        Tap(Farm, "FarmLand_4/Button_click");
        Assert.Equal("Grow your farm to level 2 first.", Game.Toast);
        Tap(Farm, "FarmLand_3/Button_click");
        Assert.True(IsOn(Farm, "FarmLand_3/Panel_crop") && IsLit(Farm, "Menu_upgrade/Image_red_dot"));
        Tap(Farm, "Menu_upgrade/Button_icon");
        Tap(FarmLevelUpUIDialog.Instance!, "Button_farm_level_up");
        // Half of the harvest's minute, and enough for the farm's upgrade.
        Pass(30);
        Game.Until(() => UserBaseFarmInfoManager.Instance.Farm_Level == 2);
        Tap(FarmLevelUpUIDialog.Instance!, "Ignore_crit/Button_level_up");
        Game.Until(() => UserBaseFarmInfoManager.Instance.GetFarmLandLevel(1) == 2);
        Assert.Equal("Resist critical +0.2%", TextAt(FarmLevelUpUIDialog.Instance!, "Ignore_crit/Text_attribute"));
        AssertSameShare();
        Tap(FarmLevelUpUIDialog.Instance!, "button_close");
        // The other half: 30 and 30 make the 60 seconds of the wood bed, and its 15 wood arrive.
        Pass(30);
        Assert.Equal(["15"], Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award"));
        DismissAward();

        ClaimTask();
        AwaitLesson(GuideType.Guide_FarmSprite);
        ClaimTask();
        Game.Follow(1501, 1502, 1503, 1504);
        Game.AssertLessonOver();
        AwaitLesson(GuideType.Guide_FarmNeighbor);
        ClaimTask();
        Game.Follow(1801, 1802, 1803);
        // The last step of this lesson is followed only after the requests under way are answered.
        Game.WaitForAnswers();
        Game.Follow(1804);
        Game.WaitFor<FarmMainNeigborUIDialog>();
        ClaimTask();
    }

    /// <summary>
    /// Both beds ripen while the player is elsewhere. He gets a toast and red dots, and on his
    /// return a single dialog with both harvests.
    /// </summary>
    [Fact]
    public void Away_he_hears_of_the_end_and_finds_one_award_with_everything()
    {
        Settle();
        Enter();
        Send(Farm, WOOD_BED);
        Send(Farm, CHEST_BED);
        Game.Tap(Farm, "Button_back");
        // Checked right after the tap: the farm is still shown on its way out, but its button no
        // longer takes a touch.
        Assert.Equal((true, false), (Farm.IsShow(), UiTouch.Reaches(Find(Farm, "Button_back").GameObject)));
        Rest(1);
        Assert.Equal(("", false), (Top, IsFarmTune));

        Wire.Lose(ServerApi.SERVER_API_GET_NEAREST_COLLECT); // asked again, it answers
        // Long enough for the slower of the two beds.
        Time.Advance(120);
        Game.Until(() => Game.Toast == "Your sprites have finished picking.", 90);
        Rest(1);
        Assert.True(IsLit(Scene, "MainToggle_home/Image_red_dot") && IsLit(Scene, "farm_Entry/Image_red_dot"));
        Enter();
        Assert.Equal(["15", "20"], Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award"));
        // The award lies on top, while the leaves of the harvested bed already play behind it.
        Assert.Equal((nameof(CommonAwardItemUIDialog), true, 94), (Top, IsOn(Farm, "FarmLand_1/fx_UI_Farmleaf"), Mine.Power));
    }

    [Fact]
    public void A_sprite_is_there_even_if_the_answer_was_lost()
    {
        Start(0.2);
        Game.OnServer(x =>
        {
            // Enough nectar for the hire, so that a missing sprite could not be blamed on the
            // price.
            x.GiveSilently([new(ThingType.FARM_RESOURCE, (int)FarmResourceType.FARM_RESOURCE_NECTAR, 999)]);
            return true;
        });
        Enter();
        Tap(Farm, "Menu_sprite/Button_icon");
        var sprites = Game.WaitFor<FarmSpriteUIDialog>();
        var before = FarmManager.Instance.Total_Sprites;
        TapInVain(ServerApi.SERVER_API_RECURIT_ELF, sprites, "Button_hire");
        // Exactly one more: a hire carried out twice would leave the count too high.
        Game.Until(() => FarmManager.Instance.Total_Sprites == before + 1);
    }

    /// <summary>
    /// Goes through sowing, picking, upgrading a bed and picking at a neighbour's, with the answer
    /// lost at each. The client has to show the server's outcome without a second tap.
    /// </summary>
    [Fact]
    public void What_a_lost_answer_has_done_to_a_bed_shows_and_is_paid_once()
    {
        Start(7);
        Game.OnServer(x =>
        {
            // Stocks large enough for the paid steps below.
            x.GiveSilently([new(ThingType.FARM_RESOURCE, (int)FarmResourceType.FARM_RESOURCE_MANURE, 9999), Thing.Of(MoneyType.Diamond, 9999)]);
            return true;
        });
        Enter();
        var diamonds = Money(MoneyType.Diamond);
        Tap(Farm, "Menu_seed/Button_icon");
        TapInVain(ServerApi.SERVER_API_REFRESH_CROP, FarmSowUIDialog.Instance!, "Button_diamond");
        Game.Until(() => IsOn(Farm, "fx_UI_FarmFresh"));
        // 50 is the price of the first refresh that day; a second one would have cost more and
        // raised the count to 2.
        Assert.Equal((diamonds - 50, 1), (Money(MoneyType.Diamond), Mine.Super_Refresh_Times));

        Tap(Farm, "FarmLand_1/Button_click");
        TapInVain(ServerApi.SERVER_API_COLLECT_CROP, Harvest, "Button_crop");
        Game.Until(() => IsOn(Farm, "FarmLand_1/FarmSprite_left") && Mine.Working_Sprites == 1);

        Tap(Farm, "Menu_upgrade/Button_icon");
        var level = Mine.GetFarmLandLevel(1);
        TapInVain(ServerApi.SERVER_API_UPGRADE_FARM_LAND, FarmLevelUpUIDialog.Instance!, "Ignore_crit/Button_level_up");
        Game.Until(() => TextAt(FarmLevelUpUIDialog.Instance!, "Ignore_crit/text_level") == $"Lv{level + 1}");

        Tap(FarmLevelUpUIDialog.Instance!, "button_close");
        Tap(Farm, "Menu_visit/Button_icon");
        Tap(Game.WaitFor<FarmNeighborVisitUIDialog>(), "NeighborItem-0/Button_visit");
        // Takes the first bed of the neighbour where his own sprites are not at work; if they were
        // on all six, First would throw.
        var bed = Enumerable.Range(1, 6).First(x => !IsOn(Visited, $"FarmLand_{x}/FarmSprite_left"));
        Tap(Visited, $"FarmLand_{bed}/Button_click");
        TapInVain(ServerApi.SERVER_API_COLLECT_CROP, Harvest, "Button_crop");
        // A visitor's sprites stand on the right, the owner's on the left. The 2 counts the sprite
        // still busy at home as well.
        Game.Until(() => IsOn(Visited, $"FarmLand_{bed}/FarmSprite_right") && Mine.Working_Sprites == 2);
    }

    [Fact]
    public void A_second_harvest_waits_for_the_first_award_and_a_lost_claim_pays_once()
    {
        Settle();
        Enter();
        Send(Farm, WOOD_BED);
        Send(Farm, CHEST_BED);
        Pass(60);
        Game.WaitFor<CommonAwardItemUIDialog>();
        // Set once the first award is up, so that it hits the claim for the second bed.
        Wire.Lose(CLAIM);
        Pass(60);
        Game.Until(() => Mine.Power == 94);
        Rest(3);
        // The second harvest has been booked by now, yet the open award must keep its own 15 and
        // not be replaced or added to.
        Assert.Equal(["15"], Counts(CommonAwardItemUIDialog.Instance!, "Panel_award"));
        DismissAward();
        Assert.Equal(["20"], Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award"));
        DismissAward();
        Tap(Farm, "Button_back");
        Enter();
        // Wood paid twice would stand at 105. The limit on claims keeps the client from asking
        // over and over after the loss.
        Assert.Equal((nameof(FarmMainUIDialog), true, "2", 90), (Top, Asked(CLAIM) <= 4, TextAt(Farm, "Text_idle_sprite"), Wood));
    }

    /// <summary>
    /// Owner and visitor contend for the chest bed, and the players change four times. Each start
    /// shows the bed from the other side, and both must read the same clock.
    /// </summary>
    [Fact]
    public void Two_players_pull_at_one_bed_see_the_same_times_and_one_is_paid()
    {
        Settle();
        Enter();
        // Read while the owner is signed in; after the next Settle these calls would speak of the
        // visitor.
        var (owner, chests) = (User.Instance.Name, Money(MoneyType.Box));
        Send(Farm, CHEST_BED);

        Settle("visitor");
        Time.Advance(30);
        Enter();
        Tap(Farm, "Menu_visit/Button_icon");
        Assert.Equal(owner, TextAt(Game.WaitFor<FarmNeighborVisitUIDialog>(), "NeighborItem-0/Text_name"));
        Tap(FarmNeighborVisitUIDialog.Instance!, "NeighborItem-0/Button_visit");
        // 30 of the owner's 120 seconds are gone, hence 01:30 left.
        Assert.Equal((1, "01:30", true), (Game.Dialogs.GetPopCount(), TextAt(Visited, "FarmLand_2/FarmSprite_left/Text_time"), IsFarmTune));
        Tap(Visited, "FarmLand_2/Button_click");
        Assert.Equal(("03:00", true), (TextAt(Harvest, "text_need_time"), IsOn(Harvest, "image_belong_to_self")));
        Tap(Harvest, "button_add");
        // With one sprite the bed would remain the owner's. The second one tips it to the visitor
        // and shortens the time from 03:00 to 02:00.
        Assert.Equal(("02:00", "2", true), (TextAt(Harvest, "text_need_time"), TextAt(Harvest, "text_sprite_count_enemy"), IsOn(Harvest, "image_belong_to_enemy")));
        Tap(Harvest, "Button_crop");
        // The time is shown on the side of whoever is winning, so it leaves the owner's sprite.
        Assert.Equal(("02:00", false), (TextAt(Visited, "FarmLand_2/FarmSprite_right/Text_time"), IsOn(Visited, "FarmLand_2/FarmSprite_left/Text_time")));
        Tap(Visited, "FarmLand_1/Button_click");
        Assert.Equal(Lang.Get("CanCollectOtherOnlyOneCrop"), TextAt(Harvest, "text_can_not_collect"));

        Time.Advance(20);
        Start();
        Enter();
        // 20 seconds after the visitor's 02:00, read on the owner's own farm.
        Assert.Equal("01:40", TextAt(Farm, "FarmLand_2/FarmSprite_right/Text_time"));
        // The owner answers with the sprites he has left and wins the bed back, so the clock
        // returns to his side.
        Send(Farm, CHEST_BED, "button_max");
        Assert.Equal("03:00", TextAt(Farm, "FarmLand_2/FarmSprite_left/Text_time"));

        Start(device: "visitor");
        Enter();
        Tap(Farm, "Menu_sprite/Button_icon");
        var sprites = Game.WaitFor<FarmSpriteUIDialog>();
        Assert.Equal((owner, "00:03:00"), (TextAt(sprites, "Group_Content/Txt_playername"), TextAt(sprites, "Group_Content/Txt_Time_Left")));
        Tap(sprites, "Group_Content/button_Cancel");
        // The count noted for the owner serves for the visitor too, as both accounts were settled
        // alike: he goes home with nothing.
        Assert.Equal((true, "At rest: 2", chests), (IsOn(sprites, "obj_leasure_area"), TextAt(sprites, "Txt_Idle"), Money(MoneyType.Box)));

        // The clock said 03:00 while both sides were pulling. With the visitor's sprites
        // withdrawn, 45 seconds are enough.
        Time.Advance(45);
        Start();
        Enter();
        DismissAward();
        Assert.Equal((chests + 20, nameof(FarmMainUIDialog)), (Money(MoneyType.Box), Top));
    }

    [Fact]
    public void A_visitor_is_paid_on_the_spot_and_the_diary_leads_to_his_farm()
    {
        // Looks like markup and like a placeholder at once. The diary and the neighbours' list
        // must print it letter by letter.
        const string NAME = "<b>{count}";
        Settle();
        var owner = User.Instance.Uid;
        Settle("visitor");
        GameService.ServerPost(ServerApi.SERVER_API_USER_CHANGE_NAME, new() { ["name"] = NAME });
        Enter();
        // The farm is headed with the name handed in here, whatever the owner is called on the
        // server.
        FarmNeighborManager.Instance.VisitNeighbor(owner, "Robin");
        Send(Game.WaitFor<FarmMainNeigborUIDialog>(), WOOD_BED);
        Assert.Equal("Robin's farm", TextAt(Visited, "Text_owner"));
        Pass(60);
        DismissAward();
        Send(Visited, CHEST_BED);
        Tap(Visited, "Menu_home/Button_icon");
        // The wood was paid while he was still at the neighbour's. The second sprite is on its
        // way, so one is idle, and the visited farm has closed behind him.
        Assert.Equal((nameof(FarmMainUIDialog), 1, 90, "1"), (Top, Game.Dialogs.GetPopCount(), Wood, TextAt(Farm, "Text_idle_sprite")));
        Pass(120);
        Assert.Equal(["20"], Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award"));
        Assert.Equal("2", TextAt(Farm, "Text_idle_sprite"));

        // Back to the owner, who reads in his diary what was taken.
        Start();
        Enter();
        Tap(Farm, "Menu_log/Button_icon");
        var line = Find(Game.WaitFor<FarmLogUIDialog>(), "Text_lose").Get<Label>()!;
        Assert.Equal(($"{NAME} picked your crop (level 2): 20 × Chest", false), (line.Text, line.Markup));
        Tap(FarmLogUIDialog.Instance!, "Button_go");
        Assert.Equal((nameof(FarmMainNeigborUIDialog), 1), (Top, Game.Dialogs.GetPopCount()));
        Tap(Visited, "Menu_visit/Button_icon");
        var list = Game.WaitFor<FarmNeighborVisitUIDialog>();
        Tap(list, "Button_refresh");
        var view = Find(list, "ScrollView_main").Get<ScrollView>()!;
        // The refresh starts a wait of five minutes, and the list is longer than its window, so it
        // can be scrolled.
        Assert.Equal((NAME, "00:05:00", true), (TextAt(list, "EvilItem-0/Text_evil"), TextAt(list, "Text_refresh_time"), view.Content.Height > view.RectTransform.Height));
    }

    [Fact]
    public void Who_has_closed_the_neighbours_list_before_the_answer_stays_on_his_farm()
    {
        Start(7);
        Enter();
        Tap(Farm, "Menu_visit/Button_icon");
        var slow = new TaskCompletionSource();
        Wire.Hold(ServerApi.SERVER_API_VISIT_OTHER_FARM, slow.Task);
        // Tapped straight on the screen, since the answer to this visit cannot come before the
        // gate is opened.
        Game.Screen.Tap(Find(Game.WaitFor<FarmNeighborVisitUIDialog>(), "NeighborItem-0/Button_visit").GameObject);
        Game.Screen.Press(Key.Escape);
        // Lets the Escape take effect before the answer is released; the other order would test an
        // ordinary visit.
        Game.Screen.Step();
        slow.SetResult();
        Rest(1);
        // The late answer must neither open the neighbour's farm nor leave him noted as the one
        // being visited.
        Assert.Equal((nameof(FarmMainUIDialog), ""), (Top, FarmNeighborManager.Instance.Visit_Neighbor.Uid));
    }

    [Fact]
    public void Who_asks_for_help_before_he_is_home_stays_with_his_neighbour()
    {
        Start(7);
        Enter();
        Tap(Farm, "Menu_visit/Button_icon");
        Tap(Game.WaitFor<FarmNeighborVisitUIDialog>(), "NeighborItem-0/Button_visit");
        Time.Advance(3600);
        Rest(1);
        var slow = new TaskCompletionSource();
        // Holds the pull of the own farm, so that the way home is still unfinished when help is
        // asked for.
        Wire.Hold(PULL, slow.Task);
        Game.Screen.Tap(Find(Game.WaitFor<FarmMainNeigborUIDialog>(), "Menu_home/Button_icon").GameObject);
        Game.Screen.Tap(Find(Visited, "Button_help").GameObject);
        slow.SetResult();
        Rest(1);
        // Closes what the help button opened; underneath, the neighbour's farm must still be
        // there.
        Game.Screen.Press(Key.Escape);
        Rest(1);
        Assert.Equal(nameof(FarmMainNeigborUIDialog), Top);
    }

    [Fact]
    public void Home_leaves_the_neighbour_behind_and_an_open_farm_shows_who_comes_and_what_grows()
    {
        Settle();
        var neighbour = User.Instance.Uid;
        Settle("visitor");
        Enter();
        FarmNeighborManager.Instance.VisitNeighbor(neighbour, "Robin");
        Tap(Game.WaitFor<FarmMainNeigborUIDialog>(), "Menu_home/Button_icon");
        // One dialog and one pull: the neighbour's window is closed, and going home did not ask
        // for the farm again.
        Assert.Equal((nameof(FarmMainUIDialog), 1, 1), (Top, Game.Dialogs.GetPopCount(), Asked(PULL)));

        Game.OnServer(player =>
        {
            // A raid made by hand and pushed to the open farm, so no second player has to sign in.
            // The visitor's side is filled in and the owner's sprites are left out.
            var raid = new MsgUserFarmCropCollect { owner_uid = player.Uid, farm_land_index = CHEST_BED, enemy_uid = neighbour, enemy_name = "Robin" };
            (raid.enemy_elf_count, raid.enemy_check_time, raid.enemy_finish_time) = (1, TimeUtil.Now, TimeUtil.Now + 5000);
            player.Sync(new MsgUserFarmCropAndCollect { crop_collect = raid });
            return 0;
        });
        Game.Until(() => IsOn(Farm, "FarmLand_2/FarmSprite_right/Text_time"), what: "The visitor");
        Assert.Equal("Robin", TextAt(Farm, "FarmLand_2/FarmSprite_right/Text_name"));

        Send(Farm, WOOD_BED);
        Pass(60);
        DismissAward();
        // A harvested bed stays empty until the next crop falls due.
        Assert.False(IsOn(Farm, "FarmLand_1/Panel_crop"));
        Time.Advance(GameConst.FARM_AUTO_REFRESH_DURATION);
        // Here the new crop depends on a tick of the server, so moving the clock alone is not
        // enough.
        AwaitWake(() => IsOn(Farm, "FarmLand_1/Panel_crop"), "The next crop");
    }

    [Fact]
    public void Links_open_their_window_only_over_the_farm_and_a_purchase_shows_once()
    {
        Settle();
        // The first link fails with the lost pull. No shop may open then, since there is no farm
        // for it to stand on.
        Wire.Lose(PULL);
        UINavigationManager.Instance.Navigation(41, true);
        Rest(2);
        Assert.Equal("", Top);
        UINavigationManager.Instance.Navigation(41, true);
        Tap(Game.WaitFor<FarmShopUIDialog>(), "Button_Buy");
        Game.Pay();
        DismissAward();
        // Two dialogs, the farm and the shop above it. DismissAward has closed the one award, and
        // a second would now lie on top.
        Assert.Equal((nameof(FarmShopUIDialog), 2, 225, true), (Top, Game.Dialogs.GetPopCount(), Wood, IsOn(FarmShopUIDialog.Instance!, "Text_bought")));
    }

    [Fact]
    public void A_grown_farmer_sows_and_hurries_his_farm()
    {
        Start(grown: 7);
        AssertSameShare();
        Enter();
        // The price climbs by 10 with each refresh, from 50 to 100, and stays there: the last two
        // both cost 100.
        foreach (var price in new[] { 50, 60, 70, 80, 90, 100, 100 })
        {
            Tap(Farm, "Menu_seed/Button_icon");
            var diamonds = Money(MoneyType.Diamond);
            Assert.Equal($"{price}", TextAt(FarmSowUIDialog.Instance!, "text_diamond_amount"));
            Tap(FarmSowUIDialog.Instance!, "Button_diamond");
            // The payment must be through before the next round, which reads the balance and the
            // new price.
            Game.Until(() => Money(MoneyType.Diamond) == diamonds - price);
        }
        Tap(Farm, "Menu_upgrade/Button_icon");
        Tap(FarmLevelUpUIDialog.Instance!, "Button_farm_level_up");
        // Both are noted first, because the confirmation spends the clocks and shortens the time.
        var (left, clocks) = (Mine.GetUpgradeLeftTime(), (int)Money(MoneyType.Accelerated));
        Tap(FarmLevelUpUIDialog.Instance!, "Button_Speed");
        Tap(FarmUpgradeAccelerateUIDialog.Instance!, "Button_use_accelerate");
        Tap(CommonAccelerateUIDialog.Instance!, "Button_confirm");
        // The dialog offers the whole stock, and each clock takes off 300 seconds: two would take
        // 600.
        Assert.Equal((nameof(FarmLevelUpUIDialog), left - 300 * clocks), (Top, Mine.GetUpgradeLeftTime()));

        left = Mine.GetUpgradeLeftTime();
        Tap(FarmLevelUpUIDialog.Instance!, "Button_Speed");
        Tap(FarmUpgradeAccelerateUIDialog.Instance!, "Button_Guild_Accelerate");
        Assert.False(Find(FarmUpgradeAccelerateUIDialog.Instance!, "Button_Guild_Accelerate").Get<Button>()!.Interactable);
        Tap(FarmUpgradeAccelerateUIDialog.Instance!, "Button_advertisement");
        // The advertisement takes a while to run, hence the limit of 60; the clock of the farm
        // does not move meanwhile.
        Game.Until(() => Mine.GetUpgradeLeftTime() == left - GameConst.ADVERTISE_ACCELERATE_TIME, 60);
        left = Mine.GetUpgradeLeftTime();
        Time.Advance(1200);
        // The 1200 seconds pass anyway; what is left must have shrunk by at least one helper's
        // share more.
        AwaitWake(() => Mine.GetUpgradeLeftTime() <= left - 1200 - GameConst.GUILD_HELP_ACCELERATE_REDUCE_TIME, "The guild's help");
    }

    [Fact]
    public void The_harvest_window_for_the_own_farm_alone_works_on_the_same_layout()
    {
        Settle();
        Enter();
        var layout = PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath("Farm/FarmCropHarvestUIDialog"), Game.Layer(LayerType.HIDE))!;
        // Puts the other window class on the common layout, so a renamed element there would break
        // this class as well.
        var window = layout.AddComponentIfNeeded<FarmCropHarvestUIDialog1>();
        Game.Dialogs.AddPopUp(window, new FarmHarvestParam(CHEST_BED, Mine));
        // The taps happen one after another while the texts are compared: two sprites need 01:00,
        // none gives dashes, one needs 02:00. The last choice, one sprite, is what the crop button
        // then sends.
        Assert.Equal(["01:00", "--:--:--", "02:00"], new[] { "button_max", "button_clear", "button_add" }.Select(x =>
        {
            Tap(window, x);
            return TextAt(window, "text_need_time");
        }));
        Tap(window, "Button_crop");
        // Opened a second time on the same bed, now with a sprite at work, so the window counts
        // down instead of planning.
        Game.Dialogs.AddPopUp(window, new FarmHarvestParam(CHEST_BED, Mine));
        Pass(20);
        Assert.Equal("01:40", TextAt(window, "text_need_time"));
        // 20 and 100 make the full 120 seconds; with the harvest in, the window closes by itself.
        Pass(100);
        Assert.False(Game.Dialogs.IsShow(typeof(FarmCropHarvestUIDialog1)));
    }
}
