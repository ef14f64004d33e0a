/*
 * Drives the small UI pieces that show values (rolling number, countdown, star row, floating
 * numbers, drop-down) and checks what a player would read on them. xUnit builds a new instance of
 * the class for each case, so each gets a fresh clock and game, and Dispose ends that game. A test
 * puts a template on the scene layer, mostly through Show, changes it by its own methods, and then
 * lets frames pass with Screen.Step or Screen.Run. Results are read back from the widgets
 * themselves, such as active objects, label texts and sprite names.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>Numbers that roll, count down and float, and the field that chooses one of many.</summary>
public sealed class Numbers : IDisposable
{
    /// <summary>
    /// Handed to the game by the constructor, which works because field initialisers run first. A
    /// test moves it by hand with Advance.
    /// </summary>
    readonly ManualTime _time = new();
    readonly Game _game;

    public Numbers() => _game = new(time: _time, server: false);

    Transform Page => Game.Layer(LayerType.SCENE);

    public void Dispose() => _game.Dispose();

    T Show<T>() where T : UITemplate
    {
        var made = (T)CommonAssetLoaderManager.Instance.LoadUI(typeof(T))!;
        made.Transform.SetParent(Page);
        return made;
    }

    /// <summary>
    /// Rows give the start, the end, the step count and the distinct values seen. From 0 to 10 in 3
    /// steps the exact values are 3.33 and 6.67, shown as 3 and 6, and the last step lands on 10
    /// itself. With 30 steps from 100 to 103 many steps show the same number, which the loop folds
    /// into one entry.
    /// </summary>
    [Theory]
    [InlineData(100, 103, 30, "100 101 102 103")]
    [InlineData(0, 10, 3, "0 3 6 10")]
    [InlineData(5, 2, 3, "5 4 3 2")]
    [InlineData(7, 7, 3, "7")]
    [InlineData(3310000, 3310030, 3, "3310000 3310010 3310020 3310030")]
    public void A_number_rolls_to_another(long from, long to, int steps, string seen)
    {
        var number = Show<CommonNumberUITpl>();
        var (ends, numbers) = (0, new List<string>());
        number.UpdateView(from, to, false, CommonNumberColor.Green);
        number.StartScroll(from, to, 1, steps, () => ends++);
        // Reading comes before stepping, so the start value is recorded before any frame has run.
        // On an empty list LastOrDefault gives null, so the first reading goes in.
        for (var i = 0; i < 120; i++)
        {
            if (numbers.LastOrDefault() != Read(number)) numbers.Add(Read(number));
            _game.Screen.Step();
        }
        // The end callback must come exactly once within the 120 frames, also for 7 to 7, where
        // nothing moves.
        Assert.Equal((seen, 1), (string.Join(' ', numbers), ends));
    }

    [Fact]
    public void Signs_and_room_for_the_longer_number()
    {
        // Width follows the longer of the two ends: 5 to 123456 needs room for six digits although
        // it starts with one. The second call on the same widget must give that room back.
        var number = Show<CommonNumberUITpl>();
        number.UpdateView(5, 123456, false, CommonNumberColor.Yellow);
        var wide = number.c_image_bg.RectTransform.Width;
        number.UpdateView(5, 5, false, CommonNumberColor.Yellow);
        Assert.True(wide > number.c_image_bg.RectTransform.Width + 60);
        // The sign is an object of its own and not one of the digits, so -42 reads as "42" with
        // the minus object on and the plus object off.
        number.UpdateView(-42, -42, true, CommonNumberColor.Red);
        Assert.Equal(("42", true, false), (Read(number), number.c_num_reduce.GameObject.Active, number.c_num_add.GameObject.Active));
        Assert.EndsWith("red_2", number.c_num_2.Sprite!.Name);
    }

    /// <summary>
    /// Joins the last character of the sprite name of each active slot from num_1 to num_13, so
    /// sprites ending in 4 and 2 read "42". It depends on digit sprites ending in their digit.
    /// </summary>
    static string Read(CommonNumberUITpl number) =>
        string.Concat(Enumerable.Range(1, 13).Select(x => Game.Element(number, $"num_{x}")).Where(x => x.GameObject.Active).Select(x => x.Get<Image>()!.Sprite!.Name[^1]));

    [Fact]
    public void A_count_down_calls_a_second_after_zero()
    {
        var clock = Show<CommonCountDownUITpl>();
        var calls = 0;
        // 3601 seconds are 1 hour and 1 second. Two ticks later 3599 are left, hence 00:59:59.
        clock.InitView(3601, true, () => calls++);
        Assert.Equal("01:00:01", Read());
        Tick(2);
        Assert.Equal("00:59:59", Read());
        // The expected 00:10:01 is 601 seconds, which is 3601 less the 3000 that _time moved. The
        // frames stepped by Tick are not taken off as well, so after a jump the clock decides and
        // not the value last shown.
        _time.Advance(3000); // the computer slept
        Tick(1);
        Assert.Equal("00:10:01", Read());
        // Sets the remaining time to one second. Zero must be on show while the callback is still
        // out; it then comes once within the next three ticks.
        clock._UpdateView(1);
        Tick(1);
        Assert.Equal(("00:00:00", 0), (Read(), calls));
        Tick(3);
        Assert.Equal(("00:00:00", 1), (Read(), calls));

        string Read() => $"{clock.c_text_hour.Text}:{clock.c_text_min.Text}:{clock.c_text_sec.Text}";

        void Tick(int seconds)
        {
            for (var i = 0; i < seconds; i++) _game.Screen.Step(1);
        }
    }

    /// <summary>
    /// With to_right the stars light from the first one on, without it they fill up to the last.
    /// More lit stars than the row holds, 9 of 6, simply light the whole row.
    /// </summary>
    [Theory]
    [InlineData(3, 5, true, "xxx..")]
    [InlineData(3, 5, false, "..xxx")]
    [InlineData(2, 6, false, "....xx")]
    [InlineData(9, 6, true, "xxxxxx")]
    [InlineData(0, 5, false, ".....")]
    public void Stars_light_from_either_side(int lit, int all, bool to_right, string seen)
    {
        var row = Show<CommonStarRowUITpl>();
        row.UpdateView(lit, all, to_right, "mark/star-on");
        // Star names carry the row length, so a row of five reads Star_5_1 to Star_5_5.
        // ActiveInTree also demands that the parents of a star are on.
        Assert.Equal(seen, string.Concat(Enumerable.Range(1, all).Select(x => Game.Element(row, $"Star_{all}_{x}").GameObject.ActiveInTree ? 'x' : '.')));
    }

    [Fact]
    public void Every_kind_of_number_floats()
    {
        var numbers = DamageNumberManager.Instance;
        foreach (var type in Enum.GetValues<DamageNumberType>().Except([DamageNumberType.NONE]))
        {
            // Each number must be gone after 1.5 seconds, or the next pass would find the old one
            // below Page instead of its own.
            numbers.PopNumber(type, Page, true, 128, Vector2.Zero);
            _game.Screen.Step();
            var shown = Page.GameObject.GetBelow<FloatingNumber>();
            Assert.True(shown is not null, type.ToString());
            Assert.DoesNotContain("_", shown.Left);
            _game.Screen.Run(1.5f);
            Assert.Null(Page.GameObject.GetBelow<FloatingNumber>());
        }
        numbers.PopNumber(DamageNumberType.NONE, Page, true, 1, Vector2.Zero);
        Assert.Null(Page.GameObject.GetBelow<FloatingNumber>());

        // A whole property shows as it is, a fractional one as a percentage: 12 becomes +12 and
        // -0.05 becomes -5%. After 0.2 seconds both must still be there to be collected.
        numbers.PopPropertyNumbers([new(GameProperty.ATTACK, 12), new(GameProperty.CRIT, -0.05f)], Page, Vector2.Zero);
        _game.Screen.Run(0.2f);
        var both = new List<FloatingNumber>();
        Page.GameObject.GetAllBelow(both);
        Assert.Equal(["Attack +12", $"{Lang.Get("CRIT")} -5%"], both.Select(x => x.Left + x.Number + x.Right));
    }

    [Fact]
    public void A_drop_down_chooses_one()
    {
        var host = new GameObject("host", Page, ui: true);
        var field = PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath("Common/CommonDropDownUITpl"), host.Transform)!.Add<CommonDropDownUITpl>();
        var chosen = new List<string>();
        field.InitView(DropDownType.CHEST_DELEGATE, chosen.Add);
        // CRIT is offered twice but listed once, which leaves three entries: CRIT, DODGE and STUN
        // at child indexes 0 to 2.
        foreach (var option in new[] { "CRIT", "DODGE", "CRIT", "STUN" }) field.AddOpiton(option);
        // An unknown option is passed over without a callback, while DODGE is reported like a
        // choice by hand. That is why the final list reads "DODGE STUN".
        field.InitSelect("none");
        field.InitSelect("DODGE");
        Assert.Equal(Lang.Get("DODGE"), field.c_text_chosen_option.Text);

        _game.Tap(field, "Toggle_show_option");
        _game.Screen.Run(0.1f);
        var list = field.c_image_border;
        Assert.Equal((true, 3), (list.GameObject.Active, list.Transform.ChildCount));
        _game.Tap(list.Transform.Child(2).Get<CommonDropDownOptionUITpl>()!, "Toggle_option");
        _game.Screen.Run(0.1f);
        Assert.Equal((false, "DODGE STUN"), (list.GameObject.Active, string.Join(' ', chosen)));
        field.ClearOptions();
        Assert.Null(field.GetOptionSdfText("STUN"));
    }
}
