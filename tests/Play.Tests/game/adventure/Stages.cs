/*
 * Checks what the adventure page and the challenge dialog show for heroes at different points of
 * the journey, from before the tab opens to after the last stage. Each test starts a game of a
 * given age, goes to the page by tabs or navigation, and compares labels, red dots and pictures
 * with the tables and managers. Several also count the requests sent, because a locked or finished
 * thing must answer with a message and leave the server alone.
 */
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The adventure page and the challenge dialog.</summary>
public sealed class Stages : Adventuring
{
    [Fact]
    public void The_tab_opens_with_its_announcement_and_leads_to_the_first_stage()
    {
        Start();
        Tap(Scene, "MainToggle_fb");
        Assert.Equal(("Opens at level 2.", false), (Game.Toast, Scene.IsShowPage(FunctionType.ADVENTURE)));
        // This much experience lifts him to the level named in the message, and the opening is
        // celebrated before the tab can be used.
        Gifts.Send($"{(int)ThingType.EXP}#0#20");
        Game.WaitFor<CommonFunctionOpenUIDialog>();
        Game.Celebrate();

        var stage = OpenStage();
        Assert.Equal(("Stage 1-1", "Grumpot", true), (Game.TextOf(stage, "text_adventure_title"), Game.TextOf(stage, "foe_name"), IsOn(stage, "weaker")));
        Assert.Equal(["10", "60"], Counts(stage, "panel_reward"));
        // The foe has to be really drawn below its root, which a check of its name would not show.
        Assert.Contains(Game.Screen.Drawn, x => x.Transform.IsBelow(Find(stage, "Avatar_root")));
        Tap(stage, "Button_afk_reward");
        Assert.Equal((Lang.Get("ADVENTURE_AFK_NOT_VALID"), nameof(AdventureChallengeUIDialog)), (Game.Toast, Top));
        // The prize is not earned yet, so the tap explains the item instead of asking the server
        // for it.
        Tap(stage, "ChatperReward0/Button_bg");
        Assert.Equal((true, 0), (CommonItemInfoUITpl.Instance!.IsShow(), Asked(ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET)));

        Tap(stage, "Button_detail");
        var sheet = Game.WaitFor<AdventureMonsterPropertyDetailUIDialog>();
        var foe = Server.StageMonsterRow.Get(101);
        // The table holds hundredths of a percent: a hit_back of 500 would read 5%.
        Assert.Equal((NumberText.Of(foe.hp), $"{foe.hit_back / 100}%"), (Game.TextOf(Find(sheet, "Property_hp"), "Text_value"), Game.TextOf(Find(sheet, "Property_hit_back"), "Text_value")));
        Tap(sheet, "Button_help");
        Assert.Equal(nameof(AdventureHelpInfoUIDialog), Top);
    }

    [Fact]
    public void A_card_that_is_closed_names_its_condition_and_opens_nothing()
    {
        // The age is in days, so this hero has played for a quarter of an hour.
        Start(grown: 1 / 96.0);
        Tap(Scene, "MainToggle_fb/Button_unselected");
        var condition = FuncUnlockManager.Instance.GetFunctionOpenCondition(FunctionType.SPACE_RIFT);
        Assert.Equal((true, condition), (IsOn(Page, "Space_Rift/panel_locked"), Game.TextOf(Find(Page, "Space_Rift"), "text_locked")));
        Tap(Page, "Space_Rift");
        // An empty Top means that no dialog has opened.
        Assert.Equal((condition, ""), (Game.Toast, Top));
        Assert.Equal(("2-8", true), (Game.TextOf(Find(Page, "Proving_Ground"), "text_now_chapter"), IsOn(Page, "place_3")));

        Tap(Scene, "MainToggle_hero/Button_unselected");
        // The standing figure is put away behind the adventure page and has to come back with the
        // hero tab.
        Assert.True(AvatarFieldManager.Standing!.Role_Base!.GameObject.ActiveInTree);
    }

    [Fact]
    public void The_page_lies_in_the_land_of_the_chapter()
    {
        Start(grown: 1 / 96.0);
        Tap(Scene, "MainToggle_fb/Button_unselected");
        // If two chapters shared a land, a page that failed to change its pictures could pass the
        // loop below.
        Assert.Distinct(AdventureChapterConfig.ConfigMap.Values.Select(x => x.land));
        foreach (var chapter in AdventureChapterConfig.ConfigMap.Values)
        {
            // Places the client on the first stage of the chapter without the server, chapter 2
            // being 201 for example. The short rest lets the page redraw.
            Adventure.Initialize(new() { msg_adventure = new() { cur_adventure = chapter.chapter_id * AdventureManager.ADVENTURE_UNIT + 1 } });
            Rest(0.1f);
            Assert.Equal(chapter.name, Game.TextOf(Page, "chapter"));
            foreach (var part in new[] { "view", "hill" }) Assert.EndsWith($"{part}/{chapter.land}", Find(Page, part).Get<Image>()!.Sprite?.Name ?? "");
        }
    }

    [Fact]
    public void A_chapter_prize_shows_on_tab_card_and_cells_and_is_paid_by_a_tap()
    {
        Start(grown: 1 / 96.0);
        var diamonds = Money(MoneyType.Diamond);
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Chapter_Reward, true);
        var stage = Game.WaitFor<AdventureChallengeUIDialog>();
        Rest(1);
        // The dots stand for the tab, the card and the cell, and one prize must light them
        // together.
        Assert.Equal([true, true, true], Dots());
        Assert.Equal("After Sunny Meadow", Game.TextOf(stage, "text_condition"));

        Wire.Lose(ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET); // it is paid all the same
        // The second cell is tapped while the dot is read on the first, so a tap on either one
        // collects the prize. Without an answer, the new condition and the dark dots show that the
        // client caught up by itself.
        Tap(stage, "ChatperReward1");
        Game.WaitFor<CommonAwardItemUIDialog>();
        Game.WaitForAnswers();
        Rest(1);
        Assert.Equal((diamonds + 18, "After Acorn Wood"), (Money(MoneyType.Diamond), Game.TextOf(stage, "text_condition")));
        Assert.Equal([false, false, false], Dots());

        bool[] Dots() => [IsLit(Scene, "MainToggle_fb/Image_red_dot"), IsLit(Page, "Proving_Ground/Image_red_dot"), IsLit(stage, "ChatperReward0/Image_red_dot")];
    }

    [Fact]
    public void After_the_last_stage_the_dialog_says_so_and_nothing_is_asked()
    {
        Start(grown: 240);
        var stage = OpenStage();
        Assert.Equal((false, true), (IsOn(stage, "Button_challenge"), IsOn(stage, "panel_all_passed")));
        // The button is hidden by now, so the fight is called directly to see that the manager
        // refuses it too. The count of 0 at the end confirms that no request went out.
        Adventure.AdventureFight();
        Assert.Equal(Lang.Get("ADVENTURE_ALL_PASSED"), Game.Toast);
        Tap(stage, "ChatperReward0");
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(1);
        // One tap has collected the prizes of all chapters: the panel is empty and nothing is left
        // to claim.
        Assert.Equal((0, false, 0), (Counts(stage, "panel_chapter_reward").Count, Adventure.CanGetAdventureChapterReward(), Asked(ServerApi.SERVER_API_ADVENTURE_FIGHT)));
    }
}
