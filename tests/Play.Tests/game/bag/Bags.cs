/*
 * Tests how items are used up: boxes whose content is chosen in the bag, and the dialog that asks
 * before something is spent. The constructor starts the game, so each test begins on a running
 * scene and works through the dialogs' shared instances.
 */
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Boxes and other items that are used up.</summary>
public sealed class Bags : Adventuring
{
    public Bags() => Start();

    static BagItemUseUIDialog Box => BagItemUseUIDialog.Instance!;

    [Fact]
    public void A_choice_ends_at_the_number_of_boxes_and_arrives_without_its_answer()
    {
        Gifts.Send("26#3#3");
        // The gift has to reach the client before the bag is opened, and the red dot tells that it
        // has.
        Game.Until(() => BagManager.Instance.Show_Reddot);
        var diamonds = Money(MoneyType.Diamond);
        Tap(Scene, "MainMenu_bag");
        var bag = Game.WaitFor<BagUIDialog>();
        Tap(bag, "Button_bg");
        // Nothing is chosen yet, so using the box must leave the dialog open.
        Tap(Box, "Button_use");
        Assert.True(Box.IsShow());

        var (first, second) = (Box.c_scroll_things_select.Content.Child(0), Box.c_scroll_things_select.Content.Child(1));
        Tap(second, "button_sub");
        // The step down from zero above does nothing. Of the four steps up, the last exceeds the
        // three boxes and is ignored, which leaves one of the first and two of the second.
        foreach (var cell in new[] { first, second, second, first }) Tap(cell, "button_add");
        Assert.Equal(("3/3", "1"), (Box.c_text_selected_number.Text, Game.TextOf(first, "text_frame_count")));
        Tap(second, "button_sub");
        // With one of each chosen, two boxes are used up. The client is told that it was refused,
        // yet the award, the diamonds and the one remaining box must still show.
        Wire.Refuse(ServerApi.SERVER_API_BAG_USE_ITEM);
        Tap(Box, "Button_use");
        Assert.Equal(2, Counts(Game.WaitFor<CommonAwardItemUIDialog>(), "Panel_award").Count);
        DismissAward();
        Assert.Equal((diamonds + 50, "1"), (Money(MoneyType.Diamond), Game.TextOf(bag, "Text_count")));
        Tap(bag, "Button_bg");
        // The choice starts again from nothing, and its limit is the one box left.
        Assert.Equal("0/1", Box.c_text_selected_number.Text);
    }

    [Fact]
    public void An_item_is_spent_only_when_that_is_confirmed()
    {
        var spent = 0;
        foreach (var button in new[] { "close_btn", "Button_confirm" })
        {
            // Both buttons close the dialog, but the callback may run for the confirming one
            // alone, so two rounds leave spent at 1.
            CommonItemUseConfirmUIDialog.Instance!.Show(ThingFactory.ParseList("1#2#20")[0], "Sure?", () => spent++);
            Tap(CommonItemUseConfirmUIDialog.Instance, button);
        }
        Assert.Equal(1, spent);
    }
}
