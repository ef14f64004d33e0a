/*
 * Maps the level tables of attires and scenes to rows with one common interface, so that
 * FashionRail can price and apply a level without knowing which of the two it has.
 */
using Corvel;

namespace Server;

interface IFashionLevelRow
{
    /// <summary>
    /// The price of leaving this level, not of reaching it: going from 2 to 3 costs what the row of
    /// level 2 says. NextPrice wants a row for the next level too, so the price in an item's last
    /// row is not used.
    /// </summary>
    int level_up_consume { get; }
    string book_attribute { get; }
    /// <summary>On top for each of the six chances of an attire, or the six resistances of a scene.</summary>
    int group_value { get; }
}

[Table("cfg_fashion_level")]
sealed class AttireLevelRow : Row<AttireLevelRow>, IFashionLevelRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int fashion_attire_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int level_up_consume { get; set; }
    [Col(4)] public string book_attribute { get; set; } = "";
    [Col(5)] public int all_extra_property { get; set; }

    public int group_value => all_extra_property;
}

[Table("cfg_fashion_scene_level")]
sealed class SceneLevelRow : Row<SceneLevelRow>, IFashionLevelRow
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int fashion_scene_id { get; set; }
    [Col(2)] public int level { get; set; }
    [Col(3)] public int level_up_consume { get; set; }
    [Col(4)] public string book_attribute { get; set; } = "";
    [Col(5)] public int all_ignore_property { get; set; }

    public int group_value => all_ignore_property;
}
