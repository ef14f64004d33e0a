/*
 * Plays the goddess screen and the chapters of her tale in a headless game, from the first fight
 * to a hero who has finished everything. A test begins with Open, which signs in a hero of a given
 * level, gives him things and taps through to her screen, or with At when it needs another way in.
 * Tap and CloseAward then walk from dialog to dialog, each waiting for the next one, because
 * results come over the wire. The clock lets an unsealing finish at once, and the wire loses
 * answers and counts requests, which shows whether a refusal came from the client or the server.
 */
using System;
using Corvel;
using Engine;
using Engine.Headless;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The goddess and her tale, from the first chapter to the last star.</summary>
public sealed class Goddess : IDisposable
{
    readonly ManualTime _time = new();
    readonly Wire _wire = new();
    /// <summary>
    /// Null until At has run, so Open or At has to come first in a test.
    /// </summary>
    Game _game = null!;

    static GoddessManager Her => GoddessManager.Instance;
    static GoddessChapterManager Tale => GoddessChapterManager.Instance;
    static GoddessUIDialog Hollow => GoddessUIDialog.Instance!;
    static long Stones => UserMoneyManager.Instance.GetMoney(MoneyType.GoddessFlyStone);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Needs the parents to be active too, so an element inside a hidden panel counts as off.
    /// </summary>
    static bool IsOn(Component screen, string name) => Game.Element(screen, name).GameObject.ActiveInTree;

    /// <summary>
    /// The age that belongs to the level, plus 0.001 of a day, about 86 seconds, puts the hero just
    /// past the threshold and not on its edge.
    /// </summary>
    Game At(int level) => _game = new(time: _time, grown: Age.Of(level).Days + 0.001, answering: _wire.Carry);

    /// <summary>
    /// Things given must include stones: a change in their number is the sign that the gift has
    /// reached the client, and without it the wait fails. With no things there is nothing to wait
    /// for.
    /// </summary>
    void Open(int level, string things = "")
    {
        At(level).Enter();
        _game.Until(() => NotifyService.Instance.IsSignedIn && Her.IsReady() && Tale.IsReady());
        var before = Stones;
        _game.OnServer(player =>
        {
            player.GiveSilently(things);
            return 0;
        });
        if (things != "") _game.Until(() => Stones != before);
        Tap<GoddessUIDialog>(MainUIScene.Instance!, "PageFunction_goddess");
    }

    /// <summary>
    /// Returns the dialog that the tap opened, so calls can be nested. The inner call is an
    /// argument and therefore runs first: its dialog is open before the outer tap looks for a
    /// button on it.
    /// </summary>
    T Tap<T>(Component screen, string name) where T : UITemplate
    {
        _game.Tap(screen, name);
        return _game.WaitFor<T>();
    }

    /// <summary>
    /// Lets the award play before tapping beside it, then waits for its end and for open answers,
    /// so that balances read afterwards are up to date.
    /// </summary>
    void CloseAward()
    {
        var award = _game.WaitFor<CommonAwardItemUIDialog>();
        _game.Screen.Run(2);
        _game.TapDark();
        _game.Until(() => !award.IsShow());
        _game.WaitForAnswers();
    }

    /// <summary>From the tale's page back to it.</summary>
    void WinChapter(GoddessChapterUIDialog page)
    {
        // Fights until the chapter's reward can be claimed. A lost fight just leads to another
        // round, and the loop itself sets no limit to them.
        while (!Tale.IfCanGetChapterReward())
        {
            Tap<FightUIDialog>(Tap<GoddessChallengeUIDialog>(page, "Button_StartFight"), "Button_challenge");
            _game.WaitFor<FightResultUIDialog>(200).CloseDialog();
            _game.Screen.Run(1);
            _game.WaitForAnswers();
            if (UITemplate.Standing<NewbieGiftUIDialog>() is { } gift && gift.IsShow()) gift.CloseDialog(); // it comes after a defeat
            // The page is paused while something covers it, and the next tap needs it on top
            // again.
            _game.Until(() => !page.IsPause());
        }
    }

    /// <summary>
    /// The server's power is compared with one worked out here from the client's properties, so a
    /// bonus that only one side applied shows up.
    /// </summary>
    void AssertSameHero() => Assert.Equal(_game.OnServer(Strength.Of).Fight_Power, FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!));

    [Fact]
    public void The_first_chapter_loosens_the_first_chain_and_its_skill_joins_the_hero()
    {
        Open(50);
        var chain = Tap<GoddessUnsealUIDialog>(Hollow, "Button_Unseal");
        _game.Tap(chain, "Btn_Unseal");
        // The refusal comes from the client: the toast is there, but no request went out.
        Assert.Equal(("Finish chapter 1 of her tale first.", 0), (Game.Toast, _wire.Asked(ServerApi.SERVER_API_GODDESS_UNSEAL)));
        chain.CloseDialog();

        var page = Tap<GoddessChapterUIDialog>(Hollow, "Button_Goddess_Chapter");
        _game.Tap(page, "Button_Claim");
        CloseAward();
        // Claiming the first task pays one stone and marks its row as rewarded.
        Assert.Equal((1L, true), (Stones, IsOn(Game.Element(page, "Content_list"), "Text_rewarded")));
        WinChapter(page);
        _game.Tap(page, "Button_AllClaim");
        CloseAward();
        _game.Until(() => Game.TextOf(page, "text_chaptername").StartsWith("Chapter 2", StringComparison.Ordinal));
        _game.Tap(page, "Button_StartFight");
        Assert.Equal("Finish all tasks of this chapter first.", Game.Toast);
        _game.Tap(page, "btn_close");

        Assert.True(IsOn(Hollow, "RedDot_Unseal"));
        _game.Tap(Tap<GoddessUnsealUIDialog>(Hollow, "Button_Unseal"), "Btn_Unseal");
        _game.Until(() => IsOn(Hollow, "chain_glow"));
        Assert.Equal((true, false, 0L), (IsOn(Hollow, "Obj_Unsealing"), IsOn(Hollow, "Button_Unseal"), Stones));
        // The chain falls only after its time is up, and the clock skips that wait.
        _time.Advance(62);
        _game.Until(() => !IsOn(Hollow, "chain_1"));
        Assert.Equal((false, true, true, false), (IsOn(Hollow, "lock_1"), IsOn(Hollow, "lock_2"), IsOn(Hollow, "chain_2"), IsOn(Hollow, "chain_glow")));
        // The first skill is worn without any tap, and the effect that announces it has already
        // been shown.
        Assert.Equal((1, false, true), (Her.Current_Use_Skill, Her.Show_Unseal_Effect, IsOn(Hollow, "ige_useflag")));
    }

    [Fact]
    public void Stars_lead_to_an_awakening_and_the_hero_grows_with_each()
    {
        Open(57, "1#20#500|1#21#100");
        var power = User.Instance.Fight_Power_String;
        var star = Tap<GoddessActiveUIDialog>(Hollow, "Button_ActivePower");
        // The pattern keeps the number of stars before the tap in lit. With 3 lit, the dialog must
        // first name a star that ends in "3", then the tap has to bring GodPower above 3. The loop
        // ends at 5, where the awakening is due.
        while (Her.GodPower is < 5 and var lit)
        {
            _game.Until(() => Game.TextOf(Game.Element(star, "obj_currentstar"), "txt_name").EndsWith($"{lit}", StringComparison.Ordinal));
            _game.Tap(star, "Btn_Active");
            _game.Until(() => Her.GodPower > lit);
            // Checked after each star, so a failure points to the step at which client and server
            // parted.
            AssertSameHero();
        }
        _game.Until(() => !star.IsShow());
        _game.Tap(Tap<GoddessWakeUIDialog>(Hollow, "Button_Wake"), "btn_wake");
        CloseAward();
        Assert.Equal(("Young goddess", true), (Game.TextOf(Hollow, "txt_godhood"), IsOn(Hollow, "Button_ActivePower")));
        Assert.NotEqual(power, User.Instance.Fight_Power_String);
        AssertSameHero();
        _game.Screen.Run(6);
        // Only her own screen may be left, even after some time has passed for late dialogs to
        // appear.
        Assert.Equal(1, Game.Dialogs.GetPopCount());
    }

    [Fact]
    public void A_chest_that_opens_while_her_next_star_is_being_closed_does_not_open_it_again()
    {
        Open(57);
        Tap<GoddessActiveUIDialog>(Hollow, "Button_ActivePower").CloseDialog();
        // The event arrives right after the close was asked for, while the dialog may still be on
        // its way out. It must not bring the star dialog back above her screen.
        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_GET_NEW);
        _game.Screen.Run(1);
        Assert.Equal(nameof(GoddessUIDialog), Game.Dialogs.GetTopPopDialogName());
    }

    [Fact]
    public void A_skill_is_worn_raised_as_far_as_her_rank_allows_and_taken_off()
    {
        Open(57, "1#20#1|1#21#100");
        _game.Tap(Tap<GoddessSkillUIDialog>(Hollow, "skill_3"), "btn_use");
        _game.Until(() => Her.Current_Use_Skill == 3);
        var raising = Tap<GoddessSkillLevelupUIDialog>(Tap<GoddessSkillUIDialog>(Hollow, "skill_3"), "btn_levelup");
        _game.Tap(raising, "btn_Levelup");
        // The changed condition shows that the first raise was answered. Only then does the second
        // tap meet the limit of her rank.
        _game.Until(() => Game.TextOf(raising, "txt_condition") == "Needs Demigoddess, star 3");
        _game.Tap(raising, "btn_Levelup");
        // The count stays at 1, so the second raise was refused without asking the server.
        Assert.Equal(("Raise the goddess to Demigoddess, star 3 first.", 1), (Game.Toast, _wire.Asked(ServerApi.SERVER_API_GODDESS_SKILL_UPGRADE)));
        _game.Tap(raising, "btn_close");
        Assert.Equal("Lv.2", Game.TextOf(Game.Element(Hollow, "skill_3"), "txt_level"));
        var skill = Tap<GoddessSkillUIDialog>(Hollow, "skill_3");
        _game.Tap(skill, "btn_unwear");
        _game.Until(() => IsOn(skill, "btn_use"));
        Assert.Equal(0, Her.Current_Use_Skill);
    }

    [Fact]
    public void Lost_answers_pay_nothing_twice_and_leave_no_dead_button()
    {
        Open(50);
        _game.Expect("api/goddess");
        var page = Tap<GoddessChapterUIDialog>(Hollow, "Button_Goddess_Chapter");
        var challenge = Tap<GoddessChallengeUIDialog>(page, "Button_StartFight");
        // The answer to each fight is lost, yet the dialog has to take the next tap until the tale
        // moves on. The limit of 20 keeps a dead button from looping for ever.
        for (var tries = 0; challenge.IsShow() && tries < 20; tries++)
        {
            _wire.Lose(ServerApi.SERVER_API_GODDESS_CHAPTER_FIGHT);
            _game.Tap(challenge, "Button_challenge");
            _game.WaitForAnswers();
            _game.Screen.Run(3);
        }
        _wire.Lose(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_ALL_REWARD);
        _game.Tap(page, "Button_AllClaim");
        CloseAward();
        _game.Until(() => Game.TextOf(page, "text_chaptername").StartsWith("Chapter 2", StringComparison.Ordinal));
        _game.Tap(page, "btn_close");

        var chain = Tap<GoddessUnsealUIDialog>(Hollow, "Button_Unseal");
        _wire.Lose(ServerApi.SERVER_API_GODDESS_UNSEAL);
        _game.Tap(chain, "Btn_Unseal");
        _game.Until(() => IsOn(Hollow, "Obj_Unsealing") && Game.Dialogs.GetTopPopDialogName() == nameof(GoddessUIDialog));
        // The reward's answer and the unsealing's answer were both lost. A second payment or a
        // missing charge would leave a balance other than 0.
        Assert.Equal(0, Stones);
        _wire.Lose(ServerApi.SERVER_API_GODDESS_PULL_DATA);
        _time.Advance(62);
        // The pull after the unsealing is lost as well, so the screen has to ask again by itself,
        // which is why this wait is longer.
        _game.Until(() => !IsOn(Hollow, "chain_1") && IsOn(Hollow, "Button_Unseal"), 60);
    }

    [Fact]
    public void Without_stones_the_ways_to_get_them_open_and_nothing_is_asked()
    {
        Open(57);
        _game.OnServer(player =>
        {
            // Spends exactly what the player holds, so the balance ends at 0 whatever he started
            // with.
            player.Spend(MoneyType.GoddessFlyStone, player.Money(MoneyType.GoddessFlyStone));
            return 0;
        });
        _game.Until(() => Stones == 0);
        Tap<CommonItemGetWayUIDialog>(Tap<GoddessActiveUIDialog>(Hollow, "Button_ActivePower"), "Btn_Active");
        Assert.Equal(0, _wire.Asked(ServerApi.SERVER_API_GODDESS_ACTIVE_GODPOWER));
    }

    /// <summary>
    /// Each screen is asked for while it already lies below the other, and it has to rise to the
    /// top.
    /// </summary>
    [Fact]
    public void Her_screen_and_her_tale_come_to_the_top_from_below_each_other()
    {
        Open(50);
        Tap<GoddessChapterUIDialog>(Hollow, "Button_Goddess_Chapter");
        Her.OpenUIDialog(true); // as the tile of a lost fight does
        _game.Until(() => Game.Dialogs.GetTopPopDialogName() == nameof(GoddessUIDialog));
        _game.Tap(Hollow, "Button_Goddess_Chapter");
        _game.Until(() => Game.Dialogs.GetTopPopDialogName() == nameof(GoddessChapterUIDialog));
        // Opening the page a second time must not add its rows again.
        Assert.Equal(4, Game.Element(GoddessChapterUIDialog.Instance!, "Content_list").ChildCount);
    }

    [Fact]
    public void Odd_answers_are_read_as_far_as_they_make_sense()
    {
        Open(250);
        // At this level the tale is finished: its buttons are gone and the complete panel stands
        // in their place.
        Assert.Equal((false, false, true), (IsOn(Hollow, "Button_Goddess_Chapter"), IsOn(MainUIScene.Instance!, "MainMenu_goddess_chapter"), IsOn(Hollow, "panel_complete")));
        // Entries that cannot be read are skipped and a later one replaces an earlier, so skill 3
        // goes from 1 to 2. The lone "5" unseals nothing, and a skill that is not unsealed still
        // reports level 1. The second message lacks the finish flag and must not clear the effect
        // that the first one set.
        Her._UnpackGoddessData(new MsgGoddess { god_skills_data = "3#1|x#4|5|3#2", is_unseal_finish = 1 });
        Her._UnpackGoddessData(new MsgGoddess { god_skills_data = "3#1|x#4|5|3#2" });
        Assert.Equal((2, false, 1, true), (Her.GetSkillLevel(3), Her.IfUnsealSkill(5), Her.GetSkillLevel(5), Her.Show_Unseal_Effect));
        // No records, or only readable ones, allow the fight. One unreadable record beside a good
        // one, as in "1#2#5#5|broken", forbids it.
        foreach (var (records, can_fight) in new[] { ("", true), ("1#2#5#5|2#3#1#1", true), ("1#2#5#5|broken", false), ("1#1#0#5|1#2#5#5", true) })
        {
            Tale._UnpackGoddessChapterData(new() { current_chapter = 20, chapter_state = 1, chapter_task_datas = records });
            Assert.Equal(can_fight, Tale.CanChapterFight());
        }
    }

    [Fact]
    public void The_lesson_leads_from_her_tile_into_the_first_fight()
    {
        // Starts one level short, so that the goddess opens during play and not at sign-in.
        At(49).EnterFor(GuideType.Guide_Goddess);
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send(_game.OnServer(player => LevelCost.UpTo(player, 50)));
        _game.WaitFor<CommonFunctionOpenUIDialog>();
        // Taps away whatever covers the screen until the lesson begins. IsGuiding is asked again
        // after the wait, because a lesson that has just started must not receive the stray tap.
        for (var i = 0; i < 8 && !GuideManager.Instance.IsGuiding; i++)
        {
            _game.Screen.Run(2);
            if (!GuideManager.Instance.IsGuiding && Game.Dialogs.IsAnyDialogDisplaying()) _game.TapDark();
        }
        _game.Follow(1201, 1202, 1203, 1204);
        _game.WaitFor<FightUIDialog>();
        _game.AssertLessonOver();
        Assert.True(Game.Element(MainUIScene.Instance!, "MainMenu_goddess_chapter").GameObject.Active);
    }
}
