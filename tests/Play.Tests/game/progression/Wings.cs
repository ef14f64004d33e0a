/*
 * Plays the wings' window and the chooser before a fight, from the unfolding at level 16 to the
 * gift that brings all pairs. The base class is told that it deals with wings and lends the steps,
 * such as Start, Reach, Give and Tap. Open brings the player to the window, and a test then
 * compares the button on offer, the pair that is worn and the money. Several tests lose an answer
 * on purpose, so that the server has acted while the client has yet to hear of it.
 */
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The wings, from the level at which they unfold.</summary>
public sealed class Wings() : Strengthening(PropertyAddSystem.Wing)
{
    const string LEVEL = ServerApi.SERVER_API_WINGS_LEVEL_UP;

    static UserWingsManager Mine => UserWingsManager.Instance;
    static WingsUIDialog Window => WingsUIDialog.Instance!;
    static string Worn => AvatarFieldManager.Res_Manager.Wings?.Name ?? "";

    /// <summary>
    /// Single throws unless exactly one of the five is on, so each use also checks that the window
    /// never offers two ways at once, or none.
    /// </summary>
    static string Offered => new[] { "button_level_up", "button_advance", "button_unlock", "button_change", "Text_AlreadyMax" }.Single(x => IsOn(Window, x));

    void Open()
    {
        Start();
        Reach(16);
        Tap(Scene, "PageFunction_wings/Button_function");
    }

    [Fact]
    public void They_unfold_at_level_16_and_the_lesson_spends_the_first_feathers()
    {
        Start();
        // The lesson is awaited before the level is reached, and nothing is worn until then.
        AwaitLesson(GuideType.Guide_Wing);
        Assert.Equal("", Worn);
        Reach(16);
        Assert.Contains("sprout", Worn);
        AssertSameShare();
        Game.Follow(301, 302);
        Game.AssertLessonOver();
        for (var i = 0; i < 3; i++) Tap(Window, "button_level_up");
        // The lesson has raised the wings once and the three taps do the rest: 1 + 4 = level 5.
        Assert.Equal(("Rank 1, level 5", 3), (Game.TextOf(Window, "text_wings_level"), Find(Window, "panel_particle").ChildCount));
        AssertSameShare();

        Tap(Window, "button_level_up");
        // The feathers are spent, so this tap leads to the ways of getting more. The requests stay
        // at 4, one from the lesson and three from the taps.
        Assert.Equal((nameof(CommonItemGetWayUIDialog), 4), (Top, Asked(LEVEL)));
    }

    [Fact]
    public void After_a_lost_answer_the_open_window_tells_the_truth()
    {
        Open();
        // Enough for the nine raises to level 10 and for the advance after them.
        Give("1#5#500|1#6#15");
        while (Mine.Level < 9) Tap(Window, "button_level_up");
        Wire.Lose(LEVEL);
        Tap(Window, "button_level_up");
        // Level 10 ends the rank, so the advance takes the place of the raise.
        Assert.Equal((10, "button_advance"), (Mine.Level, Offered));

        Wire.Lose(ServerApi.SERVER_API_WINGS_STAGE_UP);
        Tap(Window, "button_advance");
        Assert.Equal("Rank 2, level 1", Game.TextOf(Window, "text_wings_level"));
        Wire.Lose(ServerApi.SERVER_API_WINGS_BUY);
        Give("1#2#200");
        Tap(Window, "Wing_hit_back");
        Tap(Window, "button_unlock");
        Rest(1.5f);
        Assert.Equal("button_level_up", Offered);
        AssertSameShare();
    }

    [Fact]
    public void No_pair_costs_more_than_its_button_shows()
    {
        Open();
        Give("1#2#1000");
        // Both are noted before the purchase, as the price rises with each pair that is owned.
        var (diamonds, price) = (Money(MoneyType.Diamond), Mine.Next_Price);
        Wire.Lose(ServerApi.SERVER_API_WINGS_BUY);
        Wire.Lose(ServerApi.SERVER_API_WINGS_PULL_DATA, 3); // until he knows that he has this pair, the next one looks as cheap
        Tap(Window, "Wing_hit_back");
        Tap(Window, "button_unlock");
        Tap(Window, "Wing_crit");
        Rest(1);
        Tap(Window, "button_unlock");
        // The second purchase carries the old price and is refused. The server's own purse is
        // asked, since the client's may lag behind: just one price is gone.
        Assert.Equal((Lang.Get("PRICE_HAS_CHANGED"), diamonds - price), (Game.Toast, Game.OnServer(x => x.Money(MoneyType.Diamond))));
        Game.Until(() => Mine.GetUnlockedWingsList().Count == 2);
        Tap(Window, "Wing_crit");
        Assert.EndsWith($"/{Mine.Next_Price}", Game.TextOf(Find(Window, "material_cost"), "text_amount"));
    }

    [Fact]
    public void Bee_wings_are_bought_and_changed_back_before_a_fight()
    {
        Open();
        Give("1#2#200");
        Tap(Window, "Wing_hit_back");
        // Before the purchase the cost line shows what he has against the price of 200.
        Assert.Equal(("button_unlock", $"{NumberText.Of(Money(MoneyType.Diamond))}/200"), (Offered, Game.TextOf(Find(Window, "material_cost"), "text_amount")));
        Tap(Window, "button_unlock");
        Rest(1.5f);
        Assert.Equal(("button_level_up", true), (Offered, Worn.Contains("bee")));
        // He owns this pair from the start, so it can be changed to and has no price.
        Tap(Window, "Wing_suck_blood");
        Assert.Equal(("button_change", false), (Offered, IsOn(Window, "material_cost")));
        Tap(Window, "button_close");

        Tap(OpenStage(), "Button_switch_wings");
        var chooser = Game.WaitFor<WingsSwitchUIDialog>();
        // The chooser opens on the pair that is worn, for which there is nothing to change.
        Assert.Equal(("Bee wings", "+2%", false), (Game.TextOf(chooser, "text_wings_name"), Game.TextOf(chooser, "text_current"), IsOn(chooser, "button_change")));
        Tap(chooser, "Wing_suck_blood");
        Tap(chooser, "button_change");
        Assert.Equal((true, false), (Worn.Contains("sprout"), IsOn(chooser, "button_change")));
        AssertSameShare();
    }

    [Fact]
    public void The_gift_brings_all_six_and_the_diamonds_back()
    {
        Open();
        Give("1#2#200");
        // Noted before one pair is bought, so that the equality at the end proves that the gift
        // pays its price back.
        var diamonds = Money(MoneyType.Diamond);
        Tap(Window, "Wing_stun");
        Tap(Window, "button_unlock");
        Rest(1.5f);
        Tap(Window, "button_gift");
        Tap(Game.WaitFor<WingsGiftUIDialog>(), "Button_buy");
        Game.Pay();
        Game.Dialogs.RemovePopUp(Game.WaitFor<CommonAwardItemUIDialog>());
        Game.Until(() => Mine.GetUnlockedWingsList().Count == 6);
        Tap(Window, "Wing_crit");
        Assert.Equal(("button_change", false, diamonds), (Offered, IsOn(Window, "button_gift"), Money(MoneyType.Diamond)));
    }
}
