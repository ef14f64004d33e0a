/*
 * Walks the stops of Tour through running games and checks what opens there. The first two tests
 * check that the stops cover the dialogs and that what they show is whole; the others move the
 * clock or hold back answers, to see what happens when the day changes or a reply comes late. Wire
 * counts and holds requests by path, and game.Until waits for a condition before the test goes on.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The tour through every dialog of the game. "Screens tour" takes the pictures of it.</summary>
public sealed class Sightseeing
{
    [Fact]
    public void No_dialog_is_forgotten()
    {
        var dialogs = LayoutRows.All.Select(x => x.Item1).Where(x => ClosedList.Find(x) is { } type && typeof(UIDialog).IsAssignableFrom(type) && !type.IsDefined(typeof(SpareAttribute), false));
        // A stop without a dialog counts as an empty name, which takes nothing out of the list.
        var forgotten = dialogs.Except(Tour.Stops.Select(x => x.Dialog ?? "")).Order().ToList();
        Assert.True(forgotten.Count == 0, string.Join(' ', forgotten));
    }

    [Theory]
    [InlineData(LanguageType.EN)]
    [InlineData(LanguageType.DE)]
    public void Every_screen_is_whole(LanguageType language)
    {
        // One game serves all stops of the same age, in their order, so a later stop meets what an
        // earlier one left.
        var faults = Tour.Stops.GroupBy(x => x.Age).SelectMany(x => Visit(language, x.Key, x)).Distinct().ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void What_stands_open_over_midnight_shows_the_new_day()
    {
        const string PATROL = "later 7 > MainMenu_activity_parent > MainMenu_patner_adventure > Toggle_Event > Monster_1/btn_dispel";
        var wire = new Wire();
        using var game = new Game(grown: 30, answering: wire.Carry);
        var tour = game.Enter().BeginTour(drawn: 10);
        foreach (var (name, path) in new[]
        {
            (nameof(PartnerAdventureDispatchUIDialog), ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA),
            (nameof(PartnerShopMainUIDialog), ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO),
            (nameof(GoddessActiveUIDialog), ServerApi.SERVER_API_GODDESS_PULL_GODPOWER_TASK_DATA),
            (nameof(GoddessChapterUIDialog), ServerApi.SERVER_API_GODDESS_CHAPTER_PULL_DATA),
        })
        {
            tour.Go(name == nameof(PartnerAdventureDispatchUIDialog) ? new("", name, PATROL, null) : Tour.Stops.First(x => x.Name == name));
            // Counted before the clock moves, so that only requests made after that can raise it.
            // The clock then goes two seconds past midnight: from 23:00:00 it moves on by 3602.
            var asked = wire.Asked(path);
            ((ManualTime)game.Time).Advance(TimeUtil.GetTimeOfTomorrow() - TimeUtil.Now + 2);
            game.Screen.Run(2);
            Assert.True(wire.Asked(path) > asked, name);
        }
    }

    [Fact]
    public void What_is_answered_after_he_has_left_opens_nothing()
    {
        // The gate starts completed, so answers pass at once until Hold(true) puts an open task
        // there.
        var (gate, asked, faults) = (Task.CompletedTask, 0, new List<string>());
        var open = new TaskCompletionSource();
        using var game = new Game(grown: 30, answering: async (_, reply) =>
        {
            await gate;
            return reply;
        });
        var tour = game.Enter().BeginTour(drawn: 10);
        // Only ways of plain taps are walked: a step with a space in it, such as later 7 in
        // PATROL, rules its stop out.
        foreach (var stop in Tour.Stops.Where(x => x is { Open: null, Dialog: not null, IsPlain: true, Age: 30 } && x.Way.Split(" > ").All(step => step is not "fight" and not "pay" && !step.Contains(' '))))
        {
            try
            {
                // Null gives no verdict, so such a stop is not counted in asked.
                if (tour.OpensBehindHim(stop, Hold) is not { } opens) continue;
                asked++;
                if (opens) faults.Add(stop.Name);
            }
            catch (InvalidOperationException)
            {
                Hold(false); // a way that needs what another stop has left
            }
        }
        Assert.True(faults.Count == 0, string.Join(' ', faults));
        // Without the lower bound, a filter that let nothing through would pass unnoticed.
        Assert.InRange(asked, 30, 200);

        void Hold(bool holds)
        {
            // Lets go the answers that wait already, even when a new gate follows. It is
            // TrySetResult because an earlier call may have completed the task.
            open.TrySetResult();
            if (holds) gate = (open = new()).Task;
        }
    }

    /// <summary>Whichever answer comes first.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Of_two_taps_only_the_newer_opens(int first)
    {
        var (wire, answers) = (new Wire(), new TaskCompletionSource[] { new(), new() });
        using var game = new Game(grown: 30, answering: wire.Carry).Enter();
        game.Screen.Run(3);
        wire.Hold(ServerApi.SERVER_API_MOUNT_BASE_INFO, answers[0].Task);
        wire.Hold(ServerApi.SERVER_API_GODDESS_PULL_DATA, answers[1].Task);
        foreach (var way in new[] { "PageFunction_mount", "PageFunction_goddess" })
            game.Screen.Tap(Game.Element(Game.Element(MainUIScene.Instance!, way), "Button_function").GameObject);
        // Both requests must be waiting before either answer is given, or first would not decide
        // the order.
        game.Until(() => game.Server.Held == 2);
        answers[first].SetResult();
        game.Until(() => game.Server.Held == 1);
        // Gives a dialog time to appear, should the first answer open one.
        game.Screen.Run(0.5f);
        answers[1 - first].SetResult();
        game.Until(() => game.Server.Held == 0);
        game.Screen.Run(0.5f);
        Assert.Equal((1, nameof(GoddessUIDialog)), (Game.Dialogs.GetPopCount(), Game.Dialogs.GetTopPopDialogName()));
    }

    static List<string> Visit(LanguageType language, int age, IEnumerable<Stop> stops)
    {
        using var game = new Game(grown: age);
        Lang.ChangeLangType(language);
        var tour = game.Enter().BeginTour();
        return [.. stops.SelectMany(tour.Inspect)];
    }
}
