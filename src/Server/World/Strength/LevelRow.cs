/*
 * Maps a row of cfg_user_level by column position; Hero looks one up with the player's level and
 * adds its four attributes to the hero's User share.
 */
using Corvel;

namespace Server;

[Table("cfg_user_level")]
sealed class LevelRow : Row<LevelRow>
{
    [Col(0)] public int level { get; set; }
    /// <summary>From the level before to this one.</summary>
    [Col(1)] public int need_exp { get; set; }
    [Col(2)] public int speed { get; set; }
    [Col(3)] public int hp { get; set; }
    [Col(4)] public int attack { get; set; }
    [Col(5)] public int defense { get; set; }
}
