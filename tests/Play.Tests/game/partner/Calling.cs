/*
 * Plays the summoning of partners, the star shop and the page of chances through taps, against a
 * server whose balances the tests set directly. Each test starts at StartAtGate, which starts the
 * game, fixes letters and diamonds and opens the summon tab. From there a test taps controls by
 * their path and compares texts, visible nodes, balances and the dialog on top. Asked counts the
 * requests, so a test can also prove that a tap sent nothing, or sent just one.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Engine.Platform;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The letterboxes, the cards and the star shop.</summary>
public sealed class Calling : Adventuring
{
    const string CALL = ServerApi.SERVER_API_EXTRACT, COUNTERS = ServerApi.SERVER_API_PULL_EXTRACT_INFO;
    const string ONCE = "summon_normal/button_summon_once", TEN = "summon_normal/button_summon_ten_times";
    const MoneyType LETTER = MoneyType.NormalPartnerContract;
    static string Text(Component screen, string path) => Find(screen, path).Get<TextGraphic>()!.Text;

    /// <summary>
    /// Counts how many of the slots ten_thing1 to ten_thing10 are on, which lets a test watch the
    /// cards appear one after another.
    /// </summary>
    static int CardsOn(Component result) => Enumerable.Range(1, 10).Count(x => IsOn(result, $"ten_thing{x}"));

    /// <summary>
    /// Makes a balance exactly count: the server spends all there is and then gives count, so what
    /// the player began with doesn't matter. The wait at the end keeps a test from going on with
    /// the old amount.
    /// </summary>
    void Own(MoneyType money, long count)
    {
        Game.OnServer(x =>
        {
            x.Spend(money, x.Money(money));
            x.GiveSilently([Server.Thing.Of(money, count)]);
            return true;
        });
        Game.Until(() => Money(money) == count);
    }

    PartnerUIDialog OpenGate()
    {
        Tap(Scene, "PageFunction_partner");
        var dialog = Game.WaitFor<PartnerUIDialog>();
        Tap(dialog, "PartnerToggle_Summon");
        return dialog;
    }

    /// <summary>
    /// The balances are set before the dialog opens, so its prices and red dots are drawn from them
    /// at once.
    /// </summary>
    PartnerUIDialog StartAtGate(long letters, long diamonds)
    {
        Start(grown: 3);
        Own(LETTER, letters);
        Own(MoneyType.Diamond, diamonds);
        return OpenGate();
    }

    /// <summary>
    /// Three calls of ten in a row: the first takes the 10 letters, the second the 1,000 diamonds,
    /// and the third finds nothing left to pay with.
    /// </summary>
    [Fact]
    public void Ten_letters_fly_off_once_and_ten_cards_bring_a_whole_partner()
    {
        var gate = StartAtGate(letters: 10, diamonds: 1000);
        Assert.True(IsOn(gate, "summon_normal/RedDot_TenTimes"));
        Tap(gate, TEN);
        // A tap on the dark while the letters fly neither sends the call nor stops it: no request
        // has gone out yet, and the result still comes without another tap.
        Game.TapDark();
        Assert.Equal(0, Asked(CALL));

        var result = Game.WaitFor<PartnerSummonResultUIDialog>();
        // The cards come in one by one, so only the first few may be on when the result appears;
        // two seconds later all ten are, and the skip button is gone.
        Assert.InRange(CardsOn(result), 1, 3);
        Rest(2);
        Assert.Equal((1, 10, false, 0), (Asked(CALL), CardsOn(result), IsOn(result, "btn_ten_things_skip"), Money(LETTER)));
        // Single fails unless exactly one partner the player now has bears the name on the tenth
        // card, so the card must show a partner really received.
        var sure = PartnerManager.Instance.Have_Partner_Dic.Values.Single(x => x.Config!.name == Text(result, "ten_thing10/text_name")).Config!;
        Assert.Equal((Lang.Get($"PARTNER_RARITY_{sure.quality}"), sure.quality == 4), (Text(result, "ten_thing10/text_quality"), IsOn(result, "ten_thing10/fx_UI_partner_4")));

        Assert.Equal("1,000", Text(result, "text_ten_times_cost"));
        // Two taps on the button may add only one request: the count goes from 1 to 2.
        TapTwice(result, "button_summon_ten_times", CALL);
        // The ten old cards stay on until the new result begins, so without this wait Escape would
        // meet the old result.
        Game.Until(() => CardsOn(result) < 10);
        Game.Screen.Press(Key.Escape); // a tap on "Show all", and only then on "Thanks"
        Game.Screen.Step();
        Assert.Equal((2, 10, false), (Asked(CALL), CardsOn(result), IsOn(result, "btn_ten_things_skip")));

        Tap(result, "button_summon_ten_times");
        Assert.Equal((2, 0, nameof(CommonItemGetWayUIDialog)), (Asked(CALL), Money(MoneyType.Diamond), Top));
    }

    /// <summary>
    /// Both balances are one short of a call of ten, which costs 10 letters or 1,000 diamonds,
    /// while a single call costs one letter.
    /// </summary>
    [Fact]
    public void Nine_letters_pay_one_call_but_not_ten()
    {
        var gate = StartAtGate(letters: 9, diamonds: 999);
        Assert.Equal(("1", "1,000"), (Text(gate, "summon_normal/text_once_cost"), Text(gate, "summon_normal/text_ten_times_cost")));
        Assert.Equal((true, false), (IsOn(gate, "summon_normal/RedDot_Once"), IsOn(gate, "summon_normal/RedDot_TenTimes")));
        Tap(gate, TEN);
        Rest(2);
        Assert.Equal((0, nameof(CommonItemGetWayUIDialog)), (Asked(CALL), Top));
        Game.TapDark();

        Tap(gate, ONCE);
        var result = Game.WaitFor<PartnerSummonResultUIDialog>();
        Assert.Equal((true, false), (IsOn(result, "single_thing"), IsOn(result, "Panel_award_ten")));
        Rest(1);
        Game.Screen.Press(Key.Escape); // a tap on "Thanks"
        Game.Until(() => Top == nameof(PartnerUIDialog));
        // One call leaves 9 - 1 = 8 letters and counts as 1 of 10, so the hint ends with the 9
        // still to go.
        Assert.Equal(("1/10", "8"), (Text(gate, "summon_normal/text_guarantee_progress"), Text(gate, "summon_normal/text_amount")));
        Assert.EndsWith("9", Text(gate, "summon_normal/text_tips"));
    }

    [Fact]
    public void After_a_lost_answer_the_next_opening_shows_that_the_call_has_counted()
    {
        var gate = StartAtGate(letters: 2, diamonds: 0);
        Tap(gate, "button_close");
        OpenGate();
        // Two openings have asked for the counters only once between them.
        Assert.Equal(1, Asked(COUNTERS));

        Game.Expect(CALL);
        // The answer is lost, not the request: the server still makes the call, so one of the two
        // letters is gone and the progress stands at 1/10 after the next opening.
        Wire.Lose(CALL);
        Tap(gate, ONCE);
        Game.Until(() => Game.Toast != "");
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(1);
        Game.TapDark();
        Tap(gate, "button_close");
        OpenGate();
        Assert.Equal(("1/10", 1), (Text(gate, "summon_normal/text_guarantee_progress"), Money(LETTER)));
    }

    [Fact]
    public void Star_dust_buys_footprints_and_the_book_knows_of_them()
    {
        const int CLOUDLAMB = 10;
        var gate = StartAtGate(letters: 0, diamonds: 0);
        Own(MoneyType.PartnerSummonDust, 130);
        // Read before the purchase, because only the ten added footprints matter. The dust goes
        // from 130 to 30, so the product costs 100.
        var footprints = PartnerManager.Instance.GetSpecificFragmentCount(CLOUDLAMB);

        Tap(gate, "button_shop");
        var shop = Game.WaitFor<PartnerShopMainUIDialog>();
        Tap(shop, "product_0_0/Button_buy");
        Tap(Game.WaitFor<ShopBuyProductUIDialog>(), "Button_buy");
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(1);

        Assert.Equal(("30", footprints + 10), (Text(shop, "text_money"), PartnerManager.Instance.GetSpecificFragmentCount(CLOUDLAMB)));
    }

    [Fact]
    public void The_printed_chances_are_those_of_the_table()
    {
        var gate = StartAtGate(letters: 0, diamonds: 0);
        Tap(gate, "summon_advance/button_normal_message");
        var info = Game.WaitFor<PartnerSummonInfoUIDialog>();

        foreach (var pool in ExtractBaseConfig.ConfigMap.Values)
        {
            var labels = new List<Label>();
            Find(info, $"pool_{pool.extract_id}").GameObject.GetAllBelow(labels);
            var printed = labels.Where(x => x.GameObject.Name.StartsWith("chance_")).Select(x => $"{x.Transform.Parent!.GameObject.Name} {x.GameObject.Name} {x.Text}");
            // Both sides are sorted, so the labels may stand in any order on the screen, but a
            // missing, extra or differing one fails. Rows of the guarantee group go under the line
            // "sure".
            Assert.Equal(Chances(pool.contain_group, null).Concat(Chances(pool.guarantee_group, "sure")).Order(), printed.Order());
        }

        // Things of the same line and quality share one chance, their part of the group's whole
        // weight. Weights 5 and 15 in a group of 200 give 100 * 20 / 200, printed as 10%. A group
        // without rows gives no lines, so nothing is divided by zero.
        IEnumerable<string> Chances(string group, string? line)
        {
            var rows = ExtractThingsLibConfig.ConfigMap.Values.Where(x => $"{x.group_id}" == group).ToList();
            return rows.GroupBy(x => $"{line ?? LineOf(x.Thing!)} chance_{QualityOf(x.Thing!)}")
                .Select(x => $"{x.Key} {100m * x.Sum(y => y.weight) / rows.Sum(y => y.weight)}%");
        }

        // Footprints and carrots get a line for each amount, while partners share one whatever
        // their count.
        static string LineOf(ThingBase thing) =>
            thing.Type switch { ThingType.PARTNER => "partners", ThingType.PARTNER_FRAGMENT => $"footprints_{thing.Count}", _ => $"carrots_{thing.Count}" };

        static int QualityOf(ThingBase thing) => thing.Type == ThingType.MONEY ? MoneyConfig.Get(thing.Id)!.quality : PartnerConfig.Get(thing.Id)!.quality;
    }
}
