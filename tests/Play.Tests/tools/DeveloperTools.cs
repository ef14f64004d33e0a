/*
 * Drives the in-game console and the sample fight through a started game. Each test calls Start
 * first, because the scene, the console and the fight manager are taken from the running game.
 */
using System.Linq;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

public sealed class DeveloperTools : Adventuring
{
    [Fact]
    public void The_console_turns_its_pages_and_stays_on_one_that_is_cleared()
    {
        Start();
        Scene.GameObject.GetOrAdd<DeveloperKeys>();
        for (var i = 0; i < 120; i++) GUIConsole.HandleLog($"<b>line {i}", "stack", i == 100 ? LogKind.Exception : LogKind.Info);
        // The sixth touch switches the console, but only after the fingers were lifted: going from
        // 2 back to 6 changes nothing, while 0 and then 6 closes it.
        foreach (var (touches, shows) in new[] { (6, true), (7, true), (2, true), (6, true), (0, true), (6, false), (0, false), (6, true) })
        {
            GUIConsole.Step(touches);
            Assert.Equal(shows, GUIConsole.showGUI);
        }
        var console = ConsoleUITpl.Instance!;
        Tap(console, "Button_last");
        Assert.Equal(("Page 3 of 3", "<b>line 100 || stack", false), (Game.TextOf(console, "Text_page"), Game.TextOf(console, "Text_line"), IsOn(console, "Button_next")));
        Tap(console, "Button_clear");
        // Clearing empties the log but leaves the page number, hence page 3 of 0, until the next
        // turn of a page brings it back to 1.
        Assert.Equal(("Page 3 of 0", true, false), (Game.TextOf(console, "Text_page"), IsOn(console, "Button_previous"), IsOn(console, "Text_line")));
        Tap(console, "Button_last");
        Assert.Equal("Page 1 of 0", Game.TextOf(console, "Text_page"));
    }

    [Fact]
    public void The_sample_fight_is_told_as_json()
    {
        Start();
        var side = TestFightManager.GetInstance()!.attacker;
        // Only the first unit gets skills, so the second one shows that an empty list is written
        // as an empty text.
        side.fight_units[0].skill_list = [3, 7, 12];
        var units = JsonNode.Parse(side.ToString())!["fight_units"]!.AsArray();
        Assert.Equal(["3|7|12", ""], units.Select(x => (string)x!["skill_list"]!));
        Assert.Equal(("unit_type", 2, 10000), (units[1]!.AsObject().First().Key, (int)units[1]!["unit_type"]!, (int)units[1]!["skill_trigger_rate"]!));
    }
}
