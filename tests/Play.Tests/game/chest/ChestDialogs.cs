/*
 * Checks the chest's dialogs by what they write, show and hand back, partly through real taps and
 * partly by giving the client made-up data. One signed-in game serves each test, and its main page
 * is hidden from the start. Show puts a dialog up and lets it settle, Sees asks whether a part is
 * really drawn, and Earn gets coins by opening chests and selling what they hold. Where client
 * data is made up, the tests first let running answers arrive or tell the client of the change
 * themselves.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The chest's own dialogs: how it grows, how it is hurried along, and what it keeps when it opens itself.</summary>
public sealed class ChestDialogs : IDisposable
{
    readonly Game _game = new Game().Enter();

    /// <summary>
    /// The game is created by the field's initialiser, which runs before this body, so the page
    /// already stands.
    /// </summary>
    public ChestDialogs() => UITemplate.Standing<MainUIScene>()!.GameObject.Active = false; // nobody but the test opens chests

    static UserChestManager Chest => UserChestManager.Instance;

    public void Dispose() => _game.Dispose();

    static long Money(MoneyType type) => UserMoneyManager.Instance.GetMoney(type);

    /// <summary>
    /// Does nothing if there are coins enough, and may end above the sum, since a piece is sold
    /// whole. Each round waits until the coins have risen and the piece is gone, or the next chest
    /// would be opened over an unsold one.
    /// </summary>
    void Earn(int coins)
    {
        while (Money(MoneyType.Coin) < coins)
        {
            var before = Money(MoneyType.Coin);
            Chest.ExtractEquipment();
            _game.Until(UserEquipmentManager.Instance.HaveCandidateEquipment);
            UserEquipmentManager.Instance.ConfirmSellEquipment();
            _game.Until(() => Money(MoneyType.Coin) > before && !UserEquipmentManager.Instance.HaveCandidateEquipment());
        }
    }

    /// <summary>
    /// The half second lets the dialog finish appearing before anything is tapped or looked for in
    /// it.
    /// </summary>
    T Show<T>(T? dialog) where T : UIDialog
    {
        PopUpManager.Instance.AddPopUp(dialog);
        _game.Screen.Run(0.5f);
        return dialog!;
    }

    /// <summary>
    /// Goes by what was drawn, so a part that is active under a hidden parent does not count as
    /// seen.
    /// </summary>
    bool Sees(UIDialog dialog, string name) => _game.Screen.Drawn.Contains(Game.Element(dialog, name).GameObject);

    [Fact]
    public void Stars_fill_and_the_chest_grows()
    {
        Earn(210);
        var dialog = Show(ChestInfoUIDialog.Instance);
        _game.Until(() => Game.TextOf(dialog, "text_chest_current_level") == "Lv.1");
        // Only the row is kept. Its texts are read afresh by each call of Row, which can so follow
        // the change of level further down.
        var last = Game.Element(dialog, "drop_9");
        Assert.Equal(("Harvest", "0.3%", "0.9%"), Row());

        for (var star = 1; star <= 3; star++)
        {
            // Taken before the tap, because each star must bring ten chests on top of what was
            // there.
            var boxes = Money(MoneyType.Box);
            _game.Tap(dialog, "Button_star_up");
            _game.Until(() => Chest.GetChestStar() == star);
            Assert.NotNull(Game.Element(dialog, "thing_location_1").GameObject.GetBelow<FloatingNumber>());
            _game.Until(() => Money(MoneyType.Box) == boxes + 10);
        }
        _game.Tap(dialog, "Button_level_up");
        _game.Until(() => Chest.IsUpdating());
        _game.Screen.Run(0.1f);
        // While the chest grows, the button for clocks takes the place of the one that starts the
        // growing.
        Assert.Equal((true, false, true), (Sees(dialog, "Button_thing"), Sees(dialog, "Button_level_up"), Sees(dialog, "Image_red_item_enough")));

        _game.Tap(dialog, "Button_Guild");
        Assert.Equal(Lang.Get("UNIONIZE_GUILD_FIRST"), Game.Toast);

        var clocks = Money(MoneyType.Accelerated);
        _game.Tap(dialog, "Button_thing");
        _game.Tap(CommonAccelerateUIDialog.Instance!, "Button_confirm");
        _game.Until(() => Chest.GetChestLevel() == 2);
        Assert.Equal(("Harvest", "0.3%", "0.9%"), Row()); // the rows turn over one after the other
        _game.Screen.Run(1.2f);
        Assert.Equal(("Amber", "0.3%", "0.9%"), Row());
        // One clock is spent and has finished the whole level-up; the chest is now at 2, so the
        // next level reads 3.
        Assert.Equal((clocks - 1, "Lv.3"), (Money(MoneyType.Accelerated), Game.TextOf(dialog, "text_chest_next_level")));

        (string, string, string) Row() => (Text("text_quality"), Text("text_current_rate"), Text("text_next_rate"));

        string Text(string name) => last.FindDeep(name)!.Get<TextGraphic>()!.Text;
    }

    /// <summary>
    /// Twelve fields parted by '#': the quality comes first, the number of chests ninth, then the
    /// two wishes and the card. This is what is kept when the stored text cannot be used.
    /// </summary>
    const string DEFAULTS = "1#False#False#False#False#False#True#False#1#0#0#False";

    [Fact]
    public void The_filter_is_read_with_care()
    {
        (string Stored, string Kept)[] cases =
        [
            ("", DEFAULTS),
            ("7#True#True#True#True#True#False#True#1#0#0", DEFAULTS),
            ("7#True#False#True#False#True#False#True#1#9#15#False", "7#True#False#True#False#True#False#True#1#9#15#False"),
            ("QUALITY_3#True#true#1#False#False#False#False#1#0#0#False", "3#True#False#False#False#False#False#False#1#0#0#False"),
            ("40#False#False#False#False#False#True#False#5#2#x#True", DEFAULTS), // gone quality, too many chests, no such wishes, no card
        ];
        // Opening the dialog reads the text and closing it writes back what was understood. Eleven
        // fields are refused as a whole. In a full text each field is judged alone: "QUALITY_3"
        // becomes 3, and only the exact word True counts as true, so "true" and "1" fall to False.
        foreach (var (stored, kept) in cases)
        {
            var key = User.Instance.Uid + "_Chest_Delegate_Setting";
            EncryptLocalSave.SetString(key, stored);
            var dialog = Show(ChestDelegateUIDialog.Instance);
            _game.Tap(dialog, "button_close");
            // The stored text stands on both sides only so that a failure shows which case it was.
            Assert.Equal((stored, kept), (stored, EncryptLocalSave.GetString(key, "")));
            _game.Screen.Run(0.5f);
        }
    }

    [Fact]
    public void The_chest_opens_itself_until_its_settings_are_looked_at()
    {
        var dialog = Show(ChestDelegateUIDialog.Instance);
        // Index 4 is the fifth entry, five chests at once. The chest's level does not allow that
        // yet, so a toast names the level needed and the choice falls back to 1.
        dialog.c_dropdown_delegate_count.Index = 4;
        Assert.Equal((Lang.Get("CHEST_DELEGATE_COUNT_PROMPT").Replace("{param}", $"{ChestConfigManager.Instance.GetDelegateMinLevel(5)}"), "1"), (Game.Toast, dialog.c_dropdown_delegate_count.Caption));
        _game.Tap(dialog, "Button_more");
        _game.Tap(dialog, "Toggle_iron_auto_change");
        _game.Tap(dialog, "Toggle_attack");
        _game.Tap(dialog, "Toggle_or");
        _game.Tap(dialog, "Button_auto_open");
        // The first toggle starts switched on, so its tap turns the automatic change off, while
        // the other two taps turn theirs on.
        Assert.Equal((true, true, true, false, 1, 1), (Chest.Is_Auto_Openning, Chest.Delegate_Attack, Chest.Delegate_Or, Chest.Delegate_Auto_Change, Chest.Delegate_Quality, Chest.Delegate_Count));
        _game.Until(UserEquipmentManager.Instance.HaveCandidateEquipment);

        // Looking at the settings must stop the chest from opening itself, or it would go on by
        // rules that are being changed.
        Show(dialog);
        Assert.Equal((false, true, true), (Chest.Is_Auto_Openning, dialog.c_toggle_or.On, Sees(dialog, "Toggle_or"))); // what he has touched stays unfolded
    }

    [Fact]
    public void No_more_clocks_are_offered_than_help()
    {
        // A clock is worth five minutes, so 4 clocks read 20:00. Exactly 600 seconds still offer
        // 3, and 9000 seconds, for which 30 would be needed, stop at 5.
        foreach (var (left, offered, time) in new[] { (1000, 4, "20:00"), (600, 3, "15:00"), (9000, 5, "25:00") })
        {
            // No count can be -1, so this value staying on would mean that the dialog never called
            // back.
            var chosen = -1;
            CommonAccelerateUIDialog.OnShow(x => chosen = x, left);
            var dialog = CommonAccelerateUIDialog.Instance!;
            // The highest count is expected right after this tap, so plus must not lead beyond it;
            // the tap on minus then proves that the confirmed number is the one shown.
            _game.Tap(dialog, "Button_plus");
            Assert.Equal(($"{offered}", time), (Game.TextOf(dialog, "text_count"), Game.TextOf(dialog, "text_time")));
            _game.Tap(dialog, "Button_sub");
            _game.Tap(dialog, "Button_confirm");
            Assert.Equal(offered - 1, chosen);
            _game.Screen.Run(0.5f);
        }
    }

    /// <summary>The computer has slept with the chest's dialog open.</summary>
    [Fact]
    public void A_time_that_is_long_over_needs_no_clock()
    {
        var chosen = -1;
        CommonAccelerateUIDialog.OnShow(x => chosen = x, -2000);
        var dialog = CommonAccelerateUIDialog.Instance!;
        Assert.Equal(("0", "00:00:00", false, false), (Game.TextOf(dialog, "text_count"), Game.TextOf(dialog, "text_time"), dialog.c_button_plus.Interactable, dialog.c_button_sub.Interactable));
        _game.Screen.Run(0.5f);
        Assert.Equal((-1, false), (chosen, dialog.IsShow())); // it goes by itself
    }

    /// <summary>The chest's level, and what its first and its last row say.</summary>
    [Theory]
    [InlineData(1, "Plain 30% 0%", "Harvest 0.3% 0.9%")]
    [InlineData(36, "Aurora 30% ", "Everbloom 0.3% ")]
    public void The_chances_are_those_of_this_level_and_the_next(int level, string first, string last)
    {
        var dialog = Show(ChestInfoUIDialog.Instance);
        // An answer still on its way could bring the true chest and overwrite the level set on the
        // next line, which only the client knows of.
        _game.WaitForAnswers();
        Chest.UpdateChest(new() { chest_level = level });
        _game.Screen.Run(1.2f);
        // At level 36 there is no next level, so the last column is empty and the joined text ends
        // in a space.
        Assert.Equal((first, last), (Row("drop_1"), Row("drop_9")));
        Assert.Equal((level == 36, level < 36), (Sees(dialog, "Panel_max_level"), Sees(dialog, "Button_star_up")));

        string Row(string name) => string.Join(' ', new[] { "text_quality", "text_current_rate", "text_next_rate" }.Select(x => Game.TextOf(Game.Element(dialog, name), x)));
    }

    [Fact]
    public void A_quality_is_chosen_from_its_list_and_keeps_its_colours()
    {
        var dialog = Show(ChestDelegateUIDialog.Instance);
        var list = dialog.c_commondropdown_quality.Get<CommonDropDownUITpl>()!;
        var (field, option) = (list.c_text_chosen_option, list.GetOptionSdfText("QUALITY_8")!);
        // The colours must differ before the choice, or finding them equal afterwards would prove
        // nothing.
        Assert.NotEqual(option.Gradient, field.Gradient);
        _game.Tap(dialog, "Button_more");
        _game.Tap(list, "Toggle_show_option");
        // The toggle is a neighbour of the option's text, so it is looked for from their common
        // parent.
        _game.Tap(option.Transform.Parent!, "Toggle_option");
        Assert.Equal(("Honeyed", true, option.Gradient, option.Look), (field.Text, field.UseGradient, field.Gradient, field.Look));
        _game.Tap(dialog, "Button_auto_open");
        Assert.Equal(8, Chest.Delegate_Quality);
    }

    [Fact]
    public void The_attributes_are_fresh_at_every_look_and_explained_in_full()
    {
        var dialog = Show(PropertyDetailUIDialog.Instance);
        Assert.Equal("0%", Value("Property_crit"));
        _game.Tap(dialog, "Button_close");
        // The ring is put on in the client alone, and the event on the next line tells the rest of
        // it. The extra values count in hundredths of a percent: 1250 shows as 12.5% and 30 as
        // 0.3%.
        UserEquipmentManager.Instance.UnpackSpecificEquipment(new() { equip_type = EquipType.RING, basic_attribute = "1#1|2#12000|3#1|4#1", extra_attribute = "9#1250|15#30" });
        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, new EquipmentChange(EquipType.RING, 1));
        Show(dialog);
        Assert.Equal(["12,240", "12.5%", "0.3%", "0%"], new[] { "Property_hp", "Property_crit", "Property_ignore_crit", "Property_hp_percent" }.Select(Value));

        _game.Tap(dialog, "Button_help");
        var rows = new List<MainPropertyInfoUITpl>();
        PropertyInfoUIDialog.Instance!.GameObject.GetAllBelow(rows);
        // Each row must be exactly as high as its text, and the spread of heights checked after it
        // shows that some texts really need more room than others.
        Assert.All(rows, x => Assert.Equal(x.c_text_value.RectTransform.Rect.Height, x.Rect_Transform.Rect.Height));
        Assert.True(rows.Max(x => x.Rect_Transform.Rect.Height) > rows.Min(x => x.Rect_Transform.Rect.Height) * 1.5f);

        string Value(string row) => Game.TextOf(Game.Element(dialog, row), "Text_value");
    }

    [Fact]
    public void A_bar_writes_one_sign_at_most()
    {
        var bar = Game.Element(UITemplate.Standing<MainUIScene>()!, "Text_value1").Parent!.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>();
        // A minus comes with the number itself, whether signs are asked for or not; a plus is
        // written only on request, and then for zero too.
        foreach (var (value, signed, text) in new[] { (0, true, "+0"), (12, true, "+12"), (-5, true, "-5"), (-5, false, "-5"), (1200, false, "1,200") })
        {
            bar.UpdateValue(value, signed);
            Assert.Equal(text, bar.c_text_value.Text);
        }
    }
}
