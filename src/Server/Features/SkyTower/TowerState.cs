using System.Collections.Generic;
using System.Linq;
using Server.Fights;
using ServerCommon;

namespace Server;

public sealed record Rune(GameProperty Property, int Level);

/// <summary>A player's climb of one week. It outlasts the week for as long as that week's prize waits.</summary>
public sealed class TowerState
{
    public const int CHOICE = 3;
    const int CHOICE_EVERY = 5, JUMP_FROM = 15;

    /// <summary>Its Monday.</summary>
    public int Week { get; set; }

    /// <summary>The highest that he has passed in it.</summary>
    public int Floor { get; set; }

    /// <summary>Of all weeks.</summary>
    public int Best { get; set; }

    public bool May_Jump { get; set; }
    public int Last_Fight { get; set; }
    public Dictionary<GameProperty, int> Runes { get; set; } = [];

    /// <summary>The first is shown. Only a jump leaves more than one.</summary>
    public List<List<Rune>> Offers { get; set; } = [];

    public void Begin(Period week) => (Week, Floor, May_Jump, Runes, Offers) = (week.First_Day, 0, Best >= JUMP_FROM, [], []);

    /// <summary>Passes the next floor and finds its runes.</summary>
    public void Climb()
    {
        Best = int.Max(Best, ++Floor);
        Offers.Add(Floor % CHOICE_EVERY == 0 ? DrawChoice() : [Find(Dice.OneOf(RuneRow.All), 1)]);
    }

    /// <summary>Passes all floors up to this one. Single runes are taken on the way, the choices wait.</summary>
    public void RushTo(int floor)
    {
        while (Floor < floor) Climb();
        foreach (var offer in Offers.Where(x => x.Count == 1)) Take(offer[0]);
        Offers.RemoveAll(x => x.Count == 1);
    }

    public void Take(Rune rune) => Runes[rune.Property] = Runes.GetValueOrDefault(rune.Property) + rune.Level;

    /// <summary>Runes count here and nowhere else.</summary>
    public Team WithRunes(Team side) => side.WithHero(hero =>
    {
        var attributes = new Dictionary<GameProperty, int>(hero.Attributes);
        foreach (var row in RuneRow.All)
            attributes[row.property_id] = attributes.GetValueOrDefault(row.property_id) + Runes.GetValueOrDefault(row.property_id) * row.value;
        return hero with { Attributes = attributes };
    });

    /// <summary>Whole amounts grow with the floor, or they would soon be nothing beside the hero's own.</summary>
    Rune Find(RuneRow row, int level) => new(row.property_id, row.property_id <= GameProperty.DEFENSE ? level * GuardianRow.Get(Floor).flat_runes : level);

    List<Rune> DrawChoice()
    {
        var (left, choice) = (RuneRow.All.ToList(), new List<Rune>());
        while (choice.Count < CHOICE)
        {
            var row = Dice.OneOf(left);
            left.Remove(row);
            choice.Add(Find(row, Draws.One(RuneLevelRow.All, x => x.weight).level));
        }
        return choice;
    }
}
